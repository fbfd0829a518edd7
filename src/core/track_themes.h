// What the places of the game are made of: the colours and textures of grounds, paths, waters and rocks.
#pragma once
#include <string_view>

// Small marks strewn over the ground, so that it is no plain colour yet still looks free to build on.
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
    mat
};
// What the path is laid with.
enum class Laid { dust, cobbles, planks, rails, belt, glow, stream, ice, tarmac, ribbon, slabs };

struct GroundLook {
    const char *main, *light, *dark;
    Strewn strewn;
    const char *mark, *spark;  // colours of the strewn marks
};

struct PathLook {
    Laid laid;
    const char *edge, *main, *light, *mark;
};

struct Theme {
    const char* name;
    GroundLook ground;
    PathLook path;
    const char* roof;  // over tunnels
    const char* sun;   // light from the upper left
    double sun_strength;
    const char* dusk;  // gathers in the corners
    double dusk_strength;
};

struct AreaLook {
    const char* name;
    const char *bank, *main, *deep, *shine;
    double rise = 0;  // how far solid ground stands out; below 0 it is a pit
};

const Theme& theme(std::string_view name);         // throws when there is none
const AreaLook& area_look(std::string_view name);  // the same
