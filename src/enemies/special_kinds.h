// The special flonks and the minions of bosses by name. Their creator gives them a code, and minions a
// shield.
#pragma once
#include "runtime/kind.h"

// Ten layers, a pile of ashes, and ten layers again.
extern const Kind Rag_Flonk, Ash_Pile, Reincarnated_Flonk;
constexpr double rag_blimp_code = 300;  // sent with so many it is a blimp, and slow however few are left

// Leaves a Dust_Pile where he fell. One of his kind rises from it, in full armour.
extern const Kind Dust_Pile;
Instance& leave_dust(Game&, const Instance& fallen);

// Very fast ones.
extern const Kind Bomb_Flonk, Water_Flonk, Paint_Flonk_Branch;

// Nothing but a shield. The trojans bring their own; that of the void is also the strength of its shots.
extern const Kind Trojan_Flonk, Trojan_Blimp, Void_Flonk;

// They shoot at towers, and each holds the next.
extern const Kind Solar_Blimp, Solar_Ceramic, Solar_Flonk_Branch;
constexpr double solar_blimp_code = 2413;

// What bosses let fly.
extern const Kind Asteroid_Flonk, Sword_Flonk, Shield_Flonk, Winged_Flonk;
extern const Sprite Paladin_Sword_Spr, Paladin_Shield_Spr;
