#include "coverage.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

constexpr double stretch_length = 12;
constexpr int cycles = 4;

bool in_the_open(const Track& here, Point at) {
    return field.holds(at.x, at.y) &&
           std::ranges::none_of(here.tunnels, [&](const Box& tunnel) { return tunnel.holds(at.x, at.y); });
}

// What breaks near the exit gets through in pieces.
double weight_at(double progress) { return stretch_length * std::min(1.0, 0.4 + 2 * (1 - progress)); }

}  // namespace

Coverage::Coverage(const Track& here) {
    for (const Route& lane : here.lanes) {
        double turns = 0;
        for (int cycle = 1; cycle <= cycles; cycle++)
            for (int taken = 0; taken < here.cycled; taken++) turns += here.lane(taken, cycle) == &lane;
        if (turns == 0) continue;
        shares.push_back(turns / (cycles * here.cycled));
        auto& open = stretches.emplace_back();
        for (double progress = 0; progress < 1; progress += stretch_length / lane.length())
            if (in_the_open(here, lane.at(progress)))
                open.push_back({lane.at(progress), weight_at(progress)});
    }
}

// Near flonks are hit more often than far ones. A tower fires no faster for seeing more, so its worth grows
// more slowly than the length in its reach, and the lanes have to share it.
const std::vector<double>& Coverage::of(Point place, double range) {
    std::vector<double>& worth = known[{place.x, place.y, range}];
    if (!worth.empty()) return worth;
    for (std::size_t lane = 0; lane < lanes(); lane++) {
        double reached = 0;
        for (const auto& [at, weight] : stretches[lane]) {
            const double dx = (at.x - place.x) / range, dy = (at.y - place.y) / range;
            reached += weight * std::max(0.0, 1 - dx * dx - dy * dy);
        }
        worth.push_back(reached / range * shares[lane]);
    }
    const double all = std::accumulate(worth.begin(), worth.end(), 0.0);
    if (all > 0)
        for (double& part : worth) part /= std::pow(all, 0.3);
    return worth;
}
