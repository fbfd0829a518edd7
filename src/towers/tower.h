// A tier of a tower family is a row of numbers; the same few functions run them all.
#pragma once
#include "towers/ability.h"
#include "towers/attack.h"
#include "towers/upgrades.h"

extern const Kind Tower;  // the parent of every tier

// The row is all that a tier needs: the tier before offers it, and the career sells it, by its place.
struct TowerRow {
    const char* name;
    const Kind* parent = &Tower;  // a kind below Tower, where the tier answers an event in its own way
    Place place;
    double price = 0;                        // of the upgrade into it; 0: no upgrade leads here
    const char* picture = nullptr;           // by default it has the kind's name: Dart_Tank_Spr
    int frames = 1;                          // of the picture, which rests on the last
    double range = 105, camo = 0, lead = 0;  // its reach; which flonks it can tell and burst
    Attack attack = {};
    Volleys volley = {};
    std::vector<SideAttack> side_attacks = {};
    Ability ability = {};
    std::vector<Upgrade> becomes = {};  // only outside the families, where no place tells what follows
};

Kind tower(const TowerRow&);
inline const TowerRow& row_of(const Instance& tower) { return *tower.kind->tower; }

const Sprite& tower_sprite(const char* name, int frames = 1);
inline double frame_at_rest(const Instance& tower) { return row_of(tower).frames - 1; }

// Events of a tower, for families that stand under another parent.
void begin_tower(Game&, Instance& tower);
void run_tower(Game&, Instance& tower);
void select_tower(Game&, Instance& tower);
std::array<Event, 12> tower_alarms();

constexpr int calm_alarm = 10;
void hurry(Game&, Instance& tower, double attackrate, double frames);
void calm_down(Game&, Instance& tower);  // the hurry is over
