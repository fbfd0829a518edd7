// Fruit and hearts: they tumble over the field and pay when they are touched.
#pragma once
#include "core/game.h"

extern const Kind Health_Heart, Divine_Heart;

struct Crop {  // own<Crop>(farm): what is ripe, and what ripens with every wave
    double bananas = 0, maxbananas = 0, hbananas = 0, maxhbananas = 0;
};

void drop(Game&, const Instance& from, const Kind& pickup, int number = 1);
void pay_for(Game&, const Kind& pickup, int number = 1);  // as if they had been picked up
