// The helicopters. Each belongs to a pad, flies after the pointer and does all the work.
#pragma once
#include "runtime/kind.h"

extern const Kind Heli_Pilot;  // the parent of them all
extern const Kind Base_Heli, Quad_Darts, Quintuple_Spin;
extern const Kind Rail_Gun_Heli, Flonk_Gas_Heli, Pestilence_Heli;
extern const Kind Razor_Rotor_Heli, Apache_Dartship, Flying_Fortress;
extern const Kind Blow_Back_Heli, Support_Chinook;
extern const Kind Rail_Gun_Heli_Plus, Rail_Minigun_Heli, Giga_Drill_Heli;
