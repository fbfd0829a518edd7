#include "modes/standard_waves.h"

#include "enemies/layers.h"

#include <algorithm>
#include <stdexcept>

namespace {

using namespace variant;
using namespace layer_code;

struct Row {
    int wave;
    std::vector<Group> groups;  // from frame, so many, of this sort, one every so many frames[, pool]
};

// What a wave pays follows from what it sends, so it is its pace and its coats that make it hard. After
// every change, bench_balance tells what it has done to the game.
// clang-format off
const Row rows[] = {
    // Colours. Two or three monkeys are enough, if they stand well. 7 and 10 are the first rushes.
    { 1, {{0, 24, plain, red, 24}}},
    { 2, {{0, 16, plain, red, 24}, {480, 24, plain, red, 8}}},
    { 3, {{0, 20, plain, red, 20}, {420, 16, plain, blue, 16}}},
    { 4, {{0, 22, plain, blue, 22}, {11, 22, plain, red, 22}}},
    { 5, {{0, 20, plain, blue, 18}, {460, 10, plain, orange, 18}}},
    { 6, {{0, 6, tattered, red, 40}, {300, 18, tattered, red, 10}, {560, 24, tattered, blue, 10}}},
    { 7, {{0, 14, plain, blue, 4}, {280, 14, plain, blue, 4}, {560, 16, plain, green, 6}}},
    { 8, {{0, 20, shielded, red, 18}, {420, 12, shielded, blue, 20}, {720, 20, plain, orange, 12}}},
    { 9, {{0, 4, plain, yellow, 50}, {240, 10, plain, yellow, 12}, {480, 12, plain, cyan, 14}}},
    {10, {{0, 44, plain, blue, 7}, {440, 32, plain, green, 7}}},

    // They learn to heal, to hide and to wear lead. 15 is a rush; the zebras of 20 are the first wall.
    {11, {{0, 6, plain, lime, 50}, {380, 10, plain, lime, 16}}},
    {12, {{0, 8, regrow, blue, 36}, {320, 20, regrow, blue, 10}, {620, 32, regrow, green, 9},
          {940, 8, plain, yellow, 6}}},
    {13, {{0, 40, tattered, blue, 5}, {300, 12, plain, green, 20}, {600, 24, plain, yellow, 5}}},
    {14, {{0, 16, plain, pink, 16}, {320, 10, shielded, cyan, 20, 2}, {600, 14, tattered, green, 8}}},
    {15, {{0, 18, plain, yellow, 4}, {280, 18, plain, yellow, 4}, {560, 24, plain, pink, 4}}},
    {16, {{0, 4, camo, green, 50}, {260, 12, camo, green, 14}, {520, 14, plain, amber, 16}}},
    {17, {{0, 15, plain, black, 10}, {300, 6, plain, pink, 30}, {540, 15, plain, white, 10}}},
    {18, {{0, 24, shielded, green, 14}, {460, 28, tattered, lime, 9}}},
    {19, {{0, 30, camo, blue, 12}, {480, 64, plain, pink, 4}}},
    {20, {{0, 4, lead, green, 50}, {260, 10, lead, green, 16}, {540, 20, plain, zebra, 11}}},

    // Sparks, stripes and the first armour. 24 and 25 ask whether camo and lead were taken seriously.
    {21, {{0, 6, plain, purple, 50}, {400, 16, plain, purple, 10}}},
    {22, {{0, 40, tattered, green, 5}, {320, 12, shielded, black, 12, 3}, {600, 14, tattered, white, 12}}},
    {23, {{0, 12, electric, green, 36, 3}, {460, 26, plain, zebra, 8}}},
    {24, {{0, 30, camo, yellow, 10}, {420, 15, camo, zebra, 6}}},
    {25, {{0, 5, plain, rainbow, 80}, {500, 26, lead, rainbow, 6}}},
    {26, {{0, 20, lead, lime, 18}, {460, 30, shielded, pink, 12}}},
    {27, {{0, 14, plain, purple, 2}, {280, 14, plain, purple, 2}, {560, 24, plain, purple, 2}}},
    {28, {{0, 14, regrow, zebra, 28}, {520, 5, plain, prismatic, 24}}},
    {29, {{0, 36, camo, black, 6}, {340, 60, tattered, yellow, 3}, {640, 12, plain, rainbow, 4}}},
    {30, {{0, 4, plain, ceramic, 110}, {540, 11, plain, ceramic, 14}}},

    // Coats come in pairs. Prisms come back in ever larger crowds, from 39 on in shields: each gets further
    // against the third tiers than the last. The bricks of 38 are too hard for blasts alone.
    {31, {{0, 20, electric, yellow, 22}, {440, 36, plain, zebra, 6}}},
    {32, {{0, 5, plain, brick, 120}, {60, 30, plain, white, 18}}},
    {33, {{0, 20, camo_lead, green, 18}, {460, 22, shielded, rainbow, 8}}},
    {34, {{0, 60, regrow_tattered, green, 6}, {500, 14, plain, prismatic, 3}}},
    {35, {{0, 6, plain, ceramic, 4}, {300, 10, tattered, ceramic, 4}, {600, 8, shielded, ceramic, 6}}},
    {36, {{0, 30, lead, rainbow, 5}, {440, 26, camo, rainbow, 3}}},
    {37, {{0, 60, plain, amber, 2}, {260, 30, tattered, pink, 5}, {520, 70, plain, purple, 2}}},
    {38, {{0, 6, regrow, ceramic, 40}, {400, 80, plain, brick, 3.5}}},
    {39, {{0, 12, electric, zebra, 30}, {440, 30, shielded, prismatic, 5}}},
    {40, {{0, 6, plain, mini, 50}, {460, 1, plain, ZUDO}}},

    // The sky fills. The prisms of 43 are the last warning, for those of 45 ask for a fourth tier.
    {41, {{0, 50, plain, ceramic, 5}, {360, 12, electric, ceramic, 14}}},
    {42, {{0, 10, plain, mini, 30}, {300, 40, tattered, zebra, 6}, {620, 6, shielded, mini, 16}}},
    {43, {{0, 40, camo, ceramic, 6}, {400, 70, shielded, prismatic, 3}}},
    {44, {{0, 2, plain, ZUDO, 200}, {400, 130, plain, rainbow, 3}}},
    {45, {{0, 60, lead, ceramic, 4}, {340, 210, shielded, prismatic, 1.4}}},
    {46, {{0, 200, camo, purple, 2}, {440, 8, shielded, mini, 30}}},
    {47, {{0, 16, electric, ceramic, 24}, {360, 26, plain, mini, 12}}},
    {48, {{0, 30, plain, brick, 10}, {400, 60, plain, brick, 3}}},
    {49, {{0, 70, tattered, ceramic, 5}, {440, 7, plain, ZUDO, 36}}},
    {50, {{0, 1, shielded, ZUDO}, {300, 100, plain, brick, 3}}},

    // Blimps lead, floods follow: a defence has to have an answer to both.
    {51, {{0, 60, regrow, ceramic, 9}, {4, 110, camo_lead, zebra, 5}}},
    {52, {{0, 4, plain, ZUDO, 80}, {440, 18, plain, ZUDO, 14}}},
    {53, {{0, 40, plain, prismatic, 1}, {260, 60, plain, prismatic, 1}, {520, 100, plain, prismatic, 1}}},
    {54, {{0, 28, lead, brick, 12}, {6, 28, camo, brick, 12}, {500, 20, plain, mini, 8}}},
    {55, {{0, 4, shielded, ZUDO, 130}, {560, 180, plain, ceramic, 2}}},
    {56, {{0, 36, electric, rainbow, 8}, {300, 240, plain, ceramic, 1}}},
    {57, {{0, 2, plain, HTA, 120}, {320, 16, plain, HTA, 20}, {640, 120, shielded, rainbow, 3}}},
    {58, {{0, 20, plain, mini, 6}, {320, 40, plain, mini, 6}}},
    {59, {{0, 1, plain, BFB}, {600, 140, plain, brick, 2}}},
    {60, {{0, 2, plain, BFB, 400}, {160, 16, plain, ZUDO, 40}}},

    // Fleets. The lone DDT of 70 is a warning.
    {61, {{0, 200, tattered, rainbow, 2}, {420, 24, plain, HTA, 12}}},
    {62, {{0, 100, shielded, ceramic, 4}, {460, 160, plain, brick, 1}}},
    {63, {{0, 4, plain, BRC, 140}, {560, 110, camo_lead, ceramic, 4}}},
    {64, {{0, 60, electric, ceramic, 8}, {240, 40, plain, ZUDO, 11}}},
    {65, {{0, 5, plain, BFB, 120}, {620, 200, tattered, ceramic, 2}}},
    {66, {{0, 300, camo, rainbow, 1}, {440, 24, shielded, mini, 12}}},
    {67, {{0, 24, plain, HTA, 20}, {400, 60, regrow, brick, 8}}},
    {68, {{0, 20, shielded, ZUDO, 24}, {400, 70, plain, mini, 5}}},
    {69, {{0, 6, plain, BRC, 60}, {100, 5, plain, BFB, 70}, {640, 44, camo_lead, brick, 9}}},
    {70, {{0, 1, plain, DDT}, {200, 200, lead, ceramic, 2}}},

    // Everything at once, and everything that has been put off comes due.
    {71, {{0, 20, plain, ZUDO, 10}, {400, 44, plain, ZUDO, 7}}},
    {72, {{0, 150, tattered, brick, 2}, {420, 20, shielded, HTA, 12}}},
    {73, {{0, 3, shielded, BFB, 200}, {460, 34, plain, HTA, 11}}},
    {74, {{0, 2, plain, DDT, 300}, {60, 100, camo, brick, 5}}},
    {75, {{0, 8, plain, BRC, 44}, {300, 8, plain, BFB, 44}}},
    {76, {{0, 120, regrow, ceramic, 2}, {400, 100, regrow, brick, 3}}},
    {77, {{0, 160, plain, mini, 3}, {700, 3, plain, DDT, 120}}},
    {78, {{0, 2, plain, LPZ, 300}, {360, 40, plain, ZUDO, 11}, {860, 2, plain, LPZ, 60}}},
    {79, {{0, 70, electric, ceramic, 7}, {200, 13, plain, BFB, 36}}},
    {80, {{0, 9, plain, BFB, 50}, {300, 22, shielded, ZUDO, 20}, {1000, 4, plain, DDT, 120}}},

    // The last ten decide: each asks for something else, and 90 for all of it.
    {81, {{0, 300, plain, brick, 1}, {400, 84, plain, HTA, 5}}},
    {82, {{0, 20, plain, BRC, 28}, {700, 28, plain, DDT, 14}}},
    {83, {{0, 1, plain, ZOMG}, {400, 2, plain, ZOMG, 100}, {700, 120, plain, mini, 5}}},
    {84, {{0, 14, plain, LPZ, 40}, {100, 22, plain, BFB, 28}}},
    {85, {{0, 5, plain, ZOMG, 110}, {300, 150, camo_lead, brick, 4}}},
    {86, {{0, 16, plain, DDT, 20}, {480, 80, plain, DDT, 6}}},
    {87, {{0, 75, plain, HTA, 6}, {200, 120, plain, ZUDO, 4}}},
    {88, {{0, 9, plain, ZOMG, 60}, {200, 8, plain, LPZ, 70}, {700, 16, plain, BRC, 20}}},
    {89, {{0, 16, shielded, BFB, 36}, {300, 180, plain, mini, 3}, {1000, 60, plain, DDT, 6}}},
    {90, {{0, 12, plain, ZOMG, 50}, {300, 8, plain, LPZ, 60}, {700, 240, plain, brick, 2},
          {1300, 90, plain, DDT, 5}}},
};

constexpr Card cards[] = {
    { 6, tattered, red,     "card_tattered"},
    { 8, shielded, blue,    "card_shielded"},
    {12, regrow,   green,   "card_regrow"},
    {16, camo,     green,   "card_camo"},
    {20, lead,     green,   "card_lead"},
    {23, electric, green,   "card_electric"},
    {30, plain,    ceramic, "card_ceramic"},
    {32, plain,    brick,   "card_brick"},
    {40, plain,    ZUDO,    "card_blimp"},
    {57, plain,    HTA,     "card_HTA"},
    {59, plain,    BFB,     "card_BFB"},
    {70, plain,    DDT,     "card_DDT"},
    {78, plain,    LPZ,     "card_LPZ"},
    {83, plain,    ZOMG,    "card_ZOMG"},
};
// clang-format on

// From the wall of bricks on, layers are worth less and less: money stays scarce to the end.
double cash_per_layer(int wave) {
    struct Step {
        int from;
        double cash;
    };
    constexpr Step steps[] = {{81, 0.015}, {71, 0.035}, {61, 0.05}, {51, 0.07},
                              {43, 0.1},   {41, 0.25},  {38, 0.33}, {1, 1}};
    return std::ranges::find_if(steps, [&](const Step& step) { return wave >= step.from; })->cash;
}

std::vector<Wave> checked_waves() {
    std::vector<Wave> waves;
    for (const Row& row : rows) {
        waves.push_back(wave_of(row.groups, cash_per_layer(row.wave)));
        const std::string fault =
            row.wave == std::ssize(waves) ? fault_in(waves.back()) : "it is out of turn";
        if (!fault.empty()) throw std::logic_error("Wave " + std::to_string(row.wave) + ": " + fault);
    }
    return waves;
}

}  // namespace

const std::vector<Wave>& standard_waves() {
    static const std::vector<Wave> waves = checked_waves();
    return waves;
}

const WaveTimeline& standard_timeline(int wave) {
    static const std::vector<WaveTimeline> timelines(standard_waves().begin(), standard_waves().end());
    return timelines.at(wave - 1);
}

const Card* card_of(int wave) { return find_wave<Card>(cards, wave); }
