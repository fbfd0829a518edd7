// Plain shapes of one colour, in pixels of the view. Their edges fade over one pixel.
#pragma once
#include "app/easel.h"
#include "runtime/canvas.h"

#include <limits>

struct Rounded {  // a box, a frame, a disc or a ring
    static constexpr double solid = std::numeric_limits<double>::infinity();

    Point middle;
    double half_width, half_height;
    double radius;     // of its corners
    double thickness;  // from its edge inward
};

struct Band {
    Point from, to;
    double thickness;
};

SDL_Color colour(Colour);
void clear(const Easel&, Colour);  // also around the view
void paint(const Easel&, Rounded, Colour);
void paint(const Easel&, const Band&, Colour);
