/*
 * Works out which tiers follow which, and sells them. The lists of next tiers are built once from
 * the rows of the kinds; offers and purchases both read them. A request arrives in `up`, with
 * `pathup` for the side, and consider_upgrade turns it into a change of kind and a payment for the
 * selected tower.
 */
#include "towers/upgrades.h"

#include "core/towers.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

std::vector<Upgrade> find_next_tiers(const TowerRow& from) {
    if (!from.becomes.empty()) return from.becomes;
    std::vector<Upgrade> next;
    for (const Kind* kind : Kind::all())
        if (const TowerRow* to = own_row<TowerRow>(*kind);
            to && to->price > 0 && leads_to(from.place, to->place))
            next.push_back({kind, to->price});
    // Sorting by way makes the order independent of the order of the kinds.
    std::ranges::sort(next, {}, [](const Upgrade& it) { return tier_of(*it.into).place.way; });
    return next;
}

// Whether a request where the paths part means this tier.
bool means(const Game& g, const Instance& tower, const Place& place) {
    bool armed = tower.specialpath == 1;
    if (place.special() != armed) return false;
    // Once the special path is armed, a family with Buys::on_any accepts a request for whichever
    // side.
    return g.pathup == static_cast<int>(place.side()) || (armed && row(place.family).armed == Buys::on_any);
}

const Upgrade* asked_for(const Game& g, const Instance& tower) {
    // Away from the choice of paths the first upgrade is taken, whatever `pathup` says.
    for (const Upgrade& upgrade : next_tiers(*tower.kind))
        if (tier_of(tower).place.tier != path_choice || means(g, tower, tier_of(*upgrade.into).place))
            return &upgrade;
    return nullptr;
}

void buy(Game& g, Instance& tower, const Upgrade& upgrade) {
    // `upgrade` refers to the static table of next_tiers, so its price can still be read after the
    // tower has changed its kind.
    g.change(tower, *upgrade.into);
    close_upgrade_sign(g);
    g.money -= upgrade.price;
    g.up = 0;
    g.sound("Tower_Upgraded");
}

}  // namespace

bool leads_to(const Place& from, const Place& to) {
    // A trunk tier leads to every way of the next tier; once on a way, a tower stays on it.
    return to.number() == from.number() && to.tier == from.tier + 1 &&
           (from.way == Way::trunk || to.way == from.way);
}

const std::vector<Upgrade>& next_tiers(const Kind& tower) {
    // Filled in the order of Kind::all() but read by `number`, so the two must agree. It is built
    // at the first call, so all kinds must exist by then.
    static const auto by_number = [] {
        std::vector<std::vector<Upgrade>> all;
        for (const Kind* kind : Kind::all())
            all.push_back(find_row<TowerRow>(*kind) ? find_next_tiers(tier_of(*kind))
                                                    : std::vector<Upgrade>{});
        return all;
    }();
    return by_number.at(tower.number);
}

// The kind's number, then the tier, then the path: 1.32 is the third tier of the dart family's middle path.
// The special path counts as 3 more than its host, and 1.222 is tier 2 armed for it.
double tower_code(const Instance& tower) {
    const Place& place = tier_of(tower).place;
    int host = static_cast<int>(row(place.family).special);
    if (tower.specialpath == 1 && place.tier == path_choice)
        return (place.number() * 1000 + 220 + host) / 1000;
    // A special tier 3 of family number 1 with host 2 has path 5: (100 + 30 + 5) / 100 = 1.35.
    int path = place.special() ? 3 + host : static_cast<int>(place.way);
    return (place.number() * 100 + place.tier * 10 + path) / 100;
}

bool opened(const Game& g, const Place& place) {
    if (place.special()) return g.career.opens_special(place.family, place.tier);
    return g.career.opens(place.family, place.side(), place.tier);
}

bool offers_something(const Game& g, const Instance& tower) {
    const Place& place = tier_of(tower).place;
    return !next_tiers(*tower.kind).empty() && opened(g, {place.family, place.tier + 1, place.way});
}

bool can_arm(const Game& g, const Instance& tower) {
    const Place& place = tier_of(tower).place;
    return place.tier == path_choice && g.career.opens_special(place.family, first_special_tier);
}

// Where the paths part, a request waits until there is money for it; elsewhere it is dropped.
void consider_upgrade(Game& g, Instance& tower) {
    if (tower.select != 1 || g.up != 1 || next_tiers(*tower.kind).empty()) return;
    // This is also null where the paths part and `pathup` fits no tier; the request then stays for
    // the next frame.
    const Upgrade* upgrade = asked_for(g, tower);
    if (upgrade && g.money >= upgrade->price)
        buy(g, tower, *upgrade);
    else if (tier_of(tower).place.tier != path_choice)
        g.up = 0;
}
