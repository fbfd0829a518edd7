// Where an object can be touched, and the four distances of the game.
#pragma once
#include "runtime/canvas.h"
#include "runtime/species.h"

#include <cmath>

struct Outline {  // a disc, or a box that may be turned
    Point centre;
    double half_width, half_height;
    double cosine = 1, sine = 0;
    double radius = 0;                        // of a disc
    double reach(double x, double y) const {  // of the box, from its centre along a direction
        return half_width * std::fabs(cosine * x - sine * y) + half_height * std::fabs(sine * x + cosine * y);
    }
};

inline bool touchable(const Instance& it) { return it.sprite && it.sprite->shape != Shape::none; }

inline Outline outline(const Instance& it) {  // it must have a sprite
    const Sprite& sprite = *it.sprite;
    double width = sprite.width * it.xscale, height = sprite.height * it.yscale;
    double touched = sprite.rim > 0 ? 1 - 2 * sprite.rim / sprite.width : 1;
    Outline shape{{it.x, it.y}, touched * std::fabs(width) / 2, touched * std::fabs(height) / 2};
    const bool is_disc = sprite.shape == Shape::disc;
    if (is_disc) shape.radius = (shape.half_width + shape.half_height) / 2;
    if (is_disc && sprite.origin_x == 0.5 && sprite.origin_y == 0.5) return shape;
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

inline Box bounds(const Outline& shape) {  // the upright box around it
    const double along = std::fabs(shape.cosine), across = std::fabs(shape.sine);
    double rx = shape.radius > 0 ? shape.radius : shape.half_width * along + shape.half_height * across;
    double ry = shape.radius > 0 ? shape.radius : shape.half_width * across + shape.half_height * along;
    return {shape.centre.x - rx, shape.centre.y - ry, 2 * rx, 2 * ry};
}

Outline outline_at(const Instance&, Point);  // if it stood there

inline bool disc_meets(Point centre, double radius, const Outline& shape) {
    auto within = [](double dx, double dy, double reach) { return dx * dx + dy * dy <= reach * reach; };
    double dx = centre.x - shape.centre.x, dy = centre.y - shape.centre.y;
    if (shape.radius > 0) return within(dx, dy, radius + shape.radius);
    double along = dx * shape.cosine - dy * shape.sine, across = dx * shape.sine + dy * shape.cosine;
    return within(std::max(0.0, std::fabs(along) - shape.half_width),
                  std::max(0.0, std::fabs(across) - shape.half_height), radius);
}
bool boxes_meet(const Outline&, const Outline&);
inline bool meet(const Outline& a, const Outline& b) {
    if (a.radius > 0) return disc_meets(a.centre, a.radius, b);
    if (b.radius > 0) return disc_meets(b.centre, b.radius, a);
    return boxes_meet(a, b);
}

// No point of its picture is further from where it stands.
inline double extent(const Instance& it) {
    return it.sprite ? it.sprite->width * std::fabs(it.xscale) + it.sprite->height * std::fabs(it.yscale) : 0;
}

inline Box bounds(const Instance& it) { return it.sprite ? bounds(outline(it)) : Box{it.x, it.y, 0, 0}; }

bool overlap(const Instance&, const Instance&);                  // shape against shape
bool overlap_at(const Instance&, Point, const Instance& other);  // if it stood there

double distance(const Instance&, const Instance&);  // centre to centre
double gap(const Instance&, const Instance&);       // between the boxes, 0 when they touch
inline double gap(const Box& one, const Box& other) {
    double dx = std::max(0.0, std::max(other.x - one.x - one.width, one.x - other.x - other.width));
    double dy = std::max(0.0, std::max(other.y - one.y - one.height, one.y - other.y - other.height));
    return std::sqrt(dx * dx + dy * dy);
}
// Most are so far away that their box need not be worked out.
inline bool gap_below(const Instance& it, const Box& box, double reach) {
    const double too_far = reach + extent(it);
    const bool far = (it.x < box.x - too_far) | (it.x > box.x + box.width + too_far) |
                     (it.y < box.y - too_far) | (it.y > box.y + box.height + too_far);
    return !far && gap(bounds(it), box) < reach;
}
bool circle_meets(Point centre, double radius, const Instance&);  // circle against shape
double distance_to_box(Point, const Instance&);                   // point to box, 0 inside

double direction_to(const Instance& from, const Instance& to);
