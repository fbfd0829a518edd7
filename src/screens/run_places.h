// Where things stand around the field of a run.
#pragma once
#include "screens/layout.h"

namespace places {

constexpr Box strip{0, 0, 64, 480}, shop{864, 0, 160, 480}, below{0, 480, 1024, 96};
constexpr Box purse{869, 4, 150, 68}, tabs{864, 74, 160, 44},
    cards{866, 119, 157, 358};        // on the shop's wall
constexpr Box desk{6, 485, 844, 87};  // tells about the next wave, the shop's choice or the selected tower
constexpr Box wave{923, 487, 93, 31}, pause{972, 522, 44, 45};
constexpr Box boss{254, 4, 420, 28};  // over the field, where nothing on the desk can hide it

constexpr double wall_depth = -200, on_the_wall = -202;

}  // namespace places
