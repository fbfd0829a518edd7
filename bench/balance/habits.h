// How one player differs from another, and what he remembers of the games that he has lost.
#pragma once
#include "tiers.h"

#include <map>
#include <optional>

struct Habits {
    std::string name;
    int patience = 0;    // for how many waves he will save at the start of a run
    double variety = 0;  // how much he dislikes more of the family that has most of his money
    double daring = 0;   // he buys income while the next waves load his defence less than this
    double haste = 1;    // against the clock: above 1 he sends the early waves sooner than the late ones
    double whims = 0;    // by how much he likes one family better than another, for no reason
    double padding = 0;  // the part of his money that goes into more lives
    std::optional<Family> favourite = {};  // he wants some of it in any case
    const Tier* only = nullptr;            // he buys only this tower, what leads to it and what it leads to
    bool idle = false;                     // he buys nothing at all
};

struct Lessons {  // factors on what he expects
    std::map<int, double> waves;
    double hulls = 1, bosses = 1;

    double about(int wave, const Need& need) const {
        const auto it = waves.find(wave);
        return need.boss ? bosses : (it == waves.end() ? 1 : it->second) * (is_hull(need.threat) ? hulls : 1);
    }
};
