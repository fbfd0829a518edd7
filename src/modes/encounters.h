// Which sender takes a track over from the standard game. What the menus show of it is in senders/outings.h.
#pragma once
#include "core/game.h"

struct Encounter {
    int track;
    Boss boss;
    const char* sender;   // of the first tier; the others are numbered from 2
    bool always = false;  // the track is never played without it
};

const Encounter* encounter_on(int track);  // nullptr: none
const Encounter& encounter_with(Boss);     // where its family can be chosen, tier by tier

const Kind* boss_sender(const Game&);  // of the run's track and tier; nullptr: it is a standard game

int tiers_of(const Encounter&);                        // as many as have a sender
const Kind* sender_of(const Encounter&, double tier);  // nullptr: it has no such tier
