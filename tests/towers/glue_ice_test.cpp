// The abilities of the glue and ice families, which reach every flonk on the track.
#include "core/status.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "towers/dummies.h"

#include <gtest/gtest.h>

namespace {

// Out of everybody's reach.
Instance& pressed(Game& g, const char* tower, double x = 950) {
    Instance& it = g.create(*kind_named(tower), x, 550);
    // With no range the tower finds nothing to shoot at, so what the tests see comes from the
    // ability alone.
    it.range = 0;
    tap(g, it);
    return it;
}

double pixels_in_a_frame(Game& g, const Instance& flonk) {
    const double before = flonk.progress;
    g.run_frame();
    // Progress is a share of the route, so its length turns the difference into pixels.
    return (flonk.progress - before) * flonk.route->length();
}

TEST(Glue, OfAStrikerSlowsEverybodyForSixSecondsWhateverHappensMeanwhile) {
    Field g;
    const Instance &colour = g.flonk(Normal_Flonk_Branch, 5), &blimp = g.flonk(Zudo_Branch, 348, 0.1);
    g.destroy(pressed(g, "Glue_Striker"));
    EXPECT_EQ(colour.glue, 5);
    EXPECT_NEAR(pixels_in_a_frame(g, blimp), 1, 1e-6);
    pressed(g, "Glue_Striker", 900);
    // Each striker leaves two thirds of the speed: 1.5 pixels become 1 and then 2/3. Once both
    // have worn off, the doubled bspeed gives 2 * 1.5 = 3, so the change made meanwhile must
    // survive.
    EXPECT_NEAR(pixels_in_a_frame(g, blimp), 2. / 3, 1e-6);
    g.bspeed = 2;
    g.run_frames(180);
    EXPECT_NEAR(pixels_in_a_frame(g, blimp), 3, 1e-6);
}

TEST(Ice, AWindKeepsDeeperFrostForTenSecondsAndThenNeverAgain) {
    Field g;
    Instance& brick = g.flonk(Brick_Flonk_Branch, 48);
    for (int winds = 0; winds < 2; winds++) g.create(Arctic_Aura, brick.x, brick.y);
    // Frost that is set for 10 frames lasts 329 under the winds the first time and just its 10 the
    // second, as they prolong it once. Afterwards 0.3 is left, and two auras must not add up.
    for (int held : {300 + 29, 10}) {
        brick.freeze = 3;
        g.set(brick, timer::freeze, 10);
        g.run_frames(held - 1);
        EXPECT_EQ(brick.freeze, 3);
        g.run_frames(2);
        EXPECT_EQ(brick.freeze, 0.3);
    }
}

TEST(Glue, OfTheCobraLetsGoOfWhomAForceShieldPushesMeanwhile) {
    Field g;
    const Instance& guest = g.flonk(obj_BAD, 40'000);
    g.touch(Spactory_Shield, guest, 1, 1e6);
    pressed(g, "King_Cobra");
    // 130 frames are past the 120 for which this glue holds a blimp.
    g.run_frames(130);
    EXPECT_EQ(guest.glue, 0);
}

TEST(Ice, TheShardsOfAShatteredFlonkPassItBy) {
    Field g;
    Instance& rainbow = g.flonk(Normal_Flonk_Branch, 8);
    rainbow.freeze = 59;
    g.set(rainbow, timer::freeze, 30);
    g.touch(Dart, rainbow, 1, 1);
    g.run_frames(4);
    EXPECT_EQ(g.count(Ice_Shard), 8);
    // The dart takes 3 layers, 8 - 3 = 5. If the shards struck the flonk they came from, more
    // would be gone after four frames.
    EXPECT_EQ(rainbow.flonklayer, 5);
}

TEST(Glue, OfTheCobraHoldsBlimpsForFourSeconds) {
    Field g;
    const Instance& blimp = g.flonk(Zudo_Branch, 348);
    pressed(g, "King_Cobra");
    // The press has run one frame, so the next one measured is frame 120, the last that is held;
    // in 121 the blimp moves.
    g.run_frames(118);
    EXPECT_EQ(pixels_in_a_frame(g, blimp), 0);
    EXPECT_GT(pixels_in_a_frame(g, blimp), 0);
}

TEST(Glue, ForBlimpsHoldsSmallOnesLonger) {
    for (auto [kind, code, frames] : {std::tuple(&Mini_Zudo_Branch, 68.5, 600), {&ZOMG_Branch, 5248., 120}}) {
        Field g;
        const Instance& blimp = g.flonk(*kind, code);
        g.create(Zudo_Glue, blimp.x, blimp.y);
        g.run_frame();
        // The glue is taken away after one frame, so that it cannot stick again and start the time
        // anew.
        g.destroy_all(Zudo_Glue);
        g.run_frames(frames - 2);
        EXPECT_EQ(pixels_in_a_frame(g, blimp), 0) << kind->name;
        g.run_frames(2);
        EXPECT_GT(pixels_in_a_frame(g, blimp), 0) << kind->name;
    }
}

TEST(Ice, OfAStormHoldsColoursUntilTheNextHitShattersThem) {
    Field g;
    const Instance& colour = g.flonk(Normal_Flonk_Branch, 5, 0.8);
    g.flonk(Zudo_Branch, 348, 0.1);
    pressed(g, "Ice_Storm");
    EXPECT_GE(g.count(Ice_Shard), 20);
    // The storm's own shards have to go, or they could shatter the colour before the dart does and
    // spoil the count of 8.
    g.destroy_all(Ice_Shard);
    EXPECT_EQ(pixels_in_a_frame(g, colour), 0);
    g.touch(Dart, colour, 1, 1);
    g.run_frame();
    EXPECT_EQ(std::pair(colour.flonklayer, g.count(Ice_Shard)), std::pair(2., 8));
}

TEST(Ice, WindsKeepOneAuraEach) {
    Game g;
    Instance& tower = g.create(*kind_named("Arctic_Wind"), 500, 300);
    g.create(*kind_named("Polar_Winds"), 100, 100);
    for (const char* next : {"Polar_Winds", "Absolute_Zero"}) g.change(tower, *kind_named(next));
    // One aura belongs to the other tower. The changed one has the second, so each change must
    // remove the aura of the kind before.
    EXPECT_EQ(std::pair(g.count(Arctic_Aura), g.count(Polar_Aura)), std::pair(0, 2));
    g.destroy(tower);
    EXPECT_EQ(g.count(Polar_Aura), 1);
}

}  // namespace
