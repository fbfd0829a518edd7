/*
 * Presses the abilities of towers on a bare Game and follows them frame by frame: the charge they
 * need, the shots they make, how long they speed up attacks and when they charge again. A test
 * creates the tower, sets ability where the charge matters, taps the tower and runs frames. To
 * count shots, watch must name their kind beforehand; seen is then read after a frame.
 */
#include "core/kinds.h"
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "towers/dummies.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

TEST(Abilities, AskForTheirChargeAndSpendItOnTheirShots) {
    struct Case {
        const Kind* tower;
        // Two values on either side of the threshold: a Dart_Tank does nothing with 20 and works
        // with 21.
        double too_little, enough;
        const Kind* shot;
        // The Megarang row expects no shots because the throw happens within the tap, before the
        // first counted frame. That row only checks that the charge is spent.
        double shots, first, last;  // how many, and when they begin and end after the press
    } cases[] = {
        {&Dart_Tank, 20, 21, &Bombard_Dart_Proj, 20, 85, 88},
        {&SMFC_Aficionado, 53, 53.1, &SM_Transform, 24, 1, 1},
        {&Blade_Maelstrom, 27, 28, &Torque_Blade, 280, 1, 70},
        {&Tack_Typhoon, 38, 39, &Storm_Tack, 2400, 1, 160},
        {&Fireworks_Shooter, 47, 47.1, &Firework_III, 27, 1, 79},
        {&Megarang_Toss, 29, 29.1, &Megarang, 0, 0, 0},
    };
    for (const Case& it : cases)
        for (double charge : {it.too_little, it.enough}) {
            SCOPED_TRACE(it.tower->name + std::string(" with ") + std::to_string(charge));
            Game g;
            Instance& tower = g.create(*it.tower, 500, 300);
            watch(g, *it.shot);
            tower.ability = charge;
            tap(g, tower);
            double pressed = g.frame, shots = 0, first = 0, last = 0;
            while (g.frame < pressed + 200) {
                g.run_frame();
                if (g.frame == pressed + 40 && tower.active)
                    tower.ability += 100;  // a gift does not prolong it
                if (seen.empty()) continue;
                last = g.frame - pressed;
                // Has to come before shots is added to, as a count of 0 is what marks the first
                // frame with a shot.
                if (shots == 0) first = last;
                shots += seen.size();
            }
            bool works = charge == it.enough;
            EXPECT_EQ((std::vector{shots, first, last}),
                      works ? (std::vector{it.shots, it.first, it.last}) : std::vector<double>(3));
            // A press that works leaves nothing, so the 100 given on the way must be gone too; one
            // that fails costs nothing.
            EXPECT_EQ(tower.ability, works ? 0 : charge);
        }
}

TEST(Abilities, HurryTheTowerAndWhoeverItCalls) {
    struct Case {
        const Kind* tower;
        double enough, attackrate, frames;
    } cases[] = {
        {&Spike_Mini_Gun, 41.1, 7, 300}, {&Turbo_Charge, 39.1, 4, 450}, {&SMFC_Aficionado, 54, 6, 240}};
    for (const Case& it : cases) {
        SCOPED_TRACE(it.tower->name);
        Game g;
        Instance& tower = g.create(*it.tower, 500, 300);
        Instance& friendly = g.create(Dart_Monkey, 532, 300);
        // As far from the tower as the Dart_Monkey, 32 pixels on the other side, so distance
        // cannot be why it is not called.
        Instance& pult = g.create(Spike_o_Pult, 468, 300);
        const Sprite* usual = friendly.sprite;
        tower.ability = it.enough;
        tap(g, tower);
        g.run_frames(static_cast<int>(it.frames));
        EXPECT_EQ(tower.attackrate, it.attackrate);
        bool called = it.tower == &SMFC_Aficionado;
        EXPECT_EQ(friendly.attackrate, called ? 6 : 1);
        EXPECT_EQ(friendly.sprite != usual, called);
        EXPECT_EQ(pult.attackrate, 1);
        // The rates are still up at the given frame and must be back 130 frames later; a sum of 2
        // below means 1 for each.
        g.run_frames(130);
        EXPECT_EQ(tower.attackrate + friendly.attackrate, 2);
        EXPECT_EQ(friendly.sprite, usual);
    }
}

TEST(Abilities, TheMasterSteersAndStrengthensEveryShot) {
    Game g;
    Instance& master = g.create(Projectile_Master, 500, 300);
    Instance& dart = g.create(Dart, 500, 100);
    g.create(Dummy_Flonk, 500, 350);
    master.ability = 33;
    tap(g, master);
    g.run_frames(3);
    EXPECT_EQ((std::vector{dart.speed, dart.direction, dart.LP, dart.PP}),
              (std::vector<double>{3, -90, 2, 4}));
    // Two steps of 3 down from 100; direction -90 points down, where y grows.
    EXPECT_EQ(dart.y, 106);
}

TEST(Abilities, ASecondPressDoesNotHoldTheBombardUp) {
    Game g;
    Instance& tank = g.create(Dart_Tank, 500, 300);
    // No charge is set, so a new tower must come with enough for one press.
    tap(g, tank);
    g.run_frames(50);
    tap(g, tank);
    // Frame 83 after the first press, with the shots due in the next one. If the second press
    // began the wait anew, they would come 50 frames later.
    g.run_frames(33);
    EXPECT_EQ(g.count(Bombard_Dart_Proj), 0);
    g.run_frame();
    EXPECT_EQ(g.count(Bombard_Dart_Proj), 5);
}

TEST(Abilities, TheMegarangFindsTheFarthestCorner) {
    Game g;
    Instance& tower = g.create(Megarang_Toss, 50, 300);
    g.create(Dummy_Flonk, 1000, 300);
    tap(g, tower);
    // No frame has run since the tap, so the throw must be made at once.
    const Instance* megarang = g.first(Megarang);
    ASSERT_TRUE(megarang);
    EXPECT_EQ((std::vector{megarang->direction, megarang->LP, megarang->PP, tower.ability}),
              (std::vector<double>{0, 30, 1000, 0}));
}

TEST(Abilities, EveryFiringTurnsTheFireworksBack) {
    for (bool company : {false, true}) {
        Game g;
        Instance& tower = g.create(Fireworks_Shooter, 500, 300);
        if (company) g.create(Dummy_Flonk, 600, 300);
        watch(g, Firework_I);
        tap(g, tower);
        g.run_frames(19);
        // Six steps of 12 degrees from 90 make 162, with or without a flonk in reach. Three frames
        // later it is 186 with one and 90 without.
        EXPECT_EQ(seen.at(0).direction, 90 + 6 * 12);
        g.run_frames(3);  // the first crackers were due in between
        EXPECT_EQ(seen.at(0).direction, company ? 90 + 8 * 12 : 90);
    }
}

TEST(Abilities, ChargeWhileThereIsSomethingToDo) {
    Game g;
    Instance& tower = g.create(Turbo_Charge, 500, 300);
    tower.ability = 0;
    g.run_frames(60);
    EXPECT_EQ(tower.ability, 0);
    // Shows that the missing charge is due to the idle wave and not to the kind of tower. With
    // wavenow set, 60 frames give 2, one for each 30.
    EXPECT_TRUE(g.is(tower, Chargeable));
    g.wavenow = 1;
    g.run_frames(60);
    EXPECT_EQ(tower.ability, 2);
    // Long enough to outlast the 60 frames, in which the charge must stand still.
    tower.stun = 1e6;
    g.run_frames(60);
    EXPECT_EQ(tower.ability, 2);
}

}  // namespace
