/*
 * Checks flonks whose armour goes by grade, from the shots they let in and what they leave behind
 * to the attacks they make, together with flyers that cross the field off the track and a sac that
 * hatches. Armour, shell or shield is set by hand, frames are run, and the field is read
 * afterwards. Several checks sit on either side of a single frame, so a timer that starts one
 * frame earlier or later breaks them.
 */
#include "bosses/kinds.h"
#include "core/status.h"
#include "enemies/kinds.h"
#include "enemies/offspring.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

struct Touch {
    const char* what;
    const Kind& kind;
    double grade, armour;
    const Kind& shot;
    double LP, PP, leadpop, camopop;
    double left, PP_left;            // after two frames of contact
    const Kind* farewell = nullptr;  // what goes on in its place
    double code = 0;
};

TEST(Grades, EachTakesWhatItsGuardLetsIn) {
    // Robo 2 is given 99 but ends at 22, since its grade allows 24 and the dart takes 2; grade 7
    // keeps 97. Spectrum loses LP times the PP spent, 2 * 30 = 60 of 200, but one shot spends no
    // more than 100: 150 leaves 50, even where 99 would have been enough.
    const Touch touches[] = {
        {"once for each shot", Barrier_Flonk_Branch, 3, 30, Dart, 2, 5, 0, 0, 28, 4},
        {"spikes again and again", Barrier_Flonk_Branch, 3, 30, Spike_Pile, 2, 5, 0, 0, 26, 3},
        {"capped by its grade", Robo_Flonk_Branch, 2, 99, Dart, 2, 5, 1, 0, 22, 4},
        {"not every grade has a cap", Robo_Flonk_Branch, 7, 99, Dart, 2, 5, 1, 0, 97, 4},
        {"made of lead", Robo_Flonk_Branch, 2, 24, Dart, 2, 5, 0, 0, 24, 5},
        {"lead in the end", Robo_Flonk_Branch, 2, 2, Dart, 2, 5, 1, 0, 0, 4, &Lead_Flonk_Branch, 2.5},
        {"unseen", Ninja_Flonk_Branch, 10, 90, Dart, 2, 5, 0, 0, 90, 5},
        {"camouflaged in the end", Ninja_Flonk_Branch, 10, 2, Dart, 2, 5, 0, 1, 0, 4, &Camo_Flonk_Branch, 8},
        {"foam finds it", Ninja_Flonk_Branch, 5, 45, Foam, 2, 5, 0, 0, 43, 4},
        {"all the shot has", Spectrum_Flonk_Branch, 9, 200, Dart, 2, 30, 0, 0, 140, 0},
        {"up to a limit", Spectrum_Flonk_Branch, 9, 200, Dart, 1, 150, 0, 0, 100, 50},
        {"the limit ends it", Spectrum_Flonk_Branch, 9, 99, Dart, 1, 150, 0, 0, 0, 50, &Normal_Flonk_Branch,
         8.5},
        {"as armoured", Prismatic_HTA_Branch, 10068.5, 1e6, Dart, 10, 50, 0, 0, 9900, 40},
        {"nothing but stuffing", Stuffed_Flonk_Branch, 3, 0, Dart, 1, 0.5, 0, 0, 0, 0.5},
    };
    for (const Touch& touch : touches) {
        SCOPED_TRACE(touch.what);
        Field g;
        Instance& flonk = g.flonk(touch.kind, touch.grade);
        flonk.armour = flonk.maxarmour = touch.armour;
        flonk.stun = touch.kind.name == Prismatic_HTA_Branch.name ? 1.1 : 1;
        g.bspeed = 0;
        g.run_frame();
        Instance& shot = g.touch(touch.shot, flonk, touch.LP, touch.PP);
        shot.leadpop = touch.leadpop;
        shot.camopop = touch.camopop;
        Id id = flonk.id;
        g.run_frames(2);
        EXPECT_EQ(g.find(id) ? flonk.armour : 0, touch.left);
        EXPECT_EQ(shot.PP, touch.PP_left);
        // A farewell counts as one flonk, so the stuffed one, with neither armour nor farewell,
        // must leave the field empty.
        EXPECT_EQ(g.count(Flonk), touch.left > 0 || touch.farewell ? 1 : 0);
        if (!touch.farewell) continue;
        ASSERT_EQ(g.count(*touch.farewell), 1);
        EXPECT_EQ(g.first(*touch.farewell)->flonklayer, touch.code);
        EXPECT_NEAR(g.first(*touch.farewell)->progress, 0.4, 1e-9);
    }
}

