// What the desk tells while no tower is chosen: the goal and the rules of the run, how far it has come, and
// all whom the wave in play brings.
#pragma once
#include "core/game.h"
#include "runtime/canvas.h"

void draw_run_news(const Game&, const Box&, Canvas&);
