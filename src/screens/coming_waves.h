// The waves of a run as the player sees them: the one that he fights, and those that come.
#pragma once
#include "runtime/canvas.h"
#include "spawner/waves.h"

// Each sort that the wave brings, once and with its whole number, the strongest first.
std::vector<Group> guests(const Game&, double wave);

// Side by side, each above its number. A long number takes room from a short one.
void draw_guests(Canvas&, std::span<const Group>, Box, const Writing&);