TEST(Grades, WhoSaysFarewell) {
    struct Case {
        const Kind& kind;
        double armour;
        bool borrowed;  // by a tower
        int left;
    };
    // Robo leaves a flonk behind only when its armour is at 0, Spectrum even with 5 left. Taken
    // away by a tower, neither does, or borrowing one would put another on the track.
    for (const Case& now : {Case{Robo_Flonk_Branch, 5, false, 0},
                            {Robo_Flonk_Branch, 0, false, 1},
                            {Robo_Flonk_Branch, 0, true, 0},
                            {Spectrum_Flonk_Branch, 5, false, 1},
                            {Spectrum_Flonk_Branch, 5, true, 0}}) {
        Field g;
        Instance& flonk = g.flonk(now.kind, 2);
        flonk.armour = now.armour;
        // No frame is run afterwards: what takes its place has to appear within destroy itself.
        now.borrowed ? take_away(g, flonk) : g.destroy(flonk);
        EXPECT_EQ(g.count(Flonk), now.left) << now.kind.name << now.armour << now.borrowed;
    }
}

TEST(Grades, APrismaticHtaFallsApart) {
    Field g;
    Instance& hta = g.flonk(Prismatic_HTA_Branch, 10068.5);
    hta.armour = 0;
    hta.glue = 3000;  // that of blimps, which holds nobody else
    g.destroy(hta);
    g.run_frame();
    EXPECT_EQ(g.count(HTA_Branch), 1);
    EXPECT_EQ(g.count(Spectrum_Flonk_Branch), 9);
    for (Instance& it : g.all(Spectrum_Flonk_Branch)) {
        EXPECT_EQ(it.armour, 200);
        // A ceramic hands its glue down to its children; here the 3000 must not reach the nine, or
        // they would be held as well.
        EXPECT_GT(it.fast, 0);
    }
}

TEST(Grades, WhateverHoldsSuchArmourCostsItTheWayOfHalfAMinuteInAll) {
    struct Case {
        // A pointer to member, so that one loop can write freeze, distraction or glue through
        // held.*hold.
        double Condition::*hold;
        double strength, lost;  // frames behind a free one after 1000
    } cases[] = {{&Condition::freeze, 6, 900},
                 {&Condition::distraction, 1, 900},
                 {&Condition::glue, 6, 900},
                 {&Condition::glue, 1.1, 20}};
    for (auto [hold, strength, lost] : cases) {
        Field g;
        Instance &held = g.flonk(Planetarium_Flonk_Branch, 10, 0.3), &free = g.flonk(*held.kind, 10, 0.3);
        for (int frames = 0; frames < 1000; frames++, g.run_frame()) {
            // Renewed before every frame, so that neither armour nor hold runs down by itself; if
            // the flonk gets going again after 900 lost frames, it is because its own allowance is
            // used up.
            held.armour = free.armour = 300;
            held.*hold = strength;
        }
        // Progress is a share of the route: times the length it is a distance, and divided by
        // path_speed it is the frames a free flonk needs for it.
        EXPECT_NEAR((free.progress - held.progress) * held.route->length() / free.path_speed, lost, 3);
    }
}

struct Attack {
    const Kind& attacker;
    double code;
    int frames;  // until the first
    const Kind& thrown;
    int number;
};

TEST(Attacks, ComeInTimeAndOnlyWithATowerInReach) {
    const Attack attacks[] = {
        {Robo_Flonk_Branch, 2, 1, Robo_Flonk_Laser, 1},
        {Ninja_Flonk_Branch, 2, 1, Ninja_Flonk_Shuriken, 1},
        {Barrier_Flonk_Branch, 2, 1, Block_Branch, 3},
        {Planetarium_Flonk_Branch, 10, 90, Satellite_Flonk_Branch, 4},
        {LPZ_Branch, 318, 120, Stun_Shot, 1},
        {Storm_LPZ_Branch, 918, 120, Storm_Strike, 1},
        {Mega_BRC_Branch, 2593, 1, Floaty_Branch, 18},
        {The_Party_Blimp_Branch, 17248, 1, Floaty_Branch, 18},
    };
    for (const Attack& attack : attacks)
        for (bool in_reach : {true, false}) {
            Field g;
            Instance& flonk = g.flonk(attack.attacker, attack.code);
            flonk.armour = flonk.shell = flonk.shield = 1000;
            g.bspeed = 0;
            // The counterpart has no tower at all, not one that stands too far away.
            if (in_reach) g.create(Dart_Monkey, flonk.x + 150, flonk.y);
            int thrown = 0;
            // Ends with the first frame that shows the thrown kind, so the row's whole number has
            // to come in that one frame. Without a tower it runs through all the row's frames and
            // must find nothing.
            for (int frame = 0; frame < attack.frames && thrown == 0; frame++) {
                g.run_frame();
                thrown = g.count(attack.thrown);
            }
            EXPECT_EQ(thrown, in_reach ? attack.number : 0) << attack.attacker.name;
        }
}

TEST(Attacks, BricksAreDroppedOnTheWay) {
    Field g;
    Instance& deadly = g.flonk(Deadly_DDT_Branch, 3318, 0.1);
    deadly.shell = 3000;
    // The drop falls in frame 210: nothing after 209, three bricks one frame later.
    g.run_frames(209);
    EXPECT_EQ(g.count(Brick_Flonk_Branch), 0);
    g.run_frame();
    ASSERT_EQ(g.count(Brick_Flonk_Branch), 3);
    EXPECT_EQ(g.first(Brick_Flonk_Branch)->camo, 1);
    EXPECT_GT(g.first(Brick_Flonk_Branch)->progress, deadly.progress);
}

