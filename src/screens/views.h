// What a tower sees from its tile.
#pragma once
#include "core/game.h"

Point middle_of_tile(const Instance& tile);
const Instance* best_view(const Game&);  // the tile that sees the most of the track; nullptr: all are taken
void draw_reach(Canvas&, Point tower, double range);
