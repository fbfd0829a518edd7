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
    { 2, {{0, 16, plain, red, 20}, {400, 24, plain, red, 12}}},
    { 3, {{0, 20, plain, red, 18}, {300, 16, plain, blue, 26}}},
    { 4, {{0, 22, plain, blue, 28}, {14, 22, plain, red, 28}}},
    { 5, {{0, 20, plain, blue, 20}, {440, 10, plain, orange, 36}}},
    { 6, {{0, 24, tattered, red, 18}, {420, 24, plain, green, 24}}},
    { 7, {{0, 14, plain, blue, 9}, {260, 14, plain, blue, 9}, {520, 16, plain, green, 14}}},
    { 8, {{0, 20, shielded, red, 22}, {400, 14, shielded, blue, 26}, {600, 20, plain, orange, 22}}},
    { 9, {{0, 14, plain, yellow, 34}, {300, 12, plain, cyan, 40}}},
    {10, {{0, 50, plain, blue, 10}, {400, 30, plain, green, 10}}},

    // They learn to heal, to hide and to wear lead.
    {11, {{0, 18, plain, lime, 48}}},
    {12, {{0, 30, regrow, blue, 14}, {450, 45, regrow, green, 14}}},
    {13, {{0, 40, tattered, blue, 8}, {400, 30, plain, yellow, 12}}},
    {14, {{0, 16, plain, pink, 30}, {300, 24, plain, cyan, 22}}},
    {15, {{0, 20, plain, yellow, 6}, {260, 20, plain, yellow, 6}, {520, 24, plain, pink, 8}}},
    {16, {{0, 16, camo, green, 30}, {300, 18, plain, amber, 32}}},
    {17, {{0, 14, plain, black, 30}, {440, 14, plain, white, 30}}},
    {18, {{0, 30, shielded, green, 16}, {400, 26, regrow, lime, 18}}},
    {19, {{0, 30, camo, blue, 12}, {300, 60, plain, pink, 7}}},
    {20, {{0, 12, lead, green, 40}, {200, 16, plain, zebra, 40}}},

    // Stripes, sparks and the first armour.
    {21, {{0, 26, plain, purple, 30}}},
    {22, {{0, 40, tattered, green, 7}, {300, 20, plain, black, 12}, {560, 20, plain, white, 12}}},
    {23, {{0, 12, electric, green, 40, 3}, {300, 22, plain, zebra, 24}}},
    {24, {{0, 30, camo, yellow, 14}, {420, 40, regrow, amber, 12}}},
    {25, {{0, 8, plain, rainbow, 60}, {520, 8, plain, rainbow, 16}}},
    {26, {{0, 30, lead, lime, 20}, {500, 40, shielded, pink, 12}}},
    {27, {{0, 12, plain, purple, 5}, {200, 12, plain, purple, 5}, {400, 24, plain, purple, 5}}},
    {28, {{0, 20, regrow, zebra, 24}, {500, 4, plain, prismatic, 90}}},
    {29, {{0, 20, camo, black, 16}, {300, 80, tattered, yellow, 5}, {700, 10, plain, rainbow, 16}}},
    {30, {{0, 8, plain, ceramic, 70}, {400, 12, plain, rainbow, 24}}},

    // Armour in every coat.
    {31, {{0, 20, electric, yellow, 30}, {150, 40, plain, zebra, 14}}},
    {32, {{0, 5, plain, brick, 140}, {70, 30, plain, white, 22}}},
    {33, {{0, 20, camo_lead, green, 20}, {400, 28, shielded, rainbow, 20}}},
    {34, {{0, 60, regrow_tattered, green, 6}, {400, 12, plain, prismatic, 36}}},
    {35, {{0, 7, plain, ceramic, 10}, {300, 7, plain, ceramic, 10}, {600, 9, plain, ceramic, 10}}},
    {36, {{0, 40, lead, zebra, 14}, {500, 20, camo, rainbow, 20}}},
    {37, {{0, 150, plain, purple, 4}}},
    {38, {{0, 12, regrow, ceramic, 40}, {400, 8, plain, brick, 50}}},
    {39, {{0, 12, electric, zebra, 30}, {200, 70, plain, rainbow, 7}}},
    {40, {{0, 4, plain, mini, 120}, {500, 1, plain, ZUDO}}},

    // The sky fills.
    {41, {{0, 36, plain, ceramic, 18}}},
    {42, {{0, 8, plain, mini, 70}, {300, 30, tattered, zebra, 10}}},
    {43, {{0, 14, camo, ceramic, 30}, {400, 14, lead, ceramic, 30}, {800, 20, plain, prismatic, 12}}},
    {44, {{0, 3, plain, ZUDO, 200}, {400, 60, regrow, rainbow, 8}}},
    {45, {{0, 15, plain, brick, 10}, {500, 40, plain, prismatic, 8}}},
    {46, {{0, 100, camo, purple, 6}, {500, 4, shielded, mini, 90}}},
    {47, {{0, 12, electric, ceramic, 50}, {200, 12, plain, mini, 50}}},
    {48, {{0, 30, tattered, ceramic, 24}, {700, 3, plain, ZUDO, 60}}},
    {49, {{0, 100, plain, rainbow, 6}, {500, 30, shielded, ceramic, 16}}},
    {50, {{0, 1, plain, BRC}, {100, 20, plain, brick, 36}}},

    {51, {{0, 40, regrow, ceramic, 20}, {10, 40, camo_lead, zebra, 20}}},
    {52, {{0, 7, plain, ZUDO, 110}}},
    {53, {{0, 25, plain, prismatic, 6}, {350, 25, plain, prismatic, 6}, {700, 25, plain, prismatic, 6}}},
    {54, {{0, 16, lead, brick, 40}, {20, 16, camo, brick, 40}, {700, 8, plain, mini, 20}}},
    {55, {{0, 2, plain, BRC, 300}, {200, 3, shielded, ZUDO, 160}}},
    {56, {{0, 20, electric, rainbow, 20}, {300, 90, plain, ceramic, 8}}},
    {57, {{0, 6, plain, HTA, 140}, {400, 50, shielded, rainbow, 12}}},
    {58, {{0, 30, plain, mini, 28}}},
    {59, {{0, 1, plain, BFB}, {300, 30, plain, brick, 24}}},
    {60, {{0, 2, plain, BFB, 400}, {100, 8, plain, ZUDO, 80}}},

    // Fleets.
    {61, {{0, 120, regrow_tattered, rainbow, 7}, {600, 8, plain, HTA, 50}}},
    {62, {{0, 70, plain, brick, 12}}},
    {63, {{0, 3, plain, BRC, 200}, {300, 40, camo_lead, ceramic, 18}}},
    {64, {{0, 30, electric, ceramic, 30}, {200, 14, plain, ZUDO, 50}}},
    {65, {{0, 4, plain, BFB, 160}, {500, 40, tattered, ceramic, 12}}},
    {66, {{0, 200, camo, rainbow, 4}, {600, 10, shielded, mini, 30}}},
    {67, {{0, 20, plain, HTA, 40}, {400, 40, regrow, brick, 16}}},
    {68, {{0, 8, shielded, ZUDO, 90}, {300, 30, plain, mini, 20}}},
    {69, {{0, 3, plain, BRC, 100}, {100, 3, plain, BFB, 100}, {600, 30, camo_lead, brick, 20}}},
    {70, {{0, 3, plain, DDT, 240}, {120, 80, lead, ceramic, 10}}},

    {71, {{0, 24, plain, ZUDO, 36}}},
    {72, {{0, 60, tattered, brick, 14}, {700, 100, plain, prismatic, 4}}},
    {73, {{0, 3, shielded, BFB, 200}, {400, 24, plain, HTA, 24}}},
    {74, {{0, 6, plain, DDT, 120}, {60, 60, camo, brick, 12}}},
    {75, {{0, 5, plain, BRC, 100}, {200, 5, plain, BFB, 100}}},
    {76, {{0, 150, regrow, ceramic, 5}}},
    {77, {{0, 70, plain, mini, 12}, {600, 4, plain, DDT, 80}}},
    {78, {{0, 2, plain, LPZ, 400}, {200, 18, plain, ZUDO, 40}}},
    {79, {{0, 60, electric, ceramic, 14}, {200, 8, plain, BFB, 80}}},
    {80, {{0, 6, plain, BFB, 60}, {300, 16, shielded, ZUDO, 40}, {900, 6, plain, DDT, 40}}},

    // The last ten decide.
    {81, {{0, 150, plain, brick, 5}, {500, 30, plain, HTA, 16}}},
    {82, {{0, 10, plain, BRC, 60}, {400, 8, plain, DDT, 50}}},
    {83, {{0, 1, plain, ZOMG}, {300, 60, plain, mini, 14}}},
    {84, {{0, 4, plain, LPZ, 150}, {100, 12, plain, BFB, 60}}},
    {85, {{0, 2, plain, ZOMG, 300}, {300, 100, camo_lead, brick, 8}}},
    {86, {{0, 24, plain, DDT, 36}}},
    {87, {{0, 60, plain, ZUDO, 14}, {500, 40, plain, HTA, 12}}},
    {88, {{0, 3, plain, ZOMG, 200}, {200, 6, plain, LPZ, 100}, {600, 8, plain, BRC, 40}}},
    {89, {{0, 10, shielded, BFB, 60}, {300, 100, plain, mini, 6}, {900, 14, plain, DDT, 24}}},
    {90, {{0, 4, plain, ZOMG, 120}, {200, 1, shielded, ZOMG}, {400, 6, plain, LPZ, 60},
          {800, 16, plain, DDT, 24}}},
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
    constexpr Step steps[] = {{81, 0.05}, {71, 0.1}, {61, 0.18}, {51, 0.3}, {40, 0.5}, {1, 1}};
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
