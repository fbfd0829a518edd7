/*
 * Checks that equal seeds give equal throws and that the results are spread evenly. The margins
 * around the expected counts are wide, and fixed seeds make each run repeat the last.
 */
#include "runtime/dice.h"

#include <gtest/gtest.h>

namespace {

TEST(Dice, AreFairAndTheSameForTheSameSeed) {
    Dice one(5), same(5), other(6);
    int differ = 0, hits = 0, faces[6] = {};
    for (int n = 0; n < 60000; n++) {
        double x = one.between(-2, 3);
        ASSERT_TRUE(x >= -2 && x < 3);
        ASSERT_EQ(x, same.between(-2, 3));
        differ += x != other.between(-2, 3);
        faces[one.whole_below(6)]++;
        hits += one.one_in(4);
        // Keeps `same` in step with `one`: every throw moves the dice on, so both must make the
        // same throws in the same order.
        same.whole_below(6), same.one_in(4);
    }
    EXPECT_GT(differ, 59000);
    for (int face : faces) EXPECT_NEAR(face, 10000, 500);
    EXPECT_NEAR(hits, 15000, 600);
}

}  // namespace
