#include "app/art.h"
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "towers/dummies.h"
#include "towers/kinds.h"
#include "towers/tower.h"

#include <gtest/gtest.h>
#include <set>

namespace {

struct Case {
    const Kind* tower;
    double range, camo, lead;
    double first, ten;  // frames to the first volley, and from there to the eleventh
    bool steady;        // keeps its time, and works off its stun, also when nobody is there
    double stun_step;
    const Kind* shot;
    std::vector<double> directions;  // with an enemy due east; none: its own way
    double speed, LP, PP, lifetime;
    double after_stun =
        0;  // frames to the next volley after a stun of one and a half steps; 0: three periods
};

const std::vector<double> eight = fan(8, 45);

const Case cases[] = {
    {&Dart_Monkey, 105, 0, 0, 30, 300, false, 1, &Dart, {0}, 15, 1, 2, 11},
    {&Dart_Monkey_2, 120, 0, 0, 30, 270, false, 2, &Dart, {0}, 16, 1, 3, 12},
    {&Dart_Monkey_3, 120, 1, 0, 24, 240, false, 4, &Dart, {0}, 16, 1, 4, 12},
    {&Triple_Dart_Monkey, 125, 1, 0, 24, 240, false, 12, &Dart, {-14, 14, 0}, 16, 1, 4, 12},
    {&Dart_Forest_Ranger, 132, 1, 0, 24, 120, false, 12, &Dart, {-8, 8, 0}, 17, 1, 4, 13, 29},
    {&SMFC_Aficionado, 132, 1, 0, 24, 110, false, 12, &Dart, {-8, 8, 0}, 17, 1, 4, 15},
    {&Flonktonium_Darts, 120, 1, 1, 24, 240, false, 5, &Flonktonium_Dart, {0}, 16, 1, 5, 20},
    {&Dart_Monkey_Gunner, 130, 1, 1, 24, 180, true, 10, &Flonktonium_Dart, {0}, 28, 2, 5, 20},
    {&Dart_Tank, 140, 1, 1, 16, 120, true, 10, &Flonktonium_Dart, {0}, 28, 2, 5, 20, 24},
    {&Dart_Tank, 140, 1, 1, 90, 600, true, 45, &TankDart, {0}, 27, 5, 15, 25, 120},
    {&Spike_o_Pult, 127, 1, 0, 24, 280, false, 21, &Spikeball, {0}, 20, 1, 21, 25},
    {&Triple_Pult, 129, 1, 0, 24, 220, false, 63, &Spikeball, {0, 3, -3}, 20, 1, 21, 25},
    {&Juggernaut, 145, 1, 1, 24, 180, false, 225, &Juggernaut_Ball, {0}, 24, 4, 75, 25},
    {&Spike_o_Pult_Plus, 127, 1, 0, 24, 190, false, 16, &Spike_Plus, {0}, 20, 1, 16, 25},
    {&Spike_Assault_Rifle, 134, 1, 1, 24, 170, false, 64, &Spike_Plus, {0}, 11, 1, 16, 30},
    {&Spike_Mini_Gun, 139, 1, 1, 24, 80, false, 64, &Spike_Plus, {0}, 19, 1, 16, 25},

    {&Tack_Shooter, 80, 0, 0, 51, 510, false, 8, &Tack, eight, 19, 1, 1, 4},
    {&Faster_Shooting, 80, 0, 0, 35, 330, false, 8, &Tack, eight, 19, 1, 1, 4},
    {&Even_More_Tacks, 80, 0, 0, 24, 200, false, 8, &Tack, eight, 19, 1, 1, 4},
    {&Blade_Shooter, 100, 0, 0, 17, 180, false, 24, &Blade, eight, 21, 1, 3, 5},
    {&Torque_Blades, 110, 1, 0, 15, 140, false, 56, &Torque_Blade, eight, 21, 1, 7, 30},
    {&Blade_Maelstrom, 110, 1, 1, 15, 120, false, 40, &Torque_Blade, eight, 21, 1, 7, 30},
    {&Red_Hot_Tacks, 80, 0, 1, 21, 200, false, 8, &Red_Hot_Tack, eight, 19, 2, 1, 4},
    {&Flame_Jets, 95, 0, 1, 18, 160, true, 96, &Flame_Jet, {0, 90, 180, 270}, 2, 3, 20, 10},
    {&Ring_of_Fire, 100, 0, 1, 15, 130, true, 180, &RoF, {0}, 0, 4, 90, 9},
    {&Tack_Sprayer, 80, 0, 0, 24, 190, false, 16, &Tack, fan(16, 22.5), 19, 1, 1, 4},
    {&Tack_Storm, 99, 0, 0, 2, 20, true, 5, &Water_Tack, {0, 56, 112, 168, 224, 280}, 15, 1, 1, 7},
    {&Tack_Typhoon, 125, 1, 0, 2, 20, true, 10, &Water_Tack, fan(8, 42), 16, 1, 1, 7},
    {&Tack_Typhoon, 125, 1, 0, 2, 20, true, 10, &Storm_Tack, {}, 21, 1, 2, 6},
    {&Bomb_Sprayer, 88, 0, 1, 21, 270, false, 160, &Bomb, eight, 19, 1, 20, 5},
    {&Fire_Crackers, 99, 0, 1, 21, 270, false, 640, &Firecracker, eight, 23, 2, 40, 18},
    {&Fireworks_Shooter, 139, 0, 1, 21, 130, false, 640, &Firecracker, eight, 23, 2, 40, 18},

    {&Boomerang_Thrower, 110, 0, 0, 42, 360, false, 3, &Boomerang, {-15}, 20, 1, 4, 19},
    {&Multi_Pop_Thrower, 110, 0, 0, 39, 360, false, 7, &Boomerang, {-15}, 20, 1, 8, 19},
    {&Glaive_Thrower, 115, 0, 1, 32, 280, false, 12, &Glaive, {-15}, 23, 1, 13, 19},
    {&Plasmarangs, 115, 0, 1, 25, 180, false, 25, &Plasmarang, {0}, 24, 1, 25, 20},
    {&Masterangs, 125, 1, 1, 25, 130, false, 40, &Masterang, {0}, 24, 1, 35, 20},
    {&Megarang_Toss, 125, 1, 1, 25, 110, false, 70, &Masterang, {0}, 24, 2, 35, 20},
    {&Glaive_Ricochet, 115, 1, 1, 32, 280, false, 40, &Ricochet_Glaive, {0}, 24, 1, 60, 144},
    {&Glaive_King, 120, 1, 1, 32, 210, false, 100, &King_Glaive, {0}, 33, 1, 120, 224},
    {&Glaive_Lord, 120, 1, 1, 32, 210, true, 1000, &Lord_Glaive, {0}, 18, 2, 1000, 244},
    {&Bionic_Boomer, 115, 0, 1, 8, 70, true, 12, &Glaive, {-15}, 23, 1, 13, 19},
    {&Doublerangs, 115, 0, 1, 8, 60, true, 24, &Glaive, {-6, -24}, 23, 1, 13, 19},
    {&Turbo_Charge, 120, 0, 1, 8, 40, true, 30, &Turbo_Glaive, {-6, -24}, 23, 1, 16, 19},
    {&Plasmasaber_Thrower, 130, 1, 1, 25, 250, false, 70, &Plasmasaber, {0}, 27, 2, 35, 20},
    {&Plasmasaber_Knight, 135, 1, 1, 25, 150, false, 140, &Plasmasaber_Plus, {0}, 36, 2, 70, 15},
    {&Projectile_Master, 135, 1, 1, 25, 110, false, 405, &Plasmasaber_Plus, {0}, 36, 3, 105, 15},
};

// The new legs of shots that fly again are no volley: they are a frame old when they are seen.
std::vector<Instance> volley(const Game& g, const Case& it) {
    std::vector<Instance> shots = seen;
    std::erase_if(shots, [&](const Instance& shot) {
        return g.left(shot, row_of<ShotRow>(shot).timer) != it.lifetime;
    });
    return shots;
}

double wait_for_volley(Game& g, const Case& it) {
    double start = g.frame;
    do g.run_frame();
    while (volley(g, it).empty() && g.frame < start + 1000);
    return g.frame - start;
}

TEST(Tiers, FireWhatTheyShouldWhenTheyShould) {
    for (const Case& it : cases) {
        SCOPED_TRACE(it.tower->name + std::string(" with ") + it.shot->name);
        Game g;
        Instance& tower = g.create(*it.tower, 500, 300);
        Instance& enemy = g.create(Dummy_Flonk, 500 + it.range, 300);
        watch(g, *it.shot);

        EXPECT_EQ(wait_for_volley(g, it), it.first);
        std::vector<double> directions;
        for (const Instance& shot : volley(g, it)) {
            directions.push_back(shot.direction);
            EXPECT_EQ((std::vector{shot.speed, shot.LP, shot.PP, shot.camopop, shot.leadpop}),
                      (std::vector{it.speed, it.LP, it.PP, it.camo, it.lead}));
        }
        if (it.directions.empty()) directions.clear();
        EXPECT_EQ(directions, it.directions);

        double start = g.frame;
        for (int volleys = 0; volleys < 10; volleys++) wait_for_volley(g, it);
        EXPECT_EQ(g.frame - start, it.ten);

        tower.stun = 1.5 * it.stun_step;
        EXPECT_EQ(wait_for_volley(g, it), it.after_stun > 0 ? it.after_stun : 0.3 * it.ten);

        g.destroy(enemy);
        g.run_frames(30);
        tower.stun = 1e6;
        g.run_frames(100);
        EXPECT_EQ(tower.stun < 1e6, it.steady);
    }
}

TEST(Tiers, HaveEachAPictureOfTheirOwn) {
    std::set<const Kind*> tiers;
    std::set<std::string> pictures;
    for (const Case& it : cases) {
        const Sprite& sprite = *it.tower->sprite;
        if (!tiers.insert(it.tower).second) continue;
        EXPECT_TRUE(pictures.insert(game_art().picture(sprite.name, sprite.frames - 1).svg).second)
            << it.tower->name;
    }
}

TEST(Tiers, GainFromASmallHurryUnlessTheyRound) {
    const std::pair<const Kind*, double> ten_volleys[] = {
        {&Masterangs, 119}, {&Glaive_Lord, 191}, {&Dart_Monkey_3, 220}, {&Turbo_Charge, 40}};
    for (auto [kind, frames] : ten_volleys) {
        const Case& it = *std::ranges::find(cases, kind, &Case::tower);
        Game g;
        g.create(*kind, 500, 300).attackrate = 1.1;
        g.create(Dummy_Flonk, 500 + it.range, 300);
        watch(g, *it.shot);
        wait_for_volley(g, it);
        double start = g.frame;
        for (int volleys = 0; volleys < 10; volleys++) wait_for_volley(g, it);
        EXPECT_EQ(g.frame - start, frames) << kind->name;
    }
}

TEST(Tiers, OnlySomeFireWithAStunBelowZero) {
    for (const Kind* kind : {&Dart_Monkey, &Dart_Monkey_2}) {
        Game g;
        Instance& tower = g.create(*kind, 500, 300);
        g.create(Dummy_Flonk, 600, 300);
        tower.stun = -3;
        g.run_frames(30);
        EXPECT_EQ(g.count(Dart), kind == &Dart_Monkey);
        EXPECT_EQ(tower.stun, 0);
    }
}

const Kind Bellows = tower({
    .name = "Test_Bellows",
    .place = {Family::DM, 0},
    .guns = {{.first = 1,
              .period = 1,
              .volley = {{.shot = &Dart, .speed = 5, .lifetime = 1, .scatter = 6, .scale = 1.5},
                         {.shot = &Tack, .speed = 5, .lifetime = 1, .every = 3, .leadpop = 1}}}},
});

TEST(Tiers, ScatterEnlargeAndAlternateTheirShots) {
    Game g;
    g.create(Bellows, 500, 300);
    g.create(Dummy_Flonk, 550, 300);
    watch(g, Dart);
    double left = 0, right = 0;
    for (int n = 1; n <= 300; n++) {
        g.run_frame();
        ASSERT_EQ(seen.size(), 1u);
        left = std::max(left, seen[0].direction);
        right = std::min(right, seen[0].direction);
        EXPECT_EQ(seen[0].xscale, 1.5);
        EXPECT_EQ(seen[0].leadpop, 0);
        const Instance* tack = g.first(Tack);
        EXPECT_EQ(tack ? tack->leadpop : 0, n % 3 == 0);
    }
    EXPECT_NEAR(left, 6, 0.5);
    EXPECT_NEAR(right, -6, 0.5);
}

const Kind Band = tower({
    .name = "Test_Band",
    .place = {Family::DM, 0},
    .guns = {{.manner = {.look = barest_road, .faces = nullptr},
              .first = 1,
              .period = 10,
              .volley = {{.shot = &Dart, .speed = 1, .lifetime = 99}}},
             {.manner = {.look = without_looking, .fixed = true},
              .first = 1,
              .period = 10,
              .volley = {{.shot = &Tack, .speed = 1, .lifetime = 99, .aim = Aim::pointer}}},
             {.manner = {.look = without_looking},
              .first = 1,
              .period = 10,
              .timer = 5,
              .volley = {{.shot = &Blade, .speed = 1, .lifetime = 99, .aim = Aim::random}}}},
});

TEST(Tiers, SeveralAttacksKeepEachItsOwnTimeAndAim) {
    Game g;
    g.create(Band, 500, 300).attackrate = 2;
    g.field_pointer = {500, 100};
    g.run_frames(20);
    EXPECT_EQ((std::vector{g.count(Dart), g.count(Tack), g.count(Blade)}), (std::vector{0, 2, 4}));
    EXPECT_EQ(g.first(Tack)->direction, 90);
    std::set<double> directions;
    for (const Instance& blade : g.all(Blade)) directions.insert(blade.direction);
    EXPECT_EQ(directions.size(), 4u);

    g.create(Dummy_Flonk, 50, 50);
    g.create(Path, 420, 300).spike = 5;
    g.create(Path, 500, 380).spike = 2;
    g.create(Path, 800, 300).spike = 0;  // out of reach
    g.run_frame();
    ASSERT_EQ(g.count(Dart), 1);
    EXPECT_EQ(g.first(Dart)->direction, -90);
}

}  // namespace
