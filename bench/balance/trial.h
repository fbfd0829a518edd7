// What a tier does is tried out, not read from its row: it stands in the best bend of a track with one lane,
// and more flonks come than it can stop.
#pragma once
#include "needs.h"

#include <iosfwd>

struct Aura {  // what a tower does for its neighbours
    double boost = 1;
    bool camo = false, lead = false;

    bool helps() const { return boost > 1 || camo || lead; }
};

struct Findings {
    std::array<double, threats> strength = {};  // layers a frame: beside a straight, or with a boss in reach
    double camo = 0, lead = 0;                  // what is left of it against these
    double income = 0, lives = 0;               // in a wave
    double holds = 0;                           // the part of the flonks that it slows, stops or sends back
    double discount = 0;                        // on a tower that is placed beside it
    double interest = 0;                        // its level
    double cures = 0;                           // the stun that it takes from a neighbour
    double hurries = 0;                         // a neighbour, at the most
    double hones = 0;                           // the layers that a village adds to his shots
    double afar = 1;                            // what is left of its strength against a boss who is far away
    Aura aura;
};
std::ostream& operator<<(std::ostream&, const Findings&);
std::istream& operator>>(std::istream&, Findings&);

constexpr double everywhere = 1000;
double reach_of(const Kind& tier);  // its range, or `everywhere`

// From the tower of the shop up to the tier: some go on with what an earlier one has begun.
using Ladder = std::vector<const Kind*>;
Findings try_out(const Ladder&);
