/*
 * Covers the life of a tower: bought by a press on a tile, shown with its reach, aimed at flonks,
 * and sold or destroyed. Purchases go through real input on a running game, where money, tiles,
 * towerlimit and the stock of agents must change together or not at all. Targeting is tried on a
 * Field with flonks placed by hand, so that distance, progress and camouflage are known.
 * Test_Tower and Test_Agent stand in wherever the rules of towers or agents in general are meant.
 */
#include "core/towers.h"

#include "app/paper.h"
#include "bosses/kinds.h"
#include "core/marks.h"
#include "core/selling.h"
#include "core/targeting.h"
#include "core/track_room.h"
#include "enemies/kinds.h"
#include "field.h"
#include "run.h"
#include "towers/agents/kinds.h"

#include <gtest/gtest.h>

namespace {

const Sprite Area_Spr{"sprite277"};
// Calls scr_tower_setup on creation, so it is equipped like a tower without having abilities of
// its own.
const Kind Test_Tower{
    .name = "Test_Tower", .parent = &Varada, .sprite = &Area_Spr, .create = scr_tower_setup};
const Kind Test_Agent{.name = "Test_Agent", .parent = &Agent, .sprite = &Area_Spr};

void press_at(Game& g, const Instance& on) {
    // A tile's position is its corner, so two pixels further in surely hits it. The press waits in
    // the queue until the frame below handles it.
    g.send({.what = Input::press, .x = on.x + 2, .y = on.y + 2});
    g.run_frame();
}

TEST(Tiles, TakeTheChosenTowerItsPriceAndNothingElse) {
    struct Case {
        const char* what;
        double choice, spent;
        bool village, used;
    };
    // A village takes a fifth off: 200 becomes 160. The super monkey costs 2500 with 750 in hand,
    // so money may fall below zero. Where nothing is bought, money, tile and towerlimit all have
    // to stay as they were.
    const Case cases[] = {{"a dart monkey", 1, 200, false, true},
                          {"beside a village", 1, 160, true, true},
                          {"a boomerang thrower", 3, 380, false, true},
                          {"nothing chosen", 0, 0, false, false},
                          {"a boat on land", 7, 0, true, false},
                          {"an agent out of stock", 101, 0, false, false},
                          {"a mortar beside a village", 19, 564, true, true},
                          {"a darter beside a village", 100001, 300, true, true},
                          {"a super monkey on credit", 24, 2500, false, true}};
    for (const Case& expected : cases) {
        SCOPED_TRACE(expected.what);
        Game g;
        start_run(g, {});
        g.run_frame();
        Instance& tile = *g.first(Block);
        if (expected.village) g.create(Monkey_Village, tile.x - 32, tile.y);
        // Counted after the village stands, so that the difference can come from the press alone.
        int tiles = g.count(Block);
        g.towerselect = expected.choice;
        press_at(g, tile);
        EXPECT_EQ(750 - g.money, expected.spent);
        EXPECT_EQ(tiles - g.count(Block), expected.used ? 1 : 0);
        EXPECT_EQ(g.towerlimit, expected.used ? 999 : 1000);
    }
}

TEST(Tiles, TakeEveryFamilyOfTheLandAndAgentsFromTheStock) {
    NewRun g;
    for (const FamilyRow& family : families) {
        // Boats need a Water_Place and are tried in the next test.
        if (family.on_water()) continue;
        g.towerselect = static_cast<int>(family.family);
        g.tap(*g.first(Block));
        // A purchase clears the choice; were it still set, the family had not been placed.
        EXPECT_EQ(g.towerselect, 0) << family.tower;
    }
    const double money = g.money;
    g.career.agents[104] = 2;
    g.towerselect = 104;
    g.tap(*g.first(Block));
    // Aircraft count as Selectable too, so they are taken off to leave what was placed on tiles.
    EXPECT_EQ(g.count(Selectable) - g.count(Aircraft), 23);
    // An agent is paid for from the stock, 2 - 1 = 1, and the money stays untouched.
    EXPECT_EQ(g.career.agents[104], 1);
    EXPECT_EQ(g.money, money);
    g.sandbox = 1;
    g.towerselect = 104;
    g.tap(*g.first(Block));
    // In a sandbox a second nurse arrives while the stock stays at 1.
    EXPECT_EQ(std::pair(g.count(Monkey_Nurse), g.career.agents[104]), std::pair(2, 1.))
        << "a sandbox is free";
    Paper paper(view_width, view_height);  // those without a picture are passed over
    paper.painter().begin();
    EXPECT_NO_THROW(g.draw(paper.painter()));
}

TEST(Tiles, LeaveBoatsToTheWater) {
    for (Family family : {Family::MS, Family::MB}) {
        NewRun g;
        const double money = g.money, places = g.count(Water_Place);
        g.towerselect = static_cast<int>(family);
        g.tap(*g.first(Block));
        EXPECT_EQ(g.count(Varada), 0);
        // The choice is not made again: the refused tap on land must leave it standing for this
        // one on the water.
        g.tap(*g.first(Water_Place));
        EXPECT_EQ(g.count(Water_Monkey), 1);
        EXPECT_EQ(std::tuple(money - g.money, places - g.count(Water_Place), g.towerlimit),
                  std::tuple(row(family).price, 1, 999));
    }
}

TEST(Towers, GiveDiscountsBackWhereTheyEnd) {
    struct Case {
        const Kind& tower;
        double money;
    };
    for (auto [tower, money] : std::initializer_list<Case>{{Test_Tower, -210}, {Test_Agent, 150}}) {
        Field g;
        // From zero, the balance at the end is exactly what the areas and the end of the tower
        // have booked.
        g.money = 0;
        for (const Kind* area : {&Price_Area_Influencer, &Priceagain}) g.create(*area, 300, 200);
        // Made inside both areas and destroyed at once. The discounts are taken back with the
        // tower, which leaves 210 owing, whereas the agent leaves 150 in hand.
        g.destroy(g.create(tower, 320, 200));
        EXPECT_EQ(g.money, money) << tower.name;
    }
}

TEST(Towers, AreSoldForOnePriceAndAgentsNotAtAll) {
    for (const Kind* kind : {&Test_Tower, &Banana_Tree, &Test_Agent}) {
        Field g;
        Instance& button = g.create(sell_tower_butt, 800, 540);
        // Selling works on the selected tower, so select, tower and upgradeselect are set
        // together, as a click would leave them.
        g.create(*kind, 300, 200).select = 1;
        g.tower = g.upgradeselect = 1;
        g.run_frame();
        sell_selected(g, button);
        bool sold = kind != &Test_Agent;
        EXPECT_EQ(g.money, sold ? 950 : 750);
        EXPECT_EQ(g.count(*kind), sold ? 0 : 1);
        // A refused sale keeps the selection, while a completed one releases it.
        EXPECT_EQ(g.upgradeselect, sold ? 0 : 1);
        EXPECT_EQ(g.up, 0);
    }
}

TEST(Towers, ShowTheirReachWhileThePointerRestsOnThem) {
    struct Case {
        const Kind& parent;
        double range, scale;
    };
    // The disk grows with the range, one unit of scale for each 100: 150 gives 1.5 and 2000 gives
    // 20. Turrets are the exception and stay at 1 whatever their range.
    for (auto [parent, range, scale] :
         std::initializer_list<Case>{{Varada, 150, 1.5}, {Turrets, 2000, 1}, {Water_Monkey, 2000, 20}}) {
        Field g;
        Instance& tower = g.create(parent, 300, 200);
        tower.sprite = &Area_Spr;
        tower.range = range;
        g.send({Input::move, 300, 200});
        g.run_frame();
        ASSERT_EQ(g.count(Real_Range_Disk), 1) << parent.name;
        EXPECT_EQ(g.first(Real_Range_Disk)->xscale, scale);
        g.send({Input::move, 400, 200});
        g.run_frame();
        EXPECT_EQ(g.count(Real_Range_Disk), 0);
    }
}

TEST(Towers, EscapeRefundsARoadItemOnce) {
    Field g;
    // Five towers stand by to show that the refund is given once: 750 + 30 = 780, where one for
    // each tower would make 900.
    for (int n = 0; n < 5; n++) g.create(Test_Tower, 100 * n, 100);
    Instance& farm = g.create(Healthy_Bananas, 300, 300);
    farm.select = 1;
    g.towerselect = 1001;
    g.send({.what = Input::key, .which = Key::escape});
    g.run_frame();
    EXPECT_EQ(g.money, 780);
    EXPECT_EQ(farm.select, 0);
    EXPECT_EQ(g.towerselect, 0);
}

TEST(Targeting, PicksByModeWhomTheTowerCanSee) {
    struct Case {
        const char* what;
        double mode, camodetect;
        int pick;  // of the flonks below; -1: nobody
    };
    // Among those in range, the camouflaged flonk leads with 0.4 and the lead one follows with
    // 0.3, so the first changes from 3 to 2 once the tower sees camouflage. An unknown mode picks
    // nobody rather than falling back to another.
    const Case cases[] = {{"first", 0, 0, 3},
                          {"first, seeing camouflage", 0, 1, 2},
                          {"last", 1, 0, 0},
                          {"blimps", 2, 0, 1},
                          {"an unknown mode", 5, 0, -1}};
    for (const Case& expected : cases) {
        SCOPED_TRACE(expected.what);
        Field g;
        Instance* flonks[] = {&g.flonk(Normal_Flonk_Branch, 5, 0.1), &g.flonk(Zudo_Branch, 348, 0.2),
                              &g.flonk(Camo_Flonk_Branch, 2, 0.4), &g.flonk(Lead_Flonk_Branch, 1, 0.3),
                              &g.flonk(Normal_Flonk_Branch, 8, 0.9)};
        Instance& tower = g.create(Test_Tower, flonks[1]->x, flonks[1]->y);
        // Moved to the same spot without touching their progress, so distance cannot decide
        // between them.
        for (Instance* flonk : flonks) flonk->x = tower.x + 50, flonk->y = tower.y;
        flonks[4]->x = tower.x + 106;  // one pixel out of range
        tower.camodetect = expected.camodetect;
        targeting_scr(g, tower, expected.mode);
        EXPECT_EQ(g.find(tower.target), expected.pick < 0 ? nullptr : flonks[expected.pick]);
    }
}

TEST(Targeting, StrongAndWeakGoByStrengthInWhicheverOrderFlonksCome) {
    struct Guest {
        const Kind& kind;
        double code, progress;
    };
    struct Case {
        const char* what;
        double mode;
        Guest pick, other;
    };
    const Guest zomg{ZOMG_Branch, 5248, 0.4}, red{Normal_Flonk_Branch, 1, 0.5};
    // Strength is not the layer code alone: a boss with code 1 outranks a ZOMG with 5248, and
    // obj_BAD with 40,000 comes after a red in both modes. Between equals, the one further along
    // the way wins, 0.5 against 0.4.
    const Case cases[] = {{"a red ahead of a ZOMG", targeting::strong, zomg, red},
                          {"a boss behind a ZOMG", targeting::strong, {Big_Bully_Flonk, 1, 0.3}, zomg},
                          {"a patrol over a ZOMG", targeting::strong, zomg, {Patrol_Flonk_Branch, 1, 0.7}},
                          {"a rocket past a ZOMG", targeting::strong, zomg, {Rocket_Blimp_Branch, 248, 0.7}},
                          {"a guest past a red", targeting::strong, red, {obj_BAD, 40'000, 0.7}},
                          {"a guest past a red", targeting::weak, red, {obj_BAD, 40'000, 0.7}},
                          {"two reds", targeting::strong, red, {Normal_Flonk_Branch, 1, 0.4}},
                          {"a red behind a ZOMG", targeting::weak, red, {ZOMG_Branch, 5248, 0.6}},
                          {"two reds", targeting::weak, red, {Normal_Flonk_Branch, 1, 0.4}}};
    for (const Case& it : cases)
        for (const auto& order : {std::array{&it.pick, &it.other}, std::array{&it.other, &it.pick}}) {
            SCOPED_TRACE(it.what);
            Field g;
            const Instance* pick = nullptr;
            for (const Guest* guest : order) {
                // The place follows from the progress, which gives the two different x values and
                // lets the mark below be told apart by x.
                Instance& flonk = g.create(guest->kind, 1000 * guest->progress, 200);
                flonk.flonklayer = guest->code;
                flonk.progress = guest->progress;
                if (guest == &it.pick) pick = &flonk;
            }
            Instance& tower = g.create(Test_Tower, 400, 200);
            // Reaches both guests wherever they stand, so that neither drops out for its distance.
            tower.range = 2000;
            tower.targeting_mode = it.mode;
            EXPECT_EQ(find_target(g, tower), pick);
            // The ability goes for the strongest and is not given the tower's mode, so there is
            // nothing to compare for weak.
            if (it.mode == targeting::weak) continue;
            Instance& mark = g.create(Dart_Bombardment, 0, 0);
            mark.kind->step(g, mark);
            EXPECT_EQ(mark.x, pick->x) << "an aimed ability";
        }
}

TEST(Targeting, NobodyAimsAtCamouflageWithoutAnEyeForIt) {
    // One is camouflaged by its kind, the other is a ceramic that merely has the camo field set.
    const std::pair<const Kind&, double> hidden[] = {{Camo_Flonk_Branch, 5}, {Ceramic_Flonk_Branch, 18}};
    for (auto [kind, code] : hidden)
        for (bool sees : {false, true}) {
            Field g;
            Instance& flonk = g.flonk(kind, code);
            flonk.camo = 1;
            Instance& tower = g.create(Test_Tower, flonk.x, flonk.y);
            tower.camodetect = sees;
            EXPECT_EQ(find_target(g, tower) != nullptr, sees) << kind.name;
            const bool near = find_in_reach(g, tower, 100);
            // find_in_reach is less strict than find_target: it passes over the camouflaged kind,
            // but finds the ceramic with camo set even for a tower that cannot see it.
            EXPECT_EQ(near, sees || &kind != &Camo_Flonk_Branch) << kind.name;
        }
}

TEST(Tiles, OnlyTheFirstTowerOfAFamilyUsesUpAFamily) {
    NewRun g;
    for (Family family : {Family::DM, Family::DM, Family::BM}) {
        g.towerselect = static_cast<int>(family);
        g.tap(*g.first(Block));
    }
    EXPECT_EQ(g.count(Varada), 3);
    // Three towers of two families: 1000 - 2 = 998.
    EXPECT_EQ(g.towerlimit, 998);
}

}  // namespace
