/*
 * Works the menus by simulated presses, from the title into a run and back, and compares what was
 * begun with what was shown. The fixture joins the test framework to Hands, whose game it calls g,
 * and its helpers turn a track number or a Choice into the list of presses that leads there. Some
 * tests write career fields or call start_run first and then look only at the screen they come out
 * on. The steps of a test share one game, so a loop that starts from the title has to press its
 * way back there before its next turn.
 */
#include "bosses/kinds.h"
#include "career/saves.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "folder.h"
#include "screens/full_career.h"
#include "screens/hands.h"
#include "screens/offer.h"
#include "senders/outings.h"
#include "tracks/track.h"

#include <gtest/gtest.h>

namespace {

// These serve as numbers for Way_Card and Begin_Button. Tiers count on from first_tier, so
// first_tier + 2, button 7, is the third tier.
constexpr int impoppable = 1, time_trial = 3, first_tier = 5;  // among the ways to play a track
constexpr int stronger = 0, one_life = 2, skipping = 4;        // among the modifiers

struct Menus : testing::Test, Hands {
    Game& g = game;

    struct Press {
        const char* on;
        double which = any;
    };
    void press_all(const std::vector<Press>& presses) {
        for (const Press& it : presses) {
            press_on(it.on, it.which);
            // The look is taken after each press, so the wait comes both when the list opens and
            // again when a tab changes its cards. Without it the next press could look for a card
            // that is not there yet.
            if (see("Grade_Tab")) run(10);  // the cards are dealt
        }
    }
    void open_track(int number) {
        // The factor 1. makes doubles of the ints, because a braced list refuses a narrowing
        // conversion from an int that is not a constant.
        press_all({{"Play_Button"}, {"Grade_Tab", 1. * track(number).grade}, {"Track_Card", 1. * number}});
    }
    void leave() { press_all({{"Pause_Button"}, {"Leave_Button"}, {"Yes_Button"}}); }
    // The place is taken once, before the first press, so the second lands on the same spot even
    // if the button has gone and something else lies there. The button must be in view, since the
    // result of see is dereferenced at once.
    void press_twice(const char* kind, double which = any) {
        wait_for_panels();
        const Point at = outline(*see(kind, which)).centre;
        press(at.x, at.y);
        run(5);
        press(at.x, at.y);
    }

