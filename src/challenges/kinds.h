// The senders of the challenges by name.
#pragma once
#include "runtime/kind.h"

extern const Kind Challenge_1_Go, Challenge_2_Go, Challenge_3_Go, Challenge_4_Go, Challenge_5_Go,
    Challenge_6_Go;
extern const Kind Challenge_Impo_Bsic;

extern const Kind TChallenge_1_Go, TChallenge_2_Go, TChallenge_3_Go, TChallenge_4_Go, TChallenge_5_Go,
    TChallenge_6_Go;
extern const Kind Time_Challenge_Basic;
