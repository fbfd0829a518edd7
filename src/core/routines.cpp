#include "core/routines.h"

#include "core/kinds.h"
#include "enemies/kinds.h"

void Summon_Red(Game& g, const Instance& caller) {
    Instance& red = g.create(Normal_Flonk_Branch, caller.x, caller.y);
    red.flonklayer = red.flonkmaxlayer = 1;
}

double biglayer(const Game& g) {
    double highest = 0;
    for (const Instance& flonk : g.all(Flonk)) highest = std::max(highest, flonk.flonklayer);
    return highest;
}