TEST(FreeFlyers, CrossTheFieldAndVanish) {
    struct Case {
        const Kind& kind;
        double speed, speed_after;  // 130 frames later
        int lifetime;               // at most
    };
    for (const Case& now :
         {Case{Floaty_Branch, 3, 0.4, 240}, Case{Block_Branch, 3, 0.4, 240},
          Case{Satellite_Flonk_Branch, 1, 1.52, 1200}, Case{Comet_Flonk_Branch, 0.5, 1.24, 3000}}) {
        Field g;
        // So far out that no flyer can vanish by arriving at it within its lifetime.
        g.create(End, 99999, 300);
        Instance& flyer = g.create(now.kind, 400, 300);
        flyer.flonklayer = 3;
        flyer.shield = 10;
        flyer.speed = flyer.fast = now.speed;
        g.run_frames(130);
        // Floaty and block lose 0.02 a frame on average, 3 - 130 * 0.02 = 0.4, while the satellite
        // gains 0.004, 1 + 130 * 0.004 = 1.52.
        EXPECT_NEAR(flyer.speed, now.speed_after, 0.01) << now.kind.name;
        g.run_frames(now.lifetime - 130);
        EXPECT_EQ(g.count(Flonk), 0) << now.kind.name;
    }
}

TEST(FreeFlyers, ACometThatWasDistractedComesOn) {
    Field g;
    const Instance& end = g.create(End, 700, 300);
    Instance& comet = g.create(Comet_Flonk_Branch, 400, 300);
    comet.flonklayer = 30;
    comet.shield = 100;
    comet.distraction = 2;
    // The distraction lasts for just the frames run next, so the comet must still be near 400
    // after them; then it has 400 more to cover the 300 to the End.
    g.set(comet, timer::distraction, 60);
    g.run_frames(60);
    EXPECT_NEAR(comet.x, 400, 1);
    for (int frames = 0; frames < 400 && comet.alive; frames++) g.run_frame();
    EXPECT_FALSE(comet.alive) << comet.x << " of " << end.x;
}

TEST(FreeFlyers, APoppedFloatyFansOut) {
    Field g;
    Instance& floaty = g.create(Floaty_Branch, 400, 300);
    floaty.flonklayer = 5.5;
    g.touch(Dart, floaty, 1);
    g.run_frames(2);
    EXPECT_EQ(g.count(Floaty_Branch), 3);
    // A 5.5 holds three 5s, in the air as on the track.
    for (Instance& it : g.all(Floaty_Branch)) EXPECT_EQ(it.flonklayer, 5);
    g.run_frames(240);
    EXPECT_EQ(g.count(Flonk), 0);
}

TEST(FreeFlyers, APatrolComesBackAcrossTheFieldUntilItsTimeIsUp) {
    Field g;
    Instance& patrol = g.create(Patrol_Flonk_Branch, 400, 300);
    patrol.flonklayer = 1;
    patrol.armour = 96;
    Instance& tower = g.create(Dart_Monkey, 500, patrol.y);
    g.run_frames(299);
    EXPECT_GE(tower.stun, 20);
    EXPECT_EQ(patrol.maxarmour, 60);
    // The 400 it was created at plays no part: the patrol starts from -45 and flies 4 a frame,
    // which makes 1151 here. Straight on it would be at 1951 after the next 200 frames, so an x
    // below 800 means that it has turned.
    EXPECT_EQ(patrol.x, -45 + 299 * 4);
    g.run_frames(200);
    EXPECT_LT(patrol.x, 800);
    // Brings the total to 2400 frames, by which the patrol must be gone.
    g.run_frames(2400 - 499);
    EXPECT_EQ(g.count(Flonk), 0);
}

TEST(Sacs, HoldTowersInTheirWebsUntilTheyHatch) {
    Field g;
    Instance& sac = g.create(Flonk_Sac, 400, 300);
    Instance& tower = g.create(Dart_Monkey, 432, 268);
    g.run_frames(3);
    EXPECT_GE(tower.stun, 4);
    g.touch(Dart, sac, 5);
    g.run_frames(3);
    EXPECT_EQ(sac.shield, 2995);
    // 3 + 3 + 23993 is 23999 frames: the sac and its nine webs must still be there, and the next
    // frame hatches it and clears them together.
    g.run_frames(24000 - 7);
    EXPECT_EQ(g.count(Track_Web), 9);
    EXPECT_EQ(g.count(Flonk_Sac), 1);
    g.run_frame();
    EXPECT_EQ(g.count(Flonk_Sac) + g.count(Track_Web), 0);
    ASSERT_EQ(g.count(Spider_Flonk), 1);
    EXPECT_EQ(g.first(Spider_Flonk)->flonklayer, 100);
    EXPECT_EQ(g.first(Spider_Flonk)->maxpoints, 1200);
}

}  // namespace
