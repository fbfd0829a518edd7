#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <map>

namespace {

std::vector<double> codes(const Game& g) {
    std::vector<double> all;
    for (const Instance& flonk : g.all(Flonk)) all.push_back(flonk.flonklayer);
    std::ranges::sort(all);
    return all;
}

struct Touch {
    const char* what;
    const Kind& flonk;
    double code, freeze;
    const Kind& shot;
    double LP;
    std::vector<double> left;  // the codes that are on the track after it
};

TEST(Layers, EachTouchLeavesWhatTheHitRuleSays) {
    const Touch touches[] = {
        {"a red pops", Normal_Flonk_Branch, 1, 0, Dart, 1, {}},
        {"strong darts take several layers", Normal_Flonk_Branch, 5, 0, Dart, 3, {2}},
        {"an orange holds three reds", Normal_Flonk_Branch, 1.5, 0, Dart, 1, {1, 1, 1}},
        {"a purple hit hard", Normal_Flonk_Branch, 5.5, 0, Dart, 4, {2, 2, 2}},
        {"a black and a white hold two pinks", Normal_Flonk_Branch, 6.1, 0, Dart, 1, {5, 5}},
        {"a zebra hit hard frees four", Normal_Flonk_Branch, 7, 0, Dart, 3, {4, 4, 4, 4}},
        {"a rainbow hit harder frees eight", Normal_Flonk_Branch, 8, 0, Dart, 4, {4, 4, 4, 4, 4, 4, 4, 4}},
        {"a prismatic holds three rainbows", Lead_Flonk_Branch, 8.5, 0, Dart, 1, {8, 8, 8}},
        {"deep frost takes two more", Normal_Flonk_Branch, 7, 29, Dart, 1, {4, 4}},
        {"brittle frost too", Normal_Flonk_Branch, 7, 59, Dart, 1, {4, 4}},
        {"lead does not thaw on spikes", Lead_Flonk_Branch, 5, 29, Spike_Pile, 1, {4}},
        {"spikes split no plain purple", Normal_Flonk_Branch, 5.5, 0, Spike_Pile, 1, {5}},
        {"but a black", Normal_Flonk_Branch, 6, 0, Spike_Pile, 1, {5, 5}},
        {"and a leaden zebra", Lead_Flonk_Branch, 7, 0, Spike_Pile, 3, {4, 4, 4, 4}},
        {"glue takes layers and splits nothing", Normal_Flonk_Branch, 4.5, 0, Glue_Glob, 1, {4}},
        {"unless the frost breaks", Normal_Flonk_Branch, 7, 59, Glue_Glob, 1, {4, 4}},
        {"plain glue takes no layer", Normal_Flonk_Branch, 2.5, 0, Glue_Glob, 0, {2.5}},
        {"foam thaws and pops", Normal_Flonk_Branch, 5, 30, Foam, 1, {2}},
        {"foam that meets brittle frost", Normal_Flonk_Branch, 8, 60, Foam, 1, {5, 5}},
        {"foam leaves lead its layer", Lead_Flonk_Branch, 5, 0, Foam, 1, {5}},
    };
    for (const Touch& touch : touches) {
        SCOPED_TRACE(touch.what);
        Field g;
        Instance& flonk = g.flonk(touch.flonk, touch.code);
        flonk.freeze = touch.freeze;
        flonk.stun = 1;
        g.touch(touch.shot, flonk, touch.LP);
        g.run_frame();
        EXPECT_EQ(codes(g), touch.left);
    }
}

TEST(Layers, AShotCountsOnceAgainstAFlonkAndItsCopies) {
    Field g;
    Instance& flonk = g.flonk(Normal_Flonk_Branch, 8);
    Instance& shot = g.touch(Dart, flonk, 1);
    for (int frame = 0; frame < 4; frame++) {
        for (Instance& it : g.all(Flonk)) g.put_at(it, 0.4);
        g.run_frame();
    }
    EXPECT_EQ(codes(g), (std::vector<double>{7, 7}));
    EXPECT_EQ(shot.PP, 9);
}

TEST(Layers, LeadBreaksDartsAndCamouflageLetsThemPass) {
    Field g;
    Instance& lead = g.flonk(Lead_Flonk_Branch, 3);
    Instance& camo = g.flonk(Camo_Flonk_Branch, 3, 0.1);
    Id on_lead = g.touch(Dart, lead, 1).id, on_camo = g.touch(Dart, camo, 1).id;
    for (Instance& dart : g.all(Dart)) dart.leadpop = dart.camopop = 0;
    g.run_frame();
    EXPECT_EQ(codes(g), (std::vector<double>{3, 3}));
    EXPECT_FALSE(g.find(on_lead));
    EXPECT_EQ(g.find(on_camo)->PP, 10);
}

TEST(Layers, CorrosionEatsALayerAtATime) {
    Field g;
    Instance& flonk = g.flonk(Normal_Flonk_Branch, 5, 0.1);
    Instance& glob = g.touch(Glue_Glob, flonk, 0, 1);
    glob.corrosionpotency = 1.5;
    g.run_frame();
    g.run_frames(39);
    EXPECT_EQ(flonk.flonklayer, 5);
    g.run_frames(1);  // 40 frames after the touch, then every 32
    EXPECT_EQ(flonk.flonklayer, 4);
    g.run_frames(32);
    EXPECT_EQ(flonk.flonklayer, 3);
}

TEST(Layers, RegrowthAddsALayerEvery72Frames) {
    Field g;
    Instance& flonk = g.flonk(Regrow_Flonk_Branch, 5, 0.1);
    g.run_frames(20);
    flonk.flonklayer = 3;
    g.run_frames(1 + 71);
    EXPECT_EQ(flonk.flonklayer, 3);
    g.run_frame();
    EXPECT_EQ(flonk.flonklayer, 4);
    g.run_frames(100);
    EXPECT_EQ(flonk.flonklayer, 5);
}

TEST(Shields, TakeTheHitAndLetTheFlonkInsideGo) {
    Field g;
    Instance& shield = g.flonk(Shielded_Flonk_Branch, 5);
    shield.shield = shield.maxshield = 5;
    Instance& piercing = g.touch(Dart, shield, 1);
    piercing.shieldpop = -0.25;
    g.run_frame();
    EXPECT_EQ(shield.shield, 4);
    EXPECT_EQ(piercing.PP, 10);
    Id blunt = g.touch(Dart, shield, 3).id;
    g.run_frame();
    EXPECT_FALSE(g.find(blunt));
    ASSERT_EQ(g.count(Normal_Flonk_Branch), 1);
    EXPECT_EQ(codes(g), (std::vector<double>{5}));
}

TEST(Shields, EveryCodeThatCanBeShieldedIsSetFreeInTheEnd) {
    for (double code : {1.0, 6.1, 8.5, 18.0, 48.0, 68.5, 93.0, 348.0, 351.0, 593.0, 1248.0, 5248.0})
        for (const Kind* kind : {&Shielded_Flonk_Branch, &Super_Shielded_Flonk_Branch, &Regen_Shield_Branch,
                                 &Static_Flonk_Branch}) {
            Field g;
            Instance& shield = g.flonk(*kind, code);
            shield.shield = 1;
            shield.electric ? void(g.touch(Dart, shield, 1)) : void(shield.shield = 0);
            g.run_frame();
            ASSERT_EQ(g.count(Flonk), 1) << kind->name << " " << code;
            EXPECT_NE(g.first(Flonk)->kind, kind);
            EXPECT_EQ(g.first(Flonk)->flonklayer, code);
        }
}

}  // namespace
