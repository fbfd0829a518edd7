/*
 * Derives the waves of a challenge from chosen standard waves, made denser and better paid, some
 * with an additional group of rare flonks. The table names the wave and the rarity, harder turns
 * an entry into a wave, and the two public functions build their maps once, at the first call, the
 * timelines from the finished waves.
 */
#include "challenges/menagerie.h"

#include "enemies/special_kinds.h"
#include "modes/standard_waves.h"

namespace {

using namespace layer_code;

// Without a kind nothing is added, and the wave is merely harder, as with wave 12.
struct Rarity {  // from frame, so many, of this kind and code, one every so many frames[, shield]
    double frame = 0;
    int amount = 0;
    const Kind* kind = nullptr;
    double code = red, delay = 0, shield = brimful;
};

struct Chosen {
    int wave;
    Rarity rarity = {};
};

constexpr const Kind *water = &Water_Flonk, *paint = &Paint_Flonk_Branch, *rag = &Rag_Flonk,
                     *the_void = &Void_Flonk;
constexpr const Kind *solar = &Solar_Blimp, *trojan = &Trojan_Blimp;

// Each of them first comes in a small number, and every third wave or so is a breath without any.
// clang-format off
constexpr Chosen chosen[] = {
    {12},
    {13, {200,  8, water,    red,     50}},
    {16, {100,  4, paint,    red,    120}},
    {19, {100,  8, rag,      3,       50}},
    {20},
    {23, {200,  5, paint,    green,   90}},
    {25, {100,  3, the_void, red,    120, 8}},
    {29, {150, 14, rag,      6,       36}},
    {30},
    {31, {100, 30, water,    red,     16}},
    {33, {100,  8, paint,    pink,    60}},
    {35},
    {36, {  0,  8, the_void, red,     60, 15}},
    {37, {100, 30, rag,      10,      18}},
    {39},
    {43, {100,  6, paint,    zebra,   90}},
    {46, {100, 16, water,    green,   30}},
    {49, {200,  1, solar,    solar_blimp_code}},
    {50},
    {51, {100,  8, paint,    rainbow, 60}},
    {53, {  0, 14, the_void, red,     36, 30}},
    {56, {  0, 90, rag,      10,       6}},
    {58, {100,  2, solar,    solar_blimp_code, 300}},
    {61, {100,  3, rag,      rag_blimp_code, 200}},
    {63, {200,  8, paint,    ceramic, 80}},
    {66, {100, 40, water,    pink,    14}},
    {67, {100,  4, solar,    solar_blimp_code, 180}},
    {71},
    {72, {  0, 24, the_void, red,     24, 50}},
    {73, {200,  4, paint,    mini,   140}},
    {76, {100,  7, solar,    solar_blimp_code, 90}},
    {79},
    {81, {100,  9, paint,    mini,    70}},
    {83, {100, 10, solar,    solar_blimp_code, 100}},
    {86},
    {87, {  0,  1, trojan}},
};
// clang-format on

// So many more in the same time, for so much more cash.
constexpr double more = 1.25;

// Eight flonks 20 frames apart become ten at 16 frames, 160 frames either way. Ten become 13 by
// rounding, so the length can shift a little. The groups are a copy, and the standard wave stays
// unchanged.
Wave harder(const Chosen& it) {
    const Wave& standard = standard_waves()[it.wave - 1];
    std::vector<Group> groups = standard.groups;
    for (Group& group : groups) {
        group.amount = static_cast<int>(round_half_up(group.amount * more));
        group.delay /= more;
    }
    // Added after the loop, so that the table's amounts and delays hold exactly and are not raised
    // by a quarter.
    if (const Rarity& rare = it.rarity; rare.kind) {
        groups.push_back(named(rare.frame, rare.amount, *rare.kind, rare.code, rare.delay));
        groups.back().pool = rare.shield;
    }
    Wave wave = wave_of(std::move(groups));
    // wave_of is given only the groups, so the cash is set here from the standard wave's.
    wave.cash = round_half_up(standard.cash * more);
    return wave;
}

}  // namespace

// Waves are keyed by their standard number, with gaps. If a number stood twice in the table,
// emplace would keep the first entry.
const std::map<int, Wave>& menagerie_waves() {
    static const auto waves = [] {
        std::map<int, Wave> all;
        for (const Chosen& it : chosen) all.emplace(it.wave, harder(it));
        return all;
    }();
    return waves;
}

// Throws std::out_of_range for a wave outside the table, such as 14, so ask only for numbers that
// menagerie_waves holds.
const WaveTimeline& menagerie_timeline(int wave) {
    static const std::map<int, WaveTimeline> timelines(menagerie_waves().begin(), menagerie_waves().end());
    return timelines.at(wave);
}
