/*
 * Plays the standard game with its default sender: payment, speed steps, autostart, modifiers and
 * defeat. The tests start waves with press_go and let finish_wave bring them to their end, or step
 * frame by frame where time and numbers are measured. The last test plays twice and compares the
 * results.
 */
#include "modes/standard_waves.h"
#include "run.h"
#include "senders/outings.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

TEST(StandardGame, AWaveIsPaidOnceWhenItIsSentAndGone) {
    NewRun g;
    g.run_frames(100);
    EXPECT_EQ(g.money, 750);  // an empty track before the first wave pays nothing
    g.press_go();
    g.finish_wave();
    double cash = standard_waves()[0].cash;
    EXPECT_EQ(g.wave, 2);
    // The pay is the wave's cash and its number, here 1. The points below use the money after this
    // payment, so the order of the two matters.
    EXPECT_EQ(g.money, 750 + cash + 1);
    EXPECT_NEAR(g.points, 106 + std::sqrt(cash) + std::sqrt(g.money), 1e-9);
    // The track stays empty for 50 more frames, which must not pay the same wave again.
    g.run_frames(50);
    EXPECT_EQ(g.money, 750 + cash + 1);
}

TEST(StandardGame, PressesStepTheSpeedWhileFlonksAreAbout) {
    NewRun g;
    g.press_go();
    while (g.count(Flonk) == 0) g.run_frame();
    std::vector<double> speeds;
    for (int n = 0; n < 4; n++) {
        g.press_go();
        speeds.push_back(g.room_speed);
    }
    EXPECT_EQ(speeds, (std::vector<double>{60, 90, 30, 60}));
}

TEST(StandardGame, AutostartGoesOnByItself) {
    NewRun g;
    g.tap(*g.first(auto_start_button));
    EXPECT_EQ(g.wavenow, 1);
    g.finish_wave();
    EXPECT_EQ(g.wave, 2);
    EXPECT_EQ(g.wavenow, 1);
}

TEST(StandardGame, ModifiersMakeARunHarder) {
    NewRun g({.strongerflonks = 1, .fasterflonks = 1, .noliveslost = 1});
    EXPECT_NEAR(g.bpower, 4.0 / 3, 1e-9);
    EXPECT_NEAR(g.bspeed, 1.41, 1e-9);
    EXPECT_EQ(g.life, 1);
    // Lives gained in between must not last: the modifier brings them back to 1 with the next
    // wave.
    g.life = 50;  // hearts
    g.press_go();
    g.finish_wave();
    EXPECT_EQ(g.life, 1);
}

TEST(StandardGame, DenserWavesSendAsManyFlonksInHalfTheTimeAlsoInAnEncounter) {
    struct Sent {
        int frames = 0, flonks = 0;
    };
    // Counts each flonk once by destroying it in the frame it is seen in. The limit of 10,000
    // frames ends the loop should a wave never finish.
    auto first_wave = [](Choice choice, double wavesqueeze) {
        choice.wavesqueeze = wavesqueeze;
        Sent sent;
        NewRun g(choice);
        // An encounter does not begin at wave 1, so the end is seen by a change from whatever wave
        // the run starts with.
        const double first = g.wave;
        for (g.press_go(); g.wave == first && sent.frames < 10'000; g.run_frame(), sent.frames++) {
            sent.flonks += g.count(Flonk);
            g.destroy_all(Flonk);
        }
        return sent;
    };
    for (const Choice& run : {Choice{}, boss_card_on(1)->tiers[0].choice}) {
        const Sent usual = first_wave(run, 0), denser = first_wave(run, 1);
        EXPECT_EQ(denser.flonks, usual.flonks);
        // The two frames of tolerance leave room for rounding in the halved times and in this
        // division.
        EXPECT_NEAR(denser.frames, usual.frames / 2, 2);
    }
}

TEST(StandardGame, ALostRunPaysNothingMore) {
    NewRun g;
    g.press_go();
    g.life = 0;
    g.finish_wave();
    EXPECT_EQ(g.money, 750);
    // With the run lost, a press must not start another wave.
    g.press_go();
    EXPECT_EQ(g.wavenow, 0);
}

TEST(StandardGame, TheSameSeedPlaysTheSameGame) {
    auto play = [] {
        NewRun g;
        g.autostart = 1;
        g.run_frames(3000);
        // Drawing from the dice at the end also finds a run that used one number more or less
        // without any other visible difference.
        return std::tuple(g.money, g.points, g.life, g.count(Flonk), g.dice.below(1));
    };
    EXPECT_EQ(play(), play());
}

}  // namespace
