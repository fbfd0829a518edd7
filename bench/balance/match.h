// One whole game without a window, and what became of it.
#pragma once
#include "builder.h"

enum class Unlocked { nothing, everything };

constexpr int last_wave = 90, won = last_wave + 1;

struct Match {
    int track;
    Unlocked career;
    const Habits* habits;
    int seed = 1;

    // After it is played:
    int reached = 0;                           // the wave in which it ended, or `won`
    std::array<double, won> lives_lost = {};   // by wave
    int longest_wave = 0, longest_frames = 0;  // from the press on Go until the track was clear
    double invested = 0;
    std::string towers = {};
};

void play(Match&);  // throws if a wave never ends

double seconds_of_a_full_field();  // of one core, for all waves with a highest tier on every tile
