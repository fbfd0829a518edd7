// Fruit and hearts: they tumble over the field and pay when they are touched.
#pragma once
#include "core/game.h"

extern const Kind Health_Heart, Divine_Heart;
extern const Kind Fruit;  // the group of all bananas

struct Crop {  // own<Crop>(farm)
    const Kind* fruit = nullptr;
    int bananas = 0, maxbananas = 0;  // what is ripe, and what ripens with every wave
};

void drop(Game&, const Instance& from, const Kind& pickup, int number = 1);
void pay_for(Game&, const Kind& pickup, int number = 1);  // as if they had been picked up
double money_of(const Kind& pickup);
void pick_up(Game&, Instance& pickup);
