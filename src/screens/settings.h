// What the player can switch anywhere: music, effects, full screen, language.
#pragma once
#include "core/game.h"

constexpr double settings_height = 118;
void put_settings(Game&, const Instance& panel, const Box&);
