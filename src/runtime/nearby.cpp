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
    marked.resize(list.entries.size() / 64 + 1);
    visit(list, centre, radius, [&](std::size_t place, bool within) {
        marked[place / 64] |= std::uint64_t{within} << place % 64;
        return false;
    });
    for (std::size_t word = 0; word < marked.size(); word++)
        for (; marked[word]; marked[word] &= marked[word] - 1)
            found.push_back(list.entries[word * 64 + std::countr_zero(marked[word])].it);
}
