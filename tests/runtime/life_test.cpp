// Birth, death and change of objects, and the lists they stand in.
#include "runtime/diary.h"

#include <gtest/gtest.h>
#include <set>

namespace {

extern const Kind Egg, Hen;
const Kind Animal{.name = "Test_Animal"};
const Kind Tame{.name = "Test_Tame"};
const Kind Egg{.name = "Test_Egg",
               .parent = &Animal,
               .create =
                   [](Game& g, Instance& self) {
                       self.range = self.count = 1;
                       note(g, "egg " + std::to_string(g.count(Egg)) + " ");
                   },
               .destroy =
                   [](Game& g, Instance& self) {
                       note(g, "cracks " + std::to_string(g.count(Egg)) + " ");
                       g.destroy(self);  // neither runs this a second time
                       // If either call took effect, a second "cracks" or an extra "hen" would
                       // stand in the diary, and the tests compare its whole text.
                       g.change(self, Hen);
                   }};
const Kind Hen{
    .name = "Test_Hen", .parent = &Animal, .groups = {&Tame}, .create = [](Game& g, Instance& self) {
        self.range = 7;
        note(g, "hen ");
    }};

// One digit for each object in list order, so a comparison checks both who stands in the list and
// in which order.
std::string names(Game& g, const Kind& kind) {
    std::string all;
    for (Instance& it : g.all(kind)) all += std::to_string(static_cast<int>(it.type));
    return all;
}

TEST(Life, BirthRunsCreateAndThenTheCreatorWins) {
    Diary g;
    Instance& egg = g.create(Egg, 3, 4);
    // Create has already run inside g.create, so this 5 replaces its 1, and the frame must not
    // bring the 1 back.
    egg.range = 5;
    g.run_frame();
    EXPECT_EQ(g.text, "egg 1 ");  // it counts itself
    EXPECT_EQ(egg.range, 5);
    EXPECT_EQ(egg.count, 1);
}

TEST(Life, DeathHappensOnceAndLeavesTheRecordUntilTheFrameEnds) {
    Diary g;
    Instance& egg = g.create(Egg, 0, 0);
    Id id = egg.id;
    g.read();
    g.destroy(egg);
    g.destroy(egg);
    EXPECT_EQ(g.text, "cracks 1 ");
    EXPECT_EQ(g.count(Egg), 0);
    EXPECT_EQ(names(g, Egg), "");
    EXPECT_EQ(g.find(id), nullptr);
    // A birth in the same frame must not take over the dead egg's record: Hen's create would turn
    // range from 1 to 7 under a reference still in use.
    g.create(Hen, 0, 0);
    EXPECT_EQ(egg.kind, &Egg);
    EXPECT_EQ(egg.range, 1);
}

TEST(Life, IdsAreNeverUsedTwice) {
    Diary g;
    Id last = nobody;
    for (int n = 0; n < 100; n++) {
        Instance &one = g.create(Hen, 0, 0), &two = g.create(Hen, 0, 0);
        EXPECT_GT(one.id, last);
        EXPECT_GT(two.id, one.id);
        EXPECT_EQ(g.find(one.id), &one);
        EXPECT_EQ(g.find(two.id), &two);
        // The record may serve somebody new by now, but the id of last round's hen must find
        // nobody. In the first round nobody itself is looked up.
        EXPECT_EQ(g.find(last), nullptr);
        last = two.id;
        g.destroy_all(Hen);
        g.run_frame();
    }
}

TEST(Life, ChangeKeepsIdPlaceFieldsAndAlarms) {
    Diary g;
    Instance& egg = g.create(Egg, 3, 4);
    // This hen stands in Hen's list before the egg joins it. Yet "12" is expected below, so the
    // changed egg goes to its place by age and not to the end.
    g.create(Hen, 0, 0).type = 2;
    egg.type = 1;
    egg.range = 5;
    g.set(egg, 3, 30);
    Id id = egg.id;
    g.read();
    g.change(egg, Hen);
    EXPECT_EQ(g.text, "cracks 1 hen ");
    EXPECT_EQ(g.find(id), &egg);
    EXPECT_EQ(egg.kind, &Hen);
    EXPECT_EQ(egg.x, 3);
    EXPECT_EQ(egg.count, 1);
    EXPECT_EQ(egg.range, 7);  // the new Create sets it
    EXPECT_EQ(g.left(egg, 3), 30);
    EXPECT_EQ(g.count(Egg), 0);
    for (const Kind* kind : {&Hen, &Animal, &Tame}) {
        EXPECT_EQ(g.count(*kind), 2);
        EXPECT_EQ(names(g, *kind), "12");
    }
}

// Loops over a kind stay true whatever their body does to it.
TEST(Life, ALoopMeetsThoseWhoStillStandThere) {
    // The last column holds the types the loop visits. With "destroys the next", 2 destroys 3 and
    // the loop goes on to 4, giving "1245". Hens created by the body are not met, or "creates"
    // would never end.
    struct {
        const char* what;
        void (*body)(Game&, Instance&);
        const char* met;
    } cases[] = {
        {"destroys itself", [](Game& g, Instance& it) { g.destroy(it); }, "12345"},
        {"changes itself", [](Game& g, Instance& it) { g.change(it, Egg); }, "12345"},
        {"creates", [](Game& g, Instance&) { g.create(Hen, 0, 0); }, "12345"},
        {"destroys the next",
         [](Game& g, Instance& it) {
             if (it.type == 2) g.destroy(*g.find(it.target));
         },
         "1245"},
        {"changes the next",
         [](Game& g, Instance& it) {
             if (it.type == 2) g.change(*g.find(it.target), Egg);
         },
         "1245"},
        {"destroys all", [](Game& g, Instance&) { g.destroy_all(Hen); }, "1"},
    };
    for (auto& row : cases) {
        Diary g;
        Instance* before = nullptr;
        for (int n = 1; n <= 5; n++) {
            Instance& hen = g.create(Hen, 0, 0);
            hen.type = n;
            if (before) before->target = hen.id;
            before = &hen;
        }
        std::string met;
        for (Instance& it : g.all(Hen)) {
            met += std::to_string(static_cast<int>(it.type));
            row.body(g, it);
        }
        EXPECT_EQ(met, row.met) << row.what;
    }
}

// A field where things are born and die must not grow.
TEST(Life, RecordsAreReused) {
    Diary g;
    std::set<Instance*> places;
    for (int frame = 0; frame < 1000; frame++) {
        for (int n = 0; n < 10; n++) {
            Instance& hen = g.create(Hen, 0, 0);
            g.set(hen, 0, 5);
            places.insert(&hen);
        }
        for (Instance& it : g.all(Hen))
            if (g.left(it, 0) <= 1) g.destroy(it);
        g.run_frame();
    }
    // A batch sets its alarm to 5 and is destroyed when 1 is left, in its fifth frame. So at most
    // 5 times 10 hens live at once, and 60 leaves room for one more batch; without reuse there
    // would be 10,000 records.
    EXPECT_LE(places.size(), 60u);
}

}  // namespace
