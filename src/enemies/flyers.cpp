/*
 * Moves the enemies whose hits land on a shield: blocks, satellites, comets and what bosses let
 * fly. Shielded_Flyer gives them contacts, illnesses and an alarm 0 that ends them; Raider changes
 * how shots and the exit treat swords and wings. Their create functions all start from begin.
 * Their step functions all come to end_if_bare last, since it may destroy the flyer. Those that
 * drift or spiral keep their pace in speed, those that make for the end in fast.
 */
#include "enemies/flyers.h"

#include "core/kinds.h"
#include "core/routines.h"
#include "enemies/damage.h"
#include "enemies/exit.h"
#include "enemies/gauge.h"
#include "enemies/heavy_hits.h"
#include "enemies/hit.h"
#include "enemies/illnesses.h"
#include "enemies/kinds.h"
#include "enemies/special_kinds.h"

#include <algorithm>

namespace {

// --- those that are nothing but a shield

void begin(Game& g, Instance& flyer) {
    flyer.shielded = 1;
    watch_for_radiation(g, flyer);
}

// Below 1 counts as bare, so a remnant of 0.9 is gone. This also catches losses that came without
// a hit, and destroys without break_down.
void end_if_bare(Game& g, Instance& flyer) {
    if (flyer.shield < 1) g.destroy(flyer);
}

// Illnesses eat at its code, not at its shield.
constexpr HitRules ill{.copies_are = &Floaty_Branch};

void corrode(Game& g, Instance& flyer) {
    if (corrosion_ticks(g, flyer, {60, Period::next_frame})) take_tick(g, flyer, ill);
}

void radiate(Game& g, Instance& flyer) {
    if (!radiation_ticks(g, flyer)) return;
    flare(g, flyer);
    take_tick(g, flyer, ill);
}

// Callers may ask for frames out of range. A block of code 9 asks for 9 / 3 - 1 = 2; code 30 asks
// for 9 and gets 4, the last of five; code 1 falls below zero and gets 0.
void show(Instance& flyer, double frame, double scale) {
    flyer.frame = std::clamp(std::floor(frame), 0., flyer.sprite->frames - 1.);
    flyer.xscale = flyer.yscale = scale;
}

// --- blocks tumble into the line of fire

const Sprite Blocker_Flonk_Spr{.name = "Blocker_Flonk_Spr", .width = 34, .height = 34, .frames = 5};

void begin_block(Game& g, Instance& block) {
    begin(g, block);
    begin_drifting(g, block);
}

void tumble(Game& g, Instance& block) {
    drift(block);
    show(block, block.flonklayer / 3 - 1, 1.15);
    block.angle = block.direction - 90;
    end_if_bare(g, block);
}

// --- satellites and comets gather speed, the less the faster they are

constexpr double urge = 0.005, standstill = 0.01;

// Adding urge / speed makes the square of the speed grow by about 0.01 a step: 0.5 becomes 0.51,
// and 1 becomes 1.005. The standstill value keeps the division from blowing up; from rest it gives
// 0.01 + 0.5 = 0.51.
double faster(double speed) {
    if (std::abs(speed) < standstill) speed = standstill;
    return speed + urge / speed;
}

const Sprite Satellite_Flonk_Spr{
    .name = "Satellite_Flonk_Spr", .width = 34, .height = 34, .shape = Shape::disc, .frames = 5};

void begin_satellite(Game& g, Instance& satellite) {
    begin(g, satellite);
    satellite.bigflonk = flies_free;
    g.set(satellite, 0, 1200);
}

// A steady turn of 1.5 comes full circle in 240 steps, and the growing speed widens the circle. It
// may destroy the flyer, so orbit and cover call show first.
void spiral(Game& g, Instance& flyer) {
    flyer.direction += 1.5;
    flyer.speed = faster(flyer.speed);
    end_if_bare(g, flyer);
}

void orbit(Game& g, Instance& satellite) {
    show(satellite, satellite.flonklayer / 15, 0.9 + satellite.flonklayer / 150);
    spiral(g, satellite);
}

const Sprite Comet_Flonk_Spr{
    .name = "Comet_Flonk_Spr", .width = 44, .height = 34, .shape = Shape::disc, .frames = 3};

void begin_comet(Game& g, Instance& comet) {
    begin(g, comet);
    comet.fast = 0.5;
    g.set(comet, 0, long_life);
}

void head_for_the_end(Game& g, Instance& flyer) {
    if (const Instance* end = g.first(End)) g.head_for(flyer, end->x, end->y, flyer.fast);
    flyer.angle = flyer.direction;
}

// What holds them up costs them their speed for good, but nothing ever drives them backwards.
void hinder(const Game& g, Instance& flyer, double fast) {
    // The result is stored as the new fast, so a comet brought to 0 starts again from 0.51 in
    // faster, whatever it had gathered before.
    const double usual = flyer.freeze > 0 ? 0 : fast;
    flyer.fast = std::max(0.0, pace(g, flyer, usual, {.stunned = 0.3, .distracted = 0}));
}

// Straight to the end of the track.
void home_in(Game& g, Instance& comet) {
    hinder(g, comet, faster(comet.fast));
    head_for_the_end(g, comet);
    show(comet, comet.flonklayer / 30, 1.3 + comet.flonklayer / 150);
    end_if_bare(g, comet);
}

// --- what bosses let fly: asteroids and shields spiral, swords and wings make for the end

const Sprite Asteroid_Flonk_Spr{
    .name = "Asteroid_Flonk_Spr", .width = 34, .height = 34, .shape = Shape::disc};
const Sprite Shield_Flonk_Spr{.name = "Shield_Flonk_Spr", .width = 44, .height = 48, .shape = Shape::disc};
const Sprite Sword_Flonk_Spr{.name = "Sword_Flonk_Spr", .width = 52, .height = 24};
const Sprite Winged_Flonk_Spr{.name = "Winged_Flonk_Spr", .width = 36, .height = 36, .shape = Shape::disc};

constexpr int homing = 1;  // the sword's alarm

void begin_asteroid(Game& g, Instance& asteroid) {
    begin(g, asteroid);
    show(asteroid, 0, 1.2);
    g.set(asteroid, 0, long_life);
}

void begin_shield(Game& g, Instance& shield) {
    begin(g, shield);
    shield.bigflonk = 100'013;  // a class of its own: 10'013 are the knights and their swords
    g.set(shield, 0, long_life);
}

void cover(Game& g, Instance& shield) {
    // The code sets the size: 12 gives a scale of 1, and only codes above 2 give a scale above
    // zero.
    show(shield, 0, (shield.flonklayer - 2) / 10);
    spiral(g, shield);
}

// The overrides must follow begin_comet, because its begin sets shielded to 1. minion_toll reads
// dmgpower, so a raider that gets through is worth 30 lives before dmgreduction.
void begin_raider(Game& g, Instance& raider, double boss_code) {
    begin_comet(g, raider);
    raider.shielded = 0;
    raider.bigflonk = boss_code;
    raider.dmgpower = 30;
}

void begin_sword(Game& g, Instance& sword) {
    begin_raider(g, sword, 10'013);
    g.set(sword, homing, 30);
}

void thrust(Game& g, Instance& sword) {
    // A fixed 0.8, not the gathered speed, so a hold-up costs a sword nothing for later. The new
    // value reaches its flight only when the homing alarm next rings.
    hinder(g, sword, 0.8);
    sword.progress = nearness_to_end(g, sword, 1500);
    sword.angle = sword.direction;
    end_if_bare(g, sword);
}

void point_at_the_end(Game& g, Instance& sword) {
    head_for_the_end(g, sword);
    // The alarm has to be set again each time: a sword flies as it was let go for the first 30
    // ticks, then corrects its course every 3.
    g.set(sword, homing, 3);
}

void begin_winged(Game& g, Instance& winged) {
    begin_raider(g, winged, 10'012);
    show(winged, 0, 1.2);
}

void swoop(Game& g, Instance& winged) {
    hinder(g, winged, faster(winged.fast));
    head_for_the_end(g, winged);
    end_if_bare(g, winged);
}

// A hit costs the shot nothing.
void graze(Game& g, Instance& raider, Instance& shot, const Blow& blow) {
    if (lands(raider, shot, blow)) wear_down(g, raider, shot, blow, raider.shield, shot.LP);
}
constexpr Intake grazed{.pool = &Layers::shield, .strikes = graze};

// With no_toll the exit ignores these flyers; comets and raiders put a toll of their own in its
// place.
const Kind Shielded_Flyer{
    .name = "Shielded_Flyer",
    .parent = &Flonk,
    .groups = {&Normal},
    .alarm = flonk_alarms({{0, end_now}, {timer::corrosion, corrode}, {timer::radiation, radiate}}),
    .contacts = {{&Projectile, take_shot_clinking}},
    .rows = {&shield_intake, &no_toll}};

const Kind Raider{.name = "Raider",
                  .parent = &Shielded_Flyer,
                  .contacts = {{&Projectile, take_shot}},
                  .draw = draw_with_shield,
                  .rows = {&grazed, &blunt_hit, &minion_toll}};

}  // namespace

// Gives 1 at the end itself, 0 at far_off, less than 0 beyond it, and 0 without an End. At 300
// away with far_off 1500 it is 1200 / 1500 = 0.8.
double nearness_to_end(const Game& g, const Instance& flonk, double far_off) {
    const Instance* end = g.nearest(End, {flonk.x, flonk.y});
    return end ? (far_off - gap(flonk, *end)) / far_off : 0;
}

void begin_drifting(Game& g, Instance& flonk) {
    flonk.bigflonk = flies_free;
    g.set(flonk, 0, 180 + g.dice.below(60));
}

void drift(Instance& flonk) {
    constexpr double crawl = 0.4;
    flonk.friction = flonk.speed > crawl ? 0.02 : 0;
    flonk.speed = std::max(flonk.speed, crawl);
}

void bounce_off(Game& g, Instance& flonk, Instance& wall) {
    g.bounce(flonk, Wall);
    // The push follows the bounce to part the flonk from this wall; while they overlap, the same
    // contact could turn it again.
    push_away(g, flonk, wall);
}

const Kind Block_Branch{.name = "Block_Branch",
                        .parent = &Shielded_Flyer,
                        .sprite = &Blocker_Flonk_Spr,
                        .create = begin_block,
                        .step = tumble,
                        .contacts = {{&Wall, bounce_off}}};

const Kind Satellite_Flonk_Branch{.name = "Satellite_Flonk_Branch",
                                  .parent = &Shielded_Flyer,
                                  .sprite = &Satellite_Flonk_Spr,
                                  .create = begin_satellite,
                                  .step = orbit};

const Kind Comet_Flonk_Branch{.name = "Comet_Flonk_Branch",
                              .parent = &Shielded_Flyer,
                              .sprite = &Comet_Flonk_Spr,
                              .create = begin_comet,
                              .step = home_in,
                              .rows = {&comet_toll}};

const Kind Asteroid_Flonk{.name = "Asteroid_Flonk",
                          .parent = &Shielded_Flyer,
                          .sprite = &Asteroid_Flonk_Spr,
                          .create = begin_asteroid,
                          .step = spiral,
                          .draw = draw_with_shield};

const Kind Shield_Flonk{.name = "Shield_Flonk",
                        .parent = &Shielded_Flyer,
                        .sprite = &Shield_Flonk_Spr,
                        .create = begin_shield,
                        .step = cover,
                        .draw = draw_with_shield};

const Kind Sword_Flonk{.name = "Sword_Flonk",
                       .parent = &Raider,
                       .sprite = &Sword_Flonk_Spr,
                       .create = begin_sword,
                       .alarm = alarms({{homing, point_at_the_end}}),
                       .step = thrust};

const Kind Winged_Flonk{.name = "Winged_Flonk",
                        .parent = &Raider,
                        .sprite = &Winged_Flonk_Spr,
                        .create = begin_winged,
                        .step = swoop};

const Sprite Paladin_Shield_Spr{
    .name = "Paladin_Shield_Spr", .width = 44, .height = 48, .shape = Shape::disc};
const Sprite Paladin_Sword_Spr{.name = "Paladin_Sword_Spr", .width = 52, .height = 24};
