// A worm is a chain of segments that follow each other and share their hit points.
#pragma once
#include "core/game.h"

struct Worm {
    const Kind* kind;
    int segments;
    double pool;       // whatever the run's toughness. What is left of an older worm draws on it too
    double spacing;    // frames
    double delay = 1;  // until its head appears
};
void send_worm(Game&, const Worm&);
