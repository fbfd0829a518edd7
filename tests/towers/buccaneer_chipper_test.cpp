// Ships with their extra volleys, crews and harpoons, and whom each chipper swallows.
#include "core/lanes.h"
#include "enemies/carried.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "run.h"
#include "towers/dummies.h"
#include "towers/families/buccaneer_crews.h"

#include <gtest/gtest.h>

namespace {

// Watches one kind of shot for each ship and notes the volleys that bring more of it than usual.
// The Destroyer fires Grape with volleys 4, 7 and 10 and otherwise none.
TEST(Ships, FireSomethingMoreWithCertainVolleys) {
    struct Case {
        const char* ship;
        const Kind& shot;
        std::size_t usually;
        std::vector<int> with;
    } cases[] = {{"Destroyer", Grape, 0, {4, 7, 10}},
                 {"Supreme_Battleship", Buccaneer_Dart, 1, {8, 9}},
                 {"Aircraft_Carrier", Buccaneer_Dart, 1, {5, 6, 10, 11}},
                 {"Cannon_Ship", Ship_Bomb, 0, {3, 4, 6, 7, 9, 10}}};
    for (const Case& it : cases) {
        Game g;
        // A reference into the ship's own state, so found moves on by itself while the frames run.
        const auto& volleys = own<Firings>(g.create(*kind_named(it.ship), 500, 300)).of[fire_alarm];
        g.create(Dummy_Flonk, 600, 300);
        watch(g, it.shot);
        std::vector<int> with;
        while (volleys.found < 11) {
            g.run_frame();
            // Frames without a shot never pass this, even where usually is 0, so only volleys with
            // extra shots are noted.
            if (seen.size() > it.usually) with.push_back(volleys.found);
        }
        EXPECT_EQ(with, it.with) << it.ship;
    }
}

TEST(Ships, SendCrewsThatStopAtTheRoadAnswerTheCaptainAndOutliveThem) {
    Game g;
    Instance& ship = g.create(*kind_named("Pirate_Captain_Ship"), 500, 300);
    g.run_frames(16);
    Instance& pirate = *g.first(Monkey_Pirate_2);
    // Sent to the right, towards a piece of road laid at its own height, so that it is sure to
    // meet it.
    pirate.direction = 0;
    g.create(Path, 620, pirate.y);
    tap(g, ship);
    EXPECT_EQ(std::pair(pirate.attackrate, g.count(Monkey_Pirate_Captain)), std::pair(2., 1));
    g.destroy(ship);
    g.run_frames(798);
    // The ship is long gone, yet the pirate is still there, between 570 and 600 and thus short of
    // the road at 620. Its rate is back to 1; two frames later the crew is gone.
    EXPECT_NEAR(pirate.x, 585, 15);
    EXPECT_EQ(pirate.attackrate, 1);
    g.run_frames(2);
    EXPECT_EQ(g.count(Turrets), 0);
}

TEST(Ships, TakeDownABlimpWhereThePointerIsThreeSecondsLater) {
    Field g;
    g.bspeed = 0;
    const Instance& blimp = g.flonk(BFB_Branch, 1248);
    // The ship goes to the side with more room: a blimp at x = 400 gets it at 700, one at 600 gets
    // it at 300.
    Instance& ship = g.create(*kind_named("ZUDO_Takedown"), blimp.x + (blimp.x < 500 ? 300 : -300), blimp.y);
    tap(g, ship);
    g.send({.what = Input::move, .x = blimp.x, .y = blimp.y});
    g.run_frames(89);
    EXPECT_TRUE(blimp.alive);
    g.run_frame();
    // Nothing may be left of the blimp, not even smaller flonks from inside it.
    EXPECT_EQ(g.count(Flonk), 0);
}

// Beside a red flonk, with others just ahead of it. Nobody moves.
struct Queue : Field {
    Instance& chipper;
    // The reference member has to be bound before the body runs, so the chipper is created at 0, 0
    // and moved once the red flonk's place is known, 70 pixels above it.
    explicit Queue(const char* tier) : chipper(create(*kind_named(tier), 0, 0)) {
        bspeed = 0;
        const Instance& red = flonk(Normal_Flonk_Branch, 1);
        chipper.x = red.x;
        chipper.y = red.y - 70;
    }
    // Lists the layer of each flonk that is being carried, in the order in which all returns them.
    std::vector<double> carried() const {
        std::vector<double> codes;
        for (const Instance& it : all(Chipper_Flonk_Branch)) codes.push_back(it.flonklayer);
        return codes;
    }
};

TEST(Chippers, TakeTheFurthestThatFitAndChokeOnSome) {
    struct Case {
        const char* tier;
        std::vector<double> takes;
        // What is left on the fire alarm after the three frames, which depends on the tier and on
        // what was swallowed.
        double pauses;
    } cases[] = {{"Flonkchipper", {1}, 9},
                 {"Advanced_Suction", {18}, 27},
                 {"Quad_Core_Rotors", {18}, 4},
                 {"Regurgitator", {4}, 4},
                 {"Super_Wide_Funnel", {348}, 30},
                 {"Turbo_Sucker", {18, 3, 2}, 7},
                 {"Dense_Chipper", {3, 18, 2, 1}, 30}};  // its crush takes a layer as they are lifted
    for (const Case& it : cases) {
        Queue g(it.tier);
        // The last number is the place on the track, so each of these is a little further on than
        // the one before. Turbo_Sucker takes 18, 3 and 2, from 0.403 back to 0.401, and passes
        // over those it cannot hold.
        g.flonk(Lead_Flonk_Branch, 2, 0.401);
        g.flonk(Shielded_Flonk_Branch, 3, 0.402).shield = 3;
        g.flonk(Ceramic_Flonk_Branch, 18, 0.403);
        g.flonk(Camo_Flonk_Branch, 4, 0.404);
        g.flonk(Zudo_Branch, 348, 0.405);
        g.flonk(obj_Lit_Zudo, 1, 0.406);
        g.run_frames(3);
        EXPECT_EQ(g.carried(), it.takes) << it.tier;
        EXPECT_EQ(g.left(g.chipper, fire_alarm), it.pauses) << it.tier;
    }
}

TEST(Chippers, HoldNoBlimpForEver) {
    NewRun g;
    // With a million lives the run goes on whatever gets through, and the toughness is just as
    // high, so the blimp cannot simply be worn down on its way.
    g.life = g.bpower = 1e6;
    const Route& lane = *lane_route(g, 0);
    g.create(ZOMG_Branch, lane.at(0).x, lane.at(0).y).flonklayer = 5248;
    g.create(*kind_named("Super_Wide_Funnel"), lane.at(0.3).x, lane.at(0.3).y);
    while (g.count(Flonk) > 0 && g.frame < 10'000) g.run_frame();
    // The limit is the length of the lane plus 5400 frames for all the holding, well below the
    // 10,000 at which the loop gives up.
    EXPECT_LT(g.frame, 5400 + lane.length());
}

TEST(Chippers, ThatSweepWearDownEveryColourOnTheTrackButLeaveBlimps) {
    Queue g("Supa_Vac");
    // A stunned chipper does not swallow in the ordinary way, so what disappears is due to the
    // press, which has to work in spite of the stun.
    g.chipper.stun = 1e6;
    g.flonk(Camo_Lead_Flonk_Branch, 8, 0.05);
    g.flonk(Zudo_Branch, 348, 0.9);
    tap(g, g.chipper);
    g.run_frames(210);
    // One flonk left, and that one the Zudo: the red flonk from Queue and the one at 0.05 are gone
    // with all their layers.
    EXPECT_EQ(std::pair(g.count(Flonk), g.count(Zudo_Branch)), std::pair(1, 1));
    EXPECT_EQ(g.chipper.ability, 0);
}

}  // namespace
