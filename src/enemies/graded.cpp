// Armour by grades: their layer code is a rank that makes them larger, faster and stronger. Most attack
// towers, and none leaves without a farewell.
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/targeting.h"
#include "enemies/attacks.h"
#include "enemies/blimps.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/status.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"

#include <algorithm>

enum class Guard { none, lead, camo, camo_on_spikes };

struct Line {  // a number that grows with the grade
    double base = 0, each = 0;
    double at(double grade) const { return base + each * grade; }
};

struct GradedRow {
    double bigflonk;
    double armour = 0;           // until its creator says otherwise
    Line cap;                    // before the run's own factor
    double uncapped_from = 1e9;  // higher grades keep the armour that they were given
    double speed = 0;            // whatever the run's own factor
    Line run_speed = {};
    double stunned = 0.3, distracted = -0.5;
    const Sprite& sprite;
    double grades_a_frame = 1;
    Line scale = {};

    Guard guard = Guard::none;
    bool absorbs = false;  // all that a shot has in it, up to a limit
    double corrodes = 1;   // points at a time
    bool in_whole_frames = true;

    Event attack = nullptr;
    double first_attack = 1, reloads = 0, up_to = 0;  // frames, and so many more by chance
    Event farewell;
    bool always = false;  // also when it was not its armour that gave out
};

