// For towers whose own picture is the shot: as a Manner's wind_up and settle.
#pragma once
#include "towers/tower.h"

#include <algorithm>

inline void rewind_picture(Game&, Instance& tower) { tower.frame = 0; }
inline void play_picture(Game&, Instance& tower) {
    tower.frame = std::min(tower.frame + 1, frame_at_rest(tower));
}

// Rifles and cannons: the shot leaves in the third of five frames.
constexpr int recoil_frames = 5;
constexpr Manner recoiling{.offset = 1, .wait = 1, .wind_up = rewind_picture, .settle = play_picture};
