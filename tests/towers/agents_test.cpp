// The five lines of agents: how they are placed, how they grow, and what is special about each.
#include "core/stock.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "run.h"
#include "screens/kinds.h"
#include "screens/tower_shop.h"
#include "towers/agents/stages.h"
#include "towers/dummies.h"
#include "towers/kinds.h"
#include "towers/shared/pickups.h"

#include <gtest/gtest.h>

namespace {

// Announces paid waves without playing any. Each one gets a frame of its own, so that whatever it
// sets off is done before the next; a count of 0 does nothing.
void pay_waves(Game& g, int waves) {
    while (waves-- > 0) {
        g.tell(&Species::wave_paid);
        g.run_frame();
    }
}

TEST(Agents, ComeFromTheShopToTheirOwnGround) {
    for (int line = 101; line <= 105; line++) {
        NewRun g;
        // The stock has to be filled before start_again, so that the new start already finds the
        // agent in it.
        g.career.agents[line] = 1;
        start_again(g);
        g.run_frames(2);
        // A tab carries its page in count and a card its choice, so the right page must be opened
        // before the card can be looked for.
        for (const Instance& tab : g.all(*kind_named("Shop_Tab")))
            if (tab.count == page_of_choice(line)) g.tap(tab);
        for (const Instance& card : g.all(Shop_Card))
            if (card.count == line) g.tap(card);
        g.tap(*g.first(Block));
        EXPECT_EQ(g.count(Agent_Stage), line != 102) << line;
        g.tap(*g.nearest(Path, {400, 240}));
        EXPECT_EQ(g.count(*agent_kind(line)), 1) << line;
        // For the other lines the second tap must not place another agent. Either way the stock is
        // used up, nothing stays selected, and the money is still 750, as agents cost none.
        EXPECT_EQ(std::tuple(g.career.agents[line], g.towerselect, g.money), std::tuple(0, 0, 750));
    }
}

TEST(Agents, ReachTheirLastStageAfterFortyWaves) {
    const std::pair<const Kind*, const Kind*> lines[] = {{&Angry_Squirrel, &Acorn_Fury},
                                                         {&Flonkbury_Bush, &Garden_of_Thorns},
                                                         {&Sprinkler, &Tidal_Wave},
                                                         {&Monkey_Nurse, &Divine_Monkey},
                                                         {&Banana_Mobile, &Banana_Drifter}};
    for (auto [first, last] : lines) {
        Field g;
        // Growing swaps the kind of the same instance, which is why this one reference stays good
        // through all the stages.
        const Instance& agent = g.create(*first, 400, 200);
        pay_waves(g, 39);
        EXPECT_NE(agent.kind, last);
        pay_waves(g, 1);
        EXPECT_EQ(agent.kind, last);
        pay_waves(g, 20);
        EXPECT_EQ(agent.kind, last);
        // After 60 waves in all the nurses' line has left 10 + 2 * 15 = 40 hearts, the other lines
        // none.
        EXPECT_EQ(g.count(Health_Heart), first == &Monkey_Nurse ? 10 + 2 * 15 : 0);
    }
}

TEST(Squirrels, ThrowFasterInAngerUntilTheWaveIsPaidAndNeverStop) {
    struct Case {
        const Kind& squirrel;
        // Average counts, while made_in gives whole ones. For 4.3 with a tolerance of 0.9 both 4
        // and 5 pass, but 3 and 6 do not.
        double angry, calm;  // acorns in 90 frames
    };
    for (const Case& it : {Case{Angry_Squirrel, 4.3, 4.3}, {Agitated_Squirrel, 9, 5}, {Acorn_Fury, 45, 8}}) {
        Game g;
        g.create(it.squirrel, 400, 200);
        g.create(Dummy_Flonk, 500, 200);
        watch(g, Angry_Acorn);
        // Time for the anger to build up with the dummy in reach. One paid wave then takes it
        // away, which drops Acorn_Fury from 45 to 8 but changes nothing for Angry_Squirrel.
        g.run_frames(2000);
        EXPECT_NEAR(made_in(g, 90), it.angry, 0.9) << it.squirrel.name;
        pay_waves(g, 1);
        EXPECT_NEAR(made_in(g, 90), it.calm, 1) << it.squirrel.name;
    }
}

TEST(Squirrels, InAFuryWhirlThirtyVolleysForOneCharge) {
    Game g;
    Instance& fury = g.create(Acorn_Fury, 500, 300);
    fury.ability = 40;
    watch(g, Fury_Acorn_2);
    tap(g, fury);
    std::size_t acorns = made_in(g, 20);
    // Pressed again 20 frames into the whirl: it must neither start a second series nor cut the
    // first short, so the total stays at 30 volleys of 12, or 360.
    g.send({.what = Input::press, .x = fury.x, .y = fury.y});
    acorns += made_in(g, 60);
    EXPECT_EQ(std::pair(acorns, fury.ability), std::pair(std::size_t{30 * 12}, 0.0));
}

TEST(Bushes, GrowNineVinesToWhereThePointerIsAndNotAtTheirTarget) {
    Field g;
    Instance& garden = g.create(Garden_of_Thorns, 500, 300);
    garden.ability = 35;
    g.create(Dummy_Flonk, 100, 300);
    watch(g, Wild_Vines);
    tap(g, garden);
    // The pointer moves only after the press, so the aim must be taken later than the tap. It lies
    // straight above the garden, at 90 degrees, while the dummy to the left would give 180.
    g.send({.what = Input::move, .x = 500, .y = 50});
    EXPECT_EQ(made_in(g, 79), 0u);
    Instance& brick = g.flonk(Brick_Flonk_Branch, 48);
    g.leave_path(brick);
    brick.x = 500, brick.y = 120;
    // Kept because the brick should be gone after the vines, when its reference may no longer be
    // used.
    const Id id = brick.id;
    EXPECT_EQ(made_in(g, 25), 9u);
    EXPECT_NEAR(seen.at(0).direction, 90, 6);
    EXPECT_FALSE(g.find(id));
    EXPECT_EQ(garden.ability, 0);
}

TEST(Bushes, SpendAThornOnEachFlonkAndOutlastWhatEndsAShot) {
    Field g;
    const Instance& flonk = g.flonk(Normal_Flonk_Branch, 3);
    const Instance& bush = g.create(Flonkbury_Bush, flonk.x, flonk.y);
    g.run_frames(5);
    // Taking one layer, from 3 to 2, costs one thorn of 40.
    EXPECT_EQ(std::pair(g.first(Flonk)->flonklayer, bush.PP), std::pair(2.0, 39.0));
    g.destroy_all(Flonk);
    // Clears every shot from the field. The bush has to survive this, or the next flonk would not
    // be popped.
    g.destroy_all(Projectile);
    g.flonk(Normal_Flonk_Branch, 1);
    g.run_frames(5);
    EXPECT_EQ(g.count(Flonk), 0);
    pay_waves(g, 1);
    // The second flonk took the bush from 39 to 38, and the paid wave gives 8 back.
    EXPECT_EQ(bush.PP, 46);
}

TEST(Sprinklers, SaveUpWaterAndSpendItInARush) {
    Game g;
    Instance& wave = g.create(Tidal_Wave, 400, 200);
    // Nobody is there to shoot at yet, so the water can gather. The rush then makes a splash in
    // every frame, and afterwards one in six.
    g.run_frames(700);
    wave.ability = 50;
    tap(g, std::as_const(wave));
    g.create(Dummy_Flonk, 500, 200);
    watch(g, Big_Splash);
    EXPECT_EQ(made_in(g, 250), 250u);
    g.run_frames(20);
    EXPECT_EQ(made_in(g, 60), 10u);
}

TEST(Nurses, HealTheWorstAndBlessForAWhile) {
    Game g;
    Instance& nurse = g.create(Divine_Monkey, 400, 200);
    // Both stand 60 pixels from the nurse, so only the length of the stun tells them apart.
    Instance &dazed = g.create(Dart_Monkey, 340, 200), &worst = g.create(Dart_Monkey, 460, 200);
    dazed.stun = 100, worst.stun = 1000;
    nurse.ability = 45;
    tap(g, std::as_const(nurse));
    EXPECT_EQ(std::pair(g.dmgreduction, g.tower), std::pair(11.0, 10011.0));
    g.run_frames(150);
    EXPECT_EQ(g.dmgreduction, 1);
    // The shorter stun loses less than 10 in all this time, so the fall of the other from 1000 to
    // below 500 is the nurse's work.
    EXPECT_GT(dazed.stun, 90);
    EXPECT_LT(worst.stun, 500);
}

TEST(Vehicles, BurnFruitAndLeavePeels) {
    Field g;
    const Instance& duster = g.create(Banana_Duster, 0, 0);
    g.run_frames(40);
    // Laid where the duster is by now, and with speed 0 so that the fruit does not drift away from
    // it.
    for (int n = 0; n < 2; n++) g.create(Banana, duster.x, duster.y).speed = 0;
    g.run_frames(2);
    EXPECT_EQ(std::pair(g.money, duster.path_speed), std::pair(790.0, 12.0));
    g.run_frames(260);
    EXPECT_EQ(std::pair(g.count(Banana_Pile), duster.path_speed), std::pair(5, 6.0));
}

TEST(Vehicles, GoRoundForFreeAndPullNoFruitOffTheField) {
    NewRun g({.track = 8, .trackselect = 8});
    const Instance& mobile = g.create(Banana_Mobile, 0, 0);
    for (int n = 0; n < 30; n++) g.create(Banana, 400, 240);
    int laps = 0;
    // Here before holds the progress of the previous frame. A fall, say from 0.98 to 0.01, means
    // that the end was passed and counts as a lap; the limit of 3000 frames ends the loop if that
    // never happens.
    for (double before = 0; laps < 2 && g.frame < 3000; before = mobile.progress) {
        g.run_frame();
        laps += mobile.progress < before;
        for (const Instance& fruit : g.all(Fruit)) ASSERT_TRUE(fruit.x >= field.x && fruit.y >= field.y);
    }
    // Two rounds past the end must not cost a life, unlike a flonk that gets through.
    EXPECT_EQ(std::pair(laps, g.life), std::pair(2, 200.0));
    EXPECT_GT(g.money, 750);
}

}  // namespace
