// What a player does differently after a defeat: a thing or two, and mostly late in the game, so that
// all that went well until then goes well again.
#pragma once
#include "match.h"

Habits after_a_defeat(const Match&, Dice&);
