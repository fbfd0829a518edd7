// A late run's towers, all over the field.
#pragma once
#include "core/lanes.h"
#include "enemies/kinds.h"
#include "towers/tower.h"

using Tiers = std::vector<const Kind*>;

// Those of the first so many families, from that tier up.
inline Tiers tiers_from(int lowest, int families) {
    Tiers all;
    for (const Kind* kind : Kind::all()) {
        const TowerRow* tier = own_row<TowerRow>(*kind);
        if (tier && tier->place.line == 0 && tier->place.tier >= lowest &&
            (tier->price > 0 || std::string_view(kind->name) == row(tier->place.family).tower) &&
            static_cast<int>(tier->place.family) <= families)
            all.push_back(kind);
    }
    std::ranges::sort(all, {}, [](const Kind* it) {
        const Place& place = tier_of(*it).place;
        return std::tuple(place.family, place.way, place.tier);
    });
    return all;
}

inline void build(Game& g, int towers, const Tiers& tiers = tiers_from(5, 3)) {
    const int tiles = g.count(Block);
    int seen = 0, built = 0;
    for (Instance& tile : g.all(Block)) {
        if (++seen * towers / tiles == built) continue;
        g.create(*tiers[built++ % tiers.size()], tile.x + 16, tile.y + 16);
        g.destroy(tile);
    }
}

inline void use_abilities(Game& g) {
    for (Instance& tower : g.all(Tower))
        if (tower.active == 0) abilities::use(g, tower);
}

// Whoever is popped or gets away is replaced somewhere on the way.
inline void fill_up(Game& g, int flonks) {
    while (g.count(Flonk) < flonks) {
        Instance& flonk = g.create(Normal_Flonk_Branch, 0, 0);
        flonk.flonklayer = flonk.flonkmaxlayer = 8;
        if (flonk.route) g.put_at(flonk, g.dice.between(0.02, 0.8));
    }
}
