// What holds for every flonk: its lane, tunnels, and the categories.
#include "core/lanes.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "relics/kinds.h"

#include <gtest/gtest.h>

namespace {

// Each row creates flonks one after another and names the lane index that each of them must get on
// that track. The route is compared by address, so a flonk has to point into the track's own lanes
// and not at a copy.
TEST(Lanes, AreHandedOutInTurn) {
    struct Case {
        int track;
        double cycle;
        std::vector<int> curves;
    };
    // Tracks 3 and 21 move on with each flonk: on 21, fourteen lanes are used before the fifteenth
    // flonk is back on lane 0. Track 8 goes by g.cycle instead, so both flonks share a lane, which
    // is lane 2 when cycle is 3.
    const Case cases[] = {{1, 0, {0, 0, 0}},
                          {3, 0, {0, 1, 0, 1}},
                          {21, 0, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 0}},
                          {8, 0, {0, 0}},
                          {8, 3, {2, 2}}};
    for (const Case& it : cases) {
        Field g(it.track);
        g.cycle = it.cycle;
        for (int curve : it.curves)
            EXPECT_EQ(g.create(Normal_Flonk_Branch, 0, 0).route, &track(it.track).lanes[curve]) << it.track;
    }
}

TEST(Lanes, WhoIsOnHisWayKeepsHisOwn) {
    Field g(3);
    Instance& flonk = g.flonk(Normal_Flonk_Branch, 1, 0.3);
    // Track 3 alternates between two lanes and this flonk holds lane 0, so a change of kind that
    // drew a new lane would put it on lane 1.
    g.change(flonk, Lead_Flonk_Branch);
    EXPECT_EQ(flonk.route, &track(3).lanes[0]);
    EXPECT_EQ(flonk.progress, 0.3);
    // One creation leaves the spawn's counter at 1; the change of kind must not move it.
    EXPECT_EQ(g.first(FlonkSpawn)->path, 1);
}

TEST(Tunnels, HurrySmallFlonksOnOutOfSight) {
    struct Case {
        const Kind& kind;
        double code;
        bool hurries;
    };
    // Shielded_Flonk_Branch appears twice because the layer code decides there and not the kind:
    // it hurries at 1 but not at 93.
    for (auto [kind, code, hurries] : std::initializer_list<Case>{{Brick_Flonk_Branch, 48, true},
                                                                  {Mini_Zudo_Branch, 93, false},
                                                                  {Shielded_Flonk_Branch, 1, true},
                                                                  {Shielded_Flonk_Branch, 93, false}}) {
        Field g;
        Instance& flonk = g.flonk(kind, code, 0.4);
        flonk.shield = flonk.maxshield = 5;
        g.create(Tunnel, flonk.x, flonk.y);
        g.run_frame();
        // From a start at 0.4, one frame in the tunnel must carry a hurried flonk past 0.41, while
        // the others stay at or below it.
        EXPECT_EQ(flonk.progress > 0.41, hurries) << kind.name;
        EXPECT_EQ(flonk.depth == 1'000'000, hurries) << kind.name;
    }
}

TEST(Road, ClearsTilesAwayAndCountsThePilesOnIt) {
    Field g;
    const Instance& piece = g.create(Path, 300, 200);
    g.create(Block, 290, 190);
    for (int n = 0; n < 20; n++) g.create(n % 2 ? Spike_Pile : Foam, 300, 200);
    g.run_frames(3);
    EXPECT_EQ(g.count(Block), 0);
    EXPECT_GE(piece.spike, 20);
    // The twenty piles lie there for three frames. A count that added them up again each frame
    // would reach 60, so the upper bound shows that it starts afresh.
    EXPECT_LT(piece.spike, 32);
}

const Sprite Test_Spr{"Pop_Spr"};
// Has nothing but a parent and a sprite, so what it does on a signpost comes from Marker_Flonk.
const Kind Test_Walker{.name = "Test_Walker", .parent = &Marker_Flonk, .sprite = &Test_Spr};
const Kind Test_Blimp{.name = "Test_Blimp", .parent = &Zudo_Class_Flonks, .sprite = &Test_Spr};

TEST(Signposts, LeadTheirWayFasterWithTheBeltThanAgainstIt) {
    struct Case {
        const Kind& post;
        double direction, speed;
    };
    // With fast at 2, the belt multiplies by 1.5 along its way (3) and by 0.75 against it (1.5),
    // and leaves a walker going across it at 2.
    for (auto [post, direction, speed] :
         std::initializer_list<Case>{{Right, 0, 3}, {Left, 180, 1.5}, {Up, 90, 2}}) {
        Field g;
        g.create(post, 300, 200);
        g.create(Conveyor, 300, 200);
        g.run_frame();
        // The stray stands where there is no signpost and has to be gone after one frame.
        Instance &flonk = g.create(Test_Walker, 300, 200), &stray = g.create(Test_Walker, 600, 200);
        flonk.fast = 2;
        g.run_frame();
        EXPECT_EQ(flonk.direction, direction);
        EXPECT_EQ(flonk.speed, speed);
        EXPECT_FALSE(stray.alive);
    }
}

TEST(Categories, ABlimpWithoutRulesOfItsOwnBreaksIntoFourCeramics) {
    Field g;
    Instance& blimp = g.create(Test_Blimp, 300, 200);
    blimp.flonklayer = 93;
    blimp.shell = 5;
    const Instance& dart = g.touch(Dart, blimp, 3);
    // Two frames pass with the same dart on the blimp, yet it may hit once: 5 - 3 = 2.
    g.run_frames(2);
    EXPECT_EQ(blimp.shell, 2);
    EXPECT_EQ(dart.PP, 10);
    // The second dart takes 3 from the 2 that are left, which breaks the blimp.
    g.touch(Dart, blimp, 3);
    g.run_frame();
    EXPECT_EQ(g.count(Test_Blimp), 0);
    ASSERT_EQ(g.count(Ceramic_Flonk_Branch), 4);
    EXPECT_EQ(g.first(Ceramic_Flonk_Branch)->flonklayer, 18);
}

}  // namespace
