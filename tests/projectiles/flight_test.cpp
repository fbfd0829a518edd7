// How shots fly and end when they meet nobody.
#include "core/kinds.h"
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

// Throws as towers do, in an alarm, so that the shot moves in the same frame.
const Kind Sling{.name = "Test_Sling",
                 .create = [](Game& g, Instance& sling) { g.set(sling, 0, 1); },
                 .alarm = {[](Game& g, Instance& sling) {
                     Instance& shot = g.create(*Kind::all()[static_cast<int>(sling.type)], sling.x, sling.y);
                     hand_over(g, shot, {.PP = 5, .lifetime = sling.range});
                     shot.speed = sling.count;
                     // The id is kept rather than a pointer, because the shot may be gone by the
                     // time next() looks for it.
                     sling.target = shot.id;
                 }}};

const Kind Post{.name = "Test_Post"};

// Creation sets the sling's alarm to 1, so the throw comes in the first frame, after the
// constructor has written kind, speed and lifetime into the sling. g has to stay declared before
// sling, whose initialiser uses it.
struct Throwing {
    Game g;
    Instance& sling = g.create(Sling, 500, 280);
    Throwing(const Kind& shot, double speed, double lifetime) {
        sling.type = static_cast<double>(shot.number);
        sling.count = speed;
        sling.range = lifetime;
    }
    // Looks the shot up after the frame, so the first call already shows it thrown and moved once.
    // Null means that it has ended or was not made.
    const Instance* next() {
        g.run_frame();
        return g.find(sling.target);
    }
};

TEST(Flight, DirectionsFrameByFrame) {
    struct Case {
        const Kind& kind;
        // One value for each frame, starting with the frame of the throw. The Boomerang's follow
        // (n + 2) * (n + 2) - 1: 3 at n = 0, 224 at n = 13 and 255 at n = 14, where they stop.
        std::vector<double> directions;
    } cases[] = {
        {Dart, {0, 0, 0}},
        {Spin_Dart_L1, {0, 10, 20, 10, 0, -10, -20, -10, 0, 10}},
        {Spin_Dart_R2, {0, -20, -40, -20, 0, 20, 40, 20, 0, -20}},
        {Zudo_Glob_1, {0, 10, 20, 10, 0, -10, -20, -30, -40, -30, -20, -10, 0, 10}},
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
        // Distance in x from the sling when the shot was last seen: 11 frames at 15 make 165, and
        // the Dart at 100 is last seen at x = 1000.
        double flown;
    } cases[] = {
        {Dart, 15, 11, 11, 165},
        {Dart, 100, 40, 5, 500},          // out of the room
        {Plasmarang, 100, 40, 40, 4000},  // flies on outside
        {Fire_ball, 100, 3, 5, 500},      // whatever its thrower says
        {Bomb, 10, 5, 5, 50},             // does not burst
        {Water_Drop, 10, 10, 10, 100},    // bursts
        {Golden_Shower, 1, 2, 0, 0},      // is not made without enemies
        {Pineapple_proj, 1, 0, 90, 90},   // would bounce for ever
        {Extra_pop, 0, 0, 1, 0},
        {Spiked_Wall, 0, 30, 30, 0},
    };
    for (const Case& it : cases) {
        Throwing throwing(it.kind, it.speed, it.lifetime);
        int frames = 0;
        double flown = 0;
        while (const Instance* shot = throwing.next()) {
            frames++;
            flown = shot->x - 500;
            // Ends the test if a shot never does; the longest case here takes 90 frames.
            ASSERT_LT(frames, 500);
        }
        EXPECT_EQ(frames, it.frames) << it.kind.name;
        EXPECT_DOUBLE_EQ(flown, it.flown) << it.kind.name;
    }
}

TEST(Flight, WhatEmitsDoesItSoOftenInItsLife) {
    struct Case {
        const Kind &kind, &emits;
        double lifetime;
        int times;
    } cases[] = {{Poison_Cloud, Poison_Damage, 101, 5}, {Potent_Cloud, Poison_Damage, 101, 10},
                 {Sun_Cloud, Poison_Damage, 101, 17},   {Black_Hole, Hole_hit, 0, 516},
                 {Lord_Glaive, Extra_pop, 10, 3},       {Plasma_Whip, Whip_Again, 12, 2}};
    for (const Case& it : cases) {
        Throwing throwing(it.kind, 0, it.lifetime);
        int times = 0;
        // Goes on after the shot has ended, and leaves room for the 516 hits of Black_Hole, whose
        // handed lifetime is 0.
        for (int frame = 0; frame < 700; frame++) {
            throwing.next();
            times += throwing.g.count(it.emits);  // each lives for one frame
        }
        EXPECT_EQ(times, it.times) << it.kind.name;
    }
}

