#include "core/routines.h"

#include "enemies/kinds.h"

void Summon_Red(Game& g, const Instance& caller) {
    Instance& red = g.create(Normal_Flonk_Branch, caller.x, caller.y);
    red.flonklayer = red.flonkmaxlayer = 1;
}
