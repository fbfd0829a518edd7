// No press does harm that was meant for something else.
#include "core/kinds.h"
#include "core/panels.h"
#include "core/stock.h"
#include "screens/hands.h"
#include "towers/kinds.h"
#include "towers/tower.h"

#include <gtest/gtest.h>

namespace {

struct Accidents : testing::Test {
    Accidents() { player.begin_run(); }

    // The second press falls on the point the first one hit, four frames later, whatever stands
    // there by then. Calling press_on twice would look for the thing anew and miss the accident.
    void press_twice(const char* kind) {
        player.wait_for_panels();
        const Point at = outline(*player.see(kind)).centre;
        player.press(at.x, at.y);
        player.run(4);
        player.press(at.x, at.y);
        player.run(4);
    }

    Hands player;
    Game& g = player.game;
};

TEST_F(Accidents, APanelTakesNoPressUntilItRests) {
    const Room* run = g.room;
    win(g);
    player.run(8);
    const Point leave = outline(*player.see("Way_Out_Button")).centre;
    // Eight frames after the win the panel is still on its way, and this press must be lost.
    // press_on waits for the panel and so gets through.
    player.press(leave.x, leave.y);
    EXPECT_EQ(g.room, run);
    player.press_on("Way_Out_Button");
    EXPECT_NE(g.room, run);
}

TEST_F(Accidents, ThePressThatPutsAFlonksCardAwayBuysNothing) {
    player.press_on("Shop_Card", static_cast<double>(Family::DM));
    const Point tile = outline(*player.see("Block")).centre;
    g.create(Flonks_Indicator, tile.x, tile.y).y = tile.y;  // it would keep to the lower edge
    // Card and tile lie under the same point, so a single press could reach both.
    player.press(tile.x, tile.y);
    EXPECT_EQ(g.count(Flonks_Indicator), 0);
    EXPECT_EQ(g.count(Varada), 0);
}

TEST_F(Accidents, ADoublePressBuysOneTierAndSetsNothingOff) {
    for (auto& paths : g.career.counters) paths.fill(5);
    g.money = 100'000;
    Instance& tower = g.create(Dart_Monkey, 400, 240);
    player.press_on(tower);
    for (int tier = 1; tier <= 5; tier++) {
        // Were both presses taken, the tier would rise by two. The reference stays good through
        // the upgrades because the tower keeps its record.
        press_twice("Deal_Card");
        ASSERT_EQ(tier_of(tower).place.tier, tier);
        ASSERT_EQ(tower.select, 1);
    }
    // The second press on the last tier must not have set off the ability; a press meant for it
    // does.
    EXPECT_EQ(tower.active, 0);
    player.press_on("Ability_Button");
    EXPECT_EQ(tower.active, 1);
}

TEST_F(Accidents, ADoublePressSendsOneVehicle) {
    constexpr int vehicles = static_cast<int>(Line::vehicles);
    g.career.agents[vehicles] = 2;
    player.begin_run();
    player.press_on("Shop_Tab", page_of_choice(vehicles));
    press_twice("Shop_Card");
    EXPECT_EQ(g.career.agents[vehicles], 1);
}

TEST_F(Accidents, ATierThatWasTooDearIsNotBoughtOnceThereIsMoney) {
    g.money = 0;
    const Instance& tower = g.create(Dart_Monkey_3, 400, 240);
    player.press_on(tower);
    player.run(1);
    player.press_on("Deal_Card");
    g.money = 100'000;
    player.run(5);
    EXPECT_EQ(tower.kind, &Dart_Monkey_3);
}

TEST_F(Accidents, SellingAsksWhereMuchIsLost) {
    for (const auto& [name, asks] :
         {std::pair{"Dart_Monkey", false}, {"Challenge_Grid", true}, {"Super_Monkey", true}}) {
        const Id tower = g.create(*kind_named(name), 400, 240).id;
        player.press_on(name);
        player.press_on("sell_tower_butt");
        // A tower that is still found after the press means the sale waits for an answer. The id
        // is asked, since a reference would not tell that the tower is gone.
        EXPECT_EQ(g.find(tower) != nullptr, asks) << name;
        if (player.see("Yes_Button")) player.press_on("Yes_Button");
        EXPECT_FALSE(g.find(tower)) << name;
    }
}

TEST_F(Accidents, WhatCannotBeUndoneIsAskedAboutAndADoublePressIsNoAnswer) {
    const Id tower = g.create(Dart_Monkey_2, 400, 240).id;
    player.press_on("Dart_Monkey_2");
    for (const std::string button : {"sell_tower_butt", "Again_Button", "Leave_Button"}) {
        if (button != "sell_tower_butt") player.press_on("Pause_Button");
        press_twice(button.c_str());
        // press_on throws if No_Button is not there, so this also shows that the second press has
        // not answered the question.
        player.press_on("No_Button");
        player.run(2);
        EXPECT_TRUE(g.find(tower)) << button;
        EXPECT_FALSE(g.menu) << button;
    }
}

}  // namespace
