/*
 * Checks the table of the ninety standard waves, both as data and by playing it. RunFrom starts a
 * real game at a chosen wave, so the groups in the table can be compared with the flonks that
 * arrive. The other tests use fault_in, wave_of and card_of on the table alone, with small waves
 * made up for the purpose.
 */
#include "career/texts.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "core/track_room.h"
#include "enemies/layers.h"
#include "modes/standard_waves.h"

#include <gtest/gtest.h>

namespace {

using namespace variant;

struct RunFrom : Game {
    // The first frame must run before the press, because the sender is looked up here and has to
    // exist. The wave is set in between, so the press sends that one.
    explicit RunFrom(int number, const Choice& choice = {}) {
        start_run(*this, choice);
        run_frame();
        wave = number;
        press(*this, *first(Go));
    }
};

TEST(Waves, AllNinetySendTheirFlonksAndEndWithinTwoMinutes) {
    ASSERT_EQ(standard_waves().size(), 90);
    for (int number = 1; number <= 90; number++) {
        RunFrom g(number);
        int missing = 0;
        for (const Group& group : standard_waves()[number - 1].groups) missing += group.amount;
        // Two minutes at 30 frames a second, 3600 in all, after which a wave still running is
        // given up and fails the checks.
        for (int frame = 0; frame < 2 * 60 * 30 && g.wavenow == 1; frame++) {
            g.run_frame();
            // Flonks are counted after the frame that brings them and destroyed at once, so none
            // is counted twice and missing must end at exactly 0.
            missing -= g.count(Flonk);
            g.destroy_all(Flonk);
        }
        EXPECT_EQ(missing, 0) << number;
        EXPECT_EQ(g.wave, number + 1);
    }
}

TEST(Waves, AFaultIsNamed) {
    // Ten flonks, 10 frames apart from frame 0, take 90 frames: an end at 100 is late enough, one
    // at 80 is not.
    const Group reds{0, 10, plain, 1, 10};
    const std::pair<Wave, std::string> cases[] = {
        {{{reds}, 100, 10}, ""},
        {{{}, 100, 10}, "it sends nobody"},
        {{{reds}, 0, 10}, "it has no end"},
        {{{reds}, 3601, 10}, "it is longer than two minutes"},
        {{{reds}, 100, 0}, "it pays nothing"},
        {{{reds}, 80, 10}, "group 1 is still coming when the wave ends"},
        {{{reds, {0, 0, plain, 1}}, 100, 10}, "group 2 never comes"},
        {{{{0, 1, plain, 2.3}}, 100, 10}, "group 1 names no flonk"},
        {{{{0, 1, camo, 348}}, 100, 10}, "group 1 names no flonk"},
        {{{{0, 1, shielded, 1, 0, 0}}, 100, 10}, "group 1 has an empty pool"},
    };
    for (const auto& [wave, fault] : cases) EXPECT_EQ(fault_in(wave), fault);
}

TEST(Waves, PayForEveryLayerUntilTheWallOfBricks) {
    // Each pair is a layer code and what one such flonk is worth. Code 5.5 is worth 16, so three
    // of them pay 48.
    const std::pair<double, double> layers[] = {
        {1, 1},    {5, 5},      {1.5, 4},    {2.5, 7},    {3.5, 10},   {4.5, 13},    {5.5, 16},
        {6, 11},   {6.1, 11},   {7, 23},     {8, 47},     {8.5, 142},  {18, 104},    {48, 238},
        {93, 491}, {68.5, 628}, {348, 1252}, {351, 1731}, {593, 4428}, {1248, 4656}, {5248, 17968}};
    for (auto [code, count] : layers) EXPECT_EQ(wave_of({{0, 3, shielded, code}}).cash, 3 * count) << code;
    for (int number = 1; number <= 90; number++) {
        const Wave& wave = standard_waves()[number - 1];
        // Up to wave 37 the cash is at least the number of layers; from 38 on it is less.
        EXPECT_EQ(wave.cash < layers_in(wave.groups), number >= 38) << number;
    }
}

TEST(Waves, EveryCardShowsWhoComesForTheFirstTime) {
    std::vector<int> shown;
    for (int number = 1; number <= 90; number++) {
        if (RunFrom(number).count(Flonks_Indicator) == 0) continue;
        shown.push_back(number);
        const Card& card = *card_of(number);
        // Looks for the first wave with what the card shows: a plain card is matched by its layer,
        // any other by its type. The position counts from 0, hence the 1 added below.
        const auto first = std::ranges::find_if(standard_waves(), [&](const Wave& wave) {
            return std::ranges::any_of(wave.groups, [&](const Group& group) {
                return card.type == plain ? group.layer == card.layer : group.type == card.type;
            });
        });
        EXPECT_EQ(first - standard_waves().begin() + 1, number) << card.text;
        for (const char* language : {"en", "pl"})
            for (const char* part : {"", "_desc"})
                EXPECT_TRUE(has_text(language, card.text + std::string(part))) << card.text;
    }
    EXPECT_EQ(shown, (std::vector{6, 8, 12, 16, 20, 23, 30, 32, 40, 57, 59, 70, 78, 83}));
    // Wave 6 has a card, so its absence here is due to flonkinfo alone.
    EXPECT_EQ(RunFrom(6, {.flonkinfo = 0}).count(Flonks_Indicator), 0);
}

}  // namespace
