// Questions about who is near, compared with looking at everybody.
#include "runtime/diary.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

const Sprite balloon{.name = "Test_Balloon", .width = 26, .height = 34, .shape = Shape::disc};
const Kind Other{.name = "Test_Other", .sprite = &balloon};

void ask(Game& g, Instance& self);
void stir(Game& g, Instance& self);
const Kind Balloon{.name = "Test_Balloon", .sprite = &balloon, .step = stir};
const Kind Watcher{.name = "Test_Watcher", .sprite = &balloon, .step = ask};

// Ids are listed in the order found, so equal text means the same objects in the same order.
std::string names(auto&& found) {
    std::string all;
    for (Instance& it : found) all += std::to_string(it.id) + " ";
    return all;
}

// In the midst of a phase, some are born, die, change and come back.
void stir(Game& g, Instance& self) {
    // One chance in ten each: die, give birth, become Other, bring the first Other back; the rest
    // do nothing. An Other has no step, so it returns to Balloon only through this last case.
    double what = g.dice.below(10);
    if (what < 1)
        g.destroy(self);
    else if (what < 2)
        g.create(Balloon, g.dice.between(-200, 1200), g.dice.between(-200, 800));
    else if (what < 3)
        g.change(self, Other);
    else if (what < 4 && g.first(Other))
        g.change(*g.first(Other), Balloon);
}

void ask(Game& g, Instance& self) {
    Point here{self.x, self.y};
    std::string within, touched;
    Instance *nearest = nullptr, *first_wide = nullptr;
    const auto is_wide = [](const Instance& it) { return it.xscale > 2; };
    bool near = false;
    // The plain answer is a walk over everybody. around measures to the position and counts the
    // edge in, in_circle asks whether the thing itself meets the circle, and any_within needs a
    // gap strictly below the range.
    for (Instance& it : g.all(Balloon)) {
        if (distance(it, self) <= self.range) within += std::to_string(it.id) + " ";
        if (circle_meets(here, self.range, it)) touched += std::to_string(it.id) + " ";
        if (!first_wide && is_wide(it) && circle_meets(here, self.range, it)) first_wide = &it;
        // A strict comparison keeps the first of several equally near, and g.nearest must choose
        // the same one.
        if (!nearest || distance(it, self) < distance(*nearest, self)) nearest = &it;
        near |= gap(it, self) < self.range;
    }
    EXPECT_EQ(names(g.around(Balloon, here, self.range)), within);
    EXPECT_EQ(names(g.in_circle(Balloon, here, self.range)), touched);
    EXPECT_EQ(g.first_in_circle(Balloon, here, self.range, is_wide), first_wide);
    EXPECT_EQ(g.nearest(Balloon, here), nearest);
    EXPECT_EQ(g.any_within(Balloon, self, self.range), near);
}

TEST(Neighbours, AreTheSameAsIfEverybodyWereAsked) {
    Game g(7);
    for (int n = 0; n < 400; n++) {
        bool watches = n % 8 == 0;
        Instance& it =
            g.create(watches ? Watcher : Balloon, g.dice.between(-100, 1100), g.dice.between(-100, 700));
        it.range = g.dice.below(150);
        it.xscale = g.dice.between(0.5, 4);
    }
    // A watcher far from all the others: its range holds nobody, yet nearest must still give a
    // balloon.
    Instance& lost = g.create(Watcher, 1e9, -1e9);
    lost.range = 50;
    g.run_frames(20);
    g.destroy_all(Balloon);
    EXPECT_EQ(g.nearest(Balloon, {0, 0}), nullptr);
}

}  // namespace
