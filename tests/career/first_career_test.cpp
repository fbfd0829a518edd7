// A whole first evening, played with nothing but presses.
#include "career/shop.h"
#include "core/kinds.h"
#include "screens/hands.h"
#include "screens/views.h"
#include "towers/tower.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

// He builds a tower where it sees most, improves it as far as he may, and then builds the next.
struct Beginner : Hands {
    // Null until the first tower of an evening stands, which is how spend knows that it has to
    // build first.
    const Instance* newest = nullptr;
    int built = 0;

    // Even builds are of DM and odd ones of BM. Too little money returns false before built moves.
    // Otherwise the field is the judge, where the count of Varada has to match built after its
    // step.
    bool build() {
        const FamilyRow& family = row(built % 2 == 0 ? Family::DM : Family::BM);
        if (game.money < family.price) return false;
        const Instance& tile = *best_view(game);
        press_on("Shop_Card", static_cast<double>(family.family));
        press(tile.x + 16, tile.y + 16);
        // Keeps the last one that all() yields, so the tower just built has to come last there.
        for (const Instance& tower : game.all(Varada)) newest = &tower;
        return game.count(Varada) == ++built;
    }

    bool improve() {
        const Kind* before = newest->kind;
        if (game.money < next_tiers(*before)[0].price) return false;
        press(newest->x, newest->y);
        run(2);
        press_on("Deal_Card", 0);
        run(2);
        return newest->kind != before;
    }

    // An improvement he cannot pay for ends the spending, so he keeps his money for it instead of
    // building another tower.
    bool spend() {
        return newest && tier_of(*newest).place.tier + 1 < first_gated_tier ? improve() : build();
    }

    void play_until_it_is_lost(int track) {
        press_on("Play_Button");
        run(10);
        press_on("Track_Card", track);
        press_on("Begin_Button");
        run(2);
        // newest would otherwise still point at a tower of the evening before.
        newest = nullptr, built = 0;
        while (!see("Failure")) {
            while (spend()) {
            }
            press_on("Go");
            // A failed ASSERT returns from this method alone, which is why the test wraps the call
            // in ASSERT_NO_FATAL_FAILURE.
            ASSERT_EQ(game.wavenow, 1) << "wave " << game.wave;
            while (!see("Failure") && (game.wavenow == 1 || game.count(Flonk) > 0)) run(1);
            run(30);
        }
        for (const char* button : {"Way_Out_Button", "Not_Here_Button", "Back_Button"}) press_on(button);
    }
};

// Two evenings have to be enough. Run 0 is played on track 1 and run 1 on track 2, and at run 2
// the ASSERT fails if the ware still cannot be bought.
TEST(FirstCareer, IsPlayedToItsFirstFourthTier) {
    Beginner player;
    const Career& career = player.game.career;
    const std::vector<Ware> all = wares(career);
    const auto wish = std::ranges::find(all, std::string("dart_L2"), &Ware::key);
    for (int run = 0; may_buy(career, *wish) != Answer::yes; run++) {
        ASSERT_LT(run, 2);
        const double rank = career.rank;
        ASSERT_NO_FATAL_FAILURE(player.play_until_it_is_lost(1 + run % 2));
        EXPECT_TRUE(run >= 3 || career.rank > rank) << "run " << run;
    }

    player.press_on("Career_Button");
    player.press_on("Family_Card", static_cast<double>(Family::DM));
    // The card is pressed by its place in wares, so the shop has to show its cards in that same
    // order.
    player.press_on("Ware_Card", static_cast<double>(wish - all.begin()));
    player.press_on("Buy_Button");
    EXPECT_TRUE(career.opens(Family::DM, Side::L, 4));
}

}  // namespace
