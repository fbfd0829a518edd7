// How the farms of the special path turn pops and passing flonks into bananas.
#pragma once
#include "core/game.h"

void forget_harvest(Instance& farm);
void bear_fruit(Game&, Instance& farm);      // in every frame: a banana, if enough has been gathered
void harvest_pops(Game&, Instance& farm);    // the same, and a point if anything has popped nearby
void harvest_flonks(Game&, Instance& farm);  // points for each in range; the smell lures more of them
