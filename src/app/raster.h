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

// Turned and stretched with soft edges, for renderers that do neither well. The point x, y of the source
// keeps its place; afterwards it says where that is in the result.
Pixels turned(const Pixels&, double angle, double xscale, double yscale, std::uint32_t tint, double& x,
              double& y);
