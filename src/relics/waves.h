// Waves that no sender sends any more.
#pragma once
#include "modes/stack_waves.h"

const StackWave* script19(int wave);  // those of the nightmare, with another opening
