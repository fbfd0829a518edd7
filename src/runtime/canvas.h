// What the game draws on. The window brings the real one; rules never need any.
#pragma once
#include "runtime/instance.h"

#include <cstdint>
#include <string>
#include <string_view>

struct Colour {
    std::uint32_t rgb = 0xffffff;
    double alpha = 1;
};

struct Box {
    double x = 0, y = 0, width = 0, height = 0;
    bool holds(double px, double py) const { return px >= x && py >= y && px < x + width && py < y + height; }
};

struct Pose {
    double frame = 0, angle = 0, xscale = 1, yscale = 1, alpha = 1;
    std::uint32_t tint = 0xffffff;
};
inline Pose pose_of(const Instance& it) {
    return {it.frame, it.angle, it.xscale, it.yscale, it.alpha, it.tint};
}

enum class Letters { small, medium, large };
enum class Align { left, centre, right };

struct Writing {
    Letters letters = Letters::medium;
    Colour colour = {};
    Align align = Align::left;
    double wrap = 0;       // width at which lines break; 0 is never
    Colour edge = {0, 0};  // a rim around the letters, which makes them readable on the field
    double spacing = 0;    // from the top of a line to that of the next; 0 is what suits the letters
};

class Canvas {
public:
    virtual ~Canvas() = default;

    // How far the display's moment lies between the last two logic frames, 0 to 1.
    double between = 1;
    Point place(const Instance& it) const {
        return {it.last_x + (it.x - it.last_x) * between, it.last_y + (it.y - it.last_y) * between};
    }
    // An object as it stands: its sprite, frame, angle, scale, tint and alpha.
    void instance(const Instance& it) {
        if (it.sprite) sprite(*it.sprite, place(it), pose_of(it));
    }

    virtual void sprite(const Sprite&, Point at, const Pose& = {}) = 0;
    virtual void box(const Box&, Colour, double radius = 0) = 0;
    virtual void frame(const Box&, Colour, double thickness = 2, double radius = 0) = 0;
    virtual void disc(Point centre, double radius, Colour) = 0;
    virtual void ring(Point centre, double radius, Colour, double thickness = 2) = 0;
    virtual void line(Point from, Point to, Colour, double thickness = 2) = 0;
    // `at` is the top of the first line: its left end, middle or right end, as the text is aligned.
    virtual void text(std::string_view, Point at, const Writing& = {}) = 0;
    virtual Point text_size(std::string_view, const Writing& = {}) = 0;

    // A vector drawing that is made by the game itself, a track's ground for instance. It is turned into
    // a picture once for each key and size; `svg` is only called then.
    virtual void drawing(std::string_view key, const Box&, std::string (*svg)(const void*),
                         const void* of) = 0;
};
