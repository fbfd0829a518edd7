// The state of one game. Every event receives it; nothing is global.
#pragma once
#include "career/career.h"
#include "runtime/world.h"

struct Run {  // one game on one track
    double money = 750, life = 200, points = 0;
    double wave = 1, wavenow = 0, cycle = 0;
    double cashwavereward = 0, cashflow = 1, cashinflate = 0;
    double freeplay = 0, autostart = 0, endsequence = 0;
    double bpower = 1, bspeed = 1.16, game_speed = 1;
};

struct Game : World, Run {
    explicit Game(std::uint64_t seed = 1) : World(*this, seed) {}

    Career career;
};
