// What the shop offers and what it costs.
#pragma once
#include "core/game.h"

#include <span>

struct Offer {
    double choice;            // what g.towerselect holds while it waits
    const char* name;         // the kind that is placed
    double price, village_discount;
    std::size_t family;       // whose lock it uses up
    bool on_water = false;    // tiles refuse it

    const Kind* kind() const { return kind_named(name); }  // nullptr: not built yet
};

struct AgentOffer {
    double choice;
    const char* name;
    double& (*stock)(Game&);

    const Kind* kind() const { return kind_named(name); }
};

std::span<const Offer> offers();
std::span<const AgentOffer> agent_offers();
const Offer* offer_of(double choice);
const AgentOffer* agent_offer(double choice);
