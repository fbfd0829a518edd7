#include "modes/standard_waves.h"

#include <algorithm>
#include <deque>

namespace {

// From the first blimps on, layers are worth less and less: money stays scarce to the end.
double worth_of_a_layer(int wave) { return std::clamp(1 - 0.03 * (wave - 38), 0.05, 1.0); }

}  // namespace

// Groups read: frame, layer, type, amount, delay.
const std::vector<Wave>& standard_waves() {
    static const std::vector<Wave> waves = {
        {{1, 1, 0, 12, 24}},
        {{1, 1, 0, 20, 16}},
        {{1, 1, 0, 10, 12}, {150, 2, 0, 6, 24}},
        {{1, 1, 0, 16, 9}, {160, 2, 0, 10, 16}},
        {{1, 2, 0, 20, 12}, {200, 1, 0, 12, 6}},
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
