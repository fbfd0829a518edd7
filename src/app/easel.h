// Where a picture is painted: by a renderer, or straight onto its pixels where there is no graphics card.
#pragma once
#include "app/raster.h"

#include <SDL_render.h>

struct Easel {
    SDL_Renderer* renderer;
    SDL_Surface* pixels = nullptr;  // nullptr: only the renderer can reach them
    SDL_Rect view{};                // where among them the game is seen

    // The pixels, with everything on them that the renderer has been asked to paint.
    SDL_Surface& dry() const {
        SDL_RenderFlush(renderer);
        return *pixels;
    }

    // How many pixels of what has been rasterised are kept for it, here and on the graphics card: as many as
    // a field full of different towers shows in a second.
    long room() const { return 10L * view.w * view.h; }
};

using Texture = std::unique_ptr<SDL_Texture, Free<SDL_DestroyTexture>>;
