// How one player differs from another, and what he remembers of the games that he has lost.
#pragma once
#include "tiers.h"

#include <algorithm>
#include <cmath>
#include <optional>

struct Project {  // from this wave on he saves for one such tower
    int wave;
    std::string tier;
};

struct Habits {
    std::string name = {};
    int patience = 0;    // for how many waves he will save at the start of a run
    double variety = 0;  // how much he dislikes more of the family that has most of his money
    double daring = 0;   // he buys income while the next waves load his defence less than this
    double haste = 1;    // against the clock: above 1 he sends the early waves sooner than the late ones
    double whims = 0;    // by how much he likes one family better than another, for no reason
    double padding = 0;  // the part of his money that goes into more lives
    std::optional<Family> favourite = {};  // he wants some of it in any case
    const Tier* only = nullptr;            // he buys only this tower, what leads to it and what it leads to
    bool idle = false;                     // he buys nothing at all

    // What he has learnt about one course.
    double awe = 1, hulls = 1;  // factors on what he expects of bosses and of blimps
    double focus = 0;           // the part of his towers that he turns on a boss
    double resolve = 1.5;       // he saves for a project while the next waves load his defence less than this
    int thrift = 0;             // and is then ready to save for so many more waves for anything else
    int overtime = 0;           // for so many waves he expects the last boss to last
    int agents = 0;             // he brings so many of each line
    std::vector<int> dreads = {};  // waves that are worse than they look; the more often named, the worse
    std::vector<Project> projects = {};  // in the order of their waves

    double expects(int wave, const Need& need) const {
        constexpr double shock = 1.6;
        if (need.boss) return awe;
        return std::pow(shock, std::ranges::count(dreads, wave)) * (is_hull(need.threat) ? hulls : 1);
    }
};
