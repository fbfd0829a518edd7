// Ceramics and bricks: flonks in armour, whose flags decide what can hurt them and what they hold.
#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/pools.h"
#include "enemies/status.h"
#include "runtime/numbers.h"

#include <algorithm>

struct ArmourRow {
    double bigflonk;
    double armour;           // before the run's own factor
    bool keeps_cap = false;  // the one it came with, whatever becomes of the run
    double speed, stunned, distracted;
    const Sprite& sprite;
    double scale;
    double crushed_by;  // the LP that leaves nothing of it
    double XP;
    double corrodes = 48;  // frames of corrosion 1 from point to point
    bool in_whole_frames = true;
    bool stirred_by_glue = false;  // its corrosion starts afresh
    double heals_first = 1;
    const Kind* heals_into = nullptr;
    std::array<Coat, 4> coats;  // in the order in which they are hit
};

namespace {

const ArmourRow& row(const Instance& flonk) { return *flonk.kind->armour; }

void begin(Game& g, Instance& flonk) {
    const ArmourRow& kind = row(flonk);
    scr_Flonk_Paths(g, flonk);
    flonk.normal = 1;
    flonk.bigflonk = kind.bigflonk;
    flonk.armour = flonk.maxarmour = round_half_up(kind.armour * g.bpower);
    g.set(flonk, 0, kind.heals_first);
    g.set(flonk, 5, 24);
}

// --- looks and motion

constexpr double first_crack = 11;  // frame of its sprite; three worse ones follow

double look(const Instance& flonk) {
    if (flonk.regrow == 1) return variant::regrow;
    if (flonk.camo == 1) return flonk.lead == 1 ? variant::camo_lead : variant::camo;
    if (flonk.lead == 1) return variant::lead;
    if (flonk.tattered == 1) return variant::tattered;
    double cracks = 0, left = flonk.armour / flonk.maxarmour;
    for (double part : {0.8, 0.6, 0.4, 0.2}) cracks += left < part;
    if (cracks > 0) return first_crack + cracks - 1;
    return flonk.frame < first_crack ? flonk.frame : variant::plain;
}

void hold_armour(const Game& g, Instance& flonk) {
    if (!row(flonk).keeps_cap) flonk.maxarmour = round_up(row(flonk).armour * g.bpower);
    if (flonk.spawned == 0) flonk.armour = flonk.maxarmour;
    flonk.spawned = 1;
    if (!row(flonk).keeps_cap) flonk.armour = std::min(flonk.armour, flonk.maxarmour);
}

void walk(Game& g, Instance& flonk) {
    const ArmourRow& kind = row(flonk);
    hold_armour(g, flonk);
    flonk.sprite = &kind.sprite;
    flonk.xscale = flonk.yscale = kind.scale;
    flonk.frame = look(flonk);
    flonk.fast = pace(flonk, kind.speed * (flonk.tattered + 1) * g.bspeed, kind.stunned * g.bspeed,
                      kind.distracted * g.bspeed);
    flonk.path_speed = flonk.fast;
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

// --- illnesses

void lose_a_point(Game& g, Instance& flonk, Cause cause) {
    if (flonk.armour < 1) return g.destroy(flonk);
    flonk.armour -= 1;
    if (flonk.armour < 1) break_flonk(g, flonk, cause, {.coat = weak_coat(flonk)});
}

void corrode(Game& g, Instance& flonk) {
    if (flonk.corrosion <= 0) return;
    double period = row(flonk).corrodes / flonk.corrosion;
    g.set(flonk, 4, row(flonk).in_whole_frames ? round_half_up(period) : period);
    lose_a_point(g, flonk, Cause::corrosion);
}

void radiate(Game& g, Instance& flonk) {
    if (flonk.radiation < 1) return;
    g.set(flonk, 5, 30 / flonk.radiation);
    if (flonk.radiation > 1 && g.dice.one_in(3)) explode(g, flonk);
    lose_a_point(g, flonk, Cause::radiation);
}

// --- healing

void outgrow(Game& g, Instance& flonk, const Kind& into) {
    Instance& next = g.create(into, flonk.x, flonk.y);
    inherit(g, flonk, next, true);
    next.regrow = 1;
    next.flonklayer += 30;
    set_on_lane_of(g, next, flonk);
    g.destroy(flonk);
}

// An unhurt one looks after itself in every frame, a hurt one gains a point in 60.
void heal(Game& g, Instance& flonk) {
    if (flonk.regrow != 1) return;
    if (flonk.hurt == 1) flonk.armour += 1;
    const Kind* next = row(flonk).heals_into;
    if (next && flonk.flonkmaxlayer >= 18 && flonk.armour > flonk.maxarmour) return outgrow(g, flonk, *next);
    flonk.hurt = flonk.armour < flonk.maxarmour;
    flonk.armour = std::min(flonk.armour, flonk.maxarmour);
    g.set(flonk, 0, flonk.hurt ? 60 : 1);
}

// --- touches

bool has(const Instance& flonk, Coat coat) {
    switch (coat) {
        case Coat::regrow:
            return flonk.regrow == 1;
        case Coat::lead:
            return flonk.lead == 1;
        case Coat::camo:
            return flonk.camo == 1;
        default:
            return flonk.lead == 0 && flonk.camo == 0;
    }
}

bool gets_through(const Instance& shot, Coat coat) {
    return coat == Coat::lead ? shot.leadpop == 1 : coat != Coat::camo || shot.camopop == 1;
}

// Every coat that the shot can get through takes its own blow; most shots have only one in them.
void hit_armour(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    if (flonk.armour < 1) return g.destroy(flonk);
    for (Coat coat : row(flonk).coats) {
        if (!has(flonk, coat)) continue;
        if (coat == Coat::lead && shot.leadpop == 0) return g.destroy(shot);
        if (gets_through(shot, coat)) strike(g, flonk, shot, blow, flonk.armour, shot.armourpop);
        if (flonk.armour < 1) return break_flonk(g, flonk, blow.cause, {.coat = coat});
    }
}

void meet_shot(Game& g, Instance& flonk, Instance& shot) {
    clink(g);
    if (flonk.armour >= 1 && shot.PP >= 1 && shot.LP >= row(flonk).crushed_by) return g.destroy(flonk);
    damage(g, flonk, shot);
}

void meet_spikes(Game& g, Instance& flonk, Instance& spikes) {
    if (spikes.PP > 0) damage(g, flonk, spikes, {Cause::spikes, 3, 3, false});
}

void meet_foam(Game& g, Instance& flonk, Instance& foam) {
    flonk.camo = flonk.regrow = flonk.lead = 0;
    damage(g, flonk, foam, {Cause::foam});
}

void meet_glue(Game& g, Instance& flonk, Instance& glob) {
    bool stuck = take_glue(flonk, glob);
    if (stuck && row(flonk).stirred_by_glue && flonk.corrosion > 0) g.set(flonk, 4, 60 / flonk.corrosion);
    take_corrosion(g, flonk, glob);
}

void pay(Game& g, Instance& flonk) { g.career.XP += row(flonk).XP * g.cashflow; }

// --- the kinds

Kind armoured(const char* name, const ArmourRow& numbers) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal},
            .sprite = &numbers.sprite,
            .create = begin,
            .destroy = pay,
            .alarm = alarms({{0, heal}, {4, corrode}, {5, radiate}, {6, thaw}, {8, wake}, {9, turn_back}}),
            .step = walk,
            .contacts = {{&Projectile, meet_shot},
                         {&Spike_Proj, meet_spikes},
                         {&Glue_Glob, meet_glue},
                         {&Foam, meet_foam}},
            .hurt = hit_armour,
            .armour = &numbers};
}

