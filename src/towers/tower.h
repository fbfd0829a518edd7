// A tier of a tower family is a row of numbers; the same few functions run them all.
#pragma once
#include "towers/ability.h"
#include "towers/attack.h"
#include "towers/upgrades.h"

struct TowerRow {
    Place place;
    Sprite sprite;
    double range = 105, camo = 0, lead = 0;  // its reach; which flonks it can tell and burst
    std::vector<Attack> attacks = {};
    Ability ability = {};
    std::vector<Upgrade> next = {};  // behind tier 2: path L, M, R and the special one
};

// A tower stands on a tile and may look larger than that; only the tile is its own.
Sprite tower_sprite(const char* name, int frames = 1);

extern const Kind Tower;  // the parent of every tier
Kind tower(const char* name, const TowerRow&, const Kind& parent = Tower);

// Events of a tower, for families that stand under another parent.
void begin_tower(Game&, Instance& tower);
void run_tower(Game&, Instance& tower);
void select_tower(Game&, Instance& tower);
void calm_down(Game&, Instance& tower);  // the end of a faster attackrate
