// A track: the place a run is played in. Each is one map in assets/tracks, which a level editor opens;
// what the map leaves out (where towers may stand, what fences the field) follows from it by rule.
#pragma once
#include "runtime/canvas.h"

#include <filesystem>
#include <string>
#include <vector>

constexpr Box field{64, 0, 800, 480};
constexpr Point field_middle{field.x + field.width / 2, field.y + field.height / 2};
constexpr double tile_size = 32;        // tiles, water places and walls share one grid
constexpr double path_piece_size = 28;  // across; pieces are discs

struct Area {  // solid ground, water, or a patch of other soil
    std::string look;
    std::vector<Point> outline;
    bool holds(Point) const;
    Box bounds() const;
};

struct Scenery {
    std::filesystem::path drawing;
    Point at;  // its centre
    double size = 1, angle = 0;
    Box ground;         // what it takes from towers and boats
    bool flat = false;  // lies under the path and the water
};

struct Track {
    int number = 0;
    std::string name;             // Monkey_Meadows
    std::string title, title_pl;  // what the player reads, in English and Polish
    int grade = 1;                // 1 is the easiest, 4 the hardest
    std::string theme, tune;

    std::vector<Route> lanes;
    int cycled = 2;             // the lane counter runs below this, then starts again
    bool lane_by_wave = false;  // the wave chooses the lane, whatever the counter says
    Point spawn;
    Box end;
    std::vector<Box> tunnels;
    std::vector<Area> solids, water, patches;
    std::vector<Scenery> scenery;

    // The curve of a lane, nullptr where there is none. `cycle` counts the waves from 1 to 4.
    const Route* lane(int taken, int cycle) const;
    bool in_tunnel(Point) const;
};

// The tracks that rules name.
constexpr int prison_track = 16, hideout_track = 22, moon_track = 25, party_track = 26;

const std::vector<Track>& tracks();  // by number, from 1
const Track& track(int number);
// Throws what is wrong, with file and object.
std::vector<Track> read_tracks(const std::filesystem::path& folder);

// What follows from the map.
std::vector<Point> path_pieces(const Track&);   // centres of the pieces that cover the lanes
std::vector<Point> wall_pieces();               // top left corners of the squares around the field
std::vector<Point> free_tiles(const Track&);    // top left corners of the ground that takes towers
std::vector<Point> water_places(const Track&);  // top left corners of the water that takes boats
