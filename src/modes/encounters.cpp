/*
 * Finds the sender that takes a track over, by way of a table of tracks, bosses and sender names.
 * A run's track picks the row, and its chosen tier for that row's boss picks the sender. Tiers are
 * not listed: they exist as far as kinds with numbered names do.
 */
#include "modes/encounters.h"

#include "tracks/track.h"

#include <algorithm>

namespace {

// Of two with the same boss, the first is the one whose tiers can be chosen.
constexpr Encounter encounters[] = {
    {1, Boss::bully, "Bully_Go"},
    {4, Boss::mzudo, "Mighty_Zudo_Go"},
    {7, Boss::horror, "Begotten_Go"},
    {2, Boss::ufo, "UFO_Go"},
    {3, Boss::super, "Super_Go"},
    {10, Boss::mother, "Mother_Go"},
    {9, Boss::lol, "LUL_Go"},
    {14, Boss::clown, "Clown_Go"},
    {18, Boss::crawler, "Crawler_Go"},
    {19, Boss::flower, "Blooming_Go"},
    {20, Boss::destroyer, "tDoM_Go"},
    {29, Boss::flying, "Flying_Go"},
    {17, Boss::knight, "Knight_Go"},
    {27, Boss::worm, "Worm_Go"},
    {hideout_track, Boss::bully, "Secret_Go"},
    {prison_track, Boss::super, "Super_Bounty_Go_I", true},
};

}  // namespace

const Encounter* encounter_on(int track) {
    const auto found = std::ranges::find(encounters, track, &Encounter::track);
    return found == std::end(encounters) ? nullptr : found;
}

// The boss must have a row, since the result is used without a check.
const Encounter& encounter_with(Boss boss) { return *std::ranges::find(encounters, boss, &Encounter::boss); }

const Kind* boss_sender(const Game& g) {
    const Encounter* here = encounter_on(static_cast<int>(g.track));
    return here ? sender_of(*here, g.tier(here->boss)) : nullptr;
}

// Tier 1 is the bare name and tier 2 puts a 2 behind it: `Bully_Go`, `Bully_Go2`.
static const Kind* numbered(const Encounter& it, int tier) {
    return kind_named(tier == 1 ? it.sender : it.sender + std::to_string(tier));
}

// Stops at the first name that has no kind, so a gap in the numbers hides all tiers behind it.
int tiers_of(const Encounter& it) {
    int tiers = 0;
    while (numbered(it, tiers + 1)) tiers++;
    return tiers;
}

const Kind* sender_of(const Encounter& it, double tier) {
    if (it.always) return numbered(it, 1);
    // A tier below 1 means that no boss was chosen, and `boss_sender` passes the nullptr on as a
    // standard game.
    if (tier < 1) return nullptr;
    const int last = tiers_of(it);
    if (it.boss == Boss::bully) tier = std::min<double>(tier, last);  // its last tier has no end
    return tier > last ? nullptr : numbered(it, static_cast<int>(tier));
}
