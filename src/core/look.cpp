#include "core/look.h"

#include "runtime/canvas.h"

void draw_tower(const Game&, const Instance& tower, Canvas& canvas) { canvas.instance(tower); }
void draw_flonk(const Game&, const Instance& flonk, Canvas& canvas) { canvas.instance(flonk); }
