#include "bosses/boss.h"
#include "bosses/phased_kinds.h"
#include "career/texts.h"
#include "run.h"
#include "screens/kinds.h"
#include "senders/boss_sender.h"
#include "senders/outings.h"
#include "senders/rushes.h"
#include "tracks/track.h"

#include <gtest/gtest.h>

namespace {

const Outing& room_for(Family family) { return tower_room_outings()[static_cast<int>(family) - 1]; }

// Leaves out the waves that bring no boss, and pops whoever shows himself.
void fight(NewRun& g) {
    const Kind& sender = *g.sender().kind;
    const bool planned = find_row<Plan>(sender);
    const int last = planned ? last_boss_wave(sender) : 90;
    for (int frames = 0; frames < 20'000 && g.outcome == Outcome::open; frames++) {
        const auto quiet = [&](int wave) { return !planned || bosses_of(sender, g.room_name, wave).empty(); };
        while (g.wave + 1 < last && quiet(static_cast<int>(g.wave) + 1)) g.wave++;
        g.sender().timeline_speed = 20;
        g.run_frame();
        g.destroy_all(Begotten_Flonk_B);  // as the last to fall he would pay less than his twin
        g.destroy_all(Flonk);
    }
}

void follow_the_invitation(NewRun& g) {
    for (int presses = 0; presses < 10 && g.room == &Vek_Transition; presses++) {
        g.run_frames(20);
        g.tap(*g.first(*kind_named("Vek_Prompt")));
    }
}

// What a win adds to the career's QV.
double win_with(Career& career, const Outing& it) {
    NewRun g(it.choice);
    g.before = g.career = career;
    fight(g);
    if (g.room == &Vek_Transition) {
        follow_the_invitation(g);
        EXPECT_STREQ(g.sender().kind->name, "Vek_Go");
        fight(g);
    }
    g.run_frames(5);
    EXPECT_EQ(g.outcome, Outcome::won);
    EXPECT_EQ(g.count(Victory), 1);
    EXPECT_GE(g.career.monkeymoney - career.monkeymoney, it.is_done(career) ? 0 : it.reward.monkeymoney);
    return g.career.QV - std::exchange(career, g.career).QV;
}

Career veteran() {  // whom no promotion pays
    Career career;
    career.rank = 1000;
    return career;
}

void expect_told(const std::string& key) {
    for (const char* language : {"en", "pl"}) EXPECT_TRUE(has_text(language, key)) << key << ' ' << language;
}

TEST(BossCards, TiersOpenInTheirOrderAndEachPaysOnce) {
    for (const BossCard& card : boss_cards()) {
        expect_told(card.text), expect_told(card.text + "_rule");
        if (&card == boss_card_on(26)) continue;  // he is met behind the moon
        Career career = veteran();
        for (const Outing& tier : card.tiers) {
            SCOPED_TRACE(tier.choice.sent_by->name);
            expect_told(tier.text);
            for (const Outing& other : card.tiers) {
                EXPECT_EQ(other.is_open(career), &other <= &tier);
                EXPECT_EQ(other.is_done(career), &other < &tier);
            }
            EXPECT_FALSE(vek_outing().is_open(career));
            EXPECT_GT(tier.reward.QV, 0);
            EXPECT_EQ(win_with(career, tier), tier.reward.QV);
            if (&card == boss_card_on(20) && &tier != &card.tiers.back()) continue;  // each defeat is a step
            EXPECT_EQ(win_with(career, tier), tier.won ? 0 : tier.reward.QV);
        }
        EXPECT_EQ(vek_outing().is_open(career), &card == boss_card_on(25));
    }
}

TEST(TowerRooms, EachOpensTheSpecialPathOfItsFamilyAlone) {
    ASSERT_EQ(tower_room_outings().size(), families.size());
    for (const FamilyRow& family : families) {
        const Outing& it = room_for(family.family);
        SCOPED_TRACE(it.text);
        expect_told(it.text), expect_told(it.text + "_rule");
        EXPECT_TRUE(it.picture);
        const Track& here = track(static_cast<int>(it.choice.track));
        const std::vector<Point> ground = family.on_water() ? water_places(here) : free_tiles(here);
        for (const Fixture& tower : it.choice.fixtures)
            EXPECT_TRUE(std::ranges::any_of(ground, [&](Point tile) {
                return tile.x + tile_size / 2 == tower.at.x && tile.y + tile_size / 2 == tower.at.y;
            }));
        Career career = veteran();
        EXPECT_EQ(it.is_open(career), std::ranges::max(it.choice.boss_tier) <= 1);
        EXPECT_GE(win_with(career, it), it.reward.QV);
        for (const Outing& other : tower_room_outings()) EXPECT_EQ(other.is_done(career), &other == &it);
    }
}

TEST(Rushes, AreWonBehindTheirLastBossAndPayTheirMissionOnce) {
    Career career = veteran();
    for (const Outing& it : rush_outings()) {
        SCOPED_TRACE(it.text);
        expect_told(it.text), expect_told(it.text + "_rule");
        EXPECT_TRUE(it.is_open(career) && !it.is_done(career));
        career.bounty = 5;  // the last boss would add its own
        career.milestone[16] = 0;
        EXPECT_EQ(win_with(career, it), it.reward.QV);
        EXPECT_EQ(it.is_done(career), it.reward.QV > 0);
        EXPECT_EQ(career.milestone[16], it.choice.sent_by == &Super_Bounty_Go_I ? 90 : 0);
        EXPECT_EQ(win_with(career, it), 0);
    }
    EXPECT_FALSE(rush_outings()[1].is_open(Career{}));
}

TEST(Rushes, ABossThatIsLeftHoldsTheWinBack) {
    NewRun g(Choice{.track = 16, .sent_by = &Please_No_Bounty_Go_I});
    g.wave = 42;
    g.run_frame();
    ASSERT_EQ(g.count(tDoM), 1);
    g.destroy_all(tDoM);
    g.run_frames(2);
    EXPECT_EQ(g.outcome, Outcome::open);  // its wave is still being sent
    Instance& straggler = g.create(Big_Bully_Flonk, 0, 0);
    wave_end(g, 0);
    g.run_frames(2);
    EXPECT_EQ(g.outcome, Outcome::open);
    g.destroy(straggler);
    g.run_frame();
    EXPECT_EQ(g.outcome, Outcome::won);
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
        NewRun g(room_for(it.family).choice);
        EXPECT_EQ(std::tuple(g.wave, g.money, g.life, g.bspeed, g.bpower, g.count(Flonk)),
                  std::tuple(it.wave, it.money, it.life, it.bspeed, it.bpower, it.flonks));
    }
    NewRun room(room_for(Family::DG).choice), plain(boss_card_on(7)->tiers[0].choice);
    EXPECT_EQ(room.first(Begotten_Flonk_A)->fast, plain.first(Begotten_Flonk_A)->fast);
}

TEST(Encounters, NoPayoutEndsAStunWhereTheDestroyerComes) {
    for (const int track : {20, 17}) {
        NewRun g(boss_card_on(track)->tiers[0].choice);
        Instance& tower = g.create(*kind_named("Dart_Monkey"), 400, 240);
        tower.stun = 500;
        g.run_frame();
        EXPECT_EQ(tower.stun > 0, track == 20);
    }
}

TEST(Encounters, AJeeringCrowdCostsLivesUntilEndlessPlay) {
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

TEST(Encounters, TheStripShowsWhoComes) {
    NewRun g(room_for(Family::MV).choice);
    int shown = 0;
    for (const Group& it : rules_of_run(g)->shown.coming(g, 20)) shown += it.kind ? it.amount : 0;
    g.wave = 20;
    g.run_frames(3);
    EXPECT_EQ(shown, 6);
    EXPECT_EQ(g.count(Bounty), shown);
}

}  // namespace
