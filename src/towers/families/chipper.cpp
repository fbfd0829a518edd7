// The chipper family shoots nothing: it sucks flonks off the track and spits out what is left of them.
#include "core/kinds.h"
#include "core/marks.h"
#include "core/throws.h"
#include "enemies/carried.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "towers/shared/shots.h"
#include "towers/shared/suction.h"
#include "towers/tower.h"

// Defines towers whose one gun is suction, shaped at compile time by a Maw: what it takes, how
// many at once, what makes it choke and what happens with each flonk taken. Maws are template
// arguments of suction and so must be constexpr. Control comes back here through with_each, which
// wins lives or spits scraps, using the chipper's target to aim them. Abilities run beside the gun
// through their own act, and the gravity towers hand suction a volley as well.
constexpr Maw narrow{.takes = Takes::colours};
// Three later Maws copy these chokes, so a change to the 27 frames also reaches juicing,
// regurgitating and three_nozzles.
constexpr Maw wide{.chokes = {on_anything_hard, 27}};

const Kind Flonkchipper = tower({
    .name = "Flonkchipper",
    .place = {Family::BCh, 0},
    .range = 115,
    .guns = {suction<narrow>(9, 2)},
});

const Kind Succier_Chipper = tower({
    .name = "Succier_Chipper",
    .place = {Family::BCh, 1},
    .price = 400,
    .range = 125,
    .guns = {suction<narrow>(5, 2)},
});

const Kind Advanced_Suction = tower({
    .name = "Advanced_Suction",
    .place = {Family::BCh, 2},
    .price = 400,
    .range = 125,
    .lead = 1,
    .guns = {suction<wide>(5, 5)},
});

// --- juicers, which press lives out of flonks

static void juice(Game& g, Instance&, Instance&) { win_life(g, 10); }

constexpr Maw juicing{.chokes = wide.chokes, .with_each = juice};

const Kind Flonk_Juicer = tower({
    .name = "Flonk_Juicer",
    .place = {Family::BCh, 3, Way::L},
    .price = 1600,
    .range = 133,
    .lead = 1,
    .guns = {suction<juicing>(4, 5)},
});

// The finish hook has a fixed signature with no room for a colour, so the tint comes in as a
// template argument.
template <std::uint32_t tint>
static void fling(Game& g, Instance&, Instance& scrap) {
    // Speed and life are rolled separately, so the scraps of one volley drift apart: a speed of 11
    // ends up between 11 and 31, and a fast scrap need not live long.
    scrap.speed += g.dice.below(20);
    scrap.tint = tint;
    let_live(g, scrap, scrap.range + g.dice.below(20));
}

// Three flonks in eight are greeted with old rubber, and one of those three gives a life.
template <int LP, std::uint32_t tint>
static void regurgitate(Game& g, Instance& chipper, Instance& flonk) {
    const double luck = g.dice.below(8);
    if (luck >= 7) g.life += 1;
    if (luck < 5) return;
    // Set before shooting, because the first volley names no aim of its own and has to find this
    // flonk through the chipper's target. The new target stays after the call.
    chipper.target = flonk.id;
    Volley scraps{.shot = &Rotten_Rubber,
                  .speed = 11,
                  .LP = LP,
                  .PP = 6,
                  .lifetime = 11,
                  .count = 6,
                  .scatter = 18,
                  .finish = fling<tint>};
    shoot(g, chipper, scraps);
    // The same volley goes out again with two fields changed, so these lines must come after the
    // first shot. Together that makes 6 + 3 = 9 scraps for one flonk.
    scraps.aim = Aim::random;
    scraps.count = 3;
    shoot(g, chipper, scraps);
}

constexpr Maw regurgitating{.chokes = wide.chokes, .with_each = regurgitate<2, 0xffffff>};

const Kind Regurgitator = tower({
    .name = "Regurgitator",
    .place = {Family::BCh, 4, Way::L},
    .price = 3600,
    .range = 133,
    .camo = 1,
    .lead = 1,
    .guns = {suction<regurgitating>(4, 39)},
});

// Against regurgitating, the scraps have LP 3 instead of 2, and a choke takes 14 frames instead of
// 27.
constexpr Maw bloodthirsty{.chokes = {on_anything_hard, 14}, .with_each = regurgitate<3, 0xff0000>};

static void let_blades_loose(Game& g, Instance& chipper) {
    shoot(g, chipper, {.shot = &Blender, .LP = 5, .PP = 20000, .lifetime = 270});
}

const Kind Vampire_Blender = tower({
    .name = "Vampire_Blender",
    .place = {Family::BCh, 5, Way::L},
    .price = 9000,
    .range = 149,
    .camo = 1,
    .lead = 1,
    .guns = {suction<bloodthirsty>(4, 49)},
    .ability = {.from = 36, .first_tick = 1, .energized = false, .act = let_blades_loose},
});

// --- blades that take more off each

