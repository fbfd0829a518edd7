// Corrosion and radiation, which eat a flonk away, and the glue that brings them.
#pragma once
#include "core/status.h"

struct Period {  // from tick to tick at strength 1; a stronger one ticks that much faster
    double frames = 60;
    enum { exact, nearest_frame, next_frame } rounded = exact;
};

// Glue on armour and shells takes nothing off them. True when it has taken hold.
bool take_glue(Game&, Instance& flonk, const Instance& glob);
void take_corrosion(Game&, Instance& flonk, const Instance& glob, const Period& first = {});
void restart_corrosion(Game&, Instance& flonk, const Period& first = {});

// What each alarm asks first: true when the illness is strong enough to tick, and then it ticks again.
bool corrosion_ticks(Game&, Instance& flonk, const Period&, double above = 0);
bool radiation_ticks(Game&, Instance& flonk, double frames = 30);

void watch_for_radiation(Game&, Instance& newborn);
void flare(Game&, const Instance& flonk, double one_in = 3);  // strong radiation hurts the neighbours too
