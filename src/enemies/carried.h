// A flonk that a tower has lifted off the track. It flies to its holder, loses layers there, waits a second,
// flies back and goes on from where it was.
#pragma once
#include "core/game.h"

extern const Kind Chipper_Flonk_Branch;

// Whatever its holder can swallow: no boss, and no blimp before it has set out.
bool can_be_grabbed(const Instance& flonk);

// Puts a carried flonk in its place. `pophit` is what the holder takes beyond one layer. Who cannot be
// grabbed stays as he is: nullptr.
Instance* grab(Game&, Instance& flonk, const Instance& holder, double speed, double pophit);
