// Villages, farms and their fruit.
#include "enemies/kinds.h"
#include "enemies/pops.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "run.h"
#include "towers/agents/kinds.h"
#include "towers/dummies.h"
#include "towers/families/village_forge.h"
#include "towers/families/village_influencers.h"
#include "towers/kinds.h"
#include "towers/shared/pickups.h"
#include "towers/tower.h"

#include <gtest/gtest.h>

namespace {

TEST(Villages, LiftTheirNeighboursToAFloorThatOutlastsThem) {
    struct Case {
        const char *village, *tower;
        double away;
        std::vector<double> gains;  // pierce, rate, camo, lead
    };
    // A rate of 1 is what a tower has without help. Pairs of rows mark where a gift ends: the
    // sharpener adds 1 pierce at 120 pixels and none at 130.
    const Case cases[] = {{"Monkey_Village", "Dart_Monkey", 40, {0, 1, 0, 0}},
                          {"Tool_Sharpener", "Dart_Monkey", 120, {1, 1, 0, 0}},
                          {"Tool_Sharpener", "Dart_Monkey", 130, {0, 1, 0, 0}},
                          {"Camo_Radar", "Angry_Squirrel", 40, {1, 1.15, 1, 0}},
                          {"Monkey_Intelligence_Bureau", "Dart_Monkey", 40, {1, 1.15, 1, 1}},
                          {"Monkey_Metropolis", "Dart_Monkey", 200, {1, 1.15, 0, 0}},
                          {"Village_Jams", "Dart_Monkey", 160, {2, 1.25, 0, 0}},
                          {"Village_Jams", "Angry_Squirrel", 40, {0, 1, 0, 0}}};
    for (const Case& it : cases) {
        Game g;
        Instance &village = put(g, it.village, 400, 240), &tower = put(g, it.tower, 400 + it.away, 240);
        g.run_frame();
        // The village goes before the gains are read, so what is compared is what stays behind
        // with the tower.
        g.destroy(village);
        EXPECT_EQ(g.count(Influencer), 0);
        EXPECT_EQ((std::vector{tower.ppbuff, tower.attackrate, tower.camodetect, tower.leaddetect}), it.gains)
            << it.village << ", " << it.tower;
    }
}

TEST(Villages, TakeBackWhatTheyGrantAndAnUpgradeLosesNoRun) {
    NewRun g;
    const auto state = [&] { return std::tuple(g.dmgreduction, g.cashinflate, g.count(Block)); };
    const auto before = state();
    const double speed = g.bspeed;
    Instance& village = put(g, "Monkey_Town", 400, 240);
    // Five lives are fewer than the 200 that leave with the village, so an upgrade that counted as
    // a departure would lose the run here.
    g.life = 5;
    g.money = 18000;
    village.select = g.up = 1;
    g.run_frames(2);
    EXPECT_EQ(std::tuple(g.life, g.outcome, g.money), std::tuple(5, Outcome::open, 0));
    EXPECT_EQ(std::tuple(g.dmgreduction, g.cashinflate, g.bspeed), std::tuple(1.25, 2, speed * 0.95));
    g.destroy(village);
    EXPECT_EQ(state(), before);
    EXPECT_DOUBLE_EQ(g.bspeed, speed);
    // The granted lives are taken back even below zero: 5 - 200 = -195.
    EXPECT_EQ(g.life, -195);
}

TEST(Villages, CitiesGiveBackNoSpeedThatTheyHaveNotTaken) {
    Game g;
    g.bspeed = 1;
    Instance& oldest = put(g, "Monkey_Metropolis", 200, 240);
    g.bspeed = 0.8;  // as a horror would
    Instance &second = put(g, "Monkey_Metropolis", 400, 240), &third = put(g, "Monkey_Metropolis", 600, 240);
    // Each city takes a twentieth: 0.8 * 0.95 * 0.95 = 0.722 with all three. The second gives back
    // its share, which makes 0.76; the oldest gives nothing, since its own slowing was lost when
    // the speed was set to 0.8; the third brings back 0.8.
    for (const auto& [city, speed] : {std::pair{&second, 0.76}, {&oldest, 0.76}, {&third, 0.8}}) {
        g.destroy(*city);
        EXPECT_DOUBLE_EQ(g.bspeed, speed);
    }
}

TEST(Villages, ACitySoldInEndlessPlayLeavesNobodySlow) {
    Game g;
    g.bspeed = g.freeplay = 1;
    Instance& city = put(g, "Monkey_Metropolis", 200, 240);
    g.bspeed += 0.25;  // as the next round would
    g.destroy(city);
    // The city had made 1 into 0.95, and the round made that 1.2. Adding 0.05 gives 1.25 and
    // dividing by 0.95 gives 1.263; the tolerance admits both.
    EXPECT_NEAR(g.bspeed, 1.25, 0.02);
}

TEST(Villages, CallToArmsAndChargeAbilities) {
    Game g;
    const Instance &tower = put(g, "Dart_Monkey", 450, 240), &farm = put(g, "Golden_Fruit", 300, 240);
    const Instance& energizer = put(g, "Monkey_Energizer", 400, 280);
    tap(g, std::as_const(put(g, "Call_to_Arms", 400, 240)));
    g.run_frames(300);
    EXPECT_EQ(std::pair(tower.attackrate, farm.ability), std::pair(2.0, 1.0));
    // The call still holds after 300 frames and is over 80 later, when the rate falls to 1.25 and
    // not to 1, as the village keeps its floor.
    g.run_frames(80);
    EXPECT_EQ(tower.attackrate, 1.25);
    // The farm had gathered a charge of only 1 in 300 frames, so the energizer has to be pressed
    // before it.
    tap(g, energizer);
    tap(g, farm);
    EXPECT_EQ(g.life, 300);
}

TEST(Villages, ForgePassingShotsButNoBushAndSplitThemOnlySoOften) {
    Game g;
    put(g, "Fission_Village", 400, 240);
    const Instance& bush = g.create(Flonkbury_Bush, 440, 240);
    Instance &resting = g.create(Dart, 400, 200), &far = g.create(Dart, 800, 200);
    // Both timers are pushed far beyond the 150 frames, so that neither ends the dart while the
    // village works on it.
    for (int clock : {0, 1}) g.set(resting, clock, 1e30);
    g.run_frames(150);
    EXPECT_GT(resting.PP, 1);
    EXPECT_EQ(std::tuple(resting.LP, resting.xscale, far.xscale, bush.PP), std::tuple(1, 1.6, 1, 40));
    EXPECT_EQ(g.count(*kind_named("Bush_Thorns")), 1);
    // The lower bound shows that darts do split; the upper one, that splitting stops before the
    // shots can multiply without end.
    EXPECT_GT(g.count(Dart), 10);
    EXPECT_LE(g.count(Projectile), most_shots_to_split);
}

TEST(Villages, OfOldPayOnceForATowerAndTakeBackNoMore) {
    Game g;
    for (const char* kind : {"Dart_Monkey", "Banana_Farm", "Tool_Sharpener", "Pestilence_Heli"})
        put(g, kind, 400, 240);
    Instance& area = g.create(Priceagain, 400, 240);
    g.run_frames(3);
    // Two payments of 120 after three frames: paying again each frame would give more. Without the
    // area the money is back at 750, not below.
    EXPECT_EQ(g.money, 750 + 2 * 120);
    g.destroy(area);
    EXPECT_EQ(g.money, 750);
}

TEST(Farms, LetGoOfTheirFruitWhenAWaveStartsAndRipenWhenItIsPaid) {
    const std::tuple<const char*, const Kind*, int> cases[] = {{"Banana_Tree", &Banana, 3},
                                                               {"Banana_Replicator", &Super_Banana, 35},
                                                               {"Golden_Fruit", &Healthier_Banana, 9}};
    for (auto [farm, fruit, number] : cases) {
        NewRun g;
        put(g, farm, 400, 240);
        for (int wave = 1; wave <= 2; wave++) {
            g.press_go();
            // Equal counts mean that the farm drops no fruit of another kind. The second wave
            // shows that it bears again, and the first crop is cleared so that the two do not add
            // up.
            EXPECT_EQ(std::pair(g.count(*fruit), g.count(Fruit)), std::pair(number, number)) << farm;
            g.destroy_all(Fruit);
            g.finish_wave();
        }
    }
}

TEST(Farms, FruitPaysOnceWhenItIsTouched) {
    NewRun g;
    const Instance& fruit = g.create(Healthier_Banana, 400, 200);
    g.run_frames(10);
    g.tap(fruit);
    EXPECT_EQ(g.money, 770);
    EXPECT_EQ(g.life, 203);
}

TEST(Farms, WhatWouldLieTooThickPaysAtOnce) {
    Game g;
    drop(g, put(g, "Banana_Farm"), Banana, 90);
    // 80 fruits may lie at once; the other 10 of the 90 pay 20 each, so 750 becomes 950.
    EXPECT_EQ(std::pair(g.count(Banana), g.money), std::pair(80, 950.));
}

TEST(Farms, AQuickStrokeGathersFruitAndTwoTapsDoNot) {
    for (bool lifted : {false, true}) {
        Game g;
        for (double x : {300, 400, 500}) g.create(Banana, x, 210).speed = 0;
        g.send({Input::press, 200, 200});
        if (lifted) g.send({Input::release, 200, 200});
        g.run_frame();
        // One move covers 400 pixels and passes 10 above the fruit, so it has to gather along the
        // whole stroke and not just at its end: 3 * 20 makes 810. After a release the same move
        // gathers nothing.
        g.send({Input::move, 600, 200});
        g.run_frame();
        EXPECT_EQ(g.money, lifted ? 750 : 810);
    }
}

TEST(Farms, EarnOnlyWhileThereIsWorkAndFraudCanCostTheRun) {
    NewRun g;
    Instance& farm = put(g, "Insurance_Fraud", 400, 240);
    g.run_frames(90);
    EXPECT_EQ(g.money, 750);
    g.create(Dummy_Flonk, 100, 100);
    g.run_frames(480);
    EXPECT_EQ(g.money, 850);
    g.life = 75;
    abilities::use(g, farm);
    g.run_frame();
    // The fraud pays its 1500 on top of 850 even though 75 lives are too few to survive it.
    EXPECT_EQ(std::pair(g.money, g.outcome), std::pair(2350.0, Outcome::lost));
}

TEST(Farms, TheBeamBurnsMoneyUntilItIsShort) {
    for (auto [money, left] : {std::pair{10000, 3700}, {50, 10}}) {
        Game g;
        g.money = money;
        abilities::use(g, put(g, "Bananabeam_Farm", 400, 240));
        g.run_frames(330);
        // With 50 the beam takes 40 and then stops at 10, so it does not push the money below
        // zero.
        EXPECT_EQ(g.money, left);
    }
}

TEST(Farms, RubberlustBearsAFruitForAHundredFramesWithPopsNearby) {
    for (auto [away, bananas] : {std::pair{170, 2}, {190, 0}}) {
        Game g;
        const Instance& flonk = g.create(Dummy_Flonk, put(g, "Rubberlust_Farm").x + away, 300);
        // Two pops come before each frame, 500 in all. At 170 pixels they bring two fruits in 250
        // frames, at 190 none.
        for (int n = 0; n < 250; n++, g.run_frame()) pop(g, flonk), pop(g, flonk);
        EXPECT_EQ(g.count(Banana), bananas) << away;
    }
}

TEST(Farms, BaitHarvestsAndLuresOnlyThoseWhoWereThere) {
    Field g;
    Point at;
    for (int n = 0; n < 100; n++) {
        const Instance& flonk = g.flonk(Normal_Flonk_Branch, 1);
        at = {flonk.x, flonk.y};
    }
    put(g, "Flonkbait_Farm", at.x, at.y);
    g.run_frames(25);
    // About 15 join the 100, give or take 10 for chance. Newcomers that lured others in their turn
    // would drive the number up.
    EXPECT_NEAR(g.count(Flonk), 115, 10);
    EXPECT_EQ(g.count(Banana), 4);
}

}  // namespace
