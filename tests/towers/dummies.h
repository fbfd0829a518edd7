// A bare field for towers: flonks that stand still and take no harm, presses, and an eye on every shot.
#pragma once
#include "core/game.h"

extern const Kind Dummy_Flonk;

void press(Game&, const Instance& on);  // and lets the frame run

// From now on, `seen` holds what was made of a kind in the last frame's alarms, before it has moved.
void watch(Game&, const Kind&);
extern std::vector<Instance> seen;
