#include "spawner/spawner.h"

#include "enemies/kinds.h"
#include "field.h"

#include <gtest/gtest.h>

namespace {

const Kind Test_Sender{.name = "Test_Sender"};

TEST(Spawner, NamesEveryFlonkByLayerAndType) {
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
    };
    for (const Case& expected : cases) {
        SCOPED_TRACE(testing::Message() << expected.layer << " of type " << expected.type);
        Field g;
        Instance& sender = g.create(Test_Sender, 0, 0);
        arm_slot(g, sender, 1, {expected.layer, expected.type, 30, 3, 10}, 1);
        fire_slot(g, sender, 1, expected.form);
        ASSERT_EQ(g.count(Flonk), expected.kind ? 1 : 0);
        for (const Instance& flonk : g.all(Flonk)) {
            EXPECT_EQ(flonk.kind, expected.kind);
            EXPECT_EQ(flonk.flonklayer, expected.layer);
        }
        EXPECT_EQ(sender.stacks[0].amount, expected.known ? 2 : 3);
    }
}

}  // namespace
