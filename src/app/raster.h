// Vector drawings become pixels here.
#pragma once
#include <SDL_surface.h>
#include <cstdint>
#include <memory>
#include <string>

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Pixels = std::unique_ptr<SDL_Surface, FreeSurface>;  // 32 bits each: alpha, red, green, blue

Pixels blank(int width, int height);
Pixels rasterise(const std::string& svg, int width, int height);
Pixels trimmed(Pixels, double& x, double& y);  // without empty edges; x, y moves along
