/*
 * Checks the bookkeeping that outlasts a run: what bounties, missions, records and ranks add to a
 * career, and what the shop then takes for it. The early tests call the reward and shop functions
 * directly on small careers. The last one lets a simulated player earn through those same reward
 * functions for many hours and sets his income against the sum of the shop's prices. It guards the
 * balance of the whole, so a change to waves, experience, rewards or prices can move it.
 */
#include "career/progress.h"
#include "career/rewards.h"
#include "career/shop.h"
#include "modes/standard_waves.h"
#include "screens/full_career.h"
#include "towers/tower.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <numeric>

namespace {

TEST(Rewards, AreMeasuredAgainstWhatWasPaidBefore) {
    struct Case {
        const char* what;
        std::function<void(Career&)> win;
        double QV, monkeymoney;  // earned by it, after all the cases above
    };
    const Case cases[] = {
        {"fourth bully", [](Career& c) { pay_bounty(c, 1, 4); }, 5, 500},
        {"again", [](Career& c) { pay_bounty(c, 1, 4); }, 0, 0},
        {"third bully after the fourth", [](Career& c) { pay_bounty(c, 1, 3); }, 0, 0},
        {"a horror worth less", [](Career& c) { pay_bounty(c, 3, 1, 3); }, 3, 300},
        {"destroyer's second phase before its first", [](Career& c) { destroyer_step(c); }, 0, 0},
        {"destroyer", [](Career& c) { pay_bounty(c, 11, 1); }, 4, 400},
        {"its steps",
         [](Career& c) {
             // Five calls, but only tiers two to four are left to pay, 18 QV together. The calls
             // beyond the fourth add nothing, and the bounty ends at 4.
             for (int i = 0; i < 5; i++) destroyer_step(c);
         },
         18, 1800},
        {"prison", [](Career& c) { complete_mission(c, 7); }, 11, 330},
        {"prison again", [](Career& c) { complete_mission(c, 7); }, 0, 0},
        {"the moon's second before its first", [](Career& c) { complete_mission(c, 12, 2); }, 0, 0},
        {"the moon in order",
         [](Career& c) {
             for (int i : {1, 2, 3}) complete_mission(c, 12, i);
         },
         120, 3600},
        {"the harder rush", [](Career& c) { complete_mission(c, 11, 4); }, 40, 1200},
        {"the easier one after it", [](Career& c) { complete_mission(c, 11, 1); }, 0, 0},
    };
    // One career goes through all the cases, so their order is part of the test: the third bully
    // pays nothing because the fourth stands above it.
    Career career;
    for (const Case& it : cases) {
        const Purse before = career;
        it.win(career);
        EXPECT_EQ(career.QV - before.QV, it.QV) << it.what;
        EXPECT_EQ(career.monkeymoney - before.monkeymoney, it.monkeymoney) << it.what;
    }
    EXPECT_EQ(career.bounty[11], 4);
    EXPECT_EQ(career.specialmission[11], 4);
}

TEST(Rewards, RecordsBelongToTheChosenTrackAndOnlyImprove) {
    Game g;
    g.trackselect = 34;
    for (double wave : {60, 95, 93}) {
        g.wave = wave;
        record_best_wave(g);
    }
    for (double time : {10000, 700, 800}) {
        g.time = time;
        record_best_time(g);
    }
    for (double points : {500, 300}) {
        g.points = points;
        earn_wave(g, g.career.milestone);
    }
    EXPECT_EQ(g.career.score[34], 500);
    // Wave 95 is stored as 5, and the 93 that came after it does not lower the record.
    EXPECT_EQ(g.career.bestwave[34], 5);
    // For time less is better, so 700 replaces 10000 and 800 changes nothing. Time remaining,
    // further down, works the other way round and keeps 40.
    EXPECT_EQ(g.career.time[34], 700);
    g.trackselect = 0;
    // This has only to return, as no expectation looks at track 0.
    record_best_wave(g);
    for (double left : {-2, 40, 25}) record_remaining(g.career, 101, left);
    EXPECT_EQ(g.career.time_challenge[101], 40);
    g.career.counter(Family::DM, Side::M) = 12;
    for (const char* room : {"Farm_Challenge", "Dart_Challenge"}) raise_special_counter(g.career, room);
    EXPECT_EQ(g.career.counter(Family::BT, Side::M), 11);
    // Winning the challenge lifts a counter to 11, as for BT, but leaves one that is already
    // higher where it is.
    EXPECT_EQ(g.career.counter(Family::DM, Side::M), 12);
}

TEST(Ranks, EachPaysHoweverManyComeAtOnce) {
    Game g;
    g.career.XP = experience_for(10);
    finish_run(g);
    // Totals of the purse, including whatever a new career starts with.
    EXPECT_EQ(std::pair(g.career.monkeymoney, g.career.QV), std::pair(200., 15.));
}

// The key has to be among the wares. The result refers into the given vector, which must therefore
// outlive it; the tests keep theirs in a local.
const Ware& tier(const std::vector<Ware>& wares, const char* key) {
    return *std::ranges::find(wares, std::string(key), &Ware::key);
}

TEST(CareerShop, OpensTheTiersOfAPathInOrder) {
    Game g;
    g.career.monkeymoney = 800;
    // Taken once and used across the purchases: may_buy judges by the career it is given, so its
    // answers change while this list stays the same.
    const auto all = wares(g.career);
    const Ware &fourth = tier(all, "dart_L2"), &fifth = tier(all, "dart_L3");
    EXPECT_EQ(may_buy(g.career, fifth), Answer::tier_before);
    EXPECT_FALSE(buy(g, fifth));
    ASSERT_TRUE(buy(g, fourth));
    EXPECT_TRUE(g.career.opens(Family::DM, Side::L, 4));
    EXPECT_EQ(g.career.monkeymoney, 800 - fourth.monkeymoney);
    // For the same base price of 500, a career that has bought a tier is asked for more than a new
    // one.
    EXPECT_GT(unlock_price(g.career, 500), unlock_price(Career{}, 500));
    EXPECT_EQ(may_buy(g.career, fourth), Answer::owned);
    EXPECT_TRUE(buy(g, fifth));
    EXPECT_EQ(may_buy(g.career, tier(all, "dart_M2")), Answer::monkeymoney);
}

TEST(CareerShop, SellsTheSpecialPathOnceItsChallengeIsWon) {
    Game g;
    // The list is made anew at each call, since winning the challenge changes what is on it.
    auto sold = [&] { return std::ranges::count(wares(g.career), std::string("dart_R2+"), &Ware::key); };
    EXPECT_EQ(sold(), 0);
    raise_special_counter(g.career, "Dart_Challenge");
    ASSERT_EQ(sold(), 1);
    const auto all = wares(g.career);
    EXPECT_EQ(may_buy(g.career, tier(all, "dart_M2")), Answer::owned);
    EXPECT_EQ(may_buy(g.career, tier(all, "dart_R2+")), Answer::QV);
    g.career.QV = 100;
    EXPECT_TRUE(buy(g, tier(all, "dart_R2+")));
    EXPECT_TRUE(buy(g, tier(all, "dart_R3+")));
    EXPECT_EQ(g.career.QV, 100 - tier(all, "dart_R2+").QV - tier(all, "dart_R3+").QV);
    // The challenge sets the counter to 11, and each of the two special tiers adds one.
    EXPECT_EQ(g.career.counter(Family::DM, Side::M), 13);
}

TEST(CareerShop, AgentsAreBoughtOneByOne) {
    Game g;
    const Ware sprinkler{.sort = Ware::agent, .key = "agent_103", .monkeymoney = 60, .number = 103};
    for (int tries = 0; tries < 4; tries++) buy(g, sprinkler);
    // Two at 60 leave 30, too little for a third, so the last two tries are refused.
    EXPECT_EQ(g.career.agents[103], 2);
    EXPECT_EQ(g.career.monkeymoney, 30);
}

TEST(CareerShop, OneHatIsWornAtATime) {
    Game g;
    g.career.goodies[2] = g.career.goodies[4] = g.career.goodies[7] = 1;
    // Putting on 4 takes off 2, while 7 is no hat and stays on. Switching 4 once more takes it off
    // again.
    for (int goodie : {2, 7, 4}) switch_goodie(g, goodie);
    EXPECT_FALSE(g.career.uses(2));
    EXPECT_TRUE(g.career.uses(4));
    EXPECT_TRUE(g.career.uses(7));
    switch_goodie(g, 4);
    switch_goodie(g, 5);  // never bought
    EXPECT_FALSE(g.career.uses(4) || g.career.uses(5));
}

// A player who gets better. His first runs end around wave 38; after thirty hours he wins on easy tracks.
// From the tenth hour on he also fights bosses, one every two hours.
struct Player {
    Game g;
    double hours = 0;
    int runs = 0, bosses = 0;

