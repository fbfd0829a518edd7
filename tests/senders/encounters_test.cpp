/*
 * Plays whole runs, mostly through NewRun, to check what the chosen card brings with it: the
 * values a run starts with, which senders and groups come, when it counts as won and what the
 * career gets for it. Most tests build a run from an Outing's choice, set the wave by hand, run
 * some frames and then read counts, outcome or career. The frames matter, because the senders act
 * only as the run advances. The Outings tests need no run and ask the cards directly with a
 * Career.
 */
#include "bosses/boss.h"
#include "career/progress.h"
#include "career/rewards.h"
#include "challenges/outings.h"
#include "modes/kinds.h"
#include "run.h"
#include "senders/boss_sender.h"
#include "senders/outings.h"
#include "senders/rushes.h"
#include "tracks/track.h"

#include <gtest/gtest.h>
#include <set>

namespace {

// Family values count from 1 and the list from 0, so the family with value 1 gets entry 0. The
// rooms must stand in the order of the enum, since nothing here compares the family of the room
// that is returned.
const Outing& room_for(Family family) { return tower_room_outings()[static_cast<int>(family) - 1]; }

TEST(TowerRooms, TheirTowersStandOnGroundThatSuitsThem) {
    for (const FamilyRow& family : families) {
        const Outing& it = room_for(family.family);
        SCOPED_TRACE(it.text);
        const Track& here = track(static_cast<int>(it.choice.track));
        const std::vector<Point> ground = family.on_water() ? water_places(here) : free_tiles(here);
        for (const Fixture& tower : it.choice.fixtures)
            EXPECT_TRUE(std::ranges::any_of(ground, [&](Point tile) {
                // Tiles are given by their corner and towers by their centre, hence the half tile.
                // The match is exact, so a tower a single pixel off the grid fails as well.
                return tile.x + tile_size / 2 == tower.at.x && tile.y + tile_size / 2 == tower.at.y;
            }));
    }
}

TEST(Rushes, ABossThatIsLeftHoldsTheWinBack) {
    NewRun g(Choice{.track = 16, .sent_by = &Please_No_Bounty_Go_I});
    g.wave = 42;
    g.run_frame();
    ASSERT_EQ(g.count(tDoM), 1);
    g.destroy_all(tDoM);
    g.run_frames(2);
    EXPECT_EQ(g.outcome, Outcome::open);  // its wave is still being sent
    // Created before the wave is ended, so that the end of the wave finds somebody on the field.
    // With no wave being sent any more, its destruction is the one thing that can still turn the
    // outcome.
    Instance& straggler = g.create(Big_Bully_Flonk, 0, 0);
    wave_end(g, 0);
    g.run_frames(2);
    EXPECT_EQ(g.outcome, Outcome::open);
    g.destroy(straggler);
    g.run_frame();
    EXPECT_EQ(g.outcome, Outcome::won);
}

// Behind the last wave, where one of the last is still about.
struct NearlyEndless : NewRun {
    // The Zudo has to be there before the first frame, which otherwise would meet wave 91 with
    // nothing being sent and nobody left. Tests that want the win clear it away with
    // destroy_all(Flonk).
    explicit NearlyEndless(const Choice& choice) : NewRun(choice) {
        create(Mighty_Zudo, 0, 0);
        wave = 91;
        wavenow = 0;
        run_frame();
    }
    // Sets the flag directly instead of answering Freeplay_Ask; the frame after it lets the run
    // change its sender.
    void go_on_for_ever() {
        freeplay = 1;
        run_frame();
    }
};

TEST(Rushes, CanStillBeWonInEndlessPlay) {
    for (const Outing& it : {rush_outings().back(), rush_outings()[1], challenge_outings()[4]}) {
        SCOPED_TRACE(it.text);
        NearlyEndless g(it.choice);
        ASSERT_EQ(g.count(Freeplay_Ask), 1);
        g.go_on_for_ever();
        // The sender must have changed to Freeplay_Go while the run is still undecided; the win
        // may come only from clearing the field below.
        ASSERT_EQ(std::pair(g.sender().kind, g.outcome), std::pair(&Freeplay_Go, Outcome::open));
        g.destroy_all(Flonk);
        g.run_frames(2);
        EXPECT_EQ(g.outcome, Outcome::won);
        // A card with nothing in won has to stay undone even after the win, so this line covers
        // both sorts of card.
        EXPECT_EQ(it.is_done(g.career), bool(it.won));
    }
}

TEST(Rushes, APressForTheSpeedBringsNoOffer) {
    NearlyEndless g(rush_outings().back().choice);
    // The constructor's frame has already brought one offer for this choice, as the test above
    // asserts. It has to go first, or the count below would find it instead of a new one.
    g.destroy_all(Freeplay_Ask);
    g.press_go();
    EXPECT_EQ(g.count(Freeplay_Ask), 0);
}

TEST(Rushes, ThatEndWithTheWavesOfferNoEndlessPlayBeforeTheyAreWon) {
    NearlyEndless g({.track = 16, .sent_by = &Please_No_Bounty_Go_I});
    g.press_go();
    EXPECT_EQ(g.count(Freeplay_Ask), 0);
    g.destroy_all(Flonk);
    g.run_frame();
    EXPECT_EQ(g.count(*kind_named("For_Ever_Button")), 1);
}

TEST(TowerRooms, HaveTheLastWordOnTheOutset) {
    struct Case {
        Family family;
        double wave, money, life, bspeed, bpower;
        int flonks;
    };
    const Case cases[] = {{Family::MV, 10, 35000, 200, 1.16, 0.6, 0},
                          {Family::GG, 20, 2000, 600, 0.6, 0.5, 0},
                          {Family::PM, 15, 9000, 600, 0.8, 1, 3},
                          {Family::DG, 10, 4000, 200, 0.65, 1, 2},
                          {Family::MA, 1, 1240, 600, 0.8, 0.8, 0}};
    for (const Case& it : cases) {
        // No frame is run before the values are read, so all of them, the waiting flonks included,
        // must be in place once the run is constructed.
        NewRun g(room_for(it.family).choice);
        EXPECT_EQ(std::tuple(g.wave, g.money, g.life, g.bspeed, g.bpower, g.count(Flonk)),
                  std::tuple(it.wave, it.money, it.life, it.bspeed, it.bpower, it.flonks));
    }
    // The expected speed is not a fixed number but that of the same flonk under the boss card on
    // track 7. Both runs must have one from the outset, as first is dereferenced without a check.
    NewRun room(room_for(Family::DG).choice), plain(boss_card_on(7)->tiers[0].choice);
    EXPECT_EQ(room.first(Begotten_Flonk_A)->fast, plain.first(Begotten_Flonk_A)->fast);
}

TEST(Outings, PromiseWhatTheNextWinPays) {
    struct Case {
        const char* what;
        const Outing& card;
        // Applies one win to the career, so that next_prize can be asked before and after it. A
        // boss beaten falls from 3 to 0, while the trial in the last row pays 2 again.
        void (*wins)(Career&);
        double before, after;
    };
    const Case cases[] = {
        {"a boss beaten on his own track", challenge_outings()[4], [](Career& it) { pay_bounty(it, 2, 1); },
         3, 0},
        {"a rush", rush_outings()[1], [](Career& it) { complete_mission(it, 8); }, 13, 0},
        {"a trial without a boss", challenge_outings()[0], [](Career& it) { win_challenge(it, 1); }, 2, 2},
    };
    for (const Case& it : cases) {
        Career career;
        EXPECT_EQ(next_prize(it.card, career).QV, it.before) << it.what;
        it.wins(career);
        EXPECT_EQ(next_prize(it.card, career).QV, it.after) << it.what;
    }
}

TEST(Outings, ARaceThatIsWonInOvertimeIsTickedWithoutATime) {
    const Outing& race = challenge_outings().back();
    Career career;
    // A remaining time of -3 lies below zero: the race counts as done, but best_time has nothing
    // to give.
    record_remaining(career, 106, -3);
    EXPECT_TRUE(race.is_done(career));
    EXPECT_FALSE(race.best_time(career));
}

// Also on the next lap.
TEST(TowerRooms, SixBulliesOnOneLaneAreSeenAsSix) {
    NewRun g(room_for(Family::MV).choice);
    g.wave = 20;
    g.press_go();
    for (const double progress : {0.0, 0.999}) {
        // All six are put on the very same spot, so any distance between them afterwards comes
        // from the 20 frames. From 0.999 these frames carry them over the end of the lane.
        for (Instance& bully : g.all(Bounty)) g.put_at(bully, progress);
        g.run_frames(20);
        std::set<std::pair<int, int>> places;
        // Places are rounded to cells of 8 pixels, and the set drops duplicates: x = 101 and x =
        // 103 both give 13, x = 110 gives 14. Six entries therefore need six different cells.
        for (const Instance& it : g.all(Bounty)) places.emplace(std::lround(it.x / 8), std::lround(it.y / 8));
        EXPECT_EQ(places.size(), 6);
    }
}

TEST(Encounters, WavesEarnWagesButSetNoMilestone) {
    NewRun g(boss_card_on(4)->tiers[0].choice);
    g.run_frame();
    EXPECT_EQ(g.wages, 0);  // the payout ahead of the first wave
    g.finish_wave();
    EXPECT_EQ(std::tuple(g.wages, g.career.milestone[4]), std::tuple(wage_for(20), 0));
}

TEST(Encounters, NoPayoutEndsAStunWhereTheDestroyerComes) {
    for (const int track : {20, 17}) {
        NewRun g(boss_card_on(track)->tiers[0].choice);
        Instance& tower = g.create(*kind_named("Dart_Monkey"), 400, 240);
        tower.stun = 500;
        g.run_frame();
        // A stun of 500 cannot run out within one frame, so a zero means that it was cleared. That
        // is expected on track 17 and not on track 20.
        EXPECT_EQ(tower.stun > 0, track == 20);
    }
}

TEST(Encounters, AJeeringCrowdCostsLivesUntilEndlessPlay) {
    // Ten flonks cost nothing, the eleventh makes the crowd cost 0.55 lives within the 40 frames,
    // and the same eleven are free once freeplay is set.
    for (const auto& [flonks, freeplay, lost] : {std::tuple(10, 0, 0.), {11, 0, 0.55}, {11, 1, 0.}}) {
        NewRun g(boss_card_on(9)->tiers[4].choice);
        g.wave = 91;
        g.run_frame();
        g.freeplay = freeplay;
        for (int n = 0; n < flonks; n++) bring(g, *kind_named("Normal_Flonk_Branch"), 1);
        g.run_frames(40);
        EXPECT_DOUBLE_EQ(g.life, 200 - lost);
        EXPECT_EQ(g.wave, 91);
    }
}

TEST(Encounters, ATerribleOneComesBeforeTheCrowdOfItsWave) {
    NewRun g(boss_card_on(9)->tiers[0].choice);
    g.wave = 30;
    g.run_frames(250);
    // After 250 frames the crowd must still be missing; only the later check, 400 frames on, may
    // find more.
    EXPECT_EQ(std::tuple(g.count(Terrible_1), g.count(Flonk)), std::tuple(1, 1));
    g.run_frames(400);
    EXPECT_GT(g.count(Flonk), 1);
}

TEST(Encounters, TheStripShowsWhoComes) {
    NewRun g(room_for(Family::MV).choice);
    int shown = 0;
    // The wave is passed in and g.wave is not yet set, so the preview has to work from its
    // argument. Entries without a kind bring nobody and add 0.
    for (const Group& it : rules_of_run(g)->shown.coming(g, 20)) shown += it.kind ? it.amount : 0;
    g.wave = 20;
    g.run_frames(3);
    EXPECT_EQ(shown, 6);
    EXPECT_EQ(g.count(Bounty), shown);
}

}  // namespace
