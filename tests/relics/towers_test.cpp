/*
 * Checks how old towers shoot, earn, upgrade and turn back. The tests act as a player would: `tap`
 * selects a tower, `up` and `pathup` ask for an upgrade, and the next frame carries it out. A
 * tower changes its kind within the same Instance, so a reference taken before the upgrade still
 * serves after it.
 */
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "relics/kinds.h"
#include "towers/dummies.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

TEST(OldTowers, CobrasSpitTurnIntoMonkeysAndArePaidByTheirVictims) {
    Game g;
    Instance& cobra = g.create(Wired_Funds_Cobra, 500, 300);
    g.create(Dummy_Flonk, 560, 300);
    g.run_frames(27);
    EXPECT_EQ(g.count(Cobra_Shot_Proj), 1);
    for (double victims : {67, 200, 360}) {
        double money = g.money;
        // One short of the goal, so that a single destroyed flonk completes it: 66 becomes 67, the
        // counter falls back to 0 and 75 is paid. The sum is the same at 200 and at 360.
        g.wiredfunds = victims - 1;
        g.destroy(g.create(Marker_Flonk, 0, 0));
        g.run_frame();
        EXPECT_EQ(g.wiredfunds, 0);
        EXPECT_EQ(g.money, money + 75);
    }
    tap(g, cobra);
    EXPECT_EQ(g.tower, 100);
    g.up = 1;
    g.run_frame();
    EXPECT_EQ(cobra.kind, &Dart_Monkey_2);
    EXPECT_EQ(g.count(Funds_Checkers), 0);
}

TEST(OldTowers, ThePlainLineHasASpecialTierOnEverySide) {
    struct Case {
        // `pathup` picks the side, 1 for L, 2 for M and 3 for R, and a `choice` of 100001 leads to
        // the Alt towers.
        double choice, pathup;
        const Kind& next;
    };
    const Case cases[] = {{0, 1, Blank_Tower_3L},
                          {0, 3, Blank_Tower_3R},
                          {100001, 1, Blank_Tower_3L_Alt},
                          {100001, 2, Blank_Tower_3M_Alt},
                          {100001, 3, Blank_Tower_3R_Alt}};
    for (const Case& it : cases) {
        Game g;
        // Has to be set before the tap and the upgrade that are tested here.
        g.career.counter(Family::DM, Side::M) = 11;
        Instance& tower = g.create(Blank_Tower_2M, 500, 300);
        g.towerselect = it.choice;
        tap(g, tower);
        g.up = 1;
        g.pathup = it.pathup;
        g.run_frame();
        EXPECT_STREQ(tower.kind->name, it.next.name);
        EXPECT_EQ(g.money, 650);
        tap(g, tower);
        EXPECT_EQ(tower.select, 0);
    }
}

TEST(OldTowers, SuperMonkeysForNowTurnBack) {
    Game g;
    Instance& tower = g.create(SM_X2, 500, 300);
    tower.stun = 5;
    // The tower turns back in frame 450 exactly, after 15 seconds at 30 frames a second, so it is
    // looked at one frame before and again right after.
    g.run_frames(449);
    EXPECT_EQ(tower.stun, -1);
    EXPECT_EQ(tower.kind, &SM_X2);
    g.run_frame();
    EXPECT_EQ(tower.kind, &Dart_Monkey_2);
    EXPECT_EQ(g.count(Dart), 146);
}

}  // namespace
