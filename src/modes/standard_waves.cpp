#include "modes/standard_waves.h"

#include <deque>

// Groups read: frame, layer, type, pool, amount, delay.
const std::vector<Wave>& standard_waves() {
    static const std::vector<Wave> waves = {
        {{{1, 1, 0, 0, 12, 24}}, 340, 12},
        {{{1, 1, 0, 0, 20, 16}}, 380, 20},
        {{{1, 1, 0, 0, 10, 12}, {150, 2, 0, 0, 6, 24}}, 360, 22},
        {{{1, 1, 0, 0, 16, 9}, {160, 2, 0, 0, 10, 16}}, 380, 36},
        {{{1, 2, 0, 0, 20, 12}, {200, 1, 0, 0, 12, 6}}, 340, 52},
    };
    return waves;
}

const WaveTimeline& standard_timeline(int wave) {
    static const std::deque<WaveTimeline> timelines = [] {
        std::deque<WaveTimeline> all;
        for (const Wave& wave : standard_waves()) all.emplace_back(wave);
        return all;
    }();
    return timelines.at(wave - 1);
}
