// The ninja family: shurikens that jump from flonk to flonk, tricks, and blades. No camouflage fools them.
#include "towers/families/ninja.h"

#include "core/marks.h"
#include "core/status.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/throwers.h"
#include "runtime/numbers.h"
#include "towers/shared/fliers.h"
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"
#include "towers/unit.h"

// Builds the ninja towers, which throw shurikens from a few shared hands and, on some paths, mix
// in whistles, flash bombs or slashes. One gun often carries several volleys, and an `every` on a
// volley makes it join only some of the throws. Two towers have abilities: one dazzles every flonk
// and scatters sparks over them, the other sends out a shadow that follows the pointer and slashes
// on its own. The shadow keeps its own count and ends itself, apart from the tower that sent it.
constexpr Manner overarm_fast{.aims = 1, .gate = StunGate::zero_or_less, .wind_up = show<Toss_animation>};

// The three differ in how they wind up and in how long they wait before the first throw:
// quick_hand waits 9, the other two 16.
constexpr PlainGun hand{overarm, 16}, quick_hand{overarm, 9}, cursed_hand{overarm_fast, 16};

// A star can travel 24 x 15 = 360 whatever its pierce, so the tiers that use this differ in pierce
// and rate but not in reach.
static Volley shuriken(double PP) { return {.shot = &Shuriken, .speed = 24, .PP = PP, .lifetime = 15}; }

const Kind Ninja_Monkey = tower({
    .name = "Ninja_Monkey",
    .place = {Family::NM, 0},
    .range = 120,
    .camo = 1,
    .guns = {hand(16, 2, shuriken(2))},
});

const Kind Sharp_Shurikens = tower({
    .name = "Sharp_Shurikens",
    .place = {Family::NM, 1},
    .price = 370,
    .range = 120,
    .camo = 1,
    .guns = {hand(16, 4, shuriken(4))},
});

const Kind Ninja_Training = tower({
    .name = "Ninja_Training",
    .place = {Family::NM, 2},
    .price = 480,
    .range = 130,
    .camo = 1,
    .guns = {hand(12, 5, shuriken(5))},
});

// --- tricks: flonks turn back, or stand dazzled

static const Volley whistle = {.shot = &Distraction_Shot, .speed = 24, .PP = 9, .lifetime = 15};
// Only every third throw brings a bomb. At the period of 11 that both users have, that is one in
// 33 frames, while the whistle goes out with each throw.
static const Volley flash_bomb = {
    .shot = &Flash_Bomb_Proj, .speed = 24, .PP = 60, .lifetime = 18, .every = 3};

const Kind Distraction = tower({
    .name = "Distraction",
    .place = {Family::NM, 3, Way::L},
    .price = 500,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {hand(12, 6, whistle)},
});

const Kind Flash_Bombs = tower({
    .name = "Flash_Bombs",
    .place = {Family::NM, 4, Way::L},
    .price = 2100,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {hand(11, 21, {whistle, flash_bomb})},
});

static void flicker(Game& g, Instance& spark) {
    // One roll sets both scales, so a spark keeps its proportions.
    spark.xscale = spark.yscale = g.dice.below(1);
    // Alarm 0 is the entry that holds end_now below. Without it a spark would never go away and
    // would count against the limit in bewilder for good.
    g.set(spark, 0, g.dice.between(6, 18));
}
static const Sprite Confusion_Effect_Spr{
    .name = "Confusion_Effect_Spr", .width = 17, .height = 17, .shape = Shape::none};
static const Kind Confusion_Effect{.name = "Confusion_Effect",
                                   .sprite = &Confusion_Effect_Spr,
                                   .depth = above_all,
                                   .create = flicker,
                                   .alarm = {end_now}};

static void bewilder(Game& g, const Instance& flonk) {
    constexpr int glitter = 1000;  // hides everybody
    // The limit is checked once for each flonk, before its sparks are made. At exactly 1000 the
    // check still lets a flonk through, so there can be as many as 1015.
    if (g.count(Confusion_Effect) > glitter) return;
    // The number is rolled once, when the loop begins. It is rounded first, so the countdown runs
    // through whole numbers and gives 6 to 15 sparks.
    for (double sparks = round_half_up(g.dice.between(6, 15)); sparks > 0; sparks--) {
        Instance& spark = g.create(Confusion_Effect, flonk.x, flonk.y);
        spark.direction = g.dice.below(360);
        spark.speed = g.dice.between(2, 12);
    }
}

