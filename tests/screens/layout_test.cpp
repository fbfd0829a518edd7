/*
 * Goes through the screens as a player would and checks that texts fit their plates and do not
 * overlap, and that buttons are large enough for a finger. Hands does the pressing; then the game
 * is drawn onto Proofreader, which paints nothing but remembers plates and texts as they come. The
 * order of drawing is part of the check, because a later plate hides what is below it. Layout sets
 * the language and a career with long numbers, and its tests run once for each language.
 */
#include "screens/layout.h"

#include "blank_canvas.h"
#include "bosses/boss.h"
#include "bosses/kinds.h"
#include "career/shop.h"
#include "challenges/kinds.h"
#include "core/intruders.h"
#include "core/kinds.h"
#include "core/panels.h"
#include "core/sender.h"
#include "core/stock.h"
#include "modes/kinds.h"
#include "screens/full_career.h"
#include "screens/hands.h"
#include "screens/looks.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <gtest/gtest.h>

namespace {

constexpr double finger = 40;

bool meet(const Box& a, const Box& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

// Paints nothing. It sees to it that every text stays on its plate and clear of the others.
class Proofreader : public BlankCanvas {
public:
    void read(const Game& g) {
        // The screen is the lowest plate, so text outside every other plate is held against its
        // edges.
        plates = {whole_screen};
        texts.clear();
        g.draw(*this);
        for (const Instance& it : g.all(*kind_named("Button")))
            EXPECT_TRUE(!it.visible || shorter_side(bounds(it)) >= finger) << it.kind->name << " is small";
    }

    void text(std::string_view words, Point at, const Writing& writing) override {
        constexpr double leading = 3;
        const Point size = text_size(words, writing);
        // at.x is the left edge, the middle or the right edge for an align of 0, 1 or 2: a text
        // 100 wide at 400 begins at 400, 350 or 300.
        const double left = at.x - size.x * static_cast<int>(writing.align) / 2;
        const Box box = shrunk({left, at.y, size.x, size.y}, 0, leading);
        EXPECT_NE(words, "not found");
        // Text without letters, such as a number, must stay on one line. It is measured again with
        // only its letters and edge set; a wrapped one would be narrower. The byte is taken as
        // unsigned because std::isalpha is undefined for negative values, which bytes beyond ASCII
        // can be.
        if (std::ranges::none_of(words, [](unsigned char it) { return std::isalpha(it); })) {
            EXPECT_EQ(size.x, text_size(words, {.letters = writing.letters, .edge = writing.edge}).x)
                << words << " is broken";
        }
        // Plates are searched from the top down, and the middle of the text picks the one it
        // belongs to; two opposite corners must then lie on that plate.
        const auto plate = std::ranges::find_if(
            plates, [&](const Box& it) { return it.holds(middle(box).x, middle(box).y); });
        if (plate == plates.end()) return;  // it waits beyond the edge of the screen
        EXPECT_TRUE(plate->holds(box.x, box.y) && plate->holds(box.x + box.width, box.y + box.height))
            << words << " sticks out";
        for (const auto& [other, place] : texts)
            EXPECT_FALSE(meet(box, place)) << words << " runs into " << other;
        texts.emplace_back(words, box);
    }
    Point text_size(std::string_view words, const Writing& writing) override {
        return paper.painter().text_size(words, writing);
    }
    void drawing(std::string_view key, const Box& box, std::string (*)(const void*), const void*) override {
        if (!key.starts_with("plate")) return;
        constexpr double shadow = 6, rim = 3;
        // Shadow and rim are no place for text, so they are taken off; a key with "plate 0" loses
        // the rim alone.
        const Box plate = shrunk(box, key.starts_with("plate 0") ? rim : shadow + rim);
        plates.push_front(plate);
        // The new plate covers these texts, so later ones may be drawn in the same place.
        std::erase_if(texts, [&](const auto& it) { return meet(it.second, plate); });
    }

private:
    Paper paper{16, 9};
    std::deque<Box> plates;  // the uppermost first
    std::vector<std::pair<std::string, Box>> texts;
};

// Somebody with long numbers, in either language.
struct Layout : testing::TestWithParam<const char*> {
    Layout() {
        g.settings.language = GetParam();
        g.career = full_career();
        // Empties what full_career has filled; tests that want full counters set them themselves.
        g.career.counters = {};
    }

    void read() { reader.read(g); }
    void read_after(const char* kind, double count = Hands::any) {
        player.press_on(kind, count);
        player.run(10);
        read();
    }
    // What it finds may have gone with the first press.
    std::vector<double> each(const char* kind) {
        std::vector<double> counts;
        for (const Instance& it : g.all(*kind_named(kind))) counts.push_back(it.count);
        return counts;
    }
    void read_briefings() {
        for (const double card : each("Outing_Card")) {
            read_after("Outing_Card", card);
            player.press_on("Not_Here_Button");
        }
    }

    Hands player;
    Game& g = player.game;
    Proofreader reader;
};

TEST_P(Layout, FromTheTitleToTheRunEverythingFits) {
    for (const char* news : {"career_damaged", "career_unreadable", "career_changed", "career_not_saved"}) {
        g.news = {news};
        player.run(1);
        read();
        read_after("Understood_Button");
    }
    read_after("Settings_Button");
    read_after("Close_Button");
    read_after("Play_Button");
    for (const Track& it : tracks()) {
        g.career.bounty = it.number % 5;  // some tiers are beaten, some open, some shut
        read_after("Grade_Tab", it.grade);
        read_after("Track_Card", it.number);
        for (const double way : each("Way_Card")) read_after("Way_Card", way);
        player.press_on("Not_Here_Button");
    }
}

TEST_P(Layout, EveryChallengeFitsItsCardOpenOrNot) {
    for (const Career& career : {Career{}, full_career()}) {
        g.career = career;
        read_after("Challenges_Button");
        for (const double sort : each("Sort_Tab")) {
            read_after("Sort_Tab", sort);
            read_briefings();
            for (const double page : each("Page_Tab")) {
                read_after("Page_Tab", page);
                // Page 0 was shown when the sort was chosen, and its briefings are read above.
                if (page > 0) read_briefings();
            }
        }
        player.press_on("Back_Button");
    }
}

TEST_P(Layout, InTheCareerEverythingFits) {
    read_after("Career_Button");
    for (const double family : each("Family_Card")) {
        read_after("Family_Card", family);
        player.press_on("All_Families_Button");
    }
    player.press_on("Back_Button");
    g.career = full_career();
    for (const FamilyRow& family : families) g.career.counter(family.family, family.special) = 11;
    read_after("Career_Button");
    for (const double family : each("Family_Card")) {
        read_after("Family_Card", family);
        for (const double ware : each("Ware_Card")) read_after("Ware_Card", ware);
        player.press_on("All_Families_Button");
    }
    for (const double tab : each("Career_Tab")) {
        read_after("Career_Tab", tab);
        for (const double chapter : each("Chapter_Tab")) read_after("Chapter_Tab", chapter);
        for (const double ware : each("Ware_Card")) {
            read_after("Ware_Card", ware);
            // Throws if a ware shows no Buy_Button, so each of them must have one.
            read_after("Buy_Button");
        }
    }
}

TEST_P(Layout, EveryTowerAndEveryWaveFitsItsPlace) {
    for (int agent = 101; agent <= 105; agent++) g.career.agents[agent] = 999;
    player.begin_run();
    // Five agents were given above, and each adds a card to those of the families.
    EXPECT_EQ(each("Shop_Card").size(), families.size() + 5);
    for (const double money : {0, 9'999'999})
        for (const double choice : each("Shop_Card")) {
            g.money = g.points = money;
            player.choose_in_shop(choice);
            read();
        }
    g.strongerflonks = g.fasterflonks = g.noliveslost = g.waveskip = g.wavesqueeze = g.towerlimit = 1;
    for (const Kind* kind : Kind::all()) {
        // own_row leaves out kinds that only inherit a TowerRow. Of the rest, a line above 0 must
        // be the room tower's or one that has an agent kind.
        if (!own_row<TowerRow>(*kind)) continue;
        if (const double line = tier_of(*kind).place.line;
            line > 0 && line != room_tower_line && !agent_kind(line))
            continue;
        Instance& tower = g.create(*kind, 400, 240);
        for (const double counter : {0, 13}) {
            for (auto& family : g.career.counters) family.fill(counter);
            read_after(kind->name);
        }
        // Spreads the modes 0 to 4 over the towers instead of trying all five on every one.
        tower.targeting_mode = kind->number % 5;
        if (player.see("Aim_Button")) read_after("Aim_Button");
        g.destroy(tower);
    }
    for (g.wave = 1; g.wave <= 91; g.wave++) {
        player.run(40);
        read();
    }
}

TEST_P(Layout, TheOtherModesFit) {
    for (const Kind* sender : {&Nightmare_Go, &TChallenge_1_Go, &Sandbox_Go}) {
        start_run(g, {.sent_by = sender});
        player.run(2);
        read();
        // Modes without a card function skip this loop, and waves without a card are passed over.
        for (int wave = 1; rules_of_run(g)->card && wave <= 60; wave++) {
            if (!rules_of_run(g)->card(wave)) continue;
            g.create(Flonks_Indicator, panel_rest.x, panel_rest.y).count = wave;
            read();
            g.destroy_all(Flonks_Indicator);
        }
    }
    read_after("Index_Button");
    read_after("Page_Card", 17);
}

TEST_P(Layout, EveryBossFitsItsBar) {
    for (const Kind* kind : Kind::all()) {
        if (const BossRow* row = own_row<BossRow>(*kind); !row || !row->title) continue;
        // A new run for each, as nothing here destroys the boss before.
        player.begin_run();
        Instance& boss = g.create(*kind, 400, 240);
        boss.hitpoints = boss.maxpoints = 9'999'999;
        read();
    }
}

TEST_P(Layout, ThePanelsOfARunFit) {
    player.begin_run();
    read_after("Pause_Button");
    read_after("Again_Button");
    player.press_on("No_Button");
    player.press_on("Pause_Button");
    read_after("Leave_Button");
    player.press_on("No_Button");
    g.points = 12'345'678, g.career.XP *= 1.1;
    for (const Kind* kind : {&Big_Bully_Flonk, &Mighty_Zudo, &Super_Flonk})
        blame(g, g.create(*kind, 400, 240), 98'765);
    for (const Kind* kind : {&Freeplay_Ask, &Victory, &Failure}) {
        if (kind == &Failure) g.career.monkeymoney = 0;  // another hint
        Instance& panel = slide_in(g, *kind);
        // Thirty frames let the panel slide to its place before it is read.
        player.run(30);
        read();
        g.destroy(panel);
    }
}

INSTANTIATE_TEST_SUITE_P(Languages, Layout, testing::Values("en", "pl"),
                         [](const auto& it) { return std::string(it.param); });

TEST(Numbers, AreGroupedAndNoFortuneTurnsIntoADebt) {
    // The fraction is cut, not rounded, and four digits are not yet split.
    EXPECT_EQ(grouped(1250.9), "1250");
    // The space is a non-breaking one, so a number is not wrapped in the middle.
    EXPECT_EQ(grouped(-125'000), "-125\u00a0000");
    // Beyond what a 64-bit integer can hold, the result stops at fifteen nines rather than turning
    // negative.
    EXPECT_EQ(grouped(1e30), "999\u00a0999\u00a0999\u00a0999\u00a0999");
}

}  // namespace
