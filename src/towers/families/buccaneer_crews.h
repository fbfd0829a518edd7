// Whom ships send out: crews that fight from the side of the track, and the planes of a carrier. None of them
// ends with its ship.
#pragma once
#include "towers/guns.h"

extern const Kind Swashbuckler, Monkey_Pirate, Monkey_Pirate_2, Monkey_Pirate_Captain;
extern const Kind Dread_Monkey, Cursed_Monkey, Haunted_Monkey;
extern const Kind Boat_Plane;

Volley ashore(const Kind& crew);  // one of them, thrown in any direction