namespace {

const GradedRow& row(const Instance& flonk) { return *flonk.kind->graded; }

void begin(Game& g, Instance& flonk) {
    scr_Flonk_Paths(g, flonk);
    flonk.normal = 1;
    flonk.bigflonk = row(flonk).bigflonk;
    flonk.armour = flonk.maxarmour = row(flonk).armour;
    g.set(flonk, 5, 24);
    if (row(flonk).attack) g.set(flonk, 0, row(flonk).first_attack);
}

// --- looks and motion

double look(const Sprite& sprite, double grade, double grades_a_frame = 1) {
    return std::clamp(std::floor(grade / grades_a_frame) - 1, 0., sprite.frames - 1.);
}

void hold_armour(const Game& g, Instance& flonk) {
    const GradedRow& kind = row(flonk);
    if (flonk.flonklayer < kind.uncapped_from)
        flonk.maxarmour = round_up(kind.cap.at(flonk.flonklayer) * g.bpower);
    flonk.armour = std::min(flonk.armour, flonk.maxarmour);
}

void walk(Game& g, Instance& flonk) {
    const GradedRow& kind = row(flonk);
    double grade = flonk.flonklayer;
    hold_armour(g, flonk);
    flonk.frame = look(kind.sprite, grade, kind.grades_a_frame);
    flonk.xscale = flonk.yscale = kind.scale.at(grade);
    double fast = flonk.freeze > 0 ? 0 : kind.speed + kind.run_speed.at(grade) * g.bspeed;
    flonk.fast = pace(flonk, fast, kind.stunned * g.bspeed, kind.distracted * g.bspeed);
    flonk.path_speed = flonk.fast;
    if (grade < 1) g.destroy(flonk);
}

// --- touches and illnesses

void end_if_bare(Game& g, Instance& flonk) {
    if (flonk.armour < 1) g.destroy(flonk);
}

bool lets_in(Game& g, const Instance& flonk, Instance& shot, Cause cause) {
    switch (row(flonk).guard) {
        case Guard::lead:
            if (shot.leadpop == 0 && cause == Cause::shot) g.sound("Lead_Hit");
            if (shot.leadpop == 0) g.destroy(shot);
            return shot.leadpop > 0;
        case Guard::camo:
            return shot.camopop > 0 || cause == Cause::foam;
        case Guard::camo_on_spikes:
            return shot.camopop > 0 || cause != Cause::spikes;
        default:
            return true;
    }
}

void absorb(const Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    constexpr double most = 100;
    if (shot.PP < 1 || (blow.once && counted(flonk, shot))) return;
    bool whole = shot.PP * shot.LP < most;
    flonk.armour -= whole ? shot.PP * shot.LP : most;
    shot.PP = whole ? 0 : shot.PP - most / shot.LP;
    if (blow.cause != Cause::spikes) count_in(g, flonk, shot);
}

void hit(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    if (lets_in(g, flonk, shot, blow.cause) && flonk.armour > 0) {
        if (row(flonk).absorbs)
            absorb(g, flonk, shot, blow);
        else
            strike(g, flonk, shot, blow, flonk.armour, 0);
    }
    end_if_bare(g, flonk);
}

void meet_shot(Game& g, Instance& flonk, Instance& shot) { damage(g, flonk, shot); }
void meet_spikes(Game& g, Instance& flonk, Instance& spikes) {
    damage(g, flonk, spikes, {Cause::spikes, 1, 1, false});
}
void meet_foam(Game& g, Instance& flonk, Instance& foam) { damage(g, flonk, foam, {Cause::foam}); }

void meet_glue(Game& g, Instance& flonk, Instance& glob) {
    if (lets_in(g, flonk, glob, Cause::spikes) && take_glue(flonk, glob)) glob.PP -= 1;
    take_corrosion(g, flonk, glob);
}

void corrode(Game& g, Instance& flonk) {
    if (flonk.corrosion <= 0) return;
    double period = 60 / flonk.corrosion;
    g.set(flonk, 4, row(flonk).in_whole_frames ? round_up(period) : period);
    if (flonk.armour > 0) {
        flonk.armour -= row(flonk).corrodes;
        if (flonk.armour < 1) pop(g, flonk);
    }
    end_if_bare(g, flonk);
}

void radiate(Game& g, Instance& flonk) {
    if (flonk.radiation < 1) return;
    g.set(flonk, 5, 30);
    if (flonk.radiation > 1 && g.dice.one_in(3)) explode(g, flonk);
    end_if_bare(g, flonk);
}

// --- attacks and farewells

constexpr double anywhere = 2000;

void attack(Game& g, Instance& flonk) {
    g.set(flonk, 0, row(flonk).reloads + g.dice.below(row(flonk).up_to));
    row(flonk).attack(g, flonk);
}

void shoot(Game& g, const Instance& flonk, const Kind& kind, double speed, double potency) {
    const Instance* tower = least_stunned_tower(g, flonk, 200 + 10 * flonk.flonklayer);
    if (!tower) return;
    Instance& shot = shoot_at(g, flonk, *tower, kind, speed, potency);
    shot.frame = look(*shot.sprite, flonk.flonklayer);
}
void shoot_laser(Game& g, Instance& robo) { shoot(g, robo, Robo_Flonk_Laser, 8, 2 + robo.flonklayer); }
void throw_star(Game& g, Instance& ninja) {
    shoot(g, ninja, Ninja_Flonk_Shuriken, 6, 10 + 6 * ninja.flonklayer);
}

void throw_blocks(Game& g, const Instance& barrier, int number) {
    double grade = barrier.flonklayer;
    if (const Instance* tower = random_tower(g, barrier, anywhere))
        throw_at(g, barrier, *tower, Block_Branch,
                 {.number = number,
                  .code = 3 * grade,
                  .shield = 3 * grade,
                  .speed = 0.2 + grade / 6,
                  .faster = 1.5,
                  .astray = 30});
}

void launch_satellites(Game& g, const Instance& planetarium, int number) {
    if (!random_tower(g, planetarium, anywhere)) return;
    double apart = 360. / number, first = g.dice.below(apart);
    for (int n = 0; n < number; n++) {
        Instance& satellite = g.create(Satellite_Flonk_Branch, planetarium.x, planetarium.y);
        satellite.flonklayer = satellite.flonkmaxlayer = 3 * planetarium.flonklayer;
        satellite.shield = satellite.maxshield = 3 * planetarium.flonklayer;
        satellite.speed = 1;
        satellite.direction = first + n * apart;
    }
}

void leave_orbit(Game& g, Instance& planetarium) {
    launch_satellites(g, planetarium, 12);
    Instance& comet = g.create(Comet_Flonk_Branch, planetarium.x, planetarium.y);
    comet.flonklayer = comet.flonkmaxlayer = 3 * planetarium.flonklayer;
    comet.shield = comet.maxshield = 10 * planetarium.flonklayer;
    comet.fast = 0.01;
}

void throw_stuffing(Game& g, Instance& stuffed) {
    const Instance* tower = random_tower(g, stuffed, anywhere);
    if (!tower) return;
    double grade = stuffed.flonklayer;
    Volley volley{
        .number = 15, .code = grade, .speed = 1.2 + grade / 2, .slower = 1, .faster = 1.5, .astray = 20};
    throw_at(g, stuffed, *tower, Floaty_Branch, volley);
    volley.number = 3;
    volley.code += 0.5;
    throw_at(g, stuffed, *tower, Floaty_Branch, volley);
}

// One colour goes on in its place.
void unmask(Game& g, const Instance& flonk, const Kind& into, double code) {
    pop(g, flonk);
    Instance& colour = g.create(into, flonk.x, flonk.y);
    inherit(g, flonk, colour, true);
    colour.flonklayer = colour.flonkmaxlayer = code;
    set_on_lane_of(g, colour, flonk);
}
double colour_of(const Instance& flonk) { return flonk.flonklayer < 10 ? flonk.flonklayer + 0.5 : 8; }

// What a tower only borrows, to bring it back, says no farewell.
void part(Game& g, Instance& flonk) {
    bool borrowed = flonk.value != nobody;
    if (!borrowed && (row(flonk).always || flonk.armour < 1)) row(flonk).farewell(g, flonk);
    g.career.XP += 2 * g.cashflow;
}

// --- the kinds

Kind graded(const char* name, const GradedRow& numbers) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal},
            .sprite = &numbers.sprite,
            .create = begin,
            .destroy = part,
            .alarm = alarms({{0, attack}, {4, corrode}, {5, radiate}, {6, thaw}, {8, wake}, {9, turn_back}}),
            .step = walk,
            .contacts = {{&Projectile, meet_shot},
                         {&Spike_Proj, meet_spikes},
                         {&Glue_Glob, meet_glue},
                         {&Foam, meet_foam}},
            .hurt = hit,
            .graded = &numbers};
}

