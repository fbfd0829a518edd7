// Who has cost a run its lives. A defeat is explained by it.
#pragma once
#include "core/game.h"

struct Intruder {  // a sort of enemy
    const Kind* kind;
    double layer;
    const Sprite* sprite;  // as the last one was seen
    double frame;
    bool camo, lead;
    double lives;
};
std::vector<Intruder> intruders(const Game&);            // until the run was lost, the worst first
void blame(Game&, const Instance& enemy, double lives);  // that it has taken
