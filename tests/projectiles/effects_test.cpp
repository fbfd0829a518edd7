// What shots do to those they meet, besides the hit itself.
#include "core/kinds.h"
#include "core/marks.h"
#include "core/status.h"
#include "core/towers.h"
#include "enemies/kinds.h"
#include "field.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"
#include "relics/kinds.h"
#include "towers/kinds.h"

#include <gtest/gtest.h>
#include <set>

namespace {

struct Meadow : Game {
    Meadow() { track = 0; }  // without any lanes
};

// Starts undamaged, as its highest layer is the same as its layer. By default it stands exactly
// where shot() puts its shots, so the two touch in the next frame.
Instance& flonk(Game& g, const Kind& kind, double layer = 5, double x = 400) {
    Instance& it = g.create(kind, x, 240);
    it.flonklayer = it.flonkmaxlayer = layer;
    return it;
}

// Gives the shot its values through hand_over, as a tower would. By default it can pop lead and
// camo; a test changes the returned instance before the first frame if it wants otherwise.
Instance& shot(Game& g, const Kind& kind, double PP = 5) {
    Instance& it = g.create(kind, 400, 240);
    hand_over(g, it, {.PP = PP, .leadpop = 1, .camopop = 1, .lifetime = 8});
    return it;
}

TEST(Effects, ATouchLeavesAnAilmentForAtLeastSoLong) {
    struct Case {
        const Kind& kind;
        double Instance::*ailment;
        double value;
        // The alarm that ends the ailment, and the least time it must have left after the touch.
        int alarm;
        double frames;
    } cases[] = {
        {Megarang, &Instance::distraction, 1.1, 9, 12},
        {Sun_Wind, &Instance::distraction, 3, 9, 30},
        {Tempest_Tornado_proj, &Instance::distraction, 2, 9, 90},
        {Spactory_Shield, &Instance::distraction, 1.1, 9, 30},
        {Ice_Aura, &Instance::freeze, 1, 6, 30},
        {Zero_Ice_Aura, &Instance::freeze, 2200, 6, 90},
        {Shard_Ice_Aura, &Instance::freeze, 60, 6, 30},
        {Blizzard_Shard, &Instance::freeze, 3, 6, 15},
        {Polar_Aura, &Instance::freeze, 0.75, 6, 30},
        {Flonkx_Hit, &Instance::radiation, 3, 5, 30},
    };
    for (const Case& it : cases)
        for (double before : {5.0, 500.0}) {
            Meadow g;
            Instance& touched = flonk(g, Normal_Flonk_Branch);
            g.set(touched, it.alarm, before);
            shot(g, it.kind);
            g.run_frame();
            EXPECT_DOUBLE_EQ(touched.*it.ailment, it.value) << it.kind.name;
            // A longer time already running is kept, less the frame just played. Ice_Aura gives
            // 30: a remainder of 5 becomes 30, while 500 becomes 499.
            EXPECT_DOUBLE_EQ(g.left(touched, it.alarm), std::max(it.frames, before - 1)) << it.kind.name;
        }
}

TEST(Effects, AWeakOneCutsNoStrongOneShort) {
    Meadow g;
    Instance& held = flonk(g, Normal_Flonk_Branch);
    // Far stronger than the 1 that Ice_Aura gives, just as 500 frames of stun are far more than
    // the explosion brings. The checks leave a margin for the frame that passes.
    held.freeze = 100;
    g.set(held, timer::stun, 500);
    shot(g, Ice_Aura);
    shot(g, Medium_Explosion).impact = 1;
    g.run_frame();
    EXPECT_GT(held.freeze, 90);
    EXPECT_GT(g.left(held, timer::stun), 490);
}

TEST(Effects, IceFreezesTheHiddenOnlyIfItSeesThem) {
    struct Case {
        const Kind& kind;
        // The camopop handed to the shot, and the freeze expected on a hidden flonk. Arctic_Aura
        // reaches it even with 0.
        double camopop, freeze;
    } cases[] = {{Ice_Aura, 0, 0},
                 {Ice_Aura, 1, 1},
                 {Zero_Ice_Aura, 1, 3000},
                 {Polar_Vortex, 1, 3000},
                 {Arctic_Aura, 0, 0.3}};
    for (const Case& it : cases)
        for (const Kind* kind : {&Camo_Flonk_Branch, &Ninja_Flonk_Branch}) {
            Meadow g;
            Instance& hidden = flonk(g, *kind);
            shot(g, it.kind).camopop = it.camopop;
            g.run_frame();
            EXPECT_EQ(hidden.freeze, it.freeze) << it.kind.name << " on " << kind->name;
        }
}

TEST(Effects, WithoutPierceAShotEndsWaitsForATouchOrStays) {
    struct Case {
        const Kind& kind;
        double PP;
        // The first is read after a frame on an empty meadow, the second after a frame with a
        // flonk in the same place.
        bool alone, touched;  // whether it lives on
    } cases[] = {{Dart, 0, false, false},      {Dart, 0.5, true, true},     {Loopy_Flonk, 0.5, true, false},
                 {Spike_Pile, 0, true, false}, {Glue_Pile, 0, true, false}, {Foam, 0, true, false},
                 {Napalm, 0, true, false},     {Flame_Jet, 0, true, true},  {Plasma_See, 5, true, false}};
    for (const Case& it : cases) {
        Meadow g;
        // Only the Id is kept, since the shot may be gone after the frame and a reference to it
        // would then be invalid.
        Id id = shot(g, it.kind, it.PP).id;
        g.run_frame();
        EXPECT_EQ(g.find(id) != nullptr, it.alone) << it.kind.name;
        flonk(g, Normal_Flonk_Branch, 8);  // too hard for a fraction of a pierce
        g.run_frame();
        EXPECT_EQ(g.find(id) != nullptr, it.touched) << it.kind.name;
    }
}

TEST(Effects, ExplosionsStunOnlyWithImpactAndPierce) {
    struct Case {
        const Kind& kind;
        // Stun needs both: a pierce of 9 without impact does nothing, and neither does impact
        // without pierce.
        double PP, impact, stun;
    } cases[] = {{Medium_Explosion, 1, 1, 1},
                 {Medium_Explosion, 0, 1, 0},
                 {Medium_Explosion, 9, 0, 0},
                 {Flash, 1, 1, 1}};
    for (const Case& it : cases) {
        Meadow g;
        Instance& touched = flonk(g, Normal_Flonk_Branch);
        shot(g, it.kind, it.PP).impact = it.impact;
        g.run_frame();
        EXPECT_EQ(touched.stun, it.stun) << it.kind.name << ' ' << it.PP << ' ' << it.impact;
    }
}

TEST(Effects, WhatBurstsLeavesItsPieces) {
    struct Case {
        const Kind &carrier, &piece;
        int number;
        // The power and pierce each piece must have. Many differ from the carrier's pierce of 5,
        // so they are not simply passed on.
        double LP, PP;
    } cases[] = {
        {Bomb, Small_Explosion, 1, 1, 5},        {Cluster_Bomb, Cluster, 8, 1, 25},
        {King_Bomb, Impactor, 27, 1, 20},        {Mega_Pineapple, Pineapple_Chunk, 8, 1, 6},
        {Firecracker, Fire_Frag, 4, 2, 4},       {Ice_Magic, Ice_Shard, 6, 1, 5},
        {Droopy_Potion, Droopy_Drop, 16, 1, 10}, {Airwave_Dart, Dart, 7, 1, 5},
        {Flechette_Dart, Flechette, 5, 1, 5},    {Burst_Charge, Charge_Proj, 4, 1, 3},
        {Water_Drop, Water_Splash, 1, 1, 5},
    };
    for (const Case& it : cases) {
        Meadow g;
        // The carrier bursts on touch, so it needs somebody to meet in its first frame.
        flonk(g, Normal_Flonk_Branch);
        shot(g, it.carrier);
        g.run_frame();
        EXPECT_EQ(g.count(it.piece), it.number) << it.carrier.name;
        const Instance* piece = g.first(it.piece);
        ASSERT_TRUE(piece) << it.carrier.name;
        EXPECT_EQ(piece->LP, it.LP) << it.carrier.name;
        EXPECT_EQ(piece->PP, it.PP) << it.carrier.name;
    }
}

// Each link and each leg is a new shot, so it hits the same flonks again.
TEST(Effects, ChainsAndLegsGoOnWithThePierceThatIsLeft) {
    Meadow g;
    // Two further links follow the first explosion, and on an empty meadow the pierce grows by 5
    // with each: 10, 15, 20.
    shot(g, Small_Explosion, 10).juggle = 2;
    std::vector<double> pierce;
    // Samples at frames 0, 8, 16 and 24, one for each lifetime of 8 that shot() gives. The last
    // finds no link and notes 0.
    for (int frame = 0; frame < 30; frame += 8) {
        const Instance* link = g.first(Small_Explosion);
        pierce.push_back(link ? link->PP : 0);
        g.run_frames(8);
    }
    EXPECT_EQ(pierce, (std::vector<double>{10, 15, 20, 0}));

    shot(g, Masterang, 35).speed = 10;
    // Every leg is a new instance with a new id, so the size of the set is the number of legs
    // flown.
    std::set<Id> legs;
    while (const Instance* leg = g.first(Masterang)) {
        legs.insert(leg->id);
        EXPECT_EQ(leg->PP, 35);
        g.run_frame();
    }
    EXPECT_EQ(legs.size(), 8u);
}

TEST(Effects, EnemyShotsStunTowersUpToALimit) {
    struct Case {
        const Kind& kind;
        // The stun on the tower before and after the touch. The limit is judged before the potency
        // is added: Storm_Strike takes 2400 to 2700, but leaves 2500 alone.
        double potency, before, after;
        // Whether the shot is still there after the touch; one that has reached the limit may be
        // used up all the same.
        bool lasts;
    } cases[] = {
        {Stun_Shot, 4, 18, 22, false},         {Stun_Shot, 4, 22, 22, false},
        {Stun_Shot, 2500, 0, 2500, false},     {Storm_Strike, 300, 2400, 2700, true},
        {Storm_Strike, 300, 2500, 2500, true}, {Web_Shot, 100, 9000, 9100, false},
        {Robo_Flonk_Laser, 10, 40, 50, true},  {Dimension_Teleport, 300, 400, 400, false},
    };
    for (const Case& it : cases) {
        Meadow g;
        Instance& tower = g.create(Dart_Monkey, 400, 240);
        tower.stun = it.before;
        g.create(it.kind, 400, 240).potency = it.potency;
        g.run_frame();
        EXPECT_EQ(tower.stun, it.after) << it.kind.name;
        EXPECT_EQ(g.count(it.kind), it.lasts ? 1 : 0) << it.kind.name;
    }
}

TEST(Effects, CuresTakeStunAway) {
    struct Case {
        const Kind& cure;
        // Some cures go below zero and so leave something in hand: Monkey_Heart takes 5 from 3 and
        // leaves -2, while Sub_Energy stops at 0.
        double before, after;
    } cases[] = {{Monkey_Heart, 3, -2},
                 {Holy_Heart, 0, 0},
                 {Sub_Energy, 150, 0},
                 {Flonktonium_Energy, 1000, 700},
                 {Healing_Potion, 30, -70}};
    for (const Case& it : cases) {
        Meadow g;
        Instance& tower = g.create(Dart_Monkey, 400, 240);
        tower.stun = it.before;
        g.create(it.cure, 400, 240);
        g.run_frame();
        EXPECT_EQ(tower.stun, it.after) << it.cure.name;
    }
}

TEST(Effects, AZoneSwallowsEnemyShotsButNoWebOnTheGround) {
    Meadow g;
    g.create(Dart_Monkey, 100, 100);
    // Hits the tower and leaves a Web on the ground before any zone exists.
    g.create(Web_Shot, 100, 100);
    g.run_frame();
    ASSERT_EQ(g.count(Web), 1);
    for (const Kind* kind : {&Vek_Punch, &Web_Shot, &Rage_Circle}) g.create(*kind, 160, 100);
    // The zone stands 30 away from the new shots and 30 from the web as well, so the web does not
    // survive by distance.
    g.set(g.create(Support_Zone_, 130, 100), 0, 2);
    g.run_frame();
    EXPECT_EQ(g.count(Enemy_Shot), 0);
    EXPECT_EQ(g.count(Web), 1);
}

TEST(Effects, AnOldShotSeeksByCategoryAndPaysForEveryFrameOfTouch) {
    Meadow g;
    flonk(g, Lead_Flonk_Branch, 5, 340);
    // With only a lead flonk about there is nobody this shot may seek, and it is gone as soon as
    // it is made.
    EXPECT_FALSE(g.create(Cobra_Shot_Proj, 600, 240).alive);
    Instance& plain = flonk(g, Normal_Flonk_Branch, 5, 490);
    EXPECT_NEAR(g.create(Cobra_Shot_Proj, 400, 240).direction, 0, 1e-9);  // although the lead is nearer
    g.destroy_all(Cobra_Shot_Proj);

    Instance& maelstrom = g.create(Maelstrom_Proj, plain.x, plain.y);
    g.run_frames(10);
    // Ten frames of touch cost ten pierce, although the flonk loses only one layer in that time.
    EXPECT_EQ(maelstrom.PP, 90);
    EXPECT_EQ(plain.flonklayer, 4);
    // A shield of 50 on the same spot uses up the remaining pierce within one frame.
    flonk(g, Shielded_Flonk_Branch, 5, plain.x).shield = 50;
    g.run_frame();
    EXPECT_EQ(g.count(Maelstrom_Proj), 0);
}

TEST(Effects, CloudsTurnWhomTheyMay) {
    struct Case {
        const Kind &cloud, &flonk;
        // The layer sets a bound too: Diamond_Splash turns a shielded flonk of layer 48 but not
        // one of 348. camopop decides whether a hidden one is reached, except for Diamond_Splash,
        // which needs none.
        double layer, camopop;
        const Kind* into;  // nullptr: it stays what it is
    } cases[] = {
        {Paper_Cloud, Normal_Flonk_Branch, 8, 0, &Paper_Flonk},
        {Paper_Cloud, Camo_Flonk_Branch, 8, 0, nullptr},
        {Gold_Splash, Camo_Flonk_Branch, 8, 1, &Gold_Flonk},
        {Gold_Splash, Shielded_Flonk_Branch, 8, 1, nullptr},
        {Diamond_Splash, Camo_Flonk_Branch, 8, 0, &Diamond_Flonk},
        {Diamond_Splash, Shielded_Flonk_Branch, 48, 0, &Diamond_Flonk},
        {Diamond_Splash, Shielded_Flonk_Branch, 348, 0, nullptr},
        {Loopy_Cloud, Lead_Flonk_Branch, 8, 0, &Loopy_Flonk},
    };
    for (const Case& it : cases) {
        Meadow g;
        flonk(g, it.flonk, it.layer).shield = 50;
        shot(g, it.cloud).camopop = it.camopop;
        g.run_frame();
        const Kind& what = it.into ? *it.into : it.flonk;
        EXPECT_EQ(g.count(what), 1) << it.cloud.name << ' ' << it.flonk.name;
        // Some of the new kinds do not belong to Flonk. The count must be 1 if the result does and
        // 0 if not, which also proves that the old flonk is gone.
        EXPECT_EQ(g.count(Flonk), g.is(*g.first(what), Flonk)) << it.cloud.name << ' ' << it.flonk.name;
    }
}

TEST(Effects, APopOfGoldPaysAndCostsNoPierce) {
    Meadow g;
    double money = g.money;
    flonk(g, Gold_Flonk);
    flonk(g, Diamond_Flonk);
    // With a single pierce it must still reach both flonks and keep that pierce. Together they pay
    // 15.
    Instance& dart = shot(g, Dart, 1);
    g.run_frame();
    EXPECT_EQ(g.money, money + 15);
    EXPECT_EQ(dart.PP, 1);
}

TEST(Effects, AHarpoonTakesBlimpsUntilItCanCarryNoMore) {
    struct Case {
        const Kind& blimp;
        // How much the harpoon can take along. A budget of 205 goes to 41 Zudo_Branch, 5 for each,
        // but to only 8 BFB_Branch.
        double carries;
        int taken;
    } cases[] = {{Zudo_Branch, 205, 41}, {BFB_Branch, 205, 8}, {Mini_Zudo_Branch, 2, 2}};
    for (const Case& it : cases) {
        Meadow g;
        // Sixty are more than any case takes, so the budget sets the limit. The large shell keeps
        // an ordinary hit from destroying them.
        for (int n = 0; n < 60; n++) flonk(g, it.blimp).shell = 1000;
        Instance& harpoon = shot(g, Takedown_Harpoon);
        own<Takedown>(harpoon).budget = it.carries;
        g.run_frame();
        EXPECT_EQ(60 - g.count(it.blimp), it.taken) << it.blimp.name;
        EXPECT_EQ(g.count(Takedown_Harpoon), 0);
    }
}

TEST(Effects, ASeekerGoesFromFlonkToFlonkButNotToThoseItCannotSee) {
    for (const Kind* kind : {&Shuriken, &Barbed_Dart, &Dart_Shot}) {
        Meadow g;
        // The hidden one is 70 away and the next visible one 80, so a seeker that ignored camo
        // would go the wrong way first.
        Instance &first = flonk(g, Normal_Flonk_Branch), &hidden = flonk(g, Camo_Flonk_Branch, 5, 330),
                 &next = flonk(g, Normal_Flonk_Branch, 5, 480);
        shot(g, *kind).camopop = 0;
        g.run_frames(7);
        EXPECT_EQ(first.flonklayer, 4) << kind->name;
        EXPECT_EQ(next.flonklayer, 4) << kind->name;
        EXPECT_EQ(hidden.flonklayer, 5) << kind->name;
    }
}

TEST(Effects, ShieldBlastsWearAShieldDownUntilItLetsItsFlonkGo) {
    struct Case {
        const Kind& blast;
        // EMP_Blast takes 4 from the shield and stuns when fewer than 60 are left: 64 becomes 60
        // without a stun, 63 becomes 59 with one. Shield_bomb takes 2 and does not stun.
        double before, after, stun;
    } cases[] = {{EMP_Blast, 64, 60, 0}, {EMP_Blast, 63, 59, 1.1}, {Shield_bomb, 5, 3, 0}};
    for (const Case& it : cases) {
        Meadow g;
        Instance& shield = flonk(g, Shielded_Flonk_Branch, 1248);  // only a blimp has a shield this strong
        shield.shield = shield.maxshield = it.before;
        g.create(it.blast, shield.x, shield.y).PP = 0;  // no hit besides
        g.run_frame();
        EXPECT_EQ(shield.shield, it.after) << it.blast.name;
        EXPECT_EQ(shield.stun, it.stun) << it.blast.name;
        // The blast goes on wearing the shield down in these frames until the shielded flonk is
        // replaced by the BFB_Branch it held.
        g.run_frames(15);
        EXPECT_EQ(g.count(Shielded_Flonk_Branch), 0) << it.blast.name;
        EXPECT_EQ(g.count(BFB_Branch), 1) << it.blast.name;
    }
}

TEST(Effects, WhatHangsOnThePointerIsLetGoByAPress) {
    struct Case {
        const Kind &cursor, &leaves;
    } cases[] = {{Wall_Place, Spiked_Wall}, {Zudo_Pile_Place, Zudo_Glue}, {Diamond_Potion, Diamond_Splash}};
    for (const Case& it : cases) {
        Meadow g;
        g.field_pointer = {300, 200};
        // Made far from the pointer, so that what it leaves at x 300 shows that it has followed
        // the pointer there.
        g.create(it.cursor, 10, 10);
        g.run_frame();
        g.send({Input::press, 300, 200});
        g.run_frame();
        EXPECT_EQ(g.count(it.cursor), 0) << it.cursor.name;
        ASSERT_EQ(g.count(it.leaves), 1) << it.cursor.name;
        EXPECT_EQ(g.first(it.leaves)->x, 300) << it.cursor.name;
    }
}

TEST(Effects, ARocketBurstsAtItsMarker) {
    Meadow g;
    g.field_pointer = {600, 240};
    g.create(Dart_Bombardment, 600, 240);
    // There is no flonk on the meadow, so only the marker 200 away can set the rocket off, between
    // the fifth and the seventh frame.
    shot(g, RPG);
    g.run_frames(4);
    EXPECT_EQ(g.count(Medium_Explosion), 0);
    g.run_frames(3);
    EXPECT_EQ(g.count(Medium_Explosion), 1);
}

const Sprite Beacon_Spr{.name = "Test_Beacon"};
// Belongs to Energy_Source but has no behaviour of its own here, so any charge in the test comes
// from the disk.
const Kind Beacon{.name = "Test_Beacon", .groups = {&Energy_Source}, .sprite = &Beacon_Spr};

TEST(Effects, AnEnergyDiskChargesOnceWhatStandsNearABeacon) {
    Meadow g;
    g.create(Beacon, 400, 240);
    Instance &near = g.create(SMFC_Aficionado, 450, 240), &far = g.create(SMFC_Aficionado, 800, 240);
    near.ability = far.ability = 3;
    shot(g, Energy_Disk, 100);
    // Over three frames the near tower must gain 0.1 just once. The one 400 away from the beacon
    // gains nothing.
    g.run_frames(3);
    EXPECT_DOUBLE_EQ(near.ability, 3.1);
    EXPECT_DOUBLE_EQ(far.ability, 3);
}

TEST(Effects, ABeaconChargesWhatItsDiskNeverTouches) {
    for (const char* name : {"Golden_Fruit", "Spike_Mini_Gun"}) {
        Meadow g;
        g.create(*kind_named("High_Energy_Beacon"), 400, 240);
        // Stands 160 from the beacon, and must still gain 0.1 within 20 frames.
        Instance& tower = g.create(*kind_named(name), 560, 240);
        tower.ability = 3;
        g.run_frames(20);
        EXPECT_DOUBLE_EQ(tower.ability, 3.1) << name;
    }
}

TEST(Effects, OnlyTheAmplifyingPotionProlongsAHurryThatIsAsStrong) {
    for (auto [potion, frames] : {std::pair{&Boost_Potion, 49}, {&Amplify_Potion, 1350}}) {
        Meadow g;
        g.field_pointer = {400, 240};
        Instance& tower = g.create(Dart_Monkey, 400, 240);
        // Doubles the attack rate for 50 frames. Boost_Potion is no stronger, so the time simply
        // runs on to 49, while Amplify_Potion sets it to 1350.
        hurry(g, tower, 2, 50);
        // Marks the potion as already let go, so it works in the next frame without a press.
        g.create(*potion, 400, 240).active = 1;
        g.run_frame();
        EXPECT_EQ(g.count(*potion), 0);
        EXPECT_EQ(std::pair(tower.attackrate, g.left(tower, calm_alarm)), std::pair(2., 1. * frames));
    }
}

TEST(Effects, ASupportZoneLetsThreeEnemyShotsThrough) {
    for (auto [name, left] :
         {std::pair{"Stun_Dart", 0}, {"Fire_Finger", 1}, {"Stun_Energy", 1}, {"Vek_Beam", 1}}) {
        Meadow g;
        g.set(g.create(Support_Zone_, 400, 240), 0, 5);
        // Zone and shot get the same time on alarm 0, so neither is ahead of the other. Of the
        // four kinds only Stun_Dart must be gone.
        g.set(g.create(*kind_named(name), 400, 240), 0, 5);
        g.run_frame();
        EXPECT_EQ(g.count(*kind_named(name)), left) << name;
    }
}

TEST(Effects, ASteeredDartOutlivesAPushAndATrojan) {
    Meadow g;
    g.field_pointer = {400, 240};
    Instance& dart = g.create(Control_Dart, 400, 240);
    const Id id = dart.id;
    // The dart already is where the pointer is, so a speed of 40 must not carry it away: it has to
    // be at 400 after 60 frames.
    dart.speed = 40;
    g.run_frames(60);
    ASSERT_TRUE(g.find(id));
    EXPECT_EQ(dart.x, 400);
    flonk(g, *kind_named("Trojan_Blimp"), 1, 800);  // without which no trojan lasts
    // Placed on top of the dart. Its shield must lose strength while the dart lives through the
    // touch.
    const Instance& trojan = flonk(g, *kind_named("Trojan_Flonk"), 1);
    g.run_frames(6);
    EXPECT_LT(trojan.shield, trojan.maxshield);
    EXPECT_TRUE(g.find(id));
}

TEST(Shots, AnswerAHitThatKillsOrSpendsThem) {
    Field g;
    for (int n = 0; n < 6; n++) g.flonk(Normal_Flonk_Branch, 5);
    g.touch(Snowball, *g.first(Flonk), 1, 5);
    // With one layer left, this flonk dies from the single hit, and the shot still has to answer
    // for it with the half coin in the final sum.
    const Instance& red = g.flonk(Normal_Flonk_Branch, 1, 0.8);
    Instance& drain = g.touch(Drain_Hit, red, 1, 1);
    drain.target = red.id;
    drain.x -= 33;  // as far as it flies
    g.run_frame();
    int frozen = 0;
    for (const Instance& flonk : g.all(Flonk)) frozen += flonk.freeze > 0;
    // Six flonks stand ready for a pierce of 5, so five are frozen, including the one that took
    // the last pierce.
    EXPECT_EQ(frozen, 5);
    EXPECT_EQ(g.money, 750.5);
}

TEST(Effects, ASpaceCloudThrowsFlonksBack) {
    Field g;
    // Stops the flonk's own advance, so the change from 0.4 to 0.325 is the cloud's work alone.
    g.bspeed = 0;
    Instance& thrown = g.flonk(Normal_Flonk_Branch, 5, 0.4);
    g.touch(Space_Cloud, thrown, 0);
    g.run_frame();
    EXPECT_NEAR(thrown.progress, 0.325, 1e-9);
}

TEST(Effects, AGoldCloudTurnsNoMoreThanItHasPierceFor) {
    Meadow g;
    // All five touch the cloud in the same frame, so only its pierce of 2 can limit how many turn
    // to gold.
    for (int n = 0; n < 5; n++) flonk(g, Normal_Flonk_Branch);
    shot(g, Gold_Splash, 2);
    g.run_frame();
    EXPECT_EQ(g.count(Gold_Flonk), 2);
}

TEST(Effects, BlimpGlueHoldsABlimp) {
    Field g;
    Instance& blimp = g.flonk(Zudo_Branch, 348);
    // The glue comes without power to hurt, and the blimp must stand still on its path two frames
    // later.
    g.touch(Zudo_Glue, blimp, 0);
    g.run_frames(2);
    EXPECT_EQ(blimp.path_speed, 0);
}

TEST(Effects, AnAmplifyingPotionWaitsForThePress) {
    Meadow g;
    g.field_pointer = {400, 240};
    const Instance& tower = g.create(Dart_Monkey, 400, 240);
    // Here active is not set and nobody presses, so the potion stays on the pointer and the tower
    // beneath keeps its normal rate.
    g.create(Amplify_Potion, 400, 240);
    g.run_frame();
    EXPECT_EQ(g.count(Amplify_Potion), 1);
    EXPECT_EQ(tower.attackrate, 1);
}

}  // namespace
