// Rings of shots that fly out of a flonk.
#pragma once
#include "core/game.h"

void ice_shards_scr(Game&, Instance& frozen);    // when it shatters
void ice_shards_scr_II(Game&, Instance& blimp);  // in an ice storm
void loopy_scr(Game&, Instance& blimp);          // in a helium haze
