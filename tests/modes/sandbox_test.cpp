/*
 * Drives the sandbox both through call(), which brings a guest directly, and through its buttons,
 * pressed by Hands. The sandbox is a sender like the others, so a run enters it through
 * Choice::sent_by, and an encounter or a restart can put another in its place. The tests look at
 * who arrives, at what is refilled, and at what ends the sandbox.
 */
#include "blank_canvas.h"
#include "bosses/kinds.h"
#include "enemies/kinds.h"
#include "modes/kinds.h"
#include "modes/sandbox_calls.h"
#include "run.h"
#include "screens/hands.h"
#include "screens/kinds.h"
#include "spawner/spawner.h"
#include "towers/agents/kinds.h"
#include "towers/shared/pickups.h"

#include <gtest/gtest.h>

namespace {

const Choice sandbox{.sent_by = &Sandbox_Go};

TEST(Sandbox, EveryCallBringsWhomItShowsAndNothingIsEarned) {
    for (const CallPage& page : call_pages()) {
        ASSERT_LE(page.size(), calls_a_page);
        NewRun g(sandbox);
        for (const Call& it : page) {
            const Group guest = guest_of(it);
            // A guest either names its kind itself or is found from layer code and type, in the
            // form the sandbox uses.
            const Kind& kind = guest.kind ? *guest.kind : *kind_sent(it.code, it.type, Form::sandbox);
            SCOPED_TRACE(testing::Message() << kind.name << " of code " << it.code);
            const int before = g.count(kind);
            call(g, it, {32, 100});
            g.run_frames(3);
            EXPECT_GT(g.count(kind), before);
            EXPECT_TRUE(!guest.kind || kind.sprite);
            // Cleared so that guests do not gather and disturb the calls that follow on the same
            // page.
            g.destroy_all(kind);
        }
        g.run_frame();
        // One run serves a whole page, so this check covers every call on it: no XP, no QV and no
        // outcome.
        EXPECT_EQ(std::tuple(g.career.XP, g.career.QV, g.outcome), std::tuple(0, g.before.QV, Outcome::open));
    }
}

TEST(Sandbox, AFingerTurnsItsPagesAndCallsABatch) {
    Hands player;
    Game& g = player.game;
    start_run(g, sandbox);
    player.run(2);
    player.press_on("Flonk_Up");  // there is no page before the first
    player.press_on("Flonk_Down");
    player.press_on("Flonk_Button", 2);
    player.run(2);
    ASSERT_EQ(g.count(Shielded_Flonk_Branch), 1);
    EXPECT_EQ(g.first(Shielded_Flonk_Branch)->flonklayer, 1.5);
    player.press_on("Index_Button");
    player.press_on("Page_Card", 17);
    // This button calls a batch that is sent over time: 20 flonks are out after 580 frames, and
    // the sandbox_sender is gone 130 frames later.
    player.press_on("Big_Flonk_Button", 0);
    g.run_frames(580);
    EXPECT_EQ(g.count(Normal_Flonk_Branch), 20);
    g.run_frames(130);
    EXPECT_EQ(g.count(sandbox_sender), 0);
}

TEST(Sandbox, NothingRunsOutAndNothingHeapsUp) {
    NewRun g(sandbox);
    g.create(Divine_Monkey, 400, 240);
    // Both must be filled up again within five frames. Without autostart the Divine_Monkey leaves
    // no heart in that time.
    g.money = g.life = 1;
    g.run_frames(5);
    EXPECT_EQ(std::tuple(g.money, g.life, g.count(Divine_Heart)), std::tuple(9'999'999, 999'999, 0));
    g.autostart = 1;
    g.run_frames(100);
    EXPECT_EQ(g.count(Divine_Heart), 30);
    EXPECT_EQ(g.wages, 0);
}

TEST(Sandbox, TheDestroyersTierEndsWithTheRun) {
    NewRun g(Choice{.track = 20, .sent_by = &Sandbox_Go});
    // Calling this boss raises the destroyer's tier to 2 for the run. The restart without a chosen
    // sender must bring back plain Go, which a tier left over could prevent.
    call(g, {.boss = &tDoM}, {});
    EXPECT_EQ(g.tier(Boss::destroyer), 2);
    g.chosen.sent_by = nullptr;
    start_again(g);
    g.run_frames(3);
    EXPECT_EQ(std::tuple(g.sender().kind, g.sandbox), std::tuple(&Go, 0));
}

TEST(Sandbox, GivesWayToSomeEncounters) {
    struct Case {
        double track, tier;
        std::string sender;
    };
    for (const Case& it : {Case{4, 2, "Mighty_Zudo_Go2"},
                           {1, 5, "Bully_Go4"},
                           {9, 5, "Sandbox_Go"},
                           {20, 2, "Sandbox_Go"},
                           {16, 0, "Sandbox_Go"}}) {
        Choice choice{.track = it.track, .sent_by = &Sandbox_Go};
        // All bosses get the same tier, so the track alone decides which encounter is meant, if
        // there is one.
        choice.boss_tier.fill(it.tier);
        NewRun g(choice);
        g.run_frames(3);
        // The sandbox either stays with its buttons and without a Wave_Panel, or leaves
        // altogether; a mixture would fail one of these checks.
        const bool stays = it.sender == "Sandbox_Go";
        EXPECT_EQ(g.sender().kind->name, it.sender);
        EXPECT_EQ(g.sandbox, stays);
        EXPECT_EQ(g.count(*kind_named("Flonk_Button")) > 0, stays);
        EXPECT_EQ(g.count(Wave_Panel) == 0, stays);
    }
}

TEST(Sandbox, NoSparksFollowALaneThatChanceChooses) {
    // A canvas that ignores everything but discs of one colour, so the sparks can be counted
    // without a screen.
    struct Sparks : BlankCanvas {
        int count = 0;
        void disc(Point, double, Colour colour) override { count += colour.rgb == 0xf06a10; }
    };
    for (const Kind* sender : {&Go, &Sandbox_Go}) {
        NewRun g(Choice{.track = 8, .sent_by = sender});
        Sparks sparks;
        g.draw(sparks);
        EXPECT_EQ(sparks.count == 0, sender == &Sandbox_Go);
    }
}

TEST(Sandbox, TheFallOfTheMoonLeadsOutOfIt) {
    NewRun g(Choice{.sent_by = &Sandbox_Go});
    // The two falls need a frame between them, so that the first takes effect before Moon_Father
    // is destroyed. The room changes after the second.
    g.destroy(g.create(*kind_named("Moon_God"), 0, 0));
    g.run_frame();
    g.destroy_all(*kind_named("Moon_Father"));
    g.run_frames(2);
    EXPECT_EQ(g.room, &Vek_Transition);
}

}  // namespace