static void distract_everybody(Game& g, Instance&) {
    for (Instance& flonk : g.all(Flonk)) {
        // The distraction is laid on before the sparks and does not depend on them. At 15 sparks
        // each, 67 flonks make 1005 and pass the limit; those after them are distracted without
        // any glitter.
        lay_on(g, flonk, status::distraction, made_for_blimps, 120);
        bewilder(g, flonk);
    }
}

// The gun is the same as that of Flash_Bombs, so this tier adds only the ability.
const Kind Mass_Distraction = tower({
    .name = "Mass_Distraction",
    .place = {Family::NM, 5, Way::L},
    .price = 3800,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {hand(11, 21, {whistle, flash_bomb})},
    .ability = {.from = 38, .cap = 38, .act = distract_everybody},
});

// --- fans that spread, and close in on the target again

const Kind Double_Shot = tower({
    .name = "Double_Shot",
    .place = {Family::NM, 3, Way::M},
    .price = 1050,
    .range = 135,
    .camo = 1,
    .guns = {hand(12, 10, {.shot = &Shuriken, .speed = 24, .PP = 5, .lifetime = 15, .spread = {6, -6}})},
});

// The stars are slower than those of the lower tiers but live longer, 21 x 17 = 357 against 360,
// so the reach stays nearly the same.
const Kind Flonkjitzu = tower({
    .name = "Flonkjitzu",
    .place = {Family::NM, 4, Way::M},
    .price = 3000,
    .range = 139,
    .camo = 1,
    .guns = {hand(10, 25,
                  {.shot = &Shuriken, .speed = 21, .PP = 5, .lifetime = 17, .spread = {8, 4, 0, -4, -8}})},
});

// Nine angles from 16 to -16 keep the gap of 4 degrees that Flonkjitzu has, so the fan gets wider,
// not denser. A volley holds 9 x 6 = 54 pierce, against 5 x 5 = 25 there.
const Kind Ninja_God = tower({
    .name = "Ninja_God",
    .place = {Family::NM, 5, Way::M},
    .price = 14000,
    .range = 144,
    .camo = 1,
    .lead = 1,
    .guns = {hand(7, 108,
                  {.shot = &Golden_Ninja_Star,
                   .speed = 23,
                   .LP = 2,
                   .PP = 6,
                   .lifetime = 17,
                   .spread = {16, 12, 8, 4, 0, -4, -8, -12, -16}})},
});

// --- blades

const Kind Sai_Ninja = tower({
    .name = "Sai_Ninja",
    .place = {Family::NM, 3, Way::R},
    .price = 1050,
    .range = 125,
    .camo = 1,
    .guns = {hand(11, 20, {shuriken(5), slash({.blade = Sai, .PP = 30, .every = 2})})},
});

// Katana_Ninja and Hidden_Monkey share this slash. It joins every second throw, so at their period
// of 8 it comes once in 16 frames.
static const Volley katana = slash({.blade = Katana, .LP = 2, .PP = 45, .every = 2});

const Kind Katana_Ninja = tower({
    .name = "Katana_Ninja",
    .place = {Family::NM, 4, Way::R},
    .price = 1900,
    .range = 125,
    .camo = 1,
    .guns = {quick_hand(8, 50, {shuriken(5), katana})},
});

// Nothing stuns the shadow that he sends to the pointer. It is gone when its slashes are spent.
static void lurk(Game& g, Instance& monkey) {
    // With a target at each turn, 27 slashes at a period of 9 take about 243 frames. If targets
    // are scarce, the lifetime of 600 ends the shadow first.
    constexpr int slashes = 27;
    go_with_pointer(g, monkey);
    // Clearing the stun in every frame keeps it from building up between moves.
    monkey.stun = 0;
    // Destroying comes last, so nothing here touches the shadow afterwards.
    if (own<Firings>(monkey).of[fire_alarm].found >= slashes) g.destroy(monkey);
}

