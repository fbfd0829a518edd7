/*
 * Goes through the list of modes and checks what holds for each: its texts, its sender, the
 * modifiers it reads and the one record it may write. The runs are built by mode.choice from a
 * wish, as a player's would be, and record_of then tells who has won. The speed button and the
 * cart of track 10 are tested here too.
 */
#include "modes/modes.h"

#include "career/texts.h"
#include "modes/kinds.h"
#include "run.h"

#include <gtest/gtest.h>

namespace {

TEST(Modes, EachIsToldInBothLanguagesAndKeepsOnlyItsOwnRecord) {
    for (const Mode& mode : modes()) {
        SCOPED_TRACE(mode.text);
        for (const char* language : {"en", "pl"})
            EXPECT_TRUE(has_text(language, mode.text) &&
                        has_text(language, std::string(mode.text) + "_rule"));
        Choice wished{.track = 4, .noliveslost = 1};
        // A mode without a boss must drop these tiers; otherwise the encounter on track 4 would
        // replace its sender.
        if (!mode.with_boss) wished.boss_tier.fill(1);
        NewRun g(mode.choice(wished));
        // Modes without a last wave give 0 here, but a run has to begin at wave 1.
        g.wave = std::max(1.0, mode.last_wave());
        g.press_go();
        ASSERT_EQ(g.sender().kind, &mode.sender);
        EXPECT_EQ(g.life == 1, mode.reads(&Choice::noliveslost));
        // Stops as soon as the wave is over or the run is decided. The extra frame after it lets
        // the sender see the empty track.
        for (; g.wavenow == 1 && g.outcome == Outcome::open; g.run_frame()) g.destroy_all(Flonk);
        g.destroy_all(Flonk);
        g.run_frame();
        for (const Mode& other : modes())
            EXPECT_EQ(record_of(g.career, other, 4).won, &other == &mode && mode.last_wave() > 0)
                << other.text;
    }
}

TEST(Modes, TheSpeedComesRoundAlsoWhileTheRoadIsEmpty) {
    struct Case {
        const char* sender;
        // Go starts its wave at 30 and steps from the second press on. Sandbox_Go has nothing to
        // start and steps at once to 60, and Time_Tryer keeps to 30.
        std::vector<double> speeds;  // the first press may start a wave
    };
    for (const Case& it : {Case{"Go", {30, 60, 90, 30}},
                           {"Impoppable_Go", {30, 60, 120, 30}},
                           {"Challenge_1_Go", {30, 60, 90, 30}},
                           {"Sandbox_Go", {60, 120, 30, 60}},
                           {"Bully_Go", {30, 60, 90, 30}},
                           {"Time_Tryer", {30, 30, 30, 30}}}) {
        NewRun g(Choice{.sent_by = &needed_kind(it.sender)});
        std::vector<double> speeds;
        for (int presses = 0; presses < 4; presses++) {
            g.destroy_all(Flonk);
            g.press_go();
            speeds.push_back(g.room_speed);
        }
        EXPECT_EQ(speeds, it.speeds) << it.sender;
    }
}

TEST(Modes, ATrackIsMasteredByTheLastWaveAndNoneBefore) {
    for (const Mode& mode : modes()) {
        if (!mode.waves) continue;
        Career career;
        // One wave short of the last must not count as won, and the last itself must.
        for (const int missing : {1, 0}) {
            (career.*mode.waves)[4] = mode.last_wave() - missing;
            EXPECT_EQ(record_of(career, mode, 4).won, missing == 0) << mode.text;
        }
    }
}

TEST(Minecarts, TheArrowKeysPushTheCartOfTheMine) {
    EXPECT_EQ(NewRun().count(Minecarts), 0);
    NewRun g(Choice{.track = 10});
    const double x = g.first(Minecarts)->x;
    // One step right cancels one left, so two of the three left steps remain, 32 each. All four
    // keys are sent before a single frame.
    for (Key key : {Key::left, Key::right, Key::left, Key::left}) g.send({.what = Input::key, .which = key});
    g.run_frame();
    EXPECT_EQ(g.first(Minecarts)->x, x - 64);
}

}  // namespace
