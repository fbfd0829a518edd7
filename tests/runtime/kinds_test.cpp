// What a kind inherits, and from whom.
#include "runtime/diary.h"

#include <gtest/gtest.h>

namespace {

// The letter is a template argument, not a capture, so every letter gives a function of its own,
// and the diary's text shows which ones ran and in what order.
template <char letter>
void write(Game& g, Instance&) {
    note(g, {letter});
}
template <char letter>
void write_meeting(Game& g, Instance&, Instance&) {
    note(g, {letter});
}

const Sprite picture{.name = "Test_Fruit"};
const Kind Sweet{.name = "Test_Sweet"};
const Kind Fruit{.name = "Test_Fruit", .sprite = &picture};
const Kind Apple{.name = "Test_Apple", .parent = &Fruit};
const Kind Red_Apple{.name = "Test_Red_Apple", .parent = &Apple, .groups = {&Sweet}};
const Kind Beet{.name = "Test_Beet", .groups = {&Sweet}, .sprite = &picture};
const Kind Stone{.name = "Test_Stone", .sprite = &picture};

const Kind Eater{.name = "Test_Eater",
                 .sprite = &picture,
                 .alarm = alarms({{1, write<'1'>}, {2, write<'2'>}}),
                 .step = write<'s'>,
                 .contacts = {{&Fruit, write_meeting<'f'>}, {&Apple, write_meeting<'a'>}}};
const Kind Child{.name = "Test_Child", .parent = &Eater, .alarm = alarms({{2, write<'z'>}})};
// An event set to nothing counts as the kind's own and ends the search upwards. Left out, alarm 1
// and step would come from Eater; alarm 2 is left out here and so writes Child's z.
const Kind Sleeper{
    .name = "Test_Sleeper", .parent = &Child, .alarm = alarms({{1, nothing}}), .step = nothing};
const Kind Gourmet{.name = "Test_Gourmet",
                   .parent = &Child,
                   .contacts = {{&Fruit, write_meeting<'F'>}, {&Sweet, write_meeting<'S'>}}};
const Kind Faster{.name = "Test_Faster", .parent = &Gourmet, .contacts = {{&Apple, no_contact}}};

TEST(Kinds, AnswerWithTheirOwnEventOrTheNearestAncestors) {
    struct {
        const Kind& kind;
        const char* heard;
    } cases[] = {{Eater, "12s"}, {Child, "1zs"}, {Sleeper, "z"}};
    for (auto& row : cases) {
        Diary g;
        Instance& it = g.create(row.kind, 0, 0);
        // Both alarms ring in the one frame that is run, in the order of their numbers and before
        // the step, hence "12s".
        g.set(it, 1, 1);
        g.set(it, 2, 1);
        g.run_frame();
        EXPECT_EQ(g.text, row.heard) << row.kind.name;
    }
}

// One meeting gives one letter at most. A Red_Apple met by Gourmet fits the contacts for Fruit,
// Apple and Sweet, and the one for Sweet has to answer.
TEST(Kinds, MeetByTheirMostSpecificContact) {
    struct {
        const Kind &eater, &food;
        const char* heard;
    } cases[] = {
        {Eater, Fruit, "f"},  {Eater, Apple, "a"},       {Eater, Red_Apple, "a"}, {Eater, Stone, ""},
        {Eater, Beet, ""},    {Child, Red_Apple, "a"},   {Gourmet, Fruit, "F"},   {Gourmet, Apple, "a"},
        {Gourmet, Beet, "S"}, {Gourmet, Red_Apple, "S"}, {Faster, Apple, ""},     {Faster, Fruit, "F"},
    };
    for (auto& row : cases) {
        Diary g;
        g.create(row.eater, 0, 0);
        g.create(row.food, 0, 0);
        g.run_frame();
        // An eater's step writes an s in the same frame. The S of Gourmet is a capital and stays.
        std::erase(g.text, 's');
        EXPECT_EQ(g.text, row.heard) << row.eater.name << " meets " << row.food.name;
    }
}

struct Weight {
    double grams;
};
extern const Kind Melon;
// Variables of one file are made from top to bottom, so this runs while Melon is declared but not
// yet made, and keeps the message for the test. Had a row come back, the text would be a number
// and the test would fail.
const std::string told_too_early = [] {
    try {
        return std::to_string(find_row<Weight>(Melon)->grams);
    } catch (const std::logic_error& fault) {
        return std::string(fault.what());
    }
}();
constexpr Weight heavy{2000};
const Kind Melon{.name = "Test_Melon", .rows = {&heavy}};

TEST(Kinds, AreNotReadBeforeTheyAreMade) {
    // Test_Faster is the last kind defined above told_too_early, so the order of these definitions
    // matters to the message.
    EXPECT_NE(told_too_early.find("Test_Faster reads a row of a kind that is not made yet"),
              std::string::npos)
        << told_too_early;
    EXPECT_EQ(find_row<Weight>(Melon)->grams, 2000);
}

TEST(Kinds, AreCountedWithTheirAncestorsAndGroups) {
    Game g;
    for (const Kind* kind : {&Fruit, &Apple, &Red_Apple, &Beet}) g.create(*kind, 0, 0);
    EXPECT_EQ(g.count(Fruit), 3);
    EXPECT_EQ(g.count(Apple), 2);
    EXPECT_EQ(g.count(Red_Apple), 1);
    EXPECT_EQ(g.count(Sweet), 2);
    EXPECT_EQ(kind_named("Test_Beet"), &Beet);
    EXPECT_EQ(kind_named("Test_Nobody"), nullptr);
}

}  // namespace
