// Many small pictures on few large textures, so that the screen is drawn in few strokes.
#pragma once
#include "app/easel.h"

#include <vector>

class Atlas {
public:
    Atlas(SDL_Renderer* renderer, int width, int height, std::size_t most_pages)
        : renderer(renderer), width(width), height(height), most_pages(most_pages) {}

    struct Piece {
        SDL_Texture* page = nullptr;
        SDL_Rect part{};
    };
    // False when there is no room left: then forget all pieces, `clear`, and begin anew.
    bool add(SDL_Surface*, Piece&);
    void clear();

private:
    struct Page {
        Texture texture;
        int x = 0, y = 0, row = 0;  // the next free place, and how high its row is
    };
    bool place(Page&, SDL_Rect&) const;

    SDL_Renderer* renderer;
    int width, height;  // of a page
    std::size_t most_pages;
    std::vector<Page> pages;
};