const ArmourRow ceramic{.bigflonk = 1,
                        .armour = 10,
                        .speed = 3.8,
                        .stunned = 0.15,
                        .distracted = -1.5,
                        .sprite = Ceramic_Flonk_Spr,
                        .scale = 1.25,
                        .crushed_by = 18,
                        .XP = 2,
                        .heals_into = &Brick_Flonk_Branch,
                        .coats = {Coat::regrow, Coat::lead, Coat::camo, Coat::plain}};
const ArmourRow brick{.bigflonk = 2,
                      .armour = 30,
                      .speed = 2.5,
                      .stunned = 0.3,
                      .distracted = -1,
                      .sprite = Brick_Flonk_Spr,
                      .scale = 1.3,
                      .crushed_by = 48,
                      .XP = 5,
                      .stirred_by_glue = true,
                      .heals_first = 60,
                      .coats = {Coat::lead, Coat::camo, Coat::regrow, Coat::plain}};

// What comes in place of a crowd: twice the armour in one flonk.
ArmourRow lag(ArmourRow row) {
    row.armour *= 2;
    row.keeps_cap = true;
    row.stirred_by_glue = false;
    return row;
}
const ArmourRow lag_brick = lag(brick);
const ArmourRow lag_ceramic = [] {
    ArmourRow row = lag(ceramic);
    row.corrodes = 60;
    row.in_whole_frames = false;
    return row;
}();

}  // namespace

Coat weak_coat(const Instance& flonk) {
    return *std::ranges::find_if(row(flonk).coats, [&](Coat coat) { return has(flonk, coat); });
}

const Kind Ceramic_Flonk_Branch = armoured("Ceramic_Flonk_Branch", ceramic);
const Kind Brick_Flonk_Branch = armoured("Brick_Flonk_Branch", brick);
const Kind Ceramic_Lag_Branch = armoured("Ceramic_Lag_Branch", lag_ceramic);
const Kind Brick_Lag_Branch = armoured("Brick_Lag_Branch", lag_brick);
