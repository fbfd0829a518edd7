// Shields that travel the track with a flonk inside.
#pragma once
#include "core/game.h"

// Takes the shield off and lets the flonk inside go on in its place. Whatever breaks a shield calls this.
void release(Game&, Instance& wrapper);

// How the blimp of that code looks in a plain shield; nullptr: none fits around it.
const Sprite* shielded_blimp_look(double code);

// The picture of a super shield around that code, and its frame.
std::pair<const Sprite*, double> super_shield_look(double code);
