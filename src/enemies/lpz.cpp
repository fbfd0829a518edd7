// The LPZ blimps: a shield in front of the shell, shots at towers, and a blast when the shield gives out.
// Glue, frost and illnesses do nothing to them.
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/status.h"
#include "enemies/attacks.h"
#include "enemies/blimps.h"
#include "enemies/flyers.h"
#include "enemies/gauge.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "projectiles/kinds.h"

#include <algorithm>

namespace {

struct LpzRow {
    double bigflonk;
    double shield, shell;  // before the run's own factor
    bool fills;            // whatever pools it is given, it sets out with full ones
    Dies dies;             // in its own turn
    struct {
        double speed;
        const Sprite& sprite;
    } shielded, bare;
    struct {
        const Kind& shot;
        double reloads, reach;
        double potency;  // for each point of a full shield
    } gun;
    HeavyHit heavy;
};

Sprite hull(const char* name, double length, double width) {
    return {.name = name, .width = length, .height = width, .frames = 4};
}

const Sprite Shielded_LPZ_Spr = hull("Shielded_LPZ_Spr", 108, 64), LPZ_Spr = hull("LPZ_Spr", 96, 54);
const LpzRow lpz{.bigflonk = 6.5,
                 .shield = 500,
                 .shell = 300,
                 .fills = true,
                 .dies = Dies::at_zero,
                 .shielded = {.speed = 1.5, .sprite = Shielded_LPZ_Spr},
                 .bare = {.speed = 3, .sprite = LPZ_Spr},
                 .gun = {.shot = Stun_Shot, .reloads = 180, .reach = 240, .potency = 5},
                 .heavy = common_blimp(120)};

const Sprite Shielded_Storm_LPZ_Spr = hull("Shielded_Storm_LPZ_Spr", 142, 84);
const Sprite Storm_LPZ_Spr = hull("Storm_LPZ_Spr", 128, 72);
const LpzRow storm{.bigflonk = 16.5,
                   .shield = 3500,
                   .shell = 1000,
                   .fills = false,
                   .dies = Dies::below_one,
                   .shielded = {.speed = 1.05, .sprite = Shielded_Storm_LPZ_Spr},
                   .bare = {.speed = 1.75, .sprite = Storm_LPZ_Spr},
                   .gun = {.shot = Storm_Strike, .reloads = 210, .reach = 340, .potency = 0.05},
                   .heavy = {.blow = {.cause = Cause::step}}};

const LpzRow& row(const Instance& blimp) { return row_of<LpzRow>(blimp); }

void begin(Game& g, Instance& blimp) {
    scr_Flonk_Paths(g, blimp);
    blimp.normal = 1;
    blimp.bigflonk = row(blimp).bigflonk;
    if (!row(blimp).fills) blimp.shield = blimp.maxshield = row(blimp).shield * g.bpower;
    blimp.frame_speed = 0.3;
    g.set(blimp, 0, 30 + g.dice.below(90));
}

void go_down(Game& g, Instance&) { g.sound("Blimp_Destroyed"); }

// --- looks and motion

const auto& state(const Instance& blimp) { return blimp.shield > 0 ? row(blimp).shielded : row(blimp).bare; }

void face_ahead(Game&, Instance& blimp) { blimp.angle = blimp.direction; }

void draw(const Game& g, const Instance& blimp, Canvas& canvas) {
    (blimp.shield > 0 ? draw_with_shield : draw_with_shell)(g, blimp, canvas);
}

void hold_pools(const Game& g, Instance& blimp) {
    const LpzRow& kind = row(blimp);
    blimp.maxshell = full_pool(g, kind.shell);
    blimp.shell = std::min(blimp.shell, blimp.maxshell);
    const bool first_step = std::exchange(blimp.spawned, 1) == 0;
    if (!kind.fills) return;
    blimp.maxshield = full_pool(g, kind.shield);
    if (!first_step) return;
    blimp.shell = blimp.maxshell;
    blimp.shield = blimp.maxshield;
}

// The last shred of its shell keeps an LPZ in the air, but not a storm.
void fly(Game& g, Instance& blimp) {
    constexpr double distracted = 0.66;
    hold_pools(g, blimp);
    if (blimp.shell <= 0 || (blimp.shell < 1 && row(blimp).dies == Dies::below_one))
        return break_flonk(g, blimp, Cause::step);
    blimp.sprite = &state(blimp).sprite;
    face_ahead(g, blimp);
    blimp.path_speed = blimp.fast = hull_pace(blimp, state(blimp).speed, distracted) * g.bspeed;
    if (blimp.flonklayer < 1) g.destroy(blimp);
}

void shoot(Game& g, Instance& blimp) {
    const auto& gun = row(blimp).gun;
    g.set(blimp, 0, gun.reloads + g.dice.below(30));
    shoot_at_tower(
        g, blimp,
        {.shot = gun.shot, .reach = gun.reach, .speed = 5, .potency = gun.potency * blimp.maxshield});
}

// --- touches

// Its shield remembers no shot and costs no pierce: what it does not end strikes again in every frame.
void hit_own_shield(Game& g, Instance& blimp, Instance& shot, const Blow& blow) {
    if (blimp.shield <= 0 || !lands(blimp, shot, blow)) return;
    if (!harmless(shot)) blimp.shield -= shot.LP + shot.shieldpop;
    blimp.jolt = g.frame;
    if (shot.shieldpop >= 0) g.destroy(shot);
}

struct Blast {
    bool gone_off = false;
};

// The hit that brings the shield down goes on to the shell.
void hit(Game& g, Instance& blimp, Instance& shot, const Blow& blow) {
    hit_own_shield(g, blimp, shot, blow);
    if (blimp.shield > 0) return;
    if (!std::exchange(own<Blast>(blimp).gone_off, true)) g.create(Energy_Blast, blimp.x, blimp.y);
    if (blimp.shell <= 0) return;
    strike(g, blimp, shot, blow, shell_intake);
    if (blimp.shell <= 0) break_flonk(g, blimp, blow.cause, blow.breaking);
}

constexpr Intake shield_then_shell{.spikes = shell_intake.spikes, .own = hit};

void meet_shot(Game& g, Instance& blimp, Instance& shot) {
    g.sound("Ceramic_Hit");
    damage(g, blimp, shot);
}

Kind shielded_blimp(const char* name, const LpzRow& numbers) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal, &Zudo_Class_Flonks},
            .sprite = &numbers.shielded.sprite,
            .depth = blimp_depth,
            .create = begin,
            .destroy = go_down,
            .alarm = flonk_alarms({{0, shoot}}),
            .step = fly,
            .contacts = {{&Projectile, meet_shot}, {&Spike_Proj, take_spikes}, {&Glue_Glob, glue_shell}},
            .draw = draw,
            .dress = face_ahead,
            .rows = {&numbers, &numbers.heavy, &shield_then_shell}};
}

// --- the blast

const Sprite Energy_Blast_Spr{.name = "Energy_Blast_Spr", .width = 160, .height = 160, .shape = Shape::disc};

void go_off(Game& g, Instance& blast) {
    blast.xscale = blast.yscale = 0.5;
    g.set(blast, 0, 50);
}
void widen(Game&, Instance& blast) { blast.xscale = blast.yscale += 0.02; }

}  // namespace

const Kind LPZ_Branch = shielded_blimp("LPZ_Branch", lpz);
const Kind Storm_LPZ_Branch = shielded_blimp("Storm_LPZ_Branch", storm);

// It swallows all light shots but those that the player steers.
const Kind Energy_Blast{
    .name = "Energy_Blast",
    .sprite = &Energy_Blast_Spr,
    .depth = blimp_depth,
    .create = go_off,
    .alarm = {end_now},
    .step = widen,
    .contacts = {{&Projectile, end_the_other}, {&Master_Dart, no_contact}, {&Control_Dart, no_contact}}};
