// What the villages of the special path do, frame by frame, to the shots that pass them.
#pragma once
#include "core/game.h"

void hammer_shots(Game&, Instance& village);  // larger, and by chance faster and sharper
void harden_shots(Game&, Instance& village);  // now and then deeper too
void split_shots(Game&, Instance& village);   // and some become two

constexpr int most_shots_to_split = 600;  // copies are copied again: with so many on the field none is made
