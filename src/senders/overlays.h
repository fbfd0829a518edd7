// What two encounters lay over their field.
#pragma once
#include "core/game.h"

void darken(Game&, Instance& sender);

// For as long as this sender has the run, every flonk wears a face, and a crowd of them costs lives.
void let_the_crowd_jeer(Game&, Instance& sender);
