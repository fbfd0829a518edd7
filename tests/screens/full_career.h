// The career of somebody who has won everything, with long numbers.
#pragma once
#include "core/career.h"

inline Career full_career() {
    Career it;
    it.XP = 52'000'000, it.rank = 100, it.monkeymoney = 123'456, it.QV = 1234;
    for (auto& family : it.counters) family.fill(special_gate(5));
    it.milestone = 90, it.hardstone = 75, it.nightstone = 60;
    it.bestwave = it.besthardwave = it.bestnightwave = 120;
    it.score = 12'345'678, it.time = 754.3;
    it.bounty = 5, it.specialmission = 4, it.challenge = 1, it.time_challenge = 123.4;
    return it;
}
