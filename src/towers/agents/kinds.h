// The agents by name, stage by stage.
#pragma once
#include "runtime/kind.h"

extern const Kind Angry_Squirrel, Agitated_Squirrel, Buff_Squirrel, Acorn_Fury;
// From left to right these are stages 1 to 4, the numbers that their definitions pass to `stage`;
// the nurses follow suit.
extern const Kind Flonkbury_Bush, Wild_Bush, Thorn_Bush, Garden_of_Thorns;
extern const Kind Sprinkler, Water_Hose, Triple_Nozzle, Tidal_Wave;
extern const Kind Monkey_Nurse, Monkey_Medic, Holy_Monkey, Divine_Monkey;
extern const Kind Banana_Mobile, Banana_Supermobile, Banana_Duster, Banana_Drifter;
