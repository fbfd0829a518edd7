#include "runtime/nearby.h"

#include "runtime/shapes.h"

void Squares::sort(const MemberList& list) {
    known = list.entries.size();
    shifts = list.shifts;
    unsorted.resize(known);
    spots.resize(known);
    Point least, most;
    double reach = 0;
    for (std::uint32_t place = 0; place < unsorted.size(); place++) {
        list.fetch_ahead_of<lines_for::Size>(place);
        Instance& it = *list.entries[place].it;
        unsorted[place] = {it.x, it.y, &it, place};
        least = {std::min(least.x, it.x), std::min(least.y, it.y)};
        most = {std::max(most.x, it.x), std::max(most.y, it.y)};
        reach = std::max(reach, extent(it));
    }
    widest = reach;
    left = least.x;
    top = least.y;

    // A few are quicker to look at than to sort, and one far outside must not make the field endless.
    constexpr std::size_t few = 12;
    const int across = known <= few ? 1 : 512;
    columns = square(most.x - left, across) + 1;
    rows = square(most.y - top, across) + 1;

    begins.assign(static_cast<std::size_t>(columns) * rows + 1, 0);
    for (Spot& spot : unsorted)
        begins[spot.square = square(spot.y - top, rows) * columns + square(spot.x - left, columns)]++;
    std::uint32_t filled = 0;
    for (std::uint32_t& size : begins) filled = size += filled;  // now each names its end
    for (std::size_t n = known; n-- > 0;) spots[--begins[unsorted[n].square]] = unsorted[n];
}

// Whether a spot is within is too even a chance to be worth a branch: each is written down, and stays if it
// is.
void Squares::find(const MemberList& list, Point centre, double radius, std::vector<Instance*>& found) {
    if (places.size() <= list.entries.size()) places.resize(2 * list.entries.size() + 1);
    std::uint32_t* end = places.data();
    visit(list, centre, radius, [&](const Spot& spot, bool within) {
        *end = spot.place;
        end += within;
        return false;
    });
    for (std::uint32_t place : sorter.once_each_in_order({places.data(), end}, list.entries.size()))
        found.push_back(list.entries[place].it);
}

void Squares::gather(const MemberList& list, Point centre, double radius, std::vector<Instance*>& found) {
    if (gathered.size() <= list.entries.size()) gathered.resize(2 * list.entries.size() + 1);
    Instance** end = gathered.data();
    visit(list, centre, radius, [&](const Spot& spot, bool within) {
        *end = spot.it;
        end += within;
        return false;
    });
    found.assign(gathered.data(), end);
}
