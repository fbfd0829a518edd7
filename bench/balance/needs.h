// What it takes to stop an enemy, as a player reads it from the strip of coming waves.
#pragma once
#include "spawner/waves.h"

enum Threat {
    swarm,     // of plain colours
    crowd,     // of flonks that split again and again
    armour,    // one by one
    flood,     // of either, so dense that pierce counts
    deluge,    // so dense that all pierce is used
    one_hull,  // of a blimp
    fleet,     // of many hulls close together
    // The hulls of the HTA, the DDT and the LPZ have rules of their own.
    hard_hull,
    fast_hull,
    shielded_hull,
    // Bosses.
    lone_boss,
    swift_boss,   // whom slow shots miss
    hulled_boss,  // who takes what is made for blimps
    cased_boss,   // who swallows what is not made for shields
    worm,         // so long that pierce counts
    hard_worm,    // and breaks what has little
    threats
};
constexpr bool is_hull(Threat it) { return it >= one_hull && it < lone_boss; }

struct Need {
    Threat threat;
    double layers;                    // of each flonk
    double flonks = 1, frames = 1;    // so many have to be stopped in that time
    double frames_for_one = 1;        // in which it passes a defence
    bool camo = false, lead = false;  // it is hidden, or coated
    // Where a boss has to be fought: one who drains lives cannot be waited for.
    enum Boss { none, on_laps, at_the_gate, in_the_sky } boss = none;
    std::vector<Point> trail = {};  // where a slow one will be
};

std::vector<Need> needs_of_wave(const Game&, int wave);  // of this run, with its bosses

int deciding_wave(const Game&);  // the last one, or that of the last boss
