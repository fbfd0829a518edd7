// The waves of every run against the clock: one stack each.
#pragma once
#include "spawner/spawner.h"

Stack clocked_wave(int wave);  // from 1 to 89
