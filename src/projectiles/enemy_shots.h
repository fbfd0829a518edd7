// What enemies throw at towers: a touch adds to the tower's points of inaction.
#pragma once
#include "projectiles/shot.h"

#include <array>

Kind enemy_shot(const char* name, const Picture&, ShotRow);

// For `fly`: its picture has a frame for each of these potencies.
constexpr std::array<double, 8> strengths{4, 8, 12, 16, 20, 60, 120, 72};
void show_strength(Game&, Instance& shot);
