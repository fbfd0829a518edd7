/*
 * Creates units at a tower's position with its targeting mode; throwing builds on that and adds a
 * random direction, a random speed and friction.
 */
#include "towers/shared/sending.h"

Instance& send_out(Game& g, const Instance& tower, const Kind& kind) {
    Instance& sent = g.create(kind, tower.x, tower.y);
    sent.targeting_mode = tower.targeting_mode;
    return sent;
}

Instance& throw_unit(Game& g, const Instance& thrower, const Toss& toss) {
    Instance& unit = send_out(g, thrower, *toss.unit);
    unit.direction = g.dice.below(360);
    unit.speed = g.dice.between(toss.slowest, toss.fastest);
    unit.friction = toss.friction;
    return unit;
}
