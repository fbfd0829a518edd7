/*
 * Plays runs from the first press to defeat, victory or leaving, and checks what the screen
 * allows, shows and pays. Hands supplies the presses, while money, lives, wave and career are
 * often written straight into the game to reach a moment quickly. Where the picture matters, a
 * test draws onto a BlankCanvas that notes sprites or words, either the whole game or a single
 * panel, so that nothing else can supply the match. Frames have to run between an action and its
 * check wherever the game needs time to react.
 */
#include "blank_canvas.h"
#include "bosses/defeat.h"
#include "bosses/kinds.h"
#include "career/texts.h"
#include "challenges/kinds.h"
#include "core/kinds.h"
#include "core/targeting.h"
#include "enemies/layers.h"
#include "modes/kinds.h"
#include "screens/coming_waves.h"
#include "screens/flonk_cards.h"
#include "screens/full_career.h"
#include "screens/hands.h"
#include "screens/kinds.h"
#include "screens/offer.h"
#include "screens/openings.h"
#include "screens/placing.h"
#include "screens/rooms.h"
#include "screens/senses.h"
#include "spawner/spawner.h"
#include "towers/kinds.h"
#include "towers/tower.h"

#include <gtest/gtest.h>
#include <set>

namespace {

// Somebody who has never seen the game, from the title through a run and back.
TEST(Screens, ANewPlayerNeedsNothingButPresses) {
    // Apart from presses and waiting the test touches nothing; the game is only read. The upgrade
    // costs 120, which takes the money from 550 to 430.
    Hands player;
    Game& g = player.game;
    player.press_on("Play_Button");
    player.press_on("Grade_Tab", 2);
    player.run(10);
    player.press_on("Track_Card", 7);
    player.press_on("Begin_Button");
    player.run(2);
    EXPECT_EQ(g.track, 7);
    player.press_on("Shop_Card", static_cast<double>(Family::DM));
    player.press_on("Block");
    ASSERT_EQ(g.count(Dart_Monkey), 1);
    EXPECT_EQ(g.money, 550);
    player.press_on("Dart_Monkey");
    player.run(1);
    player.press_on("Deal_Card");
    player.run(2);
    EXPECT_EQ(g.count(Dart_Monkey_2), 1);
    EXPECT_EQ(g.money, 430);
    player.press_on("Go");
    while (g.wave == 1 || g.count(Flonk) > 0) player.run(1);
    player.run(2);
    EXPECT_GT(g.money, 430);
    // What the wave pays is not spelled out here, so the sale is checked as a difference of 200
    // from the money held just before it.
    const double money = g.money;
    player.press_on("Dart_Monkey_2");
    player.run(1);
    player.press_on("sell_tower_butt");
    player.press_on("Yes_Button");
    EXPECT_EQ(g.count(Varada), 0);
    EXPECT_EQ(g.money, money + 200);
    player.press_on("Pause_Button");
    player.press_on("Leave_Button");
    player.press_on("Yes_Button");
    EXPECT_TRUE(player.see("Run_Setup"));
}

// Each case changes one thing in a fresh run and then presses the card. The tower costs 200, so
// 200 is enough and 199 is not; a family limit of 0 refuses a new family but not one whose lock
// stands at 2.
TEST(RunScreen, TheShopRefusesWhatCannotBePlaced) {
    struct Case {
        const char* why;
        void (*change)(Game&);
        double choice;
        bool accepted = false;
    };
    const Case cases[] = {
        {"just enough money", [](Game& g) { g.money = 200; }, 1, true},
        {"money", [](Game& g) { g.money = 199; }, 1},
        {"shut", [](Game& g) { g.lock[1] = 0; }, 1},
        {"one family too many", [](Game& g) { g.towerlimit = 0; }, 1},
        {"in use already", [](Game& g) { g.towerlimit = 0, g.lock[1] = 2; }, 1, true},
    };
    for (const Case& it : cases) {
        Hands player;
        player.begin_run();
        it.change(player.game);
        player.press_on("Shop_Card", it.choice);
        // towerselect holds the number of the card in hand and is 0 for an empty hand, so a
        // refusal must leave it at 0.
        EXPECT_EQ(player.game.towerselect, it.accepted ? it.choice : 0) << it.why;
        player.game.money = 0;  // it has melted away since
        // The money is asked for again on placing: even a card that was accepted builds nothing
        // once the money is gone.
        player.press_on("Block");
        EXPECT_EQ(player.game.count(Varada), 0) << it.why;
    }
}

TEST(RunScreen, BehindTheMenuTheRunStandsStill) {
    Hands player;
    Game& g = player.game;
    player.begin_run();
    player.press_on("Go");
    player.run(60);
    ASSERT_GT(g.count(Flonk), 0);
    // Both the frame counter and the way walked are kept, the first to show that time stood still
    // and the second to show that it went on afterwards.
    const double frame = g.frame, way = g.first(Flonk)->progress;
    g.send({Input::key, 0, 0, Key::escape});  // in the same frame: still one menu
    player.press_on("Pause_Button");
    EXPECT_EQ(g.count(*kind_named("Pause_Menu")), 1);
    player.run(100);
    player.press_on("Go");  // the menu covers it
    // One frame may still pass, the one in which the presses are taken in.
    EXPECT_LE(g.frame, frame + 1);
    player.press_on("Go_On_Button");
    player.run(10);
    EXPECT_EQ(g.count(*kind_named("Pause_Menu")), 0);
    EXPECT_GT(g.first(Flonk)->progress, way);
    // The press on Go behind the menu must not have counted; during a wave it would have raised
    // the speed to 2.
    EXPECT_EQ(g.game_speed, 1);
}

TEST(RunScreen, TheArrowOfTheFirstRunLeadsThroughAPlacementAnUpgradeAndAFasterWave) {
    Hands player;
    Game& g = player.game;
    player.begin_run();
    // The test follows the arrow blindly. Placing takes a card and a tile, upgrading takes the
    // tower and its deal, and the two presses left start the wave and speed it up, which gives the
    // six.
    for (int presses = 0; presses < 6; presses++) {
        const Instance* hint = player.see("First_Steps");
        // The hint keeps a handle to its target and not the target itself, so it has to be looked
        // up and may be gone.
        ASSERT_TRUE(hint && g.find(hint->target)) << presses;
        player.press_on(*g.find(hint->target));
        player.run(1);
    }
    EXPECT_EQ(g.count(Dart_Monkey_2), 1);
    EXPECT_EQ(std::pair(g.wavenow, g.game_speed), std::pair(1., 2.));
    EXPECT_FALSE(player.see("First_Steps"));
}

TEST(RunScreen, OnlyTheFingerThatHasChosenDropsATower) {
    Hands player;
    Game& g = player.game;
    player.begin_run();
    // Both places are taken while nothing covers them and are used again after the menu has
    // closed.
    const Point card = outline(*player.see("Shop_Card")).centre, tile = outline(*player.see("Block")).centre;
    player.press(card.x, card.y);
    player.press_on("Pause_Button");
    // This finger came down on the menu's button and lifts over a free tile while a tower is in
    // hand. It did not pick the tower, so it must not drop it.
    player.drag(outline(*player.see("Go_On_Button")).centre, tile);
    EXPECT_EQ(g.count(Varada), 0);
    // Empties the hand, so that the drag after it begins with a fresh choice from the card.
    player.press_on("Put_Back_Button");
    player.drag(card, tile);
    EXPECT_EQ(g.count(Varada), 1);
}

TEST(RunScreen, TheNearestFreePlaceTakesATowerWhenTheFingerLetsGo) {
    Hands player;
    Game& g = player.game;
    player.begin_run();
    // Only two tiles remain, with their middles at (400, 304) and (464, 304), so it is plain which
    // is nearer.
    g.destroy_all(Block);
    g.create(Block, 384, 288);
    g.create(Block, 448, 288);
    player.choose_in_shop(static_cast<double>(Family::DM));
    EXPECT_STREQ(g.first(Block)->sprite->name, "Tile_Open_Spr") << "free tiles light up";
    player.press(700, 100);
    EXPECT_TRUE(player.see("Missed_Place"));
    // The finger rests on the middle of the first tile for five frames and the money stays at 750:
    // nothing is built until it lifts.
    g.send({Input::press, 400, 304});
    player.run(5);
    EXPECT_EQ(g.money, 750);
    // The finger lifts 6 to the right of the second middle and 35 below it, outside the tile
    // itself. That is about 36 away, against some 78 to the first, so the tower goes to (464,
    // 304).
    g.send({Input::release, 470, 339});
    player.run(1);
    ASSERT_EQ(g.count(Dart_Monkey), 1);
    EXPECT_EQ(std::tuple(g.first(Dart_Monkey)->x, g.first(Dart_Monkey)->y, g.money),
              std::tuple(464, 304, 550));
    for (const double of_no_family : {1001, 1002, 100001}) EXPECT_EQ(&ground_for(of_no_family), &Block);
}

TEST(RunScreen, OneFingerGivesATowerItsOrders) {
    Hands player;
    Game& g = player.game;
    g.career.counter(Family::DM, Side::M) = 11;
    player.begin_run();
    g.money = 2000;
    // The tower is set down without the shop, which leaves the whole 2000 for the upgrade.
    Instance& tower = g.create(Dart_Monkey_3, 400, 240);
    player.press_on("Shop_Card", static_cast<double>(Family::TS));
    // Pressing a standing tower with a card in hand must put the card back and select the tower,
    // as the aim button pressed next shows.
    player.press_on(tower);  // he has changed his mind
    player.run(1);
    EXPECT_EQ(g.towerselect, 0);

    player.press_on("Aim_Button");
    player.press_on("Aim_Choice", targeting::weak);
    EXPECT_EQ(tower.targeting_mode, targeting::weak);
    EXPECT_FALSE(player.see("Aim_Choice"));

    player.press_on("Special_Button");
    player.press_on("Deal_Card");
    // The reference taken before the upgrade is still good: the instance keeps its identity and
    // only its kind changes. It stays selected too, until bare ground is pressed.
    EXPECT_EQ(tower.kind, &Spike_o_Pult_Plus);
    EXPECT_EQ(tower.select, 1);
    player.press_on("Block");
    EXPECT_EQ(tower.select, 0);
}

TEST(RunScreen, TheSignOfASelectedTowerStaysWithIt) {
    // Notes where each Up_Icon is drawn, so the comparison below also proves that there is exactly
    // one.
    struct Signs : BlankCanvas {
        std::vector<double> at;
        void sprite(const Sprite& it, Point middle, const Pose&) override {
            if (std::string_view(it.name) == "Up_Icon") at.push_back(middle.x);
        }
    };
    Game g;
    Instance& tower = g.create(Dart_Monkey, 300, 200);
    select_tower(g, tower);
    for (double x : {300, 500}) {
        // last_x moves along with x, so that the tower counts as standing at its new place and not
        // as on its way there. The icon belongs 22 to the left: 278 for 300, 478 for 500.
        tower.x = tower.last_x = x;
        Signs seen;
        g.draw(seen);
        EXPECT_EQ(seen.at, std::vector{x - 22});
    }
    g.destroy(tower);
    Signs left;
    g.draw(left);
    EXPECT_TRUE(left.at.empty());
}

TEST(RunScreen, TheEndOfARunLeavesOnlyItsOwnWaysOut) {
    Hands player;
    Game& g = player.game;
    player.begin_run();
    g.life = 0;
    player.run(30);
    // Neither the shop nor the escape key may work any more; a pause menu over the defeat would
    // offer ways out that no longer apply.
    player.press_on("Shop_Card");
    player.strike(Key::escape);
    EXPECT_EQ(g.towerselect, 0);
    EXPECT_FALSE(player.see("Pause_Menu"));
    player.press_on("Play_Again_Button");
    EXPECT_EQ(g.life, 200);
}

// Keeps each sprite with its frame and each text with a line break after it. The break lets a
// search pin the end of a text, so "Wave 7\n" does not match wave 70. Sprites are compared by
// address and frames exactly.
struct Pictures : BlankCanvas {
    std::vector<std::pair<const Sprite*, double>> seen;
    std::string words;
    void sprite(const Sprite& it, Point, const Pose& pose) override { seen.emplace_back(&it, pose.frame); }
    void text(std::string_view it, Point, const Writing&) override { words.append(it).append("\n"); }
    bool show(const Sprite& it, double frame = 0) const {
        return std::ranges::count(seen, std::pair(&it, frame)) > 0;
    }
};

TEST(RunScreen, ADefeatShowsWhoTookTheLivesAndWhatHidHim) {
    Hands player;
    Game& g = player.game;
    player.begin_run();
    g.life = 12;
    // The field names the wave that comes next, so the panel has to speak of wave 7.
    g.wave = 8;
    g.wages = 40;
    // One plain flonk of layer 1 and three of lead at layer 5 are put at 0.99 of the track, where
    // they leak almost at once. The lead takes 3 × 5 = 15 and the plain one 1, more than the 12
    // lives there are, so the panel must blame the lead.
    for (const double type : {variant::plain, variant::lead, variant::lead, variant::lead}) {
        emit(g, *g.first(FlonkSpawn), {.layer = type == variant::lead ? 5. : 1., .type = type});
        for (Instance& it : g.all(Flonk)) g.put_at(it, 0.99);
    }
    player.run(60);
    Pictures panel;
    // The panel is drawn alone, because the run screen behind it could show the same sprites and
    // words.
    Failure.draw(g, *g.first(Failure), panel);
    EXPECT_TRUE(panel.show(*layer_row(layer_code::pink)->sprite, variant::lead));
    EXPECT_TRUE(panel.show(Lead_Icon));
    EXPECT_FALSE(panel.show(Camo_Icon));
    for (const char* line : {"Wave 7\n", "+40\n", "−15\n"})
        EXPECT_NE(panel.words.find(line), std::string::npos) << panel.words;
    EXPECT_EQ(panel.words.find("points"), std::string::npos) << "the leaks have taken them";
}

TEST(RunScreen, ADefeatLeadsANewcomerToWhatHeCouldOpenNext) {
    Career rich;
    rich.monkeymoney = 1000;
    // With nothing earned the hint leads to a challenge, with 1000 to spend it leads to the family
    // cards, and a full career gets no hint at all.
    const std::pair<Career, const char*> cases[] = {
        {{}, "Set_Out_Button"}, {rich, "Family_Card"}, {full_career(), nullptr}};
    for (const auto& [career, there] : cases) {
        Hands player;
        Game& g = player.game;
        g.career = career;
        player.begin_run();
        // A career without experience has no next room yet, so some is needed before the hint can
        // lead to one.
        g.career.XP += 10;
        g.life = 0;
        player.run(60);
        ASSERT_EQ(player.see("Hint_Button") != nullptr, there != nullptr);
        if (!there) continue;
        player.press_on("Hint_Button");
        player.run(5);
        EXPECT_TRUE(player.see(there)) << there;
    }
}

TEST(RunScreen, ADefeatInTheRoomThatComesNextOnlyOffersItAgain) {
    Hands player;
    Game& g = player.game;
    g.career.XP = 10;
    // The run lost here is the very room that a hint would lead to, so the hint would only repeat
    // Play_Again_Button.
    start_run(g, next_room(g)->choice);
    player.run(1);
    g.life = 0;
    player.run(60);
    EXPECT_TRUE(player.see("Play_Again_Button"));
    EXPECT_FALSE(player.see("Hint_Button"));
}

TEST(RunScreen, ANewcomerIsLedFromRoomToRoom) {
    using enum Family;
    Hands player;
    Game& g = player.game;
    EXPECT_FALSE(next_room(g));
    g.career.XP = 10;
    // Checks that the rooms come up in the given order and have their card in view, and marks each
    // as won so that the next one follows. A failed ASSERT leaves only this lambda, not the test.
    auto win = [&](std::initializer_list<Family> rooms) {
        for (const Family family : rooms) {
            const Outing* room = room_of(family);
            ASSERT_EQ(next_room(g), room);
            g.go_to(challenge_choice);
            player.run(1);
            const auto& shelf = outings(room->sort);
            EXPECT_TRUE(player.see("Outing_Card", std::ranges::find(shelf, room) - shelf.begin()))
                << room->text;
            g.career.counter(family, row(family).special) = 11;
        }
    };
    // The rooms open in three stages: six from the start, two more once the bully is beaten, and
    // the last five after the bounties are raised to 4.
    win({SnM, MV, BT, GG, MS, BCh});
    EXPECT_EQ(room_hint(g), "") << "the others are still shut";
    g.career.bounty[career_number(Boss::bully)] = 1;
    win({MAp, MAl});
    g.career.bounty = 4;
    win({IM, BM, SF, ME, TS});
    EXPECT_FALSE(next_room(g));
}

TEST(RunScreen, ARaceIsLostToTheClockOrToFlonks) {
    for (const char* heading : {"time_up", "lost"}) {
        Hands player;
        Game& g = player.game;
        start_run(g, {.sent_by = &TChallenge_3_Go});
        player.run(2);
        player.strike(Key::space);
        // With a single life the first leak ends the run before the clock can.
        if (heading == std::string("lost")) g.life = 1;
        player.run(7000);
        // By now the clock is below zero in both cases, so the heading must come from how the run
        // ended and cannot be read off the clock afterwards.
        ASSERT_LT(g.time, 0);
        Pictures panel;
        Failure.draw(g, *g.first(Failure), panel);
        EXPECT_NE(panel.words.find(text(g, heading)), std::string::npos) << heading;
        Pictures behind;
        Run_Screen.draw(g, *g.first(Run_Screen), behind);
        // A time is written with a colon, so any colon on the run screen would mean that the clock
        // is still shown.
        EXPECT_EQ(behind.words.find(':'), std::string::npos) << "the clock runs on";
    }
}

TEST(RunScreen, TheSwitchOfAutomaticStartExplainsItselfOnceWhereWavesWaitForIt) {
    for (const Kind* sender : {&Go, &Sandbox_Go, &Challenge_5_Go}) {
        Hands player;
        start_run(player.game, {.sent_by = sender});
        player.run(2);
        // Of three presses only the first may explain the switch, and only under Go; the other two
        // senders stay silent each time.
        for (const bool says_it : {sender == &Go, false, false}) {
            player.press_on("auto_start_button");
            Pictures screen;
            player.game.draw(screen);
            EXPECT_EQ(screen.words.find(text(player.game, "autostart_hint")) != std::string::npos, says_it);
            // Gives the message time to go, or the next picture would still hold it.
            player.run(200);
        }
    }
}

TEST(RunScreen, TheStripTellsThatAWaveBringsMoreThanItShows) {
    Hands player;
    player.begin_run();
    player.game.wave = 89;
    player.run(60);
    Pictures screen;
    player.game.draw(screen);
    // The line break pins the plus to the end of the text, right after the number of the wave.
    EXPECT_NE(screen.words.find("90+\n"), std::string::npos)
        << "its lead and camouflage have their signs too";
}

TEST(RunScreen, EveryBossIsAnnouncedAsItComes) {
    for (const Kind* kind : {&Big_Bully_Flonk_Red, &Big_Bully_Flonk_Blue, &Big_Bully_Flonk_Green,
                             &Big_Bully_Flonk_Yellow, &Big_Bully_Flonk}) {
        Game g;
        // A real boss is created to learn which sprite and frame it comes with. The strip is drawn
        // from the kind alone and has to agree on both, or it would announce a different boss.
        const Instance& boss = g.create(*kind, 400, 240);
        Pictures strip;
        draw_guest(strip, named(0, 1, *kind, 1), {0, 0, 50, 50});
        EXPECT_TRUE(strip.show(*boss.sprite, boss.frame)) << kind->name;
    }
}

TEST(RunScreen, WhoLeavesASandboxIsPromisedNoEarnings) {
    for (const Kind* sender : {&Sandbox_Go, &Nightmare_Go}) {
        Hands player;
        start_run(player.game, {.sent_by = sender});
        player.run(2);
        player.press_on("Pause_Button");
        player.press_on("Leave_Button");
        Pictures question;
        player.game.draw(question);
        // Comparing two truth values checks both directions: the promise is missing in the sandbox
        // and present in the other run.
        EXPECT_EQ(question.words.find(text(player.game, "earnings_kept")) == std::string::npos,
                  sender == &Sandbox_Go);
    }
}

// Leaving and starting over must both close the old run's account, wages included, and come to the
// same sum.
TEST(RunScreen, WhoLeavesOrBeginsAgainIsPaid) {
    for (const char* way_out : {"Leave_Button", "Again_Button"}) {
        Hands player;
        player.begin_run();
        player.game.wages = 40;
        for (const char* it : {"Pause_Button", way_out, "Yes_Button"}) player.press_on(it);
        player.run(2);
        EXPECT_EQ(player.game.career.monkeymoney, 190) << way_out;
    }
}

TEST(RunScreen, StaysAtTheWaveThatWasLost) {
    Hands player;
    player.begin_run();
    player.game.life = 1;
    player.press_on("Go");
    player.run(3000);
    ASSERT_TRUE(player.see("Failure"));
    // The empty field is the point of the test: with no flonk left, the wave could pass for
    // finished and the count move on to the next.
    ASSERT_EQ(player.game.count(Flonk), 0);
    EXPECT_EQ(wave_in_play(player.game), 1);
}

TEST(RunScreen, ADeveloperFindsEveryTierOfEveryFamily) {
    // A page has at most 25 entries to step through, and 15 different towers are expected on it.
    constexpr int longest_page = 25, tiers = 15;
    Hands player;
    Game& g = player.game;
    g.debug = true;
    player.begin_run();
    for (std::size_t page = 0; page < families.size(); page++) {
        // A set, because on a shorter page the wheel comes round again and places the same towers
        // twice.
        std::set<const Kind*> found;
        for (int row = 0; row < longest_page; row++) {
            g.send({Input::wheel_down, 300, 300});
            player.strike(Key::enter);
            for (const Instance& tower : g.all(Tower)) found.insert(tower.kind);
            // Clears the field before the next entry, so that a round finds just the tower it has
            // placed.
            g.destroy_all(Tower);
        }
        EXPECT_EQ(found.size(), tiers) << page;
        // The middle button switches the wheel from the towers of a page to the pages themselves.
        // One step then turns the page, and the second middle press gives the wheel back for the
        // next round.
        for (const Input::What turn : {Input::middle, Input::wheel_down, Input::middle})
            g.send({turn, 300, 300});
    }
}

TEST(RunScreen, ADeveloperPutsAnyTowerAnywhere) {
    Hands player;
    Game& g = player.game;
    g.debug = true;
    player.begin_run();
    player.game.send({Input::wheel_up, 300, 300});  // from the first tower to the last of its page
    player.strike(Key::enter);
    EXPECT_EQ(g.count(Spike_Mini_Gun), 1);
    struct Reader : BlankCanvas {
        std::set<std::string> read;
        void text(std::string_view words, Point, const Writing&) override { read.emplace(words); }
    } card;
    g.draw(card);
    // The set holds whole texts, so the price must stand by itself and not inside a longer line.
    EXPECT_TRUE(card.read.contains("9500$"));
    player.game.send({Input::middle, 300, 300});
    // After the middle button this step turns to the next family, whose first tower is the
    // Tack_Shooter.
    player.game.send({Input::wheel_down, 300, 300});
    player.strike(Key::enter);
    EXPECT_EQ(g.count(Tack_Shooter), 1);
    player.strike(Key::f1);
    EXPECT_EQ(g.count(Varada), 0);
    // One flonk is called in before f2, so that there is something for f2 to clear away.
    player.strike(Key::f3);
    EXPECT_EQ(g.count(Flonk), 1);
    player.strike(Key::f2);
    EXPECT_EQ(g.count(Flonk), 0);
}

TEST(RunScreen, TheVictoryNamesWhatItHasOpened) {
    Hands player;
    Game& g = player.game;
    start_run(g, room_of(Family::DM)->choice);
    player.run(2);
    // Declares the encounter won without a fight; the frames after it give the panel time to
    // appear.
    win_encounter(g);
    player.run(60);
    Pictures panel;
    g.draw(panel);
    for (const char* opened : {"Special path: ", "Tier 4: ", "Tier 5: "})
        EXPECT_NE(panel.words.find(opened), std::string::npos) << opened;
}

}  // namespace
