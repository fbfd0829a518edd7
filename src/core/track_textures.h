// How grounds are strewn and paths are laid: the small marks that tell grass from steel at a glance.
#pragma once
#include "core/svg.h"
#include "core/track.h"
#include "core/track_themes.h"
#include "runtime/dice.h"
#include "runtime/numbers.h"

constexpr Box view{0, 0, 1024, 576};
constexpr double path_width = 32;

void strew(Sheet&, const GroundLook&, Dice&);
void lay(Sheet&, const Track&, const PathLook&, Dice&);

// Somewhere on a path, looking along it.
struct Mark {
    Point at;
    double angle = 0;
    Point off(double along, double across) const {
        double c = std::cos(radians(angle)), s = std::sin(radians(angle));
        return {at.x + along * c + across * s, at.y - along * s + across * c};
    }
    std::vector<Point> plank(double length, double width) const {
        return {off(-length / 2, -width / 2), off(length / 2, -width / 2), off(length / 2, width / 2),
                off(-length / 2, width / 2)};
    }
};

// The middle of all lanes where they lie open, to be stroked.
Pen way_of(const Track&);

// Marks along all open lanes, once where lanes share the ground or cross.
std::vector<Mark> along_lanes(const Track&, double spacing);

// Calls put(place) once for each square of the view, at a random place in it.
template <class Put>
void scatter(Dice& dice, double pitch, Put put) {
    for (double y = view.y; y < view.height; y += pitch)
        for (double x = view.x; x < view.width; x += pitch)
            put(Point{x + dice.below(pitch), y + dice.below(pitch)});
}
