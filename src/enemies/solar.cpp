// The solar family: a blimp holds ceramics, a ceramic holds flonks, and all of them dazzle towers.
#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/attacks.h"
#include "enemies/blimps.h"
#include "enemies/exit.h"
#include "enemies/gauge.h"
#include "enemies/illnesses.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/pops.h"
#include "enemies/special.h"
#include "enemies/special_kinds.h"
#include "projectiles/kinds.h"

#include <algorithm>

namespace {

constexpr int dazzling = 0;  // their alarm

// Shared by the whole family; each kind sets its own reach and potency. A solar flonk of code 13
// with base 10 and 3 for each layer shoots with 10 + 3 * 13 = 49.
template <int reach, int base, int for_each_layer>
void dazzle(Game& g, Instance& flonk) {
    const double potency = round_half_up(base + for_each_layer * flonk.flonklayer);
    shoot_at_tower(g, flonk, {.shot = Sun_Stun_Shot, .reach = reach, .speed = 8, .potency = potency});
    // The alarm has to be set again here, or the flonk would fire only once.
    g.set(flonk, dazzling, 150);
}

// --- the flonk: each colour up to pink is two layers thick, so black is 11 and the rainbow 13

constexpr double raised = 5, rainbow = layer_code::rainbow + raised;

// One look and pace, valid from the code `from` up to the `from` of the next row.
struct Shade {
    double from, scale, speed;
};
// Rows must rise by `from`, since shade_of searches from the end. Their order is also that of the
// pictures in the sprite, as dress uses the index as the frame.
constexpr Shade shades[] = {{0, 1.1, 1.2},     {2, 1.15, 1.5},  {4, 1.2, 1.8},
                            {6, 1.25, 3.3},    {8, 1.3, 3.6},   {11, 1.05, 1.8},
                            {11.1, 1.05, 2.1}, {12, 1.35, 2.1}, {13, 1.4, 2.7}};

const Sprite Solar_Flonk_Spr{
    .name = "Solar_Flonk_Spr", .width = 30, .height = 36, .shape = Shape::disc, .frames = std::size(shades)};

const Shade& shade_of(const Instance& flonk) {
    // Walks down from the thickest shade to the first that the code reaches: 7 passes 13, 12,
    // 11.1, 11 and 8 and stops at 6. same_code lets a code match its row despite rounding, as with
    // 11.1. The row from 0 ends the walk, so codes must not be negative.
    const Shade* shade = std::end(shades) - 1;
    while (shade->from > flonk.flonklayer && !same_code(shade->from, flonk.flonklayer)) shade--;
    return *shade;
}

void dress(Game&, Instance& flonk) {
    flonk.frame = static_cast<double>(&shade_of(flonk) - shades);
    resize(flonk, shade_of(flonk).scale);
}

double speed(const Game& g, const Instance& flonk) {
    // Being tattered doubles the speed.
    return g.bspeed * shade_of(flonk).speed * (flonk.tattered + 1);
}

void begin_flonk(Game& g, Instance& flonk) {
    flonk.normal = 0;
    // A random start within 30 frames keeps flonks that appear together from all firing at once.
    // Those set free by a shot get their parent's alarm instead.
    g.set(flonk, dazzling, g.dice.below(30));
}

// What a shot sets free fires in step with its parent.
void hit_layers(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    // Spikes are not remembered and do not share the clock, so what they set free keeps the random
    // alarm from begin_flonk.
    const bool spikes = blow.cause == Cause::spikes;
    take_hit(g, flonk, shot,
             {.once = blow.once,
              .remembers = !spikes,
              .thaws = false,
              .shatter = Shatter::never,
              .inherits = Inherits::illnesses,
              .shares_clock = !spikes,
              .raised = raised});
}

constexpr Intake by_layers{.own = hit_layers};

// --- the ceramic

void begin_ceramic(Game& g, Instance& ceramic) {
    constexpr double sunny = 9;  // the frame of its picture
    scr_Flonk_Paths(g, ceramic);
    ceramic.bigflonk = 10018;
    ceramic.normal = 1;
    ceramic.armour = ceramic.maxarmour = 35;
    ceramic.sprite = Ceramic_Flonk_Branch.sprite;
    ceramic.frame = sunny;
    resize(ceramic, 1.25);
    watch_for_radiation(g, ceramic);
    // It fires almost at once, and then every 150 frames through dazzle.
    g.set(ceramic, dazzling, 1);
}

void walk(Game& g, Instance& ceramic) {
    if (ceramic.flonklayer < 1) return g.destroy(ceramic);
    shake_off(g, ceramic);
    // With bspeed 1 this is 3, or 6 when tattered; pace then works out what stuns and distractions
    // leave of it.
    const double usual = 3 * (ceramic.tattered + 1) * g.bspeed;
    ceramic.path_speed = ceramic.fast = pace(g, ceramic, usual, {.stunned = 0.15, .distracted = -1.5});
}

// It only breaks when something touches it.
void radiate(Game& g, Instance& ceramic) {
    if (!radiation_ticks(g, ceramic)) return;
    flare(g, ceramic);
    ceramic.armour -= 1;
}

void crack_open(Game& g, Instance& ceramic, const Blow& blow) {
    pop(g, ceramic);
    for (int n = 0; n < 2; n++) {
        // The ceramic is read for each copy, so it is destroyed only after the loop. The copy
        // takes its illnesses but not its freeze or glue.
        Instance& flonk = split_copy(g, ceramic, Solar_Flonk_Branch, 0, Inherits::illnesses);
        // Replaces the code that child_on_lane took from the ceramic; flonkmaxlayer stays the
        // ceramic's.
        flonk.flonklayer = rainbow;
        // Must follow split_copy, as creating the flonk sets a random alarm that this overwrites.
        // After a shot both flonks therefore fire when the ceramic would have; otherwise they keep
        // their random starts.
        if (blow.cause == Cause::shot) g.copy_alarm(ceramic, flonk, dazzling);
    }
    g.destroy(ceramic);
}

constexpr Intake of_glaze{
    .pool = &Layers::armour, .bonus = &Damage::armourpop, .spikes = by_spikes(3), .ends = crack_open};

// --- the blimp

const Sprite Solar_Blimp_Spr{.name = "Solar_Blimp_Spr", .width = 72, .height = 44};

void begin_blimp(Game& g, Instance& blimp) {
    scr_Flonk_Paths(g, blimp);
    give_code(blimp, solar_blimp_code);
    blimp.bigflonk = 109;
    blimp.normal = 1;
    blimp.shell = blimp.maxshell = 1200;
    // Set once at birth: sail reads it in each step but does not work it out again, so a later
    // change of bspeed does not reach a blimp that was never distracted.
    blimp.fast = 1.2 * g.bspeed;
    resize(blimp, 1.5);
    g.set(blimp, dazzling, 1);
}

// Once distracted, it is slow for good.
void sail(Game& g, Instance& blimp) {
    if (blimp.flonklayer < 1) return g.destroy(blimp);
    // Writes to fast and not just to path_speed, and nothing in sail brings the 1.2 back; this is
    // what makes the slowness last.
    if (blimp.distraction == made_for_blimps) blimp.fast = 0.18 * g.bspeed * blimp.distraction;
    blimp.path_speed = blimp.fast;
    blimp.angle = blimp.direction;
}

}  // namespace

