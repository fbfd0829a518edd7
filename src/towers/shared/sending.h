// What a tower sends out of itself and then leaves alone: a unit, a marker, a thing for the player to place.
#pragma once
#include "core/game.h"

// It appears where the tower stands, and aims as the tower does.
Instance& send_out(Game&, const Instance& tower, const Kind&);

template <const Kind& kind>
void sends_out(Game& g, Instance& tower) {
    send_out(g, tower, kind);
}

// --- units that are thrown in any direction, and slide to a stop

constexpr double underfoot = 1;  // their depth: they never hide a tower

struct Toss {
    const Kind* unit;
    double slowest = 10, fastest = 30;
    double friction = 4;
};
Instance& throw_unit(Game&, const Instance& thrower, const Toss&);

template <const Toss& toss>
void throws(Game& g, Instance& thrower) {
    throw_unit(g, thrower, toss);
}
