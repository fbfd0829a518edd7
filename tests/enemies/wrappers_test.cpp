/*
 * Checks the shields that stand in for a flonk on the track until they break. A shield is an
 * instance of its own kind that carries the code of what is inside; once its shield value is used
 * up, it gives way to a flonk with that same code. So the tests look at the shield value while it
 * lasts, and at the kind and code of what is left afterwards.
 */
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

TEST(Shields, TakeTheHitAndLetTheFlonkInsideGo) {
    Field g;
    Instance& shield = g.flonk(Shielded_Flonk_Branch, 5);
    shield.shield = shield.maxshield = 5;
    Instance& piercing = g.touch(Dart, shield, 1);
    // With a shieldpop of -0.25 the dart takes 1 from the shield and keeps its 10 PP. The blunt
    // one below is used up, and the flonk set free still has its code of 5.
    piercing.shieldpop = -0.25;
    g.run_frame();
    EXPECT_EQ(shield.shield, 4);
    EXPECT_EQ(piercing.PP, 10);
    Id blunt = g.touch(Dart, shield, 3).id;
    g.run_frame();
    EXPECT_FALSE(g.find(blunt));
    ASSERT_EQ(g.count(Normal_Flonk_Branch), 1);
    EXPECT_EQ(g.first(Normal_Flonk_Branch)->flonklayer, 5);
}

TEST(Shields, EveryCodeThatCanBeShieldedIsSetFreeInTheEnd) {
    for (double code : {1.0, 6.1, 8.5, 18.0, 48.0, 68.5, 93.0, 348.0, 351.0, 593.0, 1248.0, 5248.0})
        for (const Kind* kind : {&Shielded_Flonk_Branch, &Super_Shielded_Flonk_Branch, &Regen_Shield_Branch,
                                 &Static_Flonk_Branch}) {
            Field g;
            Instance& shield = g.flonk(*kind, code);
            shield.shield = 0.5;
            // The electric shield is broken by a dart, the others by emptying them. The casts to
            // void give both branches one type.
            shield.electric ? void(g.touch(Dart, shield, 1)) : void(shield.shield = 0);
            g.run_frame();
            ASSERT_EQ(g.count(Flonk), 1) << kind->name << " " << code;
            EXPECT_NE(g.first(Flonk)->kind, kind);
            EXPECT_EQ(g.first(Flonk)->flonklayer, code);
        }
}

TEST(Shields, HaveTheirCapAndTheSpeedOfWhatIsInside) {
    struct Case {
        const Kind& kind;
        double code, distraction;
        double cap, speed, bigflonk;
    };
    const Case cases[] = {
        {Shielded_Flonk_Branch, 5, 0, 6, 4.8, 0},          {Shielded_Flonk_Branch, 93, 1, 120, 2.1, 3},
        {Shielded_Flonk_Branch, 68.5, 1.1, 91, -3.3, 3.5}, {Super_Shielded_Flonk_Branch, 48, 0, 132, 2.5, 2},
        {Regen_Shield_Branch, 5, 1.1, 12, 0, 0},           {Static_Flonk_Branch, 8, 0, 36, 2.8, 0},
        {Static_Flonk_Branch, 93, 0, 240, 1.55, 0},
    };
    for (const Case& now : cases) {
        SCOPED_TRACE(testing::Message() << now.kind.name << " " << now.code);
        Field g;
        g.bpower = 1.2;
        Instance& it = g.flonk(now.kind, now.code);
        // 1000 lies above every cap in the table, so what is left after the frame is the cap.
        it.shield = 1000;
        it.distraction = now.distraction;
        it.freeze = 30;
        g.run_frame();
        EXPECT_EQ(it.shield, now.cap);
        EXPECT_NEAR(it.path_speed, now.speed, 1e-9);
        EXPECT_EQ(it.bigflonk, now.bigflonk);
        EXPECT_EQ(it.freeze, 0);  // or it would wear its ice for ever
    }
}

TEST(Shields, SpikesSpendAllTheyHaveOnAPlainOne) {
    Field g;
    Instance& shield = g.flonk(Shielded_Flonk_Branch, 8.5);
    shield.shield = 30;
    Instance& spikes = g.touch(Spike_Pile, shield, 1, 10);
    spikes.shieldpop = 0;
    g.run_frame();
    // The shield loses 10.25 while the spikes pay 30, so PP can end below 0.
    EXPECT_EQ(shield.shield, 19.75);
    EXPECT_EQ(spikes.PP, -20);
}

TEST(Shields, OneHealsAndFreesWhatGrowsBack) {
    Field g;
    Instance& shield = g.flonk(Regen_Shield_Branch, 2, 0.1);
    shield.shield = 2;
    g.run_frames(30);
    EXPECT_EQ(shield.shield, 3);
    g.run_frames(90);
    EXPECT_EQ(shield.shield, 4);
    g.touch(Dart, shield, 4);
    g.run_frame();
    EXPECT_EQ(g.count(Regrow_Flonk_Branch), 1);
}

TEST(Shields, AnElectricOneShootsAtTheLeastStunnedTowerInReach) {
    Field g;
    Instance& shield = g.flonk(Static_Flonk_Branch, 5);
    shield.shield = shield.maxshield = 10;
    g.create(Dart_Monkey, shield.x + 100, shield.y).stun = 50;
    Instance& fresher = g.create(Dart_Monkey, shield.x - 100, shield.y);
    fresher.stun = 20;
    // No stun is set on this tower, but at 200 it is out of reach. The other two stand equally far
    // away, so stun and not distance decides between them.
    g.create(Dart_Monkey, shield.x, shield.y + 200);
    g.set(shield, 0, 1);
    g.run_frame();
    ASSERT_EQ(g.count(Stun_Shot), 1);
    EXPECT_EQ(g.first(Stun_Shot)->target, fresher.id);
    EXPECT_EQ(g.first(Stun_Shot)->potency, 20);
}

}  // namespace
