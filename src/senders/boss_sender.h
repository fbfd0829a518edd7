// A sender of bosses is a plan: the standard waves back to back, and who comes with which of them.
// encounters.cpp shows whole families.
#pragma once
#include "bosses/worms.h"
#include "modes/back_to_back.h"
#include "senders/special_waves.h"

constexpr Outset from_1{.stronger = 0.25, .speed = 1};
constexpr Outset from_10{.money = 3000, .wave = 10, .stronger = 0.25};
constexpr Outset from_15{.money = 4500, .wave = 15, .stronger = 0.25};
constexpr Outset from_20{.money = 6500, .wave = 20, .stronger = 0.25};

constexpr double from_the_start = 0;    // in place of a wave
constexpr Point from_the_left{0, 240};  // for crawlers: it is the far side from the exit

struct WormWave {
    double wave;
    Worm worm;
    double delay = 30;  // frames until its head appears
};

struct RoomRule {  // what a tower's room makes of the outset
    std::string_view room;
    std::optional<double> life = {}, money = {}, bspeed = {}, bpower = {};
    std::vector<BossWave> bosses = {};  // on top of the others
};

struct Plan {
    Outset outset;
    double cash_factor = 1, skip_limit = 90;
    std::vector<special_wave::Wave> specials = {};  // each in place of the standard wave of its number
    std::vector<BossWave> bosses = {};
    std::vector<WormWave> worms = {};
    std::vector<RoomRule> rooms = {};
    Event begins = nullptr;                // whatever else its run begins with
    void (*amends)(SenderRow&) = nullptr;  // where it parts from the others
};

Kind encounter(const char* name, const Plan&);
