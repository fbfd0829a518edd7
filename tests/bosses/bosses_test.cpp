// What bosses do, and how they are hurt.
#include "blank_canvas.h"
#include "bosses/boss.h"
#include "career/texts.h"
#include "core/track_room.h"
#include "enemies/kinds.h"
#include "enemies/special_kinds.h"
#include "field.h"

#include <gtest/gtest.h>

namespace {

// A field with an exit added. The exit's sprite is stretched to cover the end box of the track's
// map, so that whatever arrives there can touch it.
struct Arena : Field {
    explicit Arena(int on_track = 1) : Field(on_track) {
        // The colons reach the function for tracks, because the field has a member called track.
        const Box& end = ::track(on_track).end;
        Instance& exit = create(End, end.x + end.width / 2, end.y + end.height / 2);
        exit.xscale = end.width / exit.sprite->width;
        exit.yscale = end.height / exit.sprite->height;
    }
    Instance& boss(const Kind& kind) { return flonk(kind, 1000, 0); }
    Instance& tower(double x, double y) { return create(*kind_named("Dart_Monkey"), x, y); }
};

template <class Check>
void for_each_mortal_boss(Check check) {
    // The list comes from the kinds themselves, so a new kind with a boss row of its own is tested
    // without being named here.
    for (const Kind* kind : Kind::all())
        if (const BossRow* row = own_row<BossRow>(*kind); row && kind != &Weird_Flonk) {
            SCOPED_TRACE(kind->name);
            check(*kind, *row);
        }
}

TEST(Bosses, EachPlaysAndHasAName) {
    for_each_mortal_boss([](const Kind& kind, const BossRow& row) {
        EXPECT_TRUE(!row.title || (has_text("en", row.title) && has_text("pl", row.title)));
        Arena g;
        g.sandbox = 1;
        g.tower(400, 240);
        // The boss may be gone by the end, so its id is kept and looked up again.
        const Id id = g.boss(kind).id;
        g.run_frames(290);
        BlankCanvas canvas;
        g.draw(canvas);
        g.run_frames(1200);  // for a higher clown's tricks
        const Instance* boss = g.find(id);
        // One sum checks both: if either coordinate is infinite or not a number, the sum is not
        // finite.
        EXPECT_TRUE(!boss || std::isfinite(boss->x + boss->y));
    });
}

// With what shots of the channels can do, and with heavy ones. A boss that just leaves has not been killed.
TEST(Bosses, RealTowersFindAndKillEach) {
    for_each_mortal_boss([](const Kind& kind, const BossRow&) {
        for (const char* name : {"Super_Monkey", "Sniper_Monkey"}) {
            Arena g;
            g.sandbox = 1;
            // Six columns and three rows, 18 towers, cover the field so that a boss is within
            // reach wherever it goes.
            for (double x = 100; x < 860; x += 150)
                for (double y : {70, 240, 410}) {
                    Instance& tower = g.create(*kind_named(name), x, y);
                    // Lead and camouflage would otherwise keep some bosses out of reach of these
                    // towers.
                    tower.leaddetect = tower.camodetect = 1;
                    tower.ppbuff = 20;
                }
            if (&kind == &Soul_Eater) g.create(True_Horror_X, -500, 0).flonklayer = 0;
            Instance& boss = g.create(kind, 200, 200);
            boss.flonklayer = 1000;
            // Two hitpoints keep the fight short. What is tested is whether shots find and hurt
            // the boss, not how long it lasts.
            give_hitpoints(boss, 2);
            const Id id = boss.id;
            double left = 2;
            for (int n = 0; n < 1500 && g.find(id); n++) {
                g.run_frame();
                left = boss.hitpoints;
            }
            EXPECT_LT(left, 1) << name;
            EXPECT_EQ(g.find(id), nullptr) << name;
        }
    });
}

TEST(Bosses, AMotherRoamsWithinTheWalls) {
    Arena g(10);
    lay_track(g);
    const Instance& mother = g.boss(Monster_Queen);
    // The length of each step is added up, since a mother that roams may end near her start. Over
    // 1500 frames the limit asks for about 1.7 a frame.
    double way = 0;
    for (int n = 0; n < 1500; n++) {
        const Point was{mother.x, mother.y};
        g.run_frame();
        way += std::hypot(mother.x - was.x, mother.y - was.y);
        ASSERT_TRUE(field.holds(mother.x, mother.y));
    }
    EXPECT_GT(way, 2500) << "she is stuck";
}

TEST(Bosses, AreTougherAndFasterWhereTheFlonksAre) {
    Arena plain, hard;
    hard.bpower = 2;
    hard.bspeed = 1.5;
    const Instance &usual = plain.boss(Big_Bully_Flonk), &harder = hard.boss(Big_Bully_Flonk);
    EXPECT_EQ(harder.hitpoints, 2 * usual.hitpoints);
    EXPECT_EQ(harder.fast, 1.5 * usual.fast);
    hard.boss_tier[static_cast<int>(Boss::flower)] = 2;
    // 5200 is what the second tier has, doubled by bpower.
    EXPECT_EQ(hard.boss(Blooming_Flonk).hitpoints, 2 * 5200);
}

TEST(Bosses, ABullyRunsFasterWhileItIsHitAndThenCoolsDown) {
    Arena g;
    Instance& bully = g.boss(Big_Bully_Flonk);
    const double calm = bully.fast;
    // Each round makes a new shot, because one shot hurts a boss once however often it touches.
    for (int n = 0; n < 20; n++) take_shot(g, bully, g.touch(Projectile, bully, 1));
    EXPECT_GT(bully.fast, 3 * calm);
    // Shots still lying on the bully would go on hitting it and keep it from cooling down.
    g.destroy_all(Projectile);
    g.run_frames(200);
    EXPECT_NEAR(bully.fast, calm, 0.02);
}

TEST(Bosses, AttackEverFaster) {
    Arena g;
    const Instance& knight = g.boss(Knight_Flonk);
    // Runs until the timer has one frame left, then through the frame in which it goes off. What
    // is left afterwards is the new wait in full.
    auto until_the_next_swords = [&] {
        while (g.left(knight, first_timer) > 1) g.run_frame();
        g.run_frame();
        return g.left(knight, first_timer);
    };
    const double first = until_the_next_swords();
    EXPECT_LT(until_the_next_swords(), first);
}

TEST(Bosses, EachHideTakesItsBlows) {
    const struct {
        // A Projectile counts once: the bully loses its 4 LP and the shot one PP, whatever the
        // number of touches. Spikes count at each touch: three times 1 hitpoint and three PP.
        // Where shellpop helps, 4 + 2 gives 6. Titanium costs a shot 10 PP, so one with 9 is lost
        // without effect and one with 25 keeps 15. Without camopop the last shot passes
        // DDT_Terrible unchanged.
        const Kind &boss, &channel;
        double leadpop, PP, lost, PP_left;  // of three touches with LP 4 and shellpop 2; -1: the shot is gone
        double camopop = 1;
    } cases[] = {
        {Big_Bully_Flonk, Projectile, 0, 5, 4, 4},       {Big_Bully_Flonk, Spike_Proj, 0, 5, 3, 2},
        {Mighty_Zudo, Projectile, 0, 5, 6, 4},           {Mighty_Zudo, Spike_Proj, 0, 5, 4.5, 2},
        {UFO_Flonk_2, Projectile, 0, 5, 4, -1},          {Lead_Worm_Flonk, Projectile, 0, 5, 0, -1},
        {Lead_Worm_Flonk, Projectile, 1, 5, 6, 4},       {Titanium_Worm_Flonk, Projectile, 1, 9, 0, -1},
        {Titanium_Worm_Flonk, Projectile, 1, 25, 6, 15}, {DDT_Terrible, Projectile, 1, 5, 4, 4},
        {DDT_Terrible, Projectile, 1, 5, 0, 5, 0},
    };
    for (const auto& it : cases) {
        SCOPED_TRACE(it.boss.name);
        Arena g;
        Instance &boss = g.boss(it.boss), &shot = g.touch(it.channel, boss, 4, it.PP);
        shot.leadpop = it.leadpop;
        shot.camopop = it.camopop;
        shot.shellpop = 2;
        // The loop ends early when the shot is used up, so a dead one is not handed on.
        for (int n = 0; n < 3 && shot.alive; n++)
            (&it.channel == &Projectile ? take_shot : take_spikes)(g, boss, shot);
        EXPECT_EQ(boss.maxpoints - boss.hitpoints, it.lost);
        EXPECT_EQ(shot.alive ? shot.PP : -1, it.PP_left);
    }
}

TEST(Bosses, GlueDoesNotSlowThemButCorrodes) {
    Arena g;
    Instance &boss = g.boss(Mighty_Zudo), &glob = g.touch(Glue_Glob, boss, 0);
    glob.gluepotency = 6;
    glob.corrosionpotency = 2;
    // One frame for the touch, 30 to the first loss and twice 60 to the next two: three hitpoints
    // in 151 frames.
    g.run_frames(1 + 30 + 2 * 60);
    EXPECT_EQ(boss.maxpoints - boss.hitpoints, 3);
    EXPECT_EQ(boss.path_speed, 0.06);
    // The glue is still at work, so another 60 frames take the last hitpoint, and corrosion alone
    // can kill.
    boss.hitpoints = 1;
    g.run_frames(60);
    EXPECT_EQ(g.count(Mighty_Zudo), 0);
}

TEST(Bosses, EachLapCostsOneLifeMoreOnEveryTrack) {
    for (int number = 1; number <= static_cast<int>(tracks().size()); number++) {
        Arena g(number);
        Instance& bully = g.boss(Big_Bully_Flonk);
        // High speed gets the laps done within the frames allowed, even on the longest track.
        bully.fast = g.bspeed = 16;
        for (int n = 0; n < 3000 && bully.dmgpower < 6; n++) g.run_frame();
        // The first lap costs 4 lives and the second 5. The loop stops when dmgpower has reached
        // 6, before the third lap is charged.
        EXPECT_EQ(g.life, 200 - 4 - 5) << "track " << number;
    }
}

TEST(Bosses, ACrosserTakesLivesAtEachTurnAndKeepsItsWay) {
    Arena g;
    Instance& boss = g.boss(Super_Flonk);
    g.create(*kind_named("Life_Insurance"), 400, 200);
    g.run_frames(301);
    EXPECT_EQ(g.life, 197);
    EXPECT_EQ(g.count(*kind_named("Revenge_Banana")), 3) << "insured farms are paid for them";
    // So many lives keep the run from being lost during the long watch.
    g.life = 1e6;
    double leftmost = 0, rightmost = 0;
    for (int n = 0; n < 12000; n++) {
        g.run_frame();
        leftmost = std::min(leftmost, boss.x);
        rightmost = std::max(rightmost, boss.x);
    }
    // It turns well outside the field, which reaches from 64 to 864.
    EXPECT_NEAR(leftmost, -45, 10);
    EXPECT_NEAR(rightmost, 1155, 10);
}

TEST(Bosses, ASaucerDrainsMoneyAndThenLives) {
    Arena g;
    g.money = 4.95;
    g.boss(UFO_Flonk);
    g.run_frames(100);
    // Each frame takes 0.1, so 50 frames take 5 and leave the money just below zero. The other 50
    // take 0.005 lives each.
    EXPECT_NEAR(g.money, -0.05, 1e-6);
    EXPECT_NEAR(g.life, 200 - 50 * 0.005, 1e-6);
    g.outcome = Outcome::lost;
    const double life = g.life;
    g.run_frames(10);
    EXPECT_EQ(g.life, life) << "a lost run is charged no further";
}

TEST(Bosses, ASaucerDrainsMoreTheLongerItLives) {
    Arena g;
    // The money must not run out, or lives would be drained instead and the difference would be
    // too small.
    g.money = 1e6;
    g.boss(UFO_Flonk);
    auto drained = [&] {
        const double before = g.money;
        g.run_frames(100);
        return before - g.money;
    };
    const double at_first = drained();
    g.run_frames(1710);
    // The second measurement starts after 1810 frames, when the rate has doubled.
    EXPECT_NEAR(drained(), 2 * at_first, 1e-6);
}

TEST(Bosses, AClownStopsOnTheFieldForItsTricks) {
    Arena g;
    Instance& clown = g.boss(Clown_Flonk);
    g.run_frames(520);
    // Its speed is looked at twice, once during the halt and once 60 frames later, so a clown that
    // never walks on would fail.
    EXPECT_EQ(clown.speed, 0);
    EXPECT_NEAR(clown.x, 505, 10);
    g.run_frames(60);
    EXPECT_GT(clown.speed, 0);
}

TEST(Bosses, StrangeLanesEndWithTheMisleaderAndHoldNoWaveOpen) {
    Arena g(14);
    Instance& quib = g.boss(Quib_Flonk);
    for (int n = 0; n < 100; n++) {
        g.run_frame();
        // Flonks are added in every frame close to the end of the lane, since the lanes may change
        // at any time and each newcomer needs one that exists.
        ASSERT_NE(g.flonk(Normal_Flonk_Branch, 5, 0.999).move, nullptr);
    }
    g.destroy(quib);
    g.run_frames(30);
    EXPECT_EQ(g.track, 14);
    // The hundred flonks made above must go along with their boss, or they would hold the wave
    // open.
    EXPECT_EQ(g.count(Flonk), 0);
    EXPECT_EQ(g.flonk(Normal_Flonk_Branch, 1).move, &track(14).lanes.front());
}

TEST(Bosses, AMotherBreedsStunsAndScramblesOntoFreeTiles) {
    Arena g;
    Instance &tower = g.tower(112, 112), &tile = g.create(Block, 320, 320);
    tower.attackrate = 1e-9;  // it does not work its stun off
    g.boss(Monster_Mom);
    g.run_frames(900);
    ASSERT_EQ(g.count(Creep_Flonk), 1);
    EXPECT_EQ(g.first(Creep_Flonk)->maxpoints, 300);
    EXPECT_GT(tower.stun, 0);
    g.run_frames(600);
    // Towers stand on the centre of a tile and blocks are placed by the top left corner, 16 less
    // each way. The two have changed places: 320 + 16 is 336, and 112 - 16 is 96.
    EXPECT_EQ(tower.x, 336);
    EXPECT_EQ(tile.x, 96);
}

TEST(Bosses, EachBroodOfAMotherIsStronger) {
    Arena g;
    g.boss(The_Mother);
    g.run_frames(1801);
    std::vector<double> broods;
    for (const Instance& creep : g.all(Creep_Flonk)) broods.push_back(creep.maxpoints);
    // The count is asserted first because both places are read below.
    ASSERT_EQ(broods.size(), 2);
    EXPECT_GT(broods[1], broods[0]);
}

TEST(Bosses, GuardsEatAllButTheMostPiercingShots) {
    Arena g;
    Instance& guard = g.create(Fly_Ball, 400, 200);
    // The two shots differ by a single PP, which fixes the limit: 99 is eaten and 100 gets
    // through.
    const Id weak = g.touch(*kind_named("Dart"), guard, 1, 99).id,
             strong = g.touch(*kind_named("Dart"), guard, 1, 100).id;
    g.run_frame();
    EXPECT_EQ(g.find(weak), nullptr);
    EXPECT_NE(g.find(strong), nullptr);
}

TEST(Bosses, TheUndyingRiseAgainAsLongAsAFlyingBossIsAbout) {
    Arena g;
    g.sandbox = 1;
    Instance& fallen = g.flonk(Undying_Flonk, 20);
    fallen.armour = fallen.maxarmour = 120;
    g.create(Flying_Flonk, 500, 200);
    // 200 is more than the 120 of armour and the 20 layers together, so one shot fells it.
    damage(g, fallen, g.touch(Projectile, fallen, 200));
    EXPECT_EQ(g.count(Dust_Pile), 1);
    // The shot would otherwise still be there when the fallen one rises.
    g.destroy_all(Projectile);
    // With every Wind_Maker gone, the pile that already lies there still rises, but the next one
    // to fall leaves none.
    g.destroy_all(Wind_Maker);
    g.run_frames(601);
    Instance* risen = g.first(Undying_Flonk);
    ASSERT_NE(risen, nullptr);
    EXPECT_EQ(risen->armour, 120);
    damage(g, g.flonk(Undying_Flonk, 20, 0.2), g.touch(Projectile, *risen, 200));
    EXPECT_EQ(g.count(Dust_Pile), 0);
    g.destroy_all(Projectile);
    // Just before the end of the lane it needs only a few frames to get out, and costs 30 of the
    // 200 lives.
    g.put_at(*risen, 0.999);
    g.run_frames(5);
    EXPECT_EQ(g.count(Flonk), 0);
    EXPECT_EQ(g.life, 170);
}

TEST(Bosses, AMonkeyEaterPutsATowerOut) {
    Arena g;
    const Instance& tower = g.tower(400, 240);
    g.boss(Monkey_Eater);
    g.run_frames(600);
    EXPECT_GT(tower.stun, 60'000);
}

TEST(Bosses, AFlyingOneBlowsFlonksAlongTheTrack) {
    Arena g;
    Instance& flonk = g.flonk(Normal_Flonk_Branch, 5);
    flonk.stun = 1;  // it does not go by itself
    // The flonk is held by its stun, so whatever progress it makes comes from the wind.
    const double before = flonk.progress;
    g.boss(Flying_Flonk);
    g.run_frames(600);
    EXPECT_GT(flonk.progress, before);
}

TEST(Bosses, WhatClownsThrowIsGoneInTime) {
    for (const Kind* ball : {&Star_Ball, &Hungry_Hungry_Flonk, &Monkey_Terror}) {
        Arena g;
        Instance& thrown = g.create(*ball, 500, 300);
        thrown.flonklayer = 50;
        thrown.shield = 1000;
        // One frame short of 3000 the ball must still be there, and the next frame removes it, so
        // the lifetime is checked exactly.
        g.run_frames(2999);
        EXPECT_EQ(g.count(Flonk), 1) << ball->name;
        g.run_frame();
        EXPECT_EQ(g.count(Flonk), 0) << ball->name;
    }
}

}  // namespace
