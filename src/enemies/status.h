// What clings to a flonk, glue, corrosion, radiation and frost: how it takes hold, is passed on and ends.
#pragma once
#include "core/game.h"

// A child's share of its parent: its codes, the shots already counted and the illnesses. With `all`, it stays
// frozen and glued too.
void inherit(Game&, const Instance& parent, Instance& child, bool all);

// Glue on armour and shells takes nothing off them. True when it has taken hold.
bool take_glue(Instance& flonk, const Instance& glob);
void take_corrosion(Game&, Instance& flonk, const Instance& glob);

constexpr double stops_blimps = 1.1;  // the only stun and distraction that shells and shields feel

// How fast a flonk in armour goes that would go at `fast`, and at these speeds when stunned and distracted.
double pace(const Instance& flonk, double fast, double stunned, double distracted);

void explode(Game&, const Instance& flonk);  // as the radiant do now and then

// The alarms that end a status: 6, 8 and 9.
void thaw(Game&, Instance&);
void wake(Game&, Instance&);
void turn_back(Game&, Instance&);
