#include "app/checks.h"

#include "core/sender.h"
#include "enemies/breaks.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "towers/tower.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

// Those of a game without the props of the tests, which need no price and no picture.
Faults in_the_game(Faults faults) {
    std::erase_if(faults, [](const std::string& it) { return it.find("Test_") != it.npos; });
    return faults;
}

TEST(Checks, TheGameStartsWithoutAFault) {
    EXPECT_EQ(in_the_game(faults_in_rows()), Faults{});
    EXPECT_EQ(in_the_game(faults_in_pictures()), Faults{});
}

const Kind Free = tower({.name = "Test_Free", .place = {Family::DM, 5, Way::L}, .picture = "Dart_Spr"}),
           Double = tower({.name = "Test_Double", .place = {Family::DM, 0}, .picture = "Dart_Spr"});

TEST(Checks, ATierThatNobodyCouldBuyIsToldByName) {
    const Faults told = tower_faults();
    EXPECT_EQ(std::ranges::count(told, "Test_Free has no price, so nobody can buy it"), 1);
    EXPECT_TRUE(std::ranges::any_of(told, [](const std::string& it) {
        return it.starts_with("Test_Double has the same place as ") ||
               it.ends_with(" has the same place as Test_Double");
    }));
}

const Kind Uncarded = sender("Test_Uncarded", {});

TEST(Checks, ARunThatNobodyCouldChooseIsToldByName) {
    EXPECT_EQ(std::ranges::count(faults_in_rows(), "Test_Uncarded has no card, so nobody can choose it"), 1);
}

TEST(Checks, ABlimpNeedsChildrenWhoseLayerCodesExist) {
    const struct {
        const Kind& parent;
        double code;
        bool sound;
    } cases[] = {
        {ZOMG_Branch, layer_code::ZOMG, true},
        {Prismatic_HTA_Branch, layer_code::prismatic_HTA, true},  // some of them have a grade in its place
        {Normal_Flonk_Branch, layer_code::red, false},            // there are none
        {LPZ_Branch, 500, false},                                 // a 200 is nobody
        {Mini_Zudo_Branch, layer_code::ceramic, false},           // their own parent's: no count would end
    };
    for (const auto& [parent, code, sound] : cases) {
        EXPECT_EQ(!fault_inside(parent, code), sound) << parent.name;
        EXPECT_GE(lives_inside(parent, code), 0);
    }
}

}  // namespace
