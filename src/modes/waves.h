// What a wave is: groups of flonks, the frame in which sending is over, and what it pays.
#pragma once
#include "core/game.h"

#include <string>

namespace layer_code {
constexpr double red = 1, orange = 1.5, blue = 2, cyan = 2.5, green = 3, lime = 3.5, yellow = 4, amber = 4.5,
                 pink = 5, purple = 5.5, black = 6, white = 6.1, zebra = 7, rainbow = 8, prismatic = 8.5;
constexpr double ceramic = 18, brick = 48;
constexpr double mini = 93, HTA = 68.5, ZUDO = 348, BRC = 593, BFB = 1248, DDT = 351, LPZ = 318, ZOMG = 5248;
}  // namespace layer_code

// A shield cuts its pool down to what fits around its flonk; armour and shells fill themselves.
constexpr double full_pool = 1e6;

// Reads like a sentence: {300, 12, camo, green, 20} sends from frame 300 on twelve camo greens, one every 20.
struct Group {
    double frame;
    int amount;
    double type, layer;  // the flonk, as stacks name it
    double delay = 0;
    double pool = full_pool;

    double frame_of(int flonk) const { return frame + flonk * delay; }  // the first is 0
    double last_frame() const { return frame_of(amount - 1); }
};

struct Wave {
    std::vector<Group> groups;
    double end = 0, cash = 0;
};

// Ends a breath after its last flonk, and pays so much for every layer in it.
Wave wave_of(std::vector<Group>, double cash_per_layer = 1);

double layers_in(const std::vector<Group>&);  // shields do not count
std::string fault_in(const Wave&);            // empty: it can be played to its end

// A wave laid out flonk by flonk, with its end as the last moment.
struct WaveTimeline : Timeline {
    explicit WaveTimeline(const Wave&);
    std::vector<Stack> flonks;  // by moment
    double cash;
};
