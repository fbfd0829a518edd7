// All that the balance player does to a game. It goes the player's way: the shop may refuse, a tile takes the
// price, an upgrade is a request that the tower serves or drops.
#pragma once
#include "core/game.h"
#include "tracks/track.h"

inline Point middle_of(Point tile) { return {tile.x + tile_size / 2, tile.y + tile_size / 2}; }

void pass_frame(Game&);

Instance* place_tower(Game&, Family, Instance& tile);  // nullptr: refused
bool upgrade_tower(Game&, Instance& tower, const Kind& into);

// Sets off every ability that is ready and has somebody in reach, and points at the foremost flonk.
void use_abilities(Game&);
