// How shots fly and end when they meet nobody.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

#include <gtest/gtest.h>

namespace {

// Throws as towers do, in an alarm, so that the shot moves in the same frame.
const Kind Sling{.name = "Test_Sling",
                 .create = [](Game& g, Instance& sling) { g.set(sling, 0, 1); },
                 .alarm = {[](Game& g, Instance& sling) {
                     Instance& shot = g.create(*Kind::all()[static_cast<int>(sling.type)], sling.x, sling.y);
                     hand_over(g, shot, {.PP = 5, .lifetime = sling.range});
                     shot.speed = sling.count;
                     sling.target = shot.id;
                 }}};

struct Throwing {
    Game g;
    Instance& sling = g.create(Sling, 500, 280);
    Throwing(const Kind& shot, double speed, double lifetime) {
        sling.type = static_cast<double>(shot.number);
        sling.count = speed;
        sling.range = lifetime;
    }
    const Instance* next() {
        g.run_frame();
        return g.find(sling.target);
    }
};

TEST(Flight, DirectionsFrameByFrame) {
    struct Case {
        const Kind& kind;
        std::vector<double> directions;
    } cases[] = {
        {Dart, {0, 0, 0}},
        {Spin_Dart_L1, {10, 20, 10, 0, -10, -20, -10, 0, 10}},
        {Spin_Dart_R2, {-20, -40, -20, 0, 20, 40, 20, 0, -20}},
        {Zudo_Glob_1, {10, 20, 10, 0, -10, -20, -30, -40, -30, -20, -10, 0, 10}},
        {Boomerang, {3, 8, 15, 24, 35, 48, 63, 80, 99, 120, 143, 168, 195, 224, 255, 255, 255}},
        {Torque_Blade, {3, 6, 9}},
        {Fury_Acorn_2, {-12, -24, -36}},
        {Sai, {-36, -72, -108}},
    };
    for (const Case& it : cases) {
        Throwing throwing(it.kind, 5, 40);
        for (std::size_t n = 0; n < it.directions.size(); n++) {
            const Instance* shot = throwing.next();
            ASSERT_TRUE(shot) << it.kind.name;
            EXPECT_DOUBLE_EQ(shot->direction, it.directions[n]) << it.kind.name << ", frame " << n;
        }
    }
}

TEST(Flight, AShotThatMeetsNobodyEndsWithItsLifetimeOrAtTheEdge) {
    struct Case {
        const Kind& kind;
        double speed, lifetime;
        int frames;  // that it lives
        double flown;
    } cases[] = {
        {Dart, 15, 11, 11, 165},         {Dart, 100, 40, 5, 500},  // out of the room
        {Plasmarang, 100, 40, 40, 4000},                           // flies on outside
        {Fire_ball, 10, 16, 16, 160},                              // does not burst
        {Water_Drop, 10, 10, 10, 100},                             // bursts
        {Golden_Shower, 1, 2, 0, 0},                               // is not made without enemies
        {Extra_pop, 0, 0, 1, 0},         {Spiked_Wall, 0, 30, 30, 0},
    };
    for (const Case& it : cases) {
        Throwing throwing(it.kind, it.speed, it.lifetime);
        int frames = 0;
        double flown = 0;
        while (const Instance* shot = throwing.next()) {
            frames++;
            flown = shot->x - 500;
            ASSERT_LT(frames, 500);
        }
        EXPECT_EQ(frames, it.frames) << it.kind.name;
        EXPECT_DOUBLE_EQ(flown, it.flown) << it.kind.name;
    }
}

}  // namespace
