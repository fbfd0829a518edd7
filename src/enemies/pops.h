// What is seen and heard when something pops. A moment later it pays experience and points.
#pragma once
#include "core/game.h"

#include <span>

extern const Sprite Pop_Spr;
Kind pop_kind(const char* name, const Sprite&, Event create, Event over);  // `over` is its alarm 0

void pop(Game&, const Instance& flonk);  // the loss of a layer
void pop_at(Game&, Point, std::uint32_t tint = 0xffffff);
int layers_popping(const Game&);  // in this moment
void clink(Game&);                // now and then, when something hard is hit

struct Debris {  // of a blimp
    int pieces = 0;
    double flies = 0;  // how much faster than the slowest the fastest piece can be
    double XP = 1;     // for each, at once
};
void debris_burst(Game&, const Instance& blimp, const Debris&);

// Where something popped in the frame before this one, for the towers that feed on it.
std::span<const Point> last_pops(const Game&);
