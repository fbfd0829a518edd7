#include "modes/encounters.h"

#include "run.h"

#include <gtest/gtest.h>

namespace {

TEST(Encounters, TheTrackAndItsTierSayWhoSendsTheWaves) {
    struct Case {
        double track;
        Boss boss;
        double tier;
        std::string sender;
        double wave = 1, money = 750, life = 200;
    };
    const Case cases[] = {{1, Boss::bully, 1, "Bully_Go", 10, 3000},
                          {1, Boss::bully, 7, "Bully_Go5", 10, 3000},
                          {18, Boss::crawler, 3, "Crawler_Go3", 20, 6500},
                          {22, Boss::bully, 3, "Secret_Go"},
                          {16, Boss::worm, 0, "Super_Bounty_Go_I", 1, 1240, 300},
                          {22, Boss::bully, 0, "Go"},
                          {14, Boss::clown, 6, "Go"},
                          {4, Boss::bully, 1, "Go"}};
    for (const Case& it : cases) {
        SCOPED_TRACE(it.track);
        Choice choice{.track = it.track};
        choice.boss_tier[static_cast<int>(it.boss)] = it.tier;
        NewRun g(choice);
        g.run_frame();
        EXPECT_EQ(g.sender().kind->name, it.sender);
        EXPECT_EQ(std::tuple(g.wave, g.money, g.life), std::tuple(it.wave, it.money, it.life));
        EXPECT_EQ(g.count(auto_start_button), 1);
        g.run_frame();
        EXPECT_EQ(g.wavenow, it.sender != "Go");
    }
}

TEST(Encounters, EveryTierHasItsSender) {
    Game g;
    for (g.track = 1; g.track <= 34; g.track++) {
        const Encounter* here = encounter_on(static_cast<int>(g.track));
        for (int tier = 1; here && tier <= here->tiers; tier++) {
            g.boss_tier.fill(tier);
            EXPECT_TRUE(boss_sender(g)) << here->sender << tier;
        }
    }
}

}  // namespace
