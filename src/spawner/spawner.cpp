#include "spawner/spawner.h"

#include "enemies/kinds.h"

void emit(Game& g, Instance& sender, const Spawn& spawn) {
    Instance& flonk = g.create(Normal_Flonk_Branch, sender.x, sender.y);
    flonk.flonklayer = flonk.flonkmaxlayer = spawn.layer;
}
