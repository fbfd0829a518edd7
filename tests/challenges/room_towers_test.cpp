/*
 * Checks the towers that belong to the challenge rooms, and the direct hit, in a Field where each
 * case starts afresh. Towers are created in place and run frame by frame, which lets a test look
 * at the last frame before something is due and at the one after. For direct_hit a flonk gets
 * exact values in its pools, and what is left of it or comes out of it is counted.
 */
#include "challenges/direct_hit.h"
#include "challenges/kinds.h"
#include "enemies/kinds.h"
#include "enemies/pops.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "towers/families/apprentice_summons.h"
#include "towers/families/engineer_machines.h"
#include "towers/offers.h"
#include "towers/tower.h"

#include <gtest/gtest.h>

namespace {

TEST(RoomTowers, EarnTheirAbilityAndOfferNothing) {
    struct Case {
        const Kind& tower;
        int seconds;
        const char* brings;
        int so_many;
    };
    const Case cases[] = {{Blockade_Challenge_Sub, 51, "Blocker", 4},
                          {Challenge_Contain, 35, "Flonk_Bust_Trap", 1},
                          {Challenge_Grid, 60, "Gridlock_effect", 1},
                          {Challenge_Bomb, 35, "Energy_Bomb", 1},
                          {Challenge_Drones, 48, "Supply_Drone", 10}};
    for (const Case& it : cases) {
        SCOPED_TRACE(it.tower.name);
        Field g;
        g.wavenow = 1;
        Instance &other = g.create(Support_Relief, 700, 100), &tower = g.create(it.tower, 400, 240);
        select_tower(g, other);
        // A second has 30 frames, so 51 seconds are 1530 and this stops at 1529. The single frame
        // further down makes the time full.
        g.run_frames(30 * it.seconds - 1);
        // Selecting the tower is what sets off its ability. One frame too early it brings nothing,
        // but it still takes the selection away from the other tower.
        select_tower(g, tower);
        EXPECT_EQ(g.count(*kind_named(it.brings)), 0);
        EXPECT_EQ(std::tuple(g.tower, g.upgradeselect, other.select), std::tuple(28, 0, 0));
        EXPECT_FALSE(tower_panel(g).aims);
        g.run_frame();
        select_tower(g, tower);
        EXPECT_EQ(g.count(*kind_named(it.brings)), it.so_many);
        // The ability is spent, so it has to be earned over again.
        EXPECT_EQ(tower.ability, 0);
    }
}

TEST(RoomTowers, SupraMankeyThrowsAwayFromHisTarget) {
    Field g;
    const Instance& flonk = g.flonk(Normal_Flonk_Branch, 1);
    const Instance& tower = g.create(Supra_Mankey, flonk.x - 200, flonk.y);
    g.run_frames(3);
    // The flonk stands 200 to the right, yet the dart is more than 40 to the left of the tower.
    EXPECT_LT(g.first(Dart)->x, tower.x - 40);
    // A cosine below -0.99 means an angle within about 8 degrees of straight left.
    EXPECT_LT(std::cos(tower.angle * std::numbers::pi / 180), -0.99);
}

TEST(RoomTowers, TheWizardsMinionsGrowWithTheWaves) {
    // The wave decides which minion comes and how many points it costs. One wave is enough to go
    // from a Skeleton at 151 to a Skele_Knight at 176.
    for (auto [wave, points, minion] :
         {std::tuple{34, 151, &Skeleton}, {35, 176, &Skele_Knight}, {56, 351, &Reaper}}) {
        Field g;
        g.wave = wave;
        double& necro = own<Souls>(g.create(Super_Necro, 400, 240)).necro;
        // One point short brings nothing, which shows that the price is exact.
        necro = points - 1;
        g.run_frame();
        EXPECT_EQ(g.count(*minion), 0);
        necro = points;
        g.run_frames(2);
        EXPECT_EQ(g.count(*minion), 1) << wave;
    }
}

TEST(DirectHit, TakesSevenOffLayersAndEveryPool) {
    struct Case {
        const Kind& kind;
        double code;
        // Says which number the hit has to lower. A pointer to a member of Layers fits here
        // because Instance inherits from it.
        double Instance::*pool;
        double before;
        int left = 1;
    };
    // The hit takes 7, so 8 layers leave 1 and an armour of 10 leaves 3. The first two rows also
    // end with 8 flonks on the field, the others with the one that was hit.
    const Case cases[] = {{Normal_Flonk_Branch, 8, &Instance::flonklayer, 8, 8},
                          {Camo_Lead_Flonk_Branch, 8, &Instance::flonklayer, 8, 8},
                          {Ceramic_Flonk_Branch, 18, &Layers::armour, 10},
                          {DDT_Branch, 351, &Layers::shell, 303},
                          {LPZ_Branch, 318, &Layers::shield, 500},
                          {Shielded_Flonk_Branch, 18, &Layers::shield, 25},
                          {Shielded_Flonk_Branch, 68.5, &Layers::shield, 75},
                          {Static_Flonk_Branch, 8, &Layers::shield, 30}};
    for (const Case& it : cases) {
        SCOPED_TRACE(it.kind.name);
        Field g;
        Instance& flonk = g.flonk(it.kind, it.code);
        flonk.*it.pool = it.before;
        g.run_frame();
        // While an HTA_Branch is on the field, the hit does nothing to the other flonk. Once it is
        // destroyed, the same hit counts.
        Instance& HTA = g.flonk(HTA_Branch, 68.5);
        direct_hit(g, flonk);
        EXPECT_EQ(flonk.*it.pool, it.before);
        g.destroy(HTA);
        direct_hit(g, flonk);
        EXPECT_EQ(flonk.*it.pool, it.before - 7);
        EXPECT_EQ(g.count(Flonk), it.left);
    }
}

TEST(DirectHit, HasItsOwnWayOfBreakingThem) {
    struct Case {
        const Kind& kind;
        double code;
        const Kind& leaves;
        int so_many, pops;
        // How far the last child is behind the place of its parent. Mostly they follow each other
        // by 0.002, so ten of them end at 9 * 0.002 = 0.018, while the two from the ceramic start
        // level.
        double last_behind, shield = 0;
    };
    const Case cases[] = {{Normal_Flonk_Branch, 5, Flonk, 0, 1, 0},
                          {Regrow_Flonk_Branch, 5, Flonk, 0, 0, 0},
                          {Normal_Flonk_Branch, 8.5, Normal_Flonk_Branch, 3, 0, 0.004},
                          {Camo_Lead_Flonk_Branch, 8.5, Lead_Flonk_Branch, 2, 0, 0.002},
                          {Ceramic_Flonk_Branch, 18, Normal_Flonk_Branch, 2, 1, 0},
                          {Zudo_Branch, 348, Brick_Flonk_Branch, 4, 0, 0.006},
                          {BRC_Branch, 593, Mini_Zudo_Branch, 8, 0, 0.014},
                          {LPZ_Branch, 318, Static_Flonk_Branch, 10, 0, 0.018, 50}};
    for (const Case& it : cases) {
        SCOPED_TRACE(testing::Message() << it.kind.name << ' ' << it.code);
        Field g;
        Instance& flonk = g.flonk(it.kind, it.code);
        const double progress = flonk.progress = 0.5;
        // Each pool holds just what one hit takes, so whichever the kind uses is empty after it.
        flonk.armour = flonk.shell = flonk.shield = 7;
        flonk.glue = 1;
        direct_hit(g, flonk);
        EXPECT_EQ(std::tuple(g.count(it.leaves), layers_popping(g)), std::tuple(it.so_many, it.pops));
        const Instance* last = nullptr;
        for (const Instance& child : g.all(it.leaves)) last = &child;
        // The first two rows leave no flonk behind, so there is no child to compare.
        if (!last) continue;
        EXPECT_NEAR(progress - last->progress, it.last_behind, 1e-9);
        // Glue stays with the parent. The shield of 7 is not handed down either, and the 50 on a
        // Static_Flonk_Branch is its own.
        EXPECT_EQ(std::tuple(last->shield, last->glue), std::tuple(it.shield, 0));
    }
}

}  // namespace
