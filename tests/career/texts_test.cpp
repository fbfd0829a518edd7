#include "career/texts.h"

#include "career/upgrade_texts.h"
#include "core/game.h"

#include <gtest/gtest.h>

namespace {

TEST(Texts, EveryUpgradeIsNamedPricedAndDescribedInBothLanguages) {
    EXPECT_EQ(upgrade_key(Family::BM, Side::L, 2), "boomerang_1");
    EXPECT_EQ(upgrade_key(Family::BM, Side::M, 4), "boomerang_M2");
    EXPECT_EQ(upgrade_key(Family::BM, Side::L, 5, true), "boomerang_R3+");
    for (const FamilyRow& family : families)
        for (int tier = 1; tier <= 5; tier++)
            for (Side side : sides)
                for (bool special : {false, true}) {
                    const std::string key = upgrade_key(family.family, side, tier, special);
                    EXPECT_NE(get_txt("en", key), "not found") << key;
                    EXPECT_GE(std::atof(get_txt("en", key + "_cost").c_str()), 120) << key;
                    for (const char* language : {"en", "pl"})
                        EXPECT_NE(get_txt(language, key + "_desc"), "not found") << language << ' ' << key;
                }
}

TEST(Texts, WhatALanguageLacksIsReadInEnglish) {
    Game g;
    g.settings.language = "pl";
    EXPECT_EQ(get_txt("pl", "tack_0"), "not found");
    EXPECT_EQ(text(g, "tack_0"), "Faster Shooter");
    EXPECT_NE(text(g, "tack_0_desc"), get_txt("en", "tack_0_desc"));
    EXPECT_EQ(text(g, "DART_0"), "not found");
    EXPECT_EQ(get_txt("de", "dart_0"), "not found");
    EXPECT_EQ(get_txt("en", "dart_L3_cost"), "2250");
    EXPECT_EQ(get_txt("en", "static_R4+_cost"), "150000$");
}

}  // namespace
