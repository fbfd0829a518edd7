// A worm is a chain of segments that follow each other and share their hit points.
#pragma once
#include "bosses/kinds.h"
#include "core/game.h"

struct Worm {
    const Kind* kind;
    int segments;
    double pool;     // whatever the run's toughness. What is left of an older worm draws on it too
    double spacing;  // frames
};

constexpr Worm plain_worm{&Worm_Flonk, 80, 9500, 2};
constexpr Worm jumbo_worm{&Jumbo_Worm_Flonk, 65, 27000, 4};
constexpr Worm lead_worm{&Lead_Worm_Flonk, 80, 10500, 2};
constexpr Worm lumbo_worm{&Lumbo_Worm_Flonk, 65, 30000, 4};
constexpr Worm titanium_worm{&Titanium_Worm_Flonk, 60, 35000, 5};

void send_worm(Game&, const Worm&, double delay = 1);  // frames until its head appears
void dig_den(Game&);  // for their hit points; the first worm that finds none digs it
