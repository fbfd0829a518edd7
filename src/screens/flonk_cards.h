// Flonks before they come: their picture, and the card that introduces a newcomer.
#pragma once
#include "runtime/canvas.h"

struct Group;

// The flonk that a wave names by these codes, as large as fits.
void draw_guest(Canvas&, double layer, double type, const Box&);
void draw_guest(Canvas&, const Group&, const Box&);