TEST(Flight, AnExplosionEndsInSmokeAndDoesNotFlashAgain) {
    for (const Kind* kind : {&Small_Explosion, &Pop_Cloud}) {
        Throwing throwing(*kind, 0, 9);
        double shown = 0;
        while (const Instance* explosion = throwing.next()) {
            EXPECT_GE(explosion->frame, shown) << kind->name;
            shown = explosion->frame;
        }
        // shown holds the last picture seen before the end, so the animation must have run through
        // to its final one.
        EXPECT_EQ(shown, kind->sprite->frames - 1) << kind->name;
    }
}

TEST(Flight, ABoltThatLeavesOnTheRightComesInOnTheLeftWithoutCrossingTheField) {
    Throwing throwing(Adept_bolt, 60, 40);
    const Instance* bolt = throwing.next();
    while (bolt && bolt->x > throwing.sling.x) bolt = throwing.next();
    ASSERT_TRUE(bolt);
    // With last_x still on the right, the path of this frame would span the whole field.
    EXPECT_EQ(bolt->last_x, bolt->x);
}

TEST(Flight, ChargesCircleTheirTowerAndSetOutToEachSideInTurn) {
    for (const Kind* kind : {&Orbital_Charge, &Gravity_Bomb})
        for (int cycle = 1; cycle <= 4; cycle++) {
            Game g;
            Instance &tower = g.create(Post, 500, 280), &charge = g.create(*kind, tower.x, tower.y);
            send_into_orbit(g, charge, cycle);
            g.run_frame();
            // remainder folds the difference into -180 to 180, so that directions a full turn
            // apart count as equal: for cycle 4, 280 and -80 both lie 10 from 270.
            EXPECT_NEAR(std::remainder(direction_to(tower, charge) - 90 * (cycle - 1), 360), 0, 45)
                << kind->name;
            for (int frame = 0; frame < 90; frame++) {
                g.run_frame();
                ASSERT_NEAR(distance(tower, charge), 85, 45) << kind->name;
                // The distance alone would also suit a charge that hangs still, so each frame must
                // move it by more than 20.
                ASSERT_GT(std::hypot(charge.x - charge.last_x, charge.y - charge.last_y), 20) << kind->name;
            }
        }
}

TEST(Flight, VinesReachTowardsTheLock) {
    Game g;
    g.create(Ability_Lock, 500, 100);
    Instance& vines = g.create(Wild_Vines, 500, 280);
    g.run_frames(13);
    // The lock is straight above the vines, at the smaller y, and that is direction 90.
    EXPECT_NEAR(vines.angle, 90, 6);
    EXPECT_NEAR(vines.xscale, 1.895, 0.001);
}

TEST(Flight, AMortarHasOneTargetWhichLaysItsCarpetWhereItWasFixed) {
    Game g;
    Instance &mortar = g.create(Post, 100, 100), &other = g.create(Post, 200, 100);
    renew_target(g, other).select = 0;
    renew_target(g, mortar);
    Instance& target = renew_target(g, mortar);
    // Two renewals for the mortar leave it one target, and the other tower keeps its own.
    EXPECT_EQ(g.count(Mortar_Target), 2);

    g.send({.what = Input::press, .x = 500, .y = 290});
    g.run_frame();
    // Moved away after the press, so a carpet that followed the pointer would land elsewhere.
    g.field_pointer = {0, 0};
    g.set(target, 1, 1);
    g.run_frames(7);
    EXPECT_EQ(mortar.angle, direction_to(mortar, target));
    EXPECT_EQ(g.count(Medium_Explosion), 16);
    // The explosion nearest to a point far on the right is the carpet's right end, 300 from the
    // pressed x of 500.
    EXPECT_EQ(g.nearest(Medium_Explosion, {1000, 290})->x, 800);
}

}  // namespace
