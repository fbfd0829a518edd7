// The screens between runs.
#pragma once
#include "runtime/room.h"

extern const Room title;  // where the game begins
extern const Room track_choice;
extern const Room Tower_Upgrades;  // the first page of the career
