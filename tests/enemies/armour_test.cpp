/*
 * Checks how the armour of ceramics and bricks wears down, heals, shows in the picture and gives
 * way to children. ArmourField::armoured creates the flonk with its coats, stops the field's
 * movement and runs one frame; only then do the tests set armour by hand or add a shot, and run
 * the frames that count. The shot is compared as well as the flonk, since a hit that is refused,
 * or one that crushes, must leave its PP as it was.
 */
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"

#include <gtest/gtest.h>

namespace {

struct Coats {
    double camo = 0, lead = 0, regrow = 0, tattered = 0;
};

struct ArmourField : Field {
    // In its full armour, and pinned to its place.
    Instance& armoured(const Kind& kind, Coats coats = {}) {
        // Kinds are told apart by address: the two ceramics get code 18, and whatever else is
        // passed gets 48, the code of a brick.
        Instance& it = flonk(kind, &kind == &Ceramic_Flonk_Branch || &kind == &Ceramic_Lag_Branch ? 18 : 48);
        it.camo = coats.camo;
        it.lead = coats.lead;
        it.regrow = coats.regrow;
        it.tattered = coats.tattered;
        bspeed = 0;
        run_frame();
        return it;
    }
};

struct Touch {
    const char* what;
    const Kind& flonk;
    Coats coats;
    const Kind& shot;
    double LP, PP, leadpop, camopop;
    double armour, PP_left;  // after one frame; armour 0: it is gone
    const Kind* child = nullptr;
    int children = 0;
};

TEST(Armour, EachTouchTakesWhatItCan) {
    const Kind &ceramic = Ceramic_Flonk_Branch, &brick = Brick_Flonk_Branch;
    // A camo coat hides a brick but not a ceramic: with camopop 0 the brick stays at 30, while in
    // "lead inside lead" the ceramic breaks open. A ceramic leaves two children at 17 and none at
    // 18.
    const Touch touches[] = {
        {"a dart", ceramic, {}, Dart, 3, 5, 0, 0, 7, 4},
        {"the last point", ceramic, {}, Dart, 17, 5, 0, 0, 0, 4, &Normal_Flonk_Branch, 2},
        {"crushed, at no cost", ceramic, {}, Dart, 18, 5, 0, 0, 0, 5},
        {"a brick bears more", brick, {}, Dart, 18, 5, 0, 0, 12, 4},
        {"spikes hurt threefold", ceramic, {}, Spike_Pile, 1, 5, 0, 0, 7, 2},
        {"lead breaks darts", ceramic, {.lead = 1}, Dart, 3, 5, 0, 1, 10, 5},
        {"even those that see", ceramic, {.camo = 1, .lead = 1}, Dart, 3, 5, 0, 1, 10, 5},
        {"lead inside lead", ceramic, {.camo = 1, .lead = 1}, Dart, 11, 5, 1, 0, 0, 4, &Lead_Flonk_Branch, 2},
        {"unseen", brick, {.camo = 1}, Dart, 3, 5, 1, 0, 30, 5},
        {"seen", brick, {.camo = 1}, Dart, 31, 5, 1, 1, 0, 4, &ceramic, 2},
        {"it would grow back", ceramic, {.regrow = 1}, Dart, 11, 5, 0, 0, 0, 4, &Regrow_Flonk_Branch, 2},
        {"foam washes lead off", ceramic, {.lead = 1}, Foam, 11, 5, 0, 0, 0, 4, &Normal_Flonk_Branch, 2},
        {"one in place of a crowd", Ceramic_Lag_Branch, {}, Dart, 17, 5, 0, 0, 3, 4},
    };
    for (const Touch& touch : touches) {
        SCOPED_TRACE(touch.what);
        ArmourField g;
        Instance& flonk = g.armoured(touch.flonk, touch.coats);
        Instance& shot = g.touch(touch.shot, flonk, touch.LP, touch.PP);
        shot.leadpop = touch.leadpop;
        shot.camopop = touch.camopop;
        Id id = flonk.id;
        g.run_frame();
        EXPECT_EQ(g.find(id) ? flonk.armour : 0, touch.armour);
        EXPECT_EQ(shot.PP, touch.PP_left);
        // Flonk also counts the kinds derived from it, so a crushed ceramic must leave nothing of
        // any sort.
        EXPECT_EQ(g.count(Flonk), touch.armour > 0 ? 1 : touch.children);
        EXPECT_TRUE(!touch.child || g.count(*touch.child) == touch.children);
    }
}

TEST(Armour, ShowsHowMuchIsLeft) {
    ArmourField g;
    Instance& brick = g.armoured(Brick_Flonk_Branch);
    // One step for 6 points once the armour is below 24. The last pair, back at 30, makes sure
    // that the picture follows the armour upwards too.
    for (auto [armour, frame] : {std::pair{30, 0}, {24, 0}, {23, 11}, {17, 12}, {11, 13}, {5, 14}, {30, 0}}) {
        brick.armour = armour;
        g.run_frame();
        EXPECT_EQ(brick.frame, frame) << armour;
    }
}

TEST(Armour, FifteenCeramicsAreNoCrowdButSixteenAre) {
    for (auto [standing, ceramics, strong] : {std::tuple{15, 17, 0}, {16, 16, 1}}) {
        ArmourField g;
        for (int n = 0; n < standing; n++) g.flonk(Ceramic_Flonk_Branch, 18, 0.1);
        // Set after the standing ceramics are created but before their first frame, and still it
        // raises them: 10 * 4 / 3 = 13.3 becomes 14, while the lag ceramic keeps 20 * 4 / 3 =
        // 26.67 unrounded.
        g.bpower = 4. / 3;
        Instance& brick = g.armoured(Brick_Flonk_Branch);
        g.touch(Dart, brick, 40, 1);
        g.run_frames(2);
        EXPECT_EQ(g.count(Ceramic_Flonk_Branch), ceramics);
        EXPECT_EQ(g.count(Ceramic_Lag_Branch), strong);
        for (Instance& it : g.all(Ceramic_Flonk_Branch)) EXPECT_EQ(it.armour, 14);
        for (Instance& it : g.all(Ceramic_Lag_Branch)) EXPECT_NEAR(it.armour, 26.67, 0.01);
    }
}

TEST(Armour, CorrosionAndRadiationWearItDownAndAreHandedOn) {
    ArmourField g;
    Instance& ceramic = g.armoured(Ceramic_Flonk_Branch);
    ceramic.corrosion = 1.5;
    ceramic.radiation = 1;
    ceramic.glue = 2;
    // Both timers run out in the next frame, so corrosion bites in frames 1 and 33, radiation in
    // 1, 31 and 61.
    g.set(ceramic, 4, 1);
    g.set(ceramic, 5, 1);
    g.run_frames(1 + 60);  // corrosion every 32 frames, radiation every 30
    EXPECT_EQ(ceramic.armour, 10 - 2 - 3);
    ceramic.armour = 1;
    // Frame 65 is corrosion's third bite, 1 + 2 * 32, and takes the last point, so the children
    // start with a full 32.
    g.run_frames(4);
    ASSERT_EQ(g.count(Normal_Flonk_Branch), 2);
    const Instance& child = *g.first(Normal_Flonk_Branch);
    EXPECT_EQ(child.glue, 2);
    EXPECT_EQ(g.left(child, 4), 32);
}

TEST(Armour, HealsAndOutgrowsItself) {
    ArmourField g;
    Instance& ceramic = g.armoured(Ceramic_Flonk_Branch, {.regrow = 1});
    ceramic.armour = 8;
    g.run_frames(1 + 59);
    EXPECT_EQ(ceramic.armour, 8);
    g.run_frames(1);
    EXPECT_EQ(ceramic.armour, 9);
    ceramic.armour = 10;
    // Full armour turns into the next layer within these 60 frames; the brick replaces the ceramic
    // and does not join it.
    g.run_frames(60);
    ASSERT_EQ(g.count(Brick_Flonk_Branch), 1);
    EXPECT_EQ(g.first(Brick_Flonk_Branch)->flonklayer, 48);
    EXPECT_EQ(g.first(Brick_Flonk_Branch)->regrow, 1);
    EXPECT_EQ(g.count(Flonk), 1);
}

}  // namespace
