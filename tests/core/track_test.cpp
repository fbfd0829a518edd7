/*
 * Checks the maps as data and as places to play. The tracks are searched for room to build, drawn,
 * and walked from spawn to exit on each lane, and the choice of a lane is asked for directly. The
 * last test writes small maps into a temporary folder, reads them back and compares the exact
 * words of the refusal.
 */
#include "core/kinds.h"
#include "core/track_picture.h"
#include "core/track_room.h"
#include "enemies/kinds.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <gtest/gtest.h>

namespace {

namespace fs = std::filesystem;

TEST(Tracks, EveryPlaceHasRoomForTowersAndBoats) {
    for (const Track& it : tracks()) {
        std::vector<Point> tiles = free_tiles(it), pieces = path_pieces(it);
        EXPECT_GE(tiles.size(), 80u) << it.name;
        EXPECT_GE(water_places(it).size(), 4u) << it.name;
        for (Point tile : tiles)
            for (Point piece : pieces) {
                // Clamping gives the point of the tile nearest to the piece: with a tile starting
                // at 64 and a piece at 50, dx is -14, and it is 0 while the piece lies within the
                // tile's span. Together with dy this is the true distance, corners included.
                double dx = piece.x - std::clamp(piece.x, tile.x, tile.x + tile_size);
                double dy = piece.y - std::clamp(piece.y, tile.y, tile.y + tile_size);
                ASSERT_GT(std::hypot(dx, dy), path_piece_size / 2)
                    << it.name << ": the path would clear a tile";
            }
    }
}

TEST(Tracks, EveryPlaceCanBeDrawn) {
    ASSERT_EQ(tracks().size(), 34u);
    for (const Track& it : tracks()) EXPECT_NO_THROW(track_picture(it, field)) << it.name;
}

TEST(Tracks, EveryLaneLeadsHome) {
    for (const Track& it : tracks()) {
        Game g;
        Choice choice;
        choice.track = choice.trackselect = it.number;
        start_run(g, choice);
        g.run_frames(2);
        // A high pace, so that the longest lane is done within the 600 frames allowed below.
        g.bspeed = 5;
        int flonks = it.lanes.size();
        // One flonk for each lane: cycle moves on for tracks that go by the wave, and the
        // creations themselves for those that count flonks.
        for (g.cycle = 1; g.cycle <= flonks; g.cycle++)
            g.create(Normal_Flonk_Branch, it.spawn.x, it.spawn.y).flonklayer = 1;
        while (g.count(Flonk) > 0 && g.frame < 600) g.run_frame();
        // Each flonk of layer 1 costs one life at the exit. One that got stuck would still be
        // walking at frame 600 and leave a life too many.
        EXPECT_EQ(g.life, 200 - flonks) << it.name;
    }
}

TEST(Tracks, TheCounterOrTheWaveChoosesTheLane) {
    const Track &meadows = track(1), &swamp = track(3), &village = track(21);
    EXPECT_EQ(meadows.cycled, 2);
    EXPECT_EQ(meadows.lane(1, 0), &meadows.lanes[0]);
    EXPECT_EQ(swamp.lane(1, 0), &swamp.lanes[1]);
    EXPECT_EQ(village.cycled, 14);
    // Valid counters run from 0 to 13. lane does not wrap around by itself, so whoever counts has
    // to go back to 0 before asking.
    EXPECT_EQ(village.lane(14, 0), nullptr);
}

// A small map with one line exchanged, and what its reader is told.
TEST(Tracks, AFaultyMapIsRefusedByFileObjectAndFault) {
    // Points of a polyline are relative to the object: the lane ends at 0 + 880, 99 + 0, inside
    // the End that spans 864 to 896 and 64 to 128. The faulty one that stops at 700 falls short of
    // it. The detour measures about 1189 against 880.
    const std::string lane = R"({"id": 1, "type": "Lane", "name": "Way", "x": 0, "y": 99, "polyline":
        [{"x": 0, "y": 0}, {"x": 880, "y": 0}]})";
    const std::string spawn = R"({"id": 2, "type": "FlonkSpawn", "x": 0, "y": 99})";
    const std::string end = R"({"id": 3, "type": "End", "x": 864, "y": 64, "width": 32, "height": 64})";
    struct Case {
        std::string lane, spawn, end, fault;
    } cases[] = {
        {lane, spawn, end, ""},
        {lane, spawn + "," + spawn, end, "needs one FlonkSpawn, has 2"},
        {lane, spawn, R"({"id": 3, "type": "Edn"})", "object 3 (Edn): has the unknown type 'Edn'"},
        {lane, spawn, R"({"id": 3, "type": "End", "x": 800, "y": 64, "width": 99, "height": 64})",
         "End reaches into the field"},
        {R"({"id": 1, "type": "Lane", "name": "Way", "x": 0, "y": 99, "point": true})", spawn, end,
         "object 1 (Way): is not a polyline"},
        {R"({"id": 1, "type": "Lane", "name": "Way", "x": 0, "y": 99, "polyline": [{"x": 0, "y": 0},
            {"x": 700, "y": 0}]})",
         spawn, end, "Way: does not end inside End"},
        {lane +
             R"(, {"id": 4, "type": "Lane", "name": "Detour", "x": 0, "y": 99, "polyline": [{"x": 0, "y": 0},
            {"x": 440, "y": 400}, {"x": 880, "y": 0}]})",
         spawn, end, "Detour: is much longer than Way"},
        {lane, spawn, end + R"(, {"id": 5, "gid": 7, "x": 1, "y": 1, "width": 9})",
         "object 5 (): is no picture of scenery.json"},
    };
    fs::path folder = fs::path(testing::TempDir()) / "flonkfall_tracks";
    fs::create_directories(folder);
    // Lists no pictures, so any object with a gid is unknown.
    std::ofstream(folder / "scenery.json") << R"({"tiles": []})";
    for (const Case& it : cases) {
        // The stream is a temporary and closes at the end of the statement, so the map is
        // completely written before it is read. Each case overwrites the one before.
        std::ofstream(folder / "05_Test.json")
            << R"({"properties": [{"name": "title", "value": "Test"}, {"name": "title_pl", "value": "Test"},
                {"name": "grade", "value": 1}, {"name": "theme", "value": "meadow"},
                {"name": "tune", "value": "Meadows_Tune"}], "layers": [{"objects": [)"
            << it.lane << "," << it.spawn << "," << it.end << "]}]}";
        // Stays empty when the map is accepted, which is what the first case expects.
        std::string told;
        try {
            read_track(folder / "05_Test.json");
        } catch (const std::exception& fault) {
            told = fault.what();
        }
        EXPECT_EQ(told, it.fault.empty() ? "" : "05_Test.json: " + it.fault);
    }
    fs::remove_all(folder);
}

}  // namespace
