// Many small pictures on few large textures, so that the screen is drawn in few strokes.
#pragma once
#include "app/easel.h"

#include <deque>

class Atlas {
public:
    explicit Atlas(const Easel& easel) : easel(easel) {}

    struct Piece {
        long page = -1;  // counted from the first there ever was
        SDL_Rect part{};
    };
    // Where the piece is. If need be it is put there: on a fresh page, in place of the oldest, when all are
    // full.
    SDL_Texture* page_of(Piece&, const SDL_Surface&);

private:
    struct Page {
        Texture texture;
        int x = 0, y = 0, row = 0;  // the next free place, and how high its row is
    };
    static bool place(Page&, SDL_Rect&);
    void turn_page();

    const Easel& easel;
    std::deque<Page> pages;
    long gone = 0;  // pages before these
};
