// What the player can switch anywhere: music, effects, language, full screen.
#pragma once
#include "core/game.h"

constexpr int settings_shown = 4;
// Puts the switches side by side on a panel, from its middle so far down.
void put_settings(Game&, const Instance& panel, double below_middle);
