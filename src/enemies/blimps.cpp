/*
 * Turns a BlimpRow into a Kind whose handlers look up their numbers in that row as they run. Each
 * step settles the shell first, then either breaks the blimp or goes on to fly_on, which sets
 * frame, look, tint and speed. Shots, spikes and illness alarms wear down the same shell, and when
 * the step or an illness finds it below 1, break_flonk takes over. Glue and frost work through
 * thresholds that are read afresh in each frame.
 */
#include "enemies/blimps.h"

#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/attacks.h"
#include "enemies/gauge.h"
#include "enemies/hit.h"
#include "enemies/illnesses.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/pops.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double biting = 21;              // corrosion hurts a shell from above it
constexpr double thick = 2000;             // glue and frost hold it from here on
constexpr int throwing = 0, dropping = 1;  // its alarms

const BlimpRow& row(const Instance& blimp) { return row_of<BlimpRow>(blimp); }

// A hidden hull sets camo and lead to 1 and so normal to 0; the others get 0, 0 and 1. Only the
// alarms that the row asks for are started here, and their handlers then set them again.
void begin(Game& g, Instance& blimp) {
    const BlimpRow& kind = row(blimp);
    scr_Flonk_Paths(g, blimp);
    blimp.bigflonk = kind.bigflonk;
    blimp.camo = blimp.lead = kind.hull == Hull::hidden;
    blimp.normal = 1 - blimp.camo;
    if (kind.throws.code > 0) g.set(blimp, throwing, 1);
    if (kind.drops.every > 0) g.set(blimp, dropping, kind.drops.first);
}

void go_down(Game& g, Instance& blimp) {
    if (!row(blimp).quiet) g.sound("Blimp_Destroyed");
}

// --- looks

int flight_frames(const Instance& blimp) { return row(blimp).look.sprite.frames - 2; }

// Until the first step has run, the pools may not be filled yet, so the blimp is shown whole and
// nothing is divided by an empty maximum.
void dress(Game&, Instance& blimp) { dress_blimp(blimp, blimp.spawned ? blimp.shell / blimp.maxshell : 1); }

// Where it has been in the last frames, ever paler.
void show_off(const Instance& blimp, Canvas& canvas) {
    const double lingers = row(blimp).look.trail;
    // The oldest picture is drawn first, so newer ones lie over it. A trail of 3 gives alphas of
    // 0.125, 0.25 and 0.375; a trail of 0 draws none.
    for (double ago = lingers; ago > 0 && blimp.route; ago--) {
        double there = blimp.progress - ago * blimp.path_speed / blimp.route->length();
        if (there <= 0) continue;
        Pose pose = pose_of(blimp);
        pose.angle = blimp.route->direction_at(there);
        pose.alpha = 0.5 * (1 - ago / (lingers + 1));
        canvas.sprite(*blimp.sprite, blimp.route->at(there), pose);
    }
}

void draw(const Game& g, const Instance& blimp, Canvas& canvas) {
    show_off(blimp, canvas);
    draw_with_shell(g, blimp, canvas);
}

// --- motion

void hold_shell(const Game& g, Instance& blimp) {
    // The maximum is worked out anew in each step and caps the shell, but only the first step
    // fills it. spawned is set last because the fill depends on its still being 0.
    blimp.maxshell = full_pool(g, row(blimp).shell);
    if (row(blimp).fills && blimp.spawned == 0) blimp.shell = blimp.maxshell;
    blimp.shell = std::min(blimp.shell, blimp.maxshell);
    blimp.spawned = 1;
}

// Its colour is all that tells what clings to it.
std::uint32_t tint_now(const Instance& blimp) {
    constexpr std::uint32_t yellow = 0xffff00, cyan = 0x00ffff, green = 0x00ff00, none = 0xffffff;
    if (blimp.glue >= thick) return yellow;
    if (blimp.freeze >= thick) return cyan;
    return blimp.corrosion >= biting ? green : none;
}

double speed_now(const Instance& blimp) {
    if (blimp.glue >= thick || blimp.freeze >= thick) return 0;
    return hull_pace(blimp, row(blimp).speed.usually, row(blimp).speed.distracted);
}

void melt(Game& g, Instance& blimp) {
    // Only frost of 2000 or more melts here, so it stops melting as soon as it no longer holds:
    // with melts at 5, 2010 becomes 1995 after three frames and the blimp flies again.
    const auto [melts, lasts] = row(blimp).frost;
    if (blimp.freeze >= thick) blimp.freeze -= melts;
    if (g.running(blimp, timer::freeze) && g.left(blimp, timer::freeze) > lasts)
        g.set(blimp, timer::freeze, lasts);
}

void fly(Game& g, Instance& blimp) {
    // This has to come before the test below, or a new blimp whose shell is not filled yet would
    // break at once.
    hold_shell(g, blimp);
    if (blimp.shell < 1 || blimp.progress > row(blimp).bursts_at) return break_flonk(g, blimp, Cause::step);
    fly_on(g, blimp);
    if (blimp.flonklayer < 1) g.destroy(blimp);
}

// --- touches and illnesses: whichever finds the shell gone breaks the blimp

