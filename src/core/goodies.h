// Goodies: hats and faces that are worn, a piggy bank, and guests that come when the score has grown far
// enough.
#pragma once
#include "core/game.h"

namespace goodie {  // those that are not worn, by their number in the career
constexpr int love = 11, piggy_bank = 12, storm = 15;
}

void scr_Monkey_Goodie_Off(Career&);  // takes off every hat
void scr_Flonk_Goodie_Off(Career&);   // and every face

void bring_piggy_bank(Game&);  // into a run that begins, if the player uses it

void scr_Goodie_Use(Game&, Instance& sender);  // a step of the payout
