// Which way a flonk takes: the track's lanes are handed out in turn.
#pragma once
#include "core/game.h"

// Gives a flonk its hits list and, while it stands at the very start, the next lane of the track.
void scr_Flonk_Paths(Game&, Instance& flonk);

// The curve of a lane on the track being played; nullptr where there is none.
const Route* lane_route(const Game&, double lane);

// From now on new flonks take the lanes of that track. The run stays on its own, and keeps its records.
void take_lanes_from(Game&, double track);

// Puts a flonk on its parent's lane, at a fraction of the path's length behind it.
void set_on_lane_of(Game&, Instance& flonk, const Instance& parent, double behind = 0);
