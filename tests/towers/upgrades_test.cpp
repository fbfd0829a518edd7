#include "core/kinds.h"
#include "core/track_room.h"
#include "towers/field.h"
#include "towers/kinds.h"
#include "towers/offers.h"

#include <gtest/gtest.h>

namespace {

TEST(Towers, AreBoughtOnATileAndClimbTheirFamily) {
    Game g;
    start_run(g, {});
    g.run_frame();
    g.towerselect = 1;
    Instance& tile = *g.first(Block);
    g.send({.what = Input::press, .x = tile.x + 16, .y = tile.y + 16});
    g.run_frame();
    Instance* tower = g.first(Dart_Monkey);
    ASSERT_TRUE(tower);
    EXPECT_EQ(g.money, 550);

    for (auto [into, money] : {std::pair{&Dart_Monkey_2, 430}, {&Dart_Monkey_3, 250}}) {
        press(g, *tower);
        EXPECT_EQ(g.count(Upgrade_Sign), 1);
        TowerPanel panel = tower_panel(g);
        ASSERT_EQ(panel.deals.size(), 1u);
        request(g, panel.deals[0]);
        g.run_frame();
        EXPECT_EQ(tower->kind, into);
        EXPECT_EQ(g.money, money);
        EXPECT_EQ(g.count(Upgrade_Sign) + g.upgradeselect + g.up + tower->select, 0);
    }
}

}  // namespace
