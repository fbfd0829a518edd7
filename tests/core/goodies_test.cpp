/*
 * Tests what the entries of career.goodies do to a run and how the guests behave that a growing
 * score brings. Money and victory need a whole run, so those tests use NewRun and finish a wave,
 * while the guests themselves are put on a bare Field and hit or moved by hand. Amounts are
 * compared with the money held before, or between two runs that differ in one goodie.
 */
#include "core/goodies.h"

#include "challenges/kinds.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "run.h"

#include <gtest/gtest.h>

namespace {

TEST(Goodies, ThePiggyBankAddsToEveryWaveAndNoMoreInASecondRun) {
    auto money_after_a_wave = [](double goodie) {
        NewRun g;
        g.career.goodies[12] = goodie;
        // Restarts twice, with a frame after each to let it take effect. A bonus that piled up
        // from run to run would show as more than 20 in the comparison below.
        for (int runs = 0; runs < 2; runs++, g.run_frame()) start_again(g);
        g.press_go();
        g.finish_wave();
        return g.money;
    };
    EXPECT_EQ(money_after_a_wave(Career::switched_on), money_after_a_wave(Career::switched_off) + 20);
}

TEST(Goodies, GuestsComeWhenTheScoreHasGrown) {
    struct Case {
        double points, bought;
        int visits, money_blimps, hearts, storm, fly_by;
    };
    // Further visits at an unchanged score bring nothing new: three at 120,000 still give one
    // blimp, and two at 0 give one obj_ULO. Hearts and storm need the goodie at 100; at 1 they
    // stay away although the score is the same.
    for (auto [points, bought, visits, blimps, hearts, storm, fly_by] :
         std::initializer_list<Case>{{0, 100, 2, 0, 0, 0, 1},
                                     {120'000, 100, 3, 1, 12, 10, 1},
                                     {120'000, 1, 3, 1, 0, 0, 1},
                                     {375'000, 0, 1, 2, 0, 0, 1}}) {
        Field g;
        g.points = points;
        g.career.goodies[11] = g.career.goodies[15] = bought;
        for (int n = 0; n < visits; n++) scr_Goodie_Use(g, *g.first(FlonkSpawn));
        EXPECT_EQ(g.count(obj_Lit_Zudo), blimps) << points;
        EXPECT_EQ(g.count(obj_Love_Flonk), hearts) << points;
        EXPECT_EQ(g.count(obj_Supra_Storm), storm) << points;
        EXPECT_EQ(g.count(obj_ULO), fly_by) << points;
    }
}

TEST(Goodies, NoGuestHoldsUpAVictory) {
    struct Case {
        const Kind& sender;
        double wave, guests;
    };
    for (const Case& it : {Case{Go, 89, 1}, {Go, 90, 0}, {Challenge_3_Go, 74, 0}, {Freeplay_Go, 91, 1}}) {
        NewRun g(Choice{.sent_by = &it.sender});
        g.wave = it.wave;
        // Enough points for a guest to be due, so a 0 in the table comes from the sender and its
        // wave and not from a low score.
        g.points = 100'000;
        press(g, g.sender());
        g.finish_wave();
        EXPECT_EQ(g.litGoodieUse, it.guests) << it.sender.name << it.wave;
    }
}

TEST(Goodies, TheMoneyBlimpPaysForHits) {
    Field g;
    Instance& blimp = g.create(obj_Lit_Zudo, 0, 0);
    g.put_at(blimp, 0.4);
    double before = g.money;
    g.touch(Dart, blimp, 2);
    g.run_frame();
    EXPECT_EQ(blimp.hitpoints, blimp.maxpoints - 2);
    EXPECT_EQ(g.money, before + 5.5);
    // Takes the dart off the field so that what is earned from here on comes from the spikes.
    g.destroy_all(Dart);
    g.touch(Spike_Pile, blimp, 2, 3);
    g.run_frames(10);
    // Ten frames pass, but a pierce of 3 pays three times: 3 * 3.5 = 10.5 on top of the dart's
    // 5.5.
    EXPECT_EQ(g.money, before + 5.5 + 3 * 3.5) << "spikes earn only while they have pierce";
}

TEST(Goodies, TheHugeBlimpBurstsBeforeTheExit) {
    Field g;
    Instance& blimp = g.create(obj_BAD, 0, 0);
    blimp.flonklayer = blimp.flonkmaxlayer = 40'000;
    blimp.glue = 6;
    g.put_at(blimp, 0.91);
    g.run_frame();
    EXPECT_EQ(g.count(obj_BAD), 0);
    ASSERT_EQ(g.count(Flonk), 1);
    EXPECT_EQ(g.first(Flonk)->flonklayer, 1);
    EXPECT_EQ(g.first(Flonk)->glue, 0) << "or it would stand there until somebody pops it";
}

}  // namespace
