// What all have in common that fly over the field on their own: planes, drones, a bird of fire, a storm.
#pragma once
#include "towers/shared/manners.h"
#include "towers/guns.h"
#include "towers/kinds.h"

constexpr double in_the_air = -25;  // a depth

// They shoot at whoever is furthest along, and look where they fly.
constexpr Manner in_flight{.look = whoever_is_near, .gate = StunGate::zero_or_less, .faces = nullptr};

void face_ahead(Game&, Instance& flier);
void draw_flier(const Game&, const Instance& flier, Canvas&);

// The curve that ends where it began while `turned` goes from 0 to two pi.
Route closed_loop(const char* name, Point (*place)(double turned));

// A sweep begins beyond the left edge. Each pass goes back the way the last came, at a height of its own.
void begin_sweep(Instance& flier, double speed, double y);
void sweep_back(Instance& flier, double y);
