// How towers and flonks are drawn: the sprite, then what they wear and what clings to them.
#pragma once
#include "core/game.h"

void draw_tower(const Game&, const Instance& tower, Canvas&);
void draw_thrower(const Game&, const Instance& tower, Canvas&);  // whose body goes with the arm
void draw_flonk(const Game&, const Instance& flonk, Canvas&);
void draw_shot(const Game&, const Instance& shot, Canvas&);
