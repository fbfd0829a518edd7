#include "towers/upgrades.h"

#include "core/towers.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

constexpr int path_choice = 2;  // the tier behind which the paths part

// With an armed tower of these families every path button buys the special tier, elsewhere only the button
// whose place it takes.
constexpr Family any_button[] = {Family::TS, Family::SnM, Family::BC, Family::CT,
                                 Family::MA, Family::BCh, Family::ML, Family::DG};

const TowerRow& row_of(const Instance& tower) { return *tower.kind->tower; }
int host(Family family) { return static_cast<int>(row(family).special); }

// Where the tier that a request for a path means stands among the next ones.
std::size_t position(const Instance& tower, double path) {
    constexpr std::size_t special = 3, nowhere = 99;
    const Place& place = row_of(tower).place;
    if (place.tier != path_choice) return 0;
    if (tower.specialpath == 1) {
        bool any = std::ranges::count(any_button, place.family) > 0;
        return any || path == host(place.family) ? special : nowhere;
    }
    return path >= 1 && path <= 3 ? static_cast<std::size_t>(path) - 1 : nowhere;
}

const Upgrade* asked_for(const Instance& tower, double path) {
    const std::vector<Upgrade>& next = row_of(tower).next;
    std::size_t wish = position(tower, path);
    return wish < next.size() ? &next[wish] : nullptr;
}

void buy(Game& g, Instance& tower, const Upgrade& upgrade) {
    g.change(tower, *upgrade.into);
    close_upgrade_sign(g);
    g.money -= upgrade.price;
    g.up = 0;
}

}  // namespace

// The kind's number, then the tier, then the path: 1.32 is the third tier of the dart family's middle path.
double tower_code(const Instance& tower) {
    const Place& place = row_of(tower).place;
    if (tower.specialpath == 1 && place.tier == path_choice)
        return (place.number() * 1000 + 220 + host(place.family)) / 1000;
    int path = place.way == Way::special ? 3 + host(place.family) : static_cast<int>(place.way);
    return (place.number() * 100 + place.tier * 10 + path) / 100;
}

bool opened(const Game& g, const Place& place) {
    if (place.way == Way::special) return g.career.opens_special(place.family, place.tier);
    return g.career.opens(place.family, static_cast<Side>(place.way), place.tier);
}

bool offers_something(const Game& g, const Instance& tower) {
    const Place& place = row_of(tower).place;
    return !row_of(tower).next.empty() && opened(g, {place.family, place.tier + 1, place.way});
}

bool can_arm(const Game& g, const Instance& tower) {
    const Place& place = row_of(tower).place;
    return place.tier == path_choice && opened(g, {place.family, 3, Way::special});
}

// Where the paths part, a request waits until there is money for it; elsewhere it is dropped.
void consider_upgrade(Game& g, Instance& tower) {
    if (tower.select != 1 || g.up != 1 || row_of(tower).next.empty()) return;
    const Upgrade* upgrade = asked_for(tower, g.pathup);
    if (upgrade && g.money >= upgrade->price)
        buy(g, tower, *upgrade);
    else if (row_of(tower).place.tier != path_choice)
        g.up = 0;
}
