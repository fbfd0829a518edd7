// What is special about snipers, ninjas and bomb cannons: abilities, units, and the pineapples' store.
#include "blank_canvas.h"
#include "bosses/kinds.h"
#include "core/look.h"
#include "core/marks.h"
#include "core/status.h"
#include "enemies/damage.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "towers/dummies.h"

#include <gtest/gtest.h>

namespace {

// The name must be a known kind, as the result of the lookup is dereferenced at once.
Instance& build(Game& g, const char* name, Point at = {500, 300}) {
    return g.create(*kind_named(name), at.x, at.y);
}

TEST(Snipers, StrikeWhereThePointerIsAndSpendTheChargeAtTheLaunch) {
    Game g;
    Instance& sniper = build(g, "RPG_Strike");
    tap(g, sniper);
    // The pointer moves only after the tap, so a blast near 700 shows that the target is read at
    // the launch and not at the press.
    g.field_pointer = {700, 300};
    g.run_frames(84);
    // After 84 frames the charge is still there; it may drop to 0 only within the next 8, together
    // with the launch.
    EXPECT_EQ(sniper.ability, 35);
    g.run_frames(8);
    EXPECT_EQ(sniper.ability, 0);
    const Instance* blast = g.first(Medium_Explosion);
    ASSERT_TRUE(blast);
    EXPECT_NEAR(blast->x, 700, 55);
    EXPECT_EQ(std::tuple(blast->LP, blast->PP, blast->camopop), std::tuple(800, 200, 1));
}

TEST(Snipers, SendDronesThatPayOnceAndCostNothingWhenTheyLeave) {
    Game g;
    const Kind& drone = *kind_named("Supply_Drone");
    Instance& sniper = build(g, "Supply_Drones");
    const double money = g.money;
    tap(g, sniper);
    EXPECT_EQ(g.count(drone), 0);  // it is bought empty
    // The first tap came too early and must send nothing; with a charge of 48 the second one
    // works.
    sniper.ability = 48;
    tap(g, sniper);
    g.run_frames(220);
    EXPECT_EQ(g.count(drone), 10);
    g.run_frame();
    EXPECT_EQ(g.count(drone), 0);
    // Ten drones bring 125 each. The money is compared after they have left, so a second payment
    // or a loss on leaving would show.
    EXPECT_EQ(g.money - money, 1250);
}

TEST(Ninjas, SendEverybodyBackWithAMassDistraction) {
    Field g;
    Instance* const flonks[] = {&g.flonk(Camo_Flonk_Branch, 3), &g.flonk(Zudo_Branch, 348)};
    tap(g, build(g, "Mass_Distraction", {900, 30}));
    g.run_frames(119);
    // A negative path speed means walking backwards. It must last through frame 119 and end on
    // frame 120, for the small flonk and the blimp alike.
    for (const Instance* it : flonks) EXPECT_LT(it->path_speed, 0);
    g.run_frame();
    for (const Instance* it : flonks) EXPECT_GT(it->path_speed, 0);
    EXPECT_EQ(g.count(*kind_named("Confusion_Effect")), 0);
}

TEST(Ninjas, HaveAShadowAtThePointerUntilItsSlashesAreSpent) {
    Game g;
    Instance& ninja = build(g, "Hidden_Monkey");
    g.create(Dummy_Flonk, 120, 100);
    tap(g, ninja);
    g.field_pointer = {100, 100};
    // The ninja is removed right after the tap, so its shadow has to go on without it.
    g.destroy(ninja);
    watch(g, Crouching_Blade);
    int slashes = 0;
    for (int frame = 0; frame < 295; frame++) {
        g.run_frame();
        // seen holds the blades of the latest frame only, so they are added up frame by frame.
        // Those that start at x 100 without leadpop are the slashes counted here.
        for (const Instance& blade : seen) slashes += blade.x == 100 && blade.leadpop == 0;
    }
    EXPECT_EQ(slashes, 27);
    EXPECT_EQ(g.count(*kind_named("Crouching_Monkey")), 0);
}

TEST(Bombs, StoreEightPineapplesAndThenKeepThePaceOfTheirClock) {
    Game g;
    build(g, "Pineapple_Launcher");
    // Ten rounds of 21 frames after the first 30 are more than the eight pineapples that fit, so
    // the store is full when the dummy arrives.
    g.run_frames(30 + 21 * 10);
    g.create(Dummy_Flonk, 600, 300);
    watch(g, Pineapple_proj);
    std::vector<double> thrown;
    for (int frame = 1; frame <= 90; frame++) {
        g.run_frame();
        if (!seen.empty()) thrown.push_back(frame);
    }
    // Eight stored pineapples leave every 4 frames, up to frame 32. Refills every 21 frames then
    // fall on 21, 42, 63 and 84, and each is thrown at the next free multiple of 4: 36, 44, 64 and
    // 88.
    EXPECT_EQ(thrown, (std::vector<double>{4, 8, 12, 16, 20, 24, 28, 32, 36, 44, 64, 88}));
}

TEST(Bombs, AssassinateABlimpRatherThanABossAGuestOrWhoIsAhead) {
    Field g;
    g.create(Big_Bully_Flonk, 0, 0);
    g.flonk(obj_Lit_Zudo, 40'000, 0.5);
    Instance &blimp = g.flonk(ZOMG_Branch, 5248, 0.3), &red = g.flonk(Normal_Flonk_Branch, 1, 0.6);
    Instance& cannon = build(g, "Zudo_Assassin_Cannon", {900, 30});
    tap(g, cannon);
    g.run_frames(30);
    // The red flonk is ahead at 0.6 and the guest has far more shell, yet exactly 2000 must be
    // missing from the blimp at 0.3.
    EXPECT_EQ(blimp.maxshell - blimp.shell, 2000);
    EXPECT_TRUE(red.alive);
}

TEST(Bombs, ClearTheMiddleOfTheFieldWithTheGreatPineapple) {
    Field g;
    // At speed 0 the three stay spread over the track, so one blast has to reach from 0.3 to 0.7.
    g.bspeed = 0;
    for (double progress : {0.3, 0.5, 0.7}) g.flonk(Brick_Flonk_Branch, 48, progress);
    Instance& cannon = build(g, "MOAP_Cannon", {1000, 20});
    tap(g, cannon);
    g.run_frames(89);
    EXPECT_EQ(g.count(Flonk), 3);
    g.run_frames(2);
    EXPECT_EQ(g.count(Flonk), 0);
}

TEST(Stars, ShowOnlyOnWhomTheStunHolds) {
    struct Watcher : BlankCanvas {
        bool stars = false;
        // The flag is only ever raised, so sprites drawn after the stars do not erase them.
        void sprite(const Sprite& it, Point, const Pose&) override { stars |= &it == &Stund_Spr; }
    };
    for (const auto& [kind, code] : {std::pair{&Normal_Flonk_Branch, 3.},
                                     {&Brick_Flonk_Branch, 48},
                                     {&Shielded_Flonk_Branch, 18},
                                     {&Zudo_Branch, 348}})
        for (double stun : {1., made_for_blimps}) {
            Field g;
            Instance& flonk = g.flonk(*kind, code);
            flonk.shield = brimful;
            g.run_frame();
            // The pace is taken before the stun, so the test needs no list of who resists: stars
            // are expected exactly when the stun has slowed this flonk.
            const double pace = flonk.path_speed;
            flonk.stun = stun;
            g.run_frame();
            Watcher canvas;
            draw_flonk(g, flonk, canvas);
            EXPECT_EQ(canvas.stars, flonk.path_speed < pace) << kind->name << " " << stun;
        }
}

}  // namespace
