// How what the shop has sold gets onto the field: it follows the finger, and the nearest free place takes it
// when the finger lets go.
#pragma once
#include "core/game.h"

const Kind& ground_for(double choice);  // Block, Water_Place or Path

void begin_placing(Game&, double choice);
void put_back(Game&, Instance& any_button);
void drop_if_held(Game&, Instance& widget);  // the finger that has pressed it lets go
