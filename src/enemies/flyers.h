// Flonks that fly free: thrown by others, they cross the field by rules of their own and vanish in time.
#pragma once
#include "core/game.h"

void drift(Instance& flonk);  // slows down to a crawl
void bounce_off(Game&, Instance& flonk, Instance& wall);
void expire_soon(Game&, Instance& flonk);
void vanish(Game&, Instance& flonk);
