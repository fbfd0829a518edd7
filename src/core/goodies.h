// Goodies: hats and faces that are worn, and guests that come when the score has grown far enough.
#pragma once
#include "core/game.h"

void scr_Monkey_Goodie_Off(Career&);  // takes off every hat
void scr_Flonk_Goodie_Off(Career&);   // and every face

void scr_Goodie_Use(Game&, Instance& sender);  // a step of the payout
