/*
 * Fills in the volleys for slashes and heaps, and creates strikes at a given point. Where the
 * player aims, a Dart_Bombardment that carries the tower's id in `value` is sent out first; an
 * aimed ability does this when it is announced and strikes after its delay.
 */
#include "towers/shared/shots.h"

#include "core/marks.h"
#include "core/throws.h"
#include "towers/shared/sending.h"

Volley slash(const Slash& it) {
    return {.shot = &it.blade,
            .speed = 4,
            .LP = it.LP,
            .PP = it.PP,
            .lifetime = 5,
            .spread = {it.from},
            .scale = it.scale,
            .every = it.every};
}

Volley heap(const Kind& pile, double PP, double lifetime) {
    return {.shot = &pile, .speed = 13, .PP = PP, .lifetime = lifetime};
}

Instance& strike(Game& g, const Strike& it, Point at) {
    Instance& shot = g.create(*it.kind, at.x, at.y);
    hand_over(g, shot, {.LP = it.LP, .PP = it.PP, .leadpop = 1, .camopop = 1, .lifetime = it.lifetime});
    if (it.scale > 0) shot.xscale = shot.yscale = it.scale;
    return shot;
}

static void ask_for_a_place(Game& g, const Instance& tower) {
    send_out(g, tower, Dart_Bombardment).value = tower.id;
}

void strike_by_marker(Game& g, const Instance& tower, const Strike& it) {
    ask_for_a_place(g, tower);
    strike(g, it, {tower.x, tower.y});
}

// What it has of `lasts` already begins with the first strike.
Ability aimed(Ability it, double frames, Event strikes) {
    it.delay = frames;
    // With `lasts` at 100 and 60 frames of aiming it becomes 160.
    it.lasts += frames;
    it.announce = [](Game& g, Instance& tower) { ask_for_a_place(g, tower); };
    it.act = strikes;
    return it;
}

// The scatter is not centred: its middle lies 4 below the mark's own value in both x and y.
Point near_the_mark(Game& g, Point mark) {
    return {mark.x + g.dice.between(-14, 6), mark.y + g.dice.between(-14, 6)};
}
