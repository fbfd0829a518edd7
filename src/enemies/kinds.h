// Every enemy of the game by name.
#pragma once
#include "runtime/kind.h"

// Colour layers.
extern const Kind Normal_Flonk_Branch, Lead_Flonk_Branch, Camo_Flonk_Branch, Camo_Lead_Flonk_Branch;
extern const Kind Regrow_Flonk_Branch, Bloom_Branch;
