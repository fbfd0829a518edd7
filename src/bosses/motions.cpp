/*
 * Moves bosses about by a set of small handlers that are put together into a Motion or called from
 * a boss's own code. Those for crossing the field work in a chain: each sets the alarm that leads
 * to the next, so a handler which fails to set one ends the to and fro. Along a lane the path does
 * the work and only speed and laps are looked after. A detour changes the lanes for new flonks and
 * is watched by an object of its own until the field is empty.
 */
#include "bosses/motions.h"

#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/lanes.h"
#include "enemies/flyers.h"
#include "projectiles/shared.h"
#include "tracks/track.h"

namespace {

// It stays until the last flonk has left, since one on a strange lane would hold its wave open for ever.
void watch_detour(Game& g, Instance& detour) {
    sweep_lane_ends(g, detour);
    if (g.count(Misleader) > 0) return;
    // Reached once no Misleader is left. New flonks take the usual lanes again, while the detour
    // waits for those still on strange ones.
    take_lanes_from(g, g.track);
    if (g.count(Flonk) == 0) g.destroy(detour);
}

const Kind Detour{.name = "Detour", .end_step = watch_detour};

constexpr double to_the_stop = 550;  // pixels from the turn

void face_about(Game& g, Instance& boss, double speed, const Heights& heights) {
    jump_to(boss, {boss.x, heights.top + g.dice.below(heights.span)});
    // Swaps 0 and 180, the two directions a crossing knows.
    boss.direction = 180 - boss.direction;
    // An alarm rings up to a frame late. Without this each crossing would end a little further aside.
    boss.x += (boss.direction == 0 ? 1 : -1) * g.overdue() * (boss.speed + speed);
    // Has to follow the correction, which needs the old speed for the way overshot and the new one
    // for the way back already due. Half a frame late, from 3 to 2, makes 2.5 pixels.
    boss.speed = speed;
}

}  // namespace

const Kind Misleader{.name = "Misleader"};

void take_lane(Game& g, Instance& boss) { scr_Flonk_Paths(g, boss); }

void keep_pace(Game&, Instance& boss) { boss.path_speed = boss.fast; }

void keep_lapping(Game& g, Instance& boss) {
    keep_pace(g, boss);
    if (boss.progress >= 0.999) start_lap(g, boss);
}

void start_lap(Game& g, Instance& boss) {
    if (!boss.move) return;
    // Kept across follow and put back, so a boss that flies beside its lane does so in the next
    // lap too.
    const Point beside_lane{boss.offset_x, boss.offset_y};
    g.follow(boss, *boss.move, boss.path_speed, boss.at_end);
    boss.offset_x = beside_lane.x;
    boss.offset_y = beside_lane.y;
}

void go_round(Game& g, Instance& boss, const Route& closed) {
    // Only the address is kept, so the route must outlive the boss.
    boss.move = &closed;
    g.follow(boss, closed, boss.fast, AtEnd::restart);
}

void enter_from_the_left(Game& g, Instance& boss, double speed) {
    jump_to(boss, {-45, 64});
    boss.direction = 0;
    boss.speed = speed;
    g.set(boss, turning, crossing / speed);
}

void turn_round(Game& g, Instance& boss, double speed) {
    face_about(g, boss, speed, {.top = 32, .span = 448});
    g.set(boss, turning, crossing / speed);
}

void enter_without_stop(Game& g, Instance& boss, double speed) {
    enter_from_the_left(g, boss, speed);
    // Replaces the alarm just set. Turning after 1100 pixels instead of 1200 puts the later stops
    // near the middle.
    g.set(boss, turning, 2 * to_the_stop / speed);
}

void turn_for_a_stop(Game& g, Instance& boss, double faster, const Heights& heights) {
    face_about(g, boss, boss.fast, heights);
    g.set(boss, stopping, to_the_stop / boss.speed);
    // Raised after the alarm is set, so it counts from leave_stop on. From 4 with 1 more, the stop
    // comes after 550 / 4 = 137.5 frames and the next turn 650 / 5 = 130 frames after leaving.
    boss.fast += faster;
}

void leave_stop(Game& g, Instance& boss) {
    boss.speed = boss.fast;
    g.set(boss, turning, (crossing - to_the_stop) / boss.speed);
}

void creep_to_exit(Game& g, Instance& boss) {
    if (const Instance* end = g.first(End)) g.head_for(boss, end->x, end->y, boss.fast);
    boss.progress = nearness_to_end(g, boss);
}

void put_at_exit(Game& g, Instance& flonk) {
    if (const Instance* end = g.first(End)) jump_to(flonk, {end->x, end->y});
}

void hound_pointer(Game& g, Instance& boss) {
    const Point to = g.field_pointer;
    // Never goes further than the pointer, so a boss that has reached it does not shoot past and
    // tremble.
    g.head_for(boss, to.x, to.y, std::min(boss.fast, std::hypot(to.x - boss.x, to.y - boss.y)));
}

void appear_in(Game& g, Instance& boss, const Box& area) {
    jump_to(boss, {area.x + g.dice.below(area.width), area.y + g.dice.below(area.height)});
    boss.speed = 0;
}

void mislead(Game& g) {
    // Tracks are numbered from 1, and the current one may be drawn too.
    take_lanes_from(g, 1 + g.dice.whole_below(static_cast<int>(tracks().size())));
    if (g.count(Detour) == 0) g.create(Detour, 0, 0);
}

void sweep_lane_ends(Game& g, Instance&) {
    // Leaves out flonks without a path and those with a route.
    for (Instance& flonk : g.all(Flonk))
        if (flonk.move && !flonk.route && flonk.progress >= 1) put_at_exit(g, flonk);
}
