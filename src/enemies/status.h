// What clings to a flonk, glue, corrosion, radiation and frost: how it takes hold, what it does, how it ends.
#pragma once
#include "core/game.h"

// The alarms that are the same for every flonk.
namespace timer {
constexpr int corrosion = 4, radiation = 5, freeze = 6, stun = 8, distraction = 9;
}

// Never for less than an earlier one has left.
void distract(Game&, Instance& flonk, double strength, double frames);

void thaw(Game&, Instance&);
void wake(Game&, Instance&);
void turn_back(Game&, Instance&);

// A flonk's own alarms, and those that end its freeze, stun and distraction unless it has its own for them.
inline AlarmEvents flonk_alarms(Answers own) {
    return alarms(own, alarms({{timer::freeze, thaw}, {timer::stun, wake}, {timer::distraction, turn_back}}));
}

// --- speed

constexpr double made_for_blimps = 1.1;  // the only stun and distraction that shells and shields feel

struct Hindered {  // speeds, before the run's own factor; below 0 is backwards
    double stunned, distracted;
};
// How fast a flonk in armour goes that would go at `fast` if nothing clung to it.
double pace(const Game&, const Instance& flonk, double fast, const Hindered&);

// Nothing grows back on whom frost or a distraction holds up.
inline bool is_held_up(const Instance& flonk) { return flonk.freeze > 0 || flonk.distraction > 0; }

// For those on which glue and frost find no hold.
void shake_off(Game&, Instance& flonk);

// --- corrosion and radiation

struct Period {  // from tick to tick at strength 1; a stronger one ticks that much faster
    double frames = 60;
    enum { exact, nearest_frame, next_frame } rounded = exact;
};

// Glue on armour and shells takes nothing off them. True when it has taken hold.
bool take_glue(Instance& flonk, const Instance& glob);
void take_corrosion(Game&, Instance& flonk, const Instance& glob, const Period& first = {});
void restart_corrosion(Game&, Instance& flonk, const Period& first = {});

// What each alarm asks first: true when the illness is strong enough to tick, and then it ticks again.
bool corrosion_ticks(Game&, Instance& flonk, const Period&, double above = 0);
bool radiation_ticks(Game&, Instance& flonk, double frames = 30);

void watch_for_radiation(Game&, Instance& newborn);
void flare(Game&, const Instance& flonk, double one_in = 3);  // strong radiation hurts the neighbours too
