/*
 * Finds the selected tower, gathers what the panel shows of it, and passes a pressed deal on.
 * Nothing is bought here: `request` only leaves `pathup` and `up` in the game for the tower to act
 * on. The panel asks for a tier only after `selected_tower` has made sure that there is a
 * TowerRow.
 */
#include "towers/offers.h"

#include "core/kinds.h"
#include "towers/shared/store.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

Deal deal(const Game& g, const Upgrade& upgrade) {
    const Place& place = tier_of(*upgrade.into).place;
    return {upgrade.into, upgrade.price,   place.family,    place.tier,
            place.side(), place.special(), opened(g, place)};
}

std::vector<Deal> deals(const Game& g, const Instance& tower) {
    std::vector<Deal> all;
    const std::vector<Upgrade>& next = next_tiers(*tower.kind);
    for (const Upgrade& upgrade : next) {
        Deal it = deal(g, upgrade);
        // A lone next tier is shown whatever its sort. Where there are several, an armed tower
        // gets only the special ones and an unarmed tower only the others.
        if (next.size() == 1 || it.special == (tower.specialpath == 1)) all.push_back(it);
    }
    return all;
}

bool aims_by_mode(const Gun& gun) {
    const Manner& manner = gun.manner;
    // The wrapped `by_mode` is a function of its own, so it has to be compared separately.
    return manner.look == by_mode || manner.look == while_charged<by_mode> || manner.faces == by_mode;
}

}  // namespace

const Instance* selected_tower(const Game& g) {
    for (const Instance& tower : g.all(Selectable))
        if (tower.select == 1 && find_row<TowerRow>(tower)) return &tower;
    return nullptr;
}

double charged(const Instance& tower) {
    const Ability& ability = tier_of(tower).ability;
    // The 1.0 keeps the divisor above zero when a row asks for no charge.
    return std::clamp(tower.ability / std::max({ability.above + 1, ability.from, 1.0}), 0.0, 1.0);
}

TowerPanel tower_panel(const Game& g) {
    const Instance* tower = selected_tower(g);
    if (!tower) return {};
    const Ability& ability = tier_of(*tower).ability;
    return {.tower = tower,
            .deals = deals(g, *tower),
            .can_arm = can_arm(g, *tower),
            .armed = tower->specialpath == 1,
            .aims = std::ranges::any_of(tier_of(*tower).guns, aims_by_mode),
            .has_ability = static_cast<bool>(ability),
            .ready = ability_ready(*tower)};
}

void request(Game& g, const Deal& deal) {
    if (!deal.open) return;
    g.pathup = static_cast<int>(deal.side);
    g.up = 1;
}
