// Every run that the menus offer, from its first wave to its panel and on into the career's file.
#include "career/progress.h"
#include "career/saves.h"
#include "career/texts.h"
#include "challenges/kinds.h"
#include "challenges/outings.h"
#include "core/track_room.h"
#include "folder.h"
#include "modes/kinds.h"
#include "screens/hands.h"
#include "screens/kinds.h"
#include "screens/offer.h"
#include "senders/outings.h"
#include "senders/rushes.h"
#include "whole_game/inspection.h"
#include "whole_game/popping.h"

#include <gtest/gtest.h>

namespace {

constexpr int prison = 16, destroyer = 20, moon = 25, party = 26;  // tracks
constexpr int patience = 30'000;                                   // frames

struct WholeRuns : testing::Test, Hands {
    WholeRuns() {
        open_saves(g, folder.path);
        forget_all_wins();
    }

    // Read back from the folder and not from `g.career`, so that the tests see what was really
    // saved.
    Career on_file() { return bettersave.read(folder.get(bettersave.file)).career; }

    void begin(const Choice& choice) {
        // Has to be taken before the run starts, as `expect_paid` measures what was earned against
        // it.
        start = g.career;
        wages = 0;
        start_run(g, choice);
        run(1);
    }

    // With an open gate, waves are called without waiting for the track to clear, but the last is
    // held until the clock is down to 240: with 300 left he waits. With `clear_track` he calls as
    // soon as the track is cleared. Under other gates he presses nothing.
    bool wants_a_wave() const {
        constexpr double best_paid = 240;  // seconds left: a race pays less to whoever is faster
        const SenderRow& rules = *rules_of_run(g);
        if (rules.gate == Gate::open) return g.wave < rules.last_wave || g.time <= best_paid;
        return rules.gate == Gate::clear_track && cleared(g);
    }

    void play_a_frame(bool pops) {
        const double owed = g.wages;
        if (g.room == &Vek_Transition) return press_on("Vek_Prompt");
        if (wants_a_wave()) {
            const Point go = outline(*g.first(Wave_Sender)).centre;
            g.send({Input::press, go.x, go.y});
            g.send({Input::release, go.x, go.y});
        }
        hurry_the_sender(g);
        run(1);
        if (pops) pop_everybody(g);
        // Counts growth only. From 10 to 25 adds 15, while a fall to 0 is a payout and adds
        // nothing.
        wages += std::max(0.0, g.wages - owed);  // the moon and Vek pay theirs apart
    }

    void play_to_the_end(bool pops) {
        // The passage to Vek counts as part of the run, whatever the outcome says meanwhile.
        auto goes_on = [&] { return g.outcome == Outcome::open || g.room == &Vek_Transition; };
        for (int frames = 0; frames < patience && goes_on(); frames++) play_a_frame(pops);
    }

    // Whoever else falls behind the panel brings neither another one nor more pay.
    void expect_all_settled(const Kind& panel) {
        // The file is read first, then 20 more frames pass. Both the number of panels and the
        // purse in memory must still agree with that moment.
        const Career settled = on_file();
        for (int frames = 0; frames < 20; frames++, run(1)) pop_everybody(g);
        EXPECT_EQ(g.count(panel), 1);
        EXPECT_EQ(g.count(Victory) + g.count(Failure) + g.count(Freeplay_Ask), 1);
        EXPECT_EQ(std::pair(g.career.QV, g.career.monkeymoney), std::pair(settled.QV, settled.monkeymoney));
        EXPECT_EQ(fault_in_state(g) + fault_in_picture(g), "");
    }

    void expect_paid(const Outing::Prize& prize) {
        // A wage that is earned and paid out within one frame never shows in the difference that
        // `play_a_frame` takes. That is why the money is checked against a range, while QV must
        // match exactly.
        const double last_wage = 2 * wage_for(90) + 1;  // it comes and is paid out within one frame
        const Career career = on_file();
        EXPECT_EQ(career.QV - start.QV, prize.QV);
        EXPECT_GE(career.monkeymoney - start.monkeymoney, prize.monkeymoney);
        EXPECT_LE(career.monkeymoney - start.monkeymoney, prize.monkeymoney + wages + last_wage);
    }

