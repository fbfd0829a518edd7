// What a player knows about the towers: which tiers there are, what they cost, and what each is good for.
#pragma once
#include "towers/tower.h"
#include "trial.h"

#include <deque>
#include <filesystem>

struct Tier : Findings {
    const Kind* kind = nullptr;
    const Tier* before = nullptr;  // nullptr: it comes from the shop
    double cost = 0;               // with all that leads to it
    double reach = 0;
    Place place = {};
    std::size_t number = 0;  // among the tiers

    double price_from(const Tier* owned) const { return cost - (owned ? owned->cost : 0); }
    double against(const Need&, const Aura& around) const;
    bool fights() const;
    bool leads_to(const Tier&) const;                // by any number of upgrades, also none
    const Tier& step_from(const Tier* owned) const;  // the next purchase on the way here
};

class Catalogue {  // of all families that the shop sells
public:
    // Tries them out. With a notebook, only those that it does not tell of yet, which are added to it.
    Catalogue(int threads, const std::filesystem::path& notebook);
    Catalogue(const Catalogue&) = delete;

    auto begin() const { return all.begin(); }
    auto end() const { return all.end(); }
    const Tier* of(const Kind& kind) const { return by_kind[kind.number]; }  // nullptr: nobody sells it
    const Tier& named(const std::string&) const;

private:
    void enter(const Kind&, const Tier* before, double cost);

    std::deque<Tier> all;
    std::vector<const Tier*> by_kind;
};
