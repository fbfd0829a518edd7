/*
 * Pays rewards into a career and keeps its records. Bounties and missions look up their worth in
 * the tables here and note the tier or value reached, which bars a second payment. Track records
 * go through on_track first, because a Tracks index outside its range throws. Races leave their
 * mark in two places, the time left and a mission, and has_won_race accepts either.
 */
#include "career/rewards.h"

#include "tracks/track.h"

#include <algorithm>

namespace {

// By boss family from 1 on, and tier.
constexpr double bounties[][5] = {
    {2, 3, 4, 5, 9},   // bully
    {3, 4, 5, 6},      // mighty ZUDO
    {4, 5, 6, 7},      // horror
    {2, 3, 4, 5},      // UFO
    {3, 4, 5, 6},      // super
    {4, 5, 6, 7},      // mother
    {4, 5, 6, 7, 11},  // LUL
    {3, 4, 5, 6, 10},  // clown
    {3, 4, 5, 6},      // blooming
    {4, 5, 6, 7},      // crawler
    {4, 5, 6, 7},      // destroyer: the first by its tier, the others by steps
    {3, 4, 5, 6},      // flying
    {4, 5, 6, 7},      // knight
    {3, 4, 5, 6},      // worm
};
constexpr int destroyer = 11;
constexpr int first_race = 101;

struct Mission {
    int number, value;
    double QV, monkeymoney;
    bool in_order = false;  // only after the value before it
};
constexpr Mission missions[] = {
    {7, 1, 11, 330},        {8, 1, 13, 390},         {9, 1, 15, 450},
    {10, 1, 17, 510},       {11, 1, 25, 1000},       {11, 4, 40, 1200},
    {12, 1, 30, 900, true}, {12, 2, 40, 1200, true}, {12, 3, 50, 1500, true},
};

// In overtime no time is left, so missions remember who has won a race: those below the first of the rushes.
constexpr int mission_of_race(int number) { return number - first_race + 1; }
// Races 101 to 106 use missions 1 to 6. The check takes the table's first row as the lowest rush,
// so that row has to stay first.
static_assert(!decltype(Career::time_challenge)::has(first_race + missions[0].number - 1),
              "A further race needs a mission that no rush has");

// Boss and tier count from 1. A fifth tier that its row leaves out is 0, as is a boss beyond the
// table.
double bounty_of(int boss, int tier) {
    return boss <= std::ssize(bounties) && tier <= std::ssize(bounties[0]) ? bounties[boss - 1][tier - 1] : 0;
}

}  // namespace

bool on_track(const Game& g) { return g.trackselect >= 1 && g.trackselect <= std::ssize(tracks()); }

void pay_units(Career& career, double units) {
    career.QV += units;
    career.monkeymoney += 100 * units;
    career.XP += 50000 * units;
}

// A first win at tier 3 of boss 1 pays 4 units, and tiers 1 and 2 then pay nothing. Units above 0
// replace the table's worth.
void pay_bounty(Career& career, int boss, int tier, double units) {
    if (career.bounty[boss] >= tier) return;
    pay_units(career, units > 0 ? units : bounty_of(boss, tier));
    career.bounty[boss] = tier;
}

void destroyer_step(Career& career) {
    double& step = career.bounty[destroyer];
    // At 0 nothing happens: the first tier has to be paid by pay_bounty before steps 2 to 4 can
    // follow.
    if (step == 1 || step == 2 || step == 3) pay_bounty(career, destroyer, int(step) + 1);
}

void pay_for_secret(Career& career) {
    career.QV += 10;
    career.monkeymoney += 1000;
    career.XP += 1'000'000;
}

void complete_mission(Career& career, int number, int value) {
    double& stands = career.specialmission[number];
    for (const Mission& it : missions) {
        if (it.number != number || it.value != value || stands >= value) continue;
        // Mission 12 at 0 ignores a value of 2 and stays at 0, so that step can still be earned
        // after the first.
        if (it.in_order && stands != value - 1) continue;
        stands = value;
        career.QV += it.QV;
        career.monkeymoney += it.monkeymoney;
        return;
    }
}

void record_best_wave(Game& g, Tracks Career::*beyond, double last_wave) {
    if (!on_track(g)) return;
    double& best = (g.career.*beyond)[int(g.trackselect)];
    // Wave 95 with a last wave of 90 counts as 5. A run that ends earlier gives a negative number,
    // which cannot lower the record.
    best = std::max(best, g.wave - last_wave);
}

void record_best_time(Game& g) {
    if (!on_track(g)) return;
    double& best = g.career.time[int(g.trackselect)];
    best = std::min(best, g.time);
}

void win_challenge(Career& career, int number) { career.challenge[number] = 1; }

void record_remaining(Career& career, int number, double time) {
    double& most = career.time_challenge[number];
    most = std::max(most, time);
    // A win with no time left leaves the record at 0, so this mark alone proves it. Race 103 marks
    // mission 3.
    career.specialmission[mission_of_race(number)] = 1;
}

bool has_won_race(const Career& career, int number) {
    return career.time_challenge[number] > 0 || career.specialmission[mission_of_race(number)] > 0;
}

void raise_special_counter(Career& career, std::string_view room) {
    for (const FamilyRow& family : families)
        if (room == family.challenge) {
            double& counter = career.counter(family.family, family.special);
            // The counter belongs to the path that the special one replaces; the maximum keeps
            // progress that is already further along.
            counter = std::max(counter, special_gate(first_special_tier));
        }
}
