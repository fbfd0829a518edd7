#include "modes/encounters.h"

#include "tracks/track.h"

#include <algorithm>

namespace {

// Of two with the same boss, the first is the one whose tiers can be chosen.
constexpr Encounter encounters[] = {
    {1, Boss::bully, 5, "Bully_Go"},
    {4, Boss::mzudo, 4, "Mighty_Zudo_Go"},
    {7, Boss::horror, 4, "Begotten_Go"},
    {2, Boss::ufo, 4, "UFO_Go"},
    {3, Boss::super, 4, "Super_Go"},
    {10, Boss::mother, 4, "Mother_Go"},
    {9, Boss::lol, 5, "LUL_Go"},
    {14, Boss::clown, 5, "Clown_Go"},
    {18, Boss::crawler, 4, "Crawler_Go"},
    {19, Boss::flower, 4, "Blooming_Go"},
    {20, Boss::destroyer, 4, "tDoM_Go"},
    {29, Boss::flying, 4, "Flying_Go"},
    {17, Boss::knight, 4, "Knight_Go"},
    {27, Boss::worm, 4, "Worm_Go"},
    {hideout_track, Boss::bully, 1, "Secret_Go"},
    {prison_track, Boss::super, 0, "Super_Bounty_Go_I"},
};

}  // namespace

const Encounter* encounter_on(int track) {
    const auto found = std::ranges::find(encounters, track, &Encounter::track);
    return found == std::end(encounters) ? nullptr : found;
}

const Encounter& encounter_with(Boss boss) { return *std::ranges::find(encounters, boss, &Encounter::boss); }

const Kind* boss_sender(const Game& g) {
    const Encounter* here = encounter_on(static_cast<int>(g.track));
    return here ? sender_of(*here, g.tier(here->boss)) : nullptr;
}

const Kind* sender_of(const Encounter& it, double tier) {
    if (it.tiers == 0) return kind_named(it.sender);
    if (it.boss == Boss::bully) tier = std::min<double>(tier, it.tiers);  // its last tier has no end
    if (tier < 1 || tier > it.tiers) return nullptr;
    return kind_named(tier == 1 ? it.sender : it.sender + std::to_string(static_cast<int>(tier)));
}
