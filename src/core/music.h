// The music of a place is an object that stands in its room.
#pragma once
#include "core/game.h"

void scr_Stop_Music(Game&);
void play_theme(Game&, const char* tune);  // of a room or a boss, in place of what plays
void scr_Start_Music(Game&);               // the tune of this room begins again
