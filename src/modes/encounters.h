// Which boss a track can be played with.
#pragma once
#include "core/game.h"

struct Encounter {
    int track;
    Boss boss;
    int tiers;           // 0: the track is never played without it
    const char* sender;  // of the first tier; the others are numbered from 2
};

const Encounter* encounter_on(int track);              // nullptr: none
const Kind* sender_of(const Encounter&, double tier);  // nullptr: the game has none, or none yet
