// What a player knows about the towers: which tiers there are, what they cost, and what each is good against.
// The last is tried out, not read from its row, so that a new family needs no word here.
#pragma once
#include "spawner/waves.h"
#include "towers/tower.h"

#include <deque>

enum Threat {
    swarm,   // of plain colours
    crowd,   // of flonks that split again and again
    armour,  // one by one
    flood,   // of either, so dense that all pierce is used
    hull,    // of a blimp; then those of the HTA, the DDT and the LPZ, which have rules of their own
    hard_hull,
    fast_hull,
    shielded_hull,
    threats
};

struct Need {  // what it takes to stop a part of a group of flonks
    Threat threat;
    double layers_each;
    bool camo = false, lead = false;
};
std::vector<Need> needs_of(const Group&);
double frames_in_reach(const Group&);  // how long a defence has for one of them

struct Tier {
    const Kind* kind;
    const Tier* before;                         // nullptr: it comes from the shop
    double cost;                                // with all that leads to it
    std::array<double, threats> strength = {};  // layers a frame, beside a straight

    const TowerRow& row() const { return tier_of(*kind); }
    double price_from(const Tier* owned) const { return cost - (owned ? owned->cost : 0); }
    double against(const Need&) const;
    bool leads_to(const Tier&) const;                // by any number of upgrades, also none
    const Tier& step_from(const Tier* owned) const;  // the next purchase on the way here
};

const std::deque<Tier>& tiers();  // of all families that the shop sells
