/*
 * Buys a fourth tier and a hat through the career screens, by presses alone, and compares the
 * result with the saved career. number_of turns a ware's key into the number its card carries.
 * on_file opens the same folder in a new Game, so it shows what has been written and not what is
 * in memory. The steps build on each other: R3 is refused while R2 is not bought.
 */
#include "career/rewards.h"
#include "career/saves.h"
#include "career/shop.h"
#include "folder.h"
#include "screens/hands.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

// A key that is missing gives the size of the list, a number no ware has.
double number_of(const Game& g, const char* key) {
    const auto all = wares(g.career);
    return static_cast<double>(std::ranges::find(all, std::string(key), &Ware::key) - all.begin());
}

TEST(CareerScreen, AFirstRewardBuysAFourthTierAndAHat) {
    Hands player;
    Game& g = player.game;
    const Folder folder;
    open_saves(g, folder.path);
    auto on_file = [&] {
        Game next;
        open_saves(next, folder.path);
        return next.career;
    };
    complete_mission(g.career, 11);  // the way to it is tested elsewhere
    const Purse before = g.career;
    player.press_on("Career_Button");
    player.press_on("Family_Card", static_cast<double>(Family::BM));
    player.press_on("Ware_Card", number_of(g, "boomerang_R3"));
    player.press_on("Buy_Button");  // the tier before comes first
    EXPECT_EQ(g.career.monkeymoney, before.monkeymoney);

    player.press_on("Ware_Card", number_of(g, "boomerang_R2"));
    EXPECT_EQ(g.career.monkeymoney, before.monkeymoney);  // to look costs nothing
    player.press_on("Buy_Button");
    EXPECT_TRUE(on_file().opens(Family::BM, Side::R, 4));
    EXPECT_LT(g.career.monkeymoney, before.monkeymoney);

    player.press_on("Career_Tab", 2);
    player.press_on("Ware_Card", number_of(g, "goodie_2"));
    player.press_on("Buy_Button");
    EXPECT_TRUE(on_file().uses(2));
    // The same button now puts goodie_2 out of use again.
    player.press_on("Buy_Button");
    EXPECT_FALSE(on_file().uses(2));
    player.press_on("Back_Button");
    EXPECT_EQ(g.room, &title);
}

}  // namespace
