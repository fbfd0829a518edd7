/*
 * Checks the texts of the upgrades and where they are put on the panel. upgrade_key turns a
 * family, side and tier into a key, get_txt looks that key up in one language, and text adds the
 * choice of the player with English to fall back on. The drawing goes to a Blotter, which keeps
 * positions and breaks instead of pixels.
 */
#include "career/texts.h"

#include "blank_canvas.h"
#include "career/upgrade_texts.h"
#include "core/game.h"

#include <gtest/gtest.h>

namespace {

TEST(Texts, EveryUpgradeIsNamedPricedAndDescribedInBothLanguages) {
    // Written out by hand, because the loops below take their keys from upgrade_key itself and
    // would not notice if it named the wrong upgrade.
    EXPECT_EQ(upgrade_key(Family::BM, Side::L, 2), "boomerang_1");
    EXPECT_EQ(upgrade_key(Family::BM, Side::M, 4), "boomerang_M2");
    EXPECT_EQ(upgrade_key(Family::BM, Side::L, 5, true), "boomerang_R3+");
    for (const FamilyRow& family : families)
        for (int tier = 1; tier <= 5; tier++)
            for (Side side : sides)
                for (bool special : {false, true}) {
                    const std::string key = upgrade_key(family.family, side, tier, special);
                    EXPECT_NE(get_txt("en", key), "not found") << key;
                    // atof stops at the first sign that is no part of a number, so "150000$"
                    // counts as 150000, and "not found" gives 0 and fails.
                    EXPECT_GE(std::atof(get_txt("en", key + "_cost").c_str()), 120) << key;
                    const std::string& told = get_txt("en", key + "_desc");
                    EXPECT_TRUE(told != "not found" && told.size() <= 72 && !told.ends_with('.')) << key;
                    EXPECT_TRUE(has_text("pl", key + "_desc")) << key;
                    // Outside DM, get_txt knows no Polish text, not even the descriptions that
                    // has_text has just confirmed, so the two do not answer alike.
                    for (const std::string& each : {key, key + "_desc", key + "_cost"})
                        EXPECT_EQ(get_txt("pl", each),
                                  family.family == Family::DM ? get_txt("en", each) : "not found");
                }
}

// Falling back is the work of text. get_txt answers "not found" for a language it lacks, and a key
// has to match in its case as well.
TEST(Texts, WhatALanguageLacksIsReadInEnglish) {
    Game g;
    g.settings.language = "pl";
    EXPECT_EQ(text(g, "tack_0"), "Faster Shooter");
    EXPECT_NE(text(g, "tack_0_desc"), get_txt("en", "tack_0_desc"));
    EXPECT_EQ(text(g, "DART_0"), "not found");
    EXPECT_EQ(get_txt("de", "dart_0"), "not found");
    EXPECT_EQ(get_txt("en", "dart_L3_cost"), "2250");
    EXPECT_EQ(get_txt("en", "static_R4+_cost"), "150000$");
}

// Notes where each text is put, and how it is broken.
struct Blotter : BlankCanvas {
    std::vector<std::vector<double>> written;
    void text(std::string_view, Point at, const Writing& it) override {
        written.push_back({at.x, at.y, it.wrap, it.spacing, double(it.align == Align::right)});
    }
};

TEST(Texts, ThePriceOfAnOfferKeepsToThePanel) {
    Blotter canvas;
    Instance panel;
    panel.x = 100, panel.y = 400;
    draw_upg_name(canvas, panel, {10, 20}, "Sharp Darts");
    draw_upg_name(canvas, panel, {30, 40}, "Sharp Darts", "120$");
    draw_upg_desc(canvas, {50, 60}, "Sharp");
    draw_upg_desc(canvas, {50, 60}, "Sharp", 1);
    // The price stands 230 right of the panel and 65 below it, wherever the name goes. The
    // descriptions follow their own point, and the 1 puts the second 11 lower.
    EXPECT_EQ(canvas.written, (std::vector<std::vector<double>>{{10, 20, 150, 12, 0},
                                                                {30, 40, 150, 12, 0},
                                                                {330, 465, 0, 0, 1},
                                                                {47, 52, 140, 12, 0},
                                                                {47, 63, 140, 12, 0}}));
}

}  // namespace
