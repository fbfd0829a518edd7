// Signposts on the ground, which led flonks before there were lanes.
#pragma once
#include "runtime/kind.h"

extern const Kind FlonkPath;              // the guide line between them
extern const Kind Up, Down, Left, Right;  // go that way
extern const Kind Warp1, Conveyor;
extern const Kind Marker_Flonk;    // the parent of those who follow them
extern const Kind Funds_Checkers;  // counts their ends for the cobra that it stands beside
