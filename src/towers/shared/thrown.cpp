/*
 * Creates a unit at its thrower with the same targeting mode, a random direction and speed, and
 * friction.
 */
#include "towers/shared/thrown.h"

Instance& throw_unit(Game& g, const Instance& thrower, const Toss& toss) {
    Instance& unit = g.create(*toss.unit, thrower.x, thrower.y);
    unit.targeting_mode = thrower.targeting_mode;
    unit.direction = g.dice.below(360);
    unit.speed = g.dice.between(toss.slowest, toss.fastest);
    unit.friction = toss.friction;
    return unit;
}
