#include "challenges/menagerie.h"

#include "modes/standard_waves.h"

#include <algorithm>

namespace {

constexpr int chosen[] = {12, 13, 16, 19, 20, 23, 25, 29, 30, 31, 33, 35, 36, 37, 39, 43, 46, 49,
                          50, 51, 53, 56, 58, 61, 63, 66, 67, 71, 72, 73, 76, 79, 81, 83, 86, 87};

// So many more in the same time, for so much more cash.
constexpr double more = 1.25;

Wave harder(int number) {
    const Wave& standard = standard_waves()[number - 1];
    std::vector<Group> groups = standard.groups;
    for (Group& group : groups) {
        group.amount = static_cast<int>(round_half_up(group.amount * more));
        group.delay /= more;
    }
    Wave wave = wave_of(std::move(groups));
    wave.cash = round_half_up(standard.cash * more);
    return wave;
}

}  // namespace

const std::map<int, Wave>& menagerie_waves() {
    static const auto waves = [] {
        std::map<int, Wave> all;
        for (const int number : chosen) all.emplace(number, harder(number));
        return all;
    }();
    return waves;
}

const WaveTimeline& menagerie_timeline(int wave) {
    static const std::map<int, WaveTimeline> timelines(menagerie_waves().begin(), menagerie_waves().end());
    return timelines.at(wave);
}
