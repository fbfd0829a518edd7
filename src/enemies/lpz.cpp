// The LPZ blimps: a shield in front of the shell, shots at towers, and a blast when the shield gives out.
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

namespace {

struct Lpz {
    double bigflonk;
    double shell, shield;  // before the run's own factor
    bool fills;            // whatever pools it is given, it sets out with full ones
    double speed, bare_speed;
    double reloads, reach;
    const Kind& shot;
    double potency;  // for each point of the shield it could have
    const Sprite &shielded, &bare;
};

constexpr int blimp_frames = 4;
const Sprite LPZ_Spr{.name = "LPZ_Spr", .width = 96, .height = 54, .frames = blimp_frames};
const Sprite Shielded_LPZ_Spr{.name = "Shielded_LPZ_Spr", .width = 108, .height = 64, .frames = blimp_frames};
const Sprite Storm_LPZ_Spr{.name = "Storm_LPZ_Spr", .width = 128, .height = 72, .frames = blimp_frames};
const Sprite Shielded_Storm_LPZ_Spr{
    .name = "Shielded_Storm_LPZ_Spr", .width = 142, .height = 84, .frames = blimp_frames};

const Lpz lpz{6.5, 300, 500, true, 1.5, 3, 180, 240, Stun_Shot, 5, Shielded_LPZ_Spr, LPZ_Spr};
const Lpz storm{
    16.5, 1000, 3500, false, 1.05, 1.75, 210, 340, Storm_Strike, 0.05, Shielded_Storm_LPZ_Spr, Storm_LPZ_Spr};

const Lpz& row(const Instance& blimp) { return blimp.kind == &Storm_LPZ_Branch ? storm : lpz; }

void begin(Game& g, Instance& blimp) {
    scr_Flonk_Paths(g, blimp);
    blimp.normal = 1;
    blimp.bigflonk = row(blimp).bigflonk;
    if (!row(blimp).fills) blimp.shield = blimp.maxshield = row(blimp).shield * g.bpower;
    blimp.frame_speed = 0.3;
    g.set(blimp, 0, 30 + g.dice.below(90));
}

void hold_pools(const Game& g, Instance& blimp) {
    const Lpz& kind = row(blimp);
    blimp.maxshell = round_up(kind.shell * g.bpower);
    blimp.shell = std::min(blimp.shell, blimp.maxshell);
    if (!kind.fills) return;
    blimp.maxshield = round_up(kind.shield * g.bpower);
    if (blimp.spawned == 1) return;
    blimp.shell = blimp.maxshell;
    blimp.shield = blimp.maxshield;
    blimp.spawned = 1;
}

void fly(Game& g, Instance& blimp) {
    const Lpz& kind = row(blimp);
    hold_pools(g, blimp);
    if (blimp.shell <= 0 || (blimp.shell < 1 && !kind.fills)) return break_flonk(g, blimp, Cause::step);
    bool bare = blimp.shield <= 0;
    blimp.sprite = bare ? &kind.bare : &kind.shielded;
    blimp.fast = (bare ? kind.bare_speed : kind.speed) * g.bspeed;
    if (blimp.distraction == stops_blimps) blimp.fast = 0.66 * g.bspeed;
    if (blimp.stun == stops_blimps) blimp.fast = 0;
    blimp.angle = blimp.direction;
    blimp.path_speed = blimp.fast;
    if (blimp.flonklayer < 1) g.destroy(blimp);
}

void shoot(Game& g, Instance& blimp) {
    const Lpz& kind = row(blimp);
    g.set(blimp, 0, kind.reloads + g.dice.below(30));
    Instance* tower = least_stunned_tower(g, blimp, kind.reach);
    if (tower) shoot_at(g, blimp, *tower, kind.shot, 5, kind.potency * blimp.maxshield);
}

// The hit that brings the shield down goes on to the shell.
void hit(Game& g, Instance& blimp, Instance& shot, const Blow& blow) {
    if (blimp.shield > 0 && shot.PP >= 1 && !(blow.once && counted(blimp, shot))) {
        blimp.shield -= shot.LP + shot.shieldpop;
        if (shot.shieldpop >= 0) g.destroy(shot);
    }
    if (blimp.shield > 0) return;
    if (blimp.count++ == 0) g.create(Energy_Blast, blimp.x, blimp.y);
    if (blimp.shell > 0) strike(g, blimp, shot, blow, blimp.shell, shot.shellpop);
    if (blimp.shell <= 0) break_flonk(g, blimp, blow.cause);
}

void meet_shot(Game& g, Instance& blimp, Instance& shot) {
    g.sound("Ceramic_Hit");
    damage(g, blimp, shot);
}

void meet_spikes(Game& g, Instance& blimp, Instance& spikes) {
    damage(g, blimp, spikes, {Cause::spikes, 6, 6, false});
}

Kind shielded_blimp(const char* name, const Sprite& sprite) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal, &Zudo_Class_Flonks},
            .sprite = &sprite,
            .create = begin,
            .destroy = [](Game& g, Instance&) { g.sound("Blimp_Destroyed"); },
            .alarm = alarms({{0, shoot}, {6, thaw}, {8, wake}, {9, turn_back}}),
            .step = fly,
            .contacts = {{&Projectile, meet_shot}, {&Spike_Proj, meet_spikes}, {&Glue_Glob, be_glued}},
            .hurt = hit};
}

const Sprite Energy_Blast_Spr{.name = "Energy_Blast_Spr", .width = 160, .height = 160, .shape = Shape::disc};

void swallow(Game& g, Instance&, Instance& shot) { g.destroy(shot); }

}  // namespace

const Kind LPZ_Branch = shielded_blimp("LPZ_Branch", Shielded_LPZ_Spr);
const Kind Storm_LPZ_Branch = shielded_blimp("Storm_LPZ_Branch", Shielded_Storm_LPZ_Spr);

// It swallows all light shots but those that the player steers.
const Kind Energy_Blast{
    .name = "Energy_Blast",
    .sprite = &Energy_Blast_Spr,
    .depth = -12,
    .create =
        [](Game& g, Instance& blast) {
            blast.xscale = blast.yscale = 0.5;
            g.set(blast, 0, 50);
        },
    .alarm = {[](Game& g, Instance& blast) { g.destroy(blast); }},
    .step = [](Game&, Instance& blast) { blast.xscale = blast.yscale += 0.02; },
    .contacts = {{&Projectile, swallow}, {&Master_Dart, no_contact}, {&Control_Dart, no_contact}}};
