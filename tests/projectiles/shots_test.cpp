/*
 * Throws each kind of shot that has a ShotRow of its own into a dense row of enemies and runs
 * frames until no shot of such a kind is left. A kind fails if anything is still flying after 1500
 * frames, or if 1000 or more are counted at once. Each kind gets a new Game, so leftovers can't
 * spoil the next one.
 */
#include "core/kinds.h"
#include "enemies/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

#include <gtest/gtest.h>

namespace {

const Kind* const crowd[] = {
    &Normal_Flonk_Branch, &Camo_Flonk_Branch,    &Lead_Flonk_Branch, &Shielded_Flonk_Branch,
    &Static_Flonk_Branch, &Ceramic_Flonk_Branch, &Zudo_Branch};

// Every shot of the game is thrown into a crowd, as a tower or an enemy would do it.
TEST(Shots, EachLivesAndDiesAmongEnemiesAndLeavesNothing) {
    for (const Kind* kind : Kind::all()) {
        if (!own_row<ShotRow>(*kind)) continue;
        Game g;
        g.track = 0;  // nobody is moved to a lane
        for (int n = 0; n < 30; n++) {
            // The enemies stand 8 apart from x = 380 to 612, in turn at y = 240, 260 and 280, so
            // the shot starts among them at 400, 240.
            Instance& flonk = g.create(*crowd[n % std::size(crowd)], 380 + 8 * n, 240 + n % 3 * 20);
            flonk.flonklayer = 1 + n % 8;
            flonk.shield = flonk.armour = flonk.shell = 3;
        }
        Instance& shot = g.create(*kind, 400, 240);
        hand_over(g, shot, {.LP = 1, .PP = 5, .leadpop = 1, .camopop = 1, .lifetime = 40});
        shot.speed = 12;
        int most = 0;
        for (int frame = 0; frame < 1500; frame++) {
            g.run_frame();
            int flying = 0;
            // Shots of the other kinds count too, because a shot may turn into them or scatter
            // them, and those have to die out as well.
            for (const Kind* other : Kind::all())
                if (own_row<ShotRow>(*other)) flying += g.count(*other);
            most = std::max(most, flying);
            if (flying == 0) break;
        }
        for (const Kind* other : Kind::all()) {
            EXPECT_TRUE(!own_row<ShotRow>(*other) || g.count(*other) == 0)
                << other->name << " is left by " << kind->name;
        }
        EXPECT_LT(most, 1000) << kind->name;
    }
}

}  // namespace
