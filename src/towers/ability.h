// The abilities of the highest tiers: they charge while there is something to do, a press sets them off.
#pragma once
#include "core/game.h"

#include <limits>

struct Ability {
    double above = 0, from = 0;  // the charge it asks for: more than the one, at least the other
    double cap = std::numeric_limits<double>::infinity();
    double first_tick = 30;  // frames until it begins to charge; then every 30
    double delay = 1;        // frames from the press to its first act
    double period = 0;       // between its acts; 0: it acts once
    double lasts = 0;        // until it has spent its charge; 0: it acts and is over at the press
    bool renewable = false;  // a press while it runs begins it afresh
    Event start = nullptr, act = nullptr;
};

bool ability_ready(const Instance& tower);  // the next press sets it off

// Events of a tower: its birth, a press, and alarms 2, 3 and 4.
namespace abilities {
void begin(Game&, Instance& tower);
void use(Game&, Instance& tower);
void charge(Game&, Instance& tower);
void act(Game&, Instance& tower);
void end(Game&, Instance& tower);
}  // namespace abilities
