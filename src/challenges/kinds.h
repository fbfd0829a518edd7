// The senders of the challenges and the towers of their rooms by name.
#pragma once
#include "runtime/kind.h"

extern const Kind Challenge_1_Go, Challenge_2_Go, Challenge_3_Go, Challenge_4_Go, Challenge_5_Go,
    Challenge_6_Go;
extern const Kind Challenge_Impo_Bsic;

extern const Kind TChallenge_1_Go, TChallenge_2_Go, TChallenge_3_Go, TChallenge_4_Go, TChallenge_5_Go,
    TChallenge_6_Go;
extern const Kind Time_Challenge_Basic;

// In the rooms of the sub, the engineer (two), the dart, charge, heli, apprentice and sniper families.
extern const Kind Blockade_Challenge_Sub, Challenge_Contain, Challenge_Grid, Supra_Mankey;
extern const Kind Challenge_Bomb, Support_Relief, Super_Necro, Challenge_Drones;
constexpr double room_tower_line = 28;  // the tower code of them all; their texts go by their names
