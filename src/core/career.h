// What outlives a run: experience, currencies and rank, what the player has unlocked, and his records.
#pragma once
#include "core/families.h"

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

// What a counter has to reach: 2 and 3 for the tiers 4 and 5, 11 to 13 for the special tiers 3 to 5.
constexpr int first_gated_tier = 4, first_special_tier = 3;
constexpr double gate(int tier) { return tier - 2; }
constexpr double special_gate(int tier) { return tier + 8; }

struct Purse {
    double XP = 0, QV = 5, monkeymoney = 150, rank = 0;
};

struct Career : Purse {
    double criteria = 50;  // the experience that the next rank asks for
    double careershow = 0, bsouls = 0, trophies = 0;

    // A counter for each path of a family says how far it is open. The special path shares its host's.
    double& counter(Family family, Side side) { return counters[int(family) - 1][int(side) - 1]; }
    double counter(Family family, Side side) const { return counters[int(family) - 1][int(side) - 1]; }
    bool opens(Family family, Side side, int tier) const {
        return tier < first_gated_tier || counter(family, side) >= gate(tier);
    }
    bool opens_special(Family family, int tier) const {
        return counter(family, row(family).special) >= special_gate(tier);
    }
    std::array<std::array<double, 3>, families.size()> counters = {};

    // Agents in stock, by what `towerselect` calls them: squirrel, bush, sprinkler, nurse, banana mobile.
    Numbered<101, 105> agents;

    static constexpr double switched_on = 100, switched_off = 1;            // a goodie that he never had is 0
    bool uses(int goodie) const { return goodies[goodie] >= switched_on; }  // a visitor
    bool wears(int goodie) const { return goodies[goodie] == switched_on; }  // a hat or a face
    Numbered<1, 16> goodies;

    Tracks milestone, hardstone, nightstone;       // waves mastered, in the three modes
    Tracks bestwave, besthardwave, bestnightwave;  // waves beyond the last
    Tracks score, time{9999}, xx;                  // time: of the best time trial
    Numbered<1, 16> bounty;                        // the highest tier paid, by boss family
    Numbered<1, 12> specialmission;
    Numbered<1, 6> challenge;           // 1 is won
    Numbered<101, 106> time_challenge;  // the most time left at a win
};
