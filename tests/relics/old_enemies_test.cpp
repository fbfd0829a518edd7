#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "relics/kinds.h"

#include <gtest/gtest.h>

TEST(OldEnemies, EachLeavesWhatItHolds) {
    struct Case {
        const Kind& kind;
        double shield, LP;
        const Kind& leaves;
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
        g.destroy_all(Dart);
        g.run_frames(4);
        EXPECT_EQ(g.count(it.leaves), it.number);
    }
}
