// What farms, villages and airfields share: they never turn.
#pragma once
#include "core/stock.h"
#include "towers/tower.h"

constexpr double fort_lives = 200;  // for as long as the fort stands, or what it has grown into

// It is no Land_Tower, and every tier of its family counts as the first. All of them see camouflage.
inline void count_as(TowerRow& row, const Kind& first) {
    std::erase(row.groups, &Land_Tower);
    if (row.place.tier > 0) row.groups.push_back(&first);
    row.camo = 1;
}

// Its front is turned to the player, however it has come to stand there.
inline void begin_building(Game& g, Instance& building) {
    begin_tower(g, building);
    building.angle = at_the_player;
}
