/*
 * Paints into a surface of its own through a software renderer, and flushes that renderer before
 * pixels are read or saved, because SDL may hold painting back until then.
 */
#include "app/paper.h"

#include <SDL_image.h>
#include <stdexcept>

Paper::Paper(int width, int height)
    : pixels(blank(width, height)),
      renderer(SDL_CreateSoftwareRenderer(pixels.get())),
      brush(std::make_unique<Painter>(renderer.get(), pixels.get())) {
    brush->fit(width, height);
    brush->begin();
}

std::uint32_t Paper::pixel(int x, int y) {
    SDL_RenderFlush(renderer.get());
    // The mask takes off the top byte, which is no part of the colour.
    return row_of(*pixels, y)[x] & 0xffffff;
}

void Paper::save(const std::string& file) {
    SDL_RenderFlush(renderer.get());
    if (IMG_SavePNG(pixels.get(), file.c_str()) != 0)
        throw std::runtime_error(file + " cannot be written: " + IMG_GetError());
}
