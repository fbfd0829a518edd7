#include "modes/standard_waves.h"

#include <algorithm>
#include <deque>

namespace {

constexpr double red = 1, orange = 1.5, blue = 2, cyan = 2.5, green = 3, lime = 3.5, yellow = 4, amber = 4.5,
                 pink = 5, purple = 5.5, black = 6, white = 6.1, zebra = 7, rainbow = 8, prismatic = 8.5,
                 ceramic = 18, brick = 48, mini = 93, HTA = 68.5, ZUDO = 348, DDT = 351, BRC = 593,
                 BFB = 1248, ZOMG = 5248, LPZ = 318;
constexpr double plain = 0, ragged = 1, shielded = 2, regrow = 3, camo = 4, lead = 5, charged = 6, hidden = 7,
                 wild = 8;

// From the first blimps on, layers are worth less and less: money stays scarce to the end.
double worth_of_a_layer(int wave) { return std::clamp(1 - 0.03 * (wave - 38), 0.05, 1.0); }

}  // namespace

// Groups read: frame, layer, type, amount, delay.
const std::vector<Wave>& standard_waves() {
    static const std::vector<Wave> waves = {
        // 1 to 10: two or three monkeys are enough, if they stand well.
        {{1, red, plain, 20, 25}},
        {{1, red, plain, 15, 18}, {420, red, plain, 15, 10}},
        {{1, red, plain, 15, 15}, {260, blue, plain, 10, 24}},
        {{1, red, plain, 45, 8}},
        {{1, blue, plain, 20, 20}, {10, red, plain, 15, 27}},
        {{1, red, plain, 20, 12}, {300, orange, plain, 8, 40}},
        {{1, blue, plain, 10, 6}, {200, blue, plain, 12, 6}, {400, blue, plain, 14, 6}},
        {{1, green, plain, 12, 30}, {420, red, ragged, 25, 10}},
        {{1, green, plain, 25, 16}, {120, orange, plain, 8, 40}},
        {{1, blue, plain, 40, 8}, {360, green, plain, 20, 8}, {560, orange, plain, 10, 12}},

        // 11 to 20: they learn to heal, to hide and to wear lead.
        {{1, yellow, plain, 12, 30}, {200, green, plain, 12, 16}},
        {{1, blue, regrow, 25, 14}, {400, green, regrow, 20, 14}},
        {{1, red, ragged, 40, 5}, {260, yellow, plain, 15, 12}, {480, blue, ragged, 25, 6}},
        {{1, cyan, plain, 15, 25}, {300, green, plain, 30, 8}},
        {{1, yellow, plain, 30, 10}, {350, yellow, regrow, 16, 14}},
        {{1, green, plain, 25, 12}, {350, green, camo, 15, 20}},
        {{1, pink, plain, 12, 22}, {300, orange, ragged, 25, 8}},
        {{1, lime, plain, 16, 20},
         {360, yellow, plain, 12, 4},
         {480, yellow, plain, 12, 4},
         {600, yellow, plain, 12, 4}},
        {{1, blue, camo, 30, 10}, {330, pink, plain, 25, 10}},
        {{1, green, lead, 10, 40}, {100, pink, plain, 40, 9}},

        // 21 to 30
        {{1, black, plain, 12, 24}, {250, pink, regrow, 20, 12}},
        {{1, yellow, ragged, 30, 8}, {300, white, plain, 15, 18}},
        {{1, green, shielded, 25, 14}, {380, pink, shielded, 15, 20}},
        {{1, amber, plain, 20, 16}, {350, pink, camo, 20, 10}},
        {{1, zebra, plain, 14, 24}, {380, black, plain, 15, 10}, {540, white, plain, 15, 10}},
        {{1, yellow, lead, 25, 12}, {330, pink, ragged, 40, 6}},
        {{1, purple, plain, 20, 18}, {400, zebra, plain, 16, 14}},
        {{1, rainbow, plain, 8, 40}, {350, pink, regrow, 50, 6}},
        {{1, black, camo, 20, 12}, {270, white, shielded, 20, 14}, {580, rainbow, plain, 8, 16}},
        {{1, ceramic, plain, 6, 60}, {380, rainbow, plain, 12, 20}},
    };
    return waves;
}

const WaveTimeline& standard_timeline(int wave) {
    static const std::deque<WaveTimeline> timelines = [] {
        std::deque<WaveTimeline> all;
        for (const Wave& wave : standard_waves())
            all.emplace_back(wave, layers_in(wave) * worth_of_a_layer(static_cast<int>(all.size()) + 1));
        return all;
    }();
    return timelines.at(wave - 1);
}
