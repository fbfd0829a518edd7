// For towers that strike far from where they stand: at a marker, at the pointer, anywhere on the road.
#pragma once
#include "core/throws.h"

// Ways of finding a target.
bool any_flonk_lives(Game&, Instance& tower);  // it needs none, but wastes nothing on an empty field
bool leading_blimp(Game&, Instance& tower);    // the furthest along whose shape its range reaches
bool leading_blimp_within(Game&, Instance& tower, double reach);

Point near_the_mark(Game&, Point mark);  // where a shell comes down that is meant for it

// Appears at that place and stays there. It finds lead and camouflage.
struct Strike {
    const Kind* kind;
    double LP, PP, lifetime;
    double scale = 1;
};
Instance& strike(Game&, const Strike&, Point at);
