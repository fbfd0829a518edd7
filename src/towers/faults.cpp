// What a row of a tower can get wrong without the compiler's notice.
#include "towers/tower.h"

#include <algorithm>

namespace {

using Tiers = std::vector<const Kind*>;

// Whatever says itself what it becomes goes by no place.
Tiers tiers_by_place() {
    Tiers all;
    // Only tiers that follow the common order of places are compared, so those with a line of
    // their own or a stated becomes are left out.
    std::ranges::copy_if(Kind::all(), std::back_inserter(all), [](const Kind* kind) {
        const TowerRow* tier = own_row<TowerRow>(*kind);
        return tier && tier->place.line == 0 && tier->becomes.empty();
    });
    return all;
}

std::string fault_in(const Kind& tower, const Tiers& tiers) {
    const Place& place = tier_of(tower).place;
    auto place_of = [](const Kind* it) { return tier_of(*it).place; };
    if (place.family == Family{}) return "has no place in a family";
    if (place.tier > last_tier) return "lies beyond the last tier, " + std::to_string(last_tier);
    if ((place.way == Way::trunk) != (place.tier <= path_choice))
        return "needs a way in its place from tier 3 on, and none before";
    if (place.tier > 0 && tier_of(tower).price <= 0) return "has no price, so nobody can buy it";
    // The search cannot come back empty, because the tower is itself in tiers; a caller must keep
    // to that. Of two rows with the same place only the later is reported, as the first finds
    // itself.
    if (const Kind* first = *std::ranges::find(tiers, place, place_of); first != &tower)
        return std::string("has the same place as ") + first->name;
    auto leads_here = [&](const Place& it) { return leads_to(it, place); };
    // An empty string means no fault. A tier 0 needs nobody before it.
    return place.tier == 0 || std::ranges::any_of(tiers, leads_here, place_of) ? "" : "has no tier before it";
}

}  // namespace

std::vector<std::string> tower_faults() {
    std::vector<std::string> all;
    auto tell = [&](const Kind& kind, const std::string& fault) {
        if (!fault.empty()) all.push_back(std::string(kind.name) + " " + fault);
    };
    const Tiers tiers = tiers_by_place();
    for (const Kind* tower : tiers) tell(*tower, fault_in(*tower, tiers));
    // Guns are checked for all kinds, not just for tiers: a tower that was left out above can have
    // a faulty gun as well.
    for (const Kind* kind : Kind::all())
        if (const Armament* arms = own_row<Armament>(*kind)) tell(*kind, arms->fault());
    return all;
}
