// How a tower climbs its family: which tier follows which, what opens it, and the purchase.
#pragma once
#include "core/families.h"
#include "core/game.h"

enum class Way { trunk, L, M, R, special };  // the path of a tier from 3 on

constexpr int path_choice = 2, last_tier = 5;  // behind the first the paths part

struct Place {  // of a tier in its family
    Family family;
    int tier = 0;
    Way way = Way::trunk;
    double line = 0;  // towers outside the families have a kind number of their own

    double number() const { return line > 0 ? line : static_cast<int>(family); }
    bool special() const { return way == Way::special; }
    Side side() const { return special() ? row(family).special : static_cast<Side>(way); }  // whose counter
    bool operator==(const Place&) const = default;
};
bool leads_to(const Place& from, const Place& to);

struct Upgrade {
    const Kind* into;
    double price;
};

// None at the end of a path. Behind tier 2: path L, M, R and the special one.
const std::vector<Upgrade>& next_tiers(const Kind& tower);

double tower_code(const Instance& tower);  // what a press on it writes to `tower`

bool opened(const Game&, const Place&);  // the counter of its path allows this tier

bool offers_something(const Game&, const Instance& tower);

// At tier 2 the special path is armed by a press on the tower while the shop's choice is its own family.
bool can_arm(const Game&, const Instance& tower);

// Serves a request to buy, in the tower's own turn.
void consider_upgrade(Game&, Instance& tower);
