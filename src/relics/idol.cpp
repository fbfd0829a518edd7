// An idol from before the sun temple. It has forgotten how to shoot, and only turns its head to the oldest
// flonk.
#include "core/game.h"
#include "core/kinds.h"

static void stare(Game& g, Instance& idol) {
    if (g.any_within(Flonk, idol, 165)) idol.angle = direction_to(idol, *g.first(Flonk));
}

static const Sprite Monkey_God_Spr{.name = "Monkey_God_Spr", .width = 44, .height = 44, .shape = Shape::disc};
const Kind Monkey_God{.name = "Monkey_God", .sprite = &Monkey_God_Spr, .step = stare};
