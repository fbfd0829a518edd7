// What farms, villages and agents share: they stand still and keep their own time.
#pragma once
#include "core/stock.h"
#include "towers/tower.h"

// For what is done by the clock alone: no enemy, no hurry and no stun has a say in it.
constexpr Manner like_clockwork{
    .look = without_looking, .fixed = true, .gate = StunGate::any, .faces = nullptr};

// Its front is turned to the player, however it has come to stand there.
inline void begin_building(Game& g, Instance& building) {
    begin_tower(g, building);
    building.angle = at_the_player;
}
