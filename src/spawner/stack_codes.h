// Names for the codes that only the hard modes and the sandbox send.
#pragma once
#include "enemies/layers.h"

namespace layer_code {
constexpr double rocket = 248, storm_LPZ = 918, mega_BRC = 2593, deadly_DDT = 3318;
constexpr double prismatic_HTA = 10068.5, party = 17248;
}  // namespace layer_code

namespace variant {
constexpr double super_shielded = 12, healing = 13;
}  // namespace variant

// The type codes of the special spawner, whose layer code is a grade.
namespace graded_type {
constexpr double stuffed = 1, ninja = 2, robo = 3, patrol = 4, barrier = 5, planetarium = 6, spectrum = 7;
}  // namespace graded_type