    // Flat at wave 38 for three hours, then a straight climb of 57 waves over 27 hours: 66.5 at
    // hour 16.5, and 95 from hour 30 on.
    double reach() const { return 38 + std::clamp((hours - 3) / 27, 0.0, 1.0) * 57; }
    double speed() const { return hours < 5 ? 1 : hours < 20 ? 1.5 : 2; }  // with his pauses

    void pass(int wave) {
        constexpr double to_clear = 400, hour = 30 * 3600, most_pops = 6000;  // the rest is armour
        const Wave& sent = standard_waves()[wave - 1];
        g.wave = wave + 1;
        earn_wave(g, g.career.milestone);
        // Layers above 6000 bring no experience here, and each rank adds 2.5 percent: at rank 10 a
        // full wave gives 7500.
        g.gain_XP(std::min(layers_in(sent.groups), most_pops) * (1 + 0.025 * g.career.rank));
        // Frames become hours at 30 a second. A wave that ends at frame 1400 takes 1800 frames
        // with clearing, one minute at speed 1 and 40 seconds at 1.5.
        hours += (sent.end + to_clear) / speed() / hour;
    }
    void fight_a_boss() {
        // Goes through bosses 1 to 14 at tier one before tier two begins, so the fifteenth fight
        // is boss 1 at tier two. This keeps the tiers of a boss in order.
        pay_bounty(g.career, bosses % 14 + 1, bosses / 14 + 1);
        g.career.QV += 6;  // and a time trial in between
        g.career.monkeymoney += 300;
        // Missions 7 to 10 come in turn at every tenth fight. After the fourth they repeat, and a
        // mission won before pays nothing.
        if (bosses % 10 == 0) complete_mission(g.career, 7 + bosses / 10 % 4);
        bosses++;
        hours += 0.75;
    }
    void play() {
        g.trackselect = runs++ % (hours < 10 ? 3 : 34) + 1;
        const int last = int(std::min(90.0, reach() * (1 - g.trackselect / 100)));
        for (int wave = 1; wave <= last; wave++) pass(wave);
        finish_run(g);
        // At most one fight follows a run. With three bosses beaten the next waits until hour 16
        // has passed, and after 56 there are none left.
        if (hours > 10 + 2 * bosses && bosses < 14 * 4) fight_a_boss();
    }
};

// Of the tiers that the career sells. The host of a special path comes free with its challenge.
std::vector<double> prices(double (*price)(double), bool special) {
    std::vector<double> all;
    for (const Ware& it : wares(full_career())) {
        if (it.sort != Ware::tier) continue;
        const TowerRow& tier = tier_of(*it.tower);
        const bool on_host_path = tier.place.side() == row(tier.place.family).special;
        // Both conditions must agree with special: either special tiers on the host's side, or
        // ordinary ones off it. Ordinary tiers on the host's side are left out of both sums.
        if (tier.place.special() == special && on_host_path == special) all.push_back(price(tier.price));
    }
    return all;
}
double sum(const std::vector<double>& all) { return std::accumulate(all.begin(), all.end(), 0.0); }

TEST(CareerShop, TheFirstTierTakesAnEveningAndAllOfThemAWinter) {
    Player player;
    const Career& career = player.g.career;
    for (int run = 0; run < 4; run++) {
        const double rank = career.rank;
        player.play();
        EXPECT_GT(career.rank, rank) << "run " << run;
    }
    const auto normal = prices(unlock_price, false);
    // The lambda passes the base price through unchanged, since unlock_price on the next line has
    // yet to work on it.
    const double cheapest = std::ranges::min(prices([](double price) { return price; }, false));
    EXPECT_GE(career.monkeymoney, unlock_price(career, cheapest)) << "after " << player.hours << " hours";
    while (career.monkeymoney < sum(normal) && player.hours < 1000) player.play();
    // He never buys anything, so his purse is his whole income and prices do not climb meanwhile.
    // The loop's limit of 1000 hours ends it if that income falls short for good.
    EXPECT_NEAR(player.hours, 115, 10);
    EXPECT_NEAR(career.QV / sum(prices(special_price, true)), 1.2, 0.2);  // the rest buys hats
}

}  // namespace
