/*
 * Steps a bare Game frame by frame to check two towers that both end as Dart_Monkey_2, one through
 * an upgrade and one by itself.
 */
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "towers/field.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

TEST(OldTowers, CobrasSpitTurnIntoMonkeysAndArePaidByTheirVictims) {
    Game g;
    Instance& cobra = g.create(Wired_Funds_Cobra, 500, 300);
    g.create(Dummy_Flonk, 560, 300);
    g.run_frames(27);
    EXPECT_EQ(g.count(Cobra_Shot_Proj), 1);
    // Whatever the count, the next frame pays a flat 75 and clears it, so nothing is paid twice.
    for (double victims : {67, 200, 360}) {
        double money = g.money;
        g.wiredfunds = victims;
        g.run_frame();
        EXPECT_EQ(g.wiredfunds, 0);
        EXPECT_EQ(g.money, money + 75);
    }
    press(g, cobra);
    EXPECT_EQ(g.tower, 100);
    g.up = 1;
    g.run_frame();
    EXPECT_EQ(cobra.kind, &Dart_Monkey_2);
}

TEST(OldTowers, SuperMonkeysForNowTurnBack) {
    Game g;
    Instance& tower = g.create(SM_X2, 500, 300);
    // The change is due on frame 450 exactly, hence the look one frame earlier.
    g.run_frames(449);
    EXPECT_EQ(tower.kind, &SM_X2);
    g.run_frame();
    EXPECT_EQ(tower.kind, &Dart_Monkey_2);
    EXPECT_EQ(g.count(Dart), 149);
}

}  // namespace
