// The drones that cross the field from the left, shoot on their way and bring money.
#pragma once
#include "core/game.h"

// Ten of them, which aim as this tower does.
void send_supply_drones(Game&, Instance& tower);
