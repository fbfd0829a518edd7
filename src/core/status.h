// What clings to a flonk and holds it up. A status is one row, and whoever is touched answers to it by the
// same functions, with the numbers of his own family.
#pragma once
#include "core/game.h"
#include "runtime/canvas.h"

// The alarms that are the same for every flonk.
namespace timer {
constexpr int corrosion = 4, radiation = 5, freeze = 6, stun = 8, distraction = 9;
}

struct Hindered {                // how a family feels it
    double stunned, distracted;  // speeds, before the run's own factor; below 0 is backwards
    double glued = 1;            // the share of its speed that glue of strength 1 leaves it
};

struct Status {
    // How fast he goes to whom it clings so strongly, and who would go at `fast` without it.
    double (*pace)(double fast, double strength, double bspeed, const Hindered&);
    const Sprite* picture = nullptr;  // over the flonk, but for shells and shields
    double shown_from = 0;            // the strength, if not any
    double Condition::*field;         // where the flonk keeps the strength
    int timer;                        // the alarm that ends it
    bool strongest = false;           // of two the stronger one counts, else the later
};

namespace status {
extern const Status glue, freeze, stun, distraction;
}

// It never shortens what is left of an earlier one. Without `frames` nothing ends it.
void lay_on(Game&, Instance& flonk, const Status&, double strength, double frames = 0);
constexpr double stuck_fast = 3000;  // glue that holds even blimps, until its time is up

// How fast a flonk goes that would go at `fast` if nothing clung to it.
double pace(const Game&, const Instance& flonk, double fast, const Hindered&);

constexpr double made_for_blimps = 1.1;  // shells and shields feel only what is that strong
double hull_pace(const Instance& hull, double fast, double distracted);

void draw_statuses(const Instance& flonk, Point at, Pose, Canvas&);

// Nothing grows back on whom frost or a distraction holds up.
inline bool is_held_up(const Instance& flonk) { return flonk.freeze > 0 || flonk.distraction > 0; }

// For those on which glue and frost find no hold.
inline void shake_off(Game&, Instance& flonk) { flonk.glue = flonk.freeze = 0; }

void inherit_statuses(Game&, const Instance& parent, Instance& copy);

void thaw(Game&, Instance&);
void wake(Game&, Instance&);
void turn_back(Game&, Instance&);

// A flonk's own alarms, and those that end its freeze, stun and distraction unless it has its own for them.
inline AlarmEvents flonk_alarms(Answers own) {
    return alarms(own, alarms({{timer::freeze, thaw}, {timer::stun, wake}, {timer::distraction, turn_back}}));
}
