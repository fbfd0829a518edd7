// Flonks that fly free: thrown by others, they cross the field by rules of their own and vanish in time.
#pragma once
#include "core/game.h"

constexpr double flies_free = 100'000;  // their size class
constexpr double long_life = 3000;      // frames

// The rank of those that have no path: 1 at the end of the track, 0 so many pixels off.
double nearness_to_end(const Game&, const Instance& flonk, double far_off = 2000);

// What drifts slows down to a crawl, bounces off walls and lasts some seconds.
void begin_drifting(Game&, Instance& flonk);
void drift(Instance& flonk);
void bounce_off(Game&, Instance& flonk, Instance& wall);
