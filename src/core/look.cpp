#include "core/look.h"

#include "core/kinds.h"
#include "core/marks.h"
#include "core/plight.h"
#include "core/status.h"
#include "runtime/canvas.h"
#include "runtime/numbers.h"

#include <algorithm>

const Sprite Stund_Spr{.name = "Stund_Spr", .width = 44, .height = 44, .shape = Shape::none};
static const Sprite Tower_Shadow{.name = "Tower_Shadow", .width = 54, .height = 54, .shape = Shape::none};
static const Sprite Actually_Dead{.name = "Actually_Dead", .width = 40, .height = 40, .shape = Shape::none};
static const Sprite Blimp_Shadow{.name = "Blimp_Shadow", .width = 64, .height = 36, .shape = Shape::none};

static const Sprite Tower_Webbed{.name = "Tower_Webbed", .width = 44, .height = 44, .shape = Shape::none};
static const Sprite Tower_Out{.name = "Tower_Out", .width = 28, .height = 28, .shape = Shape::none};

static const Sprite Hit_Spark{.name = "Spark_Spr", .width = 28, .height = 28, .shape = Shape::none};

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
    for (int n = 4; n >= 0; n--)
        if (g.career.wears(first + n)) return &goodies[n];
    return nullptr;
}

// What a shot or a hit does to who makes or takes it: 1 at once, then a little to the other side, then 0.
static double jolt(const Game& g, const Instance& it, const Canvas& canvas) {
    constexpr double lasts = 8;
    double since = std::max(0.0, g.frame - 1 + canvas.between - it.jolt);
    return since < lasts ? (1 - since / lasts) * std::cos(since) : 0;
}

static Point moved(Point from, double direction, double by) {
    return {from.x + by * std::cos(radians(direction)), from.y - by * std::sin(radians(direction))};
}

void draw_stars(const Game& g, Point at, double size, Canvas& canvas) {
    canvas.sprite(Stund_Spr, at, {.angle = -15 * g.frame, .xscale = size, .yscale = size});
}

static void draw_plight(const Game& g, const Instance& tower, Point at, Canvas& canvas) {
    if (g.frame - own<Webbed>(tower).frame <= 1) canvas.sprite(Tower_Webbed, at);
    if (tower.stun >= knocked_out)
        canvas.sprite(Tower_Out, {at.x, at.y - 6 + 2 * std::sin(g.frame / 8)});
    else
        draw_stars(g, at, 1, canvas);
}

// The light always comes from the upper left, wherever the tower turns.
static void draw_tower_at(Point at, double angle, const Game& g, const Instance& tower, Canvas& canvas) {
    if (!tower.sprite) return;
    Point stands = canvas.place(tower);
    constexpr double full_size = 44;  // a turret has a smaller shadow
    const double squeezed = own<Footing>(tower).crowded && tower.select != 1 ? 0.76 : 1;
    const double size = squeezed * std::min(1.0, tower.sprite->width / full_size);
    Pose pose = pose_of(tower), upright{.xscale = size * tower.xscale, .yscale = size * tower.yscale};
    pose.angle = angle;
    if (tower.stun >= knocked_out) pose.tint = 0x707888;
    pose.xscale *= squeezed;
    pose.yscale *= squeezed;
    canvas.sprite(Tower_Shadow, {stands.x + 3, stands.y + 5}, upright);
    constexpr double beyond_cure = 1e9;  // points of inaction
    if (tower.stun > beyond_cure) return canvas.sprite(Actually_Dead, stands, upright);
    canvas.sprite(*tower.sprite, at, pose);
    pose.frame = 0;
    if (const Sprite* hat = worn(g, hats, 1); hat && g.is(tower, Varada)) canvas.sprite(*hat, at, pose);
    if (tower.stun > 0) draw_plight(g, tower, stands, canvas);
}

void draw_tower(const Game& g, const Instance& tower, Canvas& canvas) {
    Point pushed_back = moved(canvas.place(tower), tower.angle, -4 * jolt(g, tower, canvas));
    draw_tower_at(pushed_back, tower.angle, g, tower, canvas);
}

void draw_thrower(const Game& g, const Instance& tower, Canvas& canvas) {
    double thrown = jolt(g, tower, canvas);
    draw_tower_at(moved(canvas.place(tower), tower.angle, 2 * thrown), tower.angle - 25 * thrown, g, tower,
                  canvas);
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

struct Stance {
    Point at;
    Pose pose;
};

// It waddles from foot to foot as far as it gets, and is squeezed when it is hit.
static Stance walking(const Game& g, const Instance& flonk, const Canvas& canvas) {
    auto [at, pose] = Stance{canvas.place(flonk), pose_of(flonk)};
    double step = (at.x + 0.7 * at.y) / 6 + static_cast<double>(flonk.id % 7);
    at.x += aside(flonk).x;
    at.y += aside(flonk).y - 2 * std::fabs(std::cos(step));
    if (g.count(Flonk) > crowd) return {at, pose};
    double squeezed = 0.2 * jolt(g, flonk, canvas);
    pose.angle += 7 * std::sin(step);
    pose.xscale *= 1 + squeezed;
    pose.yscale *= 1 - squeezed;
    return {at, pose};
}

static Stance flying(const Game& g, const Instance& blimp, const Canvas& canvas) {
    return {moved(canvas.place(blimp), blimp.angle, -3 * jolt(g, blimp, canvas)), pose_of(blimp)};
}

// Somewhere on the hull, never twice in the same place.
static void draw_spark(const Instance& flonk, Point at, Canvas& canvas) {
    double turned = 137 * flonk.jolt, size = flonk.yscale * flonk.sprite->height;
    canvas.sprite(Hit_Spark, moved(at, turned, size / 4),
                  {.angle = turned, .xscale = size / 40, .yscale = size / 40});
}

// Shells and shields feel only a stun or a distraction above 1. Bosses and what flies free feel none.
static bool is_dazed(const Instance& flonk, bool blimp) {
    if (flonk.bigflonk >= smallest_boss) return false;
    if (blimp || flonk.shielded || flonk.electric)
        return flonk.move && (flonk.stun > 1 || flonk.distraction > 1);
    return flonk.stun == 1 || flonk.distraction > 0;
}

// Blimps are too large for glue and ice to cover them. They take on their colour instead.
void draw_flonk(const Game& g, const Instance& flonk, Canvas& canvas) {
    if (!flonk.sprite) return;
    bool in_shield = (flonk.shielded || flonk.electric) && flonk.move && is_blimp(flonk.flonklayer);
    bool blimp = in_shield || g.is(flonk, Zudo_Class_Flonks);
    if (blimp) draw_blimp_shadow(flonk, canvas);
    auto [at, pose] = blimp ? flying(g, flonk, canvas) : walking(g, flonk, canvas);
    pose.tint = softened(flonk.tint);
    canvas.sprite(*flonk.sprite, at, pose);
    Pose over{.angle = blimp ? 0 : pose.angle, .xscale = pose.xscale, .yscale = pose.yscale};
    if (!blimp) draw_statuses(flonk, at, over, canvas);
    if (is_dazed(flonk, blimp))
        draw_stars(g, {at.x, at.y - flonk.sprite->height * flonk.yscale / 2}, 0.6, canvas);
    const bool has_pool = flonk.maxshield + flonk.maxarmour + flonk.maxshell + flonk.maxpoints > 0;
    if (has_pool && jolt(g, flonk, canvas) > 0.4) draw_spark(flonk, at, canvas);
    over.xscale /= 2, over.yscale /= 2;
    if (const Sprite* face = worn(g, faces, 6)) canvas.sprite(*face, at, over);
}
