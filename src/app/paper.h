// A canvas without a window: it paints a picture that can be looked at and saved.
#pragma once
#include "app/painter.h"

class Paper {
public:
    Paper(int width, int height);

    Painter& painter() { return *brush; }
    int width() const { return pixels->w; }
    int height() const { return pixels->h; }
    std::uint32_t pixel(int x, int y);   // its colour, 0xrrggbb
    void save(const std::string& file);  // as PNG; throws when that fails

private:
    Pixels pixels;
    std::unique_ptr<SDL_Renderer, Free<SDL_DestroyRenderer>> renderer;
    std::unique_ptr<Painter> brush;
};
