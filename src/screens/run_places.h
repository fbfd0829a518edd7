// Where things stand around the field of a run.
#pragma once
#include "screens/layout.h"

namespace places {

constexpr Box strip{0, 0, 64, 480}, shop{864, 0, 160, 480}, below{0, 480, 1024, 96};
constexpr Box purse{6, 486, 120, 85};
constexpr Box desk{131, 485, 719, 87};  // tells about the next wave, the shop's choice or the selected tower
constexpr Box wave{923, 487, 93, 31}, pause{972, 522, 44, 45};
constexpr Box clock{402, 2, 124, 44};

constexpr double wall_depth = -200, on_the_wall = -202;

}  // namespace places
