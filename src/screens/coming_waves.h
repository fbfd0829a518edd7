// The waves of a run as the player sees them: the one that he fights, and those that come.
#pragma once
#include "core/sender.h"

// Tells how far the run has come, and all whom the wave in play brings.
void draw_wave_news(const Game&, const Box&, Canvas&);
