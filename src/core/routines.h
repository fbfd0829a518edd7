// Small routines that anybody may use.
#pragma once
#include "core/game.h"

#include <cmath>

// It sets out from the start of its lane, wherever the caller stands.
void Summon_Red(Game&, const Instance& caller);

// The highest layer code on the field. A `Snipe` is only meant for those who have it.
double biglayer(const Game&);

void jump_to(Instance&, Point);  // it is not seen on the way
void push_away(Game&, Instance&, Instance& from);

// The Create of those who only wait for their alarm 0.
template <int frames>
void wind_up(Game& g, Instance& it) {
    g.set(it, 0, frames);
}

// The oldest rules go by tables that know whole numbers of layers only.
inline bool whole_up_to(double LP, double most) { return LP >= 1 && LP <= most && LP == std::floor(LP); }

constexpr bool big_than_smal_than(double a, double lo, double hi) { return lo <= a && a < hi; }
