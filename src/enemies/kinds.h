// Every enemy of the game by name.
#pragma once
#include "runtime/kind.h"

// Colour layers.
extern const Kind Normal_Flonk_Branch, Lead_Flonk_Branch, Camo_Flonk_Branch, Camo_Lead_Flonk_Branch;
extern const Kind Regrow_Flonk_Branch, Bloom_Branch;

// Shields with a flonk inside.
extern const Kind Shielded_Flonk_Branch, Super_Shielded_Flonk_Branch, Regen_Shield_Branch,
    Static_Flonk_Branch;

// Armour and blimps.
extern const Kind Ceramic_Flonk_Branch, Brick_Flonk_Branch;
extern const Kind Mini_Zudo_Branch, Zudo_Branch, BFB_Branch, ZOMG_Branch, HTA_Branch, DDT_Branch, BRC_Branch;

// What is seen and heard when something pops, and pays for it.
extern const Kind Pop_, Real_Pop_, Harmless_Pop, Red_Blue_pop, RedBlue_Flonk;