// A shot may make up with its strength for the pierce it lacks; spikes may not.
void hit_heavy_hull(Game& g, Instance& blimp, Instance& shot, const Blow& blow) {
    constexpr double cost = 10;
    if (blow.once && counted(blimp, shot)) return;
    // A shot with PP 4 and LP 3 reaches 12 and gets through, while spikes with the same numbers
    // count only 4 and are destroyed without doing harm.
    if (shot.PP * (blow.cause == Cause::spikes ? 1 : shot.LP) < cost) return g.destroy(shot);
    wear_down(g, blimp, shot, blow, blimp.shell, shot.LP);
    shot.PP -= cost;
}

Intake intake_of(Hull hull) {
    Intake intake = shell_intake;
    if (hull == Hull::hidden) intake.guard = Guard::camo_and_lead;
    if (hull == Hull::heavy) intake.strikes = hit_heavy_hull;
    return intake;
}

void meet_shot(Game& g, Instance& blimp, Instance& shot) {
    row(blimp).hull == Hull::heavy ? clink(g) : g.sound("Blimp_Hit");
    damage(g, blimp, shot);
}

void lose_shell(Game& g, Instance& blimp, double amount, Cause cause) {
    blimp.shell -= amount;
    if (blimp.shell < 1) break_flonk(g, blimp, cause);
}

void corrode(Game& g, Instance& blimp) {
    if (corrosion_ticks(g, blimp, {.frames = 120}, biting))
        lose_shell(g, blimp, row(blimp).corrodes, Cause::corrosion);
}

void radiate(Game& g, Instance& blimp) {
    // The interval shrinks as radiation grows: 120 at a strength of 1, 30 at 4. The flare goes out
    // before the loss, so a tick that breaks a shell of 2.5 still gives one.
    if (!radiation_ticks(g, blimp, 120 / blimp.radiation)) return;
    if (blimp.shell >= 1) flare(g, blimp, 1);
    lose_shell(g, blimp, 2, Cause::radiation);
}

// --- attacks

void throw_floaties(Game& g, Instance& blimp) {
    const double code = row(blimp).throws.code;
    g.set(blimp, throwing, 60);
    throw_at_tower(g, blimp, Floaty_Branch,
                   {{.number = 15, .code = code, .speed = 3, .slower = 1, .faster = 1.5, .astray = 30},
                    {.number = 3, .code = 8.5, .speed = 4, .slower = 1, .faster = 1.5, .astray = 20}});
}

// Ahead of it, under it and behind it; they are as hidden and as leaden as it is.
void brick_drop(Game& g, Instance& blimp) {
    g.set(blimp, dropping, row(blimp).drops.every);
    for (double behind : {-0.005, 0., 0.005}) {
        Instance& brick = child_on_lane(g, blimp, Brick_Flonk_Branch, behind);
        give_code(brick, layer_code::brick);
        mark(brick, {.camo = blimp.camo == 1, .lead = blimp.lead == 1});
    }
}

}  // namespace

void dress_blimp(Instance& blimp, double left) {
    const auto& look = row(blimp).look;
    blimp.sprite = &look.sprite;
    blimp.angle = blimp.direction;
    blimp.xscale = blimp.yscale = look.scale;
    const int flight = flight_frames(blimp);
    int thirds = 0;
    // Half a shell counts one third as lost, a fifth counts two. Exactly a third counts as two
    // only with cracks_early, else as one.
    for (double part : {2. / 3, 1. / 3}) thirds += left < part || (look.cracks_early && left == part);
    // The last two frames show the damage. Of 10 frames, 0 to 7 are the flight cycle, 8 stands for
    // one lost third and 9 for two.
    blimp.frame = thirds > 0 ? flight - 1 + thirds : std::fmod(blimp.frame, flight);
}

// The frame moves on before dress, which wraps it round or replaces it with a cracked one. Speed
// and tint are taken before melt, so frost that gives way in this frame still holds the blimp
// until the next.
void fly_on(Game& g, Instance& blimp) {
    if (flight_frames(blimp) > 1) blimp.frame += 0.5;
    blimp.species->dress(g, blimp);
    blimp.tint = tint_now(blimp);
    blimp.path_speed = blimp.fast = speed_now(blimp) * g.bspeed;
    melt(g, blimp);
}

void come_loose(Game&, Instance& blimp) { blimp.glue = blimp.distraction = 0; }

void glue_shell(Game& g, Instance& blimp, Instance& glob) {
    // Corrosion starts over only if the glue took hold, but the glob's own corrosion is offered
    // either way.
    if (take_glue(g, blimp, glob)) restart_corrosion(g, blimp);
    take_corrosion(g, blimp, glob);
}

// The Kind keeps the address of numbers and of its heavy part, so the row has to live as long as
// the Kind does; a temporary would leave both dangling.
Kind blimp(const char* name, const BlimpRow& numbers) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal, &Zudo_Class_Flonks},
            .sprite = &numbers.look.sprite,
            .depth = blimp_depth,
            .create = begin,
            .destroy = go_down,
            .alarm = flonk_alarms({{throwing, throw_floaties},
                                   {dropping, brick_drop},
                                   {timer::corrosion, corrode},
                                   {timer::radiation, radiate},
                                   {timer::distraction, come_loose}}),
            .step = fly,
            .contacts = {{&Projectile, meet_shot}, {&Spike_Proj, take_spikes}, {&Glue_Glob, glue_shell}},
            .draw = draw,
            .dress = dress,
            .rows = {&numbers, &numbers.heavy, &kept(intake_of(numbers.hull))}};
}
