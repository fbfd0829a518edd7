/*
 * Sets single towers in a bare game and measures when they fire and what leaves them. A row of the
 * table names a tower, one of its shots and the frames to expect; a test creates the tower, puts
 * an enemy due east and calls watch before the first frame, so that the shared list `seen` holds
 * shots of the kind in question. From there volley picks the fresh shots out of `seen`, and
 * wait_for_volley runs frames until there are some. Two towers made up at the end bring together
 * features of guns that the table does not compare.
 */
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

// One tower with one of its shots; a tower with two kinds of shot has a row for each, as Dart_Tank
// has. The period is a tenth of `ten`, and `lifetime` is also what volley recognises a fresh shot
// by, so a wrong value there looks like a tower that never fires.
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

// Has to stand above `cases`, which copies it while the globals of this file are initialised in
// their order.
const std::vector<double> eight = fan(8, 45);

const Case cases[] = {
    {&Dart_Monkey, 105, 0, 0, 30, 300, false, 1, &Dart, {0}, 15, 1, 2, 11},
    {&Dart_Monkey_3, 120, 1, 0, 24, 240, false, 4, &Dart, {0}, 16, 1, 4, 12},
    {&Dart_Forest_Ranger, 132, 1, 0, 24, 120, false, 12, &Dart, {-8, 8, 0}, 17, 1, 4, 13, 29},
    {&Dart_Tank, 140, 1, 1, 16, 120, true, 10, &Flonktonium_Dart, {0}, 28, 2, 5, 20, 24},
    {&Dart_Tank, 140, 1, 1, 90, 600, true, 45, &TankDart, {0}, 27, 5, 15, 25, 120},
    {&Tack_Shooter, 80, 0, 0, 51, 510, false, 8, &Tack, eight, 19, 1, 1, 4},
    {&Tack_Typhoon, 125, 1, 0, 2, 20, true, 10, &Water_Tack, fan(8, 42), 16, 1, 1, 7},
    {&Tack_Typhoon, 125, 1, 0, 2, 20, true, 10, &Storm_Tack, {}, 21, 1, 2, 6},
    {&Boomerang_Thrower, 110, 0, 0, 42, 360, false, 3, &Boomerang, {-15}, 20, 1, 4, 19},
    {&Masterangs, 125, 1, 1, 25, 130, false, 40, &Masterang, {0}, 24, 1, 35, 20},
    {&Glaive_Lord, 120, 1, 1, 32, 210, true, 1000, &Lord_Glaive, {0}, 18, 2, 1000, 244},
    {&Turbo_Charge, 120, 0, 1, 8, 40, true, 30, &Turbo_Glaive, {-6, -24}, 23, 1, 16, 19},
};

// The new legs of shots that fly again are no volley: they are a frame old when they are seen.
std::vector<Instance> volley(const Game& g, const Case& it) {
    // A copy, because `seen` has to stay whole for the next call in the same frame.
    std::vector<Instance> shots = seen;
    // A fresh shot still has its full lifetime left: a Dart of 11 counts while its timer has 11 to
    // go and no longer once a frame has passed.
    std::erase_if(shots, [&](const Instance& shot) {
        return g.left(shot, row_of<ShotRow>(shot).timer) != it.lifetime;
    });
    return shots;
}

// Runs at least one frame, so the volley that ended the last wait is not found again. A tower that
// stays silent ends the wait after 1000 frames, more than any wait in the table, and the
// comparison fails instead of hanging.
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
        // No frame has passed since the wait ended, so these are the very shots that ended it.
        for (const Instance& shot : volley(g, it)) {
            directions.push_back(shot.direction);
            EXPECT_EQ((std::vector{shot.speed, shot.LP, shot.PP, shot.camopop, shot.leadpop}),
                      (std::vector{it.speed, it.LP, it.PP, it.camo, it.lead}));
        }
        // A row without directions leaves them unchecked, but speed, damage and number of pops
        // have been compared above all the same.
        if (it.directions.empty()) directions.clear();
        EXPECT_EQ(directions, it.directions);

        // Counted from the frame of the first volley. Only the sum of ten waits is compared: 360
        // for the Boomerang_Thrower is 36 on average, though its first volley takes 42.
        double start = g.frame;
        for (int volleys = 0; volleys < 10; volleys++) wait_for_volley(g, it);
        EXPECT_EQ(g.frame - start, it.ten);

        // One and a half steps are no whole number of steps, so this also shows how the rest is
        // worked off. Dart_Monkey then needs 0.3 * 300 = 90 frames, while Dart_Forest_Ranger has
        // its own 29 in place of 36.
        tower.stun = 1.5 * it.stun_step;
        EXPECT_EQ(wait_for_volley(g, it), it.after_stun > 0 ? it.after_stun : 0.3 * it.ten);

        g.destroy(enemy);
        g.run_frames(30);
        // So large that 100 frames cannot use it up: even 1000 in each frame would take off only
        // 100,000. Any loss at all therefore means that the tower works off its stun with nobody
        // there.
        tower.stun = 1e6;
        g.run_frames(100);
        EXPECT_EQ(tower.stun < 1e6, it.steady);
    }
}

