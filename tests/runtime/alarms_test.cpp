#include "core/game.h"

#include <gtest/gtest.h>

namespace {

void note(Game& g, Instance& self) {
    self.count = self.count * 100 + g.frame;
    g.set(self, 0, self.range);
}
const Kind Clock{.name = "Test_Clock", .alarm = {note}};

TEST(Alarms, FractionsOfAFrameCarryOver) {
    Game g;
    Instance& clock = g.create(Clock, 0, 0);
    clock.range = 1.5;
    g.set(clock, 0, 1.5);
    g.run_frames(6);
    EXPECT_EQ(clock.count, 2030506);  // due at 1.5, 3, 4.5 and 6
}

}  // namespace
