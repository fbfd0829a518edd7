// A sender of bosses is a plan: the standard waves back to back, and who comes with which of them.
// encounters.cpp shows whole families.
#pragma once
#include "bosses/worms.h"
#include "core/sender.h"
#include "senders/special_waves.h"

constexpr Outset from_1{.stronger = 0.25, .speed = 1};
constexpr Outset from_10{.money = 3000, .wave = 10, .stronger = 0.25};
constexpr Outset from_15{.money = 4500, .wave = 15, .stronger = 0.25};
constexpr Outset from_20{.money = 6500, .wave = 20, .stronger = 0.25};

// A boss never reads its layer code, but towers that go for the strong or the weak do.
constexpr double strongest = 1000;
constexpr double from_the_start = 0;  // in place of a wave

inline BossWave comes(double wave, const Kind& boss, double layer = strongest) {
    return {.wave = wave, .beside = &boss, .layer = layer};
}
inline BossWave comes_at(double wave, const Kind& boss, Point at, double layer = 100) {
    return {.wave = wave, .beside = &boss, .layer = layer, .from = Entrance{at}};
}

struct WormWave {
    double wave;
    Worm worm;
};

struct RoomRule {  // what a tower's room makes of the outset
    std::string_view room;
    std::optional<double> life = {}, money = {}, bspeed = {}, bpower = {};
    std::vector<BossWave> bosses = {};  // on top of the others
};

struct Plan {
    Outset outset;
    double cash_factor = 1, skip_limit = 90;
    std::vector<special::Wave> specials = {};  // each in place of the standard wave of its number
    std::vector<BossWave> bosses = {};
    std::vector<WormWave> worms = {};
    std::vector<RoomRule> rooms = {};
    Event begins = nullptr;                // whatever else its run begins with
    void (*amends)(SenderRow&) = nullptr;  // where it parts from the others
};

Kind encounter(const char* name, const Plan&);

// Whom the plan of a sender brings with that wave in that room, but for the standard flonks.
std::vector<Group> bosses_of(const Kind& sender, std::string_view room, int wave);
int last_boss_wave(const Kind& sender);  // 0: all are there from the start, or there is none
