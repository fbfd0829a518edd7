/*
 * Fires each burst from the FlonkSpawn and checks that its shots form an even ring; the ring may
 * start anywhere within its first gap, so the angles are measured from the lowest direction found.
 */
#include "enemies/bursts.h"

#include "field.h"
#include "projectiles/kinds.h"

#include <gtest/gtest.h>

namespace {

TEST(Bursts, AreEvenRingsThatBeginWithinTheirFirstGap) {
    struct Case {
        Event burst;
        const Kind& shot;
        int bearings, on_each;
        double LP, PP;
    };
    const Case cases[] = {{ice_shards_scr, Ice_Shard, 8, 1, 1, 1},
                          {ice_shards_scr_II, Ice_Shard, 12, 2, 4, 10},
                          {loopy_scr, Loopy_Flonk, 12, 1, 8, 20}};
    for (const Case& it : cases) {
        Field g;
        it.burst(g, *g.first(FlonkSpawn));
        std::vector<double> directions;
        for (const Instance& shot : g.all(it.shot)) {
            EXPECT_EQ(std::tuple(shot.LP, shot.PP, shot.leadpop, shot.camopop),
                      std::tuple(it.LP, it.PP, 1, 1));
            directions.push_back(shot.direction);
        }
        ASSERT_EQ(directions.size(), it.bearings * it.on_each);
        std::ranges::sort(directions);
        const double apart = 360.0 / it.bearings;
        EXPECT_LT(directions[0], apart);
        // The integer division gives shots on one bearing the same angle: with 12 bearings of 2, n
        // = 0 and 1 expect the first direction, 2 and 3 expect 30 degrees more.
        for (int n = 0; double direction : directions)
            EXPECT_NEAR(direction, directions[0] + n++ / it.on_each * apart, 1e-9);
    }
}

}  // namespace
