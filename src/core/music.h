// Which music plays. A tune is an object that stands in its room, one at a time.
#pragma once
#include "core/game.h"

void scr_Stop_Music(Game&);
void scr_Start_Music(Game&);                           // the tune of this room begins again
void play_theme(Game&, const char* tune);              // of a room, in place of what plays
void play_through_run(Game&, std::string_view first);  // the tune of the track, then others that are kin

struct Anthem {  // the state of a boss: what is played for as long as he lives
    const char* tune = nullptr;
};
inline constexpr char boss_tune[] = "Boss_Tune";  // of all who have none of their own
