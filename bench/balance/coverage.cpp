#include "coverage.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

constexpr double stretch_length = 16;
constexpr double first_part = 0.3;  // of a lane
constexpr int cycles = 4;
constexpr int columns = field.width / tile_size, lines = field.height / tile_size, cells = columns * lines;

bool in_the_open(const Track& here, Point at) { return field.holds(at.x, at.y) && !here.in_tunnel(at); }

// What breaks near the exit gets through in pieces.
double weight_at(double progress) { return stretch_length * std::min(1.0, 0.4 + 2 * (1 - progress)); }

Point middle_of_cell(int cell) {
    return middle_of({field.x + cell % columns * tile_size, field.y + cell / columns * tile_size});
}

// 1 at the tower, 0 at the end of its range.
double nearness(Point tower, Point at, double range) {
    const double dx = at.x - tower.x, dy = at.y - tower.y;
    return std::max(0.0, 1 - (dx * dx + dy * dy) / (range * range));
}

// A boss is large, and so is hit from all over the range.
double hold_on_boss(double nearness) { return std::min(1.0, 2 * nearness); }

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
                open.push_back({lane.at(progress), weight_at(progress), progress});
    }
    constexpr double blast = 70;
    double most = 0;
    for (const auto& lane : stretches)
        for (const Stretch& it : lane)
            if (const double seen = sight_from(it.at, blast)[laps()] * it.weight; seen > most)
                most = seen, crossing = it.at;
}

// Near flonks are hit more often than far ones. A tower fires no faster for seeing more, so its worth grows
// more slowly than the length in its reach, and the lanes have to share it.
Coverage::Sight Coverage::sight_from(Point place, double range) const {
    Sight sight(sky() + 1);
    for (std::size_t lane = 0; lane < lanes(); lane++)
        for (const auto& [at, weight, progress] : stretches[lane]) {
            const double near = nearness(place, at, range);
            const double hold = shares[lane] * hold_on_boss(near) / stretches[lane].size();
            sight[lane] += shares[lane] * weight * near / range;
            sight[laps()] += hold;
            if (progress < first_part) sight[gate()] += hold / first_part;
        }
    const double all = std::accumulate(sight.begin(), sight.begin() + lanes(), 0.0);
    for (std::size_t lane = 0; all > 0 && lane < lanes(); lane++) sight[lane] /= std::pow(all, 0.3);
    for (int cell = 0; cell < cells; cell += 2)
        sight[sky()] += hold_on_boss(nearness(place, middle_of_cell(cell), range)) * 2 / cells;
    return sight;
}

const Coverage::View& Coverage::with(double range) {
    View& view = known[range];
    for (int cell = view.size(); cell < cells; cell++)
        view.push_back(sight_from(middle_of_cell(cell), range));
    return view;
}

std::size_t Coverage::cell_of(Point at) {
    const int column = std::clamp(static_cast<int>((at.x - field.x) / tile_size), 0, columns - 1);
    const int line = std::clamp(static_cast<int>((at.y - field.y) / tile_size), 0, lines - 1);
    return line * columns + column;
}
