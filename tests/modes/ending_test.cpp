// How a standard game ends: won, carried on, or lost.
#include "enemies/kinds.h"
#include "run.h"
#include "screens/rooms.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>
#include <stdexcept>

namespace {

// The last wave is sent, and one flonk of it is still on its way.
struct NearlyWon : NewRun {
    // Sends wave 90 and puts a fresh one-layer flonk on the track before each frame until the
    // sender is done. The track is thus never found empty, and the reward stays due until
    // pop_the_rest.
    NearlyWon() {
        wave = 90;
        press_go();
        while (wavenow == 1) {
            destroy_all(Flonk);
            create(Normal_Flonk_Branch, 0, 0).flonklayer = 1;
            run_frame();
        }
    }
    void pop_the_rest() {
        destroy_all(Flonk);
        run_frames(30);
    }
    // Throws when the button is absent, since a null pointer would otherwise end the whole test
    // program instead of failing one test.
    void choose(const char* button) {
        const Instance* it = first(*kind_named(button));
        if (!it) throw std::runtime_error(std::string("the panel does not offer ") + button);
        tap(*it);
    }
    int prompts() const { return count(Victory) + count(Freeplay_Ask); }
    // What outlasts a run, gathered in one value so that a single comparison shows that nothing
    // more was earned.
    auto purse() const { return std::tuple(career.XP, career.monkeymoney, career.QV, career.rank); }
};

TEST(Ending, TheLastWaveIsRewardedOnceAndThePlayerAskedByOnePanel) {
    for (double autostart : {0, 1}) {
        SCOPED_TRACE(autostart);
        NearlyWon g;
        g.autostart = autostart;
        // While a flonk is left, this press only raises the speed to 2 and must open no panel.
        g.press_go();
        EXPECT_EQ(std::pair(g.game_speed, g.prompts()), std::pair(2., 0));
        const double XP = g.career.XP, monkeymoney = g.career.monkeymoney;
        g.pop_the_rest();
        EXPECT_EQ(g.count(Victory), 1);
        EXPECT_EQ(g.prompts(), 1);
        EXPECT_GT(g.points, 5000);
        EXPECT_EQ(g.career.XP, XP + g.points / 2);
        EXPECT_GT(g.career.monkeymoney, monkeymoney);
        EXPECT_EQ(g.career.milestone[1], 90);
        EXPECT_EQ(g.career.score[1], std::round(g.points));
        const auto earned = g.purse();
        // Each further press has to leave exactly one Freeplay_Ask and one panel altogether, so
        // Victory has given way to it and repeated presses do not pile up.
        for (int taps = 0; taps < 3; taps++) {
            g.press_go();
            EXPECT_EQ(g.count(Freeplay_Ask), 1);
            EXPECT_EQ(g.prompts(), 1);
        }
        // A tap that follows the opening of the panel at once must not count as an answer.
        g.tap(*g.first(Freeplay_Ask));
        EXPECT_EQ(g.freeplay, 0) << "this press was meant for the field";
        g.tap(*g.first(Block));
        g.run_frames(30);
        EXPECT_EQ(g.prompts(), 0);
        // Ending the game again after the reward must change nothing in the purse.
        g.end_game();
        EXPECT_EQ(g.purse(), earned);
    }
}

TEST(Ending, AWinTakesNoExperienceAwayHoweverManyLivesItHasCost) {
    NearlyWon g;
    const double XP = g.career.XP;
    // Half of these points would take 500,000 XP away, but the win has to leave XP where it was.
    g.points = -1e6;
    g.pop_the_rest();
    EXPECT_EQ(std::pair(g.outcome, g.career.XP), std::pair(Outcome::won, XP));
}

TEST(Ending, BehindTheLastWaveNothingIsEarnedAndNoAbilityCharges) {
    NearlyWon g;
    for (const char* tower : {"Passive_Income", "AHanger_4R", "Golden_Fruit"})
        g.create(needed_kind(tower), 400, 240);
    // With autostart on, 600 frames would be time enough for a next wave, income or charge, so the
    // equal values show that the won game stands still.
    g.autostart = 1;
    g.pop_the_rest();
    auto wealth = [&] { return std::tuple(g.money, g.life, g.first(needed_kind("Golden_Fruit"))->ability); };
    const auto before = wealth();
    g.run_frames(600);
    EXPECT_EQ(wealth(), before);
}

TEST(Ending, TheWinnerMayLeave) {
    NearlyWon g;
    g.pop_the_rest();
    const auto earned = g.purse();
    g.choose("Way_Out_Button");
    EXPECT_EQ(g.count(Wave_Sender), 0);
    EXPECT_EQ(g.purse(), earned);
}

TEST(Ending, TheWinnerMayGoOnAndStillLose) {
    NearlyWon g;
    g.autostart = 1;
    g.pop_the_rest();
    const auto earned = g.purse();
    // Going on keeps money, lives and points, while the purse must stay as the win left it, even
    // after the later defeat.
    const auto run = std::tuple(g.money, g.life, g.points);
    g.choose("For_Ever_Button");
    ASSERT_EQ(g.sender().kind, &Freeplay_Go);
    EXPECT_EQ(std::tuple(g.money, g.life, g.points), run);
    // None of these goes below zero, so a sum of 0 means no panel, no autostart and no wave under
    // way.
    EXPECT_EQ(g.prompts() + g.autostart + g.wavenow, 0);
    g.press_go();
    EXPECT_EQ(g.wavenow, 1);
    g.life = 0;
    g.finish_wave();
    EXPECT_EQ(g.count(Failure), 1);
    EXPECT_EQ(g.purse(), earned);
    EXPECT_EQ(g.career.bestwave[1], 1);
}

TEST(Ending, ALostRunStaysLostAndTheNextBeginsAfresh) {
    NearlyWon g;
    g.press_go();
    g.life = 0;
    g.run_frame();
    const auto earned = g.purse();
    const double money = g.money;
    // Lives and experience that arrive after the defeat must neither revive the run nor pay; the
    // purse was noted before them.
    g.life = 25;  // a late heart
    g.gain_XP(100);
    g.pop_the_rest();
    g.press_go();
    EXPECT_EQ(g.count(Failure), 1);
    EXPECT_EQ(g.prompts(), 0);
    EXPECT_EQ(g.money, money);
    // Values unlike those of a new run, so that the check after Play_Again_Button shows they were
    // reset to 1 and 1000.
    g.dmgreduction = g.towerlimit = 3;
    g.choose("Play_Again_Button");
    EXPECT_EQ(g.purse(), earned);
    EXPECT_EQ(g.career.milestone[1] + g.career.score[1], 0);
    EXPECT_EQ(std::tuple(g.dmgreduction, g.towerlimit, g.cashflow, g.wave), std::tuple(1, 1000, 1, 1));
    g.press_go();
    EXPECT_EQ(g.wavenow, 1);
}

}  // namespace