    void win(const Choice& choice, const Outing::Prize& prize) {
        begin(choice);
        play_to_the_end(true);
        // A failed ASSERT leaves only this helper, so the calling test goes on with its next run.
        ASSERT_EQ(g.outcome, Outcome::won) << "in wave " << g.wave;
        expect_all_settled(Victory);
        expect_paid(prize);
    }

    void forget_all_wins() {
        g.career = {};
        g.career.rank = 1000;  // no promotion adds to the purse
        // Saved at once, so that file and memory start out alike.
        save_career(g);
    }

    void win(const Outing& it) {
        EXPECT_FALSE(it.is_done(on_file()));
        win(it.choice, it.reward);
        // An outing without `won` has nothing to tick and must stay undone even after a victory.
        EXPECT_EQ(it.is_done(on_file()), bool(it.won));
    }

    Folder folder;
    Game& g = game;
    Career start;
    double wages = 0;  // that the waves have earned beside the reward
};

void expect_told(const std::string& key) {
    for (const char* language : {"en", "pl"}) EXPECT_TRUE(has_text(language, key)) << key << ' ' << language;
}

void expect_told_with_rule(const std::string& key) { expect_told(key), expect_told(key + "_rule"); }

// --- modes

struct ModeRuns : WholeRuns, testing::WithParamInterface<int> {};

TEST_P(ModeRuns, EachKeepsItsOwnRecord) {
    const int track = GetParam();
    for (const WayToPlay& way : ways_on(track)) {
        // A mode without a last wave cannot be won, and bosses have tests of their own.
        if (way.boss || way.mode.last_wave() == 0) continue;
        SCOPED_TRACE(way.text);
        EXPECT_FALSE(record_of(on_file(), way.mode, track).won);
        win(way.choice({}), way.mode.time ? Outing::Prize{10, 500} : Outing::Prize{});
        EXPECT_TRUE(record_of(on_file(), way.mode, track).won);
    }
}

INSTANTIATE_TEST_SUITE_P(Tracks, ModeRuns, testing::Values(1, 10, 34), testing::PrintToStringParamName());

// --- bosses

struct BossRuns : WholeRuns, testing::WithParamInterface<int> {};

TEST_P(BossRuns, TiersOpenInTheirOrderAndEachPaysOnce) {
    const int track = GetParam();
    const std::span<const WayToPlay> tiers = tiers_on(track);
    expect_told_with_rule(tiers.front().text);
    for (const WayToPlay& tier : tiers) {
        SCOPED_TRACE(tier.plain.sent_by->name);
        expect_told(tier.boss->text);
        // The tiers lie in one span, so comparing addresses compares their order: while the second
        // is being tried, the first two are open and the third is closed. Wins are not forgotten
        // in between, since each is what opens the next.
        for (const WayToPlay& other : tiers) EXPECT_EQ(other.is_open(g.career), &other <= &tier);
        EXPECT_FALSE(vek_outing().is_open(g.career));
        EXPECT_GT(tier.boss->reward.QV, 0);
        win(*tier.boss);
        if (track == destroyer && &tier != &tiers.back()) continue;  // each of his defeats is a step
        // The second victory pays nothing if the tier keeps a record of being won, and its full
        // reward again if it keeps none.
        win(tier.choice({}), tier.boss->won ? Outing::Prize{} : tier.boss->reward);
    }
    ASSERT_EQ(vek_outing().is_open(on_file()), track == moon);
    if (track != moon) return;
    // The run that began on the moon has gone on through the passage and ended on Vek's track.
    EXPECT_EQ(g.track, party);
    expect_told_with_rule(tiers_on(party).front().text);
    win(tiers_on(party).front().choice({}), {});
}

std::vector<int> tracks_with_bosses() {  // Vek is met behind the moon
    std::vector<int> all;
    for (const BossCard& card : boss_cards())
        if (card.track != party) all.push_back(card.track);
    return all;
}

INSTANTIATE_TEST_SUITE_P(Tracks, BossRuns, testing::ValuesIn(tracks_with_bosses()),
                         testing::PrintToStringParamName());

// --- runs with a card of their own

TEST_F(WholeRuns, EachTowerRoomOpensTheSpecialPathOfItsFamilyAlone) {
    ASSERT_EQ(outings(Outing::tower_room).size(), families.size());
    for (const Outing* it : outings(Outing::tower_room)) {
        SCOPED_TRACE(it->text);
        expect_told_with_rule(it->text);
        EXPECT_TRUE(it->picture);
        // Starting from an empty career each time, the only card that can be ticked afterwards is
        // that of this room.
        forget_all_wins();
        EXPECT_EQ(it->is_open(g.career), std::ranges::max(it->choice.boss_tier) <= 1);
        win(*it);
        const Career career = on_file();
        for (const Outing* other : outings(Outing::tower_room))
            EXPECT_EQ(other->is_done(career), other == it);
    }
}

TEST_F(WholeRuns, RushesOpenInTheirOrderAndPayTheirMissionOnce) {
    g.career.bounty = 5;  // the last boss would add its own
    EXPECT_FALSE(outings(Outing::rush)[1]->is_open(g.career));
    for (const Outing* it : outings(Outing::rush)) {
        SCOPED_TRACE(it->text);
        expect_told_with_rule(it->text);
        EXPECT_TRUE(it->is_open(g.career));
        // Cleared so that the check after the win sees what this rush wrote, not what an earlier
        // one left.
        g.career.milestone[prison] = 0;
        win(*it);
        EXPECT_EQ(on_file().milestone[prison], it->choice.sent_by == &Super_Bounty_Go_I ? 90 : 0);
        // The same rush again, now that it is done: no prize is expected, only wages.
        win(it->choice, {});
    }
}

struct ChallengeRuns : WholeRuns, testing::WithParamInterface<Outing::Sort> {};

TEST_P(ChallengeRuns, EachTicksItsOwnCardAndSetsNoRecordOfItsTrack) {
    for (const Outing* it : outings(GetParam())) {
        SCOPED_TRACE(it->text);
        expect_told_with_rule(it->text);
        forget_all_wins();
        // Must be asked before the win, which changes the career that the answer depends on. On an
        // empty career, an outing that is closed is expected to be one that records a bounty tier
        // above 1.
        const bool open = it->is_open(g.career);
        win(*it);
        const Career career = on_file();
        EXPECT_EQ(open, std::ranges::max(career.bounty.values) <= 1)
            << "a tier paid early closes those below";
        // Exactly one card is ticked if the outing has `won`, and none if it has not.
        for (const Outing& other : challenge_outings())
            EXPECT_EQ(other.is_done(career), &other == it && it->won);
        EXPECT_EQ(can_go_on_for_ever(g), it->choice.sent_by == &object1680);
        const int track = static_cast<int>(g.track);
        // The career was emptied before this run, so a record found here could only come from it.
        EXPECT_EQ(career.milestone[track] + career.nightstone[track] + career.score[track], 0);
    }
}

INSTANTIATE_TEST_SUITE_P(Sorts, ChallengeRuns, testing::Values(Outing::trial, Outing::against_the_clock),
                         testing::PrintToStringParamName());

// --- defeats

TEST_F(WholeRuns, OneOfEachSortIsLostAndPaysNoReward) {
    std::vector<Choice> choices = {tiers_on(1).front().plain, tiers_on(moon).front().plain,
                                   vek_outing().choice};
    for (const Mode& mode : modes())
        if (mode.last_wave() > 0) choices.push_back(mode.choice({}));
    for (const Outing::Sort sort : outing_sorts) choices.push_back(outings(sort).front()->choice);
    for (const Choice& choice : choices) {
        SCOPED_TRACE(choice.sent_by->name);
        begin(choice);
        // One life and nobody popped, so the run is soon lost.
        g.life = 1;
        play_to_the_end(false);
        ASSERT_EQ(g.outcome, Outcome::lost);
        expect_all_settled(Failure);
        // The empty prize allows no QV, but wages earned before the defeat may be kept.
        expect_paid({});
    }
    // The career is not reset between the defeats, so one look at the file in the end covers them
    // all.
    const Career career = on_file();
    for (const Mode& mode : modes()) EXPECT_FALSE(record_of(career, mode, 1).won) << mode.text;
    for (const Outing::Sort sort : outing_sorts) EXPECT_FALSE(outings(sort).front()->is_done(career));
    EXPECT_FALSE(tiers_on(1).front().boss->is_done(career));
}

}  // namespace
