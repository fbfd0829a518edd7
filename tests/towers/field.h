// A bare field for towers: flonks that stand still and take no harm, and presses where the player puts them.
#pragma once
#include "core/game.h"

extern const Kind Dummy_Flonk;

void press(Game&, const Instance& on);  // and lets the frame run
