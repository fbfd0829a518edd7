// Mortars, dartlings, spike factories, helicopters, plasma and super monkeys: what their rows alone do not
// show.
#include "core/track_room.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "towers/dummies.h"
#include "towers/families/heli_pilots.h"
#include "towers/tower.h"

#include <gtest/gtest.h>

namespace {

// It takes its traits from the dummy but also belongs to Zudo_Class_Flonks, so a tower or shot
// that asks for that group finds it.
const Kind Test_Far_Blimp{.name = "Test_Far_Blimp", .parent = &Dummy_Flonk, .groups = {&Zudo_Class_Flonks}};

const Sprite Test_Board_Spr{.name = "Dart_Spr", .width = 100, .height = 100};
// With covers set and a 100 by 100 sprite, the board hides a square of the field from presses.
const Kind Test_Board{.name = "Test_Board", .sprite = &Test_Board_Spr, .depth = -1000, .covers = true};

// Four presses follow the upgrade. Those on the mortar itself and on the covering board must not
// become the target, the one at 200, 100 must, and the later one at 700, 400 must not move it. The
// single marker and the place of the shell show this together.
TEST(Mortars, KeepOneMarkerThroughEveryUpgradeAndShellWhereTheFieldWasPressed) {
    for (const Upgrade& upgrade : next_tiers(*kind_named("Ordinance"))) {
        SCOPED_TRACE(upgrade.into->name);
        Game g;
        Instance& mortar = put(g, "Ordinance");
        g.create(Dummy_Flonk, 10, 10);
        g.change(mortar, *upgrade.into);
        tap(g, Point{mortar.x, mortar.y});
        tap(g, Point{g.create(Test_Board, 900, 500).x, 500});
        tap(g, Point{200, 100});
        tap(g, Point{700, 400});
        ASSERT_EQ(g.count(Mortar_Target), 1);

        // The shot is read from the row of the tier just reached, as every upgrade may fire a
        // different shell. The loop below gives up at frame 60, so a mortar that stays silent
        // fails the check instead of hanging the test.
        watch(g, *tier_of(mortar).guns[0].volley[0].shot);
        while (seen.empty() && g.frame < 60) g.run_frame();
        ASSERT_FALSE(seen.empty());
        // The shell is expected 4 pixels left of and above the press, and the 10 pixels of
        // tolerance allow 186 to 206 across. A shell sent to 700, 400 would be far outside.
        EXPECT_NEAR(seen[0].x, 196, 10);
        EXPECT_NEAR(seen[0].y, 96, 10);
        // The marker lives only as long as its mortar, so nothing may be left of it here.
        g.destroy(mortar);
        EXPECT_EQ(g.count(Mortar_Target), 0);
    }
}

TEST(SpikeFactories, BuildTheirWallWhereTheNextPressFalls) {
    Game g;
    // The press on the tower only arms the ability: no wall may stand until the next press names a
    // place.
    tap(g, put(g, "Spike_Wall"));
    EXPECT_EQ(g.count(Spiked_Wall), 0);
    tap(g, Point{200, 100});
    ASSERT_EQ(g.count(Spiked_Wall), 1);
    // Both halves matter: the wall stands at the x of the press, and the Wall_Place that waited
    // for that press is gone.
    EXPECT_EQ(std::pair(g.first(Spiked_Wall)->x, g.count(Wall_Place)), std::pair(200.0, 0));
}

// Each case gives the frames in which the ability must make all its shots. The charge is then
// raised by 100 and 30 more frames run, which may add nothing. Nuke_Strike, for example, makes one
// explosion in 90 frames and must still have made only one after 120.
TEST(Abilities, OfTheLateFamiliesEndInTimeWhateverChargeTheyAreGiven) {
    const struct {
        const char* tower;
        const Kind* shot;
        int frames;
        std::size_t shots;
    } cases[] = {
        {"Nuke_Strike", &Nuke_Explosion, 90, 1},    {"Pop_and_Awe", &Awe_Explosion, 180, 19 * 48},
        {"Golden_Barrage", &Golden_Shot, 125, 25},  {"Flonk_Area_Denial_System", &Golden_Rocket, 55, 300},
        {"Spike_Storm", &Trvlr_Spike, 55, 11 * 32}, {"Zudo_Drain", &Zudo_Plasma, 271, 271},
        {"Red_Shift", &Small_Explosion, 15, 16},    {"Annihilator", &Annihilation, 6, 7},
        {"Nightmare", &Nightmare_Hole, 1, 16},
    };
    for (const auto& it : cases) {
        SCOPED_TRACE(it.tower);
        Game g;
        Instance& tower = put(g, it.tower);
        g.stop(tower, 1);  // a spike ring would be counted with the storm
        // Put at 1000, 20, well away from the tower, so that an ability has a target of the blimp
        // group wherever on the field it looks.
        g.create(Test_Far_Blimp, 1000, 20);
        watch(g, *it.shot);
        tap(g, tower);
        std::size_t shots = made_in(g, it.frames);
        // The tap must have used up the charge; otherwise the 100 added next would prove nothing
        // about a spent ability.
        EXPECT_LT(tower.ability, 5);
        tower.ability += 100;
        shots += made_in(g, 30);
        EXPECT_EQ(shots, it.shots);
    }
}

// After 6 frames each tower must go through its cycle twice: quiet frames without a shot, then
// firing frames with three shots in each. Unloader rests for 36 frames and then makes 3 * 22 = 66
// darts in 22.
TEST(Dartlings, FireInBurstsWithPausesBetween) {
    const struct {
        const char* tower;
        const Kind* shot;
        int quiet, firing;
        double widest;  // 0: its streams keep together
    } cases[] = {{"Unloader", &Unloaded_Dart, 36, 22, 0},
                 {"Golden_Barrage", &Flechette_Dart, 12, 24, 0},
                 {"Unloader_Plus", &Unload_plus_D, 15, 32, 23.25},
                 {"Golden_Bolts", &Golden_Bolt, 15, 37, 23.4}};
    for (const auto& it : cases) {
        SCOPED_TRACE(it.tower);
        Game g;
        // The pointer lies level with the tower and to its right, so the aim is direction 0 and a
        // measured direction is the spread itself.
        g.field_pointer = {900, 300};
        put(g, it.tower);
        g.create(Dummy_Flonk, 10, 10);
        watch(g, *it.shot);
        g.run_frames(6);
        // The sign turns from one burst to the next: a swinging tower ends the first burst near
        // +23 degrees and the second near -23.
        for (double sense : {1, -1}) {
            EXPECT_EQ(made_in(g, it.quiet), 0u);
            ASSERT_EQ(made_in(g, it.firing), 3u * it.firing);
            // Swinging streams must end within 1 degree of their widest angle; streams that keep
            // together may stray up to 7.5 from the aim.
            EXPECT_NEAR(seen[1].direction, sense * it.widest, it.widest > 0 ? 1 : 7.5);
        }
    }
}

// With 400 blimps and a blast for each in every frame, ten frames would pile up 4000 blasts if
// none left. The upper bound lets at most two rounds exist at once, and the lower one makes sure
// that nobody is passed over.
TEST(Plasma, BlastsForEverybodyDoNotPileUpInACrowd) {
    constexpr int flonks = 400;
    Field g;
    for (int n = 0; n < flonks; n++) g.flonk(ZOMG_Branch, layer_code::ZOMG);
    tap(g, put(g, "Red_Shift"));
    for (int n = 0; n < 10; n++) {
        g.run_frame();
        EXPECT_GE(g.count(Small_Explosion), flonks);
        EXPECT_LE(g.count(Small_Explosion), 2 * flonks);
    }
}

// The count is of hurting shots, not of bolts seen. Plasma_Monkey_ makes 9 in 45 frames, one in
// five, while Omega_Rays makes 180, four in every frame.
TEST(Plasma, HurtsWithOnlySomeOfItsBolts) {
    const struct {
        const char* tower;
        const Kind* hurts;
        std::size_t in_45_frames;
    } cases[] = {{"Plasma_Monkey_", &Plasma_Hit, 9},     {"Quad_Plasma", &Plasma_Hit, 20},
                 {"Potent_Plasma", &Potent_Hit, 36},     {"Octo_Plasma", &Drain_Hit, 72},
                 {"Solar_Flare", &Sun_Hit, 45},          {"Gamma_Rays", &Gamma_Hit, 90},
                 {"Omega_Rays", &Omega_Hit, 180},        {"FlonkX", &Flonkx_Hit, 60},
                 {"Plasmawhip_Monkey", &Potent_Hit, 45}, {"Doomfist_Monkey", &Potent_Hit, 90}};
    for (const auto& it : cases) {
        Game g;
        put(g, it.tower);
        g.create(Dummy_Flonk, 580, 300);
        watch(g, *it.hurts);
        // The first ten frames are left out of the count, so that the 45 after them measure a
        // steady pace.
        g.run_frames(10);
        EXPECT_EQ(made_in(g, 45), it.in_45_frames) << it.tower;
    }
}

TEST(Plasma, FiresFromBothSidesAndFromTheirMirrorImages) {
    Game g;
    put(g, "Quad_Plasma");
    g.create(Dummy_Flonk, 540, 270);  // sine 0.6, cosine 0.8
    watch(g, Plasma_See);
    g.run_frames(4);
    // The dummy is 40 right and 30 up, a distance of 50. The first two points lie 8 pixels to
    // either side of that line, since 4.8 * 0.8 - 6.4 * 0.6 = 0; the other two are the same with x
    // negated. Their order is part of the check.
    const Point points[] = {{4.8, 6.4}, {-4.8, -6.4}, {-4.8, 6.4}, {4.8, -6.4}};
    ASSERT_EQ(seen.size(), 4u);
    for (int n = 0; n < 4; n++)
        EXPECT_NEAR(std::hypot(seen[n].x - 500 - points[n].x, seen[n].y - 300 - points[n].y), 0, 1e-6) << n;
}

TEST(Helicopters, GatherAtThePointerSideBySideAndStayWhileStunned) {
    Game g;
    g.field_pointer = {600, 200};
    Instance &one = g.create(Base_Heli, 300, 300), &other = g.create(Base_Heli, 300, 400);
    Instance& stunned = g.create(Razor_Rotor_Heli, 100, 100);
    // The stun outlasts the 120 frames. It must hold this helicopter in its place, yet 39 rotor
    // hits are still expected.
    stunned.stun = 1e6;
    watch(g, *kind_named("Razor_Propeller_hit"));
    EXPECT_EQ(made_in(g, 120), 39u);
    EXPECT_EQ(stunned.x, 100);
    EXPECT_LT(std::hypot(one.x - 600, one.y - 200), 10);
    // Only one of the two can be at the pointer; the other must keep 40 to 70 pixels away from it
    // instead of lying on top.
    EXPECT_NEAR(distance(one, other), 55, 15);
}

// With nothing lost, 300 lives remain once the reserve is gone. After a loss of 10000 taking it
// back would end the run, so 1 life is left; after 10100 the run is already lost and must stay at
// 0.
TEST(Pads, TakeTheirReserveOfLivesBackWithoutEndingOrRevivingARun) {
    const struct { double lives_lost, left; } cases[] = {{0, 300}, {10000, 1}, {10100, 0}};
    for (const auto& it : cases) {
        Game g;
        g.life = 100;
        tap(g, put(g, "AHanger_5R"));
        g.life -= it.lives_lost;
        // Lives are lowered by hand here, so the outcome has to be set by hand too.
        if (g.life <= 0) g.outcome = Outcome::lost;
        g.run_frames(300);
        EXPECT_EQ(g.life, it.left);
    }
}

TEST(Tiers, OfTheLateFamiliesAllPopTheFlonksInTheirReach) {
    for (const Kind* kind : Kind::all()) {
        const TowerRow* row = own_row<TowerRow>(*kind);
        // The comparison relies on the order of Family: a family listed before ML is not covered
        // by this test.
        if (!row || row->place.family < Family::ML || row->place.line > 0) continue;
        Field g;
        Instance& flonk = g.flonk(Normal_Flonk_Branch, 1, 0.4);
        // Off its path the flonk can be aimed at by one fixed pointer, with a Path piece under it
        // and the tower 64 pixels below.
        g.leave_path(flonk);
        g.create(Path, flonk.x, flonk.y);
        g.field_pointer = {flonk.x, flonk.y};
        g.create(*kind, flonk.x, flonk.y + 64);
        while (g.count(Flonk) > 0 && g.frame < 90) g.run_frame();
        EXPECT_EQ(g.count(Flonk), 0) << kind->name;
    }
}

TEST(BadDream, SendsFlonksBackBeforeTheExitTakesThemOnEveryTrack) {
    // The loop variable hides the function of the same name, which is why the lanes are fetched
    // with ::track.
    for (int track = 1; track <= 34; track++) {
        Game g;
        start_run(g, {.track = double(track), .trackselect = double(track)});
        g.run_frame();
        g.destroy_all(Block);
        put(g, "Bad_Dream");
        std::vector<Id> sent;
        for (std::size_t lane = 0; lane < ::track(track).lanes.size(); lane++) {
            Instance& flonk = g.create(Normal_Flonk_Branch, 0, 0);
            flonk.flonklayer = 5;
            g.put_at(flonk, 0.88);
            // Ids are kept rather than references, because a flonk taken by the exit is gone and
            // only a lookup can tell.
            sent.push_back(flonk.id);
        }
        g.run_frames(70);
        for (Id id : sent) EXPECT_TRUE(g.find(id)) << "track " << track;
    }
}

}  // namespace
