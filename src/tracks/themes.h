// What the places of the game are made of: the colours and textures of grounds, paths, waters and rocks.
#pragma once
#include "tracks/textures.h"

struct BridgeLook {
    std::string_view rails = "#5a3a20", boards = "#d9a96c";
};

struct Theme {
    std::string_view name;
    GroundLook ground;
    PathLook path;
    Colour sun, dusk;  // the light from the upper left, and what gathers far from it
    BridgeLook bridge = {};
};

struct PatchLook {
    std::string_view name;
    GroundLook ground;
    std::string_view kerb = {};  // none: it fades into the ground around it
};

struct WaterLook {
    std::string_view name;
    std::string_view shore, shallow, deep, glint;
};

// Ground that takes no tower: it stands above the land, drops below it, opens into thin air or glows.
enum class Relief { hill, pit, gap, molten };

struct SolidLook {
    std::string_view name;
    Relief relief;
    double height;
    std::string_view rim, wall;
    GroundLook ground;  // of its top or its floor
};

// Each throws when there is none of this name.
const Theme& theme(std::string_view name);
const PatchLook& patch_look(std::string_view name);
const WaterLook& water_look(std::string_view name);
const SolidLook& solid_look(std::string_view name);
