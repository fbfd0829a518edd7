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
extern const Kind Ceramic_Flonk_Branch, Brick_Flonk_Branch, Ceramic_Lag_Branch, Brick_Lag_Branch;
extern const Kind Mini_Zudo_Branch, Zudo_Branch, BFB_Branch, ZOMG_Branch, HTA_Branch, DDT_Branch, BRC_Branch;
extern const Kind Rocket_Blimp_Branch, Mega_BRC_Branch, Deadly_DDT_Branch, The_Party_Blimp_Branch;
extern const Kind LPZ_Branch, Storm_LPZ_Branch, Prismatic_HTA_Branch;

// Armour by grades: their layer code is a rank, not a colour.
extern const Kind Spectrum_Flonk_Branch, Planetarium_Flonk_Branch, Barrier_Flonk_Branch, Robo_Flonk_Branch;
extern const Kind Ninja_Flonk_Branch, Stuffed_Flonk_Branch;

// Guests that a high score brings.
extern const Kind obj_Lit_Zudo, obj_BAD, obj_ULO, obj_Love_Flonk, obj_Supra_Storm;

// Egg sacs.
extern const Kind Flonk_Sac, Speed_Sac;

// Free flyers, which no lane leads.
extern const Kind Floaty_Branch, Block_Branch, Satellite_Flonk_Branch, Comet_Flonk_Branch;

// What is left when the shield of an LPZ gives out.
extern const Kind Energy_Blast;

// What is seen and heard when something pops, and pays for it.
extern const Kind Pop_, Real_Pop_;
