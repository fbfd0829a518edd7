#include "career/texts.h"
#include "core/kinds.h"
#include "screens/hands.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

// Somebody who has never seen the game, from the title to the title.
TEST(Screens, ANewPlayerNeedsNothingButPresses) {
    Hands player;
    Game& g = player.game;
    player.press_on("Play_Button");
    player.press_on("Grade_Tab", 2);
    player.run(10);
    player.press_on("Track_Card", 7);
    player.press_on("Begin_Button");
    player.run(2);
    EXPECT_EQ(g.track, 7);
    player.press_on("Shop_Card", static_cast<double>(Family::DM));
    player.press_on("Block");
    ASSERT_EQ(g.count(Dart_Monkey), 1);
    EXPECT_EQ(g.money, 550);
    player.press_on("Dart_Monkey");
    player.run(1);
    player.press_on("Deal_Card");
    player.run(2);
    EXPECT_EQ(g.count(Dart_Monkey_2), 1);
    EXPECT_EQ(g.money, 430);
    player.press_on("Go");
    while (g.wave == 1 || g.count(Flonk) > 0) player.run(1);
    player.run(2);
    EXPECT_GT(g.money, 430);
    const double money = g.money;
    player.press_on("Dart_Monkey_2");
    player.run(1);
    player.press_on("sell_tower_butt");
    EXPECT_EQ(g.count(Varada), 0);
    EXPECT_EQ(g.money, money + 200);
    player.press_on("Pause_Button");
    player.press_on("Leave_Button");
    EXPECT_EQ(g.room, &title);
}

TEST(RunScreen, TheShopRefusesWhatCannotBePlaced) {
    struct Case {
        const char* why;
        void (*change)(Game&);
        double choice;
        bool accepted = false;
    };
    const Case cases[] = {
        {"open", [](Game&) {}, 1, true},
        {"money", [](Game& g) { g.money = 199; }, 1},
        {"shut", [](Game& g) { g.lock[1] = 0; }, 1},
        {"one family too many", [](Game& g) { g.towerlimit = 0; }, 1},
        {"in use already", [](Game& g) { g.towerlimit = 0, g.lock[1] = 2; }, 1, true},
    };
    for (const Case& it : cases) {
        Hands player;
        player.begin_run();
        it.change(player.game);
        player.press_on("Shop_Card", it.choice);
        EXPECT_EQ(player.game.towerselect, it.accepted ? it.choice : 0) << it.why;
    }
}

TEST(RunScreen, BehindTheMenuTheRunStandsStill) {
    Hands player;
    Game& g = player.game;
    player.begin_run();
    player.press_on("Go");
    player.run(60);
    ASSERT_GT(g.count(Flonk), 0);
    const double frame = g.frame, way = g.first(Flonk)->progress;
    player.press_on("Pause_Button");
    player.run(100);
    player.press_on("Go");  // the menu covers it
    EXPECT_LE(g.frame, frame + 1);
    player.press_on("Go_On_Button");
    player.run(10);
    EXPECT_EQ(g.count(*kind_named("Pause_Menu")), 0);
    EXPECT_GT(g.first(Flonk)->progress, way);
    EXPECT_EQ(g.game_speed, 1);
}

TEST(RunScreen, ADeveloperPutsAnyTowerAnywhere) {
    Hands player;
    Game& g = player.game;
    g.debug = true;
    player.begin_run();
    player.game.send({Input::wheel_up, 300, 300});  // from the first tower to the last of its page
    player.strike(Key::enter);
    EXPECT_EQ(g.count(Spike_Mini_Gun), 1);
    player.game.send({Input::middle, 300, 300});
    player.game.send({Input::wheel_down, 300, 300});
    player.strike(Key::enter);
    EXPECT_EQ(g.count(Tack_Shooter), 1);
    player.strike(Key::f1);
    EXPECT_EQ(g.count(Varada), 0);
    player.strike(Key::f3);
    EXPECT_EQ(g.count(Flonk), 1);
    player.strike(Key::f2);
    EXPECT_EQ(g.count(Flonk), 0);
}

}  // namespace
