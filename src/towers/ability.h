// The abilities of the highest tiers: they charge while there is something to do, a press sets them off.
#pragma once
#include "core/game.h"

#include <limits>

enum class Spends { at_the_end, at_the_press };

struct Ability {
    double start = 100;          // the charge with which the tier is bought
    double above = 0, from = 0;  // the charge it asks for: more than the one, at least the other
    double cap = std::numeric_limits<double>::infinity();
    double first_tick = 30;  // frames until it begins to charge; then every 30
    double delay = 1;        // frames from the press to its first act
    double period = 0;       // between its acts; 0: it acts once
    double lasts = 0;        // from the press to its end; 0: it acts and is over at the press
    Spends spends = Spends::at_the_end;
    bool renewable = false;    // a press while it runs begins it afresh
    bool energized = true;     // the disks of a beacon add to its charge
    bool costly = false;       // it takes what the player has: no press on the tower sets it off
    Event announce = nullptr;  // at the press
    Event act = nullptr;
    Event end = nullptr;

    explicit operator bool() const { return announce || act; }  // the tier has one
};

bool ability_ready(const Instance& tower);  // the next press sets it off

// Events of a tower: its birth, a press, and three alarms. `active` is 1 from the press to the end, so that
// no gift of charge can keep it going.
constexpr int charge_alarm = 12, act_alarm = 13, end_alarm = 14;
namespace abilities {
void begin(Game&, Instance& tower);
void use(Game&, Instance& tower);
void charge(Game&, Instance& tower);
void act(Game&, Instance& tower);  // which may stop its own alarm
void end(Game&, Instance& tower);
}  // namespace abilities
