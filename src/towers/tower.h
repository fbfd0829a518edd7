// A tier of a tower family is a row of numbers; the same few functions run them all.
#pragma once
#include "core/kinds.h"
#include "core/towers.h"
#include "towers/ability.h"
#include "towers/guns.h"
#include "towers/upgrades.h"

#include <string>

extern const Kind Tower;          // the parent of every tier
extern const Kind Never_Settles;  // and of those who keep the discounts of villages when they end or change

struct Owned {  // a unit or a marker that comes and goes with its tier; its `value` names the tower
    const Kind* kind;
    Point beside = {};    // where it appears
    bool brought = true;  // false: the tier makes it when it needs it
};

// The row is all that a tier needs: the tier before offers it, and the career sells it, by its place.
struct TowerRow {
    const char* name;
    const Kind* parent = &Tower;  // a kind below Tower, where the tier answers an event in its own way
    std::vector<const Kind*> groups = {&Land_Tower};  // what can happen to it
    Place place;
    double price = 0;                        // of the upgrade into it; 0: no upgrade leads here
    const char* picture = nullptr;           // by default it has the kind's name: Dart_Tank_Spr
    int frames = 1;                          // of the picture, which rests on the last
    const Sprite* sprite = nullptr;          // in place of both, for one that is larger than a tile
    double range = 105, camo = 0, lead = 0;  // its reach; which flonks it can tell and burst
    Guns guns = {};
    bool hits_camo = false, hits_lead = false;  // by what no gun of its row shoots: its signs tell of it
    Ability ability = {};
    std::vector<Owned> owns = {};
    Event born = nullptr, every_frame = nullptr,
          ends = nullptr;  // besides what every tier does; also by upgrade
    Drawing draw = nullptr;
    std::vector<Upgrade> becomes = {};  // only outside the families, where no place tells what follows
};

Kind tower(const TowerRow&);
inline const TowerRow& tier_of(const Instance& tower) { return row_of<TowerRow>(tower); }
inline const TowerRow& tier_of(const Kind& tower) { return *find_row<TowerRow>(tower); }

Instance* owned_by(const Game&, const Instance& tower, const Kind&);  // the first; nullptr: it has none

const Sprite& tower_sprite(const char* name, int frames = 1);
inline double frame_at_rest(const Instance& tower) { return tier_of(tower).frames - 1; }

std::vector<std::string> tower_faults();  // of tiers and units: whose row it is, and what is wrong with it

// Events of a tower, for parents that add to them.
void begin_tower(Game&, Instance& tower);
void run_tower(Game&, Instance& tower);
void select_tower(Game&, Instance& tower);
