#include "career/texts.h"

#include "career/offers.h"
#include "core/game.h"

#include <gtest/gtest.h>

namespace {

TEST(Texts, ThePanelOffersWhatTheTowerCodeAllows) {
    const std::pair<double, std::vector<std::string>> cases[] = {
        {1, {"dart_0"}},
        {1.1, {"dart_1"}},
        {1.2, {"dart_L1", "dart_M1", "dart_R1"}},
        {1.222, {"dart_R1+"}},
        {3.221, {"boomerang_R1+"}},
        {24.33, {"super_R2"}},
        {1.35, {"dart_R2+"}},
        {13.46, {"ace_R3+"}},
        {1.53, {}},
        {1.55, {}},
        {28, {}},
        {10011, {}},
        {0, {}},
    };
    for (const auto& [code, keys] : cases) {
        const auto offers = upgrade_offers(code);
        ASSERT_EQ(offers.size(), keys.size()) << code;
        for (std::size_t i = 0; i < keys.size(); i++) EXPECT_EQ(offers[i].key, keys[i]) << code;
    }
    EXPECT_EQ(upgrade_offers(3.221)[0].pathup, 1);
    EXPECT_EQ(upgrade_offers(1.2)[2].pathup, 3);
}

TEST(Texts, EveryUpgradeIsNamedPricedAndDescribedInBothLanguages) {
    for (const FamilyRow& family : families)
        for (int tier = 1; tier <= 5; tier++)
            for (Side side : sides)
                for (bool special : {false, true}) {
                    const std::string key = upgrade_key(family.family, side, tier, special);
                    EXPECT_GE(get_txt("en", key).size(), 3u) << key;
                    EXPECT_GT(std::stod(get_txt("en", key + "_cost")), 100) << key;
                    for (const char* language : {"en", "pl"}) {
                        const std::string& desc = get_txt(language, key + "_desc");
                        EXPECT_NE(desc, "not found") << language << key;
                        EXPECT_GE(desc.size(), 9u) << language << key;
                    }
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
