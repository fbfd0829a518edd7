// The ninety waves of the standard game, and the cards that introduce their newcomers.
#pragma once
#include "spawner/waves.h"

const std::vector<Wave>& standard_waves();        // throws which wave is at fault, and why
const WaveTimeline& standard_timeline(int wave);  // from 1

const Card* card_of(int wave);  // nullptr: that wave shows none
