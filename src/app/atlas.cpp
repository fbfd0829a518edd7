/*
 * Packs pictures into square textures row by row, and gives back the texture that holds a piece.
 * When the newest page is full another is opened, and the oldest are dropped first if too many are
 * held.
 */
#include "app/atlas.h"

#include <algorithm>

constexpr int across = 2048;  // pixels of a page, both ways

bool Atlas::place(Page& page, SDL_Rect& part) {
    if (page.x + part.w > across) page.x = 0, page.y += page.row, page.row = 0;
    if (page.y + part.h > across) return false;
    part.x = page.x, part.y = page.y;
    page.x += part.w;
    page.row = std::max(page.row, part.h);
    return true;
}

void Atlas::turn_page() {
    // With room() at 10,000,000, 10,000,000 / 4,194,304 gives 2, so at most four pages stay.
    const long most = 2 + easel.room() / (across * across);
    for (; std::ssize(pages) >= most; gone++) pages.pop_front();
    SDL_Texture* texture =
        SDL_CreateTexture(easel.renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, across, across);
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    pages.push_back({Texture(texture)});
}

SDL_Texture* Atlas::page_of(Piece& piece, const SDL_Surface& picture) {
    // A new piece has page -1, below `gone` even when that is 0, so it is placed like one whose
    // page was dropped.
    if (piece.page < gone) {
        piece.part = {0, 0, picture.w, picture.h};
        if (pages.empty() || !place(pages.back(), piece.part)) turn_page(), place(pages.back(), piece.part);
        piece.page = gone + std::ssize(pages) - 1;
        SDL_UpdateTexture(pages.back().texture.get(), &piece.part, picture.pixels, picture.pitch);
    }
    return pages[piece.page - gone].texture.get();
}
