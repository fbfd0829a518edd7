// Flonks before they come: their picture, and the card that introduces a newcomer.
#pragma once
#include "runtime/canvas.h"

// The flonk that a wave names by these codes, as large as fits.
void draw_guest(Canvas&, double layer, double type, const Box&);
