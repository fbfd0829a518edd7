// The waves of the second challenge: 36 of the standard ones, harder, and with flonks that come nowhere else.
#pragma once
#include "spawner/waves.h"

#include <map>

constexpr int last_of_the_menagerie = 87;
constexpr int behind_the_menagerie = 89;  // the wave that would come after it

const std::map<int, Wave>& menagerie_waves();  // by their number
const WaveTimeline& menagerie_timeline(int wave);
