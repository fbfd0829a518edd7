// The music of a place is an object that stands in its room.
#pragma once
#include "core/game.h"

void scr_Stop_Music(Game&);
void play_theme(Game&, const char* tune);  // a boss brings its own, in place of what plays
void scr_Start_Music(Game&);               // what plays in this room begins again
