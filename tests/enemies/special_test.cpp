/*
 * Checks the flonks that follow rules of their own: what a touch costs the shot, what it leaves of
 * the flonk and what is born from it. Two tables give each row a Field of its own, the first going
 * through a frame, the second calling the exchange between two species directly. The remaining
 * tests follow longer lives, with flonks that return after death, fall with the blimp that sent
 * them, or fly at the exit.
 */
#include "bosses/kinds.h"
#include "enemies/attacks.h"
#include "enemies/kinds.h"
#include "enemies/special_kinds.h"
#include "field.h"
#include "projectiles/heavy.h"
#include "projectiles/kinds.h"

#include <gtest/gtest.h>

namespace {

TEST(SpecialFlonks, EachTakesATouchByItsOwnRule) {
    struct Case {
        const Kind& kind;
        double code;
        const Kind& shot;
        double LP, PP_left, code_left;  // code 0: it is gone
        const Kind& offspring = Normal_Flonk_Branch;
        int born = 0;
    };
    // born counts everything of that kind left afterwards, the flonk itself included when the
    // kinds agree: a Solar_Flonk_Branch of 8 that drops to 7 counts as 1. A Reincarnated_Flonk of
    // 8 hit for 4 becomes a 4 with seven plain ones beside it.
    const Case cases[] = {
        {Rag_Flonk, 8, Dart, 3, 9, 5},
        {Rag_Flonk, 7, Spike_Pile, 1, 10, 7},
        {Rag_Flonk, 2, Dart, 5, 9, 0, Ash_Pile, 1},
        {Reincarnated_Flonk, 8, Spike_Pile, 4, 9, 4, Normal_Flonk_Branch, 7},
        {Bomb_Flonk, 7, Dart, 3, 10, 7},
        {Water_Flonk, 3, Dart, 1, 5, 2},
        {Paint_Flonk_Branch, 4, Dart, 1, 9, 0, Normal_Flonk_Branch, 10},
        {Paint_Flonk_Branch, 93, Dart, 1, 9, 0, Mini_Zudo_Branch, 9},
        {Paint_Flonk_Branch, 4, Spike_Pile, 1, 10, 4},
        {Trojan_Flonk, 1, Dart, 1000, 10, 0, Normal_Flonk_Branch, 1},
        {Void_Flonk, 1, Dart, 1, 10, 0},
        {Solar_Flonk_Branch, 13, Dart, 4, 9, 9, Solar_Flonk_Branch, 8},
        {Solar_Flonk_Branch, 11.1, Dart, 1, 9, 10, Solar_Flonk_Branch, 2},
        {Solar_Flonk_Branch, 8, Dart, 1, 9, 7, Solar_Flonk_Branch, 1},
        {Solar_Ceramic, 13, Dart, 34.5, 9, 0, Solar_Flonk_Branch, 2},
        {Solar_Blimp, solar_blimp_code, Dart, 1200, 9, 0, Solar_Ceramic, 12},
        {Solar_Blimp, solar_blimp_code, Spike_Pile, 200, 4, 0, Solar_Ceramic, 10},
    };
    for (const Case& it : cases) {
        SCOPED_TRACE(testing::Message() << it.kind.name << ' ' << it.code << ' ' << it.shot.name);
        Field g;
        g.bspeed = 0;
        g.flonk(Trojan_Blimp, 1, 0);  // without which no trojan lasts
        Instance& flonk = g.flonk(it.kind, it.code);
        const Instance& shot = g.touch(it.shot, flonk, it.LP);
        g.run_frame();
        EXPECT_EQ(shot.PP, it.PP_left);
        EXPECT_NEAR(flonk.alive ? flonk.flonklayer : 0, it.code_left, 1e-6);
        EXPECT_EQ(g.count(it.offspring), it.born);
    }
}

TEST(SpecialFlonks, TheFallenRiseWhereTheyFell) {
    Field g;
    Instance& rag = g.flonk(Rag_Flonk, 8);
    // flonkmaxlayer stays 8, and that is the code it rises with, not the 2 it fell with.
    rag.flonklayer = 2;
    g.destroy(rag);
    Instance& soldier = g.flonk(Solar_Ceramic, 13, 0.2);
    soldier.armour = 0;
    // leave_dust is handed the soldier itself, so it comes before destroy. The armour of 0 does
    // not carry over: the one that rises has 35.
    leave_dust(g, soldier);
    g.destroy(soldier);
    g.run_frames(91);
    ASSERT_EQ(g.count(Reincarnated_Flonk), 1);
    EXPECT_EQ(g.first(Reincarnated_Flonk)->flonklayer, 8);
    EXPECT_NEAR(g.first(Reincarnated_Flonk)->progress, 0.4, 0.01);
    EXPECT_DOUBLE_EQ(g.first(Reincarnated_Flonk)->fast, 1.3);
    g.run_frames(510);
    ASSERT_EQ(g.count(Solar_Ceramic), 1);
    EXPECT_EQ(g.first(Solar_Ceramic)->armour, 35);
    EXPECT_EQ(g.count(Dust_Pile), 0);
}

TEST(SpecialFlonks, ATrojanBlimpSendsBombsAndTrojansThatFallWithIt) {
    Field g;
    Instance& blimp = g.flonk(Trojan_Blimp, 1);
    g.run_frames(341);
    EXPECT_EQ(g.count(Bomb_Flonk), 25);
    EXPECT_EQ(g.count(Trojan_Flonk), 2);
    g.destroy(blimp);
    g.run_frame();
    // The blimp and its two trojans are gone, and what is left matches the 25 bombs.
    EXPECT_EQ(g.count(Flonk), 25);
}

TEST(SpecialFlonks, HeavyShotsBringEachDownAndFreeWhatItHolds) {
    const struct {
        const Kind& kind;
        double code;
        const Kind* holds = nullptr;
    } cases[] = {{Rag_Flonk, rag_blimp_code, &Ash_Pile},
                 {Reincarnated_Flonk, 10},
                 {Bomb_Flonk, 5},
                 {Water_Flonk, 5},
                 {Paint_Flonk_Branch, 18, &Ceramic_Flonk_Branch},
                 {Trojan_Blimp, 1, &Normal_Flonk_Branch},
                 {Void_Flonk, 1},
                 {Solar_Blimp, solar_blimp_code, &Solar_Ceramic},
                 {Solar_Ceramic, 13, &Solar_Flonk_Branch},
                 {Solar_Flonk_Branch, 13},
                 {Undying_Flonk, 10},
                 {Asteroid_Flonk, 30},
                 {Sword_Flonk, 10},
                 {Shield_Flonk, 10},
                 {Winged_Flonk, 10},
                 {Star_Ball, 50},
                 {obj_Lit_Zudo, 1}};
    for (const auto& it : cases) {
        SCOPED_TRACE(it.kind.name);
        Field g;
        Instance& flonk = g.flonk(it.kind, it.code);
        flonk.shield = 100;
        Instance& shot = g.touch(Sniper_Dart, flonk, 30'000, 1);
        shot.target = flonk.id;
        // The exchange is fetched and run by hand, without a frame, so movement and collision play
        // no part. An LP of 30000 has to get through the shield of 100 as well as the flonk.
        shot.species->exchange_with(*flonk.species).run(g, shot, flonk);
        EXPECT_FALSE(flonk.alive);
        EXPECT_FALSE(shot.alive);
        EXPECT_TRUE(!it.holds || g.count(*it.holds) > 0);
    }
}

TEST(SpecialFlonks, RaidersThawAndCostThirtyOnce) {
    for (const Kind* kind : {&Sword_Flonk, &Winged_Flonk}) {
        Field g;
        g.create(End, 500, 200);
        Instance& raider = let_fly(g, g.create(Wall, 350, 200), *kind, 10, 50);
        // While frozen it has to stay at the x of the wall that let it fly. Life is read 300
        // frames after the thaw, so a toll taken a second time would show.
        raider.freeze = 1;
        g.run_frames(60);
        EXPECT_EQ(raider.x, 350);
        raider.freeze = 0;
        g.run_frames(300);
        EXPECT_EQ(g.life, 170);
        EXPECT_EQ(g.count(*kind), 0);
    }
}

}  // namespace
