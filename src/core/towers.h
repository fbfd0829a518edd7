// What all towers share: their default state and the selection.
#pragma once
#include "core/game.h"

void scr_tower_setup(Game&, Instance& tower);  // the state in which every tier begins
void scr_towernot(Game&);                      // nobody is selected any more
const FamilyRow* family_for(double choice);    // nullptr: what the player holds is no tower of a family
void close_upgrade_sign(Game&);
void clear_tiles(Game&);  // tiles no longer offer themselves for placing

// A hurry ends by itself, and gives the tower its own picture back.
constexpr int calm_alarm = 10;
void hurry(Game&, Instance& tower, double attackrate, double frames);
void calm_down(Game&, Instance& tower);

void gain_level(Game&, Instance& agent);  // with every wave that is paid

// Rangers train the dart monkeys around them: those cost so much less.
constexpr double training = 100;
bool trained_by_rangers(const Game&, const Instance& at);

extern const Sprite sprite277, Tile_Open_Spr;  // a tile at rest, and one that waits for a tower