    // Gives four presses for either sort of run. An outing is tried first, and whatever is not one
    // is looked up among the ways on its track.
    std::vector<Press> way_to(const Choice& run) {
        if (const Outing* outing = outing_of(run)) {
            constexpr int on_a_page = 12;
            const auto& shelf = outings(outing->sort);
            // The outing is found by address, so its position on the shelf is also the number of
            // its card. Card 11 is reached through the tab of its sort, card 12 through Page_Tab
            // 1, which takes the place of the tab press and keeps the count at four.
            const double card = std::ranges::find(shelf, outing) - shelf.begin();
            const Press turn =
                card < on_a_page ? Press{"Sort_Tab", 1. * int(outing->sort)} : Press{"Page_Tab", 1};
            return {{"Challenges_Button"}, turn, {"Outing_Card", card}, {"Set_Out_Button"}};
        }
        const Track& place = track(static_cast<int>(run.track));
        const auto& ways = ways_on(place.number);
        // The number of the button is the index of the way whose plain choice is this same run. If
        // none matched, it would be the length of the list, which no way has.
        const double way =
            std::ranges::find_if(ways, [&](const WayToPlay& it) { return is_same_run(it.plain, run); }) -
            ways.begin();
        return {{"Play_Button"},
                {"Grade_Tab", 1. * place.grade},
                {"Track_Card", run.track},
                {"Begin_Button", way}};
    }
};

TEST_F(Menus, EveryRunIsFourPressesFromTheTitleAndLeavingLeadsBackToIt) {
    // Tiers open with what the career has achieved, so the offered runs are tried with a full one.
    g.career = full_career();
    for (const auto& [name, run, card] : offered_runs()) {
        SCOPED_TRACE(name);
        const std::vector<Press> presses = way_to(run);
        // ASSERT rather than EXPECT: a turn that goes wrong leaves the menus somewhere else, and
        // the turns after it would fail for no reason of their own.
        ASSERT_LE(presses.size(), 4);
        press_all(presses);
        ASSERT_EQ(g.count(Wave_Sender), 1);
        ASSERT_TRUE(is_same_run(g.chosen, run));
        leave();
        // Leaving must show the very button that began the run, with the choice unchanged. From
        // there two presses reach the title.
        ASSERT_TRUE(see(presses.back().on, presses.back().which));
        ASSERT_TRUE(is_same_run(g.chosen, run));
        press_all({{"Not_Here_Button"}, {"Back_Button"}});
    }
}

// Each case switches two modifiers on, picks the way card numbered shown and begins the way
// numbered begun. With both read the points come to 1.25; with the time trial in view the switches
// vanish, and even the standard way then begins without them, at 1.
TEST_F(Menus, ARunGetsTheModifiersThatAreShownAndThatItReads) {
    struct Case {
        const char* what;
        int shown, begun;
        double stronger, skipping, points;
    };
    const Case cases[] = {{"standard", 0, 0, 1, 1, 1.25},
                          {"a boss cannot be skipped", 0, first_tier, 1, 0, 1.25},
                          {"the time trial reads none", 0, time_trial, 0, 0, 1},
                          {"out of sight", time_trial, 0, 0, 0, 1}};
    for (const Case& it : cases) {
        SCOPED_TRACE(it.what);
        // The choice outlasts a run and a press flips a switch, so without this the second case
        // would turn both modifiers off again.
        g.chosen = {};
        open_track(1);
        // The switches come before the way card, because the card of the time trial takes them out
        // of sight.
        press_all(
            {{"Modifier_Switch", stronger}, {"Modifier_Switch", skipping}, {"Way_Card", 1. * it.shown}});
        EXPECT_EQ(see("Modifier_Switch") != nullptr, it.shown != time_trial);
        press_on("Begin_Button", it.begun);
        EXPECT_EQ(g.chosen.strongerflonks, it.stronger);
        EXPECT_EQ(g.chosen.waveskip, it.skipping);
        EXPECT_EQ(g.chosen.pointmultiplier, it.points);
        leave();
        press_all({{"Not_Here_Button"}, {"Back_Button"}});
    }
}

// Plays the boss of each tier with one life forced on, whether or not the tier offers it, and then
// compares the outcome with the offer.
TEST_F(Menus, OneLifeIsOfferedWhereverABossLeavesIt) {
    for (const Track& place : tracks())
        for (const WayToPlay& tier : tiers_on(place.number)) {
            if (tier.heeded.empty()) continue;  // the same for everybody
            SCOPED_TRACE(tier.boss->text);
            Choice choice = tier.plain;
            choice.noliveslost = 1;
            start_run(g, choice);
            run(1);
            // Jumps ahead to the last boss wave but does not go back if the run already begins
            // later. The run must have started, since its rules are asked for.
            g.wave = std::max(g.wave, last_boss_wave(*rules_of_run(g)));
            // Counts only frames with a Bounty on the field, so the wait for the boss does not use
            // up the 250. The other flonks are removed each frame; otherwise a leak of theirs
            // could end the run and be put down to the boss.
            for (int met = 0; met < 250;) {
                run(1);
                if (g.count(Bounty) > 0) met++;
                for (Instance& flonk : g.all(Flonk))
                    if (!g.is(flonk, Bounty)) g.destroy(flonk);
            }
            EXPECT_EQ(g.outcome == Outcome::open, tier.reads(modifiers()[one_life]));
        }
}

TEST_F(Menus, AfterARunTheSwitchesStandAsThePlayerLeftThem) {
    open_track(1);
    press_all({{"Modifier_Switch", one_life}, {"Begin_Button", impoppable}});  // it introduces nobody
    leave();
    // No switch is touched this time: one life must still stand from before the first run, and
    // flonkinfo must be 1 although the way begun before introduces nobody.
    press_all({{"Way_Card", 0}, {"Begin_Button", 0}});
    EXPECT_EQ(g.chosen.noliveslost, 1);
    EXPECT_EQ(g.chosen.flonkinfo, 1);
    EXPECT_EQ(g.chosen.pointmultiplier, 1.5);
}

TEST_F(Menus, ASettingStaysAsItWasLeftInTheNextGame) {
    const Folder folder;
    open_saves(g, folder.path);
    begin_run();
    press_on("Pause_Button");
    press_on("Setting_Switch", 1);
    press_on("Language_Button");
    // The second game shares nothing with the first but the folder. It opens while the first is
    // still alive, so the settings must be written when they change and not when a game closes.
    Game next;
    open_saves(next, folder.path);
    EXPECT_FALSE(next.settings.effects);
    EXPECT_EQ(next.settings.language, "pl");
}

TEST_F(Menus, MusicThatIsSwitchedOnAgainPlays) {
    begin_run();
    press_on("Pause_Button");
    press_on("Setting_Switch", 0);
    const Point at = outline(*see("Setting_Switch", 0)).centre;
    // The second press is sent by hand and followed by a single frame, so the cues are counted
    // right after the frame that handled it. Exactly one may be music.
    for (const Input::What what : {Input::press, Input::release}) g.send({what, at.x, at.y});
    g.run_frame();
    EXPECT_EQ(std::ranges::count(g.cues, Cue::music, &Cue::what), 1);
}

TEST_F(Menus, ATierIsOfferedOnceTheOneBeforeIsBeaten) {
    // One bounty from the bully stands for the first tier beaten: button 6 appears and button 7
    // does not.
    g.career.bounty[career_number(Boss::bully)] = 1;
    open_track(1);
    EXPECT_TRUE(see("Begin_Button", first_tier + 1));
    EXPECT_FALSE(see("Begin_Button", first_tier + 2));
}

TEST_F(Menus, TheCareerShowsTheWayToASpecialPathWhichOpensWithItsBoss) {
    for (const double beaten : {0, 1}) {
        g.career.bounty[career_number(Boss::ufo)] = beaten;
        // The room is chosen and shown in both turns; only the button to set out depends on the
        // boss.
        press_all({{"Career_Button"}, {"Family_Card", static_cast<double>(Family::TS)}, {"To_Room_Button"}});
        EXPECT_EQ(g.chosen.room_name, "Tack_Challenge");
        EXPECT_EQ(see("Set_Out_Button") != nullptr, beaten == 1);
        press_all({{"Not_Here_Button"}, {"Back_Button"}});
    }
}

TEST_F(Menus, WhoLeavesVekUnbeatenIsBackOnTheMoon) {
    g.career.specialmission[12] = 2;
    start_run(g, vek_outing().choice);
    run(1);
    // The run was started without the menus, so the way back must come from the run itself and not
    // from a screen visited earlier.
    leave();
    EXPECT_EQ(g.chosen.track, 25);
    EXPECT_TRUE(see("Begin_Button", first_tier + 2));
}

TEST_F(Menus, AChallengeOnAHardTrackDoesNotBringANewcomerToItsLike) {
    const Choice& room = room_of(Family::MS)->choice;
    // Guards the last check: if the room lay on a track of the first grade, card 1 would be
    // expected in any case.
    ASSERT_GT(track(static_cast<int>(room.track)).grade, 1);
    start_run(g, room);
    run(1);
    leave();
    // No Grade_Tab is pressed, so the list shows the grade that the game picks by itself.
    press_all({{"Not_Here_Button"}, {"Back_Button"}, {"Play_Button"}});
    run(10);
    EXPECT_TRUE(see("Track_Card", 1));
}

TEST_F(Menus, ADoublePressCountsOnce) {
    press_twice("Play_Button");
    // The second press falls on the list of tracks that has just opened and must not choose one.
    EXPECT_FALSE(see("Run_Setup"));
    for (const Track& it : tracks()) {
        if (it.grade != 1) continue;
        press_twice("Track_Card", it.number);
        ASSERT_TRUE(see("Run_Setup")) << it.name;
        // A multiplier of 1 shows that the second press has not flipped a modifier switch under
        // the finger.
        EXPECT_EQ(ways_on(1).front().choice(g.chosen).pointmultiplier, 1) << it.name;
        press_on("Not_Here_Button");
    }
    press_on("Track_Card", 1);
    wait_for_panels();
    const Box back = bounds(*see("Not_Here_Button"));
    // Both presses land 10 in from the right end and 10 below the top of the button, with nothing
    // run between them by the test.
    for (int n = 0; n < 2; n++) press(back.x + back.width - 10, back.y + 10);  // a card lies behind this end
    EXPECT_FALSE(see("Run_Setup"));

    g.career.monkeymoney = 10'000;
    press_all({{"Back_Button"}, {"Career_Button"}});
    press_twice("Family_Card", static_cast<double>(Family::SuM));  // it lies where the button to buy will
    EXPECT_EQ(g.career.monkeymoney, 10'000);
    press_on("Career_Tab", 1);
    press_twice("Buy_Button");
    EXPECT_EQ(g.career.agents[101], 1);
}

}  // namespace
