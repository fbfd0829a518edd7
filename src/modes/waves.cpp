#include "modes/waves.h"

#include "core/sender.h"
#include "spawner/spawner.h"

#include <algorithm>

namespace {

void send_next(Game& g, Instance& sender, std::size_t moment) {
    const auto& timeline = static_cast<const WaveTimeline&>(*sender.timeline);
    if (const Group* group = timeline.groups[moment])
        emit(g, sender, {group->layer, group->type, group->pool});
    else
        end_wave(g, timeline.wave->cash);
}

}  // namespace

WaveTimeline::WaveTimeline(const Wave& wave) : Timeline{.at = {}, .run = send_next}, wave(&wave) {
    std::vector<std::pair<double, const Group*>> moments;
    for (const Group& group : wave.groups)
        for (int n = 0; n < group.amount; n++) moments.emplace_back(group.frame + n * group.delay, &group);
    std::ranges::stable_sort(moments, {}, &std::pair<double, const Group*>::first);
    moments.emplace_back(wave.end, nullptr);
    for (auto [frame, group] : moments) {
        at.push_back(frame);
        groups.push_back(group);
    }
}

std::string fault_in(const Wave& wave) {
    if (wave.groups.empty()) return "sends nobody";
    if (wave.cash <= 0) return "is worth nothing";
    for (const Group& group : wave.groups) {
        if (group.amount < 1 || group.frame < 0 || group.delay < 0) return "has a group that never comes";
        if (group.frame + (group.amount - 1) * group.delay >= wave.end) return "ends before its last flonk";
    }
    return {};
}
