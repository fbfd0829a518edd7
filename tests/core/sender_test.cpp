// The one machine behind all senders, tried with rows that differ from the standard game's.
#include "bosses/kinds.h"
#include "core/lanes.h"
#include "core/panels.h"
#include "enemies/kinds.h"
#include "run.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>

namespace {

// Every wave is five flonks, stronger every five waves, and is worth 101.
void send_next(Game& g, Instance& sender, std::size_t moment) {
    // Moments count from 0: 0 to 4 each create a flonk, and 5, the last entry of the timeline,
    // ends the wave and names its worth.
    if (moment == 5) return wave_end(g, 101);
    Instance& flonk = g.create(Normal_Flonk_Branch, sender.x, sender.y);
    // Rounding up keeps waves 1 to 5 at layer 1; wave 6 is the first with 2, and wave 20 has 4.
    flonk.flonklayer = flonk.flonkmaxlayer = std::ceil(g.wave / 5);
}
const Timeline five{{0, 10, 20, 30, 40, 50}, send_next};

void send_five(Game& g, Instance& sender, Start) { g.play(sender, five); }

const SenderRow short_game{
    .send = send_five,
    .last_wave = 20,
    .payout = {pay_wave_cash, pay_bonus_cash, score_wave, pay_last_wave},
    .won = all_beaten,
};
const Kind Test_Short_Game = sender("Test_Short_Game", short_game);

// Before every wave the player buys a dart monkey at the roadside, if he can.
auto play_short_game(std::uint64_t seed) {
    NewRun g(Test_Short_Game, {}, seed);
    while (g.outcome == Outcome::open) {
        // The point comes from the game's own seeded dice, so the same seed buys the same towers
        // in the same places. The braces also fix the order of the two draws, x before y, which a
        // plain argument list would leave open.
        const Instance& road = *g.nearest(Path, {g.dice.between(64, 400), g.dice.below(480)});
        // With less than 200 nothing is chosen, and the tap below buys nothing.
        g.towerselect = g.money >= 200 ? static_cast<int>(Family::DM) : 0;
        g.tap(*g.nearest(Block, {road.x, road.y}));
        g.press_go();
        // Waits for the payout of the wave. The outcome is asked as well, because a run that ends
        // may never get to another payout.
        while (own<Sending>(g.sender()).afterwave == Sending::unpaid && g.outcome == Outcome::open)
            g.run_frame();
    }
    EXPECT_EQ(g.outcome, Outcome::won);
    EXPECT_EQ(g.wave, 21);
    // What was spent on towers is added back at 200 each, so the sum does not depend on where or
    // when they were bought: 750 at the start, 101 for each of twenty waves, and bonuses of 1 + 2
    // + ... + 20 = 210.
    EXPECT_EQ(g.money + 200 * g.count(Dart_Monkey), 750 + 20 * 101 + 210);
    return std::tuple(g.frame, g.points, g.life, g.career.XP);
}

TEST(Senders, TwentyWavesAreWonAlikeWithTheSameSeed) {
    const auto first = play_short_game(7);
    EXPECT_EQ(play_short_game(7), first);
    // Another seed has to end differently, or the equality above would say nothing about the dice.
    EXPECT_NE(play_short_game(8), first);
}

// Starts at its own last wave, 75, so that a single wave passes through the payout rules with
// factors that all differ from 1 except bonus_share.
const SenderRow hard_game{
    .outset = {.money = 900, .wave = 75, .toughness = 1.1, .income = 0.5, .points = 1.5},
    .fixtures = {{&Tack_Shooter, {300, 200}}},
    .trigger = Trigger::press,
    .send = send_five,
    .last_wave = 75,
    .payout = {pay_wave_cash, pay_bonus_cash, pay_last_wave},
    .cash_factor = 1.6,
    .bonus_share = 1,
};
const Kind Test_Hard_Game = sender("Test_Hard_Game", hard_game);

TEST(Senders, BeginAndPayWithTheNumbersOfTheirRow) {
    NewRun g(Test_Hard_Game, {.strongerflonks = 1, .pointmultiplier = 2, .wealthiness = 1});
    EXPECT_NEAR(g.bpower, 1.1 + 1.0 / 3, 1e-9);
    ASSERT_EQ(g.count(Tack_Shooter), 1);
    // The tower goes before the wave begins, so its shots have no part in the sums below.
    g.destroy_all(Tack_Shooter);
    g.press_go();
    g.finish_wave();
    // A worth of 101 at an income of 0.5 comes to 51, which cash_factor raises to 81.6. The bonus
    // for wave 75 is added without that factor.
    EXPECT_NEAR(g.money, 900 + 1.6 * 51 + 1.6 * 20 + 75, 1e-9);
    EXPECT_EQ(g.points, 15'000);
    EXPECT_EQ(g.career.XP, 15'000);
    // The row names no rule for winning, so no victory follows although its last wave is over.
    EXPECT_EQ(g.count(Victory), 0);
}

// With Gate::all_sent the next wave begins once the last has been sent, whether or not its flonks
// are still about. That is why the test below never presses go.
const SenderRow boss_game{
    .gate = Gate::all_sent,
    .send = send_five,
    .bosses = {{.wave = 3, .beside = &Lead_Flonk_Branch, .amount = 2, .layer = 4}},
    .last_wave = 20,
    .payout = {wear_down_lives},
};
const Kind Test_Boss_Game = sender("Test_Boss_Game", boss_game);

TEST(Senders, BackToBackTheyWaitForNobodyAndBringTheirBosses) {
    NewRun g(Test_Boss_Game, {.noliveslost = 1});
    g.life = 200;
    while (g.wave < 4) g.run_frame();
    EXPECT_EQ(g.wavenow, 1);
    EXPECT_EQ(g.life, 176);  // four payouts: one is ahead of the first wave
    // Three waves of five; the counter reaches 4 before the fourth has sent anything.
    EXPECT_EQ(g.count(Normal_Flonk_Branch), 15);
    ASSERT_EQ(g.count(Lead_Flonk_Branch), 2);
    EXPECT_EQ(g.first(Lead_Flonk_Branch)->flonklayer, 4);
}

const SenderRow race{
    .speeds = {},
    .gate = Gate::open,
    .send =
        [](Game& g, Instance&, Start) {
            g.create(Normal_Flonk_Branch, 0, 0).flonklayer = 1;
            // The send function has no timeline and does not call wave_end, so it moves the
            // counter on itself.
            g.wave += 1;
        },
    .last_wave = 3,
    .won = all_beaten,
    .reward = [](Game& g, Instance&) { g.money += 100; },
};
const Kind Test_Race = sender("Test_Race", race);

TEST(Senders, InARaceEveryPressSendsAWaveAndTheWinPaysOnce) {
    NewRun g(Test_Race);
    // Two presses more than the race has waves; they must send nothing, and with no speeds in the
    // row they must not change the pace either.
    for (int n = 0; n < 5; n++) g.press_go();
    EXPECT_EQ(g.count(Flonk), 3);
    EXPECT_EQ(g.room_speed, 30);
    EXPECT_EQ(g.count(auto_start_button) + g.count(Freeplay_Ask) + g.count(Victory), 0);
    g.destroy_all(Flonk);
    g.run_frames(5);
    EXPECT_EQ(g.count(Victory), 1);
    // 750 and one reward of 100, although the field stays empty for several frames after the win.
    EXPECT_EQ(g.money, 850);
}

TEST(Senders, AWaveThatIsOverIsPaidBeforeAPressStartsTheNext) {
    NewRun g(Test_Short_Game);
    g.press_go();
    while (g.wavenow == 1) g.run_frame();
    g.destroy_all(Flonk);
    // Pressed without a frame in between, so the payment has to happen inside the press: 101 for
    // wave 1 and its bonus of 1.
    g.press_go();
    EXPECT_EQ(g.money, 750 + 101 + 1);
    EXPECT_EQ(g.wavenow, 1);
}

TEST(Senders, InterestGrowsWithTheTownsUpToItsCap) {
    struct Case {
        double towns, before, after;
    };
    // Each town adds 3 percent: two make 1010 into 1070.6, which is paid as 1071. One town on
    // 400,000 would bring 12,000 but is held to 10,000. Debts grow too, and without towns the
    // money is not even rounded.
    for (auto [towns, before, after] : std::initializer_list<Case>{{0, 1000.5, 1000.5},
                                                                   {2, 1010, 1071},
                                                                   {1, 300'000, 309'000},
                                                                   {1, 400'000, 410'000},
                                                                   {1, -100, -103}}) {
        NewRun g;
        g.cashinflate = towns;
        g.money = before;
        pay_interest(g, g.sender());
        EXPECT_EQ(g.money, after) << before;
    }
}

TEST(Senders, EveryFifthWaveIsSkippedButNoneOfTheLastThree) {
    struct Case {
        double waveskip, wave, skips;
    };
    for (auto [waveskip, wave, skips] : std::initializer_list<Case>{{1, 87, 200}, {1, 88, 0}, {0, 11, 0}}) {
        NewRun g({.waveskip = waveskip});
        double skipped = 0;
        for (int n = 0; n < 1000; n++) {
            // Set back before each try, since a skip moves the counter on and later tries would
            // start from another wave.
            g.wave = wave;
            skip_wave(g, g.sender());
            skipped += g.wave - wave;
        }
        // One in five of 1000 tries is 200, give or take 40. Where no skip is expected the
        // tolerance is 0 as well, so a single one fails the test.
        EXPECT_NEAR(skipped, skips, skips / 5) << wave;
    }
}

TEST(Senders, AnEarlyWinPaysTheRewardAndOffersNoEndlessPlay) {
    for (auto [wins, button] :
         {std::pair<void (*)(Game&), const char*>{win, "Play_Again_Button"}, {win_early, "Play_On_Button"}}) {
        NewRun g(Test_Race);
        wins(g);
        // The second call must change nothing: one reward, 750 + 100, and one button.
        wins(g);
        EXPECT_EQ(g.money, 850);
        EXPECT_EQ(g.count(*kind_named(button)), 1);
        EXPECT_EQ(g.count(*kind_named("For_Ever_Button")), 0);
    }
}

TEST(Runs, KeepTheirRoomSenderAndTowersWhenTheyBeginAgain) {
    NewRun g({.room_name = "Cellar", .sent_by = &Test_Race, .fixtures = {{&Tack_Shooter, {300, 200}}}});
    start_again(g);
    g.run_frame();
    EXPECT_EQ(g.room_name, "Cellar");
    EXPECT_EQ(g.sender().kind, &Test_Race);
    // The fixture is set up again by the restart; a 2 would mean that the old one had been carried
    // over too.
    EXPECT_EQ(g.count(Tack_Shooter), 1);
}

TEST(Senders, APressStartsNoWaveWhileFlonksOfTheLastAreAbout) {
    NewRun g(Test_Short_Game);
    g.press_go();
    while (g.wavenow == 1) g.run_frame();
    ASSERT_GT(g.count(Flonk), 0);
    g.press_go();
    EXPECT_EQ(g.wavenow, 0);
    // The counter already stands at the coming wave, but wavenow at 0 shows that it has not begun.
    EXPECT_EQ(g.wave, 2);
}

TEST(Senders, LeadStragglersToTheExitThreeMinutesBehindTheLastOfAWave) {
    for (const Kind* kind : {&Test_Short_Game, &Test_Boss_Game, &Test_Race}) {
        SCOPED_TRACE(kind->name);
        NewRun g(*kind);
        g.wave = rules_of_run(g)->last_wave;
        g.press_go();
        int behind = 0;
        for (int about = 1; about > 0 && behind < 10'000; behind++) {
            // Renewed before each frame, so the flonks do not find the way out by themselves
            // before they are led.
            for (Instance& flonk : g.all(Flonk)) flonk.distraction = 1;
            g.run_frame();
            // Starts the clock again whenever the number grows, so it runs from the last flonk of
            // the wave and not from the first.
            if (g.count(Flonk) > about) behind = 0;
            about = g.count(Flonk);
        }
        // Three minutes are 3 * 60 * 30 = 5400 frames. The upper bound allows one more frame for
        // each unit of the lane's length, and 20 to spare.
        EXPECT_GT(behind, 5400);
        EXPECT_LT(behind, 5400 + lane_route(g, 0)->length() + 20);
        EXPECT_LT(g.life, 200);
    }
}

TEST(Senders, LeadNoBossToTheExit) {
    NewRun g;
    Instance& boss = g.create(Big_Bully_Flonk, 0, 0);
    // Far more than 5400 frames ago, so stragglers would be led out from the first frame on.
    own<Sending>(g.sender()).last_sent = -1e5;
    // The boss is kept from walking by itself, so any progress would come from being led.
    for (int n = 0; n < 100; n++, g.run_frame()) boss.fast = 0;
    EXPECT_EQ(boss.progress, 0);
}

TEST(Runs, ThatAreLostEarnNothingMore) {
    NewRun g;
    lose(g);
    // Read after the loss, so whatever losing does to it stays out of the comparison.
    const double XP = g.career.XP;
    g.gain_XP(100);
    EXPECT_EQ(g.career.XP, XP);
}

TEST(Senders, EveryWaveTakesTheNextOfFourLanes) {
    NewRun g(Test_Short_Game);
    for (double lane : {1, 2, 3, 4, 1}) {
        g.press_go();
        EXPECT_EQ(g.cycle, lane);
        g.finish_wave();
    }
}

}  // namespace
