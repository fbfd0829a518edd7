#include "runtime/nearby.h"

#include "runtime/cells.h"

#include <bit>
#include <cmath>

std::size_t Squares::square(double x, double y) const {
    return static_cast<std::size_t>(cell(y - top, rows)) * columns + cell(x - left, columns);
}

void Squares::sort(const MemberList& list) {
    known = list.entries.size();
    shifts = list.shifts;
    left = top = widest = 0;
    double right = 0, bottom = 0;
    for (auto [id, it] : list.entries) {
        left = std::min(left, it->x);
        right = std::max(right, it->x);
        top = std::min(top, it->y);
        bottom = std::max(bottom, it->y);
        if (it->sprite)
            widest = std::max(widest, it->sprite->width * std::fabs(it->xscale) +
                                          it->sprite->height * std::fabs(it->yscale));
    }
    constexpr int most = 512;  // across: one object far outside must not make the field endless
    columns = cell(right - left, most) + 1;
    rows = cell(bottom - top, most) + 1;

    begins.assign(static_cast<std::size_t>(columns) * rows + 1, 0);
    for (auto [id, it] : list.entries) begins[square(it->x, it->y)]++;
    std::uint32_t filled = 0;
    for (std::uint32_t& size : begins) filled = size += filled;  // now each names its end
    spots.resize(known);
    for (std::size_t place = known; place-- > 0;) {
        const Instance& it = *list.entries[place].it;
        spots[--begins[square(it.x, it.y)]] = {it.x, it.y, static_cast<std::uint32_t>(place)};
    }
    marked.assign(known / 64 + 1, 0);
}

void Squares::find(const MemberList& list, Point centre, double radius, std::vector<Instance*>& found) {
    auto within = [&](double x, double y) {
        double dx = x - centre.x, dy = y - centre.y;
        return dx * dx + dy * dy <= radius * radius;
    };
    int first = cell(centre.x - radius - left, columns), last = cell(centre.x + radius - left, columns);
    int bottom = cell(centre.y + radius - top, rows);
    for (int row = cell(centre.y - radius - top, rows); row <= bottom; row++)
        for (std::uint32_t n = begins[row * columns + first]; n < begins[row * columns + last + 1]; n++)
            if (within(spots[n].x, spots[n].y))
                marked[spots[n].place / 64] |= std::uint64_t{1} << spots[n].place % 64;
    for (std::size_t word = 0; word < marked.size(); word++)
        for (; marked[word]; marked[word] &= marked[word] - 1)
            found.push_back(list.entries[word * 64 + std::countr_zero(marked[word])].it);
    for (auto [id, it] : std::span(list.entries).subspan(known))
        if (within(it->x, it->y)) found.push_back(it);
}
