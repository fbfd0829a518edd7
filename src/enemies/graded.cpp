/*
 * Runs flonks whose armour, size and speed follow from their layer code, with the numbers read
 * from the GradedRow of their kind. Each step trims the armour to its cap, then sets looks and
 * speed, and ends a flonk whose code is below 1. Touches and illnesses wear the armour down, and
 * the destroy event runs the farewell. The attack is an alarm that sets itself again.
 */
#include "enemies/graded.h"

#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/gauge.h"
#include "enemies/pops.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

const GradedRow& row(const Instance& flonk) { return row_of<GradedRow>(flonk); }

constexpr int attacking = 0;  // its alarm

void begin_on_lane(Game& g, Instance& flonk) {
    scr_Flonk_Paths(g, flonk);
    begin_graded(g, flonk);
}

// begin_graded sets only the first alarm; this sets each later one. With every = 90 and up_to = 45
// the next attack comes 90 to 135 frames on.
void attack(Game& g, Instance& flonk) {
    const auto& attack = row(flonk).attack;
    g.set(flonk, attacking, attack.every + g.dice.below(attack.up_to));
    attack.run(g, flonk);
}

// Without always, a flonk that ends with armour left gives no farewell. The XP comes in either
// case.
void part(Game& g, Instance& flonk) {
    const auto& farewell = row(flonk).farewell;
    if (!flonk.taken && (farewell.always || flonk.armour < 1)) farewell.run(g, flonk);
    g.gain_XP(2);
}

// --- looks and motion

void dress(Game&, Instance& flonk) {
    const auto& look = row(flonk).look;
    // By the default row code 1 shows frame 0, and 2.5 is floored to 1. Code 10 asks for 9 and
    // gets 5, the last of six.
    flonk.frame = std::clamp(std::floor(look.frame.at(flonk.flonklayer)), 0., look.sprite.frames - 1.);
    flonk.xscale = flonk.yscale = look.scale.at(flonk.flonklayer);
}

struct Held {
    double frames = 0;  // of its usual way that it has lost
};

// Such armour outlasts many waves, and whoever wears it fights on. So whatever holds him up, frost, glue or a
// distraction, costs him the way of half a minute in all, and then nothing holds him again.
double speed_now(const Game& g, Instance& flonk) {
    constexpr double longest = 900;
    const auto& [steady, hurried, hindered] = row(flonk).speed;
    const double free = steady + hurried.at(flonk.flonklayer) * g.bspeed,
                 now = pace(g, flonk, free, hindered);
    if (now >= free) return now;
    double& lost = own<Held>(flonk).frames;
    if (lost >= longest) return free;
    lost += (free - now) / free;
    return now;
}

void walk(Game& g, Instance& flonk) {
    hold_graded_armour(g, flonk);
    dress(g, flonk);
    flonk.path_speed = flonk.fast = speed_now(g, flonk);
    if (flonk.flonklayer < 1) g.destroy(flonk);
}

// --- touches

void end_if_bare(Game& g, Instance& flonk) {
    if (flonk.armour < 1) g.destroy(flonk);
}

// The shot's worth is PP times LP, and one touch uses up at most 100 of it. PP 30 with LP 5 is
// worth 150: 100 goes to the armour, and 30 - 100 / 5 leaves PP 10. A shot worth less than 100 is
// spent whole.
void absorb(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    constexpr double most = 100;
    if (!lands(flonk, shot, blow)) return;
    const double all = shot.PP * shot.LP;
    wear_down(g, flonk, shot, blow, flonk.armour, std::min(all, most));
    shot.PP = all < most ? 0 : shot.PP - most / shot.LP;
}

void meet_foam(Game& g, Instance& flonk, Instance& foam) {
    flonk.camo = 0;
    damage(g, flonk, foam, {.cause = Cause::foam});
}

// No guard keeps corrosion out.
void meet_glue(Game& g, Instance& flonk, Instance& glob) {
    // The guard is asked first, and the glob pays a pierce only if the glue is then taken.
    if (gets_through(g, row(flonk).guard, glob, {.cause = Cause::glue}) && take_glue(g, flonk, glob))
        glob.PP -= 1;
    take_corrosion(g, flonk, glob, row(flonk).corrodes.first);
}

// --- illnesses

void corrode(Game& g, Instance& flonk) {
    if (!corrosion_ticks(g, flonk, row(flonk).corrodes.then)) return;
    if (flonk.armour > 0) {
        flonk.armour -= row(flonk).corrodes.points;
        // Only the tick that wears the armour out pops; one that finds it bare just ends the
        // flonk.
        if (flonk.armour < 1) pop(g, flonk);
    }
    end_if_bare(g, flonk);
}

// It takes nothing off such armour.
void radiate(Game& g, Instance& flonk) {
    if (!radiation_ticks(g, flonk)) return;
    flare(g, flonk);
    end_if_bare(g, flonk);
}

}  // namespace

void begin_graded(Game& g, Instance& flonk) {
    const GradedRow& kind = row(flonk);
    flonk.normal = 1;
    flonk.bigflonk = kind.bigflonk;
    flonk.armour = kind.armour;
    // Without armour in its row a flonk starts at 0, so its creator must set some before an
    // illness tick ends it as bare.
    flonk.maxarmour = kind.armour > 0 ? kind.armour : round_half_up(g.bpower);
    watch_for_radiation(g, flonk);
    // attack calls run unchecked, so the alarm must stay unset without one.
    if (kind.attack.run) g.set(flonk, attacking, kind.attack.first);
}

// The cap only ever lowers it.
void hold_graded_armour(const Game& g, Instance& flonk) {
    const auto& [armour, grades] = row(flonk).cap;
    // Grades are matched exactly: 2.5 is not in a list of 1 to 5, so that flonk keeps its
    // maxarmour.
    if (grades.empty() || std::ranges::count(grades, flonk.flonklayer) > 0)
        flonk.maxarmour = full_pool(g, armour.at(flonk.flonklayer));
    flonk.armour = std::min(flonk.armour, flonk.maxarmour);
}

const Intake& intake_of(const GradedRow& numbers) {
    return kept(Intake{
        .pool = &Layers::armour, .guard = numbers.guard, .strikes = numbers.absorbs ? absorb : nullptr});
}

const Kind Graded_Flonk{
    .name = "Graded_Flonk",
    .parent = &Flonk,
    .groups = {&Normal},
    .create = begin_on_lane,
    .destroy = part,
    .alarm = flonk_alarms({{attacking, attack}, {timer::corrosion, corrode}, {timer::radiation, radiate}}),
    .step = walk,
    .contacts = {{&Projectile, take_shot},
                 {&Spike_Proj, take_spikes},
                 {&Glue_Glob, meet_glue},
                 {&Foam, meet_foam}},
    .draw = draw_with_armour};

// The kind refers to the row and its sprite by address, so both must outlive it. The heavy row
// always goes along, so heavy_hit_of returns it even where it was left at its defaults.
Kind graded(const char* name, const GradedRow& numbers) {
    return {.name = name,
            .parent = &Graded_Flonk,
            .sprite = &numbers.look.sprite,
            .dress = dress,
            .rows = {&numbers, &numbers.heavy, &intake_of(numbers)}};
}
