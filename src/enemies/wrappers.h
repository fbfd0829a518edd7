// Shields that travel the track with a flonk inside.
#pragma once
#include "core/game.h"

// Takes the shield off and lets the flonk inside go on in its place. Whatever breaks a shield calls this.
void release(Game&, Instance& wrapper);

double shield_cap(const Game&, double inner_code, double strength = 1);
