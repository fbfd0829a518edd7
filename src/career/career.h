// What outlives a run: experience, currencies and rank, what the player has unlocked, and his records.
#pragma once
#include "career/families.h"

#include <array>

// Values that the game counts from `first` to `last`, such as the records of tracks 1 to 39.
template <int first, int last>
struct Numbered {
    std::array<double, last - first + 1> values;

    Numbered(double start = 0) { values.fill(start); }
    static constexpr bool has(double number) { return number >= first && number <= last; }
    double& operator[](int number) { return values.at(number - first); }
    double operator[](int number) const { return values.at(number - first); }
};
using Tracks = Numbered<1, 39>;

struct Purse {
    double XP = 0, QV = 5, monkeymoney = 150, rank = 0;
};

struct Career : Purse {
    double criteria = 50;  // the experience that the next rank asks for
    double careershow = 0, bsouls = 0, trophies = 0;

    // What the counter of a family's path opens beyond tier 3: 2 tier 4, 3 tier 5; on the path that the
    // special one shares, 11 to 13 open the special tiers 3 to 5.
    double& counter(Family family, Side side) { return counters[int(family) - 1][int(side) - 1]; }
    double counter(Family family, Side side) const { return counters[int(family) - 1][int(side) - 1]; }
    bool opens(Family family, Side side, int tier) const {
        return tier <= 3 || counter(family, side) >= tier - 2;
    }
    bool opens_special(Family family, int tier) const {
        return counter(family, row(family).special) >= tier + 8;
    }
    std::array<std::array<double, 3>, families.size()> counters = {};

    // Agents in stock, by what `towerselect` calls them: squirrel, bush, sprinkler, nurse, banana mobile.
    Numbered<101, 105> agents;
    Numbered<1, 16> goodies;  // 100 is switched on, 1 switched off again, 0 never had

    Tracks milestone, hardstone, nightstone;       // waves mastered, in the three modes
    Tracks bestwave, besthardwave, bestnightwave;  // waves beyond the last
    Tracks score, time{9999}, xx;                  // time: of the best time trial
    Numbered<1, 16> bounty;                        // the highest tier paid, by boss family
    Numbered<1, 12> specialmission;
    Numbered<1, 6> challenge;           // 1 is won
    Numbered<101, 106> time_challenge;  // the most time left at a win
};
