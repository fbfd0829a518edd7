/*
 * Turns SVG text into ARGB surfaces and cuts away their transparent margins. rasterise converts
 * what the loader gives to ARGB8888, so that row_of can read whole words and empty finds the alpha
 * in the top byte. trimmed takes over a surface and returns a new one.
 */
#include "app/raster.h"

#include <SDL_image.h>
#include <algorithm>
#include <stdexcept>

namespace {

bool empty(const Pixels& pixels, int x, int y, int width, int height) {
    for (int line = y; line < y + height; line++)
        for (int n = x; n < x + width; n++)
            if (row_of(*pixels, line)[n] >> 24) return false;
    return true;
}

}  // namespace

Pixels blank(int width, int height) {
    return Pixels(SDL_CreateRGBSurfaceWithFormat(0, std::max(width, 1), std::max(height, 1), 32,
                                                 SDL_PIXELFORMAT_ARGB8888));
}

Pixels rasterise(const std::string& svg, int width, int height) {
    SDL_RWops* text = SDL_RWFromConstMem(svg.data(), svg.size());
    Pixels drawn(IMG_LoadSizedSVG_RW(text, width, height));
    SDL_RWclose(text);
    if (!drawn) throw std::runtime_error(std::string("a drawing cannot be read: ") + IMG_GetError());
    return Pixels(SDL_ConvertSurfaceFormat(drawn.get(), SDL_PIXELFORMAT_ARGB8888, 0));
}

Pixels trimmed(Pixels all, double& x, double& y) {
    // Each loop stops at one pixel, so a wholly transparent picture still yields a surface of 3 by
    // 3.
    SDL_Rect kept{0, 0, all->w, all->h};
    while (kept.h > 1 && empty(all, 0, kept.y, all->w, 1)) kept.y++, kept.h--;
    while (kept.h > 1 && empty(all, 0, kept.y + kept.h - 1, all->w, 1)) kept.h--;
    while (kept.w > 1 && empty(all, kept.x, kept.y, 1, kept.h)) kept.x++, kept.w--;
    while (kept.w > 1 && empty(all, kept.x + kept.w - 1, kept.y, 1, kept.h)) kept.w--;
    // One empty pixel stays all around: soft edges need it.
    Pixels result = blank(kept.w + 2, kept.h + 2);
    SDL_Rect inside{1, 1, kept.w, kept.h};
    // Blending would weigh the colours with their alpha; this copies all four channels unchanged.
    SDL_SetSurfaceBlendMode(all.get(), SDL_BLENDMODE_NONE);
    SDL_BlitSurface(all.get(), &kept, result.get(), &inside);
    // With five empty columns cut off, a point at 20 moves to 16, since column 5 lands in column
    // 1.
    x -= kept.x - 1;
    y -= kept.y - 1;
    return result;
}
