// The cards of the challenges.
#pragma once
#include "modes/outing.h"

constexpr Outing::Prize challenge_prize{.QV = 2, .monkeymoney = 180};

const std::vector<Outing>& challenge_outings();  // the trials, then those against the clock
