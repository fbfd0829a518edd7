/*
 * Checks how flonks whose state is a layer code lose, split and regain layers. Each test builds a
 * fresh Field, places flonks and shots with its helpers, runs frames and reads back the flonk's
 * fields or the sorted codes of everything on the track. A touch counts only once a frame has run,
 * so expectations about it come after run_frame. The last two tests leave the track aside for
 * free-flying blooms and for the pay that pops bring.
 */
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/pops.h"
#include "field.h"
#include "projectiles/kinds.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

// Flonk takes in its descendant kinds, so a ceramic counts as well as a plain one. Sorting makes
// the result independent of the order in which copies are created.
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
    // An 8 hit for 4 goes to two 7s, four 6s, eight 5s and, as a 5 holds just one, eight 4s. Frost
    // of 29 or 59 adds two layers to an LP of 1, so a 7 ends at 4, yet two come out instead of the
    // four that an LP of 3 frees.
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
        {"nor does it break frost", Normal_Flonk_Branch, 7, 59, Glue_Glob, 0, {7}},
        {"foam thaws and pops", Normal_Flonk_Branch, 5, 30, Foam, 1, {2}},
        {"foam that meets brittle frost", Normal_Flonk_Branch, 8, 60, Foam, 1, {5, 5}},
        {"foam leaves lead its layer", Lead_Flonk_Branch, 5, 0, Foam, 1, {5}},
    };
    for (const Touch& touch : touches) {
        SCOPED_TRACE(touch.what);
        Field g;
        Instance& flonk = g.flonk(touch.flonk, touch.code);
        flonk.freeze = touch.freeze;
        // In the Status table a stun of 1 stops a plain flonk, so it does not walk off the shot in
        // the frame under test.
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
        // Copies start behind their parent; putting them back at 0.4 lays them under the same dart
        // in every frame. If a copy did not remember the dart that freed it, the codes would fall
        // below 7 and PP below 9.
        for (Instance& it : g.all(Flonk)) g.put_at(it, 0.4);
        g.run_frame();
    }
    EXPECT_EQ(codes(g), (std::vector<double>{7, 7}));
    EXPECT_EQ(shot.PP, 9);
}

TEST(Layers, LeadBreaksDartsAndCamouflageLetsThemAndGluePass) {
    Field g;
    Instance& lead = g.flonk(Lead_Flonk_Branch, 3);
    Instance& camo = g.flonk(Camo_Flonk_Branch, 3, 0.1);
    // Ids are kept because the dart on lead is expected to be gone and has to be looked up again.
    // touch() gives shots power over lead and camouflage, so it is taken away before the first
    // frame.
    Id on_lead = g.touch(Dart, lead, 1).id, on_camo = g.touch(Dart, camo, 1).id;
    for (Instance& dart : g.all(Dart)) dart.leadpop = dart.camopop = 0;
    g.touch(Glue_Glob, camo, 1).camopop = 0;
    g.run_frame();
    EXPECT_EQ(camo.glue, 0);
    EXPECT_EQ(codes(g), (std::vector<double>{3, 3}));
    EXPECT_FALSE(g.find(on_lead));
    EXPECT_EQ(g.find(on_camo)->PP, 10);
}

TEST(Layers, CorrosionEatsALayerAtATime) {
    Field g;
    Instance& flonk = g.flonk(Normal_Flonk_Branch, 5, 0.1);
    // With an LP of 0 the touch itself takes no layer, so what is lost later is the work of
    // corrosion alone.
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
    // Lowering the code by hand leaves flonkmaxlayer at 5, the height to grow back to. Another 100
    // frames at the end leave room for one more step of 72, not two.
    flonk.flonklayer = 3;
    g.run_frames(1 + 71);
    EXPECT_EQ(flonk.flonklayer, 3);
    g.run_frame();
    EXPECT_EQ(flonk.flonklayer, 4);
    g.run_frames(100);
    EXPECT_EQ(flonk.flonklayer, 5);
}

TEST(Layers, ARainbowThatCameOutOfACeramicGrowsIntoOneAgain) {
    Field g;
    Instance& flonk = g.flonk(Regrow_Flonk_Branch, 8, 0.1);
    // A flonk freed from a ceramic carries 18 as its origin. With that set by hand, the rainbow
    // becomes a ceramic of code 19 in frame 87 and keeps its glue.
    flonk.flonkmaxlayer = 18;
    flonk.glue = 2;
    g.run_frames(86);
    EXPECT_EQ(g.count(Ceramic_Flonk_Branch), 0);
    g.run_frame();
    ASSERT_EQ(codes(g), (std::vector<double>{19}));
    const Instance& ceramic = *g.first(Ceramic_Flonk_Branch);
    EXPECT_EQ((std::array{ceramic.regrow, ceramic.glue, ceramic.armour}), (std::array{1., 2., 10.}));
}

