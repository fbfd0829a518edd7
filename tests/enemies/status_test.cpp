/*
 * Checks what glue, frost, stun, distraction and tatters do to a flonk's speed, how long they last
 * and when they are lost or passed on. The first table writes the states straight into the fields
 * and looks at path_speed after one frame. Later tests use lay_on, a real touch or a break, where
 * time and order matter.
 */
#include "core/status.h"

#include "enemies/breaks.h"
#include "enemies/kinds.h"
#include "enemies/special_kinds.h"
#include "field.h"
#include "projectiles/kinds.h"

#include <gtest/gtest.h>

namespace {

struct Case {
    const Kind& kind;
    double code;
    double tattered, glue, freeze, stun, distraction;
    double speed;  // along the path, in the frame after
};

TEST(Status, DecidesHowFastAFlonkGoes) {
    const Kind &red = Normal_Flonk_Branch, &ceramic = Ceramic_Flonk_Branch, &zudo = Zudo_Branch;
    // Distraction wins over the rest on a red flonk: stuck, frozen, stunned and distracted at
    // once, it goes back at -3. Exact amounts matter too: a Zudo_Branch ignores glue of 1999 and
    // stops at 2000, and a stun of 1 halts a red flonk while 1.1 does nothing to it.
    const Case cases[] = {
        {red, 1, 0, 0, 0, 0, 0, 1.6},
        {red, 1, 1, 0, 0, 0, 0, 3.2},
        {red, 1, 0, 1, 0, 0, 0, 0.8},
        {red, 1, 0, 6, 0, 0, 0, 0},
        {red, 1, 0, 0, 0.75, 0, 0, 0.64},
        {red, 1, 0, 0, 1, 0, 0, 0},
        {red, 1, 0, 0, 0, 1, 0, 0},
        {red, 1, 0, 0, 0, 1.1, 0, 1.6},
        {red, 1, 0, 6, 1, 1, 1, -3},
        // Armour is harder to slow down, and does not quite stand still when stunned.
        {ceramic, 18, 0, 0, 0, 0, 0, 3.8},
        {ceramic, 18, 1, 0, 0, 0, 0, 7.6},
        {ceramic, 18, 0, 5, 0, 0, 0, 0.76},
        {ceramic, 18, 0, 0, 0.5, 0, 0, 1.9},
        {ceramic, 18, 0, 0, 1, 0, 0, 0},
        {ceramic, 18, 0, 0, 1, 1, 0, 0.15},
        {ceramic, 18, 0, 0, 1, 1, 2, -3},
        // Blimps feel only what is made for them.
        {zudo, 348, 1, 6, 3, 1, 1, 1.5},
        {zudo, 348, 0, 0, 0, 0, 1.1, -0.11},
        {zudo, 348, 0, 0, 0, 1.1, 1.1, 0},
        {zudo, 348, 0, 1999, 1999, 0, 0, 1.5},
        {zudo, 348, 0, 2000, 0, 0, 0, 0},
        {zudo, 348, 0, 0, 2000, 0, 1.1, 0},
        {DDT_Branch, 351, 0, 0, 0, 0, 1.1, 0.275},
        {LPZ_Branch, 318, 0, 3000, 3000, 0, 1.1, 0.66},
    };
    for (const Case& now : cases) {
        Field g;
        Instance& flonk = g.flonk(now.kind, now.code);
        flonk.tattered = now.tattered;
        flonk.glue = now.glue;
        flonk.freeze = now.freeze;
        flonk.stun = now.stun;
        flonk.distraction = now.distraction;
        g.run_frame();
        EXPECT_NEAR(flonk.path_speed, now.speed, 1e-9) << now.kind.name << " " << &now - cases;
    }
}

TEST(Status, GlueForBlimpsKeepsNobodyFromBeingTurnedBackOnceItsTimeIsUp) {
    for (const auto& [kind, code] :
         {std::pair(&LPZ_Branch, 318), {&Solar_Blimp, 1223}, {&Zudo_Branch, 348}}) {
        Field g;
        Instance& blimp = g.flonk(*kind, code);
        lay_on(g, blimp, status::glue, stuck_fast, 10);
        // The first round runs while the glue holds, and the distraction is refused. The 12 frames
        // outlast the glue's 10, so in the second round the same call takes effect.
        for (const double turned_back : {0., made_for_blimps}) {
            lay_on(g, blimp, status::distraction, made_for_blimps, 10);
            EXPECT_EQ(blimp.distraction, turned_back) << kind->name;
            g.run_frames(12);
        }
    }
}

TEST(Status, FrostOnABlimpDoesNotLast) {
    Field g;
    Instance& zomg = g.flonk(ZOMG_Branch, 5248);
    zomg.freeze = 3000;
    g.set(zomg, 6, 600);
    g.run_frames(10);
    EXPECT_EQ(zomg.path_speed, 0);
    // It stood still after 10 frames and has to move after 12, far sooner than the 600 set above.
    g.run_frames(2);
    EXPECT_GT(zomg.path_speed, 0);
}

TEST(Status, AHitCalmsATatteredFlonk) {
    Field g;
    Instance& flonk = g.flonk(Normal_Flonk_Branch, 5);
    flonk.tattered = 1;
    g.touch(Dart, flonk, 1);
    g.run_frame();
    EXPECT_EQ(flonk.tattered, 0);
}

TEST(Status, WhatComesOutOfAFrozenCeramicIsFrozenToo) {
    Field g;
    Instance& ceramic = g.flonk(Ceramic_Flonk_Branch, 18);
    ceramic.freeze = 3;
    // No frame runs after the break, so the 3 on both children was handed on by it and not laid on
    // later.
    break_flonk(g, ceramic, Cause::shot);
    ASSERT_EQ(g.count(Normal_Flonk_Branch), 2);
    for (const Instance& child : g.all(Normal_Flonk_Branch)) EXPECT_EQ(child.freeze, 3);
}

}  // namespace
