// Puts a picture onto pixels, turned, stretched and tinted. SDL does that slowly and roughly where there is
// no graphics card.
#pragma once
#include "app/raster.h"

// Weighs its colours with their alpha, as `stamp` needs them.
void premultiply(SDL_Surface&);

struct Stamp {
    const SDL_Surface& picture;  // with an empty rim
    double origin_x, origin_y;   // the point of it that comes to lie
    double x, y;                 // here
    double angle = 0, xscale = 1, yscale = 1, alpha = 1;
    std::uint32_t tint = 0xffffff;
    bool rough = false;  // the nearest pixel will do
};

// Tells how many pixels it has covered.
long stamp(SDL_Surface& onto, const SDL_Rect& within, const Stamp&);
