#include "towers/offers.h"

#include "core/kinds.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

const Instance* selected(const Game& g) {
    for (const Instance& tower : g.all(Selectable))
        if (tower.select == 1 && tower.kind->tower) return &tower;
    return nullptr;
}

Deal deal(const Game& g, const Upgrade& upgrade) {
    const Place& place = upgrade.into->tower->place;
    bool special = place.way == Way::special;
    Side side = special ? row(place.family).special : static_cast<Side>(place.way);
    return {upgrade.into, upgrade.price, place.family, place.tier, side, special, opened(g, place)};
}

std::vector<Deal> deals(const Game& g, const Instance& tower) {
    std::vector<Deal> all;
    const std::vector<Upgrade>& next = tower.kind->tower->next;
    for (const Upgrade& upgrade : next) {
        Deal it = deal(g, upgrade);
        if (next.size() == 1 || it.special == (tower.specialpath == 1)) all.push_back(it);
    }
    return all;
}

}  // namespace

TowerPanel tower_panel(const Game& g) {
    const Instance* tower = selected(g);
    if (!tower) return {};
    const Ability& ability = tower->kind->tower->ability;
    return {.tower = tower,
            .deals = deals(g, *tower),
            .can_arm = can_arm(g, *tower),
            .armed = tower->specialpath == 1,
            .has_ability = ability.act != nullptr,
            .ready = ability_ready(*tower),
            .charge = tower->ability,
            .needed = std::max(ability.above, ability.from)};
}

void request(Game& g, const Deal& deal) {
    if (!deal.open) return;
    g.pathup = static_cast<int>(deal.side);
    g.up = 1;
}
