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

void begin_charging(Game&, Instance& tower);  // it is ready at once
bool ready(const Instance& tower);            //  // the next press sets its ability off

// Events of a tower: a press, and alarms 2, 3 and 4.
void use_ability(Game&, Instance& tower);
void charge_ability(Game&, Instance& tower);
void act(Game&, Instance& tower);
void end_ability(Game&, Instance& tower);
