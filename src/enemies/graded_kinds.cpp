// Every flonk with armour by grades: its numbers, its attack and its farewell.
#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/attacks.h"
#include "enemies/blimps.h"
#include "enemies/graded.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/pops.h"
#include "projectiles/kinds.h"

#include <algorithm>

namespace {

double grade(const Instance& flonk) { return flonk.flonklayer; }

Sprite dressed(const char* name, int frames) {
    return {.name = name, .width = 32, .height = 38, .shape = Shape::disc, .frames = frames};
}

// One colour goes on in its place.
void unmask(Game& g, const Instance& flonk, const Kind& into, double code) {
    pop(g, flonk);
    give_code(split_copy(g, flonk, into), code);
}

// --- the stuffed one has no armour at all, and is full of floaties

void throw_stuffing(Game& g, Instance& stuffed) {
    const double code = grade(stuffed), speed = 1.2 + code / 2;
    throw_at_tower(
        g, stuffed, Floaty_Branch,
        {{.number = 15, .code = code, .speed = speed, .slower = 1, .faster = 1.5, .astray = 20},
         {.number = 3, .code = code + 0.5, .speed = speed, .slower = 1, .faster = 1.5, .astray = 20}});
}

const Sprite Stuffed_Flonk_Spr = dressed("Stuffed_Flonk_Spr", 5);
// The row names no armour, so begin_graded leaves it at 0, and the cap cannot raise it. At grade 2
// and a bspeed of 1 it goes 1.5 + 0.5 = 2 and is drawn at scale 1.05.
const GradedRow stuffed{
    .bigflonk = 0,
    .cap = {.armour = {.each = 1}, .grades = {1, 2, 3, 4, 5}},
    .speed = {.steady = 1.5, .hurried = {.each = 1. / 4}, .hindered = {.stunned = 0, .distracted = -3}},
    .look = {.sprite = Stuffed_Flonk_Spr, .scale = {.base = 0.95, .each = 1. / 20}},
    .corrodes = {.then = {}},
    .farewell = {.run = throw_stuffing, .always = true}};

// --- ninja and robot shoot at towers

void shoot(Game& g, Instance& flonk, const Kind& kind, double speed, double potency) {
    const double reach = 200 + 10 * grade(flonk);
    if (Instance* shot = shoot_at_tower(g, flonk, {kind, reach, speed, potency}))
        shot->frame = std::clamp(grade(flonk) - 1, 0., shot->sprite->frames - 1.);
}
void throw_star(Game& g, Instance& ninja) { shoot(g, ninja, Ninja_Flonk_Shuriken, 6, 10 + 6 * grade(ninja)); }
void fire_laser(Game& g, Instance& robo) { shoot(g, robo, Robo_Flonk_Laser, 8, 2 + grade(robo)); }

// The kind is a template argument so that the function keeps the two parameters with which a
// farewell is called. Grade 3 leaves a flonk of code 3.5, while grade 10 leaves one of code 8.
template <const Kind& into>
void drop_disguise(Game& g, Instance& flonk) {
    unmask(g, flonk, into, grade(flonk) < 10 ? grade(flonk) + 0.5 : 8);
}

const Sprite Ninja_Flonk_Spr = dressed("Ninja_Flonk_Spr", 6);
// The 12 is what it starts with, and the cap can only cut it. With a run factor of 1, grade 1 is
// trimmed to 9 on its first step, while grade 3 has a cap of 27 and keeps its 12.
const GradedRow ninja{.bigflonk = 1.2,
                      .armour = 12,
                      .cap = {.armour = {.each = 9}, .grades = {1, 2, 3, 4, 5, 10}},
                      .speed = {.steady = 3.5, .hurried = {.each = 1. / 8}},
                      .look = {.sprite = Ninja_Flonk_Spr, .scale = {.base = 1.15, .each = 1. / 40}},
                      .guard = Guard::camo,
                      .attack = {.run = throw_star, .every = 90, .up_to = 45},
                      .farewell = {drop_disguise<Camo_Flonk_Branch>}};

const Sprite Robo_Flonk_Spr = dressed("Robo_Flonk_Spr", 6);
// Of the rows here only this one gives a first period for corrosion, which meet_glue hands on when
// a glob touches it. The attack default of first = 1 lets it fire almost at once, and after that
// every 400 to 600 frames.
const GradedRow robo{.bigflonk = 1.3,
                     .armour = 20,
                     .cap = {.armour = {.each = 12}, .grades = {1, 2, 3, 4, 5, 10}},
                     .speed = {.steady = 2, .hurried = {.each = 1. / 16}},
                     .look = {.sprite = Robo_Flonk_Spr, .scale = {.base = 1.15, .each = 1. / 40}},
                     .guard = Guard::lead,
                     .corrodes = {.first = {60, Period::next_frame}},
                     .attack = {.run = fire_laser, .every = 400, .up_to = 200},
                     .farewell = {drop_disguise<Lead_Flonk_Branch>}};

// --- the barrier throws blocks into the line of fire

template <int number>
void throw_blocks(Game& g, Instance& barrier) {
    const double size = 3 * grade(barrier), speed = 0.2 + grade(barrier) / 6;
    throw_at_tower(
        g, barrier, Block_Branch,
        {{.number = number, .code = size, .shield = size, .speed = speed, .faster = 1.5, .astray = 30}});
}

const Sprite Barrier_Flonk_Spr = dressed("Barrier_Flonk_Spr", 6);
const GradedRow barrier{.bigflonk = 1.5,
                        .cap = {.armour = {.each = 10}, .grades = {1, 2, 3, 4, 5}},
                        .speed = {.steady = 1.2, .hurried = {.each = 1. / 10}},
                        .look = {.sprite = Barrier_Flonk_Spr, .scale = {.base = 1.1, .each = 1. / 20}},
                        .attack = {.run = throw_blocks<3>, .every = 200, .up_to = 30},
                        .farewell = {throw_blocks<6>},
                        .heavy = {.slips = true}};

// --- the planetarium sends out satellites, and in the end a comet

void launch_satellites(Game& g, Instance& planetarium, int number) {
    if (is_crowded(g) || !pick_any_tower(g, planetarium)) return;
    const double size = 3 * grade(planetarium), apart = 360. / number, first = g.dice.below(apart);
    for (int n = 0; n < number; n++) {
        Instance& satellite = let_fly(g, planetarium, Satellite_Flonk_Branch, size, size);
        satellite.speed = 1;
        satellite.direction = first + n * apart;
    }
}

// Outside this stretch of the track the volley is merely skipped. The alarm runs on, because
// attack has set it again before it calls this.
void launch_on_the_way(Game& g, Instance& planetarium) {
    if (planetarium.progress > 0.125 && planetarium.progress < 0.9) launch_satellites(g, planetarium, 4);
}

// The comet is let fly even when the ring is held back by a crowd or for want of a tower. It
// starts almost at rest.
void leave_orbit(Game& g, Instance& planetarium) {
    launch_satellites(g, planetarium, 12);
    Instance& comet =
        let_fly(g, planetarium, Comet_Flonk_Branch, 3 * grade(planetarium), 10 * grade(planetarium));
    comet.speed = comet.fast = 0.01;
}

const Sprite Planetarium_Flonk_Spr{
    .name = "Planetarium_Flonk_Spr", .width = 44, .height = 44, .shape = Shape::disc, .frames = 3};
// A lone number in braces is the base, so the cap is a flat 300 and the speed is 0.85 times bspeed
// at any grade. Grade 10 shows frame 1 at scale 1.5.
const GradedRow planetarium{.bigflonk = 1.6,
                            .cap = {.armour = {300}, .grades = {10}},
                            .speed = {.hurried = {0.85}},
                            .look = {.sprite = Planetarium_Flonk_Spr,
                                     .frame = {.each = 1. / 10},
                                     .scale = {.base = 1, .each = 1. / 20}},
                            .attack = {.run = launch_on_the_way, .first = 90, .every = 130},
                            .farewell = {leave_orbit}};

// --- the spectrum swallows whole shots

void lose_spectrum(Game& g, Instance& spectrum) {
    unmask(g, spectrum, Normal_Flonk_Branch, grade(spectrum) - (spectrum.corrosion == 0 ? 0.5 : 2));
}

const Sprite Spectrum_Flonk_Spr = dressed("Spectrum_Flonk_Spr", 1);
// The cap lists no grades, so it holds for all of them. The flag absorbs makes intake_of put
// absorb in place of the usual strike. With a single frame, dress shows frame 0 whatever the code.
const GradedRow spectrum{.bigflonk = 1.7,
                         .armour = 200,
                         .cap = {.armour = {200}},
                         .speed = {.hurried = {3.3}},
                         .look = {.sprite = Spectrum_Flonk_Spr, .scale = {1.2}},
                         .guard = Guard::camo_on_the_road,
                         .absorbs = true,
                         .corrodes = {.then = {}},
                         .farewell = {.run = lose_spectrum, .always = true}};

// --- the prismatic HTA is armoured like a spectrum, and moves as blimps do

void fall_apart(Game& g, Instance& blimp) { spill(g, blimp, Cause::force); }

const Sprite Prismatic_HTA_Spr{
    .name = "Prismatic_HTA_Spr", .width = 100, .height = 100, .shape = Shape::disc, .frames = 3};
// Speed is left at 0 here because the kind steps by fly, which does not read it. Each tick of
// corrosion takes 6 points.
const GradedRow as_armour{.bigflonk = 13.5,
                          .cap = {.armour = {10000}},
                          .look = {.sprite = Prismatic_HTA_Spr},
                          .guard = Guard::camo_on_the_road,
                          .absorbs = true,
                          .corrodes = {.then = {}, .points = 6},
                          .farewell = {fall_apart}};
// It reads bigflonk from as_armour while being initialised, so it must stay below that row.
const BlimpRow as_blimp{.bigflonk = as_armour.bigflonk,
                        .speed = {.usually = 1.05, .distracted = 0.275},
                        .frost = {.melts = 10, .lasts = 60},
                        .look = {.sprite = Prismatic_HTA_Spr, .scale = 1.3, .cracks_early = true},
                        .heavy = {.stopped_for = 60}};

// The order matters. begin_graded sets armour to 0 and starts the watch for radiation, so the stop
// and the real armour must come after it. With a bpower of 1.2 the blimp starts with 12000, full
// to its cap.
void begin_prismatic(Game& g, Instance& blimp) {
    scr_Flonk_Paths(g, blimp);
    begin_graded(g, blimp);
    g.stop(blimp, timer::radiation);
    give_code(blimp, layer_code::prismatic_HTA);
    blimp.armour = blimp.maxarmour = as_armour.cap.armour.base * g.bpower;
}

// This stands in for walk, so the limit on being held in speed_now does not apply to the blimp.
void fly(Game& g, Instance& blimp) {
    hold_graded_armour(g, blimp);
    fly_on(g, blimp);
}

void dress_prismatic(Game&, Instance& blimp) { dress_blimp(blimp, blimp.armour / blimp.maxarmour); }

}  // namespace

