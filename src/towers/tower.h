// A tier of a tower family is a row of numbers; the same few functions run them all.
#pragma once
#include "towers/ability.h"
#include "towers/attack.h"
#include "towers/upgrades.h"

extern const Kind Tower;  // the parent of every tier

struct TowerRow {
    const char* name;
    const Kind* parent = &Tower;
    Place place;
    const char* picture = nullptr;           // by default it has the kind's name: Juggernaut_Spr
    int frames = 1, rest = 0;                // of the picture, and on which it rests
    double range = 105, camo = 0, lead = 0;  // its reach; which flonks it can tell and burst
    Attack attack = {};
    Volleys volley = {};
    Attack attack_2 = {};  // beside the first, in its own time
    Volleys volley_2 = {};
    Ability ability = {};
    std::vector<Upgrade> next = {};  // behind tier 2: path L, M, R and the special one
};

Kind tower(const TowerRow&);

const Sprite& tower_sprite(const char* name, int frames = 1);

// Events of a tower, for families that stand under another parent.
void begin_tower(Game&, Instance& tower);
void run_tower(Game&, Instance& tower);
void select_tower(Game&, Instance& tower);
std::array<Event, 12> tower_alarms();

void hurry(Game&, Instance& tower, double attackrate, double frames);
void calm_down(Game&, Instance& tower);  // the hurry is over
