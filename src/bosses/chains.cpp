/*
 * Holds a boss in chains until an alarm frees it, then sends it off with whatever its Horror row
 * asks for. horror() gives each such kind the same hooks, and these read the row to see what
 * applies. be_chained starts the alarm, strain brings it forward once the boss is half beaten, and
 * break_free marks the chain as broken, which ends strain's work and the drawing of the chains.
 * The later attacks run on alarms that break_free sets.
 */
#include "bosses/chains.h"

#include "bosses/shared.h"
#include "core/music.h"
#include "enemies/attacks.h"
#include "enemies/offspring.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"

#include <algorithm>

namespace {

struct Chain {
    bool broken = false;
};

// Above 1 once break_free has healed the boss beyond its full hit points.
double part_left(const Instance& boss) { return boss.hitpoints / boss.maxpoints; }

// --- in chains

void be_chained(Game& g, Instance& boss) {
    const Horror& horror = row_of<Horror>(boss);
    give_code(boss, 999'999);
    own<Anthem>(boss) = {};  // until it breaks free
    if (horror.lair.place) jump_to(boss, *horror.lair.place);
    g.set(boss, breaking_free, horror.chained);
    if (horror.fist.reach > 0) g.set(boss, punching, 300);
}

void strain(Game& g, Instance& boss) {
    const Horror& horror = row_of<Horror>(boss);
    if (own<Chain>(boss).broken) return;
    // While it is chained, `progress` is only a rank: 0.8 left with a rank of 2 gives 2.8. Once it
    // is free the same field is its place on the path, hence the return above.
    if (horror.lair.place) boss.progress = part_left(boss) + horror.lair.rank;
    // Only a longer wait is cut short. Without the second test the alarm would be set anew in each
    // frame and would not run out.
    if (part_left(boss) < 0.5 && g.left(boss, breaking_free) > horror.cut)
        g.set(boss, breaking_free, horror.cut);
}

void mend(Game&, Instance& boss) {
    if (boss.hitpoints < boss.maxpoints) boss.hitpoints += 1;
}

void punch(Game& g, Instance& boss) {
    const auto [reach, speed] = row_of<Horror>(boss).fist;
    shoot_at_tower(g, boss, {.shot = Dark_Fist, .reach = reach, .speed = speed, .potency = 66});
    // break_free leaves this alarm running, so the punches go on afterwards.
    g.set(boss, punching, 300);
}

// --- free

// The more is left of it, the nearer to the exit it starts.
void break_free(Game& g, Instance& boss) {
    constexpr Sparks links{.fewest = 20, .more = 6, .colour = 0xff8060, .faster = 6};
    const Horror& horror = row_of<Horror>(boss);
    // With 0.45 left and a rank of 0 it starts at 0.2 of the path; with a quarter or less, at its
    // beginning. This is worked out before the healing below, which therefore does not move the
    // start.
    const double ahead = std::max(0.0, part_left(boss) - 0.25 - horror.lair.rank);
    own<Chain>(boss).broken = true;
    bring_music(boss);
    boss.progress = ahead;
    scatter_sparks(g, {boss.x, boss.y}, links);
    if (horror.lair.path) {
        go_round(g, boss, horror.lair.path());
        // The path has to be set first, for the place is a part of it. The sparks fly twice: where
        // it stood and where it turns up.
        g.put_at(boss, ahead);
        scatter_sparks(g, {boss.x, boss.y}, links);
    }
    boss.hitpoints += horror.heals;
    if (horror.darkens) g.create(Destruction, 0, 0);
    if (horror.last_life) g.life = 1;
    if (horror.flonk_speed > 0) g.bspeed = horror.flonk_speed;
    if (horror.haunts) g.set(boss, haunting, 30);
    if (horror.begets) g.set(boss, begetting, g.dice.between(900, 1200));
    // Runs after the other changes, so it finds them made and can override them.
    if (horror.freed) horror.freed(g, boss);
    g.sound("Blimp_Destroyed");
}

void haunt(Game& g, Instance& boss) {
    row_of<Horror>(boss).haunts(g, boss);
    g.set(boss, haunting, 30);
}

// Unlike haunt it does not set its alarm again; whether more follow is up to the row's own
// `begets`.
void beget(Game& g, Instance& boss) { row_of<Horror>(boss).begets(g, boss); }

// --- looks

const Sprite Horror_Chains{.name = "Horror_Chains", .width = 80, .height = 80, .shape = Shape::none};
const Sprite Destruction_Spr{.name = "Destruction_Spr",
                             .width = 1024,
                             .height = 576,
                             .shape = Shape::none,
                             .origin_x = 0,
                             .origin_y = 0};

// In their last seconds the chains rattle and glow.
void draw_chained(const Game& g, const Instance& boss, Canvas& canvas) {
    draw_boss(g, boss, canvas);
    if (own<Chain>(boss).broken) return;
    // The same span to which strain cuts the wait, so a half-beaten horror rattles from that
    // moment on.
    const bool giving_way = g.left(boss, breaking_free) <= row_of<Horror>(boss).cut;
    const double size = boss.sprite->height / Horror_Chains.height;
    canvas.sprite(Horror_Chains, canvas.place(boss),
                  {.angle = giving_way ? 4 * std::sin(1.7 * g.frame) : 0,
                   .xscale = size,
                   .yscale = size,
                   .tint = giving_way ? 0xff8060u : 0xffffffu});
}

void draw_darkness(const Game& g, const Instance& darkness, Canvas& canvas) {
    // Several may exist at once, but only the first is drawn, or they would add up to a deeper
    // dark.
    if (g.first(Destruction) == &darkness) canvas.instance(darkness);
}

}  // namespace

// Overwrites these fields whatever the row says; its timers are replaced only if the horror mends.
// Without a path it stays where it is and presses instead of lapping.
Kind horror(const char* name, BossRow row, const Horror& horror) {
    row.family = Boss::horror;
    row.dmgpower = 6666;
    row.tough = false;
    row.motion = {.moves = keep_pace};
    row.at_exit = horror.lair.path ? AtExit::laps : AtExit::presses;
    if (horror.mends) row.timers = {{.run = mend, .first = 30, .every = 30, .announced = false}};
    row.alarm =
        alarms({{breaking_free, break_free}, {haunting, haunt}, {punching, punch}, {begetting, beget}});
    row.announces = {breaking_free, punching};
    row.born = be_chained;
    row.every_frame = strain;
    row.draw = draw_chained;
    return boss(name, row, {&kept(horror)});
}

const Kind Destruction{.name = "Destruction",
                       .sprite = &Destruction_Spr,
                       .depth = -45,
                       .create = [](Game&, Instance& it) { it.alpha = 0; },
                       .step = [](Game&, Instance& it) { it.alpha = std::min(1.0, it.alpha + 0.02); },
                       .draw = draw_darkness};
