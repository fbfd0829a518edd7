// The bar over a large flonk that tells how much of it is left. One that is unhurt has none.
#pragma once
#include "runtime/canvas.h"

struct Game;

// The bar alone, with the share that is left.
void draw_gauge(const Instance& flonk, Canvas&, double left, bool shield = false);

// Each draws the flonk and its bar.
void draw_with_shield(const Game&, const Instance& flonk, Canvas&);
void draw_with_armour(const Game&, const Instance& flonk, Canvas&);
void draw_with_shell(const Game&, const Instance& flonk, Canvas&);
void draw_with_hitpoints(const Game&, const Instance& flonk, Canvas&);