// graded reads guard and absorbs at once, so the rows must be defined above these kinds.
const Kind Stuffed_Flonk_Branch = graded("Stuffed_Flonk_Branch", stuffed);
const Kind Ninja_Flonk_Branch = graded("Ninja_Flonk_Branch", ninja);
const Kind Robo_Flonk_Branch = graded("Robo_Flonk_Branch", robo);
const Kind Barrier_Flonk_Branch = graded("Barrier_Flonk_Branch", barrier);
const Kind Planetarium_Flonk_Branch = graded("Planetarium_Flonk_Branch", planetarium);
const Kind Spectrum_Flonk_Branch = graded("Spectrum_Flonk_Branch", spectrum);

// Rows are looked up by type, so one blimp can carry both sets of numbers. The heavy row comes
// from as_blimp, not from as_armour, and with it the 60 frames of stopping.
const Kind Prismatic_HTA_Branch{.name = "Prismatic_HTA_Branch",
                                .parent = &Graded_Flonk,
                                .groups = {&Zudo_Class_Flonks},
                                .sprite = &Prismatic_HTA_Spr,
                                .depth = blimp_depth,
                                .create = begin_prismatic,
                                .alarm = alarms({{timer::distraction, come_loose}}),
                                .step = fly,
                                .dress = dress_prismatic,
                                .rows = {&as_blimp, &as_blimp.heavy, &as_armour, &intake_of(as_armour)}};
