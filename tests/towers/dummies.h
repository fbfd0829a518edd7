// A bare field for towers: flonks that stand still and take no harm, presses, and an eye on every shot.
#pragma once
#include "core/game.h"

extern const Kind Dummy_Flonk;

Instance& put(Game&, const char* kind, double x = 500, double y = 300);

// Both let the frame run.
void tap(Game&, const Instance& on);
void tap(Game&, Point at);

// From now on, `seen` holds what was made of a kind in the last frame's alarms, before it has moved.
void watch(Game&, const Kind&);
extern std::vector<Instance> seen;
std::size_t made_in(Game&, int frames);  // of the kind that is watched, while so many frames run
