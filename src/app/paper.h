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
    struct FreeRenderer {
        void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
    };
    Pixels pixels;
    std::unique_ptr<SDL_Renderer, FreeRenderer> renderer;
    std::unique_ptr<Painter> brush;
};
