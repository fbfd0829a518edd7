// What a tower sees from its tile.
#pragma once
#include "core/game.h"

Point middle_of_tile(const Instance& tile);
const Instance* best_view(
    const Game&);  // the tile that sees much of the track, early on; nullptr: all are taken
void draw_reach(Canvas&, Point tower, double range, std::uint32_t colour = 0xffffff);
void draw_bubble(Canvas&, std::string_view words, Point middle, std::uint32_t colour);  // kept on the field
