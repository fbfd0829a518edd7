// What stands on the screens, by name.
#pragma once
#include "runtime/kind.h"

extern const Kind Run_Screen;  // everything around the field of a run, but for the sender itself
extern const Kind Tower_Shop, Tower_Board, Wave_Strip, Pause_Button;
