/*
 * Checks the flonks that wear down a pool of armour or shell before they break, and what comes out
 * of them. Some tests call break_flonk or damage directly, so the result can be read without a
 * frame in between; others run a frame first, because it brings the pools to the size that fits
 * the run. Breaking works downwards, from blimps through bricks and ceramics to plain layers, and
 * a child gets its own code, an origin and the list of shots that already hit its parent.
 */
#include "enemies/damage.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"

#include <gtest/gtest.h>

namespace {

TEST(Pools, GrowWithTheRun) {
    struct Case {
        const Kind& kind;
        double code, pool[3];
    };
    // The pools scale with bpower and are rounded up: 10 at 1.25 is 12.5 and becomes 13, at 4 / 3
    // it becomes 14.
    const Case cases[] = {
        {Ceramic_Flonk_Branch, 18, {10, 13, 14}},
        {Brick_Flonk_Branch, 48, {30, 38, 40}},
        {Ceramic_Lag_Branch, 18, {20, 25, 27}},
        {Brick_Lag_Branch, 48, {60, 75, 80}},
        {Mini_Zudo_Branch, 93, {75, 94, 100}},
        {HTA_Branch, 68.5, {60, 75, 80}},
        {Zudo_Branch, 348, {300, 375, 400}},
        {BRC_Branch, 593, {500, 625, 667}},
        {DDT_Branch, 351, {303, 379, 404}},
        {BFB_Branch, 1248, {900, 1125, 1200}},
        {ZOMG_Branch, 5248, {4000, 5000, 5334}},
        {LPZ_Branch, 318, {300, 375, 400}},
        {Rocket_Blimp_Branch, 248, {300, 375, 400}},
        {Storm_LPZ_Branch, 918, {1000, 1250, 1334}},
        {Mega_BRC_Branch, 2593, {2000, 2500, 2667}},
        {Deadly_DDT_Branch, 3318, {3000, 3750, 4000}},
        {The_Party_Blimp_Branch, 17248, {15000, 18750, 20000}},
    };
    for (const Case& now : cases)
        for (int n = 0; n < 3; n++) {
            Field g;
            g.bpower = std::array{1., 1.25, 4. / 3}[n];
            Instance& flonk = g.flonk(now.kind, now.code);
            bool armoured = flonk.armour > 0, keeps_its_own = flonk.bigflonk > 6.5;
            // A shell of 1 is replaced by the full pool in the first frame. Kinds with bigflonk
            // above 6.5 are given far too much instead, which the frame cuts down to their pool.
            if (!armoured) flonk.shell = keeps_its_own ? 1e6 : 1;
            g.run_frame();
            EXPECT_EQ(armoured ? flonk.armour : flonk.shell, now.pool[n]) << now.kind.name;
        }
}

// origin is the flonkmaxlayer expected of the child. A ZOMG_Branch that is shot marks its children
// 5248, while one broken by a step leaves them their own 1248.
struct Brood {
    const Kind& kind;
    int number;
    double code, origin;
};

// wave and bricks are here because they can decide which kind comes out. An armour of 0 means that
// the row makes no claim about it.
struct Broken {
    const Kind& kind;
    double code;
    Cause cause;
    double wave;
    int bricks;    // already on the track
    double apart;  // from the first child to the last
    std::vector<Brood> broods;
    double armour = 0;  // handed to the first child
};

TEST(Pools, WhatIsInWhom) {
    constexpr Cause step = Cause::step, shot = Cause::shot, spikes = Cause::spikes, tick = Cause::corrosion,
                    force = Cause::force;
    const Kind &brick = Brick_Flonk_Branch, &strong = Brick_Lag_Branch, &ceramic = Ceramic_Flonk_Branch;
    // Neighbouring rows pin the limits. A shot Mini_Zudo_Branch gives plain ceramics at wave 75
    // and Ceramic_Lag_Branch at 76, though force gives plain ones even then. At wave 80 a shot
    // Zudo_Branch still gives plain bricks with 30 armour while 15 are on the track, but
    // Brick_Lag_Branch with 50 at 16.
    const Broken cases[] = {
        {ZOMG_Branch, 5248, shot, 1, 0, 0.015, {{BFB_Branch, 3, 1248, 5248}}},
        {ZOMG_Branch, 5248, step, 1, 0, 0.015, {{BFB_Branch, 3, 1248, 1248}}},
        {ZOMG_Branch, 5248, spikes, 1, 0, 0.004, {{BFB_Branch, 3, 1248, 5248}}},
        {BFB_Branch, 1248, tick, 1, 0, 0.012, {{Zudo_Branch, 3, 348, 1248}}},
        {BRC_Branch, 593, spikes, 1, 0, 0.035, {{Mini_Zudo_Branch, 8, 93, 93}}},
        {DDT_Branch, 351, shot, 1, 0, 0.025, {{brick, 6, 48, 48}}, 30},
        {HTA_Branch, 68.5, step, 1, 0, 0.015, {{Shielded_Flonk_Branch, 4, 8.5, 68.5}}},
        {Mini_Zudo_Branch, 93, shot, 75, 0, 0.009, {{ceramic, 4, 18, 18}}, 10},
        {Mini_Zudo_Branch, 93, shot, 76, 0, 0.009, {{Ceramic_Lag_Branch, 4, 18, 18}}, 10},
        {Mini_Zudo_Branch, 93, force, 76, 0, 0.009, {{ceramic, 4, 18, 18}}, 10},
        // Bricks come out of a ZUDO until late in a run, and for a while when it is shot.
        {Zudo_Branch, 348, shot, 10, 16, 0.012, {{brick, 4, 48, 48}}, 50},
        {Zudo_Branch, 348, shot, 80, 15, 0.012, {{brick, 4, 48, 48}}, 30},
        {Zudo_Branch, 348, shot, 80, 16, 0.012, {{strong, 4, 48, 48}}, 50},
        {Zudo_Branch, 348, spikes, 80, 0, 0.006, {{strong, 4, 48, 48}}, 30},
        {Zudo_Branch, 348, force, 80, 16, 0.012, {{brick, 4, 48, 48}}, 30},
        {Rocket_Blimp_Branch, 248, tick, 50, 16, 0.012, {{brick, 4, 48, 48}}, 30},
        {Rocket_Blimp_Branch, 248, spikes, 51, 0, 0.006, {{strong, 4, 48, 48}}, 30},
        {Rocket_Blimp_Branch, 248, shot, 1, 16, 0.012, {{strong, 4, 48, 48}}, 50},
        {Mega_BRC_Branch, 2593, shot, 1, 0, 0.031, {{BRC_Branch, 1, 593, 593}, {strong, 32, 48, 48}}},
        {Deadly_DDT_Branch, 3318, spikes, 1, 0, 0.0375, {{DDT_Branch, 6, 351, 351}}},
        {The_Party_Blimp_Branch,
         17248,
         tick,
         1,
         0,
         0.051,
         {{ZOMG_Branch, 1, 5248, 5248}, {Rocket_Blimp_Branch, 18, 248, 248}}},
        {LPZ_Branch, 318, shot, 1, 0, 0.027, {{Static_Flonk_Branch, 10, 18, 18}}},
        {Storm_LPZ_Branch, 918, spikes, 1, 0, 0.027, {{Static_Flonk_Branch, 10, 93, 93}}},
        {Prismatic_HTA_Branch,
         10068.5,
         force,
         1,
         0,
         0.024,
         {{HTA_Branch, 1, 68.5, 10068.5}, {Spectrum_Flonk_Branch, 9, 9, 9}}},
        {obj_BAD, 40000, shot, 1, 0, 0.015, {{BFB_Branch, 3, 36000, 40000}}},
        {brick, 49, shot, 1, 0, 0, {{ceramic, 2, 19, 19}}, 10},
        {Ceramic_Lag_Branch, 18, tick, 1, 0, 0, {{Normal_Flonk_Branch, 1, 8, 18}}},
        {Ceramic_Lag_Branch, 18, Cause::foam, 1, 0, 0, {{Normal_Flonk_Branch, 2, 8, 18}}},
    };
    for (const Broken& now : cases) {
        SCOPED_TRACE(std::string(now.kind.name) + ", case " + std::to_string(&now - cases));
        Field g;
        for (int n = 0; n < now.bricks; n++) g.flonk(brick, 48, 0.1);
        g.wave = now.wave;
        Instance& flonk = g.flonk(now.kind, now.code);
        // A hundred ids go in so that a child which inherits just part of the list is found out;
        // 101 must stay unknown.
        for (Id shot = 1; shot <= 100; shot++) flonk.hits.add(shot, [](Id) { return false; });
        break_flonk(g, flonk, now.cause);

        std::vector<Instance*> children;
        for (Instance& it : g.all(Flonk))
            if (it.progress > 0.2) children.push_back(&it);
        std::size_t n = 0, expected = 0;
        for (const Brood& brood : now.broods) expected += brood.number;
        ASSERT_EQ(children.size(), expected);
        // n runs on across the broods, so a row has to list them in the order in which they are
        // created.
        for (const Brood& brood : now.broods)
            for (int sibling = 0; sibling < brood.number; sibling++, n++) {
                EXPECT_EQ(children[n]->kind, &brood.kind);
                EXPECT_EQ(children[n]->flonklayer, brood.code);
                EXPECT_EQ(children[n]->flonkmaxlayer, brood.origin);
                EXPECT_TRUE(children[n]->hits.has(1) && children[n]->hits.has(100) &&
                            !children[n]->hits.has(101));
            }
        EXPECT_NEAR(children.front()->progress, 0.4, 1e-9);
        EXPECT_NEAR(children.back()->progress, 0.4 - now.apart, 1e-9);
        EXPECT_TRUE(now.armour == 0 || now.armour == children.front()->armour);
    }
}

TEST(Pools, AShotWithoutLayersChangesNone) {
    const std::pair<const Kind&, double> cases[] = {
        {Ceramic_Flonk_Branch, 18}, {Zudo_Branch, 348}, {LPZ_Branch, 318}, {Shielded_Flonk_Branch, 8}};
    for (auto [kind, code] : cases) {
        Field g;
        Instance& flonk = g.flonk(kind, code);
        flonk.shield = 5;
        // The frame settles the pools before they are noted, otherwise their own adjustment would
        // look like damage.
        g.run_frame();
        const std::array before{flonk.shield, flonk.armour, flonk.shell};
        Instance& shot = g.touch(Dart, flonk, 0);
        shot.shieldpop = -1;
        shot.armourpop = shot.shellpop = 2;
        damage(g, flonk, shot);
        EXPECT_EQ((std::array{flonk.shield, flonk.armour, flonk.shell}), before) << kind.name;
        // The pairs hold references, so kind is still the shared object and its address can be
        // compared.
        EXPECT_EQ(!flonk.hits.has(shot.id), &kind == &LPZ_Branch);  // whose shield remembers nobody
    }
}

TEST(Pools, WhoeverStrikesByItsOwnRuleSetsCostSpacingAndExperience) {
    Field g;
    Instance& mini = g.flonk(Mini_Zudo_Branch, 93);
    g.bspeed = 0;
    g.run_frame();
    Instance& shot = g.touch(Dart, mini, 80);
    const double XP = g.career.XP;
    // The passed costs take 4 from the 10 PP. Four ceramics 0.01 apart put the last at 0.4 - 3 *
    // 0.01 = 0.37, where the usual spread of 0.009 would leave it at 0.391.
    damage(g, mini, shot, {.cause = Cause::force, .costs = 4, .breaking = {.apart = 0.01, .XP = 3}});
    EXPECT_EQ(shot.PP, 6);
    EXPECT_EQ(g.career.XP - XP, 5 * 3);
    double last = 1;
    for (const Instance& ceramic : g.all(Ceramic_Flonk_Branch)) last = ceramic.progress;
    EXPECT_NEAR(last, 0.37, 1e-9);
}

TEST(Pools, AZomgEndsAsNothing) {
    Field g;
    g.flonk(ZOMG_Branch, 5248);
    for (auto [kind, number] : {std::pair{&BFB_Branch, 3}, {&Zudo_Branch, 9}, {&Brick_Flonk_Branch, 36}}) {
        // Children born in this loop must wait for the next round, or the counts of 3, 3 * 3 and 9
        // * 4 would not hold.
        for (Instance& blimp : g.all(Flonk)) break_flonk(g, blimp, Cause::shot);
        EXPECT_EQ(g.count(*kind), number);
        EXPECT_EQ(g.count(Flonk), number);
    }
    g.bspeed = 0;
    for (int frame = 0; frame < 200 && g.count(Flonk) > 0; frame++) {
        for (Instance& flonk : g.all(Flonk)) g.touch(Dart, flonk, 5, 1);
        g.run_frame();
    }
    EXPECT_EQ(g.count(Flonk), 0);
}

TEST(Damage, TakesColourLayersTooAndCanIgnoreGuardsAndTheHitsList) {
    Field g;
    Instance &pink = g.flonk(Camo_Lead_Flonk_Branch, 5), &dart = g.touch(Dart, pink, 1);
    // The second call changes nothing, as the flonk already remembers the dart, so 5 falls just to
    // 4.
    for (int n = 0; n < 2; n++) damage(g, pink, dart);
    EXPECT_EQ(pink.flonklayer, 4);
    dart.leadpop = dart.camopop = 0;
    // Turning once off passes over that memory, and turning guarded off lets the dart through lead
    // and camouflage although both powers are 0.
    damage(g, pink, dart, {.cause = Cause::force, .once = false, .guarded = false});
    EXPECT_EQ(pink.flonklayer, 3);
}

}  // namespace
