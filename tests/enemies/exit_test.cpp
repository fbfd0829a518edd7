/*
 * Checks what a flonk costs when it reaches the End, in lives and points, and what insured farms
 * and squirrels make of the loss. runner builds bare kinds under Flonk that differ in their toll
 * alone. arrive puts one on the End and runs a single frame, in which it is charged and, as a
 * rule, removed; the tests then compare the run with its start of 200 lives and 750 money.
 */
#include "enemies/exit.h"

#include "enemies/layers.h"
#include "run.h"
#include "towers/agents/kinds.h"

#include <gtest/gtest.h>

namespace {

const Sprite Test_Spr{"Pop_Spr"};
Kind runner(const char* name, const Toll* toll) {
    return {.name = name,
            .parent = &Flonk,
            .sprite = &Test_Spr,
            .rows = toll ? std::vector<AnyRow>{toll} : std::vector<AnyRow>{}};
}
const Kind Common = runner("Test_Common", nullptr), Rag = runner("Test_Rag", &rag_toll);
const Kind Bomber = runner("Test_Bomber", &bomb_toll), Painter = runner("Test_Painter", &paint_toll);
const Kind Trojan = runner("Test_Trojan", &trojan_toll), Circler = runner("Test_Circler", &boss_toll);
const Kind Harmless = runner("Test_Harmless", &no_toll);

// Progress decides for the common kind: at 0.4 a flonk on the End is neither charged nor removed,
// at 0.9 it is. Rag and Bomber pay even at 0.1.
void arrive(Game& g, const Kind& kind, double code, double progress = 0.9) {
    Instance& flonk = g.create(kind, g.first(End)->x, g.first(End)->y);
    flonk.flonklayer = flonk.dmgpower = code;
    flonk.progress = progress;
    g.run_frame();
}

TEST(Exit, AFlonkIsWorthItsPoolAndAllThatItHolds) {
    // A worth is the flonk's own part plus its children's: 8 is 1 + 2 * 23 = 47, 18 is 10 + 2 * 47
    // = 104, and 48 is 30 + 2 * 104 = 238. Among the colours a half stands for three children, so
    // 5.5 is 1 + 3 * 5 = 16.
    const std::pair<double, double> worths[] = {
        {1, 1},         {1.5, 4},     {5.1, 5},      {5.5, 16},   {6, 11},     {6.1, 11},     {6.5, 34},
        {7, 23},        {7.5, 70},    {8, 47},       {8.5, 142},  {9, 9},      {18, 104},     {19, 104},
        {20, 20},       {48, 238},    {68.5, 628},   {93, 491},   {318, 1340}, {348, 1252},   {351, 1731},
        {593, 4428},    {1248, 4656}, {5248, 17968}, {248, 1252}, {918, 5910}, {2593, 14044}, {3351, 13386},
        {17248, 55504}, {36000, 0},   {-2, 0}};
    for (auto [code, lives] : worths) EXPECT_EQ(lives_of(code), lives) << code;
}

TEST(Exit, TakesLivesAndPointsByTheKindThatArrives) {
    struct Case {
        const Kind& kind;
        double code, progress, protection;
        double lives, points;  // of 400
        int stays = 0;
    };
    // Protection divides the lives, 16 / 2 = 8 for the 5.5. Bomber, Painter and Trojan cost lives
    // but no points.
    const Case cases[] = {
        {Common, 1, 0.9, 1, 1, 1},      {Common, 1, 0.4, 1, 0, 0, 1},  {Common, 5.5, 0.9, 2, 8, 8},
        {Common, 93, 0.9, 1, 491, 491}, {Rag, 12, 0.1, 1, 43, 43},     {Bomber, 3, 0.1, 2, 15, 0},
        {Bomber, 18, 0.9, 1, 1041, 0},  {Painter, 2, 0.9, 1, 21, 0},   {Trojan, 1, 0.9, 1, 25, 0},
        {Circler, 4, 0.9, 1, 4, 4, 1},  {Harmless, 5, 0.9, 1, 0, 0, 1}};
    for (const Case& it : cases) {
        SCOPED_TRACE(testing::Message() << it.kind.name << ' ' << it.code);
        NewRun g({.dmgreduction = it.protection});
        g.points = 400;
        arrive(g, it.kind, it.code, it.progress);
        // Life is not held at zero: the 93 takes 491 from 200.
        EXPECT_EQ(200 - g.life, it.lives);
        EXPECT_NEAR(400 - g.points, it.points, 1e-9);
        EXPECT_EQ(g.count(Flonk), it.stays);
        EXPECT_EQ(g.count(Failure), it.lives >= 200);
    }
}

TEST(Exit, TakesNothingMoreFromALostRun) {
    NewRun g;
    g.life = 5;
    g.points = 400;
    arrive(g, Common, 5);
    const auto left = std::pair(g.life, g.points);
    for (const Kind* kind : {&Common, &Bomber, &Circler}) arrive(g, *kind, 8);
    EXPECT_EQ(std::pair(g.life, g.points), left);
    // The one that remains is the Circler, which stays in a running game too.
    EXPECT_EQ(g.count(Flonk), 1) << "but lets them out";
}

TEST(Exit, PointsBelowZeroStayAsTheyAre) {
    NewRun g;
    g.points = -100;
    arrive(g, Common, 8);
    EXPECT_EQ(g.points, -100);
}

TEST(Exit, InsuredFarmsArePaidForEveryLife) {
    struct Case {
        const Kind& kind;
        double code;
        int large, small;
        double at_once = 0, protection = 1;
        int flonks = 1;
    };
    // No more than 60 bananas appear and the rest is paid at once, 18 for a life. Bomber 7 costs
    // 231: 60 small ones and 171 * 18. The 5248 costs 17968 = 352 * 50 + 368: 60 large ones, then
    // 292 at 900 and 368 at 18. In the first row 40 losses of 0.8 add up to 32.
    const Case cases[] = {{Common, 1, 0, 32, 0, 1.25, 40}, {Circler, 50, 1, 0},
                          {Circler, 100, 1, 50},           {Circler, 120, 2, 20},
                          {Bomber, 7, 0, 60, 171 * 18},    {Common, 5248, 60, 0, 292 * 900 + 368 * 18}};
    for (const Case& it : cases) {
        SCOPED_TRACE(it.code);
        NewRun g({.dmgreduction = it.protection});
        g.create(Life_Insurance, 400, 200);
        for (int n = 0; n < it.flonks; n++) arrive(g, it.kind, it.code);
        EXPECT_EQ(g.count(Blood_Banana), it.large);
        EXPECT_EQ(g.count(Revenge_Banana), it.small);
        EXPECT_EQ(g.money - 750, it.at_once);
    }
}

TEST(Exit, EveryFlonkThatGetsThroughEnragesTheSquirrelsAnew) {
    NewRun g;
    const Instance& squirrel = g.create(Buff_Squirrel, 400, 200);
    arrive(g, Common, 1);
    g.run_frames(100);
    arrive(g, Common, 1);
    // With the frame inside arrive this makes 300 since the second flonk but 401 since the first,
    // so the rage holds only if it was renewed.
    g.run_frames(299);
    EXPECT_EQ(squirrel.attackrate, 4);
    g.run_frame();
    EXPECT_EQ(squirrel.attackrate, 1);
}

}  // namespace
