// The planes of the aces, each flown from a tier of the airfield.
#pragma once
#include "runtime/kind.h"

extern const Kind Monkey_Ace, Faster_Firing, Piercing_Darts;
extern const Kind Gatling_Gun, Dog_Fighter, Dog_Fighter_2, Sidewinder_Ace;
extern const Kind Neva_Miss, Splodey_Darts, Spectre;
extern const Kind Operation_Dart_Storm, Flonk_Duster, Ground_Zero;
extern const Kind ODSplus, Flonk_Duster_plus, Flonk_Raker;

// Where a plane joins its loop, seen from the airfield.
constexpr Point ace_start{51, -54}, dogfighter_start{32, -148};
