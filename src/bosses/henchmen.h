// What bosses of several families make.
#pragma once
#include "core/game.h"

struct Sparks {
    double fewest, more;  // up to so many more, by chance
    std::uint32_t colour;
    double faster;  // than the slowest
};
void scatter_sparks(Game&, Point, const Sparks&);

// A guard that falls from the top of the field and eats the shots it meets.
Instance& drop_guard(Game&, double scale);

// The contact of such guards: only what is huge, or pierces almost without end, gets past.
void eat_shot(Game&, Instance& guard, Instance& shot);
