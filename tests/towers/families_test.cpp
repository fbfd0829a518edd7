// Every path of every family, from the tile on which it is bought to its sale.
#include "core/selling.h"
#include "enemies/kinds.h"
#include "field.h"
#include "towers/dummies.h"
#include "towers/offers.h"
#include "towers/tower.h"

#include <gtest/gtest.h>
#include <set>

namespace {

// One piece of road beside one tile, and a player who has everything.
struct Yard : Field {
    Point road, tile;

    // A flonk just put on the route shows where the road runs, and goes again before the road
    // piece is laid there. The tile lies 56 pixels below it.
    Yard() {
        Instance& scout = flonk(Normal_Flonk_Branch, 1);
        road = {scout.x, scout.y};
        tile = {road.x, road.y + 56};
        destroy(scout);
        create(Path, road.x, road.y);
        money = 1e6;
        life = 1000;
        for (auto& counters : career.counters) counters.fill(13);
    }

    // The ground is placed by its corner, half a tile up and left, so that the tap lands in its
    // middle. The caller has to check the result, which is null if no tower was bought.
    Instance* buy(const FamilyRow& family) {
        create(family.on_water() ? Water_Place : Block, tile.x - tile_size / 2, tile.y - tile_size / 2);
        towerselect = static_cast<int>(family.family);
        tap(*this, tile);
        return first(*kind_named(family.tower));
    }

    // Notes the place before the deal and tells whether the tower is exactly one tier higher after
    // it. Deals into the trunk are taken whatever the way, as the ways part later; the special way
    // has to be armed before the tap that opens the panel.
    bool upgrade(Instance& tower, Way way) {
        const Place place = tier_of(tower).place;
        if (way == Way::special && can_arm(*this, tower)) towerselect = place.number();
        tap(*this, tower);
        for (const Deal& deal : tower_panel(*this).deals)
            if (const Way leads = tier_of(*deal.into).place.way; leads == way || leads == Way::trunk)
                request(*this, deal);
        run_frame();
        return tier_of(tower).place.tier == place.tier + 1;
    }

    // A file of flonks stands on the road, where the player points. False: none of them comes to any harm.
    bool fight() {
        constexpr int flonks = 12;
        tap(*this, road);
        // At speed 0 the flonks stay by the tower for all of the 200 frames, so none can escape by
        // walking off. The old pace is put back at the end.
        const double pace = std::exchange(bspeed, 0);
        for (int n = 0; n < flonks; n++) flonk(Normal_Flonk_Branch, 5, 0.4 + 0.002 * (n - flonks / 2));
        auto unharmed = [&] {
            int whole = 0;
            // Glue counts as harm too, for some towers slow flonks without taking a layer.
            for (const Instance& it : all(Normal_Flonk_Branch)) whole += it.flonklayer == 5 && it.glue == 0;
            return whole >= flonks;
        };
        for (int n = 0; n < 200 && unharmed(); n++) run_frame();
        const bool harmed = !unharmed();
        destroy_all(Flonk);
        bspeed = pace;
        return harmed;
    }

    std::multiset<std::string> census() const {
        std::multiset<std::string> names;
        // all() also gives the instances of derived kinds; without the check below, one would be
        // counted again for each of its ancestors.
        for (const Kind* kind : Kind::all())
            for (const Instance& it : all(*kind))
                if (it.kind == kind) names.insert(kind->name);
        return names;
    }
};

// Lets the tower fight at each tier it reaches. The four ways share the trunk, so its tiers fight
// in way L alone. A refused upgrade ends the loop as well, which the caller notices by the tier.
void climb(Yard& g, Instance& tower, Way way) {
    const Family family = tier_of(tower).place.family;
    const bool peaceful = family == Family::BT || family == Family::MV;
    do {
        const bool has_fought = tier_of(tower).place.way == Way::trunk && way != Way::L;
        EXPECT_TRUE(peaceful || has_fought || g.fight()) << tower.kind->name;
    } while (!next_tiers(*tower.kind).empty() && g.upgrade(tower, way));
}

// The tower is sold while its ability still runs.
void use_and_sell(Yard& g, Instance& tower) {
    g.flonk(Zudo_Branch, 348);
    g.flonk(Ceramic_Flonk_Branch, 18);
    tower.ability = 100;
    EXPECT_EQ(ability_ready(tower), static_cast<bool>(tier_of(tower).ability));
    tap(g, tower);
    if (tier_of(tower).ability.costly) abilities::use(g, tower);
    // Either the charge is spent or the ability is still running, which active = 1 shows.
    EXPECT_TRUE(!ability_ready(tower) || tower.active == 1) << "the press has set nothing off";
    g.run_frames(10);
    sell_selected(g, tower);
    EXPECT_FALSE(tower.alive);
    tap(g, g.road);  // whatever the player was given to place
    g.run_frames(10);
    g.destroy_all(Flonk);
}

TEST(Families, AreBoughtFightAndAreSoldWithoutLeavingAnythingBehind) {
    constexpr int longest_life = 2250;  // of a pile
    for (const FamilyRow& family : families)
        for (Way way : {Way::L, Way::M, Way::R, Way::special}) {
            SCOPED_TRACE(testing::Message() << family.tower << ", way " << static_cast<int>(way));
            Yard g;
            // Taken before the purchase, so the ground, the tower and all that it makes have to be
            // gone at the end.
            const auto before = g.census();
            const auto rules = std::tuple(g.dmgreduction, g.cashinflate);
            Instance* tower = g.buy(family);
            ASSERT_TRUE(tower);
            climb(g, *tower, way);
            EXPECT_EQ(std::pair(tier_of(*tower).place.tier, tier_of(*tower).place.way), std::pair(5, way));
            use_and_sell(g, *tower);

            for (const char* waits_for_the_player : {"Fruit", "Gathering_Hand", "Block", "Amplify_Potion"})
                g.destroy_all(*kind_named(waits_for_the_player));
            // Looks every 150 frames and stops once nothing is left over: at most 16 rounds or
            // 2400 frames, a little more than the longest life.
            for (int n = 0; n <= longest_life && g.census() != before; n += 150) g.run_frames(150);
            EXPECT_EQ(g.census(), before);
            EXPECT_EQ(std::tuple(g.dmgreduction, g.cashinflate), rules);
            EXPECT_NEAR(g.bspeed, 1, 1e-9);
        }
}

}  // namespace
