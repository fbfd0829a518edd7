/*
 * Keeps a picture of the field for choosing where to build: the towers that stand, the free tiles,
 * and the auras that reach them. survey() rebuilds it from the game, and what is told of built
 * towers is as old as its last call. strength() then rates a tier on a site against a need.
 */
#include "ground.h"

#include "core/kinds.h"

#include <algorithm>
#include <cmath>

// Boosts do not add up: 0.1 and 0.2 give 0.2.
Aura joined(const Aura& a, const Aura& b) {
    return {std::max(a.boost, b.boost), a.camo || b.camo, a.lead || b.lead};
}

Ground::Ground(const Game& g, const Catalogue& tiers)
    : coverage(track(static_cast<int>(g.track))), g(g), tiers(tiers) {
    // Looked up by tier.number, which therefore has to be the tier's position in the catalogue.
    // The pointers outlast ranges added later, since a std::map does not move its entries.
    for (const Tier& tier : tiers) views.push_back(&coverage.with(tier.reach));
}

void Ground::survey() {
    built.clear();
    free.clear();
    for (const Kind* ground : {&Block, &Water_Place})
        for (const Instance& tile : g.all(*ground)) {
            const Point at = middle_of({tile.x, tile.y});
            free.push_back({tile.id, at, Coverage::cell_of(at), ground == &Water_Place});
        }
    for (const Instance& it : g.all(Tower))
        if (const Tier* tier = tiers.of(*it.kind))
            built.push_back({it.id,
                             {it.x, it.y},
                             Coverage::cell_of({it.x, it.y}),
                             row(tier->place.family).on_water(),
                             tier});
    // Both lists have to be complete by now. Villages give their own aura, not what they receive,
    // so their order does not matter.
    for (const Site& village : built) {
        if (!village.tower->aura.helps()) continue;
        for (std::vector<Site>* sites : {&built, &free})
            for (Site& site : *sites)
                if (within_aura(village, *village.tower, site))
                    site.around = joined(site.around, village.tower->aura);
    }
}

bool Ground::within_aura(const Site& village, const Tier& tier, const Site& site) {
    const double dx = site.at.x - village.at.x, dy = site.at.y - village.at.y,
                 reach = tier.reach + tile_size / 3;
    // A village does not help itself.
    return site.there != village.there && dx * dx + dy * dy < reach * reach;
}

const Coverage::Sight& Ground::sight(const Site& site, const Tier& tier) {
    return (*views[tier.number])[site.cell];
}

// Aircraft are far from the pad that a village would help, and piles of spikes do not reach who flies.
// A mortar cannot follow a boss who is quick.
double Ground::strength(const Site& site, const Tier* tier, const Need& need, std::size_t way,
                        const Aura& around) {
    if (!tier) return 0;
    const Family family = tier->place.family;
    if (need.boss == Need::in_the_sky && family == Family::SF) return 0;
    const bool flies = family == Family::HP || family == Family::MA;
    constexpr double in_passing = 0.1;
    // A trail goes first, so there the way is ignored and a mortar counts in full.
    const double in_reach = !need.trail.empty()                 ? hold_on_trail(site, *tier, need)
                            : need.boss && family == Family::ML ? in_passing
                                                                : sight(site, *tier)[way];
    return tier->against(need, flies ? Aura{} : around) * in_reach *
           (need.boss && family != Family::ML ? tier->afar : 1);
}

double Ground::hold_on_trail(const Site& site, const Tier& tier, const Need& need) {
    double held = 0;
    for (const Point at : need.trail) {
        const double dx = at.x - site.at.x, dy = at.y - site.at.y;
        // Full hold up to about 0.7 of the reach, then falling to 0 at its edge: at 0.8 it is 2 *
        // (1 - 0.64) = 0.72.
        held += std::clamp(2 * (1 - (dx * dx + dy * dy) / (tier.reach * tier.reach)), 0.0, 1.0);
    }
    // The trail must not be empty, which strength() checks beforehand.
    return held / need.trail.size();
}

double Ground::value_of(const Site& site) {
    constexpr double ordinary_reach = 105;
    // One fixed reach makes sites comparable whatever is built there; the ways of bosses are left
    // out of the sum.
    const Coverage::Sight& seen = coverage.with(ordinary_reach)[site.cell];
    double sum = 0;
    for (std::size_t lane = 0; lane < coverage.lanes(); lane++) sum += seen[lane];
    return sum;
}

double Ground::invested(std::optional<Family> only) const {
    double coins = 0;
    // Without a family every tower counts.
    for (const Site& site : built)
        if (!only || site.tower->place.family == only) coins += site.tower->cost;
    return coins;
}

std::string Ground::towers() const {
    std::string list;
    for (const Tier& tier : tiers)
        if (const auto count = std::ranges::count(built, &tier, &Site::tower))
            list += (list.empty() ? "" : ", ") + std::to_string(count) + " " + tier.kind->name;
    return list;
}
