// Guests that come when the score has grown far enough.
#pragma once
#include "core/game.h"

void scr_Goodie_Use(Game&, Instance&);  // a step of the payout
