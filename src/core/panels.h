// Panels that slide in from below and come to rest in the middle of the screen.
#pragma once
#include "core/game.h"

Instance& slide_in(Game&, const Kind& panel);