const Kind Solar_Flonk_Branch = special("Solar_Flonk_Branch", {.bigflonk = 10017,
                                                               .sprite = Solar_Flonk_Spr,
                                                               .dress = dress,
                                                               .speed = speed,
                                                               .intake = &by_layers,
                                                               .feels_spikes = true,
                                                               .born = begin_flonk,
                                                               .clock = dazzle<120, 10, 3>,
                                                               .rows = {&solar_toll}});

// The 2 experience hang on its destruction, whatever the cause: they come from crack_open as well
// as from walk when its layers are gone.
const Kind Solar_Ceramic{
    .name = "Solar_Ceramic",
    .parent = &Flonk,
    .groups = {&Normal},
    .create = begin_ceramic,
    .destroy = [](Game& g, Instance&) { g.gain_XP(2); },
    .alarm = flonk_alarms({{dazzling, dazzle<150, 10, 3>}, {timer::radiation, radiate}}),
    .step = walk,
    .contacts = {{&Projectile, take_shot}, {&Spike_Proj, take_spikes}, {&Foam, take_spikes}},
    .draw = draw_with_armour,
    .rows = {&of_glaze}};

// It has the longest reach of the family, 210 against 150 for the ceramic and 120 for the flonk,
// but its potency grows by only 1 for each layer.
const Kind Solar_Blimp{.name = "Solar_Blimp",
                       .parent = &Flonk,
                       .groups = {&Normal, &Zudo_Class_Flonks},
                       .sprite = &Solar_Blimp_Spr,
                       .depth = blimp_depth,
                       .create = begin_blimp,
                       .alarm = alarms({{dazzling, dazzle<210, 5, 1>}, {timer::stun, wake}}),
                       .step = sail,
                       .contacts = {{&Projectile, take_shot}, {&Spike_Proj, take_spikes}},
                       .draw = draw_with_shell,
                       .rows = {&shell_intake, &solar_toll}};
