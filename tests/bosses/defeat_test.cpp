// Who wins a run over bosses, and what is paid for it.
#include "bosses/boss.h"
#include "bosses/worms.h"
#include "core/panels.h"
#include "field.h"

#include <gtest/gtest.h>

namespace {

// A field on which one boss family is played at a chosen tier. Without a family, boss_tier stays
// as Field made it, as in the rushes below that pass {}.
struct Fight : Field {
    Fight(std::optional<Boss> family, int tier, int on_track = 1) : Field(on_track) {
        if (family) boss_tier[static_cast<int>(*family)] = tier;
    }
    Instance& boss(const Kind& kind) { return flonk(kind, 1000); }

    // With all whom it has brought along.
    void beat(const Kind& kind) {
        // The loop asks again because a dying boss may leave a successor: Super_Flonk_2, for one,
        // is followed by Super_Flonk_3. The frames after it let the game settle the outcome.
        destroy(boss(kind));
        while (count(Bounty) > 0) destroy_all(Bounty);
        run_frames(2);
    }
    // Measured against a new career and not against the start of this fight, so it tells nothing
    // once a career with earnings has been handed over. The repeat fight below compares QV
    // instead.
    bool paid() const { return career.QV != Career{}.QV || career.monkeymoney != Career{}.monkeymoney; }
};

// Every kind that decides a run, with each tier that it decides.
template <class Check>
void for_each_decider(Check check) {
    int checked = 0;
    for (const Kind* kind : Kind::all()) {
        const BossRow* row = own_row<BossRow>(*kind);
        if (!row || row->defeat.decides == Defeat::nothing) continue;
        const bool several = row->defeat.decides == Defeat::up_to_its_tier;
        // Where several tiers are decided, the loop runs from from_tier up to the row's own, so 2
        // and 4 would give three checks. Otherwise it starts at row->tier and runs once.
        for (int tier = several ? row->defeat.from_tier : row->tier; tier <= row->tier; tier++, checked++) {
            SCOPED_TRACE(std::string(kind->name) + ", tier " + std::to_string(tier));
            check(*kind, *row, tier);
        }
    }
    // Without a lower bound, a filter that let nothing through would leave the tests built on this
    // loop green without a single check.
    EXPECT_GT(checked, 40);
}

TEST(Defeat, WinsItsOwnEncounterAndPaysItsTierOnlyTheFirstTime) {
    for_each_decider([](const Kind& kind, const BossRow& row, int tier) {
        Fight first(row.family, tier);
        first.beat(kind);
        EXPECT_EQ(first.outcome, Outcome::won);
        EXPECT_EQ(first.count(Victory), 1);

        Fight again(row.family, tier);
        again.career = first.career;
        again.beat(kind);
        EXPECT_EQ(again.outcome, Outcome::won);
        // Leaves the lambda for this tier alone, and the loop goes on. It has to stand before the
        // lines below, which read *row.family and expect the ordinary bounty.
        if (row.defeat.reward) return;  // by a rule of its own
        EXPECT_TRUE(first.paid());
        EXPECT_EQ(first.career.bounty[career_number(*row.family)], tier);
        EXPECT_EQ(again.career.QV, first.career.QV);
    });
}

TEST(Defeat, BringsNothingInTheSandboxOrInALostRun) {
    for_each_decider([](const Kind& kind, const BossRow& row, int tier) {
        Fight sandbox(row.family, tier), lost(row.family, tier);
        sandbox.sandbox = 1;
        lose(lost);
        for (Fight* g : {&sandbox, &lost}) {
            g->beat(kind);
            EXPECT_FALSE(g->paid());
            EXPECT_EQ(g->count(Victory), 0);
        }
    });
}

TEST(Defeat, LeavesARushToItsSender) {
    for_each_decider([](const Kind& kind, const BossRow& row, int) {
        Fight g(row.family, 0, 16);
        g.beat(kind);
        EXPECT_FALSE(g.paid()) << "too early";
        // From here on only the outcome is asked, because a rush can pay at wave 60, as a later
        // test shows.
        g.wave = 60;
        g.beat(kind);
        EXPECT_EQ(g.outcome, Outcome::open);
    });
    Fight g({}, 0, 16);
    g.wave = 36;
    Instance &first = g.boss(UFO_Flonk), &last = g.boss(Big_Bully_Flonk);
    g.destroy(first);
    g.destroy(last);
    EXPECT_EQ(g.career.QV, Career{}.QV + 2) << "the bounty of the last one alone";
}

TEST(Defeat, ARushPaysNoBountyThatWouldCloseALowerTier) {
    // Terrible_4 is worth tier four. From 2 a payment would skip the third tier, so the bounty
    // stays at 2; from 3 it is next in order and becomes 4.
    for (const auto& [paid_before, paid_after] : {std::pair(2, 2), {3, 4}}) {
        Fight g({}, 0, 16);
        g.career.bounty[career_number(Boss::lol)] = paid_before;
        g.wave = 60;
        g.beat(Terrible_4);
        EXPECT_EQ(g.career.bounty[career_number(Boss::lol)], paid_after);
        EXPECT_EQ(g.paid(), paid_after > paid_before);
    }
}

TEST(Defeat, EscortsAndFirstPhasesDecideNothing) {
    const std::tuple<const Kind*, Boss, int> escorts[] = {
        {&Big_No_Win, Boss::bully, 4},      {&Clown_Flonk, Boss::clown, 2},
        {&Flying_Flonk, Boss::flying, 3},   {&Monkey_Eater, Boss::flower, 4},
        {&Track_Crawler, Boss::crawler, 3}, {&Super_Flonk_2, Boss::super, 4}};
    for (auto [kind, family, tier] : escorts) {
        Fight g(family, tier);
        g.destroy(g.boss(*kind));
        g.run_frames(2);
        EXPECT_EQ(g.outcome, Outcome::open) << kind->name;
        EXPECT_EQ(g.count(Super_Flonk_3), kind == &Super_Flonk_2);
    }
}

TEST(Defeat, TheWinWaitsForTheLastOfAGroupButNotForEscorts) {
    const std::tuple<const Kind*, const Kind*, Boss, int, bool> pairs[] = {
        {&Widow_Flonk, &Spider_Flonk, Boss::crawler, 3, true},
        {&UFO_spiral, &UFO_Big_Spiral, Boss::ufo, 3, true},
        {&True_Horror, &Demon_Spirit, Boss::horror, 4, true},
        {&Emoji_God, &Emoji_Flonk, Boss::lol, 5, false},
        {&Lunatic_Flonk, &Moon_UFO, Boss::bully, 0, false},
        {&Flonk_Vek_Phase_2, &Demon_Spirit, Boss::bully, 0, false}};
    for (auto [decider, other, family, tier, waits] : pairs) {
        SCOPED_TRACE(decider->name);
        Fight g(family, tier);
        Instance &last = g.boss(*other), &boss = g.boss(*decider);
        EXPECT_EQ(bosses_to_beat(g), waits ? 2 : 1);
        g.destroy(boss);
        g.run_frames(5);
        EXPECT_EQ(g.outcome, waits ? Outcome::open : Outcome::won);
        g.destroy(last);
        g.run_frame();
        EXPECT_EQ(g.outcome, Outcome::won);
        // The last two rows have tier 0, so there the win must leave the bounty at 0.
        EXPECT_EQ(g.career.bounty[career_number(family)], tier);
    }
}

TEST(Defeat, ALastSpiderThatTakesTheLastLifeWinsNothing) {
    Fight g(Boss::crawler, 3);
    g.create(End, 400, 200);
    // The spider stands on the exit while the widow's win still waits for it, so its leak ends the
    // run before the win can count.
    g.create(Spider_Flonk, 400, 200);
    g.destroy(g.boss(Widow_Flonk));
    g.run_frames(2);
    EXPECT_EQ(g.outcome, Outcome::lost);
    EXPECT_FALSE(g.paid());
}

TEST(Defeat, WhatLeaksBehindThePanelOfTheWinDoesNotTakeItAway) {
    Fight g(Boss::bully, 1);
    g.create(End, 400, 200);
    g.beat(Big_Bully_Flonk);
    g.create(Spider_Flonk, 400, 200);
    g.run_frames(80);
    EXPECT_EQ(g.outcome, Outcome::won);
    // The loss is held back as long as the panel is up and arrives in the first frame after it has
    // gone.
    put_victory_away(g);
    g.run_frame();
    EXPECT_EQ(g.outcome, Outcome::lost);
}

TEST(Defeat, OpensTheSpecialPathOfATowersRoom) {
    Fight g(Boss::bully, 1);
    const FamilyRow& family = families.front();
    g.room_name = family.challenge;
    g.beat(Big_Bully_Flonk);
    EXPECT_TRUE(g.career.opens_special(family.family, first_special_tier));
}

TEST(Defeat, AWormDiesOfItsSharedPool) {
    Fight g(Boss::worm, 1);
    send_worm(g, {.kind = &Worm_Flonk, .segments = 5, .pool = 30, .spacing = 2});
    g.run_frames(40);
    ASSERT_EQ(g.count(Worm_Flonk), 5);
    Instance& shot = g.touch(Projectile, *g.first(Worm_Flonk), 10);
    // Shots of 10 take the pool of 30 to 20, 10 and 0. The third segment dies with that, the
    // fourth and fifth at their touch, and the two hit earlier are still counted until the next
    // frame, after which the run is won.
    for (Instance& segment : g.all(Worm_Flonk)) damage(g, segment, shot);
    EXPECT_EQ(g.count(Worm_Flonk), 2) << "the third hit empties it, and the others die at a touch";
    g.run_frame();
    EXPECT_EQ(g.outcome, Outcome::won);
    send_worm(g, {.kind = &Worm_Flonk, .segments = 1, .pool = 20, .spacing = 2});
    g.run_frames(3);
    EXPECT_EQ(health_of(g, *g.first(Worm_Flonk)).left, 20) << "the next one brings a pool of its own";
}

}  // namespace