Sprite dressed(const char* name, int frames) { return {name, 32, 38, Shape::disc, frames}; }

const Sprite Spectrum_Flonk_Spr = dressed("Spectrum_Flonk_Spr", 1);
const GradedRow spectrum{.bigflonk = 1.7,
                         .armour = 200,
                         .cap = {200},
                         .run_speed = {3.3},
                         .sprite = Spectrum_Flonk_Spr,
                         .scale = {1.2},
                         .guard = Guard::camo_on_spikes,
                         .absorbs = true,
                         .in_whole_frames = false,
                         .farewell =
                             [](Game& g, Instance& it) {
                                 unmask(g, it, Normal_Flonk_Branch,
                                        it.flonklayer - (it.corrosion == 0 ? 0.5 : 2));
                             },
                         .always = true};

const Sprite Planetarium_Flonk_Spr{"Planetarium_Flonk_Spr", 44, 44, Shape::disc, 2};
const GradedRow planetarium{.bigflonk = 1.6,
                            .cap = {0, 30},
                            .uncapped_from = 11,
                            .run_speed = {0.85},
                            .sprite = Planetarium_Flonk_Spr,
                            .grades_a_frame = 10,
                            .scale = {1, 1. / 20},
                            .attack =
                                [](Game& g, Instance& it) {
                                    if (it.progress > 0.125 && it.progress < 0.9) launch_satellites(g, it, 4);
                                },
                            .first_attack = 90,
                            .reloads = 130,
                            .farewell = leave_orbit};

const Sprite Barrier_Flonk_Spr = dressed("Barrier_Flonk_Spr", 6);
const GradedRow barrier{.bigflonk = 1.5,
                        .cap = {0, 10},
                        .uncapped_from = 6,
                        .speed = 1.2,
                        .run_speed = {0, 1. / 10},
                        .sprite = Barrier_Flonk_Spr,
                        .scale = {1.1, 1. / 20},
                        .attack = [](Game& g, Instance& it) { throw_blocks(g, it, 3); },
                        .reloads = 200,
                        .up_to = 30,
                        .farewell = [](Game& g, Instance& it) { throw_blocks(g, it, 6); }};

