/*
 * Lays a wave out flonk by flonk and plays it back. The constructor turns the groups into moments
 * sorted by frame, and send_next is then called with the index of a moment and sends one flonk of
 * that group. The lists at and groups run in parallel, and a null group marks the last moment,
 * which ends the wave and hands over its cash. An empty wave has no last flonk to count from, so
 * fault_in must pass first.
 */
#include "modes/waves.h"

#include "core/exit.h"
#include "core/sender.h"
#include "spawner/spawner.h"

#include <algorithm>

namespace {

constexpr double breath = 30;  // from the last flonk to the end of sending
constexpr double full = 1e6;   // shields cut it down to what fits around their flonk

void send_next(Game& g, Instance& sender, std::size_t moment) {
    const auto& timeline = static_cast<const WaveTimeline&>(*sender.timeline);
    if (const Group* group = timeline.groups[moment])
        emit(g, sender, {group->layer, group->type, full});
    else
        end_wave(g, timeline.cash);
}

}  // namespace

// The moments keep pointers into the wave's own groups, so the wave must outlive its timeline.
WaveTimeline::WaveTimeline(const Wave& wave, double cash) : Timeline{.at = {}, .run = send_next}, cash(cash) {
    std::vector<std::pair<double, const Group*>> moments;
    for (const Group& group : wave)
        for (int n = 0; n < group.amount; n++) moments.emplace_back(group.frame + n * group.delay, &group);
    // Stable, so flonks due in the same frame leave in the order of their groups.
    std::ranges::stable_sort(moments, {}, &std::pair<double, const Group*>::first);
    // Twelve flonks from frame 300, one every 20, end at 520, so the wave is over at 550.
    moments.emplace_back(moments.back().first + breath, nullptr);
    for (auto [frame, group] : moments) {
        at.push_back(frame);
        groups.push_back(group);
    }
}

double layers_in(const Wave& wave) {
    double layers = 0;
    for (const Group& group : wave) layers += group.amount * lives_of(group.layer);
    return layers;
}

std::string fault_in(const Wave& wave) {
    if (wave.empty()) return "sends nobody";
    for (const Group& group : wave)
        if (group.amount < 1 || group.frame < 0 || group.delay < 0) return "has a group that never comes";
    return {};
}
