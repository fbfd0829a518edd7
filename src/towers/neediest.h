// How healers and nurses find the tower to throw at.
#pragma once
#include "core/game.h"
#include "core/kinds.h"
#include "towers/kinds.h"

inline bool more_stunned(const Instance& a, const Instance& b) { return a.stun > b.stun; }

// Somebody gets it even if nobody needs it. What flies would be gone before it arrived.
template <bool (*needier)(const Instance&, const Instance&)>
bool neediest_tower(Game& g, Instance& healer) {
    const Instance* pick = nullptr;
    for (const Instance& tower : g.in_circle(Varada, {healer.x, healer.y}, healer.range))
        if (!g.is(tower, Flier) && (!pick || needier(tower, *pick))) pick = &tower;
    healer.target = pick ? pick->id : nobody;
    return pick;
}
