/*
 * Plays the challenges through NewRun, where the sender in the Choice decides which rules hold.
 * The tests set a wave, finish it and run frames to see what comes next, so no wave has to be
 * fought. They cover the start and pay of each challenge, the chosen waves of the menagerie and
 * the wave behind a win.
 */
#include "challenges/kinds.h"
#include "challenges/menagerie.h"
#include "enemies/special_kinds.h"
#include "run.h"

#include <gtest/gtest.h>
#include <set>

namespace {

TEST(Challenges, BeginAndPayByTheirOwnRulesWhateverWasChosen) {
    struct Case {
        const Kind& sender;
        double life, speed, money_after, next_wave;
    };
    const Case cases[] = {{Challenge_1_Go, 200, 1, 80'000, 32},
                          {Challenge_2_Go, 200, 1, 2700 + 1.8 * menagerie_waves().at(12).cash + 36 + 12, 13},
                          {Challenge_3_Go, 600, 1.6, 1814.5 + 20, 2},
                          {Challenge_4_Go, 200, 0.75, 4200 + 108 + 20 + 15, 16},
                          {Challenge_Impo_Bsic, 200, 1.25, 919 + 20, 2}};
    for (const Case& it : cases) {
        SCOPED_TRACE(it.sender.name);
        // The options are switched on for every case, and life and speed still have to come out as
        // the challenge sets them.
        NewRun g(Choice{.sent_by = &it.sender, .fasterflonks = 1, .noliveslost = 1, .wealthiness = 1});
        press(g, g.sender());
        g.finish_wave();
        EXPECT_EQ(std::tuple(g.life, g.bspeed, g.wave), std::tuple(it.life, it.speed, it.next_wave));
        // Shares such as 1.8 times the cash of wave 12 are not exact in doubles.
        EXPECT_NEAR(g.money, it.money_after, 1e-9);
    }
}

TEST(Challenges, TheMenagerieGoesFromOneChosenWaveToTheNext) {
    for (const auto& [number, wave] : menagerie_waves()) EXPECT_EQ(fault_in(wave), "") << number;
    NewRun g(Choice{.sent_by = &Challenge_2_Go});
    g.wave = 13;
    g.autostart = 1;
    // From 13 the next chosen wave is 16, and autostart sets it going at once.
    g.finish_wave();
    EXPECT_EQ(std::tuple(g.wave, g.wavenow), std::tuple(16, 1));
    g.run_frames(90);
    std::set<double> on_the_strip;
    for (const Instance& panel : g.all(Wave_Panel)) on_the_strip.insert(panel.count);
    // The strip leaves out the waves in between too, which is why finishing 23 below leads to 25.
    EXPECT_EQ(on_the_strip, (std::set<double>{16, 19, 20, 23, 25, 29, 30, 31}));
    g.wave = 23;
    g.finish_wave();
    g.run_frames(102);
    ASSERT_EQ(g.count(Void_Flonk), 1);
    EXPECT_EQ(g.first(Void_Flonk)->shield, 8);
}

TEST(Challenges, TheEncoreBehindTheWinTakesNothingBack) {
    NewRun g(Choice{.sent_by = &Challenge_3_Go});
    g.wave = 74;
    g.autostart = 1;
    g.finish_wave();
    EXPECT_EQ(std::tuple(g.outcome, g.wave, g.wavenow), std::tuple(Outcome::won, 75, 1));
    // The win is already decided, so losing every life in wave 75 must not bring a Failure beside
    // the Victory.
    g.life = 0;
    g.run_frames(60);
    EXPECT_EQ(std::tuple(g.count(Victory), g.count(Failure)), std::tuple(1, 0));
    // A life is given back so that the game can go on once the Victory is closed.
    g.life = 1;
    g.tap(*g.first(*kind_named("Play_On_Button")));
    EXPECT_EQ(g.count(Victory), 0);
    g.finish_wave();
    EXPECT_EQ(g.count(*kind_named("Play_Again_Button")), 1);
}

}  // namespace
