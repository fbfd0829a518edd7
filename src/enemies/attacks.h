// What enemies do to towers: the shots they fire and the flonks they throw.
#pragma once
#include "core/game.h"

struct Stunner {
    const Kind& shot;
    double reach, speed, potency;
};
// One shot at where the least stunned tower in reach stands now; nullptr when there is none.
Instance* shoot_at_tower(Game&, Instance& from, const Stunner&);

// So many shots evenly around, the whole ring turned by chance.
void shoot_all_round(Game&, const Instance& from, int number, const Kind& shot, double speed, double potency);

// Any tower of the field, by chance; nullptr when there is none.
const Instance* pick_any_tower(Game&, Instance& from);

struct Handful {  // of flonks that fly on by themselves
    int number = 1;
    double code, shield = 0;
    double speed, slower = 0, faster = 0;  // up to so much, by chance
    double astray = 0;                     // degrees to either side
};
void throw_at_tower(Game&, Instance& from, const Kind&, std::initializer_list<Handful>);

struct Wreath {  // of such flonks
    int number;
    double apart = 360.0 / number;  // degrees; less leaves a gap
    double code = 10, shield = 0;
    double speed = 1;
    double turned = 0;  // and by chance up to one place further
    bool tattered = false;
    const Sprite* sprite = nullptr;  // in place of their own
};
void let_fly_all_round(Game&, const Instance& from, const Kind&, const Wreath&);

// One such flonk, still at rest.
Instance& let_fly(Game&, const Instance& from, const Kind&, double code, double shield);
