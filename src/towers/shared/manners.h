// The manners that several families have in common, and how their pictures move.
#pragma once
#include "core/marks.h"
#include "towers/tower.h"

#include <algorithm>

// --- guns that keep time whether or not they see anybody, and that a cure does not hold back

constexpr Manner on_the_beat{.gate = StunGate::zero_or_less};
constexpr Manner on_whole_frames{.rounded = true, .gate = StunGate::zero_or_less};
constexpr Manner unhurried{.fixed = true, .gate = StunGate::zero_or_less};

// No targeting mode has a say in these.
constexpr Manner at_the_foremost{
    .look = whoever_is_near, .gate = StunGate::zero_or_less, .faces = whoever_is_near};
constexpr Manner in_flight{.look = whoever_is_near, .gate = StunGate::zero_or_less, .faces = nullptr};
constexpr Manner onto_the_road{.look = barest_road, .gate = StunGate::zero_or_less, .faces = nullptr};
constexpr PlainGun road_gun{onto_the_road, 16};  // for a `heap` of shots.h

// --- guns that are only timers: they need no enemy

constexpr Manner on_time{.look = without_looking, .gate = StunGate::zero_or_less, .faces = nullptr};
constexpr Manner even_if_stunned{.look = without_looking, .gate = StunGate::any, .faces = nullptr};
constexpr Manner like_clockwork{// nothing hurries it either
                                .look = without_looking,
                                .fixed = true,
                                .gate = StunGate::any,
                                .faces = nullptr};

// --- guns that wait for a target

constexpr Manner overarm{.aims = 2, .gate = StunGate::zero_or_less, .wind_up = show<Toss_animation>};

// For towers whose own picture is the shot: as a Manner's wind_up and settle.
inline void rewind_picture(Game&, Instance& tower) { tower.frame = 0; }
inline void play_picture(Game&, Instance& tower) {
    tower.frame = std::min(tower.frame + 1, frame_at_rest(tower));
}

// Rifles and cannons: the shot leaves in the third of five frames.
constexpr int recoil_frames = 5;
constexpr Manner recoiling{.aims = 1, .wind_up = rewind_picture, .settle = play_picture};

// --- towers that never turn to a target

inline void stand_straight(Game&, Instance& tower) { tower.angle = 0; }

template <int degrees>
void spin(Game&, Instance& tower) {
    tower.angle += degrees;
}
