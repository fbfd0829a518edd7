#include "towers/ability.h"

#include "core/kinds.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

constexpr int charge_alarm = 2, act_alarm = 3, end_alarm = 4;

}  // namespace

void abilities::begin(Game& g, Instance& tower) {
    const Ability& ability = tower.kind->tower->ability;
    tower.ability = std::min(100.0, ability.cap);
    g.set(tower, charge_alarm, ability.first_tick);
}

bool ability_ready(const Instance& tower) {
    const Ability& ability = tower.kind->tower->ability;
    return ability.act && tower.ability > ability.above && tower.ability >= ability.from &&
           (tower.active == 0 || ability.renewable);
}

void abilities::use(Game& g, Instance& tower) {
    if (!ability_ready(tower)) return;
    const Ability& ability = tower.kind->tower->ability;
    tower.active = 1;
    if (ability.start) ability.start(g, tower);
    if (ability.lasts == 0) {
        act(g, tower);
        end(g, tower);
    } else {
        g.set(tower, act_alarm, ability.delay);
        g.set(tower, end_alarm, ability.lasts);
    }
}

void abilities::charge(Game& g, Instance& tower) {
    g.set(tower, charge_alarm, 30);
    bool busy = g.wavenow == 1 || g.count(Flonk) > 0;
    if (busy && tower.stun == 0) tower.ability += 1;
}

void abilities::act(Game& g, Instance& tower) {
    const Ability& ability = tower.kind->tower->ability;
    if (tower.active == 0 || !ability.act) return;
    ability.act(g, tower);
    if (ability.period > 0) g.set(tower, act_alarm, ability.period);
}

void abilities::end(Game&, Instance& tower) { tower.active = tower.ability = 0; }
