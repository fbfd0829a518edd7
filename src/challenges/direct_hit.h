// What the gunner of the sniper's room does to his target: no shot flies, and none is remembered.
#pragma once
#include "core/game.h"

void direct_hit(Game&, Instance& flonk);