const Kind Crouching_Monkey = unit({
    .name = "Crouching_Monkey",
    .parent = &Flier,
    .picture = disc(44),
    .depth = in_the_air,
    .range = 110,
    .camo = 1,
    .lead = 1,
    .lifetime = 600,
    .guns = {{.manner = {.aims = 2,
                         .early = -2,
                         .fixed = true,
                         .gate = StunGate::any,
                         .wind_up = show<Toss_animation>},
              .first = 9,
              .period = 9,
              .volley = {slash({.blade = Crouching_Blade, .LP = 25, .PP = 45, .scale = 1.9})}}},
    .moves = lurk,
});

static void unchain(Game& g, Instance& tower) {
    // The shadow gets the tower's sight for lead once, as it is sent; nothing here passes on a
    // later change.
    send_out(g, tower, Crouching_Monkey).leaddetect = tower.leaddetect;
}

static const Sprite& UnChained = tower_sprite("UnChained");
static void show_chains(Game&, Instance& tower) {
    // The picture is chosen anew in every frame, so the chains come back by themselves once active
    // is no longer 1, and no handler for the end is needed.
    tower.sprite = tower.active == 1 ? &UnChained : tower.species->sprite;
}

// The 540 frames belong to the tower's ability and do not end the shadow, which goes by its own
// lifetime and slash count.
const Kind Hidden_Monkey = tower({
    .name = "Hidden_Monkey",
    .place = {Family::NM, 5, Way::R},
    .price = 8100,
    .range = 125,
    .camo = 1,
    .guns = {quick_hand(8, 50, {shuriken(5), katana})},
    .ability = {.from = 37,
                .cap = 37,
                .lasts = 540,
                .spends = Spends::at_the_press,
                .renewable = true,
                .announce = unchain},
    .every_frame = show_chains,
});

// --- cursed blades

static const Volley deadly_shuriken = {
    .shot = &Shuriken, .speed = 24, .PP = 9, .lifetime = 15, .finish = looks_like<Deadly_Shuriken_spr>};

// The stars are of the plain Shuriken kind with another picture, so whatever is changed in that
// kind changes here too.
const Kind Bloody_Sai_Ninja = tower({
    .name = "Bloody_Sai_Ninja",
    .place = {Family::NM, 3, Way::special},
    .price = 1600,
    .range = 133,
    .camo = 1,
    .guns = {hand(9, 29, {deadly_shuriken, slash({.blade = Sai, .PP = 33, .scale = 1.55, .every = 2})})},
});

const Kind Cursed_Katana_Ninja = tower({
    .name = "Cursed_Katana_Ninja",
    .place = {Family::NM, 4, Way::special},
    .price = 2900,
    .range = 133,
    .camo = 1,
    .guns = {cursed_hand(
        6, 75,
        {deadly_shuriken, slash({.blade = Cursed_Katana, .LP = 2, .PP = 66, .scale = 1.55, .every = 2})})},
});

// No `every` is given, so this blade comes with each throw, unlike the slashes of the two tiers
// below.
static Volley cursed_blade() {
    Volley blade = slash({.blade = Cursed_Blade, .LP = 7, .PP = 99, .scale = 1.3});
    // The tower's row sets no lead, so this is given to the blade alone and not to the stars or
    // the sais.
    blade.leadpop = 1;
    // The assignment replaces any finish that slash() may have set, so a step needed from there
    // would have to be repeated in this one.
    blade.finish = [](Game&, Instance&, Instance& it) { it.depth = -1; };  // under the two sais
    return blade;
}
// Each sai has a single angle, and the tower asks for 114 and -114, a mirrored pair. A sai moves
// only 3 x 6 = 18 in its life, so it stays close to the ninja. The address of the kind is kept in
// the volley, so pass only kinds that last as long as the program.
static Volley wide_sai(const Kind& sai, double from) {
    return {.shot = &sai, .speed = 3, .PP = 33, .lifetime = 6, .spread = {from}, .scale = 1.55};
}

const Kind Cursed_Blade_Ninja = tower({
    .name = "Cursed_Blade_Ninja",
    .place = {Family::NM, 5, Way::special},
    .price = 22900,
    .range = 143,
    .camo = 1,
    .guns = {hand(6, 888, {deadly_shuriken, cursed_blade(), wide_sai(Sai, 114), wide_sai(Alt_Sai, -114)})},
});
