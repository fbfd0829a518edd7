// What shots do on the road of a real track.
#include "core/kinds.h"
#include "core/track_room.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "tracks/track.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

// Starts a run with the default choice and lets one frame pass before it looks for the road. The
// tests read `piece` without a check, so that frame must have left at least one Path instance.
struct Road : Game {
    Road() {
        start_run(*this, {});
        run_frame();
        piece = first(Path);
    }
    Instance* piece;
};

TEST(Road, APileSlidesToAStopWhereItLands) {
    struct Case {
        const Kind& pile;
        std::vector<double> speeds;
    } cases[] = {
        {Spike_Pile, {13, 8, 3, 0}}, {Planetery_Pile, {13, 9, 5, 1, 0}}, {Star_Pile, {13, 10, 7, 4, 1, 0}}};
    // Each pile loses a fixed amount per frame and ends at exactly 0, never below it: 13, 8, 3 and
    // then 0 rather than -2 for a loss of 5. The first entry is still 13, so the braking shows
    // from the second frame on.
    for (const Case& it : cases) {
        Road g;
        Instance& pile = g.create(it.pile, g.piece->x, g.piece->y);
        hand_over(g, pile, {.PP = 9, .lifetime = 100});
        pile.speed = 13;
        for (double speed : it.speeds) {
            g.run_frame();
            EXPECT_EQ(pile.speed, speed) << it.pile.name;
        }
    }
}

TEST(Road, WhatBouncesGetsAwayFromTheWallAndStaysOnTheField) {
    for (const Kind* kind : {&Spike_Plus, &Ricochet_Glaive, &King_Glaive, &Lord_Glaive, &Snowburn})
        for (double direction : {90.0, 100.0, 170.0, 250.0}) {
            Road g;
            // Half a tile from the left edge of the field. The directions run counter-clockwise
            // with 90 as up, so 170 flies almost straight at the wall, 100 and 250 meet it at a
            // slant and 90 runs along it.
            Point edge_tile{field.x + tile_size / 2, 240};
            Instance& shot = g.create(*kind, edge_tile.x, edge_tile.y);
            hand_over(g, shot, {.PP = 9, .lifetime = 200});
            shot.speed = 30;
            shot.direction = direction;
            // The greatest distance over all frames counts, because a shot that bounces may be
            // back near its start when the loop ends.
            double furthest = 0;
            for (int frame = 0; frame < 100; frame++) {
                g.run_frame();
                ASSERT_TRUE(shot.alive && field.holds(shot.x, shot.y)) << kind->name << ' ' << direction;
                furthest = std::max(furthest, std::hypot(shot.x - edge_tile.x, shot.y - edge_tile.y));
            }
            EXPECT_GT(furthest, 150) << kind->name << ' ' << direction;
        }
}

TEST(Road, FireLeavesPatchesOnThePiecesItCovers) {
    Road g;
    Instance& fire = g.create(Strike_Explosion, g.piece->x, g.piece->y);
    hand_over(g, fire, {.PP = 75, .lifetime = 8});
    g.run_frame();
    // The first frame must already leave more than one patch. The exact 18 is reached after eight
    // frames, as many as the lifetime handed over, and 40 frames later the patches have gone as
    // well.
    int covered = g.count(Napalm);
    EXPECT_GT(covered, 1);
    g.run_frames(7);
    EXPECT_EQ(g.count(Napalm), 18);
    g.run_frames(40);
    EXPECT_EQ(g.count(Napalm), 0);
}

TEST(Road, ABlockadeStandsNearTheEndForNineSeconds) {
    Road g;
    g.create(Blocker, 0, 0);
    int frames = 0;
    // The frame runs before the count, so `frames` holds the number of frames after which the
    // blockade still stood. At 30 frames a second, 270 of them are nine seconds. The limit of 300
    // ends the loop if the blockade never goes.
    while (g.run_frame(), g.count(Blocker) > 0) {
        const Instance& blocker = *g.first(Blocker);
        EXPECT_EQ(g.count(Blocker), 1);
        // Created at 0, 0, it must nevertheless stand at 0.97 of its way from the first frame on.
        EXPECT_NEAR(blocker.x, blocker.move->at(0.97).x, 1e-6);
        ASSERT_LT(++frames, 300);
    }
    EXPECT_EQ(frames, 270);
}

TEST(Road, ABlockadeHoldsOnEveryLaneOfEveryTrack) {
    for (const Track& here : tracks()) {
        Field g(here.number);
        g.create(Blocker, here.spawn.x, here.spawn.y);
        // The time depends on the track: one frame more than its `cycled`, after which exactly one
        // blockade must be left.
        g.run_frames(here.cycled + 1);
        EXPECT_EQ(g.count(Blocker), 1) << here.name;
    }
}

TEST(Road, TheFirstLeadFlonkEndsABlockade) {
    Field g;
    g.create(Blocker, 0, 0);
    g.run_frames(3);
    // The flonk is put at 0.97, where the blockade stands, so three frames are enough for them to
    // meet.
    g.flonk(Lead_Flonk_Branch, 5, 0.97);
    g.run_frames(3);
    EXPECT_EQ(g.count(Blocker), 0);
}

}  // namespace
