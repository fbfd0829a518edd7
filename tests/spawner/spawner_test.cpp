/*
 * Sends flonks from a bare sender on a Field and compares what arrives with tables of layer and
 * type. The same pair can mean different flonks, or none, depending on the Form. One test fires an
 * armed slot by hand to see who comes and whether the stack goes on, one emits single stacks to
 * read flags and pools, and one lets the alarm run by itself through a whole stack.
 */
#include "spawner/spawner.h"

#include "bosses/kinds.h"
#include "core/sender.h"
#include "enemies/kinds.h"
#include "field.h"

#include <gtest/gtest.h>

namespace {

// Alarm 1 is tied to spawn<1>, so once slot 1 is armed, running frames is enough to make it fire.
const Kind Test_Sender{.name = "Test_Sender", .alarm = alarms({{1, spawn<1>}})};

TEST(Spawner, NamesEveryFlonkByLayerAndType) {
    // Two outcomes without a flonk are kept apart: a pair that sends nobody but still uses up a
    // turn, and one that halts the stack.
    struct Case {
        Form form;
        double layer, type;
        const Kind* kind;   // nullptr: nobody comes
        bool known = true;  // false: the stack stops for good
    };
    const Case cases[] = {
        {Form::base, 5.5, 8, &Regrow_Flonk_Branch},
        {Form::base, 3, 9, nullptr},
        {Form::base, 3, 12, nullptr},
        {Form::extended, 3, 12, &Super_Shielded_Flonk_Branch},
        {Form::extended, 3, 13, nullptr},
        {Form::regen, 3, 13, &Regen_Shield_Branch},
        {Form::base, 18, 2, &Shielded_Flonk_Branch},
        {Form::base, 48, 6, &Static_Flonk_Branch},
        {Form::base, 48, 12, &Brick_Flonk_Branch},
        {Form::extended, 48, 12, &Super_Shielded_Flonk_Branch},
        {Form::regen, 18, 13, &Ceramic_Flonk_Branch},
        {Form::base, 348, 0, &Zudo_Branch},
        {Form::base, 348, 3, nullptr},
        {Form::extended, 351, 12, nullptr},
        {Form::base, 318, 2, nullptr},
        {Form::base, 248, 0, nullptr, false},
        {Form::sandbox, 248, 2, &Rocket_Blimp_Branch},
        {Form::sandbox, 3351, 0, &Deadly_DDT_Branch},
        {Form::sandbox, 3318, 0, nullptr, false},
        {Form::extended, 3318, 0, &Deadly_DDT_Branch},
        {Form::extended, 3351, 0, nullptr, false},
        {Form::special, 5, 1, &Stuffed_Flonk_Branch},
        {Form::special, 1, 4, &Patrol_Flonk_Branch},
        {Form::special, 20, 6, &Planetarium_Flonk_Branch},
        {Form::special, 3, 0, nullptr, false},
        {Form::special, 3, 2.5, nullptr, false},
    };
    for (const Case& expected : cases) {
        SCOPED_TRACE(testing::Message() << expected.layer << " of type " << expected.type);
        Field g;
        Instance& sender = g.create(Test_Sender, 0, 0);
        arm_slot(g, sender, 1, {expected.layer, expected.type, 30, 3, 10}, 1);
        // Arming has started the alarm. It is stopped here so that running, checked at the end,
        // tells whether the firing itself set it again.
        g.stop(sender, 1);
        fire_slot(g, sender, 1, expected.form);
        ASSERT_EQ(g.count(Flonk), expected.kind ? 1 : 0);
        for (const Instance& flonk : g.all(Flonk)) {
            EXPECT_EQ(flonk.kind, expected.kind);
            EXPECT_EQ(flonk.flonklayer, expected.layer);
        }
        // Slot 1 is entry 0. From an amount of 3 a known pair leaves 2, even if nobody came, as
        // with layer 3 of type 9 in the base form. An unknown one leaves the 3 untouched and the
        // alarm off.
        EXPECT_EQ(own<Stacks>(sender)[0].amount, expected.known ? 2 : 3);
        EXPECT_EQ(g.running(sender, 1), expected.known);
    }
}

TEST(Spawner, HandsOverFlagsAndPools) {
    struct Case {
        Form form;
        double layer, type, toughness;  // the last is the sender's own
        std::array<double, 3> shield_armour_shell;
        std::array<double, 4> tattered_regrow_camo_lead = {};
    };
    // The special rows show whose toughness counts: with 0 on the sender the field's 1.25 applies
    // and 24 becomes 30, with 2 the sender's own replaces it and 24 becomes 48.
    const Case cases[] = {
        {Form::base, 5.5, 8, 0, {0, 0, 0}, {1, 1, 0, 0}},
        {Form::base, 18, 7, 0, {0, 24, 0}, {0, 0, 1, 1}},
        {Form::base, 48, 2, 0, {24, 0, 0}},
        {Form::base, 351, 0, 0, {0, 0, 24}, {0, 0, 1, 1}},
        {Form::base, 318, 0, 0, {24, 0, 375}},
        {Form::extended, 918, 3, 2, {24, 24, 24}},
        {Form::special, 3, 2, 0, {0, 30, 0}},
        {Form::special, 3, 2, 2, {0, 48, 0}},
        {Form::special, 3, 1, 2, {0, 0, 0}},
    };
    for (const Case& now : cases) {
        SCOPED_TRACE(testing::Message() << now.layer << " of type " << now.type);
        Field g;
        g.bpower = 1.25;
        Instance& sender = g.create(Test_Sender, 0, 0);
        own<Sending>(sender).bpower = now.toughness;
        emit(g, sender, {.layer = now.layer, .type = now.type, .shield = 24}, now.form);
        const Instance& it = *g.first(Flonk);
        // The extra parentheses keep the macro from splitting the arguments at the commas inside
        // the braces.
        EXPECT_EQ((std::array{it.shield, it.armour, it.shell}), now.shield_armour_shell);
        EXPECT_EQ((std::array{it.tattered, it.regrow, it.camo, it.lead}), now.tattered_regrow_camo_lead);
    }
}

TEST(Spawner, AStackIsReadAfreshAtEveryFiringUntilItIsSpent) {
    Field g;
    Instance& sender = g.create(Test_Sender, 0, 0);
    // Armed with 1 and a delay of 10, the slot fires in frames 1, 11 and 21. The amount goes from
    // 2.5 to 1.5 to 0.5, and what is left above zero still buys a third flonk.
    arm_slot(g, sender, 1, {.layer = 2, .type = 4, .amount = 2.5, .delay = 10}, 1);
    g.run_frames(20);
    EXPECT_EQ(g.count(Camo_Flonk_Branch), 2);
    own<Stacks>(sender)[0].type = 0;  // as the next wave does
    g.run_frame();
    EXPECT_EQ(g.count(Normal_Flonk_Branch), 1);
    // Reaches frame 31, where a fourth flonk would be due if the stack were not spent.
    g.run_frames(10);
    EXPECT_EQ(g.count(Flonk), 3);
    EXPECT_FALSE(g.running(sender, 1));
}

}  // namespace
