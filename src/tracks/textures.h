// How grounds are strewn and paths are laid: the small marks that tell grass from steel at a glance.
#pragma once
#include "runtime/dice.h"
#include "runtime/numbers.h"
#include "tracks/svg.h"
#include "tracks/track.h"

#include <functional>

constexpr Box whole_view{0, 0, 1024, 576};
constexpr double path_width = 32;
constexpr std::string_view shadow = "#10142c";

// The piece of ground that is being marked: a box, or only what an area holds of it.
struct Plot {
    Dice& dice;
    Box box;
    const Area* area = nullptr;

    double right() const { return box.x + box.width; }
    double bottom() const { return box.y + box.height; }
    bool has_room(Point, double room) const;

    // Calls put(corner) for each square of a grid over the box.
    template <class Put>
    void squares(double pitch, Put put) const {
        for (double y = box.y; y < bottom() - 1; y += pitch)
            for (double x = box.x; x < right() - 1; x += pitch) put(Point{x, y});
    }
    // Calls put(place) at a random place in each square, if a mark has so much room around it there.
    template <class Put>
    void scatter(double pitch, double room, Put put) const {
        squares(pitch, [&](Point corner) {
            Point p{corner.x + dice.below(pitch), corner.y + dice.below(pitch)};
            if (has_room(p, room)) put(p);
        });
    }
};

// Small marks all over the ground, so that it is no plain colour yet still looks free to build on.
struct GroundLook {
    std::string_view main, light, dark;
    void (*strew)(Sheet&, const GroundLook&, const Plot&);
    std::string_view mark, spark;
};

namespace strewn {
using Marks = void(Sheet&, const GroundLook&, const Plot&);
Marks tufts, ripples, stars, cracks, leaves, flakes, puffs, traces, setts, glaze, stalks;
Marks slabs, plates, boards, rows, mat, grid, checks;  // these fill their whole box
}  // namespace strewn

struct PathLook {
    void (*lay)(Sheet&, const Track&, const PathLook&, Dice&);
    std::string_view edge, main, light, mark;
};

namespace laid {
using Surface = void(Sheet&, const Track&, const PathLook&, Dice&);
Surface dust, cobbles, planks, rails, belt, glow, stream, ice, tarmac, ribbon, slabs;
}  // namespace laid

// Somewhere on a path, looking along it.
struct Mark {
    Point at;
    double angle = 0;
    Point off(double along, double across) const {
        double c = std::cos(radians(angle)), s = std::sin(radians(angle));
        return {at.x + along * c + across * s, at.y - along * s + across * c};
    }
    bool near(const Mark& other, double distance) const {
        double dx = other.at.x - at.x, dy = other.at.y - at.y;
        return dx * dx + dy * dy < distance * distance;
    }
    std::vector<Point> plank(double length, double width) const {
        return {off(-length / 2, -width / 2), off(length / 2, -width / 2), off(length / 2, width / 2),
                off(-length / 2, width / 2)};
    }
};

Mark mark_on(const Route&, double distance);  // so far from its start

// The middle of all lanes, to be stroked: where they lie open, or where `shown` says.
Pen way_of(const Track&);
Pen way_of(const Track&, const std::function<bool(Point)>& shown);

// Marks along all open lanes, once where lanes share the ground or cross.
std::vector<Mark> along_lanes(const Track&, double spacing);
