// What subs and charge towers do besides keeping time: sharing range, pulsing, striking first, storing.
#include "bosses/kinds.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/heavy.h"
#include "projectiles/kinds.h"
#include "towers/dummies.h"
#include "towers/kinds.h"
#include "towers/shared/store.h"
#include "towers/tower.h"

#include <gtest/gtest.h>

namespace {

TEST(Subs, ReachFurtherForEveryTowerNearAndKeepThatUntilTheyAreUpgraded) {
    Game g;
    Instance& sub = g.create(*kind_named("Monkey_Sub"), 500, 300);
    g.run_frame();
    EXPECT_EQ(sub.range, 120);
    // Two of the three stand 32 pixels away and the third 400. Only the near ones count, 5 each,
    // which makes 120 + 2 * 5 = 130.
    for (double x : {468, 532, 900}) g.create(Dart_Monkey, x, 300);
    g.run_frames(2);
    EXPECT_EQ(sub.range, 130);
    g.destroy_all(Dart_Monkey);
    g.run_frames(2);
    // Losing the neighbours takes nothing back; only the upgrade below counts anew and, finding
    // nobody, returns to 120.
    EXPECT_EQ(sub.range, 130);
    g.change(sub, *kind_named("Barbed_Darts_Sub"));
    g.run_frame();
    EXPECT_EQ(sub.range, 120);
}

TEST(Subs, DoNotHearWhatFliesOverThem) {
    Game g;
    const Instance& sub = put(g, "Monkey_Sub", 300, 300);
    put(g, "AHanger_0X", 100, 300);
    // The pointer sends the aircraft from 100 to 900 along y 300, straight over the sub, which
    // must not count them as neighbours.
    g.send({.what = Input::move, .x = 900, .y = 300});
    g.run_frames(200);
    EXPECT_EQ(sub.range, 120);
}

TEST(Subs, ThatBecomeReactorsGoOnPulsingAndWakeTheirNeighbours) {
    Game g;
    Instance &sub = g.create(*kind_named("Support_Sub"), 500, 300),
             &neighbour = g.create(Dart_Monkey, 532, 300);
    g.change(sub, *kind_named("Flonktonium_Reactor"));
    g.create(Dummy_Flonk, 560, 300);
    sub.stun = neighbour.stun = 1000;
    g.run_frames(20);
    EXPECT_EQ(std::pair(g.count(Sub_Energy), g.count(Flonktonium_Energy)), std::pair(1, 1));
    // 1000 is far more than 20 frames could wear off, so a sum of 0 means that both stuns were
    // lifted.
    EXPECT_EQ(sub.stun + neighbour.stun, 0);
}

TEST(Subs, StrikeFirstAtTheStrongestThoughOthersAreFurtherAlong) {
    Field g;
    Instance& sub = g.create(*kind_named("First_Strike_Sub"), 500, 300);
    g.flonk(Normal_Flonk_Branch, 5, 0.9);
    g.flonk(Mini_Zudo_Branch, 93, 0.7);
    Instance& blimp = g.flonk(ZOMG_Branch, 5248, 0.2);
    // The stun is there to show that a stunned sub still strikes when it is pressed.
    sub.stun = 1e6;
    tap(g, sub);
    // The blimp is last on the track at 0.2 but has the most shell, 5248, and so must be the
    // target. Further down a boss comes before an equal blimp.
    EXPECT_EQ(g.first(First_Strike_Missile)->target, blimp.id);
    g.run_frames(40);
    EXPECT_EQ(g.count(ZOMG_Branch), 0);
    g.flonk(ZOMG_Branch, 5248, 0.7);
    const Instance& boss = g.create(Big_Bully_Flonk, 0, 0);
    sub.ability = 40;
    tap(g, sub);
    EXPECT_EQ(g.first(First_Strike_Missile)->target, boss.id);
}

TEST(Subs, EachSteerOneDartThatGoesWithThem) {
    Game g;
    Instance &sub = g.create(*kind_named("Control_Sub"), 500, 300), &other = g.create(*sub.kind, 100, 100);
    g.change(sub, *kind_named("Mastermind_Sub"));
    g.run_frames(100);
    ASSERT_EQ(std::pair(g.count(Control_Dart), g.count(Master_Dart)), std::pair(1, 1));
    // The dart keeps the id of its sub in value, which ties it to the one that was not upgraded.
    EXPECT_EQ(g.first(Control_Dart)->value, other.id);
    EXPECT_EQ(g.first(Master_Dart)->LP, 5);
    g.destroy(sub);
    EXPECT_EQ(g.count(Master_Dart), 0);
}

TEST(Stores, FillWhileNobodyComesAndThenEmptyInABurstThatNothingHurries) {
    Game g;
    Instance& tower = g.create(*kind_named("Charge_Tower"), 500, 300);
    // The first charge comes on frame 16 and the others 23 frames apart, so the eighth is due on
    // 16 + 7 * 23 = 177. Frame 176 therefore still shows 7, and a hundred frames later the store
    // has stopped at 8.
    g.run_frames(176);
    EXPECT_EQ(own<Store>(tower).charge, 7);
    g.run_frames(100);
    EXPECT_EQ(own<Store>(tower).charge, 8);
    tower.attackrate = 2;
    g.create(Dummy_Flonk, 560, 300);
    g.run_frames(12);
    // Four firings in 12 frames are one every 3, although attackrate was doubled.
    EXPECT_EQ(own<Firings>(tower).of[fire_alarm].found, 4);
    g.change(tower, *kind_named("Charge_Storage"));
    EXPECT_EQ(own<Store>(tower).charge, 0);
}

TEST(Stores, WorkOffAStunByRefillsAndKeepAnOverload) {
    Game g;
    Instance &stunned = g.create(*kind_named("Charge_Tower"), 100, 100),
             &overloaded = g.create(*kind_named("Charge_Overload"), 500, 300);
    stunned.stun = 5;
    tap(g, overloaded);
    // This is the time of three refills. They all go into the stun of 5, so none is left as a
    // charge.
    g.run_frames(16 + 2 * 23);
    EXPECT_EQ(std::pair(stunned.stun, own<Store>(stunned).charge), std::pair(0., 0.));
    EXPECT_EQ(own<Store>(overloaded).charge, 150);
}

TEST(Stores, SendTheirChargesIntoFourOrbitsInTurn) {
    Game g;
    g.create(*kind_named("Orbital_Discharge"), 500, 300);
    g.run_frames(100);
    g.create(Dummy_Flonk, 560, 300);
    g.run_frames(10);
    std::vector<std::string> ways;
    for (const Instance& charge : g.all(Orbital_Charge)) ways.push_back(charge.route->name());
    // The fifth charge starts again on the right, which shows that the turn wraps round after
    // four.
    EXPECT_EQ(ways, (std::vector<std::string>{"C_Path_Right", "C_Path_Up", "C_Path_Left", "C_Path_Down",
                                              "C_Path_Right"}));
}

}  // namespace
