// While a boss is about, the towers that are best against him are told to aim at him.
#pragma once
#include "ground.h"

// One order, if one is due. `focus`: the part of his towers that may leave the flonks to the others.
void direct_the_hunt(Game&, const Ground&, double focus);