constexpr Maw razors{.pophit = 1, .chokes = {on_anything_hard, 17}};
constexpr Maw rotors{.pophit = 3};
// The one Maw here that asks for blimps, and they are also what it chokes on, for 30 frames.
constexpr Maw funnel{
    .takes = Takes::blimps_too, .pophit = 10, .chokes = {.on = on_blimps, .frames = 30, .hurried = true}};

const Kind Razor_Shreder = tower({
    .name = "Razor_Shreder",
    .place = {Family::BCh, 3, Way::M},
    .price = 1200,
    .range = 133,
    .lead = 1,
    .guns = {suction<razors>(5, 10)},
});

const Kind Quad_Core_Rotors = tower({
    .name = "Quad_Core_Rotors",
    .place = {Family::BCh, 4, Way::M},
    .price = 3300,
    .range = 133,
    .lead = 1,
    .guns = {suction<rotors>(4, 20)},
});

const Kind Super_Wide_Funnel = tower({
    .name = "Super_Wide_Funnel",
    .place = {Family::BCh, 5, Way::M},
    .price = 12000,
    .range = 136,
    .lead = 1,
    .guns = {suction<funnel>(4, 150)},
});

// --- nozzles that take several at once

constexpr Maw three_nozzles{.at_once = 3, .chokes = wide.chokes};
constexpr Maw turbo{.at_once = 3, .chokes = {on_shields, 7}};
// Copies from turbo, not from wide, so it chokes on shields for 7 frames and follows any change
// made there.
constexpr Maw five_nozzles{.at_once = 5, .chokes = turbo.chokes};

const Kind Triple_Nozzle_Chipper = tower({
    .name = "Triple_Nozzle_Chipper",
    .place = {Family::BCh, 3, Way::R},
    .price = 1800,
    .range = 133,
    .lead = 1,
    .guns = {suction<three_nozzles>(5, 15)},
});

const Kind Turbo_Sucker = tower({
    .name = "Turbo_Sucker",
    .place = {Family::BCh, 4, Way::R},
    .price = 3200,
    .range = 143,
    .lead = 1,
    .guns = {suction<turbo>(1, 15)},
});

// It also takes those that are carried already, so a colour loses layers until nothing is left of it.
static void sweep(Game& g, Instance& vac) {
    // There is no test of distance, so the sweep goes through the flonks of the whole field. Those
    // of smallest_blimp size or above are left alone.
    for (Instance& flonk : g.all(Flonk))
        if (flonk.bigflonk < smallest_blimp) grab(g, flonk, vac, 16, 1);
}

const Kind Supa_Vac = tower({
    .name = "Supa_Vac",
    .place = {Family::BCh, 5, Way::R},
    .price = 8500,
    .range = 153,
    .camo = 1,
    .lead = 1,
    .guns = {suction<five_nozzles>(1, 25)},
    .ability = {.above = 41,
                .first_tick = 1,
                .period = 2,
                .lasts = 210,
                .renewable = true,
                .energized = false,
                .act = sweep},
});

// --- gravity, which crushes a crowd and then swallows it

static Volley crush(double LP, double PP, Meeting finish = nullptr) {
    return {.shot = &Gravity_Crush, .LP = LP, .PP = PP, .lifetime = 9, .finish = finish};
}

// at_once and the PP of the crush go in pairs: 90 with 90, 130 with 130, 200 with 200. Nothing
// ties them together, so change both.
constexpr Maw dense{.at_once = 90};
constexpr Maw well{.at_once = 130, .pophit = 2};
constexpr Maw singularity{.at_once = 200, .pophit = 7};

const Kind Dense_Chipper = tower({
    .name = "Dense_Chipper",
    .place = {Family::BCh, 3, Way::special},
    .price = 4500,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {suction<dense>(30, 400, {crush(1, 90)})},
});

const Kind Gravity_Well = tower({
    .name = "Gravity_Well",
    .place = {Family::BCh, 4, Way::special},
    .price = 12000,
    .range = 140,
    .camo = 1,
    .lead = 1,
    .guns = {suction<well>(25, 2000, {crush(3, 130)})},
});

// Runs as the finish of Singularity_Engine's crush. shellpop has the same value as the LP of that
// volley, 15, but is set apart from it.
static void darken(Game&, Instance&, Instance& field) {
    field.tint = 0x483068;
    field.shellpop = 15;
}

static void open_black_hole(Game& g, Instance& engine) {
    strike_by_marker(g, engine, {.kind = &Black_Hole, .LP = 500, .PP = 25000, .scale = 0.4});
}

const Kind Singularity_Engine = tower({
    .name = "Singularity_Engine",
    .place = {Family::BCh, 5, Way::special},
    .price = 40000,
    .range = 175,
    .camo = 1,
    .lead = 1,
    .guns = {suction<singularity>(15, 18000, {crush(15, 200, darken)})},
    .ability = {.from = 36, .first_tick = 1, .act = open_black_hole},
});
