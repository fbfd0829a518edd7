/*
 * Checks the maps of the game in three ways: by geometry, by play and by how they are read. The
 * geometric tests compare the tiles, water places and path pieces derived from a track with its
 * own areas. The tests by play send flonks or a blimp down the lanes of a real run. The last one
 * writes small maps into a folder and compares the message with which read_tracks refuses them.
 */
#include "core/kinds.h"
#include "core/track_room.h"
#include "enemies/kinds.h"
#include "folder.h"
#include "run.h"
#include "tracks/picture.h"

#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>

namespace {

TEST(Tracks, EveryPlaceHasRoomForTowersAndBoats) {
    for (const Track& it : tracks()) {
        std::vector<Point> tiles = free_tiles(it), pieces = path_pieces(it);
        EXPECT_GE(tiles.size(), 80u) << it.name;
        EXPECT_GE(water_places(it).size(), 4u) << it.name;
        for (Point tile : tiles)
            for (Point piece : pieces) {
                // The clamp finds the point of the tile nearest to the piece. A piece 10 pixels
                // left of the tile gives dx = -10, one between its left and right edges gives 0,
                // so hypot is the distance from the centre of the piece to the tile. Even touching
                // is too near.
                double dx = piece.x - std::clamp(piece.x, tile.x, tile.x + tile_size);
                double dy = piece.y - std::clamp(piece.y, tile.y, tile.y + tile_size);
                ASSERT_GT(std::hypot(dx, dy), path_piece_size / 2)
                    << it.name << ": the path would clear a tile";
            }
    }
}

TEST(Tracks, TowersStandOnBareGroundAndShipsOnWater) {
    for (const Track& it : tracks()) {
        SCOPED_TRACE(it.name);
        // Makes a test for one point out of it, for areas of any type that can be asked with a
        // Point. The point is copied into the inner lambda, as the one passed in may be a
        // temporary.
        auto holds = [](const Point& at) { return [=](const auto& area) { return area.holds(at); }; };
        auto is_roofed = [](const Point& at) {
            return [=](const Box& tunnel) { return tunnel.holds(at.x, at.y); };
        };
        for (const Point tile : free_tiles(it)) {
            // Only the centre of a tile is held against water, tunnels and scenery, so an edge may
            // overlap them.
            const Point centre{tile.x + tile_size / 2, tile.y + tile_size / 2};
            ASSERT_TRUE(std::ranges::none_of(it.water, holds(centre)));
            ASSERT_TRUE(std::ranges::none_of(it.tunnels, is_roofed(centre)));
            for (const Scenery& piece : it.scenery) ASSERT_FALSE(piece.ground.holds(centre.x, centre.y));
        }
        // Four points a tenth of a tile inside the corners must be wet. They may lie in different
        // areas of water, so a place across the seam of two ponds is allowed.
        for (const Point place : water_places(it))
            for (const double x : {0.1, 0.9})
                for (const double y : {0.1, 0.9})
                    ASSERT_TRUE(std::ranges::any_of(
                        it.water, holds({place.x + x * tile_size, place.y + y * tile_size})));
        for (const Point piece : path_pieces(it))
            ASSERT_TRUE(std::ranges::none_of(it.tunnels, is_roofed(piece)));
    }
}

TEST(Tracks, EveryPlaceCanBeDrawn) {
    // some_wave draws track numbers up to 34, so fewer tracks would leave it with numbers that do
    // not exist.
    ASSERT_GE(tracks().size(), 34u);
    for (const Track& it : tracks()) EXPECT_NO_THROW(track_picture(it, field)) << it.name;
}

TEST(Tracks, EveryLaneLeadsHome) {
    for (const Track& it : tracks()) {
        Game g;
        Choice choice;
        choice.track = choice.trackselect = it.number;
        start_run(g, choice);
        g.run_frame();
        g.destroy_all(Go);
        g.bspeed = 5;
        int flonks = it.lanes.size();
        // The game's own counter runs the loop, so each flonk is created under another number,
        // from 1 to the number of lanes.
        for (g.cycle = 1; g.cycle <= flonks; g.cycle++)
            g.create(Normal_Flonk_Branch, it.spawn.x, it.spawn.y).flonklayer = 1;
        while (g.count(Flonk) > 0 && g.frame < 600) g.run_frame();
        // A flonk of one layer costs one life of the 200. One that gets stuck is still about when
        // the 600 frames are over and leaves a life too many.
        EXPECT_EQ(g.life, 200 - flonks) << it.name;
    }
}

TEST(Tracks, TakeEvenTheLargestBlimpOnlyOnTheLastStretch) {
    for (const Track& it : tracks())
        for (const Route& lane : it.lanes) {
            NewRun g({.track = 1.0 * it.number});
            Instance& blimp = g.create(The_Party_Blimp_Branch, 0, 0);
            blimp.flonklayer = blimp.shell = 1000;
            g.follow(blimp, lane, 0);
            // From the middle of the lane to 200 pixels before its end, the blimp is set down
            // every 24 pixels and given a frame in which the exit could take it. Nearer to the end
            // it may be taken, so the test stops there.
            double along = lane.length() / 2;
            for (; blimp.alive && along < lane.length() - 200; along += 24) {
                g.put_at(blimp, along / lane.length());
                g.run_frame();
            }
            EXPECT_TRUE(blimp.alive) << lane.name() << " at " << along / lane.length();
        }
}

TEST(Tracks, TheCounterOrTheWaveChoosesTheLane) {
    const Track &meadows = track(1), &swamp = track(3), &village = track(21);
    EXPECT_EQ(meadows.cycled, 2);
    EXPECT_EQ(meadows.lane(1, 0), &meadows.lanes[0]);
    EXPECT_EQ(swamp.lane(1, 0), &swamp.lanes[1]);
    EXPECT_EQ(village.cycled, 14);
    // lane() may answer with null: at this count the village sends nobody down a lane, and whoever
    // calls it has to allow for that.
    EXPECT_EQ(village.lane(14, 0), nullptr);
    EXPECT_EQ(track(8).lane(0, 3)->name(), "Sun_Dial_Path_C");
}

TEST(Tracks, TheDepthsKeepRoomForFiveLargeGuests) {
    const Track& depths = track(7);
    for (Point guest : {Point{384, 224}, {544, 256}, {224, 192}, {704, 288}, {464, 240}}) {
        auto away = [&](Point p) { return std::hypot(p.x - guest.x, p.y - guest.y); };
        // Measured from the guest to the centre of a path piece, and below to the centre of a
        // tile, 16 pixels in from its corner.
        for (Point piece : path_pieces(depths)) EXPECT_GT(away(piece), 64);
        for (Point tile : free_tiles(depths)) EXPECT_GT(away({tile.x + 16, tile.y + 16}), 48);
    }
}

// A small sound map with one piece of its text exchanged, and what its reader is told.
TEST(Tracks, AFaultyMapIsRefusedByFileObjectAndFault) {
    // Way runs from x = 0 to 880 at y = 99 and so ends inside End, which spans 864 to 896 and 64
    // to 128. Bow is about 887 long against 880, near enough to be accepted. A change to these
    // numbers can make the sound map faulty or a faulty one sound.
    const std::string sound = R"({"properties": [
        {"name": "title", "value": "Test"}, {"name": "title_pl", "value": "Test"}, {"name": "grade", "value": 1},
        {"name": "theme", "value": "meadow"}, {"name": "tune", "value": "Meadows_Tune"}],
      "layers": [{"objects": [
        {"id": 1, "type": "Lane", "name": "Way", "x": 0, "y": 99, "polyline": [{"x": 0, "y": 0}, {"x": 880, "y": 0}]},
        {"id": 2, "type": "Lane", "name": "Bow", "x": 0, "y": 99,
         "polyline": [{"x": 0, "y": 0}, {"x": 440, "y": 50}, {"x": 881, "y": 0}]},
        {"id": 3, "type": "FlonkSpawn", "x": 0, "y": 99},
        {"id": 4, "type": "End", "x": 864, "y": 64, "width": 32, "height": 64},
        {"id": 5, "type": "Water", "x": 99, "y": 200, "width": 80, "height": 80,
         "properties": [{"name": "look", "value": "pond"}]}]}]})";
    // Only the first place where `before` occurs is exchanged: "Test" is the title, and the first
    // x of 0 belongs to Way. The text must occur in the map, or replace throws outside the try and
    // the test fails with that. With 370 in place of 50, Bow grows to about 1150.
    const struct {
        std::string before, after, fault;
    } cases[] = {
        {"Test", "Other", ""},
        {"Meadows_Tune", "Dart", "there is no tune 'Dart'"},
        {R"("Water")", R"("FlonkSpawn")", "needs one FlonkSpawn, has 2"},
        {R"("Water")", R"("Tunnel")", "has no Water"},
        {R"("Water")", R"("Water", "rotation": 30)",
         "object 5 (Water): is turned, which only scenery may be"},
        {R"("type": "Water")", R"("gid": 7)", "object 5 (scenery): is no picture of scenery.json"},
        {"pond", "lava", "object 5 (Water): there is no look 'lava'"},
        {"End", "Edn", "object 4 (Edn): has the unknown type 'Edn'"},
        {"864", "860", "End reaches into the field"},
        {"polyline", "polygon", "object 1 (Way): is not a polyline"},
        {"Bow", "Way", "Way: is the name of two lanes"},
        {R"("x": 0)", R"("x": 70)", "Way: starts inside the field"},
        {R"("y": 99)", R"("y": 500)", "Way: misses the field"},
        {"880", "700", "Way: does not end inside End"},
        {R"({"x": 880)", R"({"x": 300, "y": -200}, {"x": 880)", "Way: leaves the field on its way"},
        {R"("y": 50)", R"("y": 370)", "Bow: is much longer than Way"},
    };
    Folder folder;
    // Without a single tile, so the gid 7 of one case cannot be found in it.
    folder.put("scenery.json", R"({"tiles": []})");
    for (const auto& it : cases) {
        // The same file name each time, so the folder holds just the map of this case, and the
        // message has to begin with that name.
        folder.put("01_Test.json",
                   std::string(sound).replace(sound.find(it.before), it.before.size(), it.after));
        std::string told;
        try {
            read_tracks(folder.path);
        } catch (const std::exception& fault) {
            told = fault.what();
        }
        // An empty fault stands for a map that has to be read without an exception, and then
        // `told` has stayed empty.
        EXPECT_EQ(told, it.fault.empty() ? "" : "01_Test.json: " + it.fault);
    }
}

}  // namespace
