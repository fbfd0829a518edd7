// How things move: by speed, along paths, around obstacles and off walls.
#include "runtime/diary.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

const Sprite ball{.name = "Test_Roller", .width = 20, .height = 20, .shape = Shape::disc},
    brick{.name = "Test_Brick", .width = 40, .height = 40};
const Kind Roller{
    .name = "Test_Roller", .sprite = &ball, .path_end = [](Game&, Instance& self) { self.count++; }};
const Kind Brick{.name = "Test_Brick", .sprite = &brick};

// Friction comes off before the step: speed 10 with friction 4 moves 6, then 2, and rests at 8.
// Friction above the speed stops the thing without turning it round. Direction 90 is up, where y
// shrinks.
TEST(Motion, TakesFrictionOffFirst) {
    struct {
        double speed, direction, friction;
        int frames;
        double x, y;
    } cases[] = {
        {10, 0, 0, 3, 30, 0}, {10, 90, 0, 3, 0, -30}, {10, 180, 2, 1, -8, 0}, {10, 270, 2, 3, 0, 18},
        {10, 0, 4, 99, 8, 0}, {-10, 0, 4, 99, -8, 0}, {3, 0, 5, 9, 0, 0},
    };
    for (auto& row : cases) {
        Game g;
        Instance& it = g.create(Roller, 0, 0);
        it.speed = row.speed;
        it.direction = row.direction;
        it.friction = row.friction;
        g.run_frames(row.frames);
        EXPECT_NEAR(it.x, row.x, 1e-9);
        EXPECT_NEAR(it.y, row.y, 1e-9);
    }
}

TEST(Paths, AreFollowedToTheirEndAndBeyond) {
    // The road is 100 long, so x is 100 plus 100 times progress, except where the path is carried
    // on or started from elsewhere. Both are static so that the lambdas can name them without a
    // capture.
    static const Route road("road", {{100, 50}, {200, 50}}), spot("spot", {{100, 50}, {100, 50}});
    struct {
        const char* what;
        void (*start)(Game&, Instance&);
        int frames;
        // Eight frames at 30 make 240. Carrying on lays the road end to end, so x is 100 + 240 =
        // 340 after two ends. Reversing goes 100 there, 100 back and 40 there again, and the turn
        // at the start is not counted as an end. At 250 a frame, path_end runs once a frame,
        // however many lengths were passed.
        double x, progress, ends;
    } cases[] = {
        {"on the way", [](Game& g, Instance& it) { g.follow(it, road, 30); }, 2, 160, 0.6, 0},
        {"stops", [](Game& g, Instance& it) { g.follow(it, road, 30); }, 9, 200, 1, 1},
        {"begins again", [](Game& g, Instance& it) { g.follow(it, road, 30, AtEnd::restart); }, 5, 150, 0.5,
         1},
        {"carries on", [](Game& g, Instance& it) { g.follow(it, road, 30, AtEnd::carry_on); }, 8, 340, 0.4,
         2},
        {"turns back", [](Game& g, Instance& it) { g.follow(it, road, 30, AtEnd::reverse); }, 5, 150, 0.5, 1},
        {"and forth", [](Game& g, Instance& it) { g.follow(it, road, 30, AtEnd::reverse); }, 8, 140, 0.4, 1},
        {"several lengths a frame", [](Game& g, Instance& it) { g.follow(it, road, 250, AtEnd::carry_on); },
         2, 600, 0, 2},
        {"from where it stands", [](Game& g, Instance& it) { g.follow(it, road, 30, AtEnd::stop, true); }, 2,
         67, 0.6, 0},
        {"backwards", [](Game& g, Instance& it) { g.follow(it, road, -30), g.put_at(it, 0.7); }, 2, 110, 0.1,
         0},
        {"no further back than the start", [](Game& g, Instance& it) { g.follow(it, road, -30); }, 2, 100, 0,
         0},
        {"from a written position", [](Game& g, Instance& it) { g.follow(it, road, 30), it.progress = 0.5; },
         1, 180, 0.8, 0},
        {"without speed, its position still counts",
         [](Game& g, Instance& it) { g.follow(it, road, 0), it.progress = 0.5; }, 1, 150, 0.5, 0},
        {"a path without length", [](Game& g, Instance& it) { g.follow(it, spot, 1); }, 5, 100, 1, 1},
        {"left", [](Game& g, Instance& it) { g.follow(it, road, 30), g.put_at(it, 0.2), g.leave_path(it); },
         5, 120, 0.2, 0},
    };
    for (auto& row : cases) {
        Game g;
        Instance& it = g.create(Roller, 7, 7);
        row.start(g, it);
        g.run_frames(row.frames);
        EXPECT_NEAR(it.x, row.x, 1e-6) << row.what;
        EXPECT_NEAR(it.progress, row.progress, 1e-6) << row.what;
        EXPECT_EQ(it.count, row.ends) << row.what;
    }
}

