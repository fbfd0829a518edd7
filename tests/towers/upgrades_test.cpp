/*
 * Buys and upgrades towers the way a player does and checks what they become and what it costs.
 * Tapping a tower selects it, tower_panel then lists the deals, request notes the chosen one in
 * the game, and the next frame carries it out. Some tests skip the panel and set `up` and `pathup`
 * themselves, which is the same order in its raw form. An upgrade changes the kind of the instance
 * in place, so references to a tower stay good throughout.
 */
#include "core/kinds.h"
#include "core/track_room.h"
#include "enemies/kinds.h"
#include "towers/dummies.h"
#include "towers/kinds.h"
#include "towers/offers.h"
#include "towers/tower.h"

#include <gtest/gtest.h>

namespace {

TEST(Towers, AreBoughtOnATilePopAndClimbTheirFamily) {
    Game g;
    start_run(g, {});
    g.run_frame();
    g.towerselect = 1;
    Instance& tile = *g.first(Block);
    // The press lands 16 pixels inside the tile rather than on its corner.
    g.send({.what = Input::press, .x = tile.x + 16, .y = tile.y + 16});
    g.run_frame();
    Instance* tower = g.first(Dart_Monkey);
    ASSERT_TRUE(tower);
    EXPECT_EQ(g.money, 550);

    Instance& flonk = g.create(Normal_Flonk_Branch, 0, 0);
    // Taken off its path, so that it can be put 60 pixels beside the tower, well within its range
    // of 105.
    g.leave_path(flonk);
    flonk.x = tower->x + 60;
    flonk.y = tower->y;
    flonk.flonklayer = 3;
    // Kept by value, since the flonk is expected to be gone when it is looked up again.
    const Id id = flonk.id;
    g.run_frames(100);
    EXPECT_FALSE(g.find(id));

    // 550 - 120 = 430 and 430 - 180 = 250: the flonk popped in between has added nothing to the
    // money.
    for (auto [into, money] : {std::pair{&Dart_Monkey_2, 430}, {&Dart_Monkey_3, 250}}) {
        tap(g, *tower);
        EXPECT_EQ(g.count(Upgrade_Sign), 1);
        TowerPanel panel = tower_panel(g);
        ASSERT_EQ(panel.deals.size(), 1u);
        request(g, panel.deals[0]);
        g.run_frame();
        EXPECT_EQ(tower->kind, into);
        EXPECT_EQ(g.money, money);
        // One sum for four things that the upgrade has to clear: the sign, the panel, the request
        // and the selection.
        EXPECT_EQ(g.count(Upgrade_Sign) + g.upgradeselect + g.up + tower->select, 0);
    }
}

// Presses a tower and buys whatever leads towards `way`, until nothing is offered any more. Returns the code
// that the panel read where the paths part.
double climb(Game& g, Instance& tower, Way way) {
    // Stays 0 if the tower never stands at tier 2, and then matches no row of the table.
    double parting = 0;
    for (;;) {
        const Place place = tier_of(tower).place;
        // Where the paths part, the special way is offered only to a tower chosen by its number,
        // and this has to be set before the tap.
        if (way == Way::special && place.tier == 2) g.towerselect = place.number();
        tap(g, tower);
        if (place.tier == 2) parting = g.tower;
        std::vector<Deal> deals = tower_panel(g).deals;
        // Keeps the open deals that lead along the trunk or the wanted way. Exactly one must
        // remain for the climb to go on; none means that it has reached its end.
        std::erase_if(deals, [&](const Deal& deal) {
            Way leads = tier_of(*deal.into).place.way;
            return !deal.open || (leads != Way::trunk && leads != way);
        });
        if (deals.size() != 1) return parting;
        request(g, deals[0]);
        g.run_frame();
        // A purchase that did not happen would be offered again for ever, so the climb ends with a
        // code that no row expects.
        if (tower.kind != deals[0].into) return -1;
    }
}

TEST(Towers, ReachEveryTierThatTheCareerOpens) {
    struct Path {
        const Kind *first, *fourth, *fifth;
        // Is also cast to a Side to find the career counter, so L, M and R must have the same
        // values in both enumerations.
        Way way;
        double price, parting, end;  // of the whole path; codes where it begins and ends
    } paths[] = {
        {&Dart_Monkey, &Dart_Monkey_Gunner, &Dart_Tank, Way::L, 3250, 1.2, 1.51},
        {&Dart_Monkey, &Triple_Pult, &Juggernaut, Way::M, 5650, 1.2, 1.52},
        {&Dart_Monkey, &Dart_Forest_Ranger, &SMFC_Aficionado, Way::R, 8950, 1.2, 1.53},
        {&Dart_Monkey, &Spike_Assault_Rifle, &Spike_Mini_Gun, Way::special, 14050, 1.222, 1.55},
        {&Tack_Shooter, &Torque_Blades, &Blade_Maelstrom, Way::L, 5610, 2.2, 2.51},
        {&Tack_Shooter, &Flame_Jets, &Ring_of_Fire, Way::M, 7460, 2.2, 2.52},
        {&Tack_Shooter, &Tack_Storm, &Tack_Typhoon, Way::R, 9660, 2.2, 2.53},
        {&Tack_Shooter, &Fire_Crackers, &Fireworks_Shooter, Way::special, 22860, 2.222, 2.55},
        {&Boomerang_Thrower, &Masterangs, &Megarang_Toss, Way::L, 7330, 3.2, 3.51},
        {&Boomerang_Thrower, &Glaive_King, &Glaive_Lord, Way::M, 11930, 3.2, 3.52},
        {&Boomerang_Thrower, &Doublerangs, &Turbo_Charge, Way::R, 9430, 3.2, 3.53},
        {&Boomerang_Thrower, &Plasmasaber_Knight, &Projectile_Master, Way::special, 24930, 3.221, 3.54},
    };
    for (const Path& it : paths) {
        SCOPED_TRACE(it.fifth->name);
        // The counter stands either at what the fifth tier asks for or one below it: 3 or 2 on the
        // side paths, 13 or 12 on the special one. One below, the climb must end at the fourth
        // tier.
        for (bool all : {false, true}) {
            Game g;
            // More than the dearest path, which costs 24930, so that only the career can stop the
            // climb.
            g.money = 30000;
            Instance& tower = g.create(*it.first, 500, 300);
            Family family = tier_of(*it.first).place.family;
            if (it.way == Way::special)
                g.career.counter(family, row(family).special) = all ? 13 : 12;
            else
                g.career.counter(family, static_cast<Side>(it.way)) = all ? 3 : 2;
            EXPECT_EQ(climb(g, tower, it.way), it.parting);
            EXPECT_EQ(tower.kind, all ? it.fifth : it.fourth);
            // The last round of climb taps the tower and buys nothing, so it is still selected,
            // but without a sign.
            EXPECT_EQ(tower.select, 1);
            EXPECT_EQ(g.count(Upgrade_Sign), 0);
            if (!all) continue;
            EXPECT_EQ(g.money, 30000 - it.price);
            EXPECT_EQ(g.tower, it.end);
        }
    }
}

// The request is made once, while there is no money, and is not repeated when the money comes. A
// tower that changes in the second frame has therefore kept it waiting; Dart_Monkey_2, on the
// trunk, has dropped it.
TEST(Towers, ARequestWithoutMoneyWaitsOnlyWhereThePathsPart) {
    struct Case {
        const Kind* from;
        double armed, path;
        const Kind* into;  // once there is money
    } cases[] = {
        {&Dart_Monkey_2, 0, 0, &Dart_Monkey_2},     {&Dart_Monkey_3, 0, 2, &Spike_o_Pult},
        {&Dart_Monkey_3, 1, 2, &Spike_o_Pult_Plus}, {&Dart_Monkey_3, 1, 1, &Dart_Monkey_3},
        {&Even_More_Tacks, 1, 1, &Bomb_Sprayer},    {&Glaive_Thrower, 1, 1, &Plasmasaber_Thrower},
    };
    for (const Case& it : cases) {
        SCOPED_TRACE(it.from->name);
        Game g;
        g.money = 0;
        Instance& tower = g.create(*it.from, 500, 300);
        tap(g, tower);
        // Set after the tap and before the frame that reads the request. With path 2, it is the
        // difference between Spike_o_Pult and Spike_o_Pult_Plus.
        tower.specialpath = it.armed;
        g.up = 1;
        g.pathup = it.path;
        g.run_frame();
        EXPECT_EQ(tower.kind, it.from);
        g.money = 3000;
        g.run_frame();
        EXPECT_EQ(tower.kind, it.into);
    }
}

TEST(Towers, AnUpgradeBeginsAfreshButKeepsItsOrdersAndAlarms) {
    // Only the dart family pays nothing back to a village.
    for (auto [kind, costs] : {std::pair{&Dart_Monkey_2, 180}, {&Boomerang_Thrower, 200 + 90}}) {
        Game g;
        Instance& tower = g.create(*kind, 500, 300);
        tap(g, tower);
        g.create(Price_Area_Influencer, 700, 300);  // near enough, but it does not touch the tower
        // Doubles the rate for 50 frames. The upgrade sets the rate back to 1 at once, yet the
        // alarm that was to end the hurry runs on and has 49 left after the one frame.
        hurry(g, tower, 2, 50);
        // All three get the same 3, so the comparison below shows which of them survives: only the
        // targeting mode, the player's order.
        tower.stun = tower.ppbuff = tower.targeting_mode = 3;
        g.up = 1;
        g.run_frame();
        EXPECT_EQ(g.money, 750 - costs) << kind->name;
        EXPECT_EQ((std::vector{tower.attackrate, tower.stun, tower.ppbuff, tower.targeting_mode}),
                  (std::vector<double>{1, 0, 0, 3}));
        EXPECT_EQ(g.left(tower, calm_alarm), 49);
    }
}

// Beside the ranger the beginner costs 100 instead of 200, and 750 becomes 650. If it goes while
// still a beginner, the other 100 is taken as well, which leaves 550. After an upgrade for 120
// nothing more is due, and the 530 stay.
TEST(Towers, RangersTrainBeginnersForAsLongAsTheyStayBeginners) {
    for (bool upgraded : {false, true}) {
        Game g;
        g.create(Dart_Forest_Ranger, 400, 300);
        g.towerselect = 1;
        tap(g, g.create(Block, 500, 300));
        EXPECT_EQ(g.money, 650);
        Instance& tower = *g.first(Dart_Monkey);
        tap(g, tower);
        g.up = upgraded;
        g.run_frame();
        EXPECT_EQ(g.money, upgraded ? 530 : 650);
        g.destroy(tower);
        EXPECT_EQ(g.money, upgraded ? 530 : 550);
    }
}

TEST(Towers, ALockedTierCannotBeAskedFor) {
    for (bool open : {false, true}) {
        Game g;
        // A deal without a target is enough, as only `open` decides whether the request is noted.
        request(g, {.open = open});
        EXPECT_EQ(g.up, open);
    }
}

}  // namespace
