// The abilities of the highest tiers: they charge while there is something to do, a press sets them off.
#pragma once
#include "core/game.h"

#include <limits>

struct Ability {
    double start = 100;          // the charge with which the tier is bought
    double above = 0, from = 0;  // the charge it asks for: more than the one, at least the other
    double cap = std::numeric_limits<double>::infinity();
    double first_tick = 30;    // frames until it begins to charge; then every 30
    double delay = 1;          // frames from the press to its first act
    double period = 0;         // between its acts; 0: it acts once
    double lasts = 0;          // until it has spent its charge; 0: it acts and is over at the press
    bool renewable = false;    // a press while it runs begins it afresh
    Event announce = nullptr;  // at the press
    Event act = nullptr;       // nullptr: the tier has no ability
};

bool ability_ready(const Instance& tower);  // the next press sets it off

// Events of a tower: its birth, a press, and three alarms. `active` is 1 from the press until the charge
// is spent, so that no gift of charge can keep it going.
constexpr int charge_alarm = 2, act_alarm = 3, spend_alarm = 4;
namespace abilities {
void begin(Game&, Instance& tower);
void use(Game&, Instance& tower);
void charge(Game&, Instance& tower);
void act(Game&, Instance& tower);
void spend(Game&, Instance& tower);
}  // namespace abilities
