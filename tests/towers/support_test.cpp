// What the start and the payout of a wave do to farms and agents.
#include "run.h"
#include "towers/agents/kinds.h"
#include "towers/kinds.h"
#include "towers/support/pickups.h"

#include <gtest/gtest.h>

namespace {

TEST(Farms, LetGoOfTheirFruitWhenAWaveStartsAndRipenWhenItIsPaid) {
    struct Case {
        const Kind &farm, &fruit;
        // A pointer to member lets one loop check both stocks, bananas and hbananas.
        double Crop::*stock;
        int most, full;
    };
    const Case cases[] = {{Banana_Tree, Banana, &Crop::bananas, 25, 3},
                          {Banana_Factory, Super_Banana, &Crop::bananas, 35, 12},
                          {Healthier_Bananas, Healthier_Banana, &Crop::hbananas, 25, 9}};
    for (const Case& it : cases) {
        SCOPED_TRACE(it.farm.name);
        NewRun g;
        Instance& farm = g.create(it.farm, 400, 200);
        // The stock of 40 is above what one wave lets go. Banana_Tree drops 25 and keeps 15, and
        // the payout then sets the stock to 3 instead of adding to those 15.
        own<Crop>(farm).*it.stock = 40;
        g.press_go();
        EXPECT_EQ(g.count(it.fruit), it.most);
        EXPECT_EQ(own<Crop>(farm).*it.stock, 40 - it.most);
        g.finish_wave();
        EXPECT_EQ(own<Crop>(farm).*it.stock, it.full);
    }
}

TEST(Farms, FruitPaysOnceWhenItIsTouched) {
    NewRun g;
    const Instance& fruit = g.create(Healthier_Banana, 400, 200);
    g.run_frames(10);
    g.tap(fruit);
    // Both totals are absolute, so they depend on the money and lives that a NewRun begins with.
    EXPECT_EQ(g.money, 770);
    EXPECT_EQ(g.life, 203);
}

TEST(Agents, GrowWithEveryWaveThatIsPaid) {
    NewRun g;
    for (const Kind* kind : {&Monkey_Nurse, &Monkey_Medic, &Holy_Monkey, &Divine_Monkey, &Sprinkler})
        g.create(*kind, 400, 200);
    Instance &squirrel = g.create(Acorn_Fury, 400, 200), &bush = g.create(Thorn_Bush, 400, 200);
    Instance& tower = g.create(Dart_Monkey, 400, 200);
    // The anger and the stun start high so that the wave has something to clear; the check at the
    // end adds them up and expects 0.
    own<Temper>(squirrel).anger = tower.stun = 1000;
    g.press_go();
    g.finish_wave();
    for (const Instance& agent : g.all(Agent)) EXPECT_EQ(agent.level, 1) << agent.kind->name;
    // Hearts are counted after the payout, so each healer must have left its full number by then
    // and none may have vanished.
    EXPECT_EQ(g.count(Health_Heart), 3);
    EXPECT_EQ(g.count(Divine_Heart), 5);
    EXPECT_EQ(bush.PP, 12);
    EXPECT_EQ(own<Temper>(squirrel).anger + tower.stun, 0);
}

}  // namespace
