// The bosses and their henchmen by name.
#pragma once
#include "runtime/kind.h"

extern const Kind Bounty;  // the parent of every boss

extern const Kind Patrol_Flonk_Branch;
extern const Kind Spider_Flonk, Spider_Flonk_II;  // out of egg sacs
