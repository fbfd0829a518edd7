#include "career/texts.h"
#include "challenges/kinds.h"
#include "challenges/menagerie.h"
#include "challenges/outings.h"
#include "enemies/special_kinds.h"
#include "modes/kinds.h"
#include "run.h"

#include <gtest/gtest.h>

namespace {

// The wave that wins it.
double deciding_wave(const Outing& it) {
    const Kind* sender = it.choice.sent_by;
    if (const auto& bosses = find_row<SenderRow>(*sender)->bosses; !bosses.empty()) return bosses.back().wave;
    return sender == &Challenge_3_Go || sender == &Challenge_4_Go ? 74
                                                                  : find_row<SenderRow>(*sender)->last_wave;
}

TEST(Challenges, EachIsWonAndTicksOnlyItsOwnCard) {
    for (const Outing& it : challenge_outings()) {
        SCOPED_TRACE(it.text);
        for (const char* language : {"en", "pl"})
            EXPECT_TRUE(has_text(language, it.text) && has_text(language, it.text + "_rule"));
        NewRun g(it.choice);
        g.career.rank = 1000;  // no promotion adds to the purse
        g.wave = deciding_wave(it);
        press(g, g.sender());
        for (int frames = 0; frames < 3000 && g.outcome == Outcome::open; frames++, g.run_frame())
            g.destroy_all(Flonk);
        ASSERT_EQ(g.outcome, Outcome::won);
        g.run_frames(5);
        EXPECT_EQ(g.count(Victory), it.reward.monkeymoney > 0);
        EXPECT_GE(g.career.monkeymoney - g.before.monkeymoney, it.reward.monkeymoney);
        EXPECT_LE(g.career.QV - g.before.QV, it.reward.QV);
        for (const Outing& other : challenge_outings())
            EXPECT_EQ(other.is_done(g.career), &other == &it && it.won) << other.text;
        const int track = static_cast<int>(g.track);
        EXPECT_EQ(g.career.milestone[track] + g.career.nightstone[track] + g.career.score[track], 0);
        press(g, g.sender());
        EXPECT_EQ(g.count(Freeplay_Ask), it.choice.sent_by == &object1680);
    }
}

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
        NewRun g(Choice{.sent_by = &it.sender, .fasterflonks = 1, .noliveslost = 1, .wealthiness = 1});
        press(g, g.sender());
        g.finish_wave();
        EXPECT_EQ(std::tuple(g.life, g.bspeed, g.wave), std::tuple(it.life, it.speed, it.next_wave));
        EXPECT_NEAR(g.money, it.money_after, 1e-9);
    }
}

TEST(Challenges, TheMenagerieGoesFromOneChosenWaveToTheNext) {
    for (const auto& [number, wave] : menagerie_waves()) EXPECT_EQ(fault_in(wave), "") << number;
    NewRun g(Choice{.sent_by = &Challenge_2_Go});
    g.wave = 13;
    g.autostart = 1;
    g.finish_wave();
    EXPECT_EQ(std::tuple(g.wave, g.wavenow), std::tuple(16, 1));
    g.wave = 23;
    g.finish_wave();
    g.run_frames(102);
    ASSERT_EQ(g.count(Void_Flonk), 1);
    EXPECT_EQ(g.first(Void_Flonk)->shield, 8);
}

}  // namespace
