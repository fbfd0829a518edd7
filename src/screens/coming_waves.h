// The waves of a run as the player sees them: the one that he fights, and those that come.
#pragma once
#include "core/game.h"

// A wave that has been sent is still in play until the track is clear.
double wave_in_play(const Game&);

// Tells how far the run has come, and all whom the wave in play brings.
void draw_wave_news(const Game&, const Box&, Canvas&);
