/*
 * Compares the career in g with an earlier state of it and names whatever is open now but was not
 * then. It also picks the hints for a newcomer, where an empty text stands for no hint. All of it
 * asks the careers afresh on each call and keeps nothing.
 */
#include "screens/openings.h"

#include "career/shop.h"
#include "career/texts.h"
#include "career/upgrade_texts.h"
#include "screens/looks.h"
#include "screens/offer.h"
#include "tracks/track.h"

namespace {

std::string tier(const Game& g, int number) { return text(g, "tier", {grouped(number)}); }

// A tower's room opens the special path, and the last tiers of its host with it.
void name_towers(const Game& g, const Career& before, std::vector<std::string>& names) {
    auto name = [&](const std::string& what, const std::string& key) {
        names.push_back(what + ": " + text(g, key));
    };
    for (const FamilyRow& it : families) {
        auto opens_special = [&](const Career& career) {
            return career.opens_special(it.family, first_special_tier);
        };
        if (opens_special(g.career) && !opens_special(before))
            name(text(g, "special_path"), upgrade_key(it.family, it.special, first_special_tier, true));
        // Each of the two tiers is compared on its own, so a career that gains both at once gets
        // two names.
        for (const int n : {first_gated_tier, first_gated_tier + 1})
            if (g.career.opens(it.family, it.special, n) && !before.opens(it.family, it.special, n))
                name(tier(g, n), upgrade_key(it.family, it.special, n));
    }
}

}  // namespace

// The names come in a fixed order: towers, then boss tiers by track, then outings by sort. The
// boss pointer can be followed without a check because tiers_on yields only ways made for a boss
// tier.
std::vector<std::string> opened_since(const Game& g, const Career& before) {
    std::vector<std::string> names;
    auto is_new = [&](const Outing& it) { return it.is_open(g.career) && !it.is_open(before); };
    name_towers(g, before, names);
    for (const Track& track : tracks())
        for (const WayToPlay& way : tiers_on(track.number))
            if (is_new(*way.boss)) names.push_back(text(g, way.text) + ": " + tier(g, way.tier));
    for (const Outing::Sort sort : outing_sorts)
        for (const Outing* it : outings(sort))
            if (is_new(*it)) names.push_back(text(g, it->text));
    return names;
}

std::string shop_hint(const Game& g, bool can_buy) {
    return can_buy && tiers_bought(g.career) == 0 ? text(g, "shop_hint") : "";
}

// Goes through the families in the order below and returns the first room that is open and not yet
// done; closed rooms are passed over. Before the first XP there is no suggestion.
const Outing* next_room(const Game& g) {
    using enum Family;
    constexpr Family easiest_first[] = {SnM, MV, BT, GG, MS, BCh, IM, BM, SF, MAp, ME, TS, MAl};
    if (g.career.XP == 0) return nullptr;
    // The result of room_of is followed unchecked, so each family listed must have a room.
    for (const Family family : easiest_first)
        if (const Outing& it = *room_of(family); it.is_open(g.career) && !it.is_done(g.career)) return &it;
    return nullptr;
}

std::string room_hint(const Game& g) {
    const Outing* room = next_room(g);
    return room ? text(g, "room_hint", {text(g, room->text)}) : "";
}
