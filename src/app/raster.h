// Vector drawings become pixels here.
#pragma once
#include <SDL_surface.h>
#include <cstdint>
#include <memory>
#include <string>

template <auto free>
struct Free {
    void operator()(auto* thing) const { free(thing); }
};
using Pixels = std::unique_ptr<SDL_Surface, Free<SDL_FreeSurface>>;  // 32 bits each: alpha, red, green, blue

inline long area(const Pixels& it) { return it ? long{it->w} * it->h : 0; }
inline std::uint32_t* row_of(const SDL_Surface& it, int y) {
    return static_cast<std::uint32_t*>(it.pixels) + y * (it.pitch / 4);
}

Pixels blank(int width, int height);
Pixels rasterise(const std::string& svg, int width, int height);  // width 0: in proportion
Pixels trimmed(Pixels, double& x, double& y);                     // without empty edges; x, y moves along
