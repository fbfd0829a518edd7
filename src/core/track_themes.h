// What the places of the game are made of: the colours and textures of grounds, paths, waters and rocks.
#pragma once
#include "runtime/canvas.h"

#include <string_view>

// Small marks all over the ground, so that it is no plain colour yet still looks free to build on.
enum class Strewn {
    tufts,
    ripples,
    slabs,
    plates,
    boards,
    stars,
    cracks,
    leaves,
    flakes,
    puffs,
    rows,
    traces,
    mat,
    grid
};
// What the path is laid with.
enum class Laid { dust, cobbles, planks, rails, belt, glow, stream, ice, tarmac, ribbon, slabs };

struct GroundLook {
    std::string_view main, light, dark;
    Strewn strewn;
    std::string_view mark, spark;
};

struct PathLook {
    Laid laid;
    std::string_view edge, main, light, mark;
};

struct BridgeLook {
    std::string_view beams, boards;
};

struct Theme {
    std::string_view name;
    GroundLook ground;
    PathLook path;
    BridgeLook bridge;
    std::string_view roof;  // over tunnels; none: gates of their own stand there
    Colour sun, dusk;       // the light from the upper left, and what gathers far from it
};

struct AreaLook {  // of water and solid ground
    std::string_view name;
    std::string_view rim, main, deep, shine;
    double rise = 0;  // how high solid ground stands; 0 is a pit
};

const Theme& theme(std::string_view name);         // throws when there is none
const AreaLook& area_look(std::string_view name);  // the same
