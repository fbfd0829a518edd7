/*
 * Plays the clocked modes from the first press on the sender to a win, a defeat or overtime.
 * Clocked starts a run under a given sender, and its pop_for steps the game while flonks are
 * cleared away, so lives are lost only where a test means them to be. The tests set wave, life or
 * money directly between frames, so the order of presses, steps and checks is part of each case.
 * The frame counts assume 30 frames to a second.
 */
#include "modes/clocked.h"

#include "challenges/kinds.h"
#include "enemies/kinds.h"
#include "modes/clocked_waves.h"
#include "modes/kinds.h"
#include "run.h"
#include "towers/agents/kinds.h"
#include "towers/kinds.h"
#include "towers/shared/pickups.h"

#include <gtest/gtest.h>

namespace {

// Each run asks for noliveslost, yet the tests expect 200 lives at the start, so they also show
// that these modes ignore that wish.
struct Clocked : NewRun {
    explicit Clocked(const Kind& kind) : NewRun(Choice{.sent_by = &kind, .noliveslost = 1}) {}
    void pop_for(int frames) {
        // Flonks are destroyed before each step, so those sent during the last frame are still
        // there when this returns.
        for (; frames > 0; frames--, run_frame()) destroy_all(Flonk);
    }
};

TEST(Clocked, LargeFlonksComeInSmallerNumbers) {
    for (auto [wave, amount, delay] : {std::tuple{1, 15, 38.4},
                                       {20, 9, 43.2},
                                       {21, 7, 43.2},
                                       {51, 9, 48},
                                       {52, 1, 210.6},
                                       {83, 17, 31.2}}) {
        EXPECT_EQ(clocked_wave(wave).amount, amount) << wave;
        EXPECT_NEAR(clocked_wave(wave).delay, delay, 1e-9) << wave;
    }
    for (int wave = 1; wave <= 89; wave++)
        EXPECT_TRUE(kind_sent(clocked_wave(wave).layer, clocked_wave(wave).type)) << wave;
}

TEST(Clocked, TheFirstPressStartsTheClockAndThePayments) {
    struct Case {
        // After 180 frames, which are 6 seconds, Time_Tryer reads 6, while 354 and 384 fit clocks
        // that run down from 360 and 390. The other two numbers are the first and second payment.
        const Kind& sender;
        double time, first, second;
    };
    for (const Case& it : {Case{Time_Tryer, 6, 313, 327}, Case{TChallenge_1_Go, 354, 313, 324},
                           Case{TChallenge_5_Go, 384, 62.6, 64.8}}) {
        SCOPED_TRACE(it.sender.name);
        Clocked g(it.sender);
        Instance &farm = g.create(Banana_Tree, 300, 20), &stunned = g.create(Dart_Monkey, 400, 20);
        // So long a stun cannot run out during the test, so it would be gone at the end only if a
        // payment cured it.
        stunned.stun = 1e6;
        const Instance &young = g.create(Flonkbury_Bush, 500, 20), &grown = g.create(Thorn_Bush, 600, 20);
        // Taken before any frame runs: one payment must raise the young bush by exactly one level
        // and leave the grown one as it is.
        const auto levels = std::tuple(young.level + 1, grown.level);
        // Without a press, 200 frames are more than the 180 that lead to a payment, and still
        // nothing may be paid.
        g.run_frames(200);
        EXPECT_EQ(std::tuple(g.money, g.life), std::tuple(900, 200));
        g.press_go();
        EXPECT_EQ(own<Crop>(farm).bananas, 0);
        g.destroy_all(Banana);
        g.pop_for(179);
        EXPECT_EQ(g.money, 900);
        g.pop_for(1);
        EXPECT_EQ(g.time, it.time);
        EXPECT_NEAR(g.money, 900 + it.first, 1e-9);
        EXPECT_GT(own<Crop>(farm).bananas, 0);
        EXPECT_GT(stunned.stun, 0);
        EXPECT_EQ(std::tuple(young.level, grown.level), levels);
        g.pop_for(179);
        EXPECT_NEAR(g.money, 900 + it.first + it.second, 1e-9);
    }
}

TEST(Clocked, TheWinWaitsForEveryWaveAndPaysOnce) {
    Clocked g(Time_Tryer);
    g.career.rank = g.before.rank = 1000;  // no promotion adds to the purse
    // The first 89 presses each send a wave and leave one Flonk_Time_Sender behind; the last three
    // must add nothing.
    for (int n = 0; n < 92; n++) press(g, g.sender());
    EXPECT_EQ(std::tuple(g.wave, g.count(Flonk_Time_Sender)), std::tuple(90, 89));
    g.pop_for(1000);
    EXPECT_EQ(g.outcome, Outcome::open);
    g.pop_for(100);
    EXPECT_EQ(std::tuple(g.outcome, g.count(Victory)), std::tuple(Outcome::won, 1));
    // 33.6 seconds are 1008 frames, which lies between the 1000 after which the run is still open
    // and the 1100 after which it is won.
    EXPECT_EQ(clock_reading(g.career.time[1]), "0:33.6");
    EXPECT_EQ(g.career.QV - g.before.QV, 10);
    EXPECT_EQ(g.career.monkeymoney - g.before.monkeymoney, 500);
}

TEST(Clocked, ADefeatPaysForTheMinutesAndNotForTheWaves) {
    for (const double minutes : {0, 5}) {
        Clocked g(TChallenge_4_Go);
        g.career.rank = 1000;  // no promotion adds to the purse
        for (int n = 0; n < 80; n++) press(g, g.sender());
        // 1800 frames are one minute, so the second case lasts 9000 frames and pays 4 * 5 = 20,
        // while 80 waves sent in no time pay nothing.
        for (int frames = 0; frames < 1800 * minutes; frames++, g.run_frame()) {
            g.life = 1e9;
            if (g.count(Flonk) == 0) g.create(Normal_Flonk_Branch, 0, 0).flonklayer = 1;
        }
        g.life = 0;
        g.run_frame();
        EXPECT_EQ(g.career.monkeymoney - g.before.monkeymoney, 4 * minutes);
    }
}

TEST(Clocked, OvertimeDrainsTheLivesOfWhoHasNotWon) {
    for (const bool wins : {false, true}) {
        Clocked g(TChallenge_3_Go);
        g.wave = wins ? 89 : 1;
        g.press_go();
        // 5399 and 1 make 5400 frames, or three minutes, when the first life goes. The 199 frames
        // after that take the other 199, one in each.
        g.pop_for(5399);
        EXPECT_EQ(g.life, 200);
        g.pop_for(1);
        EXPECT_EQ(g.life, wins ? 200 : 199);
        g.pop_for(199);
        // Even on the last wave, a run whose lives have drained away must show Failure and no
        // Victory.
        g.wave = 90;
        g.pop_for(5);
        EXPECT_EQ(std::tuple(g.count(Victory), g.count(Failure)), std::tuple(wins, !wins));
        EXPECT_EQ(g.career.time_challenge[103], wins ? 180 : 0);
    }
}

TEST(Clocked, TwoChallengesLimitMoneyAndFamilies) {
    Clocked capped(TChallenge_2_Go);
    capped.money = 15'000;
    capped.run_frames(2);
    EXPECT_EQ(capped.money, 7500);
    EXPECT_EQ(Clocked(TChallenge_1_Go).towerlimit, 1);
}

TEST(Clocked, TheFastestFlonkDoesNotStepOverTheExit) {
    Clocked g(TChallenge_6_Go);
    // Five flonks of layer 5 cost 25 lives in all, so 175 of 200 proves that each one was caught
    // at the exit.
    for (int n = 0; n < 5; n++) emit(g, g.sender(), {.layer = 5, .type = 1});
    g.run_frames(400);
    EXPECT_EQ(std::tuple(g.count(Flonk), g.life), std::tuple(0, 175));
}

}  // namespace
