// Puts a picture onto pixels, turned, stretched and tinted. SDL does that slowly and roughly where there is
// no graphics card.
#pragma once
#include "app/raster.h"

#include <vector>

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

// What a stamp leaves, to be put down again and again: that is several times as fast.
class Print {
public:
    explicit Print(Stamp);
    void put(SDL_Surface& onto, const SDL_Rect& within, int x, int y, double alpha) const;
    long size() const { return std::ssize(pixels); }

private:
    struct Row {  // without its empty ends
        int x, y, length, first;
    };
    int origin_x, origin_y;
    std::vector<Row> rows;
    std::vector<std::uint32_t> pixels;
};
