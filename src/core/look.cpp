#include "core/look.h"

#include "core/kinds.h"
#include "runtime/canvas.h"

static const Sprite Glued_Flonk{.name = "Glued_Flonk", .width = 34, .height = 40, .shape = Shape::none};
static const Sprite Iced_Flonk{.name = "Iced_Flonk", .width = 38, .height = 44, .shape = Shape::none};

void draw_tower(const Game&, const Instance& tower, Canvas& canvas) { canvas.instance(tower); }

// Blimps are too large for glue and ice to cover them. They take on their colour instead.
void draw_flonk(const Game& g, const Instance& flonk, Canvas& canvas) {
    canvas.instance(flonk);
    if (g.is(flonk, Zudo_Class_Flonks)) return;
    Pose pose{.xscale = flonk.xscale, .yscale = flonk.yscale};
    if (flonk.glue > 0) canvas.sprite(Glued_Flonk, canvas.place(flonk), pose);
    if (flonk.freeze >= 1) canvas.sprite(Iced_Flonk, canvas.place(flonk), pose);
}
