// A sub shares range with the towers around it: each that it hears lets it reach further.
#pragma once
#include "core/game.h"
#include "core/kinds.h"
#include "projectiles/kinds.h"

// It settles at the floor and 5 for every tower in reach, itself too, and does not shrink when they go.
void share_range(Game&, Instance& sub, double floor);

template <int floor>
void sonar(Game& g, Instance& sub) {  // for `every_frame`
    share_range(g, sub, floor);
}

void draw_with_sonar(const Game&, const Instance& sub, Canvas&);  // the sub, and always how far it reaches

template <int blockers>
void blockade(Game& g, Instance&) {  // as an ability: so many at every spawn point
    for (const Instance& spawn : g.all(FlonkSpawn))
        for (int n = 0; n < blockers; n++) g.create(Blocker, spawn.x, spawn.y);
}
