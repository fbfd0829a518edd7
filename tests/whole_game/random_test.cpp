// The random player at work. With --gtest_random_seed=N he plays other games.
#include "bosses/kinds.h"
#include "enemies/kinds.h"
#include "screens/offer.h"
#include "screens/widgets.h"
#include "whole_game/inspection.h"
#include "whole_game/popping.h"
#include "whole_game/random_player.h"

#include <gtest/gtest.h>

namespace {

// Games numbered below 1000 share no seed between neighbouring values of N: game 8 with N = 3 gets
// 3008.
std::uint64_t seed_of(int game) { return 1000 * GTEST_FLAG_GET(random_seed) + game; }

// Makes a widget just to read its id, as a mark between those who were there before and those who
// come later.
Id next_id(Game& g) { return g.create(Widget, 0, 0).id; }

void run_undisturbed(Game& g) {
    g.menu = nullptr;
    g.life = 1e9;
    g.run_frame();
}

void run_without_towers(Game& g) {
    static const Kind* const bush = kind_named("Bush");
    for (const Kind* kind : {&Selectable, bush}) g.destroy_all(*kind);
    run_undisturbed(g);
}

// Whoever is about is popped or finds the exit: no tower holds him for ever. Only bosses and their eggs wait
// to be beaten.
void expect_the_wave_to_end(Game& g) {
    constexpr int patience = 15'000;
    const double wave = g.wave;
    const Id latecomers = next_id(g);
    // True while the wave that was at hand at the start still has somebody to send. A `last_wave`
    // of 0 means that there is no last one. Runs with an open gate are left out, and so is a lost
    // game.
    auto is_sending = [&] {
        const SenderRow* rules = rules_of_run(g);
        return rules && rules->send && rules->gate != Gate::open && g.outcome != Outcome::lost &&
               g.wavenow == 1 && g.wave == wave && (rules->last_wave == 0 || wave <= rules->last_wave);
    };
    // Otherwise the next wave could start by itself and the field would never be seen empty.
    g.autostart = 0;
    for (int frames = 0; frames < patience && (g.count(Flonk) > 0 || is_sending()); frames++) {
        if (g.wave == wave) hurry_the_sender(g);
        run_undisturbed(g);
        for (const Kind* kind : {&Bounty, &Flonk_Sac, &Speed_Sac}) g.destroy_all(*kind);
        // Whoever was created after the mark is removed, so what remains to be waited for is the
        // crowd that stood there at the start.
        for (Instance& flonk : g.all(Flonk))
            if (flonk.id > latecomers) g.destroy(flonk);
    }
    EXPECT_FALSE(is_sending());
    for (const Instance& flonk : g.all(Flonk)) ADD_FAILURE() << flonk.kind->name << " holds the wave open";
}

// No shot stays. Fruit, hearts, piles, webs and turrets may stay for longer, but not in heaps.
void expect_the_field_to_empty(Game& g) {
    constexpr int settling = 1000, heap = 150;
    const Id younger = next_id(g);
    // Flonks go before each frame, not after it, so that turrets and the like find nobody to shoot
    // at.
    for (int frames = 0; frames < settling; frames++, run_without_towers(g)) g.destroy_all(Flonk);
    std::map<const Kind*, int> left;
    for (const Instance* it : everybody_in(g)) {
        // Only shots older than the mark count, which have had all 1000 frames to go. A younger
        // one may still be in flight.
        EXPECT_FALSE(g.is(*it, Projectile) && it->id < younger) << it->kind->name << " is left behind";
        left[it->kind]++;
    }
    for (const Kind* ground : {&Block, &Path, &Wall, &Water_Place}) left.erase(ground);
    for (const auto& [kind, amount] : left) EXPECT_LT(amount, heap) << kind->name;
}

// As much of the sandbox, and of runs without bosses, as of those with.
OfferedRun run_for(int game) {
    enum Sort { sandbox, waves, bosses, sorts };
    std::vector<OfferedRun> runs = offered_runs();
    // The remainder by 3 picks the sort, so nine games make three of each: game 5 gives 2, a run
    // with bosses. The dice are seeded from the same number, and the choice repeats with it.
    std::erase_if(runs, [&](const OfferedRun& it) {
        const SenderRow& rules = *find_row<SenderRow>(*it.choice.sent_by);
        return (!rules.send ? sandbox : rules.gate == Gate::all_sent ? bosses : waves) != game % sorts;
    });
    return runs[Dice(seed_of(game)).whole_below(std::ssize(runs))];
}

struct RandomPlay : testing::TestWithParam<int> {
    RandomPlayer player{seed_of(GetParam())};
    Game& g = player.game();
};

TEST_P(RandomPlay, IsNeverTrappedInMenusOrRuns) {
    for (int outings = 0; outings < 3; outings++) {
        player.roam(1200);
        ASSERT_TRUE(player.finds_the_title()) << g.room->name;
    }
}

TEST_P(RandomPlay, LeavesARunThatCanEnd) {
    const OfferedRun run = run_for(GetParam());
    SCOPED_TRACE(run.name);
    player.play(run.choice, 2500);
    EXPECT_TRUE(player.highest_tier >= 3 || g.outcome == Outcome::lost) << "he has lost his way in the shop";
    // The order matters: the wave has to end with his towers still standing, and only then are
    // they taken away to see what they leave behind.
    expect_the_wave_to_end(g);
    expect_the_field_to_empty(g);
    EXPECT_EQ(fault_in_state(g), "");
}

INSTANTIATE_TEST_SUITE_P(Games, RandomPlay, testing::Range(0, 9));

TEST(RandomPlayer, PlaysTheSameGameWithTheSameSeedWhetherOrNotHeLooks) {
    auto game_of = [](std::uint64_t seed, bool looks) {
        RandomPlayer player(seed);
        player.looks = looks;
        player.roam(500);
        player.play(run_for(0).choice, 1000);
        return fingerprint(player.game());
    };
    const std::uint64_t first = game_of(seed_of(0), true);
    // Looking must not change the course of the game. The other seed below shows that the
    // fingerprint does tell games apart.
    EXPECT_EQ(game_of(seed_of(0), false), first);
    EXPECT_NE(game_of(seed_of(1), false), first);
}

}  // namespace
