/*
 * Follows a temple from the towers it takes in to the guns it gains by them. sacrifice_for
 * foretells what will be absorbed or crushed, the change to Sun_Temple carries it out over the
 * next few frames, and Powers keeps a count for each family, which the guns draw on. Tests that
 * care only for the guns write Powers themselves and then call wake_gun_of. Ground is the other
 * shared matter: the temple removes Block and Water_Place tiles under it and gives them back when
 * it is destroyed.
 */
#include "enemies/carried.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "run.h"
#include "screens/views.h"
#include "towers/dummies.h"
#include "towers/families/super_temple.h"
#include "towers/kinds.h"
#include "towers/tower.h"

#include <gtest/gtest.h>

namespace {

const Kind Test_Temple_Blimp{
    .name = "Test_Temple_Blimp", .parent = &Dummy_Flonk, .groups = {&Zudo_Class_Flonks}};
// Being a Water_Monkey, it has to leave a Water_Place behind when it is absorbed, where the land
// towers leave a Block.
const Kind Test_Flagship = tower({.name = "Test_Flagship",
                                  .groups = {&Water_Monkey},
                                  .place = {Family::MS, 5, Way::L},
                                  .picture = "Dart_Spr"});

TEST(Temple, TakesWhatItAnnouncedAndGivesTheGroundBack) {
    Game g;
    Instance& temple = g.create(Sun_Worshipper, 500, 300);
    // The order matters: the announced lists are compared element by element with the order of
    // creation.
    const std::vector<Instance*> worthy = {
        &g.create(Dart_Tank, 600, 300), &g.create(Juggernaut, 500, 268), &g.create(Sun_Worshipper, 400, 300),
        &g.create(Test_Flagship, 500, 420), &g.create(*kind_named("AHanger_5M"), 500, 200)};
    std::vector<Instance*> in_the_way;
    // Columns and lines are tiles of 32 pixels around the temple. These seven and the Juggernaut
    // at 500, 268 fill all eight neighbouring tiles.
    for (const auto& [name, column, line] : {std::tuple{"Dart_Monkey", 1, 1},
                                             {"AHanger_0X", -1, 0},
                                             {"Hanger_0X", -1, -1},
                                             {"Banana_Tree", -1, 1},
                                             {"Monkey_Village", 0, 1},
                                             {"Necromancer", 1, 0},
                                             {"Monkey_Nurse", 1, -1}})
        in_the_way.push_back(&g.create(*kind_named(name), 500 + 32 * column, 300 + 32 * line));
    // None of these may be touched. The Dart_Monkey, for instance, stands two tiles away and so
    // just off the ground the temple covers, and the Dart_Tank is 300 pixels away.
    const Instance* const spared[] = {
        &g.create(Dart_Monkey, 564, 300), &g.create(Dart_Tank, 800, 300), &g.create(Spike_Mini_Gun, 400, 200),
        &g.create(*kind_named("Nightmare"), 600, 200), &g.create(*kind_named("Banana_Mobile"), 500, 330)};
    // Asked before the change, while all the towers still stand, so that the promise can be held
    // against the result.
    const Sacrifice announced = sacrifice_for(g, temple);
    EXPECT_EQ(announced.absorbed, worthy);
    EXPECT_EQ(announced.crushed, in_the_way);

    g.change(temple, Sun_Temple);
    g.run_frames(4);
    for (const Instance* it : spared) EXPECT_TRUE(it->alive) << it->kind->name;
    EXPECT_EQ(g.count(Selectable), 1 + 5);  // the temple and those spared
    const Powers& powers = own<Powers>(temple);
    // Dart_Tank and Juggernaut both count for DM, the other Sun_Worshipper for SuM and the
    // AHanger_5M for HP.
    EXPECT_EQ((std::vector{powers.of(Family::DM), powers.of(Family::SuM), powers.of(Family::HP)}),
              (std::vector{2, 1, 1}));
    EXPECT_EQ(temple.range, 210);
    // Only absorbed towers outside the temple's own ground leave a tile: three on land and the
    // flagship on water. The Juggernaut stood beside the temple, so its tile stays covered.
    EXPECT_EQ(std::pair(g.count(Block), g.count(Water_Place)), std::pair(3, 1));

    g.destroy(temple);
    // Eight tiles come back where the temple stood, on top of the three that were already free.
    EXPECT_EQ(g.count(Block), 3 + 8);
}

TEST(Temple, CrushesAnOlderOneBesideItAndTakesTheTowersBetweenThem) {
    for (const Kind* older : {&Sun_Temple, &Sun_God}) {
        Game g;
        g.create(*older, 500, 300);
        g.run_frames(5);
        Instance& temple = g.create(Sun_Worshipper, 564, 300);
        g.create(Dart_Tank, 532, 380);
        g.money = 90000;
        // One line both selects the tower and presses the upgrade, so the temple is bought as a
        // player would buy it.
        temple.select = g.up = 1;
        g.run_frames(5);
        EXPECT_TRUE(temple.alive && g.is(temple, Sun_Temple));
        EXPECT_EQ(g.count(Selectable), 1);
        // The Dart_Tank must be learned from exactly once, although it stands within reach of the
        // old temple as well.
        EXPECT_EQ(own<Powers>(temple).of(Family::DM), 1);
    }
}

TEST(Temple, CoversWaterTooAndGivesItBackAsWater) {
    NewRun g;
    const auto ground = [&] { return std::pair(g.count(Block), g.count(Water_Place)); };
    // The land tile closest to water is chosen so that a temple built on it must cover some of
    // both.
    const Instance& shore = *g.nearest(Block, middle_of_tile(*g.first(Water_Place)));
    const Point at = middle_of_tile(shore);
    // The tile is removed by hand, as the temple is created directly and not built on it. The
    // counts are taken only afterwards, so they describe the ground just before the temple.
    g.destroy(*g.find(shore.id));
    const auto before = ground();
    Instance& temple = g.create(Sun_Temple, at.x, at.y);
    g.run_frames(2);
    for (const Kind* place : {&Block, &Water_Place}) EXPECT_FALSE(g.any_within(*place, temple, 1));
    EXPECT_LT(g.count(Water_Place), before.second);
    g.destroy(temple);
    g.run_frames(2);
    EXPECT_EQ(g.count(Water_Place), before.second);
}

TEST(Temple, TellsHowManyLivesGoWithItsForts) {
    Game g;
    Instance& temple = g.create(Sun_Worshipper, 500, 300);
    g.create(*kind_named("Monkey_Fort_Village"), 532, 300);
    g.create(*kind_named("Monkey_Metropolis"), 600, 300);
    g.create(*kind_named("Monkey_Town"), 700, 300);
    // The announcement must be read before the change, because the forts are gone afterwards. It
    // has to match the lives really lost, 400.
    const double life = g.life, announced = sacrifice_for(g, temple).lives;
    g.change(temple, Sun_Temple);
    g.run_frames(4);
    EXPECT_EQ(std::pair(announced, life - g.life), std::pair(400.0, 400.0));
}

TEST(Temple, LearnsFromANinjasShadowWhichLeavesNoTile) {
    Game g;
    g.field_pointer = {600, 300};
    Instance& temple = g.create(Sun_Temple, 500, 300);
    g.create(*kind_named("Crouching_Monkey"), 600, 300);
    g.run_frames(3);
    EXPECT_EQ(own<Powers>(temple).of(Family::NM), 1);
    // Only the temple is left, and no Block appears where the shadow was, unlike the place of an
    // absorbed tower.
    EXPECT_EQ(std::pair(g.count(Selectable), g.count(Block)), std::pair(1, 0));
}

TEST(Temple, HandsWhatItKnowsToItsGodWhoLearnsNoMore) {
    Game g;
    Instance& temple = g.create(Sun_Temple, 500, 300);
    g.create(Dart_Tank, 400, 300);
    g.create(Dummy_Flonk, 600, 300);
    g.run_frames(4);
    g.money = 600000;
    temple.select = g.up = 1;
    g.run_frame();
    ASSERT_TRUE(g.is(temple, Sun_God));
    // The price takes all of the 600000. The one Block is the tile of the Dart_Tank absorbed
    // earlier.
    EXPECT_EQ(std::pair(g.money, g.count(Block)), std::pair(0.0, 1));

    // This second Dart_Tank stands on the god's ground. It has to go, but the dart fired
    // afterwards must keep the LP of 24 that comes from the first one alone.
    g.create(Dart_Tank, 532, 300);
    watch(g, Sun_Dart);
    g.run_frames(24);
    EXPECT_EQ(g.count(Dart_Tank), 0);
    ASSERT_EQ(seen.size(), 1u);
    EXPECT_EQ(seen[0].LP, 24);
}

TEST(Temple, FiresWhatEachFamilyHasTaughtIt) {
    const struct {
        Family family;
        const Kind* shot;
        std::size_t shots;
        double LP;         // with two towers absorbed
        int period, gods;  // frames between the temple's firings, and between the god's
    } cases[] = {
        {Family::DM, &Sun_Dart, 1, 24, 12, 6},      {Family::MS, &Sun_Sub_Dart, 1, 18, 12, 6},
        {Family::CT, &Sun_Charge, 1, 20, 20, 18},   {Family::DG, &Dartling_Sun, 1, 18, 4, 2},
        {Family::TS, &Sun_Tack, 24, 8, 27, 13},     {Family::ML, &Sun_Explosion, 1, 20, 27, 13},
        {Family::SnM, &Sun_Snipe, 1, 120, 30, 15},  {Family::ME, kind_named("Sun_Turret"), 1, 0, 300, 75},
        {Family::SF, &Sun_Pile, 1, 6, 60, 30},      {Family::PM, &Temple_Plasma, 1, 18, 1, 1},
        {Family::IM, &Zero_Ice_Aura, 1, 2, 32, 16},
    };
    for (const auto& it : cases)
        for (const Kind* kind : {&Sun_Temple, &Sun_God}) {
            SCOPED_TRACE(testing::Message() << kind->name << " with " << it.shot->name);
            Game g;
            Instance& temple = g.create(*kind, 500, 300);
            // The count is written directly, so no towers have to be absorbed; the gun of that
            // family must then be woken by hand.
            own<Powers>(temple).of(it.family) = 2;
            wake_gun_of(g, temple, it.family);
            // A blimp, a plain dummy and a piece of path share one spot, so that each kind of gun
            // finds something to aim at.
            g.create(Test_Temple_Blimp, 650, 300).flonklayer = 1;
            g.create(Dummy_Flonk, 650, 300);
            g.create(Path, 650, 300);
            watch(g, *it.shot);
            // It runs at least one frame, so a call made on a firing frame moves on to the next
            // firing. The limit of 400 frames is above the longest period, 300.
            auto frames_to_next = [&] {
                const double start = g.frame;
                do g.run_frame();
                while (seen.empty() && g.frame < start + 400);
                return g.frame - start;
            };
            // The first call only lines up with a firing; the second one measures the full period.
            // For DM that is 12 frames for the temple and 6 for the god.
            frames_to_next();
            ASSERT_EQ(seen.size(), it.shots);
            if (kind == &Sun_Temple) {
                EXPECT_EQ(seen[0].LP, it.LP);
            }
            EXPECT_EQ(frames_to_next(), kind == &Sun_God ? it.gods : it.period);
        }
}

TEST(Temple, GrabsTheLeaderButNeverABoss) {
    Field g;
    Instance &boss = g.flonk(Lead_Flonk_Branch, 5, 0.41), &other = g.flonk(Normal_Flonk_Branch, 5, 0.4);
    // This value marks the leading flonk as a boss, so the grab has to pass over it and take the
    // one behind.
    boss.bigflonk = 10001;
    Instance& temple = g.create(Sun_Temple, other.x, other.y + 60);
    // The temple's own gun is stopped, so that only the grab can remove a flonk.
    g.stop(temple, fire_alarm);
    own<Powers>(temple).of(Family::BCh) = 1;
    wake_gun_of(g, temple, Family::BCh);
    g.run_frames(30);
    EXPECT_EQ(g.count(Lead_Flonk_Branch), 1);
    EXPECT_EQ(g.count(Normal_Flonk_Branch), 0);
    EXPECT_GT(g.count(Chipper_Flonk_Branch), 0);
}

}  // namespace
