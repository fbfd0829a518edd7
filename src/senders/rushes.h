// The rushes by name, and the missions that they fulfil.
#pragma once
#include "runtime/kind.h"

extern const Kind Super_Bounty_Go_I, Super_Bounty_Go_II, Super_Bounty_Go_III, Super_Bounty_Go_IV;
extern const Kind Turbo_Bounty_Go_I, Please_No_Bounty_Go_I, Please_No_Bounty_Go_IV, Bounty_Go;

struct MissionStep {
    int mission, value = 1;
};
const MissionStep* mission_of(const Kind& rush);  // nullptr: it has none
