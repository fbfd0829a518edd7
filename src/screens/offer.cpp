/*
 * Gathers the ways to play each track and the outings of each sort, once on first use, and then
 * hands out references to these lists. A player's wished Choice passes through a WayToPlay, which
 * lets through only the modifiers that it heeds. offered_runs strings both lists together, and
 * outing_of finds the way back from a choice to its outing.
 */
#include "screens/offer.h"

#include "challenges/outings.h"
#include "core/sender.h"
#include "modes/encounters.h"
#include "screens/icons.h"
#include "senders/outings.h"
#include "tracks/track.h"

#include <algorithm>
#include <array>

namespace {

// Pointers to members let one loop read and write every switch, so a new modifier needs a row here
// and a place in the heeded lists. The last two rows leave points at 0: they can be heeded but
// earn nothing extra.
const Modifier all_modifiers[] = {
    {&Choice::strongerflonks, "stronger", Strong_Icon, 0.25},
    {&Choice::fasterflonks, "faster", Bolt_Icon, 0.25},
    {&Choice::noliveslost, "one_life", Heart_Icon, 0.5},
    {&Choice::wavesqueeze, "squeezed", Squeeze_Icon, 0.15},
    {&Choice::waveskip, "skipping", Skip_Icon},
    {&Choice::flonkinfo, "introductions", Question_Icon},
};

// Tiers count from 1 and the vector from 0, so tier must lie between 1 and the number of tiers on
// the card. The way starts with all that the standard mode heeds, and the lines below only take
// away from it.
WayToPlay against(const BossCard& card, int tier) {
    const Mode& standard = modes().front();
    const Outing& boss = card.tiers[tier - 1];
    WayToPlay it{standard, card.text, boss.choice, standard.modifiers, &boss, tier};
    std::erase(it.heeded, &Choice::waveskip);                      // it could skip the boss
    if (boss.bleeds) std::erase(it.heeded, &Choice::noliveslost);  // nobody could win
    // This empties the list whatever the two erasures above have left in it.
    if (find_row<SenderRow>(*boss.choice.sent_by)->outset.apart) it.heeded.clear();
    return it;
}

// The modes have to come before the tiers, since tiers_on finds the tiers by skipping as many
// entries as there are modes.
std::vector<WayToPlay> collect_ways(int track) {
    const Encounter* boss = encounter_on(track);
    const bool is_rush = boss && boss->always;  // its rules are the same for everybody
    std::vector<WayToPlay> all;
    for (const Mode& mode : modes()) {
        // The product turns the number into a double, which braces would not accept from an int
        // variable.
        all.push_back({mode, mode.text, mode.choice({.track = 1. * track}), mode.modifiers});
        // An empty list without a boss outing is also the sign by which is_rush() knows such a
        // way.
        if (mode.with_boss && is_rush) all.back().heeded.clear();
    }
    if (const BossCard* card = boss_card_on(track))
        for (int tier = 1; tier <= std::ssize(card->tiers); tier++) all.push_back(against(*card, tier));
    return all;
}

}  // namespace

std::span<const Modifier> modifiers() { return all_modifiers; }

bool WayToPlay::reads(const Modifier& it) const { return std::ranges::count(heeded, it.value) > 0; }

// For showing the switches: a modifier that is not read gets the value of a fresh Choice, which
// need not be 0.
Choice WayToPlay::wishes(const Choice& wished) const {
    Choice it = plain;
    for (const Modifier& modifier : all_modifiers)
        it.*modifier.value = reads(modifier) ? wished.*modifier.value : Choice{}.*modifier.value;
    return it;
}

// Unread modifiers are set to 0 here, so they add no points either. With strongerflonks and
// noliveslost both heeded and at 1, pointmultiplier grows by 0.25 + 0.5 = 0.75.
Choice WayToPlay::choice(const Choice& wished) const {
    Choice it = plain;
    for (const Modifier& modifier : all_modifiers) {
        it.*modifier.value = reads(modifier) ? wished.*modifier.value : 0;
        it.pointmultiplier += modifier.points * it.*modifier.value;
    }
    return it;
}

// The lists lie in the order of tracks(), so the numbers of the tracks must run from 1 without
// gaps in that order. A number outside them makes at() throw.
const std::vector<WayToPlay>& ways_on(int track) {
    static const auto by_track = [] {
        std::vector<std::vector<WayToPlay>> all;
        for (const Track& it : tracks()) all.push_back(collect_ways(it.number));
        return all;
    }();
    return by_track.at(track - 1);
}

std::span<const WayToPlay> tiers_on(int track) { return std::span(ways_on(track)).subspan(modes().size()); }

// The sort itself is the index, so the values of the enum must stay below the length of
// outing_sorts. The pointers lead into the three source lists, which must not move or shrink
// afterwards.
const std::vector<const Outing*>& outings(Outing::Sort sort) {
    static const auto by_sort = [] {
        std::array<std::vector<const Outing*>, std::size(outing_sorts)> all;
        for (const std::vector<Outing>* list : {&tower_room_outings(), &challenge_outings(), &rush_outings()})
            for (const Outing& it : *list) all[it.sort].push_back(&it);
        return all;
    }();
    return by_sort[sort];
}

const Outing* room_of(Family family) {
    for (const Outing* it : outings(Outing::tower_room))
        if (it->reward.special_path == family) return it;
    return nullptr;
}

// These four fields together name a run. A field that tells two outings apart has to be added
// here, or outing_of returns the first of them for both.
bool is_same_run(const Choice& a, const Choice& b) {
    return a.track == b.track && a.room_name == b.room_name && a.sent_by == b.sent_by &&
           a.boss_tier == b.boss_tier;
}

const Outing* outing_of(const Choice& choice) {
    for (const Outing::Sort sort : outing_sorts)
        for (const Outing* it : outings(sort))
            if (is_same_run(it->choice, choice)) return it;
    return nullptr;
}

// Empty wishes give each way its plain form with every heeded modifier as in a new Choice. For a
// mode way.boss is null, and so is its card.
std::vector<OfferedRun> offered_runs() {
    std::vector<OfferedRun> all;
    for (const Track& it : tracks())
        for (const WayToPlay& way : ways_on(it.number))
            all.push_back(
                {it.name + '/' + (way.tier > 0 ? "tier_" + std::to_string(way.tier) : way.mode.text),
                 way.choice({}), way.boss});
    for (const Outing::Sort sort : outing_sorts)
        for (const Outing* it : outings(sort)) all.push_back({it->text, it->choice, it});
    return all;
}
