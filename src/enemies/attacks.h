// What enemies do to towers: the shots they fire and the flonks they throw.
#pragma once
#include "core/game.h"

// A shot at where the tower stands now.
Instance& shoot_at(Game&, const Instance& from, const Instance& tower, const Kind& shot, double speed,
                   double potency);

struct Volley {  // flonks that fly on by themselves
    int number = 1;
    double code, shield = 0;
    double speed, slower = 0, faster = 0;  // up to so much, by chance
    double astray = 0;                     // degrees to either side
};
void throw_at(Game&, const Instance& from, const Instance& tower, const Kind&, const Volley&);
