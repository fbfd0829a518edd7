// What wave senders put on the track. A flonk is named by its layer code and its type code.
#pragma once
#include "core/game.h"

struct Spawn {
    double layer, type = 0, pool = 0;
};

void emit(Game&, Instance& sender, const Spawn&);
