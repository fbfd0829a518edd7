// What a wave sends: groups of flonks, each with its moment, its number and its pace. When it ends and what
// it is worth follows from them.
#pragma once
#include "core/game.h"

struct Group {
    double frame;            // after the start of the wave
    double layer, type = 0;  // the flonk, as stacks name it
    int amount = 1;
    double delay = 0;  // frames from one to the next
};
using Wave = std::vector<Group>;

// A wave laid out flonk by flonk, with its end as the last moment.
struct WaveTimeline : Timeline {
    WaveTimeline(const Wave&, double cash);
    double cash;
    std::vector<const Group*> groups;  // by moment; nullptr: the end
};

double layers_in(const Wave&);
std::string fault_in(const Wave&);  // empty: it can be played to its end
