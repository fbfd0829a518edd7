// Shots that fly out of a flonk.
#pragma once
#include "core/game.h"

void ice_shards_scr(Game&, Instance& frozen);    // when it shatters
void ice_shards_scr_II(Game&, Instance& blimp);  // in an ice storm
void loopy_scr(Game&, Instance& blimp);          // in a helium haze

// A single Loopy_Flonk, off in any direction.
void make_loopy(Game&, const Instance& flonk, double LP, double PP);
