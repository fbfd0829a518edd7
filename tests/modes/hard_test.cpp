/*
 * Plays Impoppable_Go, Nightmare_Go and their kin, whose waves come from tables of stacks that the
 * sender works off by one alarm for each slot. Hard starts such a run and its send_wave jumps to
 * any wave. The stacks and alarms live in the sender, so what one wave sets can still be there in
 * the next, and some tests depend on that.
 */
#include "enemies/kinds.h"
#include "modes/kinds.h"
#include "modes/stack_waves.h"
#include "relics/waves.h"
#include "run.h"
#include "spawner/spawner.h"

#include <gtest/gtest.h>

namespace {

struct Hard : NewRun {
    // The comma expression writes the sender into the choice before NewRun gets it, so a caller
    // gives only the modifiers.
    explicit Hard(const Kind& kind, Choice choice = {}) : NewRun((choice.sent_by = &kind, choice)) {}
    // Slots count from 1 as in the wave tables, while the array counts from 0.
    const Stack& stack(int slot) { return own<Stacks>(sender())[slot - 1]; }
    // Clears the track, however many passes that takes, and sets wavenow to 0 so that the press
    // starts a wave instead of changing the speed. The wave before is cut off, not finished, and
    // its stacks are left as they were.
    void send_wave(double number) {
        while (count(Flonk) > 0) destroy_all(Flonk);
        wave = number, wavenow = 0;
        press(*this, sender());
    }
};

TEST(HardModes, EveryStackSendsSomebody) {
    struct Case {
        const Kind& sender;
        StackTable table;
        int waves;
    };
    for (const Case& it : {Case{Impoppable_Go, scr_Impoppable_Mode_Waves, 75},
                           Case{Nightmare_Go, scr_Nightmare_Mode_Waves, 60}}) {
        Hard g(it.sender);
        for (int wave = 1; wave <= it.waves; wave++) {
            EXPECT_GT(it.table(wave)->end, 300) << "it would be over before it has begun";
            g.send_wave(wave);
            for (const StackLine& line : it.table(wave)->stacks) {
                const int before = g.count(Flonk);
                // Rings the slot's alarm by hand instead of waiting for it, and one ring must
                // bring exactly one flonk.
                g.sender().species->alarm[line.slot](g, g.sender());
                EXPECT_EQ(g.count(Flonk), before + 1) << it.sender.name << wave << ' ' << line.slot;
            }
        }
        EXPECT_EQ(it.table(it.waves + 1), nullptr);
    }
    EXPECT_EQ(script19(2)->stacks.front().type, variant::healing);
    // The same table entry is expected here, so script19 has a wave 2 of its own but shares wave 3
    // with Nightmare.
    EXPECT_EQ(script19(3), scr_Nightmare_Mode_Waves(3));
}

TEST(HardModes, ModifiersReachOnlySomeDelaysAndPools) {
    Hard g(Nightmare_Go, {.strongerflonks = 1, .wavesqueeze = 1});
    g.send_wave(9);
    EXPECT_EQ(std::tuple(g.left(g.sender(), 0), g.left(g.sender(), 10)), std::tuple(901, 353));
    EXPECT_EQ(std::tuple(g.stack(2).delay, g.stack(10).delay), std::tuple(7.5, 95));
    EXPECT_EQ(g.count(Flonks_Indicator), 1);
    g.send_wave(30);
    // The modifier adds a third to the 1.2 of this wave, so slot 2 gets 8 * 1.533 = 12.27, while
    // slot 3 stays at 75 * 1.2 = 90.
    EXPECT_NEAR(g.stack(2).shield, 8 * (1.2 + 1.0 / 3), 1e-9);
    EXPECT_NEAR(g.stack(3).shield, 75 * 1.2, 1e-9);
    g.send_wave(25);
    EXPECT_NEAR(g.stack(2).shield, 8 * (1.2 + 1.0 / 3), 1e-9);  // it names none of its own
}

TEST(HardModes, WhatIsLeftOfAStackComesPlainInTheNextWave) {
    Hard g(Impoppable_Go);
    g.send_wave(34);
    // Wave 35 starts while a stack of wave 34 is unfinished. What is left of it still comes, but
    // as Normal_Flonk_Branch and not as Regrow_Flonk_Branch.
    g.send_wave(35);
    for (int frame = 0; frame < 1301; frame++, g.run_frame()) g.destroy_all(Flonk);
    EXPECT_EQ(g.stack(3).amount, 19);
    EXPECT_EQ(std::tuple(g.count(Normal_Flonk_Branch), g.count(Regrow_Flonk_Branch)), std::tuple(1, 0));
}

TEST(HardModes, PayLessAndLess) {
    Hard g(Impoppable_Go);
    g.uloGoodieUse = 1;  // that guest would bring money
    g.press_go();
    g.finish_wave();
    EXPECT_EQ(g.money, 900 + 19);
    g.send_wave(31);
    g.finish_wave();
    // Wave 31 pays 780 and its own number, on top of the 19 that wave 1 brought.
    EXPECT_EQ(g.money, 900 + 19 + 780 + 31);
}

TEST(HardModes, TheLastWaveMastersTheTrackAndLeadsToEndlessPlay) {
    struct Case {
        const Kind &sender, &endless;
        double last;
        // Pointers to members pick the two records of each mode, so one loop can check them all.
        Tracks Career::*stone, Career::*beyond;
        // object1680 is won like Nightmare_Go and leads to the same endless play, but must leave
        // both records at 0.
        bool recorded = true;
    };
    const Case cases[] = {
        {Impoppable_Go, Hard_Freeplay_Go, 75, &Career::hardstone, &Career::besthardwave},
        {Nightmare_Go, Night_Freeplay_Go, 60, &Career::nightstone, &Career::bestnightwave},
        {object1680, Night_Freeplay_Go, 60, &Career::nightstone, &Career::bestnightwave, false}};
    for (const Case& it : cases) {
        SCOPED_TRACE(it.sender.name);
        Hard g(it.sender, {.flonkinfo = 0});
        g.send_wave(it.last);
        g.finish_wave();
        EXPECT_EQ(g.outcome, Outcome::won);
        EXPECT_GE(g.career.XP, g.points);
        EXPECT_GT(g.career.monkeymoney, g.before.monkeymoney);
        ASSERT_EQ(g.count(Victory), 1);
        g.run_frames(60);  // the time to read it
        g.tap(*g.first(*kind_named("For_Ever_Button")));
        ASSERT_EQ(g.sender().kind, &it.endless);
        g.send_wave(g.wave);
        g.finish_wave();
        // The last wave and one endless wave have been finished, so 75 becomes 77 and 60 becomes
        // 62.
        EXPECT_EQ(g.wave, it.last + 2);
        EXPECT_EQ((g.career.*it.stone)[1], it.recorded ? it.last : 0);
        EXPECT_EQ((g.career.*it.beyond)[1], it.recorded ? 2 : 0);
        EXPECT_EQ(g.career.milestone[1] + g.career.bestwave[1], 0);
    }
}

}  // namespace
