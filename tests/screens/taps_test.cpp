// A finger that was nowhere before: each tap does the one thing that it was meant for.
#include "core/kinds.h"
#include "core/marks.h"
#include "core/panels.h"
#include "core/sender.h"
#include "enemies/kinds.h"
#include "modes/kinds.h"
#include "projectiles/kinds.h"
#include "screens/hands.h"
#include "towers/kinds.h"
#include "towers/shared/pickups.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <functional>
#include <gtest/gtest.h>

namespace {

struct Taps : testing::Test {
    Taps() { player.begin_run(); }

    // Sets a tower down without money, shop or ground to build on, so it can stand anywhere, even
    // under a button.
    Instance& tower(const char* kind, double x = 400, double y = 240) {
        return g.create(needed_kind(kind), x, y);
    }

    // The player must be declared before g, because members are initialised in that order and g
    // refers into it.
    Hands player;
    Game& g = player.game;
};

TEST_F(Taps, FruitIsGatheredAndSetsNothingOffBeneathIt) {
    const Instance& farm = tower("Insurance_Fraud");
    // The second press lands 15 beside the fruit and must gather it all the same.
    for (double beside : {0, 15}) {
        const double money = g.money;
        // Without speed the fruit stays over the farm, so that one press could mean either of
        // them.
        g.create(Banana, 400, 240).speed = 0;
        player.press(400 + beside, 240);
        EXPECT_EQ(std::tuple(g.money, g.life, farm.select), std::tuple(money + 20, 200, 0)) << beside;
    }
    // The same press selects the farm once no fruit lies above it, which shows that the fruit
    // alone held it back before.
    player.press(400, 240);
    EXPECT_EQ(farm.select, 1);
}

TEST_F(Taps, ADoublePressOnWhatClosesAPanelLeavesAloneWhatLiesBeneath) {
    struct {
        const char* button;
        std::function<void()> open_panel;
    } const cases[] = {
        {"Go_On_Button", [&] { player.press_on("Pause_Button"); }},
        {"No_Button", [&] { player.press_on("Pause_Button"), player.press_on("Leave_Button"); }},
        {"Understood_Button", [&] { g.news = {"career_not_saved"}; }},
        {"Flonks_Indicator", [&] { slide_in(g, Flonks_Indicator).count = 1; }},
        {"Aim_Choice",
         [&] { player.press_on(tower("Dart_Monkey", 600, 300)), player.press_on("Aim_Button"); }},
        {"Play_On_Button", [&] { win_early(g); }},
        {"For_Ever_Button", [&] { g.wave = 1000, g.outcome = Outcome::open, win(g); }},
        {"Freeplay_Ask", [&] { offer_freeplay(g); }},
    };
    // The guard has to go by time and not by frames, so it is tried at two speeds. The second
    // press comes after a sixth of a second, 5 frames at 30 or 15 at 90, and must be ignored; the
    // third comes about a quarter of a second later, after 7 or 22 more, and must count.
    for (const double speed : {30, 90})
        for (const auto& [button, open_panel] : cases) {
            SCOPED_TRACE(button);
            player.begin_run();
            g.room_speed = speed;
            open_panel();
            player.run(100);
            ASSERT_TRUE(player.see(button));
            const Point at = outline(*player.see(button)).centre;
            // The tower is put exactly under the button once the panel is open, so a press that
            // falls through would select it.
            const Instance& beneath = tower("Dart_Monkey", at.x, at.y);
            player.press(at.x, at.y);
            player.run(static_cast<int>(speed / 6));
            // A finger does not hit the same point twice, hence the shift by 5.
            player.press(at.x + 5, at.y);
            EXPECT_EQ(beneath.select, 0);
            player.run(static_cast<int>(speed / 4));
            player.press(at.x, at.y);
            EXPECT_EQ(beneath.select, 1) << "a later press is meant for it";
        }
}

TEST_F(Taps, APressOnATowerWhoseAbilityCostsWhatThePlayerHasOnlySelectsIt) {
    for (const char* kind : {"Insurance_Fraud", "Bananabeam_Farm"}) {
        Instance& farm = tower(kind);
        // The ability is ready from the start, so that only the way it is called can hold it back.
        farm.ability = 100;
        const auto before = std::pair(g.life, g.money);
        for (int press = 0; press < 3; press++, player.run(20)) player.press_on(farm);
        EXPECT_EQ(std::pair(g.life, g.money), before) << kind;
        player.press_on("Ability_Button");
        player.run(5);
        // Shows that the ability could be used all along; otherwise the check before it would
        // prove nothing.
        EXPECT_NE(std::pair(g.life, g.money), before) << kind;
        g.destroy(farm);
    }
}

TEST_F(Taps, AChosenCardCanStillBeDraggedOrGivenBack) {
    const Point card = outline(*player.see("Shop_Card")).centre, tile = outline(*player.see("Block")).centre;
    player.press(card.x, card.y);
    // A second press on a card that is in hand gives it back. The drag further down starts on a
    // chosen card as well, but it must end in a tower.
    player.press(card.x, card.y);
    EXPECT_EQ(g.towerselect, 0);
    player.press(card.x, card.y);
    player.drag(card, tile);
    EXPECT_EQ(std::pair(g.count(Tower), g.towerselect), std::pair(1, 0.));
}

TEST_F(Taps, ARunDoesNotBeginWithTowersAimingAtTheMenusButton) {
    // Moves the aim away from the middle first, or the last check would hold without anything
    // being reset.
    player.press(200, 400);
    player.press_on("Pause_Button");
    player.press_on("Again_Button");
    const Point yes = outline(*player.see("Yes_Button")).centre;
    // Press and release share one spot: the press ends the old run, and the release may already
    // reach the new one, where it must not become an aim.
    player.drag(yes, yes);
    EXPECT_EQ(std::pair(g.field_pointer.x, g.field_pointer.y), std::pair(field_middle.x, field_middle.y));
}

TEST_F(Taps, OnlyOpenGroundIsAimedAt) {
    g.money = 100'000;
    const Instance &dartling = tower("Dartling_Gunner", 300, 240),
                   &mortar = tower("Mortar_Launcher", 500, 240);
    const Instance& target = *g.first(Mortar_Target);
    auto aims = [&] { return std::tuple(g.field_pointer.x, g.field_pointer.y, target.x, target.y); };
    // The first press puts down the mortar's target and the second moves only the aim of the
    // field, which is why the two differ from here on.
    player.press(620, 100);
    player.press(200, 400);
    const auto before = std::tuple(200., 400., 620., 100.);
    EXPECT_EQ(aims(), before);
    player.press_on(dartling);
    player.run(1);
    player.press_on("Deal_Card");
    player.run(2);
    EXPECT_EQ(dartling.kind, kind_named("Directed_Darts"));
    // Pressing the tower and its card must have moved neither aim.
    EXPECT_EQ(aims(), before);

    player.press_on(mortar);
    player.run(1);
    player.press_on("Deal_Card");
    player.run(2);
    player.press_on(dartling);
    // Looked up afresh, because the upgraded mortar may have another target than the one referred
    // to above.
    const Instance& next = *g.first(Mortar_Target);
    EXPECT_EQ(std::pair(next.x, next.y), std::pair(620., 100.)) << "its next tier shells the same place";
    player.press(650, 110);
    EXPECT_EQ(std::pair(next.x, next.select), std::pair(650., 0.));
}

TEST_F(Taps, AnAimedAbilityStrikesThePlacePressedOrElseTheStrongest) {
    for (const char* kind : {"Dart_Tank", "RPG_Strike", "Nuke_Strike", "ZUDO_Takedown"})
        for (bool pressed : {false, true}) {
            SCOPED_TRACE(kind);
            Instance& it = tower(kind);
            Instance &strong = g.create(Normal_Flonk_Branch, 0, 0),
                     &weak = g.create(Normal_Flonk_Branch, 0, 0);
            // The stronger one walks at 0.3, behind the weaker at 0.7, so aiming at the strongest
            // cannot be mistaken for aiming at the foremost.
            strong.flonklayer = 3;
            weak.flonklayer = 1;
            g.put_at(strong, 0.3);
            g.put_at(weak, 0.7);
            player.press(400, 240);
            player.run(1);
            const Instance& mark = *g.first(Dart_Bombardment);
            EXPECT_LT(distance(mark, strong), 20);
            player.press_on("Ability_Button");
            // The ability must use the mark that selecting the tower brought up and not add a
            // second.
            EXPECT_EQ(g.count(Dart_Bombardment), 1);
            if (pressed) player.press(200, 420);
            // Without a press the mark must still be near the strongest after a frame; with one it
            // must stand exactly where the finger was.
            player.run(1);
            if (pressed)
                EXPECT_EQ(std::pair(mark.x, mark.y), std::pair(200., 420.));
            else
                EXPECT_LT(distance(mark, strong), 20);
            g.destroy(it);
            g.destroy_all(Flonk);
            g.destroy_all(Dart_Bombardment);
        }
}

TEST_F(Taps, ACityHasRoomForATowerOnItsRoof) {
    g.money = 100'000;
    const Point site = outline(*g.first(Block)).centre;
    // With all tiles gone, the roof is the only ground left at this spot.
    g.destroy_all(Block);
    tower("Monkey_Metropolis", site.x, site.y);
    player.choose_in_shop(static_cast<double>(Family::DM));
    player.press(site.x, site.y);
    EXPECT_EQ(g.count(Dart_Monkey), 1);
}

TEST_F(Taps, AmplifyingATowerTakesOne) {
    Instance &amplifier = tower("Amplifier"), &other = tower("Dart_Tank", 600, 300);
    player.press_on(amplifier);
    player.press_on(other);
    // The press doubles the rate of the other tower, and must neither select it nor set off its
    // ability; the potion is used up.
    EXPECT_EQ(std::tuple(other.attackrate, other.select, other.active), std::tuple(2., 0., 0.));
    EXPECT_EQ(g.count(Amplify_Potion), 0);
}

// The index can be closed again without anything having been picked from it.
TEST_F(Taps, NobodyHasToBeCalled) {
    start_run(g, {.sent_by = &Sandbox_Go});
    player.run(2);
    player.press_on("Index_Button");
    player.press_on("Close_Index_Button");
    EXPECT_FALSE(player.see("Page_Index"));
}

TEST_F(Taps, ANewcomersCardWaitsUntilTheWayOnIsChosen) {
    g.won_early = true;
    // The card is already on its way when the victory comes, and it must stay hidden as long as
    // the panel asks its question.
    slide_in(g, Flonks_Indicator).count = 1;
    win_early(g);
    player.run(30);
    EXPECT_FALSE(player.see("Flonks_Indicator"));
    g.wave = 1000;  // all were sent behind the panel
    const Point play_on = outline(*player.see("Play_On_Button")).centre;
    // The first press closes the panel and brings up the next question in the same place or near
    // it, so the second must not pass for an answer.
    player.press(play_on.x, play_on.y);
    player.press(play_on.x, play_on.y);
    EXPECT_TRUE(player.see("Freeplay_Ask")) << "a double press does not answer it";
}

}  // namespace
