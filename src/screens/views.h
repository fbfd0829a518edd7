// From which tiles a tower sees the most of the track.
#pragma once
#include "core/game.h"

double track_in_view(const Game&, const Instance& tile);
const Instance* best_view(const Game&);  // nullptr: every tile is taken
