/*
 * Builds waves out of groups, checks them and plays them flonk by flonk. `wave_of` works out the
 * end and the pay, `fault_in` tells why a wave could not be played, and `WaveTimeline` sorts the
 * flonks of all groups into one list of moments. At each moment `send_next` sends the flonk of the
 * same index, and at the last one it ends the wave with its pay.
 */
#include "spawner/waves.h"

#include "core/sender.h"
#include "enemies/exit.h"
#include "enemies/layers.h"
#include "runtime/numbers.h"
#include "spawner/spawner.h"

#include <algorithm>
#include <map>

namespace {

constexpr double breath = 30;            // from the last flonk to the end of sending
constexpr double longest = 2 * 60 * 30;  // two minutes at normal speed

void send_next(Game& g, Instance& sender, std::size_t moment) {
    const auto& timeline = static_cast<const WaveTimeline&>(*sender.timeline);
    // There is one moment more than there are flonks, so this test has to come before the index,
    // which would run past the end.
    if (moment == timeline.flonks.size()) return wave_end(g, timeline.cash);
    const Group& it = timeline.flonks[moment];
    if (it.kind)
        bring(g, *it.kind, it.layer, it.from, it.pool < brimful ? it.pool : 0);
    else
        emit(g, sender, {it.layer, it.type, it.pool});
}

// The spawner takes any small number for a colour, so the table of layers has to know it too.
bool names_a_flonk(const Group& group) {
    return group.kind || (layer_row(group.layer) && kind_sent(group.layer, group.type));
}

const char* fault_in(const Group& group, double end) {
    if (!names_a_flonk(group)) return "names no flonk";
    if (group.amount < 1 || group.frame < 0 || group.delay < 0) return "never comes";
    if (group.pool <= 0) return "has an empty pool";
    if (group.last_frame() >= end) return "is still coming when the wave ends";
    return nullptr;
}

}  // namespace

Wave wave_of(std::vector<Group> groups, double cash_per_layer) {
    Wave wave{.groups = std::move(groups)};
    // {300, 12, camo, green, 20} sends its last flonk at 300 + 11 * 20 = 520, so the wave ends at
    // 550 or later.
    for (const Group& group : wave.groups) wave.end = std::max(wave.end, group.last_frame() + breath);
    wave.cash = round_half_up(layers_in(wave.groups) * cash_per_layer);
    return wave;
}

double layers_in(const std::vector<Group>& groups) {
    double layers = 0;
    // A wave of named kinds alone comes to 0 layers, so `wave_of` gives it no cash and `fault_in`
    // turns it down.
    for (const Group& group : groups) layers += group.kind ? 0 : group.amount * lives_of(group.layer);
    return layers;
}

std::string fault_in(const Wave& wave) {
    if (wave.groups.empty()) return "it sends nobody";
    if (wave.end <= 0) return "it has no end";
    if (wave.end > longest) return "it is longer than two minutes";
    for (std::size_t n = 0; n < wave.groups.size(); n++)
        if (const char* fault = fault_in(wave.groups[n], wave.end))
            return "group " + std::to_string(n + 1) + " " + fault;
    return wave.cash > 0 ? "" : "it pays nothing";
}

WaveTimeline::WaveTimeline(const Wave& wave) : Timeline{.at = {}, .run = send_next}, cash(wave.cash) {
    // Flonks of the same frame keep the order of their groups. Three from frame 0 and two from
    // frame 10, both every 20, give 0, 10, 20, 30, 40, and with `wave_of` the end at 70.
    std::multimap<double, Group> by_frame;
    for (const Group& group : wave.groups)
        for (int n = 0; n < group.amount; n++) by_frame.emplace(group.frame_of(n), group);
    for (const auto& [frame, flonk] : by_frame) {
        at.push_back(frame);
        flonks.push_back(flonk);
    }
    at.push_back(wave.end);
}
