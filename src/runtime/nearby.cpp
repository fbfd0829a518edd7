/*
 * Sorts the living into squares by their centres and records the widest extent, by which searches
 * for shapes are widened.
 */
#include "runtime/nearby.h"

#include "runtime/shapes.h"

void Crowd::survey(const MemberList& list, double width, double height) {
    // Entries added after these are asked one by one until the next survey.
    known = list.entries.size();
    shifts = list.shifts;
    widest = 0;
    squares.clear(width, height);
    for (Instance& it : Members(list)) {
        squares.add({it.x, it.y, 0, 0}, {it.x, it.y, &it});
        widest = std::max(widest, extent(it));
    }
}
