// The ring in which eight saucers fly apart.
#pragma once
#include "runtime/kind.h"

struct RingPlace {
    const Kind* saucer;
    double direction, speed;
};

// The quick ones take the diagonals, the slow ones the places between them.
std::vector<RingPlace> saucer_ring(const Kind& quick, const Kind& slow);
