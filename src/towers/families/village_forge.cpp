/*
 * Every call goes through the projectiles near a village and strengthens them by chance. The three
 * public functions differ only in the Forge that they hand to work, which picks the shots by
 * distance and by their ShotRow and gives each to work_on. Nothing marks a shot as done, so its
 * gains add up for as long as it stays in reach, and with each village that it passes.
 */
#include "towers/families/village_forge.h"

#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

// One draw a frame decides all: a shot gains whatever has its mark below the draw.
struct Forge {
    double draw;
    double faster, sharper, deeper = no_limit, split = no_limit;
};
// A draw of 18 makes a shot faster but not sharper. The marks are nested, so whatever is sharpened
// here gets the speed too, if it flies.
constexpr Forge smithy{.draw = 20, .faster = 16, .sharper = 19};
constexpr Forge bane{.draw = 30, .faster = 24, .sharper = 28, .deeper = 29};
constexpr Forge reactor{.draw = 30, .faster = 24, .sharper = 28, .deeper = 29, .split = 28};

constexpr double least_scale = 1.6;
constexpr int clocks[] = {0, 1};  // the alarms by which a shot lives

void speed_up(Game& g, Instance& shot) {
    shot.speed += 1;
    // Only clocks that run are lengthened: setting an idle one would start it.
    for (int clock : clocks)
        if (g.running(shot, clock)) g.set(shot, clock, g.left(shot, clock) + 1);
}

// It has half the time that is left on both clocks. Where one of them has none, it ends at once.
void copy_shot(Game& g, const Instance& shot) {
    Instance& copy = g.create(*shot.kind, shot.x, shot.y);
    hand_over(g, copy, {.LP = shot.LP, .PP = shot.PP, .leadpop = shot.leadpop, .camopop = shot.camopop});
    copy.target = shot.target;
    copy.value = shot.value;
    copy.range = shot.range;
    copy.angle = shot.angle;
    copy.direction = shot.direction + g.dice.between(-5, 5);
    copy.speed = shot.speed + g.dice.between(-3, 3);
    for (int clock : clocks) {
        if (!g.running(shot, clock) || g.left(shot, clock) < 2) return g.destroy(copy);
        g.set(copy, clock, g.left(shot, clock) / 2);
    }
}

void split(Game& g, Instance& shot) {
    if (g.is(shot, Control_Dart) || g.is(shot, Master_Dart)) return;
    if (g.count(Projectile) >= most_shots_to_split) return;
    // The copy is made first because it halves the clocks as they stand. With 10 frames left the
    // copy gets 5 and the shot keeps 8; the other way round the copy would get only 4.
    copy_shot(g, shot);
    for (int clock : clocks)
        if (g.running(shot, clock)) g.set(shot, clock, round_half_up(0.8 * g.left(shot, clock)));
}

void work_on(Game& g, Instance& shot, const Forge& forge) {
    shot.xscale = std::max(shot.xscale, least_scale);
    shot.yscale = std::max(shot.yscale, least_scale);
    const double draw = g.dice.below(forge.draw);
    const bool flies = shot.speed != 0;
    if (draw > forge.faster && flies) speed_up(g, shot);
    // The order decides what a copy inherits: the speed and frames just gained, but not the point
    // of PP or the damage that follow.
    if (draw > forge.split) split(g, shot);
    if (draw > forge.sharper) shot.PP += 1;
    if (draw > forge.deeper && flies)
        for (double* damage : {&shot.LP, &shot.shellpop, &shot.armourpop}) *damage += 1;
}

void work(Game& g, const Instance& village, const Forge& forge) {
    const Box walls = bounds(village);
    for (Instance& shot : g.all(Projectile)) {
        if (!gap_below(shot, walls, village.range)) continue;
        // A projectile without a ShotRow has no rules to ask, so it is passed over like one that
        // is not reachable.
        if (const ShotRow* rules = find_row<ShotRow>(shot); rules && rules->reachable)
            work_on(g, shot, forge);
    }
}

}  // namespace

void hammer_shots(Game& g, Instance& village) { work(g, village, smithy); }
void harden_shots(Game& g, Instance& village) { work(g, village, bane); }
void split_shots(Game& g, Instance& village) { work(g, village, reactor); }
