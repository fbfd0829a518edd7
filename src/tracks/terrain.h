// The land that a track's path is laid on: its soil, its waters, its cliffs and its chasms.
#pragma once
#include "tracks/themes.h"

void draw_soil(Sheet&, const Track&, Dice&);    // with its patches
void draw_relief(Sheet&, const Track&, Dice&);  // water and solid ground
