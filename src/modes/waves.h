// What a wave sends: groups of flonks, each with its moment, its number and its pace.
#pragma once
#include "core/game.h"

struct Group {
    double frame;                      // after the start of the wave
    double layer, type = 0, pool = 0;  // the flonk, as stacks name it; the pool of its shield
    int amount = 1;
    double delay = 0;  // frames from one to the next
};

struct Wave {
    std::vector<Group> groups;
    double end;   // the frame after which nothing more comes
    double cash;  // what it is worth
};

// A wave laid out flonk by flonk, with its end as the last moment.
struct WaveTimeline : Timeline {
    explicit WaveTimeline(const Wave&);
    const Wave* wave;
    std::vector<const Group*> groups;  // by moment; nullptr: the end
};

std::string fault_in(const Wave&);  // empty: it can be played to its end
