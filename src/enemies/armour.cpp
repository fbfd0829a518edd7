/*
 * Runs the flonks whose armour has to be worn down before they break: ceramics, bricks and their
 * lags. One set of functions serves them all, and each finds its numbers through the row that
 * armoured hangs on the kind. Shots, foam and illnesses wear down the same armour, healing adds to
 * it, and once it is below 1 the flonk goes to break_flonk. In each step hold_armour has to come
 * before dress, which measures armour against its cap to choose the cracks.
 */
#include "enemies/armour.h"

#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/heavy_hits.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/pops.h"

#include <algorithm>

namespace {

const ArmourRow& row(const Instance& flonk) { return row_of<ArmourRow>(flonk); }

constexpr int healing = 0;  // its alarm
constexpr double frames_a_point = 60;

void begin(Game& g, Instance& flonk) {
    const ArmourRow& kind = row(flonk);
    scr_Flonk_Paths(g, flonk);
    flonk.normal = 1;
    flonk.bigflonk = kind.bigflonk;
    // Kept in whole points: with a bpower of 1.25 a ceramic's 10 gives 12.5, so it starts with 13.
    flonk.armour = flonk.maxarmour = round_half_up(kind.armour * g.bpower);
    // Without regrow this alarm lapses when it rings, since heal returns before setting it again.
    g.set(flonk, healing, kind.heals_first);
    watch_for_radiation(g, flonk);
}

void pay(Game& g, Instance& flonk) { g.gain_XP(row(flonk).XP); }

// --- looks and motion

constexpr int first_crack = 11, frames = 15;  // of its sprite: four stages of breaking end it

// Only a plain one shows cracks. What foam has washed keeps its look until the first.
double frame_now(const Instance& flonk) {
    // The order decides the look: a regrow flonk shows neither camo nor lead, though both still
    // count when it is hit.
    if (flonk.regrow == 1) return variant::regrow;
    if (flonk.camo == 1) return flonk.lead == 1 ? variant::camo_lead : variant::camo;
    if (flonk.lead == 1) return variant::lead;
    if (flonk.tattered == 1) return variant::tattered;
    double cracks = 0, left = flonk.spawned ? flonk.armour / flonk.maxarmour : 1;
    // One crack for each mark that it has fallen below: 5 of 10 is under 0.8 and 0.6, which makes
    // two cracks and frame 12. Exactly 8 of 10 shows none.
    for (double part : {0.8, 0.6, 0.4, 0.2}) cracks += left < part;
    if (cracks > 0) return first_crack + cracks - 1;
    // A flonk that has healed back to 0.8 or more still has a cracked frame, 11 or above, and
    // returns to plain here.
    return flonk.frame < first_crack ? flonk.frame : variant::plain;
}

void dress(Game&, Instance& flonk) {
    flonk.xscale = flonk.yscale = row(flonk).look.scale;
    flonk.frame = frame_now(flonk);
}

void hold_armour(const Game& g, Instance& flonk) {
    if (!row(flonk).keeps_cap) {
        // The cap follows the run in every step, so when it sinks, armour above it is cut off at
        // once.
        flonk.maxarmour = full_pool(g, row(flonk).armour);
        flonk.armour = std::min(flonk.armour, flonk.maxarmour);
    }
    // The first step fills the armour up to the cap, whatever it was given since begin.
    if (flonk.spawned == 0) flonk.armour = flonk.maxarmour;
    flonk.spawned = 1;
}

void walk(Game& g, Instance& flonk) {
    hold_armour(g, flonk);
    dress(g, flonk);
    // Being tattered doubles the speed: a ceramic goes from 3.8 to 7.6 before bspeed and pace have
    // their say.
    flonk.fast = pace(g, flonk, row(flonk).speed * (flonk.tattered + 1) * g.bspeed, row(flonk).hindered);
    flonk.path_speed = flonk.fast;
    // Set afresh in each step while it is held up, so the alarm cannot run out and the next point
    // is a full 60 frames away when it comes free.
    if (flonk.regrow == 1 && is_held_up(flonk)) g.set(flonk, healing, frames_a_point);
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

// --- illnesses

void lose_a_point(Game& g, Instance& flonk, Cause cause) {
    // What has no armour left is removed without passing through break_flonk.
    if (flonk.armour < 1) return g.destroy(flonk);
    flonk.armour -= 1;
    if (flonk.armour < 1) break_flonk(g, flonk, cause);
}

void corrode(Game& g, Instance& flonk) {
    if (corrosion_ticks(g, flonk, row(flonk).corrodes)) lose_a_point(g, flonk, Cause::corrosion);
}

void radiate(Game& g, Instance& flonk) {
    // At a radiation of 2 this asks for 15, at 3 for 10: the stronger it is, the shorter the wait.
    if (!radiation_ticks(g, flonk, 30 / flonk.radiation)) return;
    // The flare has to come before the loss, which may be the end of the flonk.
    flare(g, flonk);
    lose_a_point(g, flonk, Cause::radiation);
}

// --- healing

// One that came as a ceramic or more, and heals beyond its cap, turns into the next larger kind.
bool outgrows(Game& g, Instance& flonk) {
    const Kind* next = row(flonk).heals_into;
    // Needs armour above the cap, which is why heal asks before it cuts the surplus off.
    if (!next || flonk.flonkmaxlayer < layer_code::ceramic || flonk.armour <= flonk.maxarmour) return false;
    Instance& brick = become(g, flonk, *next, Inherits::all);
    brick.regrow = 1;
    brick.flonklayer += 30;
    return true;
}

// A whole one looks after itself in every frame.
void heal(Game& g, Instance& flonk) {
    if (flonk.regrow != 1) return;
    // Whether it is hurt was settled at the last ring, so a point comes 60 frames after the loss
    // was noticed. From 8 of 10 it takes two such waits to be whole.
    if (flonk.hurt == 1) flonk.armour += 1;
    if (outgrows(g, flonk)) return;
    flonk.hurt = flonk.armour < flonk.maxarmour;
    flonk.armour = std::min(flonk.armour, flonk.maxarmour);
    g.set(flonk, healing, flonk.hurt ? frames_a_point : 1);
}

// --- touches

bool wears(const Instance& flonk, Coat coat) {
    if (coat == Coat::regrow) return flonk.regrow == 1;
    if (coat == Coat::lead) return flonk.lead == 1;
    if (coat == Coat::camo) return flonk.camo == 1;
    // Regrow does not count here: a flonk with regrow alone wears two coats, regrow and plain.
    return flonk.lead == 0 && flonk.camo == 0;
}

bool gets_through(const Instance& shot, Coat coat) {
    if (coat == Coat::lead) return shot.leadpop == 1;
    return coat != Coat::camo || shot.camopop == 1;
}

constexpr Intake one_coat{.pool = &Layers::armour, .bonus = &Damage::armourpop};

// Every coat that the shot gets through takes its own blow: a dart has only one in it, spikes have more.
void hit_armour(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    if (flonk.armour < 1) return g.destroy(flonk);
    for (Coat coat : row(flonk).coats) {
        if (!wears(flonk, coat)) continue;
        // Lead stops the shot and ends the round, but coats earlier in the row have had their blow
        // by then. A ceramic with regrow and lead is struck once first; a brick has lead in front
        // and is not struck at all.
        if (blow.guarded && coat == Coat::lead && shot.leadpop == 0) return g.destroy(shot);
        // Camo that the shot cannot get through is passed over, and the coats after it still get
        // their turn.
        if (!blow.guarded || gets_through(shot, coat)) strike(g, flonk, shot, blow, one_coat);
        if (flonk.armour >= 1) continue;
        BreakOptions breaking = blow.breaking;
        // The break has to know which coat gave way; blow is shared and const, so a copy carries
        // it.
        breaking.coat = coat;
        return break_flonk(g, flonk, blow.cause, breaking);
    }
}

constexpr Intake by_coats{.spikes = by_spikes(3), .own = hit_armour};

// No coat helps against what crushes it, and that costs the shot nothing.
void meet_shot(Game& g, Instance& flonk, Instance& shot) {
    clink(g);
    // A spent shot crushes nothing.
    if (shot.PP >= 1 && is_crushed_by(flonk, shot)) return g.destroy(flonk);
    damage(g, flonk, shot);
}

void meet_spikes(Game& g, Instance& flonk, Instance& spikes) {
    if (spikes.PP > 0) take_spikes(g, flonk, spikes);
}

void meet_foam(Game& g, Instance& flonk, Instance& foam) {
    // Washed before the damage, so that hit_armour meets only the plain coat and lead cannot stop
    // the foam.
    flonk.camo = flonk.regrow = flonk.lead = 0;
    damage(g, flonk, foam, {.cause = Cause::foam});
}

void meet_glue(Game& g, Instance& flonk, Instance& glob) {
    // The glue is taken in any case; only for a kind stirred by it, and only if it took, does
    // corrosion start afresh.
    if (take_glue(g, flonk, glob) && row(flonk).stirred_by_glue) restart_corrosion(g, flonk);
    take_corrosion(g, flonk, glob);
}

// --- the kinds

Kind armoured(const char* name, const ArmourRow& numbers, const HeavyHit& heavy) {
    // The kind keeps the addresses of numbers and its sprite, so both must outlive it. The heavy
    // hit comes as a temporary and therefore goes through kept.
    return {
        .name = name,
        .parent = &Flonk,
        .groups = {&Normal},
        .sprite = &numbers.look.sprite,
        .create = begin,
        .destroy = pay,
        .alarm = flonk_alarms({{healing, heal}, {timer::corrosion, corrode}, {timer::radiation, radiate}}),
        .step = walk,
        .contacts = {{&Projectile, meet_shot},
                     {&Spike_Proj, meet_spikes},
                     {&Glue_Glob, meet_glue},
                     {&Foam, meet_foam}},
        .dress = dress,
        .rows = {&numbers, &by_coats, &kept(heavy)}};
}

const Sprite Ceramic_Flonk_Spr{
    .name = "Ceramic_Flonk_Spr", .width = 32, .height = 38, .shape = Shape::disc, .frames = frames};
const ArmourRow ceramic{.bigflonk = 1,
                        .armour = 10,
                        .speed = 3.8,
                        .hindered = {.stunned = 0.15, .distracted = -1.5},
                        .look = {.sprite = Ceramic_Flonk_Spr, .scale = 1.25, .dust = 0xe08a55},
                        .coats = {Coat::regrow, Coat::lead, Coat::camo, Coat::plain},
                        .crushed_by = 18,
                        .XP = 2,
                        .heals_into = &Brick_Flonk_Branch};

const Sprite Brick_Flonk_Spr{
    .name = "Brick_Flonk_Spr", .width = 34, .height = 40, .shape = Shape::disc, .frames = frames};
const ArmourRow brick{.bigflonk = 2,
                      .armour = 30,
                      .speed = 2.5,
                      .hindered = {.stunned = 0.3, .distracted = -1},
                      .look = {.sprite = Brick_Flonk_Spr, .scale = 1.3, .dust = 0xd06a5a},
                      .coats = {Coat::lead, Coat::camo, Coat::regrow, Coat::plain},
                      .crushed_by = 48,
                      .XP = 5,
                      .stirred_by_glue = true,
                      .heals_first = 60};

// What comes in place of a crowd: twice the armour in one flonk.
ArmourRow lag(ArmourRow twin, const Period& corrodes) {
    // Works on its own copy, so the twin's row stays as it is: 20 for a ceramic and 60 for a
    // brick, with speed, XP and crushed_by unchanged.
    twin.armour *= 2;
    twin.keeps_cap = true;
    twin.corrodes = corrodes;
    twin.stirred_by_glue = false;
    return twin;
}
const ArmourRow lag_ceramic = lag(ceramic, {.frames = 60}), lag_brick = lag(brick, brick.corrodes);

}  // namespace

// With both regrow and lead, a ceramic answers regrow and a brick answers lead, as their rows
// order the coats differently. find_row is asked first because flonks of other kinds come here
// too.
Coat outer_coat(const Instance& flonk) {
    if (find_row<ArmourRow>(flonk))
        for (Coat coat : row(flonk).coats)
            if (wears(flonk, coat)) return coat;
    return Coat::plain;
}

const Kind Ceramic_Flonk_Branch =
    armoured("Ceramic_Flonk_Branch", ceramic, {.breed = Breed::ceramic, .blow = forced_blow});
const Kind Brick_Flonk_Branch =
    armoured("Brick_Flonk_Branch", brick, {.breed = Breed::brick, .blow = forced_once});
// The lags take the same blow as their twins, but name no breed and have slips set.
const Kind Ceramic_Lag_Branch =
    armoured("Ceramic_Lag_Branch", lag_ceramic, {.blow = forced_blow, .slips = true});
const Kind Brick_Lag_Branch = armoured("Brick_Lag_Branch", lag_brick, {.blow = forced_once});