TEST(Tiers, HaveEachAPictureOfTheirOwn) {
    std::set<std::string> pictures;
    for (const Kind* kind : Kind::all()) {
        // Leaves out kinds without a tower row of their own, and the towers made up for tests,
        // such as the two below, which need no picture of their own.
        if (!own_row<TowerRow>(*kind) || std::string_view(kind->name).starts_with("Test_")) continue;
        const std::string svg = game_art().picture(kind->sprite->name, kind->sprite->frames - 1).svg;
        EXPECT_TRUE(pictures.insert(svg).second) << kind->name;
    }
}

TEST(Tiers, GainFromASmallHurryUnlessTheyRound) {
    // At a rate of 1.1, Dart_Monkey_3 goes from 24 to 21.8 frames, and ten volleys take 220, or 22
    // each. Turbo_Charge goes from 4 to 3.6 and still takes 40, so it gains nothing.
    const std::pair<const Kind*, double> ten_volleys[] = {
        {&Masterangs, 119}, {&Glaive_Lord, 191}, {&Dart_Monkey_3, 220}, {&Turbo_Charge, 40}};
    for (auto [kind, frames] : ten_volleys) {
        // Takes the first row of the tower and does not check that there is one, so a kind listed
        // here must also be in `cases`.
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
        // Just as long as Dart_Monkey takes to its first volley in the table, so its one dart has
        // only now appeared.
        g.run_frames(30);
        EXPECT_EQ(g.count(Dart), kind == &Dart_Monkey);
        EXPECT_EQ(tower.stun, 0);
    }
}

// Fires in every frame with shots that last one frame, so each frame of the test shows just the
// shots of its own volley.
const Kind Bellows = tower({
    .name = "Test_Bellows",
    .place = {Family::DM, 0},
    .guns = {{.first = 1,
              .period = 1,
              .volley = {{.shot = &Dart, .speed = 5, .lifetime = 1, .scatter = 6, .scale = 1.5},
                         {.shot = &Tack, .speed = 5, .lifetime = 1, .turn = 1, .every = 3, .leadpop = 1}}}},
});

TEST(Tiers, ScatterEnlargeTurnAndAlternateTheirShots) {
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
        // The tack of the same volley pops lead; the dart must not take that over.
        EXPECT_EQ(seen[0].leadpop, 0);
        const Instance* tack = g.first(Tack);
        EXPECT_EQ(tack ? tack->leadpop : 0, n % 3 == 0);
        // The turn goes on in the frames without a tack too: the first tack comes in frame 3 at 2
        // degrees, the last in frame 300 at 299.
        EXPECT_EQ(tack ? tack->direction : 0, n % 3 == 0 ? n - 1 : 0);
    }
    EXPECT_NEAR(left, 6, 0.5);
    EXPECT_NEAR(right, -6, 0.5);
}

// Three guns that differ in how they look, aim and keep time, so that a mix-up between them
// changes a count or a direction.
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
    // In 20 frames at double rate the fixed gun keeps its period of 10 and fires twice, the one
    // with random aim comes down to 5 and fires four times, and the first finds no road to fire
    // at.
    EXPECT_EQ((std::vector{g.count(Dart), g.count(Tack), g.count(Blade)}), (std::vector{0, 2, 4}));
    EXPECT_EQ(g.first(Tack)->direction, 90);
    std::set<double> directions;
    for (const Instance& blade : g.all(Blade)) directions.insert(blade.direction);
    EXPECT_EQ(directions.size(), 4u);

    // Far up to the left, so a dart that went for the enemy could not fly at -90. That is straight
    // down, to the piece of path with 2 spikes rather than the equally near one with 5.
    g.create(Dummy_Flonk, 50, 50);
    g.create(Path, 420, 300).spike = 5;
    g.create(Path, 500, 380).spike = 2;
    g.create(Path, 800, 300).spike = 0;  // out of reach
    g.run_frame();
    ASSERT_EQ(g.count(Dart), 1);
    EXPECT_EQ(g.first(Dart)->direction, -90);
}

}  // namespace
