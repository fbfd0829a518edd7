#include "runtime/shapes.h"

#include "runtime/numbers.h"
#include "runtime/species.h"

#include <algorithm>

namespace {

// How far the shape reaches from its centre along a direction.
double reach(const Outline& shape, double x, double y) {
    return shape.half_width * std::fabs(shape.cosine * x - shape.sine * y) +
           shape.half_height * std::fabs(shape.sine * x + shape.cosine * y);
}

bool within(double dx, double dy, double reach) { return dx * dx + dy * dy <= reach * reach; }

bool disc_meets(Point centre, double radius, const Outline& shape) {
    double dx = centre.x - shape.centre.x, dy = centre.y - shape.centre.y;
    if (shape.disc) return within(dx, dy, radius + shape.radius());
    double along = dx * shape.cosine - dy * shape.sine, across = dx * shape.sine + dy * shape.cosine;
    return within(std::max(0.0, std::fabs(along) - shape.half_width),
                  std::max(0.0, std::fabs(across) - shape.half_height), radius);
}

// Two boxes are apart when a side of one of them has the whole other box beyond it.
bool boxes_meet(const Outline& a, const Outline& b) {
    double dx = b.centre.x - a.centre.x, dy = b.centre.y - a.centre.y;
    for (const Outline* sides : {&a, &b})
        for (int side = 0; side < 2; side++) {
            double x = side ? sides->sine : sides->cosine, y = side ? sides->cosine : -sides->sine;
            if (std::fabs(dx * x + dy * y) > reach(a, x, y) + reach(b, x, y)) return false;
        }
    return true;
}

}  // namespace

Outline outline(const Instance& it) {
    const Sprite& sprite = *it.sprite;
    double width = sprite.width * it.xscale, height = sprite.height * it.yscale;
    double touched = sprite.rim > 0 ? 1 - 2 * sprite.rim / sprite.width : 1;
    Outline shape{{it.x, it.y}, touched * std::fabs(width) / 2, touched * std::fabs(height) / 2};
    shape.disc = sprite.shape == Shape::disc;
    if (shape.disc && sprite.origin_x == 0.5 && sprite.origin_y == 0.5) return shape;
    if (it.angle != 0 && !it.species->upright) {
        if (it.angle == it.heading.of) it.turned = it.heading;
        it.turned.face(it.angle);
        shape.cosine = it.turned.cosine;
        shape.sine = it.turned.sine;
    }
    double dx = (0.5 - sprite.origin_x) * width, dy = (0.5 - sprite.origin_y) * height;
    shape.centre.x += dx * shape.cosine + dy * shape.sine;
    shape.centre.y += dy * shape.cosine - dx * shape.sine;
    return shape;
}

Outline outline_at(const Instance& it, Point place) {
    Outline moved = outline(it);
    moved.centre.x += place.x - it.x;
    moved.centre.y += place.y - it.y;
    return moved;
}

Box bounds(const Outline& shape) {
    double rx = shape.disc ? shape.radius() : reach(shape, 1, 0);
    double ry = shape.disc ? shape.radius() : reach(shape, 0, 1);
    return {shape.centre.x - rx, shape.centre.y - ry, 2 * rx, 2 * ry};
}

bool meet(const Outline& a, const Outline& b) {
    if (a.disc) return disc_meets(a.centre, a.radius(), b);
    if (b.disc) return disc_meets(b.centre, b.radius(), a);
    return boxes_meet(a, b);
}

bool touchable(const Instance& it) { return it.sprite && it.sprite->shape != Shape::none; }

Box bounds(const Instance& it) { return it.sprite ? bounds(outline(it)) : Box{it.x, it.y, 0, 0}; }

bool overlap(const Instance& a, const Instance& b) { return overlap_at(a, {a.x, a.y}, b); }

bool overlap_at(const Instance& a, Point place, const Instance& b) {
    if (!touchable(a) || !touchable(b)) return false;
    return meet(outline_at(a, place), outline(b));
}

double distance(const Instance& a, const Instance& b) { return std::hypot(a.x - b.x, a.y - b.y); }

double gap(const Instance& a, const Instance& b) { return gap(bounds(a), bounds(b)); }

double gap(const Box& first, const Box& second) {
    double dx = std::max({0.0, second.x - first.x - first.width, first.x - second.x - second.width});
    double dy = std::max({0.0, second.y - first.y - first.height, first.y - second.y - second.height});
    return std::sqrt(dx * dx + dy * dy);
}

bool circle_meets(Point centre, double radius, const Instance& it) {
    return touchable(it) && disc_meets(centre, radius, outline(it));
}

double distance_to_box(Point point, const Instance& it) {
    Box box = bounds(it);
    return std::hypot(std::max({0.0, box.x - point.x, point.x - box.x - box.width}),
                      std::max({0.0, box.y - point.y, point.y - box.y - box.height}));
}

double direction_to(const Instance& from, const Instance& to) {
    return direction_of(to.x - from.x, to.y - from.y);
}
