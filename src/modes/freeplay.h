// Endless play behind the last wave: ten waves that come round again, harder every time.
#pragma once
#include "modes/waves.h"

// Whom one of its waves brings, and how many. Nothing for a wave before its first.
std::vector<Group> endless_guests(int wave);
