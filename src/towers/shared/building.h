// What farms, villages and airfields share: they never turn.
#pragma once
#include "core/stock.h"
#include "towers/tower.h"

// Its front is turned to the player, however it has come to stand there.
inline void begin_building(Game& g, Instance& building) {
    begin_tower(g, building);
    building.angle = at_the_player;
}
