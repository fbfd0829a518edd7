/*
 * Follows endless play from wave 91 on: its pay, its pace, its growth from round to round and the
 * input its button accepts. Endless sets freeplay and steps two frames, after which Freeplay_Go is
 * the sender. The tests then press it and read its alarms and its Stacks to see what a wave will
 * send.
 */
#include "run.h"
#include "spawner/spawner.h"

#include <gtest/gtest.h>

namespace {

struct Endless : NewRun {
    Endless() {
        money = 1000;
        // Autostart is set together with freeplay to show that the change of sender turns it off
        // again.
        freeplay = autostart = 1;
        run_frames(2);
    }
};

TEST(Freeplay, GoesOnWhereTheStandardGameEnds) {
    Endless g;
    ASSERT_EQ(g.count(Freeplay_Go), 1);
    EXPECT_EQ(g.wave, 91);
    EXPECT_EQ(g.money, 1000);
    EXPECT_EQ(g.autostart, 0);
    EXPECT_EQ(g.career.bestwave[1], 1);
    g.noliveslost = 1;
    press(g, g.sender());
    g.finish_wave();
    EXPECT_EQ(g.life, 1);
    // The pay is 771 and the number of the wave, 91, as a standard wave also adds its own number.
    EXPECT_EQ(g.money, 1000 + 771 + 91);
    EXPECT_EQ(g.career.bestwave[1], 2);
}

// How a wave is started decides its pace and how much the round has grown.
TEST(Freeplay, WavesByHandAndByThemselvesDiffer) {
    struct Case {
        double autostart, toughness, pool, delay, third, end;
    };
    for (auto [autostart, toughness, pool, delay, third, end] :
         std::initializer_list<Case>{{0, 1.4, 42, 4, 460, 760}, {1, 2, 60, 5, 560, 920}}) {
        Endless g;
        g.autostart = autostart;
        if (autostart == 0)
            press(g, g.sender());
        else
            g.run_frame();
        const Instance& sender = g.sender();
        EXPECT_NEAR(g.bpower, toughness, 1e-9);
        // The pool is 30 times the toughness: 30 * 1.4 = 42 by hand and 30 * 2 = 60 with
        // autostart.
        EXPECT_NEAR(own<Stacks>(sender)[0].shield, pool, 1e-9);
        EXPECT_EQ(own<Stacks>(sender)[0].delay, delay);
        EXPECT_EQ(g.left(sender, 3), third);
        EXPECT_EQ(g.left(sender, 0), end);
    }
}

TEST(Freeplay, EveryTenWavesANewRoundSendsMore) {
    Endless g;
    // Waves 91 to 100 are one round with the same cashwavereward; only the press at 101 meets the
    // larger stacks of cycle 1.
    for (int wave = 91; wave <= 100; wave++) {
        press(g, g.sender());
        ASSERT_EQ(g.wavenow, 1) << wave;
        g.finish_wave();
        EXPECT_EQ(g.cashwavereward, 77'060) << wave;
    }
    EXPECT_EQ(g.wave, 101);
    EXPECT_EQ(g.freeplaycycle, 1);
    press(g, g.sender());
    EXPECT_EQ(own<Stacks>(g.sender())[0].amount, 140);
}

TEST(Freeplay, WhoBeginsFurtherAheadFindsTheRoundOfThatWave) {
    Endless g;
    // The wave is moved without playing those before it, so the round must follow from the number
    // and not from waves counted.
    g.wave = 120;
    press(g, g.sender());
    EXPECT_EQ(own<Stacks>(g.sender())[0].amount, 9);
}

TEST(Freeplay, ItsButtonAnswersTheReleaseAndTheSpaceKey) {
    Endless g;
    // At the top speed the first step wraps round to 30. A press on the button that is released
    // elsewhere must not start a wave.
    g.room_speed = 90;
    g.touch(g.sender(), Input::press);
    g.touch(*g.first(End), Input::release);
    g.run_frame();
    EXPECT_EQ(g.wavenow, 0);
    g.touch(g.sender(), Input::release);
    g.run_frames(3);
    for (double speed : {30, 60, 90, 30}) {
        g.send({.what = Input::key, .which = Key::space});
        g.run_frame();
        EXPECT_EQ(g.room_speed, speed);
    }
}

}  // namespace
