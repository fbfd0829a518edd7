#include "app/atlas.h"

#include <algorithm>

bool Atlas::place(Page& page, SDL_Rect& part) const {
    if (page.x + part.w > width) page.x = 0, page.y += page.row, page.row = 0;
    if (page.y + part.h > height || part.w > width) return false;
    part.x = page.x, part.y = page.y;
    page.x += part.w;
    page.row = std::max(page.row, part.h);
    return true;
}

bool Atlas::add(SDL_Surface* surface, Piece& piece) {
    piece.part = {0, 0, surface->w, surface->h};
    if (pages.empty() || !place(pages.back(), piece.part)) {
        if (pages.size() == most_pages || surface->w > width || surface->h > height) return false;
        SDL_Texture* texture =
            SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
        pages.push_back({Texture(texture)});
        place(pages.back(), piece.part);
    }
    piece.page = pages.back().texture.get();
    SDL_UpdateTexture(piece.page, &piece.part, surface->pixels, surface->pitch);
    return true;
}

void Atlas::clear() { pages.clear(); }
