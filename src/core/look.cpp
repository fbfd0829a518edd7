#include "core/look.h"

#include "core/kinds.h"
#include "core/marks.h"
#include "runtime/canvas.h"

static const Sprite Tower_Shadow{.name = "Tower_Shadow", .width = 44, .height = 44, .shape = Shape::none};
static const Sprite Blimp_Shadow{.name = "Blimp_Shadow", .width = 64, .height = 36, .shape = Shape::none};
static const Sprite Glued_Flonk{.name = "Glued_Flonk", .width = 34, .height = 40, .shape = Shape::none};
static const Sprite Iced_Flonk{.name = "Iced_Flonk", .width = 38, .height = 44, .shape = Shape::none};

static Sprite hat(const char* name) {
    return {.name = name, .width = 44, .height = 44, .shape = Shape::none};
}
// Drawn at half the scale of the flonk.
static Sprite face(const char* name) {
    return {.name = name, .width = 60, .height = 72, .shape = Shape::none};
}
static const Sprite hats[] = {hat("Hat_1"), hat("Hat_2"), hat("Hat_3"), hat("Hat_4"), hat("Hat_5")};
static const Sprite faces[] = {face("Face_6"), face("Face_7"), face("Face_8"), face("Face_9"),
                               face("Face_10")};

// What the player has switched on in the career; the last one of several.
static const Sprite* worn(const Game& g, const Sprite (&goodies)[5], int first) {
    constexpr double on = 100;
    for (int n = 4; n >= 0; n--)
        if (g.career.goodies[first + n] == on) return &goodies[n];
    return nullptr;
}

// The light always comes from the upper left, wherever the tower turns.
void draw_tower(const Game& g, const Instance& tower, Canvas& canvas) {
    Point at = canvas.place(tower);
    canvas.sprite(Tower_Shadow, {at.x + 2, at.y + 3}, {.xscale = tower.xscale, .yscale = tower.yscale});
    canvas.instance(tower);
    if (const Sprite* hat = worn(g, hats, 1))
        canvas.sprite(*hat, at, {.angle = tower.angle, .xscale = tower.xscale, .yscale = tower.yscale});
    if (tower.stun > 0) canvas.sprite(*Stund.sprite, at, {.angle = -15 * g.frame});
}

// It flies high, and its shadow keeps to the ground.
static void draw_blimp_shadow(const Instance& blimp, Canvas& canvas) {
    Point at = canvas.place(blimp);
    canvas.sprite(Blimp_Shadow, {at.x + 7, at.y + 13},
                  {.angle = blimp.angle,
                   .xscale = blimp.xscale * blimp.sprite->width / Blimp_Shadow.width,
                   .yscale = blimp.yscale * blimp.sprite->height / Blimp_Shadow.height});
}

// Half of a tint is enough to be seen, and leaves the flonk its own colour.
static std::uint32_t softened(std::uint32_t tint) { return 0x808080 + (tint >> 1 & 0x7f7f7f); }

// Blimps are too large for glue and ice to cover them. They take on their colour instead.
void draw_flonk(const Game& g, const Instance& flonk, Canvas& canvas) {
    if (!flonk.sprite) return;
    if (g.is(flonk, Zudo_Class_Flonks)) draw_blimp_shadow(flonk, canvas);
    canvas.sprite(*flonk.sprite, canvas.place(flonk),
                  {flonk.frame, flonk.angle, flonk.xscale, flonk.yscale, flonk.alpha, softened(flonk.tint)});
    if (const Sprite* face = worn(g, faces, 6))
        canvas.sprite(*face, canvas.place(flonk), {.xscale = flonk.xscale / 2, .yscale = flonk.yscale / 2});
    if (g.is(flonk, Zudo_Class_Flonks)) return;
    Pose pose{.xscale = flonk.xscale, .yscale = flonk.yscale};
    if (flonk.glue > 0) canvas.sprite(Glued_Flonk, canvas.place(flonk), pose);
    if (flonk.freeze >= 1) canvas.sprite(Iced_Flonk, canvas.place(flonk), pose);
}
