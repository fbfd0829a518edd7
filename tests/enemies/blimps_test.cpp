/*
 * Checks what blimps lose to shots, corrosion and radiation, how their picture shows it, and how
 * an LPZ gives up its shield. The loss is read from the shell, and in the table of touches contact
 * lasts two frames, so that a shot that counts once can be told from one that goes on hurting.
 */
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"

#include <gtest/gtest.h>

namespace {

struct Touch {
    const char* what;
    const Kind& blimp;
    double code;
    const Kind& shot;
    double LP, PP, leadpop, camopop;
    double lost, PP_left;  // after two frames of contact
    bool shot_lives = true;
};

TEST(Blimps, TakeWhatGetsThroughTheirHull) {
    // The dart takes its 3 just once in two frames, while the spikes take 12 and their PP runs
    // from 7 to -5. A hull that lets nothing through can still end the shot: its PP is untouched,
    // yet it is gone.
    const Touch touches[] = {
        {"a dart counts once", ZOMG_Branch, 5248, Dart, 3, 5, 0, 0, 3, 4},
        {"spikes again and again", ZOMG_Branch, 5248, Spike_Pile, 1, 7, 0, 0, 12, -5, false},
        {"unseen", DDT_Branch, 351, Dart, 3, 5, 1, 0, 0, 5},
        {"seen, but made of lead", DDT_Branch, 351, Dart, 3, 5, 0, 1, 0, 5, false},
        {"both", DDT_Branch, 351, Dart, 3, 5, 1, 1, 3, 4},
        {"too weak for a heavy hull", HTA_Branch, 68.5, Dart, 1, 9, 0, 0, 0, 9, false},
        {"strong or piercing", HTA_Branch, 68.5, Dart, 2, 5, 0, 0, 2, -5, false},
        {"spikes have to pierce", HTA_Branch, 68.5, Spike_Pile, 2, 9, 0, 0, 0, 9, false},
    };
    for (const Touch& touch : touches) {
        SCOPED_TRACE(touch.what);
        Field g;
        g.bspeed = 0;
        Instance& blimp = g.flonk(touch.blimp, touch.code);
        g.run_frame();
        Instance& shot = g.touch(touch.shot, blimp, touch.LP, touch.PP);
        shot.leadpop = touch.leadpop;
        shot.camopop = touch.camopop;
        Id id = shot.id;
        g.run_frames(2);
        EXPECT_EQ(blimp.maxshell - blimp.shell, touch.lost);
        EXPECT_EQ(shot.PP, touch.PP_left);
        EXPECT_EQ(g.find(id) != nullptr, touch.shot_lives);
    }
}

TEST(Blimps, ShowHowMuchIsLeft) {
    Field g;
    Instance &zudo = g.flonk(Zudo_Branch, 348), &ddt = g.flonk(DDT_Branch, 351);
    g.run_frames(5);
    EXPECT_LT(zudo.frame, 9);
    for (auto [left, flying, hidden] : {std::tuple{0.6, 9, 1}, {0.3, 10, 2}}) {
        zudo.shell = left * zudo.maxshell;
        ddt.shell = left * ddt.maxshell;
        g.run_frame();
        EXPECT_EQ(zudo.frame, flying);
        EXPECT_EQ(ddt.frame, hidden);
    }
}

TEST(Blimps, StrongCorrosionAndRadiationEatTheShell) {
    Field g;
    Instance &weak = g.flonk(BFB_Branch, 1248), &strong = g.flonk(BFB_Branch, 1248);
    weak.corrosion = 21;
    strong.corrosion = 40;
    strong.radiation = 1;
    // Both timers run out early in the eight frames, so that weak shows corrosion 21 taking
    // nothing even when its time has come.
    for (Instance* it : {&weak, &strong}) g.set(*it, 4, 2), g.set(*it, 5, 2);
    g.run_frames(8);
    EXPECT_EQ(weak.shell, 900);
    EXPECT_EQ(strong.shell, 900 - 3 * 6 - 2);
}

TEST(Blimps, TheHitThatTakesTheShieldOfAnLpzGoesOnToItsShell) {
    Field g;
    g.bspeed = 0;
    Instance& lpz = g.flonk(LPZ_Branch, 318);
    g.run_frame();
    lpz.shield = 5;
    Instance& bystander = g.create(Dart, lpz.x + 20, lpz.y);
    bystander.PP = 0.5;
    Id id = bystander.id;
    // Two hits of 3 bring the shield from 5 to 2 and then to -1; it is not held at zero. The blast
    // may only come with the second hit, hence the count before each.
    for (double shield : {2, -1}) {
        EXPECT_EQ(g.count(Energy_Blast), 0);
        g.touch(Dart, lpz, 3, 1);
        g.run_frame();
        EXPECT_EQ(lpz.shield, shield);
    }
    EXPECT_EQ(lpz.shell, 297);
    EXPECT_EQ(g.count(Energy_Blast), 1);
    // With the shield already gone, a further hit must not set off a second blast.
    g.touch(Dart, lpz, 3, 1);
    g.run_frames(2);
    EXPECT_FALSE(g.find(id));  // swallowed by the blast
    EXPECT_EQ(g.count(Energy_Blast), 1);
}

}  // namespace
