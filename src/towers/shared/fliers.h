// What all have in common that fly over the field on their own: planes, drones, a bird of fire, a storm.
#pragma once
#include "core/game.h"
#include "towers/kinds.h"

constexpr double in_the_air = -25;  // a depth

// The parent of drones and carrier planes: they are helped as turrets are, but no wall stops them.
extern const Kind Flying_Turret;

void face_ahead(Game&, Instance& flier);
void draw_flier(const Game&, const Instance& flier, Canvas&);

// The curve that ends where it began while `turned` goes from 0 to two pi.
Route closed_loop(const char* name, Point (*place)(double turned));

// A sweep begins beyond the left edge. Each pass goes back the way the last came, at a height of its own.
void begin_sweep(Instance& flier, double speed, double y);
void sweep_back(Instance& flier, double y);
