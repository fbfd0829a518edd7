// Heavy shots: whom they chase, which touches count, and what those do.
#include "projectiles/heavy.h"

#include "bosses/kinds.h"
#include "core/throws.h"
#include "enemies/damage.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"

#include <gtest/gtest.h>

namespace {

// A field where bspeed is 0, so that flonks stay at the progress they were given. Tests put one up
// with standing(), aim a shot at it with fire() or lay(), and call meet() for a single touch,
// without waiting for frames to bring the two together.
struct Range : Field {
    Range() { bspeed = 0; }

    // It has taken its first step, and so has its pools.
    Instance& standing(const Kind& kind, double code, double progress = 0.4) {
        Instance& it = flonk(kind, code, progress);
        // Filled before the frame runs, because that first step settles them; a test that wants
        // other amounts writes them after standing() has returned.
        it.shield = it.armour = it.shell = brimful;
        run_frame();
        return it;
    }

    // sees goes into both leadpop and camopop, so 0 makes a shot that is blind to lead and camo
    // alike.
    Instance& fire(const Kind& kind, Point from, const Instance& target, double LP, double sees = 1) {
        Instance& shot = create(kind, from.x, from.y);
        hand_over(*this, shot, {.LP = LP, .leadpop = sees, .camopop = sees, .lifetime = heavy_reach});
        shot.target = target.id;
        return shot;
    }
    Instance& lay(const Kind& kind, const Instance& on, double LP, double sees = 1) {
        return fire(kind, {on.x, on.y}, on, LP, sees);
    }
    void meet(Instance& shot, Instance& flonk) {
        shot.species->exchange_with(*flonk.species).run(*this, shot, flonk);
    }
};

double strength(const Instance& it) { return it.flonklayer + it.shield + it.armour + it.shell; }

TEST(HeavyShots, LetOthersThanTheirTargetPassAsTheirGatesSay) {
    constexpr int never = 30;
    const Kind& rail = *kind_named("Rail_Tank_Shot_gfg");
    const struct {
        const Kind &shot, &enemy;
        double code;
        int passed;
    } cases[] = {
        {Sniper_Dart, Normal_Flonk_Branch, 5, 10},
        {Sniper_Dart, Shielded_Flonk_Branch, 18, 10},
        {Sniper_Dart, Ceramic_Flonk_Branch, 18, 10},
        {Sniper_Dart, Brick_Flonk_Branch, 48, 0},
        {Sniper_Dart, Barrier_Flonk_Branch, 3, 10},
        {Sniper_Dart, Zudo_Branch, 348, 0},
        {Flonkzooka_Shot, Normal_Flonk_Branch, 5, 0},
        {Flonkzooka_Shot, Ceramic_Lag_Branch, 18, 10},
        {Cripple_Zudo_Dart, Lead_Flonk_Branch, 5, 0},
        {Cripple_Zudo_Dart, Camo_Flonk_Branch, 5, never},
        {First_Strike_Missile, Brick_Flonk_Branch, 48, 10},
        {First_Strike_Missile, Zudo_Branch, 348, never},
        {First_Strike_Missile, Mega_BRC_Branch, 593, 0},
        {First_Strike_Missile, Floaty_Branch, 5, never},
        {rail, Brick_Flonk_Branch, 48, never},
        {rail, Robo_Flonk_Branch, 3, never},
    };
    for (const auto& [kind, enemy, code, expected] : cases) {
        Range g;
        Instance& other = g.standing(enemy, code);
        // The target is a third party far ahead, which makes other a bystander. Its standing()
        // runs a frame before the shot exists, so the shot has not moved yet.
        Instance& shot = g.fire(kind, {other.x, other.y}, g.standing(Normal_Flonk_Branch, 1, 0.9), 3);
        // Has to precede the reading of before, or the cap itself would pass for a hit.
        other.shield = std::min(other.shield, 20.), other.armour = std::min(other.armour, 20.);
        const double before = strength(other);
        int passed = 0;
        for (; passed < never; passed++) {
            g.meet(shot, other);
            // Leaves without counting the touch that hurt: 10 means that ten touches did nothing
            // and the eleventh did, 0 that the first one hurt, and 30 that none did.
            if (strength(other) != before) break;
        }
        EXPECT_EQ(passed, expected) << kind.name << " on " << enemy.name;
    }
}

TEST(HeavyShots, TakeFromEachPoolByItsRule) {
    const struct {
        const Kind &shot, &enemy;
        // pool points to the member under test, which may come from Layers, a base of Instance.
        // What is lost need not equal LP: 7 costs the shield 7.25, the HTA shell loses nothing to
        // 7 but 10 to 10, and a crippling 100 takes 150 from the BFB shell.
        double code, Instance::*pool, LP, sees, lost;
        bool flies_on = false;
    } cases[] = {
        {Sniper_Dart, Camo_Lead_Flonk_Branch, 5, &Instance::flonklayer, 3, 0, 3},
        {Sniper_Dart, Shielded_Flonk_Branch, 18, &Layers::shield, 7, 1, 7.25},
        {Sniper_Dart, HTA_Branch, 68.5, &Layers::shell, 7, 1, 0},
        {Sniper_Dart, HTA_Branch, 68.5, &Layers::shell, 10, 1, 10},
        {Sniper_Dart, DDT_Branch, 351, &Layers::shell, 7, 0, 0, true},
        {Sniper_Dart, Robo_Flonk_Branch, 3, &Layers::armour, 7, 0, 0, true},
        {Sniper_Dart, Spectrum_Flonk_Branch, 9, &Layers::armour, 200, 0, 200},  // it lives at 0
        {Cripple_Zudo_Dart, BFB_Branch, 1248, &Layers::shell, 100, 1, 150},
        {Cripple_Zudo_Dart, Mega_BRC_Branch, 593, &Layers::shell, 100, 1, 100},
        {Cripple_Zudo_Dart, LPZ_Branch, 318, &Layers::shield, 100, 1, 100},
    };
    for (const auto& it : cases) {
        SCOPED_TRACE(testing::Message() << it.shot.name << " on " << it.enemy.name);
        Range g;
        Instance& flonk = g.standing(it.enemy, it.code);
        Instance& shot = g.lay(it.shot, flonk, it.LP, it.sees);
        const double before = flonk.*it.pool;
        g.meet(shot, flonk);
        EXPECT_EQ(before - flonk.*it.pool, it.lost);
        EXPECT_TRUE(flonk.alive);
        // Doing no damage and flying on are separate results: the HTA shell ends the dart of 7
        // unharmed, while the DDT lets the blind one fly on.
        EXPECT_EQ(shot.alive, it.flies_on);
    }
}

TEST(HeavyShots, BreakWhatIsLeftWithAFractionAndFreeWhatItHolds) {
    const struct {
        const Kind& enemy;
        double code, Instance::*pool, left;
        const Kind& child;
        int children;
    } cases[] = {
        {Ceramic_Flonk_Branch, 18, &Layers::armour, 7.5, Normal_Flonk_Branch, 2},
        {Ceramic_Lag_Branch, 18, &Layers::armour, 7.5, Normal_Flonk_Branch, 2},
        {Static_Flonk_Branch, 93, &Layers::shield, 5, Mini_Zudo_Branch, 1},
        {Mini_Zudo_Branch, 93, &Layers::shell, 0.5, Ceramic_Flonk_Branch, 4},
        {LPZ_Branch, 318, &Layers::shell, 0.5, Static_Flonk_Branch, 10},
    };
    for (const auto& it : cases) {
        Range g;
        g.wave = 80;  // where light shots would leave the lag kinds
        Instance& flonk = g.standing(it.enemy, it.code);
        flonk.shield = 0;
        // Comes after the shield is emptied, because for Static_Flonk_Branch this pool is the
        // shield. With 7.5 left, a hit of 7 leaves 0.5, and that must break it as well.
        flonk.*it.pool = it.left;
        g.meet(g.lay(Flonkzooka_Shot, flonk, 7), flonk);
        EXPECT_FALSE(flonk.alive) << it.enemy.name;
        EXPECT_EQ(g.count(it.child), it.children) << it.enemy.name;
    }
}

TEST(HeavyShots, SetOffTheirEffectAlsoWhereTheyAreRefused) {
    const struct {
        const Kind& shot;
        int blasts, shards;
    } cases[] = {{Sniper_Dart, 0, 0},     {Shotgun_Slug, 0, 5},          {Shotgun_Slug_Plus, 0, 10},
                 {Flonkzooka_Shot, 1, 0}, {Flonkzooka_Shot_Plus, 1, 12}, {First_Strike_Missile, 1, 0}};
    for (const auto& [kind, blasts, shards] : cases) {
        Range g;
        Instance& hidden = g.standing(DDT_Branch, 351);
        g.meet(g.lay(kind, hidden, 7, 0), hidden);
        EXPECT_EQ(std::pair(g.count(Medium_Explosion), g.count(Frag)), std::pair(blasts, shards))
            << kind.name;
        // The shot was handed 0 for both, so a sum of 2 cannot have been inherited from it.
        for (const Instance& it : g.all(Projectile)) EXPECT_EQ(it.leadpop + it.camopop, 2);
    }
}

TEST(HeavyShots, OneMissileClearsARowOfCeramicsWhereADartTakesOne) {
    for (const auto& [kind, left] : {std::pair{&First_Strike_Missile, 0}, {&Sniper_Dart, 3}}) {
        Range g;
        const Instance* last = nullptr;
        // The row stands at 0.4, 0.413, 0.426 and 0.439, and the shot starts on the one farthest
        // ahead.
        for (int n = 0; n < 4; n++) last = &g.standing(Ceramic_Flonk_Branch, 18, 0.4 + n * 0.013);
        g.lay(*kind, *last, 3500);
        for (int frame = 0; frame < 20; frame++) {
            g.run_frame();
            // Removed after each frame, so that blasts do not linger and do the missile's clearing
            // for it.
            g.destroy_all(Medium_Explosion);
        }
        EXPECT_EQ(g.count(Flonk), left) << kind->name;
    }
}

TEST(HeavyShots, ACrippledBlimpStandsForItsOwnTime) {
    Range g;
    Instance& blimp = g.standing(ZOMG_Branch, 5248);
    // Without this the blimp would stand still anyway and the wait would prove nothing.
    g.bspeed = 1;
    g.meet(g.lay(Cripple_Zudo_Dart, blimp, 100), blimp);
    const double stopped_at = blimp.progress;
    g.run_frames(59);
    EXPECT_EQ(blimp.progress, stopped_at);
    g.run_frame();
    EXPECT_GT(blimp.progress, stopped_at);
}

constexpr Intake leaden_hide{.pool = &Layers::hitpoints, .guard = Guard::lead};
// create and destroy do nothing, so the boss has just the hitpoints that the test gives it, and
// its one row takes hits there behind a guard for lead.
const Kind Test_Leaden_Boss{.name = "Test_Leaden_Boss",
                            .parent = &Bounty,
                            .create = nothing,
                            .destroy = nothing,
                            .rows = {&leaden_hide}};

TEST(HeavyShots, EndOnAnyBossInTheirWayWhoLivesOnAtZero) {
    for (const Kind* kind : {&Sniper_Dart, &Flonkzooka_Shot, &Cripple_Zudo_Dart, &First_Strike_Missile}) {
        SCOPED_TRACE(kind->name);
        Range g;
        const Instance& target = g.standing(Normal_Flonk_Branch, 1);
        Instance& boss = g.create(Test_Leaden_Boss, 100, 100);
        boss.hitpoints = 7;
        // Both shots are blind and carry 7: the first takes the boss from 7 to 0, which it
        // survives, and the second ends it.
        for (bool lives : {true, false}) {
            Instance& shot = g.fire(*kind, {100, 100}, target, 7, 0);
            g.meet(shot, boss);
            EXPECT_FALSE(shot.alive);
            EXPECT_EQ(boss.alive, lives);
        }
    }
}

TEST(HeavyShots, NeverJumpOverASmallTarget) {
    // Twenty starts from 100 to 157 away shift where the dart's steps fall, so that a step ending
    // just short of the target or beyond it gets tried.
    for (double away = 100; away < 160; away += 3) {
        Range g;
        Instance& red = g.standing(Normal_Flonk_Branch, 1);
        g.fire(Sniper_Dart, {red.x - away, red.y}, red, 3);
        g.run_frames(3);
        EXPECT_EQ(g.count(Flonk), 0) << away;
    }
}

TEST(HeavyShots, TakeANewTargetThatIsBothAheadAndAsStrong) {
    Range g;
    Instance& gone = g.standing(Normal_Flonk_Branch, 1);
    g.standing(Normal_Flonk_Branch, 5, 0.405);
    // Of two equals the later one is expected. The 3 is farther ahead but weaker, and the lead 6
    // must be left alone by a dart laid with sees at 0.
    const Id twin = g.standing(Normal_Flonk_Branch, 5, 0.405).id;
    g.standing(Normal_Flonk_Branch, 3, 0.41);
    g.standing(Lead_Flonk_Branch, 6, 0.41);
    Instance& dart = g.lay(Sniper_Dart, gone, 1, 0);
    g.destroy(gone);
    dart.species->step(g, dart);
    EXPECT_EQ(dart.target, twin);
}

TEST(HeavyShots, GiveUpOnWhomTheyCannotHurt) {
    Range g;
    g.lay(Sniper_Dart, g.standing(DDT_Branch, 351), 3, 0);
    // A blind dart survives its touches on the DDT, so time has to end it: it is still there after
    // 599 frames and gone after 600.
    g.run_frames(599);
    EXPECT_EQ(g.count(Sniper_Dart), 1);
    g.run_frame();
    EXPECT_EQ(g.count(Sniper_Dart), 0);
}

}  // namespace
