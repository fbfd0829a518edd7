// Engineers, aces, alchemists and apprentices: what they build, fly, brew and summon.
#include "enemies/kinds.h"
#include "enemies/pops.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "towers/dummies.h"
#include "towers/families/ace_planes.h"
#include "towers/families/apprentice_summons.h"
#include "towers/families/engineer_machines.h"
#include "towers/kinds.h"

#include <cmath>
#include <gtest/gtest.h>
#include <set>

namespace {

// Each tower is pressed at 0.1 below the charge it needs and then exactly at it, so the limit is
// checked from both sides. The second press must also spend the charge down to 0.
TEST(Makers, CallTheirHelpersWithAFullChargeOnly) {
    struct Case {
        const char* tower;
        double enough;
        const Kind* helper;
        int number;
    } cases[] = {
        {"Flonk_Containment_Unit", 35, &Flonk_Bust_Trap, 2},
        {"Hanger_5L", 50, &Sidewinder_Ace, 1},
        {"Hanger_5R", 42, &Medium_Explosion, 7},
        {"Diamond_Alchemist", 36, &Diamond_Potion, 1},
        {"Amplifier", 55, &Amplify_Potion, 1},
        {"Fire_God", 44, &Fire_Pheonix, 1},
        {"Wind_God", 44, &Storm_Cloud, 1},
    };
    for (const Case& it : cases) {
        SCOPED_TRACE(it.tower);
        Game g;
        Instance& tower = put(g, it.tower);
        tower.ability = it.enough - 0.1;
        tap(g, tower);
        EXPECT_EQ(g.count(*it.helper), 0);
        tower.ability = it.enough;
        tap(g, tower);
        EXPECT_EQ(g.count(*it.helper), it.number);
        EXPECT_EQ(tower.ability, 0);
    }
}

TEST(Engineers, LeaveTurretsThatAimAsTheyDoAndOutliveThem) {
    Game g;
    Instance& engineer = put(g, "Sentry_Turrets");
    engineer.targeting_mode = 1;
    g.run_frames(30);
    g.destroy(engineer);
    ASSERT_EQ(g.count(Sentry_Turret), 1);
    const Instance& turret = *g.first(Sentry_Turret);
    EXPECT_EQ(std::pair(turret.speed, turret.targeting_mode), std::pair(0., 1.));
    EXPECT_GT(distance(turret, engineer), 0);
    // With the 30 frames before, 735 have now run and the turret still stands; frame 736, which is
    // 16 + 720, takes it away.
    g.run_frames(16 + 720 - 31);
    EXPECT_EQ(g.count(Sentry_Turret), 1);
    g.run_frame();
    EXPECT_EQ(g.count(Sentry_Turret), 0);
}

TEST(Engineers, LockDownStunsEverybodyAndFreesWhoseShieldItDrains) {
    Field g;
    Instance &plain = g.flonk(Normal_Flonk_Branch, 1, 0.1), &weak = g.flonk(Shielded_Flonk_Branch, 18, 0.3),
             &strong = g.flonk(Shielded_Flonk_Branch, 5248, 0.5), &sac = put(g, "Flonk_Sac", 300, 100),
             &comet = put(g, "Comet_Flonk_Branch", 300, 200);
    comet.flonklayer = 60;
    // The drain is 2000: strong keeps 2100 - 2000 = 100, while the other three hold just as much
    // as is taken.
    weak.shield = sac.shield = comet.shield = 2000;
    strong.shield = 2100;
    tap(g, put(g, "Grid_Lock", 2000, 300));
    EXPECT_EQ(std::pair(strong.shield, g.count(Flonk)), std::pair(100.0, 4));
    // The one counted here is strong, so weak is no longer of the shielded kind and the sac is
    // gone. Weak goes on as the ceramic, at its old progress of 0.3.
    EXPECT_EQ(g.count(Shielded_Flonk_Branch) + g.count(*kind_named("Flonk_Sac")), 1);
    ASSERT_EQ(g.count(Ceramic_Flonk_Branch), 1);
    const Instance& freed = *g.first(Ceramic_Flonk_Branch);
    EXPECT_NEAR(freed.progress, 0.3, 0.01);
    g.run_frames(100);
    // The freed one moves on during these 100 frames, while plain and strong stay within 0.002 of
    // their places.
    EXPECT_GT(freed.progress, 0.32);
    EXPECT_NEAR(plain.progress, 0.1, 0.002);
    EXPECT_NEAR(strong.progress, 0.5, 0.002);
}

TEST(Engineers, LockDownSendsWhomItFreesDownTheLanesInTurn) {
    Field g(12);
    for (int n = 0; n < 4; n++) {
        // The spawner goes back to path 0 before each flonk, so that all four are made alike and
        // different lanes at the end come from the freeing.
        g.first(FlonkSpawn)->path = 0;
        g.flonk(Shielded_Flonk_Branch, 18, 0.3).shield = 10;
    }
    tap(g, put(g, "Grid_Lock", 2000, 300));
    std::set<const Route*> lanes;
    for (const Instance& freed : g.all(Ceramic_Flonk_Branch)) {
        lanes.insert(freed.route);
        EXPECT_NEAR(freed.progress, 0.3, 0.01);
    }
    // A set keeps each route once, so 4 means that four were freed, each into a lane of its own.
    EXPECT_EQ(lanes.size(), 4u);
}

TEST(Engineers, ABotFiresAtWhomItsBoltReachesAndThatIsAHundredPixels) {
    for (const Kind* kind : {&Nano_Bot, &Nano_Bot_II})
        for (double away = 60; away <= 140; away += 4) {
            Field g;
            Instance& brick = g.flonk(Brick_Flonk_Branch, 48);
            brick.glue = 6;
            // The pointer is put where the bot stands, because bots fly to it and would change the
            // distance under test.
            g.field_pointer = {brick.x - away, brick.y};
            g.create(*kind, brick.x - away, brick.y);
            g.run_frame();
            const double whole = brick.armour;
            watch(g, Electro_Bolt);
            const bool fires = made_in(g, 40) > 0;
            // Firing and harm have to go together: a bolt that falls short fails here, and so does
            // harm without a bolt.
            EXPECT_EQ(brick.armour < whole, fires) << kind->name << " from " << away;
            // Up to 100 pixels the bot must fire; from 104 on it may or may not, as long as the
            // check above holds.
            EXPECT_TRUE(fires || away > 100) << kind->name << " from " << away;
        }
}

TEST(Engineers, BotsFollowThePointerAndKillForAWhile) {
    Game g;
    g.field_pointer = {200, 100};
    g.create(Dummy_Flonk, 200, 140);
    Instance& bot = g.create(Nano_Bot_II, 300, 100);
    watch(g, Electro_Bolt);
    // Sums the layers of the bolts instead of counting bolts, so that a change in strength shows
    // as well as one in pace.
    auto layers_zapped = [&](int frames) {
        double layers = 0;
        while (frames-- > 0) {
            g.run_frame();
            for (const Instance& bolt : seen) layers += bolt.LP;
        }
        return layers;
    };
    layers_zapped(24);
    EXPECT_EQ(std::pair(bot.x, bot.y), std::pair(200., 100.));
    kill_mode(g, bot);
    // 102 layers in 180 frames, as from 17 bolts of 6. The next 110 frames give 10, as from 5
    // bolts of 2, so the kill mode has worn off by then.
    EXPECT_EQ(layers_zapped(180), 17 * 6);
    EXPECT_EQ(layers_zapped(110), 5 * 2);
}

TEST(Sweepers, CrossTheWallsAndTurnBackAtAnotherHeight) {
    // A crossing takes `pass` frames for `across` pixels: 1080 / 270 = 4 a frame for the drone,
    // 1120 / 70 = 16 for the ace. The tolerance of 17 below leaves room for one frame of the
    // faster.
    for (auto [kind, pass, across] : {std::tuple(&Sentry_Drone, 270, 1080), {&Sidewinder_Ace, 70, 1120}}) {
        SCOPED_TRACE(kind->name);
        Game g;
        g.field_pointer = {0, 100};
        Instance& flier = g.create(*kind, 500, 300);
        const double height = flier.y;
        // The wall stands at the flier's own height, and the flier is stunned and the pointer
        // moved after it was made: none of this may stop it or bend its first pass.
        g.create(Wall, 400, height);
        flier.stun = 1e6;
        g.field_pointer = {0, 400};
        g.run_frames(pass - 1);
        EXPECT_NEAR(flier.x, across - 45, 17);
        EXPECT_EQ(flier.y, height);
        g.run_frames(pass);
        EXPECT_NEAR(flier.x, -45, 17);
        EXPECT_NE(flier.y, height);
    }
}

TEST(Aces, FlyClosedLoopsAroundTheirAirfieldAndGoWithIt) {
    Game g;
    Instance& pad = put(g, "Hanger_3L");
    for (const Kind* kind : {&Gatling_Gun, &Dog_Fighter}) {
        ASSERT_EQ(std::pair(g.count(*kind), g.count(Flier)), std::pair(1, 1));
        const Instance& plane = *g.first(*kind);
        for (int frame = 0; frame < 700; frame++) {
            g.run_frame();
            ASSERT_NEAR(std::hypot(plane.x - plane.last_x, plane.y - plane.last_y), 4, 0.1);
            ASSERT_LT(distance(plane, pad), 153);
        }
        // The first time this turns 3L into 4L, whose plane must replace the old one; the second
        // time it changes 4L into itself, which must not leave a plane behind either.
        g.change(pad, *kind_named("Hanger_4L"));
    }
    EXPECT_EQ(g.count(Projectile), 0);
    g.destroy(pad);
    EXPECT_EQ(g.count(Flier), 0);
}

TEST(Aces, TurnAllWavesOfAVolleyAlike) {
    Game g;
    g.create(Flonk_Raker, 500, 300);
    g.create(Dummy_Flonk, 100, 100);
    watch(g, Projectile);
    g.run_frames(21);
    std::set<long> ways;
    // Ways are measured from the first shot and rounded to whole degrees, which takes out any turn
    // that the whole volley shares. The 60 shots then have 24 ways; waves turned each by itself
    // would add more.
    for (const Instance& shot : seen) ways.insert(std::lround(shot.direction - seen[0].direction));
    EXPECT_EQ(seen.size(), 60u);
    EXPECT_EQ(ways.size(), 24u);
}

TEST(Aces, GreatBombReachesEveryCorner) {
    Field g;
    for (Point corner : {Point{64, 0}, {864, 0}, {64, 480}, {864, 480}}) {
        Instance& flonk = g.flonk(Normal_Flonk_Branch, 1);
        // It has to leave the path first, so that moving along the route does not take it out of
        // its corner.
        g.leave_path(flonk);
        flonk.x = corner.x, flonk.y = corner.y;
    }
    tap(g, put(g, "Hanger_5R"));
    g.run_frames(2);
    EXPECT_EQ(g.count(Flonk), 0);
}

TEST(Alchemists, HealTheMostStunnedAndHurryTheSlowestOnTheGround) {
    Game g;
    put(g, "Boost_Potions");
    Instance &slow = g.create(Dart_Monkey, 400, 300), &stunned = g.create(Dart_Monkey, 600, 300);
    Instance& plane = g.create(Monkey_Ace, 550, 300);
    plane.path_speed = 0;
    // The plane has both the longest stun and the lowest rate, so it would be chosen twice over if
    // fliers counted.
    plane.stun = 5000;
    plane.attackrate = 0.5;
    slow.stun = 40;
    stunned.stun = 1000;
    stunned.attackrate = 1.1;
    g.run_frames(75);
    // In the same 75 frames the most stunned monkey loses over 100 of its stun and the other less
    // than 10, so the healing goes to one. The hurry goes by rate instead: 1.1 is left alone and
    // the slower monkey rises to 1.2.
    EXPECT_LT(stunned.stun, 900);
    EXPECT_GT(slow.stun, 30);
    EXPECT_GT(plane.stun, 4900);
    EXPECT_EQ(std::pair(slow.attackrate, stunned.attackrate), std::pair(1.2, 1.1));
}

TEST(Alchemists, HeliumTurnsSmallFlonksLoopyAndLeavesBlimps) {
    Field g;
    g.flonk(Ceramic_Flonk_Branch, 18, 0.2).armour = 10;
    g.flonk(Zudo_Branch, 348, 0.7).shell = 1e6;
    tap(g, put(g, "Helium_Haze", 2000, 300));
    // The one Flonk left is the blimp, so loopy ones do not count as Flonk and are counted by
    // their own kind.
    EXPECT_EQ(std::pair(g.count(Flonk), g.count(Zudo_Branch)), std::pair(1, 1));
    ASSERT_EQ(g.count(Loopy_Flonk), 1 + 12);
    EXPECT_EQ(g.first(Loopy_Flonk)->PP, 18);
}

TEST(Apprentices, SummonByTimeAndByPopsNearbyEvenWhileStunned) {
    // Two pops a frame make 590 by frame 295 and 620 by frame 310. Both cases have one skeleton at
    // 295, which time alone brings; the second comes after that, and only if the pops are 170
    // pixels away, not 220.
    for (auto [away, skeletons] : {std::pair(170, 2), {220, 1}}) {
        Game g;
        put(g, "Necromancer").stun = 1e6;
        const Instance& flonk = g.create(Dummy_Flonk, 500 + away, 300);
        for (int frame = 1; frame <= 310; frame++) {
            pop(g, flonk);
            pop(g, flonk);
            g.run_frame();
            if (frame == 295) {
                EXPECT_EQ(g.count(Skeleton), 1);
            }
        }
        EXPECT_EQ(g.count(Skeleton), skeletons);
    }
}

TEST(Apprentices, SpendAThirdOfTheirChargeWithEveryVolley) {
    Game g;
    tap(g, put(g, "Pop_Elemental"));
    g.create(Dummy_Flonk, 560, 300);
    watch(g, Pop_bolt);
    std::vector<double> layers;
    for (int frame = 0; frame < 35; frame++) {
        g.run_frame();
        // A volley is three bolts, so a frame with three new ones is a volley, and its first bolt
        // speaks for it.
        if (seen.size() == 3) layers.push_back(seen[0].LP);
    }
    // The charge comes on top of a base of 7 and falls by a third each time: 110, then 73.3, then
    // 48.9, which count as 73 and 49.
    EXPECT_EQ(layers, (std::vector<double>{7 + 110, 7 + 73, 7 + 49}));
}

TEST(Apprentices, StormStaysBetweenTheWallsEvenIfItGathersAtOne) {
    for (std::uint64_t seed : {1, 2, 3}) {
        Game g(seed);
        for (Point wall : wall_pieces()) g.create(Wall, wall.x + tile_size / 2, wall.y + tile_size / 2);
        // The cloud starts near the left edge and has to get past x = 400, so one that keeps
        // inside by hanging at the wall fails too.
        const Instance& cloud = g.create(Storm_Cloud, 80, 240);
        double furthest = 0;
        for (int frame = 0; frame < 400; frame++) {
            g.run_frame();
            ASSERT_TRUE(field.holds(cloud.x, cloud.y));
            furthest = std::max(furthest, cloud.x);
        }
        EXPECT_GT(furthest, 400);
    }
}

}  // namespace
