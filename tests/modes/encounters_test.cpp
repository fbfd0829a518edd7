/*
 * Checks which sender a run gets from its track and the boss tiers in its Choice. One test starts
 * whole runs and looks at the sender after the first frame and at the wave after the second; the
 * other asks boss_sender directly for each tier on the boss cards.
 */
#include "modes/encounters.h"

#include "run.h"
#include "senders/outings.h"

#include <gtest/gtest.h>

namespace {

TEST(Encounters, TheTrackAndItsTierSayWhoSendsTheWaves) {
    struct Case {
        double track;
        Boss boss;
        double tier;
        std::string sender;
        // The defaults are those of a standard game, so a case names these values only where the
        // encounter changes them.
        double wave = 1, money = 750, life = 200;
    };
    const char* last_bully = boss_card_on(1)->tiers.back().choice.sent_by->name;
    // A tier counts only for the boss of that track: tier 1 of the bully on track 4 leaves the
    // plain Go. The worm's track 16 brings its own sender even at tier 0.
    const Case cases[] = {{1, Boss::bully, 1, "Bully_Go", 10, 3000},
                          {1, Boss::bully, 7, last_bully, 10, 3000},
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
        // An encounter has begun its wave by the second frame without a press, while Go still
        // waits for one.
        EXPECT_EQ(g.wavenow, it.sender != "Go");
    }
}

TEST(Encounters, ATierIsPlayedByTheSenderOnItsCard) {
    for (const BossCard& card : boss_cards())
        for (const Outing& tier : card.tiers) {
            if (!encounter_on(card.track)) continue;
            Game g;
            g.track = card.track;
            g.boss_tier = tier.choice.boss_tier;
            EXPECT_EQ(boss_sender(g), tier.choice.sent_by) << tier.text;
        }
}

}  // namespace
