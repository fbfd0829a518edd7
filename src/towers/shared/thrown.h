// Units that a tower throws out of itself. They slide to a stop, and belong to nobody.
#pragma once
#include "towers/guns.h"

constexpr double underfoot = 1;  // their depth: they never hide a tower

struct Toss {
    const Kind* unit;
    double slowest = 10, fastest = 30;
    double friction = 4;
};

// In any direction. It aims as its thrower does.
Instance& throw_unit(Game&, const Instance& thrower, const Toss&);

template <const Toss& toss>
void throws(Game& g, Instance& thrower) {
    throw_unit(g, thrower, toss);
}

// For what is done on time, with or without enemies, unless a stun holds it back.
constexpr Manner on_time{.look = without_looking, .gate = StunGate::zero_or_less, .faces = nullptr};