const Sprite Robo_Flonk_Spr = dressed("Robo_Flonk_Spr", 6);
const GradedRow robo{
    .bigflonk = 1.3,
    .armour = 20,
    .cap = {0, 12},
    .speed = 2,
    .run_speed = {0, 1. / 16},
    .sprite = Robo_Flonk_Spr,
    .scale = {1.15, 1. / 40},
    .guard = Guard::lead,
    .attack = shoot_laser,
    .reloads = 400,
    .up_to = 200,
    .farewell = [](Game& g, Instance& it) { unmask(g, it, Lead_Flonk_Branch, colour_of(it)); }};

const Sprite Ninja_Flonk_Spr = dressed("Ninja_Flonk_Spr", 6);
const GradedRow ninja{
    .bigflonk = 1.2,
    .armour = 12,
    .cap = {0, 9},
    .speed = 3.5,
    .run_speed = {0, 1. / 8},
    .sprite = Ninja_Flonk_Spr,
    .scale = {1.15, 1. / 40},
    .guard = Guard::camo,
    .attack = throw_star,
    .reloads = 90,
    .up_to = 45,
    .farewell = [](Game& g, Instance& it) { unmask(g, it, Camo_Flonk_Branch, colour_of(it)); }};

const Sprite Stuffed_Flonk_Spr = dressed("Stuffed_Flonk_Spr", 5);
const GradedRow stuffed{.bigflonk = 0,
                        .cap = {0, 1},
                        .speed = 1.5,
                        .run_speed = {0, 1. / 4},
                        .stunned = 0,
                        .distracted = -3,
                        .sprite = Stuffed_Flonk_Spr,
                        .scale = {0.95, 1. / 20},
                        .in_whole_frames = false,
                        .farewell = throw_stuffing,
                        .always = true};

// --- the prismatic HTA: it is armoured like a spectrum, and moves as blimps do

const Sprite Prismatic_HTA_Spr{
    .name = "Prismatic_HTA_Spr", .width = 100, .height = 100, .shape = Shape::disc, .frames = 3};
const BlimpRow as_blimp{.bigflonk = 13.5,
                        .shell = 0,
                        .speed = {1.05, 0.275},
                        .frost = {10, 60},
                        .look = {Prismatic_HTA_Spr, 1.3, 1, true}};
const GradedRow as_armour{.bigflonk = 13.5,
                          .cap = {10000},
                          .sprite = Prismatic_HTA_Spr,
                          .guard = Guard::camo_on_spikes,
                          .absorbs = true,
                          .corrodes = 6,
                          .in_whole_frames = false,
                          .farewell = [](Game& g, Instance& it) { spill(g, it, Cause::force); }};

void begin_prismatic(Game& g, Instance& blimp) {
    begin(g, blimp);
    blimp.flonklayer = blimp.flonkmaxlayer = 10068.5;
    blimp.armour = blimp.maxarmour = 10000 * g.bpower;
}

void fly(Game& g, Instance& blimp) {
    hold_armour(g, blimp);
    fly_on(g, blimp, blimp.armour / blimp.maxarmour);
}

}  // namespace

const Kind Spectrum_Flonk_Branch = graded("Spectrum_Flonk_Branch", spectrum);
const Kind Planetarium_Flonk_Branch = graded("Planetarium_Flonk_Branch", planetarium);
const Kind Barrier_Flonk_Branch = graded("Barrier_Flonk_Branch", barrier);
const Kind Robo_Flonk_Branch = graded("Robo_Flonk_Branch", robo);
const Kind Ninja_Flonk_Branch = graded("Ninja_Flonk_Branch", ninja);
const Kind Stuffed_Flonk_Branch = graded("Stuffed_Flonk_Branch", stuffed);

const Kind Prismatic_HTA_Branch{
    .name = "Prismatic_HTA_Branch",
    .parent = &Flonk,
    .groups = {&Normal, &Zudo_Class_Flonks},
    .sprite = &Prismatic_HTA_Spr,
    .create = begin_prismatic,
    .destroy = part,
    .alarm = alarms({{4, corrode}, {5, radiate}, {6, thaw}, {8, wake}, {9, come_loose}}),
    .step = fly,
    .contacts = {{&Projectile, meet_shot},
                 {&Spike_Proj, meet_spikes},
                 {&Glue_Glob, meet_glue},
                 {&Foam, meet_foam}},
    .hurt = hit,
    .blimp = &as_blimp,
    .graded = &as_armour};
