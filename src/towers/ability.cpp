/*
 * Charges a tower's ability and runs it from the press to its end. `begin` sets the charge alarm
 * and `charge` renews it; a press calls `use`, which acts and ends at once or leaves both to
 * alarms. `tower.ability` holds the charge, and `tower.active` guards `act` and `end`, so an alarm
 * that comes too late does nothing.
 */
#include "towers/ability.h"

#include "core/kinds.h"
#include "core/sender.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

constexpr double tick = 30;  // frames for a point of charge

const Ability& ability_of(const Instance& tower) { return tier_of(tower).ability; }

}  // namespace

void abilities::begin(Game& g, Instance& tower) {
    const Ability& ability = ability_of(tower);
    tower.ability = std::min(ability.start, ability.cap);
    g.set(tower, charge_alarm, ability.first_tick);
}

bool ability_ready(const Instance& tower) {
    const Ability& ability = ability_of(tower);
    return ability && tower.ability > ability.above && tower.ability >= ability.from &&
           (tower.active == 0 || ability.renewable);
}

void abilities::use(Game& g, Instance& tower) {
    if (!ability_ready(tower)) return;
    const Ability& ability = ability_of(tower);
    // Set before anything acts, since `act` does nothing while `active` is 0.
    tower.active = 1;
    g.sound("Ability");
    if (ability.spends == Spends::at_the_press) tower.ability = 0;
    if (ability.announce) ability.announce(g, tower);
    if (ability.lasts == 0) {
        act(g, tower);
        end(g, tower);
    } else {
        g.set(tower, act_alarm, ability.delay);
        g.set(tower, end_alarm, ability.lasts);
    }
}

void abilities::charge(Game& g, Instance& tower) {
    // Renewed even when no charge is gained, or one pause between waves would stop the charging
    // for good.
    g.set(tower, charge_alarm, tick);
    if (wave_is_on(g) && tower.stun == 0) tower.ability += 1;
}

void abilities::act(Game& g, Instance& tower) {
    const Ability& ability = ability_of(tower);
    if (tower.active == 0 || !ability.act) return;
    // The next act is set before this one runs, so that this one can still cancel it.
    if (ability.period > 0) g.set(tower, act_alarm, ability.period);
    ability.act(g, tower);
}

void abilities::end(Game& g, Instance& tower) {
    const Ability& ability = ability_of(tower);
    // A second call finds 0 and returns, so the closing effect comes once for each run.
    if (std::exchange(tower.active, 0) == 0) return;
    if (ability.spends == Spends::at_the_end) tower.ability = 0;
    if (ability.end) ability.end(g, tower);
}
