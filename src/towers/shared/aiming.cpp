#include "towers/shared/aiming.h"

#include "core/kinds.h"

bool any_flonk_lives(Game& g, Instance&) { return g.count(Flonk) > 0; }

bool leading_blimp(Game& g, Instance& tower) { return leading_blimp_within(g, tower, tower.range); }

bool leading_blimp_within(Game& g, Instance& tower, double reach) {
    const Instance* leader = nullptr;
    for (const Instance& blimp : g.all(Zudo_Class_Flonks))
        if ((!leader || blimp.progress > leader->progress) && circle_meets({tower.x, tower.y}, reach, blimp))
            leader = &blimp;
    tower.target = leader ? leader->id : nobody;
    return leader;
}

Point near_the_mark(Game& g, Point mark) {
    return {mark.x + g.dice.between(-14, 6), mark.y + g.dice.between(-14, 6)};
}

Instance& strike(Game& g, const Strike& it, Point at) {
    Instance& shot = g.create(*it.kind, at.x, at.y);
    hand_over(g, shot, {.LP = it.LP, .PP = it.PP, .leadpop = 1, .camopop = 1, .lifetime = it.lifetime});
    shot.xscale = shot.yscale = it.scale;
    return shot;
}
