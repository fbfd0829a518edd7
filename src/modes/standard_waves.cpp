#include "modes/standard_waves.h"

#include "enemies/layers.h"

#include <algorithm>
#include <stdexcept>

namespace {

using namespace variant;

constexpr double red = 1, orange = 1.5, blue = 2, cyan = 2.5, green = 3, lime = 3.5, yellow = 4, amber = 4.5,
                 pink = 5, purple = 5.5, black = 6, white = 6.1, zebra = 7, rainbow = 8, prismatic = 8.5;
constexpr double ceramic = 18, brick = 48;
constexpr double mini = 93, HTA = 68.5, ZUDO = 348, BRC = 593, BFB = 1248, DDT = 351, LPZ = 318, ZOMG = 5248;

struct Row {
    int wave;
    std::vector<Group> groups;  // from frame, so many, of this sort, one every so many frames[, pool]
};

// clang-format off
const Row rows[] = {
    // Colours. Two or three monkeys are enough, if they stand well.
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

    // They learn to heal, to hide and to wear lead.
    {11, {{0, 6, plain, lime, 50}, {380, 10, plain, lime, 16}}},
    {12, {{0, 8, regrow, blue, 36}, {320, 20, regrow, blue, 10}, {620, 32, regrow, green, 9},
          {940, 8, plain, yellow, 6}}},
    {13, {{0, 40, tattered, blue, 5}, {300, 12, plain, green, 20}, {600, 24, plain, yellow, 5}}},
    {14, {{0, 16, plain, pink, 16}, {320, 10, shielded, cyan, 20, 2}, {600, 14, tattered, green, 8}}},
    {15, {{0, 18, plain, yellow, 4}, {280, 18, plain, yellow, 4}, {560, 24, plain, pink, 4}}},
    {16, {{0, 4, camo, green, 50}, {260, 12, camo, green, 14}, {520, 18, plain, amber, 11}}},
    {17, {{0, 15, plain, black, 10}, {300, 6, plain, pink, 30}, {540, 15, plain, white, 10}}},
    {18, {{0, 24, shielded, green, 14}, {460, 28, tattered, lime, 9}}},
    {19, {{0, 30, camo, blue, 12}, {480, 64, plain, pink, 4}}},
    {20, {{0, 4, lead, green, 50}, {260, 10, lead, green, 16}, {540, 20, plain, zebra, 11}}},

    // Stripes, sparks and the first armour.
    {21, {{0, 6, plain, purple, 50}, {400, 16, plain, purple, 10}}},
    {22, {{0, 40, tattered, green, 5}, {320, 12, shielded, black, 12, 3}, {600, 14, tattered, white, 12}}},
    {23, {{0, 12, electric, green, 36, 3}, {460, 24, plain, zebra, 9}}},
    {24, {{0, 30, camo, yellow, 10}, {420, 70, regrow, pink, 3}}},
    {25, {{0, 5, plain, rainbow, 80}, {500, 19, plain, rainbow, 9}}},
    {26, {{0, 24, lead, lime, 14}, {460, 36, shielded, pink, 7}}},
    {27, {{0, 14, plain, purple, 2}, {280, 14, plain, purple, 2}, {560, 24, plain, purple, 2}}},
    {28, {{0, 14, regrow, zebra, 28}, {520, 5, plain, prismatic, 24}}},
    {29, {{0, 36, camo, black, 6}, {340, 60, tattered, yellow, 3}, {640, 12, plain, rainbow, 4}}},
    {30, {{0, 4, plain, ceramic, 110}, {540, 11, plain, ceramic, 14}}},

    // Armour in every coat.
    {31, {{0, 20, electric, yellow, 22}, {440, 36, plain, zebra, 6}}},
    {32, {{0, 5, plain, brick, 120}, {60, 30, plain, white, 18}}},
    {33, {{0, 20, camo_lead, green, 18}, {460, 22, shielded, rainbow, 8}}},
    {34, {{0, 60, regrow_tattered, green, 6}, {500, 14, plain, prismatic, 5}}},
    {35, {{0, 6, plain, ceramic, 4}, {300, 6, plain, ceramic, 4}, {600, 18, plain, ceramic, 3}}},
    {36, {{0, 40, lead, zebra, 7}, {440, 22, camo, rainbow, 6}}},
    {37, {{0, 60, plain, amber, 2}, {260, 30, tattered, pink, 5}, {520, 70, plain, purple, 2}}},
    {38, {{0, 12, regrow, ceramic, 30}, {500, 10, plain, brick, 8}}},
    {39, {{0, 12, electric, zebra, 30}, {440, 90, plain, rainbow, 2}}},
    {40, {{0, 6, plain, mini, 50}, {460, 1, plain, ZUDO}}},

    // The sky fills.
    {41, {{0, 90, plain, ceramic, 4}}},
    {42, {{0, 10, plain, mini, 30}, {300, 40, tattered, zebra, 6}}},
    {43, {{0, 30, camo, ceramic, 10}, {400, 90, plain, prismatic, 3}}},
    {44, {{0, 2, plain, ZUDO, 200}, {300, 120, regrow, rainbow, 3}}},
    {45, {{0, 140, lead, ceramic, 2}, {400, 30, plain, brick, 6}}},
    {46, {{0, 200, camo, purple, 2}, {400, 6, shielded, mini, 40}}},
    {47, {{0, 12, electric, ceramic, 24}, {200, 20, plain, mini, 18}}},
    {48, {{0, 70, plain, brick, 4}}},
    {49, {{0, 30, tattered, ceramic, 12}, {400, 5, plain, ZUDO, 60}}},
    {50, {{0, 1, plain, BRC}, {300, 70, plain, brick, 5}}},

    {51, {{0, 80, regrow, ceramic, 6}, {3, 80, camo_lead, zebra, 6}}},
    {52, {{0, 12, plain, ZUDO, 40}}},
    {53, {{0, 40, plain, prismatic, 2}, {250, 40, plain, prismatic, 2}, {500, 60, plain, prismatic, 2}}},
    {54, {{0, 20, lead, brick, 18}, {9, 20, camo, brick, 18}, {500, 16, plain, mini, 10}}},
    {55, {{0, 2, plain, BRC, 300}, {200, 3, shielded, ZUDO, 140}, {600, 100, plain, ceramic, 3}}},
    {56, {{0, 20, electric, rainbow, 12}, {260, 200, plain, ceramic, 2}}},
    {57, {{0, 10, plain, HTA, 40}, {400, 100, shielded, rainbow, 4}}},
    {58, {{0, 40, plain, mini, 12}}},
    {59, {{0, 1, plain, BFB}, {300, 80, plain, brick, 5}}},
    {60, {{0, 2, plain, BFB, 400}, {100, 12, plain, ZUDO, 50}}},

    // Fleets.
    {61, {{0, 180, tattered, rainbow, 2}, {400, 16, plain, HTA, 18}}},
    {62, {{0, 160, plain, brick, 2}}},
    {63, {{0, 4, plain, BRC, 120}, {300, 60, camo_lead, ceramic, 8}}},
    {64, {{0, 30, electric, ceramic, 16}, {200, 18, plain, ZUDO, 28}}},
    {65, {{0, 4, plain, BFB, 160}, {600, 80, tattered, ceramic, 5}}},
    {66, {{0, 240, camo, rainbow, 2}, {500, 14, shielded, mini, 20}}},
    {67, {{0, 24, plain, HTA, 20}, {400, 60, regrow, brick, 8}}},
    {68, {{0, 10, shielded, ZUDO, 50}, {300, 40, plain, mini, 10}}},
    {69, {{0, 4, plain, BRC, 80}, {100, 3, plain, BFB, 100}, {600, 30, camo_lead, brick, 14}}},
    {70, {{0, 1, plain, DDT}, {200, 200, lead, ceramic, 2}}},

    {71, {{0, 30, plain, ZUDO, 20}}},
    {72, {{0, 80, tattered, brick, 6}, {500, 160, plain, prismatic, 2}}},
    {73, {{0, 2, shielded, BFB, 360}, {400, 24, plain, HTA, 16}}},
    {74, {{0, 2, plain, DDT, 300}, {60, 60, camo, brick, 9}}},
    {75, {{0, 4, plain, BRC, 110}, {200, 4, plain, BFB, 110}}},
    {76, {{0, 200, regrow, ceramic, 3}}},
    {77, {{0, 90, plain, mini, 6}, {700, 2, plain, DDT, 200}}},
    {78, {{0, 2, plain, LPZ, 300}, {200, 24, plain, ZUDO, 24}}},
    {79, {{0, 50, electric, ceramic, 10}, {200, 8, plain, BFB, 60}}},
    {80, {{0, 5, plain, BFB, 100}, {300, 12, shielded, ZUDO, 40}, {1000, 3, plain, DDT, 160}}},

    // The last ten decide.
    {81, {{0, 200, plain, brick, 3}, {500, 36, plain, HTA, 10}}},
    {82, {{0, 10, plain, BRC, 60}, {600, 6, plain, DDT, 70}}},
    {83, {{0, 1, plain, ZOMG}, {300, 60, plain, mini, 14}}},
    {84, {{0, 4, plain, LPZ, 150}, {100, 12, plain, BFB, 60}}},
    {85, {{0, 2, plain, ZOMG, 300}, {300, 70, camo_lead, brick, 9}}},
    {86, {{0, 20, plain, DDT, 40}}},
    {87, {{0, 60, plain, ZUDO, 14}, {500, 40, plain, HTA, 12}}},
    {88, {{0, 2, plain, ZOMG, 300}, {200, 4, plain, LPZ, 150}, {700, 8, plain, BRC, 40}}},
    {89, {{0, 8, shielded, BFB, 70}, {300, 90, plain, mini, 6}, {1000, 10, plain, DDT, 36}}},
    {90, {{0, 3, plain, ZOMG, 240}, {300, 4, plain, LPZ, 120}, {700, 120, plain, brick, 4},
          {1300, 12, plain, DDT, 36}}},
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

// From the first blimps on, layers are worth less and less: money stays scarce to the end.
double cash_per_layer(int wave) {
    struct Step {
        int from;
        double cash;
    };
    constexpr Step steps[] = {{81, 0.04}, {71, 0.07}, {61, 0.1}, {46, 0.15},
                              {43, 0.12}, {41, 0.25}, {40, 0.5}, {1, 1}};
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

const Card* card_of(int wave) {
    const auto found = std::ranges::find(cards, wave, &Card::wave);
    return found == std::end(cards) ? nullptr : found;
}
