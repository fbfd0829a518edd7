/*
 * Tests and measures objects by outlines worked out from their place, scale and angle on each
 * call. The tests refuse objects that cannot be touched, while the distances accept them and take
 * one without a sprite as a point.
 */
#include "runtime/shapes.h"

#include "runtime/numbers.h"

#include <algorithm>

// Two boxes are apart when a side of one of them has the whole other box beyond it.
bool boxes_meet(const Outline& a, const Outline& b) {
    double dx = b.centre.x - a.centre.x, dy = b.centre.y - a.centre.y;
    for (const Outline* sides : {&a, &b})
        for (int side = 0; side < 2; side++) {
            // The directions of the box's own sides, turned counter-clockwise while y grows
            // downward: at 90 degrees (1, 0) becomes (0, -1).
            double x = side ? sides->sine : sides->cosine, y = side ? sides->cosine : -sides->sine;
            // Boxes that just touch still meet.
            if (std::fabs(dx * x + dy * y) > a.reach(x, y) + b.reach(x, y)) return false;
        }
    return true;
}

Outline outline_at(const Instance& it, Point place) {
    Outline moved = outline(it);
    moved.centre.x += place.x - it.x;
    moved.centre.y += place.y - it.y;
    return moved;
}

bool overlap(const Instance& a, const Instance& b) { return overlap_at(a, {a.x, a.y}, b); }

bool overlap_at(const Instance& a, Point place, const Instance& b) {
    // outline reads the sprite, so this has to come first.
    if (!touchable(a) || !touchable(b)) return false;
    return meet(outline_at(a, place), outline(b));
}

double distance(const Instance& a, const Instance& b) { return std::hypot(a.x - b.x, a.y - b.y); }

double gap(const Instance& a, const Instance& b) { return gap(bounds(a), bounds(b)); }

bool circle_meets(Point centre, double radius, const Instance& it) {
    return touchable(it) && disc_meets(centre, radius, outline(it));
}

double distance_to_box(Point point, const Instance& it) {
    return gap(Box{point.x, point.y, 0, 0}, bounds(it));
}

double direction_to(const Instance& from, const Instance& to) {
    return direction_of(to.x - from.x, to.y - from.y);
}
