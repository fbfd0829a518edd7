// The ninety waves of the standard game.
#pragma once
#include "modes/waves.h"

const std::vector<Wave>& standard_waves();
const WaveTimeline& standard_timeline(int wave);  // from 1
