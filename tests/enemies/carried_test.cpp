// Flonks that a holder lifts off the track: their round, what comes back, and what hits them on the way.
#include "enemies/carried.h"

#include "bosses/kinds.h"
#include "core/status.h"
#include "enemies/kinds.h"
#include "enemies/offspring.h"
#include "field.h"
#include "projectiles/kinds.h"

#include <gtest/gtest.h>

namespace {

using Codes = std::vector<double>;
const Kind Test_Holder{.name = "Test_Holder"};

// carry lifts a flonk to a new holder and finish waits until it is back; bspeed 0 keeps the track
// still meanwhile, so that the place it returns to can be compared with the one it left.
struct Lift : Field {
    Lift() { bspeed = 0; }

    Instance& carry(Instance& flonk, double pophit = 0) {
        run_frame();
        // grab gives null for what cannot be lifted, so carry is only for flonks that can; the
        // test of bosses calls grab itself. The 8 is the speed of the flight.
        return *grab(*this, flonk, create(Test_Holder, flonk.x + 100, flonk.y), 8, pophit);
    }
    void finish() {
        // What is in the air is a Chipper_Flonk_Branch. The bound turns a flight that never ends
        // into a failed check and not a hang.
        for (int n = 0; n < 400 && count(Chipper_Flonk_Branch) > 0; n++) run_frame();
        EXPECT_EQ(count(Chipper_Flonk_Branch), 0);
        run_frame();
    }
    Codes codes(const Kind& kind = Flonk) const {
        Codes found;
        for (const Instance& it : all(kind)) found.push_back(it.flonklayer);
        return found;
    }
};

TEST(Carried, ComeBackWhereTheyWereAsWhatTheHolderHasLeft) {
    // A colour with a whole code loses one layer and pophit more: 7 with pophit 3 comes back as 3,
    // 3 with 0 as 2, and 1 with 0 not at all. A shield bears the loss instead, so the shielded 4
    // is still a 4 after pophit 3.
    struct Case {
        const Kind& kind;
        double code, pophit;
        const Kind& into;
        Codes codes;
    } cases[] = {
        {Normal_Flonk_Branch, 1, 0, Flonk, {}},
        {Normal_Flonk_Branch, 5.5, 0, Normal_Flonk_Branch, {5, 5, 5}},
        {Normal_Flonk_Branch, 6.1, 1, Normal_Flonk_Branch, {4, 4}},
        {Lead_Flonk_Branch, 7, 3, Lead_Flonk_Branch, {3, 3}},
        {Camo_Flonk_Branch, 3, 0, Camo_Flonk_Branch, {2}},
        {Ceramic_Flonk_Branch, 18, 10, Normal_Flonk_Branch, {8, 8}},
        {Brick_Flonk_Branch, 48, 0, Ceramic_Flonk_Branch, {18, 18}},
        {Shielded_Flonk_Branch, 4, 3, Normal_Flonk_Branch, {4}},
        {Super_Shielded_Flonk_Branch, 348, 0, Normal_Flonk_Branch, {8}},
        {Mini_Zudo_Branch, 93, 10, Flonk, {}},
        {Stuffed_Flonk_Branch, 3, 0, Normal_Flonk_Branch, {2}},
    };
    for (const Case& it : cases) {
        SCOPED_TRACE(testing::Message() << it.kind.name << " " << it.code);
        Lift g;
        Instance& flonk = g.flonk(it.kind, it.code);
        flonk.shield = flonk.armour = 5;
        g.carry(flonk, it.pophit);
        g.finish();
        EXPECT_EQ(g.codes(it.into), it.codes);
        // Nothing of a kind other than the expected one may have come back with them.
        EXPECT_EQ(g.count(Flonk), g.count(it.into));
        for (const Instance& back : g.all(Flonk)) EXPECT_NEAR(back.progress, 0.4, 0.005);
    }
}

TEST(Carried, ShieldedCeramicsAreWornDownByAHolderWhoTakesThemAgainAtOnce) {
    Lift g;
    const Instance& holder = g.create(Test_Holder, 400, 200);
    Instance& shielded = g.flonk(Shielded_Flonk_Branch, 18);
    shielded.shield = 5;
    g.carry(shielded);
    // Whatever returns is seized again in the same frame, so every round has to shrink it; if one
    // gave back as much as it took, the flonks would outlast these 3000 frames.
    for (int frame = 0; frame < 3000 && g.count(Flonk) > 0; frame++) {
        g.run_frame();
        for (Instance& back : g.all(Normal_Flonk_Branch)) grab(g, back, holder, 8, 10);
    }
    EXPECT_EQ(g.count(Flonk), 0);
}

TEST(Carried, CeramicsOfAVariantComeBackAsFourRainbows) {
    Lift g;
    Instance& ceramic = g.flonk(Ceramic_Flonk_Branch, 18);
    ceramic.camo = 1;
    g.carry(ceramic);
    g.finish();
    EXPECT_EQ(std::pair(g.codes(Normal_Flonk_Branch), g.codes(Camo_Flonk_Branch)),
              std::pair(Codes{8, 8}, Codes{8, 8}));
}

TEST(Carried, BlimpsComeBackWithLessShellAndNeverAsColours) {
    struct Case {
        const Kind& kind;
        double code, shell;
    };
    for (auto [kind, code, shell] :
         {Case{Zudo_Branch, 348, 235}, {BFB_Branch, 1248, 750}, {HTA_Branch, 68.5, 44}}) {
        Lift g;
        Instance& carried = g.carry(g.flonk(kind, code));
        g.touch(Foam, carried, 1);
        g.run_frame();
        // The foam gets one frame of contact and is cleared, so that it cannot hit the blimp again
        // on its way or on the track.
        g.destroy_all(Foam);
        g.finish();
        ASSERT_EQ(g.codes(), Codes{code});
        EXPECT_EQ(g.first(kind)->shell, shell);
    }
}

TEST(Carried, WaitASecondUnseenAndThoseSplitOffOnTheWayBackFollowAtOnce) {
    Lift g;
    Instance& carried = g.carry(g.flonk(Lead_Flonk_Branch, 8));
    while (carried.speed > 0) g.run_frame();
    g.run_frames(29);
    EXPECT_FALSE(carried.visible);
    g.run_frame();
    EXPECT_TRUE(carried.visible);
    Instance& dart = g.touch(Dart, carried, 3);
    dart.leadpop = 0;
    g.run_frame();
    // In parentheses this means eight flonks of code 4, not the pair of 8 and 4 that braces would
    // give. The dart splits the lead flonk although its leadpop is 0.
    EXPECT_EQ(g.codes(Chipper_Flonk_Branch), Codes(8, 4));
    for (const Instance& it : g.all(Flonk)) EXPECT_EQ(it.speed, 8);
    // Removed so that the eight come home without another hit.
    g.destroy(dart);
    g.finish();
    EXPECT_EQ(g.codes(Lead_Flonk_Branch), Codes(8, 4));
}

TEST(Carried, ThatAreIllDropTheirCopiesOnTheTrack) {
    Lift g;
    Instance& carried = g.carry(g.flonk(Normal_Flonk_Branch, 6.1));
    carried.corrosion = 1;
    g.set(carried, timer::corrosion, 1);
    g.run_frame();
    // The 6.1 breaks into two 5s: one stays in the air, the copy is on the track at once.
    EXPECT_EQ(std::pair(g.codes(Chipper_Flonk_Branch), g.codes(Normal_Flonk_Branch)),
              std::pair(Codes{5}, Codes{5}));
}

TEST(Carried, ThatMissTheirPlaceAreBackOnceTheyHaveLeftTheRoom) {
    Lift g;
    Instance& carried = g.carry(g.flonk(Normal_Flonk_Branch, 3));
    while (carried.speed > 0) g.run_frame();
    g.run_frames(30);
    // Turned only after the 30 frames of waiting, so that it flies past its place. It still has to
    // come back, as a 3 less one layer.
    carried.direction += 90;
    g.finish();
    EXPECT_EQ(g.codes(Normal_Flonk_Branch), Codes{2});
}

TEST(Carried, AreNeverBosses) {
    Lift g;
    Instance &boss = g.create(Bounty, 0, 0), &guest = g.create(obj_Lit_Zudo, 0, 0);
    for (Instance* it : {&boss, &guest}) EXPECT_FALSE(grab(g, *it, g.create(Test_Holder, 0, 0), 8, 0));
    EXPECT_TRUE(boss.alive && guest.alive);
}

}  // namespace