TEST(Layers, CopiesStartBehindTheirParentAndEveryHitPops) {
    struct Case {
        const Kind& flonk;
        double code;
        const Kind& shot;
        double LP;
        std::vector<double> behind;  // thousandths of the path, in order of creation
        int pops;
    };
    const Case cases[] = {
        {Normal_Flonk_Branch, 8.5, Dart, 1, {0, 5, 10}, 1},
        {Normal_Flonk_Branch, 8, Dart, 4, {0, 6, 6, 6, 6, 4, 4, 2}, 1},
        {Normal_Flonk_Branch, 5, Spike_Pile, 1, {0}, 2},
        {Lead_Flonk_Branch, 5, Spike_Pile, 1, {0}, 1},
        {Lead_Flonk_Branch, 5.5, Spike_Pile, 1, {0, 2, 4}, 2},
        {Regrow_Flonk_Branch, 7, Spike_Pile, 3, {0, 0, 0, 2}, 2},
        {Camo_Flonk_Branch, 8, Spike_Pile, 4, {0, 4, 4, 4, 4, 2, 2, 0}, 1},
    };
    for (const Case& now : cases) {
        SCOPED_TRACE(testing::Message() << now.flonk.name << " " << now.code << " on " << now.shot.name);
        Field g;
        g.bspeed = 0;
        g.touch(now.shot, g.flonk(now.flonk, now.code), now.LP);
        g.run_frame();
        std::vector<double> behind;
        for (const Instance& it : g.all(now.flonk)) {
            // With bspeed at 0 the parent stays at 0.4, so a copy at 0.394 reads as 6. Rounding
            // removes the error of the subtraction, which could upset the exact comparison below.
            behind.push_back(std::round((0.4 - it.progress) * 1000));
            EXPECT_EQ(it.sprite, layer_row(it.flonklayer)->sprite);  // from the first moment
        }
        EXPECT_EQ(behind, now.behind);
        EXPECT_EQ(layers_popping(g), now.pops);
    }
}

TEST(Layers, EveryCodeSettlesOnAColourThatCanBePopped) {
    // A code without a colour of its own goes down to one that has: 5.7 becomes 5.5, while 9 and
    // 18 both end at 8.
    for (auto [code, settled] : {std::pair{3.1, 3.}, {5.1, 5}, {5.7, 5.5}, {7.5, 7.5}, {9, 8}, {18, 8}}) {
        Field g;
        Instance& flonk = g.flonk(Normal_Flonk_Branch, code);
        g.run_frame();
        EXPECT_EQ(flonk.flonklayer, settled);
        EXPECT_EQ(flonk.path_speed, layer_row(settled)->speed);
    }
}

TEST(Layers, AnIllnessSplitsHalfCodesButNotInAGreatCrowd) {
    // The lead counts too: with 1499 others there are 1500 flonks and it still splits in three;
    // with one more it just loses its layer. The copies start without the parent's frost.
    for (auto [others, copies] : {std::pair{1499, 2}, {1500, 0}}) {
        Field g;
        for (int n = 0; n < others; n++) g.flonk(Normal_Flonk_Branch, 1, 0.1);
        Instance& lead = g.flonk(Lead_Flonk_Branch, 8.5);
        lead.radiation = 1;
        lead.freeze = 29;
        g.set(lead, 5, 1);
        g.run_frame();
        EXPECT_EQ(lead.flonklayer, 7.5);
        EXPECT_EQ(g.count(Lead_Flonk_Branch), 1 + copies);
        for (const Instance& it : g.all(Lead_Flonk_Branch)) EXPECT_EQ(it.freeze, &it == &lead ? 29 : 0);
    }
}

TEST(Layers, ThePulseOfASubStripsCamouflageButNotLead) {
    Field g;
    g.bspeed = 0;
    g.touch(Sub_Energy, g.flonk(Camo_Lead_Flonk_Branch, 4), 1);
    g.run_frames(15);
    // The kind changes from camouflaged lead to lead while the code stays 4, so the pulse costs no
    // layer.
    EXPECT_EQ(g.count(Lead_Flonk_Branch), 1);
    EXPECT_EQ(codes(g), (std::vector<double>{4}));
}

TEST(Blooms, FanOutAndAreTakenAtTheExitOnceTheyLeaveTheField) {
    Field g;
    g.create(End, 500, 500);
    Instance& bloom = g.create(Bloom_Branch, 100, 100);
    bloom.flonklayer = 2.5;
    bloom.direction = 180;
    g.touch(Dart, bloom, 1);
    g.run_frame();
    std::vector<double> headings;
    for (const Instance& it : g.all(Bloom_Branch)) headings.push_back(it.direction);
    // The first bloom keeps the old heading and the two copies turn by 8 to either side.
    EXPECT_EQ(headings, (std::vector<double>{180, 188, 172}));
    const double lives = g.life;
    g.run_frames(130);
    EXPECT_EQ(g.count(Flonk), 0);
    EXPECT_EQ(g.life, lives - 3 * 2);
}

TEST(Pops, PayAFrameLaterAndAreRememberedForThatFrame) {
    Field g;
    g.career.rank = 20;
    const double XP = g.career.XP;
    for (int n = 0; n < 10; n++) pop_at(g, {100, 200});
    g.create(Real_Pop_, 0, 0);
    EXPECT_EQ(g.cues.size(), 3u);
    g.run_frame();
    EXPECT_EQ(last_pops(g).size(), 10u);
    EXPECT_EQ(g.points, 10);
    g.freeplay = 1;
    g.run_frame();
    EXPECT_TRUE(last_pops(g).empty());
    EXPECT_EQ(g.points, 10);
    // XP is compared after both frames: ten pops at 1.5 make 15, and 3.2 comes on top. Points stay
    // at 10, so neither the Real_Pop_ nor the second frame adds to them.
    EXPECT_NEAR(g.career.XP - XP, 10 * 1.5 + 3.2, 1e-9);
}

}  // namespace
