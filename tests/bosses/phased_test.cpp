/*
 * Puts bosses with phases, companions or long attacks on a bare field, lets frames pass, and
 * checks what they do to lives, towers, money, music and the outcome. The first test runs whole
 * encounters through play_tier and beat_all, comparing the career before and after. The others
 * bring one boss into a chosen state, often by setting its hitpoints or position directly, and
 * count frames from there. Their frame numbers and sums are therefore tied to the timing of the
 * bosses, and a change of tempo shows up here first.
 */
#include "bosses/boss.h"
#include "bosses/shared.h"
#include "career/rewards.h"
#include "core/music.h"
#include "enemies/offspring.h"
#include "field.h"
#include "heard.h"
#include "projectiles/kinds.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>
#include <map>

namespace {

void play_tier(Game& g, Boss family, double tier) { g.boss_tier[static_cast<int>(family)] = tier; }

// The oldest first, until there is none.
void beat_all(Game& g) {
    // The oldest is looked up anew in each round, so phases that appear at a death are beaten too.
    // The frame after a kill gives a win the chance to be declared, which the next round rejects
    // if a boss is still there.
    while (Instance* boss = g.first(Bounty)) {
        EXPECT_NE(g.outcome, Outcome::won) << boss->kind->name << " is still there";
        g.destroy(*boss);
        g.run_frame();
    }
}

TEST(PhasedBosses, AnEncounterIsWonAndPaidOnceInWhicheverOrderTheyDie) {
    struct Case {
        Boss family;
        double tier;
        std::vector<const Kind*> bosses;
        double QV;
        double steps_before = 0;  // of the moon's mission and the destroyer's ladder
    };
    // The moon's steps pay in order, 30, 40 and 50, so the later ones start with 1 and 2 steps
    // done. Likewise the destroyer's fourth tier needs 3 before it.
    const Case cases[] = {
        {Boss::horror, 1, {&Begotten_Flonk_A, &Begotten_Flonk_B, &Demon_Flonk}, 3},
        {Boss::horror, 1, {&Begotten_Flonk_B, &Begotten_Flonk_A}, 4},
        {Boss::horror, 2, {&Darkness_Flonk_A, &Darkness_Flonk_B, &Non_Main_Chain_A}, 5},
        {Boss::horror, 3, {&Non_Main_Chain_B, &Demon_Flonk_A, &Demon_Flonk_B}, 6},
        {Boss::horror, 4, {&Soul_Eater, &True_Horror, &Non_Demon_A}, 7},
        {Boss::destroyer, 1, {&tDoM}, 4},
        {Boss::destroyer, 4, {&tDoM_Phase_Zero}, 7, 3},
        {Boss::lol, 1, {&Terrible_1}, 4},
        {Boss::lol, 2, {&Terrible_2}, 5},
        {Boss::lol, 3, {&DDT_Terrible, &Terrible_3}, 6},
        {Boss::lol, 4, {&Terrible_4}, 7},
        {Boss::lol, 5, {&Emoji_Flonk, &Emoji_God}, 11},
        {Boss::bully, 0, {&Moon_UFO, &Lunatic_Flonk}, 30},
        {Boss::bully, 0, {&mMmZudo, &Darkside_Blimp}, 40, 1},
        {Boss::bully, 0, {&Moon_God}, 0},
        {Boss::bully, 0, {&Flonk_Vek_Phase_1, &Demon_Spirit}, 50, 2},
    };
    // The order counts: first_time has to run before again, because it fills the career that again
    // starts from.
    enum Setting { first_time, again, sandbox, lost };
    for (const Case& it : cases) {
        Career beaten;
        for (Setting setting : {first_time, again, sandbox, lost}) {
            SCOPED_TRACE(testing::Message() << it.bosses[0]->name << ' ' << setting);
            Field g;
            g.career.specialmission[moon_mission] = g.career.bounty[career_number(Boss::destroyer)] =
                it.steps_before;
            if (setting == again) g.career = beaten;
            g.sandbox = setting == sandbox;
            if (setting == lost) g.outcome = Outcome::lost;
            play_tier(g, it.family, it.tier);
            // Taken after the setup, so that steps and earnings handed over above are not mistaken
            // for pay.
            const Career before = g.career;
            for (const Kind* kind : it.bosses) g.create(*kind, 300, 200);
            beat_all(g);
            // Experience from the kills may raise the rank, which brings QV too. One QV for each
            // rank gained is taken off, leaving what the encounter itself paid.
            const double for_ranks = g.career.rank - before.rank;
            EXPECT_EQ(g.career.QV - before.QV - for_ranks, setting == first_time ? it.QV : 0);
            EXPECT_EQ(g.count(Victory), setting == first_time || setting == again);
            if (setting == first_time) beaten = g.career;
        }
    }
}

TEST(DarksideBlimp, HoweverLongItLivesTheFieldIsFullOnce) {
    Field g;
    g.create(Dart_Monkey, 300, 100);
    own<Tempo>(g.create(Darkside_Blimp, 300, 200)).spawnspeed = 1e4;
    while (g.frame < 3000 && g.count(Flonk) < most_flonks + 50) g.run_frame();
    // The loop breaks off early once the Flonks reach most_flonks + 50, so arriving at frame 3000
    // proves that the number stayed below that throughout.
    EXPECT_EQ(g.frame, 3000);
}

TEST(MoonSaucers, PayOnceEachTimeTheyCrossTheExit) {
    Field g;
    Instance& saucer = g.create(Moon_UFO, 0, 0);
    g.create(End, 500, saucer.y);
    for (const double left : {196, 192}) {
        // The turn marks the end of a crossing. One crossing costs four lives, from 200 to 196 and
        // then to 192.
        const double way = saucer.direction;
        while (saucer.direction == way) g.run_frame();
        EXPECT_EQ(g.life, left);
        // Back at the height of the exit, so that the way back meets it as well.
        saucer.y = g.first(End)->y;
    }
}

TEST(Horrors, HalfBeatenTheyBreakFreeAndCrawlToTheExit) {
    for (const Kind* kind : {&Darkness_Flonk_A, &Darkness_Flonk_B}) {
        Field g(7);
        g.create(End, 464, 512);
        Instance& horror = g.create(*kind, 0, 0);
        // Just under half, the point at which they break free.
        horror.hitpoints = 0.49 * horror.maxpoints;
        g.run_frames(300);
        EXPECT_EQ(g.life, 200);
        g.run_frames(1);
        EXPECT_EQ(g.life, 1);
        EXPECT_EQ(g.bspeed, 0.45);
        EXPECT_NEAR(horror.progress, 0.24, 0.001);
        horror.fast = 10;
        g.run_frames(200);
        EXPECT_EQ(g.outcome, Outcome::lost);
    }
}

TEST(Horrors, FreeOnesSweepTilesAwayDrainLivesAndSendADemon) {
    struct Case {
        const Kind& horror;
        int frames, tiles, demons;
        // An upper bound and not an exact sum: 199.9 asks merely that some lives have been
        // drained, while 1 asks that hardly any are left. The run must still be alive in all three
        // cases.
        double most_lives;
    };
    for (const Case& it : {Case{Non_Demon_A, 340, 0, 0, 1},
                           {Horror_Flonk_X, 700, 1, 0, 199.9},
                           {Begotten_Flonk_A, 1510, 1, 1, 1}}) {
        Field g(7);
        g.create(Block, 100, 450);
        Instance& horror = g.create(it.horror, 0, 0);
        horror.hitpoints = 0.4 * horror.maxpoints;
        g.run_frames(it.frames);
        EXPECT_EQ(std::pair(g.count(Block), g.count(Demon_Flonk)), std::pair(it.tiles, it.demons))
            << it.horror.name;
        EXPECT_TRUE(g.life > 0 && g.life <= it.most_lives) << it.horror.name << ' ' << g.life;
    }
}

TEST(Horrors, TheTrueOneWakesWithItsSoulEaterAndItsSpiritsCostTheRun) {
    Field g(7);
    g.create(End, 464, 512);
    Instance& tower = g.create(Dart_Monkey, 900, 40);
    tower.stun = 1000;
    Instance& horror = g.create(True_Horror, 0, 0);
    horror.hitpoints = 60'000;
    g.run_frames(520);
    EXPECT_EQ(horror.hitpoints, 30'000);
    EXPECT_GT(tower.stun, 6666);
    EXPECT_EQ(g.count(Demon_Spirit), 2);
    // One of the two spirits is put beyond the edge. It alone costs 666 lives, which takes the
    // single life left after the waking to -665.
    g.first(Demon_Spirit)->x = -100;
    g.run_frames(2);
    EXPECT_EQ(g.life, 1 - 666);
}

TEST(Destroyer, ItsPhasesKeepToTheMiddleLaneAndItsWeaponsPutTowersOut) {
    for (double tier : {3, 4}) {
        Field g(20);
        g.bpower = 2;
        play_tier(g, Boss::destroyer, tier);
        Instance& casing = g.flonk(tDoM_Phase_Zero, 900);
        const Instance& tower = g.create(Dart_Monkey, casing.x + 200, casing.y);
        g.run_frames(700);
        EXPECT_GT(tower.stun, 1e9);
        // Noted before the casing is destroyed, since the hulk that follows must take over exactly
        // this place on the track.
        const double there = casing.progress;
        g.destroy(casing);
        const Instance& hulk = *g.first(tDoM);
        EXPECT_EQ(hulk.hitpoints, tier == 3 ? 36000 : 50000);
        EXPECT_EQ(hulk.progress, there);
        EXPECT_EQ(hulk.move->name(), "Graveyard_Path_B");
    }
}

TEST(LulBosses, TheyDrainTenLivesASecondAndHeal) {
    Field g;
    g.dmgreduction = 2;
    Instance& boss = g.create(Terrible_2, 0, 0);
    boss.hitpoints = 899;
    g.run_frames(30);
    // Thirty frames are one second. Ten lives are halved by the dmgreduction of 2, so 200 becomes
    // 195, and in the same second the boss heals 3.
    EXPECT_EQ(g.life, 195);
    EXPECT_EQ(boss.hitpoints, 902);
    g.outcome = Outcome::lost;
    g.run_frames(30);
    EXPECT_EQ(g.life, 195) << "a lost run is charged no further";
}

TEST(Vek, EachAttackHasItsNumberOfVolleys) {
    std::map<std::string, int> most;
    for (const Kind* phase : {&Flonk_Vek_Phase_1, &Flonk_Vek_Phase_2}) {
        Field g;
        g.create(*phase, 0, 0);
        for (int round = 0; round < 16; round++) {
            std::map<std::string, int> sent;
            // A round lasts until he is back in sprite798 after having sent something. What
            // appears is counted under its own kind's name and destroyed at once, so that no frame
            // counts it twice. He is a Flonk himself and has to be left out.
            while (g.run_frame(), g.first(*phase)->sprite != &sprite798 || sent.empty())
                for (const Kind* kind : {&Vek_Dart, &Vek_Punch, &Vek_Beam, &Flonk})
                    for (Instance& it : g.all(*kind))
                        if (!g.is(it, *phase)) sent[it.kind->name]++, g.destroy(it);
            // The attacks differ from round to round, so the largest number over all rounds of
            // both phases is kept.
            for (auto [name, number] : sent) most[name] = std::max(most[name], number);
        }
    }
    const std::map<std::string, int> expected{{"Bloom_Branch", 40}, {"Super_Shielded_Flonk_Branch", 2},
                                              {"Vek_Dart", 40},     {"Vek_Punch", 54},
                                              {"Demon_Spirit", 18}, {"Vek_Beam", 2}};
    EXPECT_EQ(most, expected);
}

TEST(Vek, EveryHitOnHimPays) {
    for (const Kind* phase : {&Flonk_Vek_Phase_1, &Flonk_Vek_Phase_2}) {
        Field g;
        Instance& vek = g.create(*phase, 400, 200);
        double money = g.money;
        for (const Kind* channel : {&Projectile, &Spike_Proj}) {
            Instance& shot = g.touch(*channel, vek, 4);
            (channel == &Projectile ? take_shot : take_spikes)(g, vek, shot);
            // std::exchange hands back the money before this hit and stores the new sum, so the
            // second channel is measured against the first and not against the start.
            EXPECT_GT(g.money, std::exchange(money, g.money)) << phase->name << channel->name;
        }
    }
}

TEST(Vek, HisThemePlaysOnlyWhileMusicIsOnAndComesInWhenItIsSwitchedOn) {
    for (const bool on : {false, true}) {
        Field g;
        g.settings.music = on;
        play_through_run(g, "Lava_Tune");
        g.create(Flonk_Vek_Phase_1, 0, 0);
        g.run_frame();
        EXPECT_EQ(heard(g, Cue::music), on ? "Lava_Tune Vek_Theme" : "");
        g.settings.music = true;
        scr_Start_Music(g);
        // Also expected after the silent start: the theme was chosen while music was off, and
        // switching it on brings in his and not the track's.
        EXPECT_EQ(heard(g, Cue::music), "Vek_Theme");
    }
}

TEST(Moon, TheGodStopsOnTheFieldAndHisFatherShovesNobodyOffIt) {
    Field g(25);
    Instance& god = g.create(Moon_God, 0, 0);
    int stopped = 0;
    for (int frame = 0; frame < 3000; frame++) {
        g.run_frame();
        if (god.speed > 0) continue;
        stopped++;
        ASSERT_NEAR(god.x, 455, 110);
    }
    // Keeps the check above from passing with a god who hardly ever stands still.
    EXPECT_GT(stopped, 500);
    g.destroy(god);
    g.destroy_all(Enemy_Shot);
    const Instance& tower = g.create(Dart_Monkey, 800, 240);
    g.first(Moon_Father)->x = 780;
    g.run_frames(20);
    EXPECT_EQ(tower.x, 848);
}

}  // namespace