TEST(Paths, PushedBackToTheStartAFlonkSetsOutAgainAndAtTheEndItsPlaceIsItsOwn) {
    static const Route road("bend", {{0, 0}, {100, 0}, {100, 100}});
    Game g;
    Instance& it = g.create(Roller, 0, 0);
    g.follow(it, road, 10);
    g.run_frames(3);
    EXPECT_NEAR(it.direction, 0, 1e-6);
    // From 30, two steps of 20 back would pass the start. It waits there at 0, still on the path,
    // so a positive speed sets it going again; 15 frames at 10 then make 150, which is 50 past the
    // corner.
    it.path_speed = -20;
    g.run_frames(5);
    EXPECT_EQ(it.x, 0);
    it.path_speed = 10;
    g.run_frames(15);
    EXPECT_NEAR(it.y, 50, 1e-6);
    EXPECT_NEAR(it.direction, -90, 1e-6);
    g.run_frames(20);
    // The path, 200 long, is finished by now, so following it must no longer write the position.
    it.x = 5;
    g.run_frames(2);
    EXPECT_EQ(it.x, 5);
}

TEST(Paths, ARoundedOneStaysNearItsCorners) {
    Route curve("curve", {{0, 0}, {100, 0}, {100, 100}}, true);
    EXPECT_EQ(curve.at(0).x, 0);
    EXPECT_EQ(curve.at(1).y, 100);
    EXPECT_NEAR(curve.direction_at(0.5), -45, 1);
    EXPECT_NEAR(std::hypot(curve.at(0.5).x - 100, curve.at(0.5).y), 35, 1);
}

TEST(Walls, AreWalkedAroundAndBouncedOff) {
    Game g;
    g.create(Brick, 100, 100);
    Instance& walker = g.create(Roller, 40, 100);
    for (int frame = 0; frame < 60; frame++) {
        g.step_around(walker, {160, 100}, 4, Brick);
        ASSERT_FALSE(overlap(walker, *g.first(Brick)));
    }
    EXPECT_NEAR(walker.x, 160, 1e-6);

    struct {
        Point from;
        // The first ball goes from 60 to 75; with its radius of 10 it reaches 85, past the brick's
        // left edge at 80, and its sideways motion is turned. Above the brick, -60 becomes 60. The
        // last ball touches nothing and keeps its direction.
        double direction, after;
    } cases[] = {{{60, 100}, 0, 180},
                 {{60, 110}, 30, 150},
                 {{100, 60}, -90, 90},
                 {{90, 60}, -60, 60},
                 {{10, 10}, 0, 0}};
    for (auto& row : cases) {
        Instance& it = g.create(Roller, row.from.x, row.from.y);
        it.speed = 15;
        it.direction = row.direction;
        g.run_frame();
        g.bounce(it, Brick);
        // Directions that differ by full turns are equal, such as 180 and -180.
        EXPECT_NEAR(std::remainder(it.direction - row.after, 360), 0, 1e-6) << row.direction;
        EXPECT_FALSE(overlap(it, *g.first(Brick)));
    }
}

}  // namespace
