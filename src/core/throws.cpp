/*
 * Makes shots and gives them load, way and lifetime. `throw_shots` works out the directions of a
 * burst, and `throw_one` creates each shot, loads it, sends it off and lets the throw's own
 * routine have the last word. The three small functions can also be used alone on a shot that
 * exists already.
 */
#include "core/throws.h"

#include <algorithm>

namespace {

Payload payload_of(const Instance& thrower, const Throw& it) {
    // The thrower's `leadpop` and `camopop` can only be raised by the throw, while its LP and PP
    // are replaced by any value other than 0.
    return {.LP = it.LP == 0 ? thrower.LP : it.LP,
            .PP = it.PP == 0 ? thrower.PP : it.PP,
            .leadpop = std::max(thrower.leadpop, it.leadpop),
            .camopop = std::max(thrower.camopop, it.camopop),
            .lifetime = it.lifetime};
}

void throw_one(Game& g, Instance& thrower, const Throw& it, double direction) {
    Instance& shot = g.create(*it.kind, thrower.x, thrower.y);
    if (!it.as_it_is) hand_over(g, shot, payload_of(thrower, it));
    if (it.speed > 0) send_off(shot, direction + g.dice.between(-it.spread, it.spread), it.speed);
    if (it.scale > 0) shot.xscale = shot.yscale = it.scale;
    // Comes last, so that it can overrule load, speed and scale.
    if (it.also) it.also(g, thrower, shot);
}

}  // namespace

void hand_over(Game& g, Instance& shot, const Payload& payload) {
    shot.LP = payload.LP;
    shot.PP = payload.PP;
    shot.leadpop = payload.leadpop;
    shot.camopop = payload.camopop;
    if (payload.lifetime > 0) let_live(g, shot, payload.lifetime);
}

void let_live(Game& g, Instance& shot, double frames) {
    shot.range = frames;
    // The shot's kind needs a Carrier row to know which alarm ends it; `send_off` manages without
    // one.
    g.set(shot, row_of<Carrier>(shot).timer, frames);
}

void send_off(Instance& shot, double direction, double speed) {
    shot.speed = speed;
    shot.direction = direction;
    const Carrier* carrier = find_row<Carrier>(shot);
    if (!carrier || carrier->faces_ahead) shot.angle = direction;
}

void throw_shots(Game& g, Instance& thrower, const Throws& throws) {
    if (throws.empty()) return;
    double chance = g.dice.below(1);  // the rings of one burst are turned alike
    for (const Throw& it : throws) {
        // Eight shots with no `apart` stand 45 degrees from each other. From `chance`, a draw of
        // 0.5 turns the whole ring by 22.5.
        double apart = it.apart == 0 ? 360.0 / it.number : it.apart;
        double start = it.from == Throw::ahead    ? thrower.direction
                       : it.from == Throw::chance ? apart * chance
                                                  : 0;
        for (int n = 0; n < it.number; n++) throw_one(g, thrower, it, start + it.first + n * apart);
    }
}
