/*
 * Checks what old enemies leave behind, when a snipe harms them and how a familiar behaves.
 * Enemies are placed in a Field and either hit through `touch` and whole frames, or handed
 * straight to the contact rule between two species. The results are read from the enemy itself and
 * from counts of what is on the field.
 */
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "relics/kinds.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

TEST(OldEnemies, EachLeavesWhatItHolds) {
    struct Case {
        const Kind& kind;
        double shield, LP;
        const Kind& leaves;
        // How many are left: 1 if the hit only breaks the shell, 0 if it is strong enough to go
        // through what was inside too. With a shield of 5, a hit of 5 leaves one Zudo and a hit of
        // 11 leaves none.
        int number = 1;
    };
    for (const Case& it :
         {Case{Shielded_Zudo, 5, 5, Zudo}, Case{Shielded_Zudo, 5, 11, Zudo, 0},
          Case{Super_Shielded_Mini_Zudo, 5, 5, Mini_Zudo}, Case{LPZ, 302, 5, Projectile_Shield},
          Case{RedBlueGreen_Flonk, 1, 1, RedBlue_Flonk}, Case{RedBlueGreen_Flonk, 1, 2, RedBlue_Flonk, 0}}) {
        SCOPED_TRACE(it.kind.name);
        Field g;
        Instance& flonk = g.create(it.kind, 300, 200);
        flonk.shield = it.shield;
        g.touch(Dart, flonk, it.LP);
        g.run_frame();
        // The darts must go after the first frame, or they could hit what has just come out during
        // the next four.
        g.destroy_all(Dart);
        g.run_frames(4);
        EXPECT_EQ(g.count(it.leaves), it.number);
    }
}

TEST(OldEnemies, ASnipeIsOnlyMeantForTheBiggest) {
    for (const Kind* kind : {&Crazy_Red_Flonk, &Zudo_Class_Flonks})
        for (bool outgrown : {false, true}) {
            SCOPED_TRACE(kind->name);
            Field g;
            Instance& prey = g.create(*kind, 300, 200);
            prey.flonklayer = 1;
            if (outgrown) g.flonk(Normal_Flonk_Branch, 5, 0.9);
            Instance& snipe = g.create(Snipe, prey.x, prey.y);
            // Runs the rule of these two species directly, with the prey as the one that judges.
            // As no frame passes, nothing else can change the prey.
            prey.species->exchange_with(*snipe.species).run(g, prey, snipe);
            // With a flonk of layer 5 about, the prey must stay alive on layer 1. Alone on the
            // field, it must lose one or the other.
            EXPECT_EQ(prey.alive && prey.flonklayer == 1, outgrown);
        }
}

TEST(OldEnemies, AFamiliarFollowsThePointerEatsShotsAndDazesTowers) {
    Field g;
    g.field_pointer = {400, 200};
    Instance &familiar = g.create(Familiar_Flonk, 310, 200), &tower = g.create(Dart_Monkey, 400, 200);
    familiar.potency = 2;
    g.touch(Dart, familiar, 1, 1000);
    g.run_frames(40);
    EXPECT_NEAR(familiar.x, 400, 1);
    EXPECT_EQ(g.count(Dart), 0);
    EXPECT_GT(tower.stun, 0);
    EXPECT_EQ(g.count(Flonk), 0);
}
