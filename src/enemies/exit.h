// What an enemy costs that reaches the end of the track.
#pragma once
#include "core/game.h"

struct Toll {
    double (*lives)(const Instance& flonk);
    bool anywhere = true;  // false: only in the second half of its path
    bool dearly = false;   // takes no points, and pays insured farms for every life, protected or not
    bool stays = false;    // goes on by a rule of its own
};

// Most enemies pay by their layer code. Those that do not have one of these among their rows.
extern const Toll rag_toll, solar_toll, bomb_toll, paint_toll, trojan_toll, comet_toll, minion_toll,
    boss_toll;
extern const Toll free_toll;  // it is let through, and is gone
extern const Toll no_toll;    // the exit does not know it

// Some lanes pass the exit on their way out: only in its second half does a lane lead there.
inline bool is_bound_for_exit(const Instance& it) { return it.progress > 0.5; }
