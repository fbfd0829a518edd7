// What the end of a boss brings: the win, and the bounty of its tier.
#pragma once
#include "core/game.h"

struct Defeat {
    enum Decides {
        nothing,        // a henchman, or a first phase
        any_tier,       // it wins the run, and its own tier is paid
        its_tier,       // only while its own tier is played; at others it is an escort
        up_to_its_tier  // while its own or a lower tier is played, and that one is paid
    } decides = nothing;
    int from_tier = 1;                      // the lowest for `up_to_its_tier`
    bool (*unless)(const Game&) = nullptr;  // a run in which it decides nothing
    const Kind* outlasted_by = nullptr;     // the win waits until none of these is left

    // A rush is won and paid by its sender. From this wave on the last boss earns its own bounty there too.
    double rush_wave = 0;  // 0: never
    int company = 0;       // so many others may still be alive

    void (*reward)(Game&) = nullptr;  // in place of the bounty
};

void defeat(Game&, Instance& boss);

struct BossRow;
bool decides_tier(const BossRow&, int tier);  // of its family, by its end

int bosses_to_beat(const Game&);  // of those who are about, before the run can be won

// Every win over bosses goes through here, that of a rush too: a tower's room opens its special path.
void win_encounter(Game&);

bool in_rush(const Game&);
bool in_last_rush(const Game&);  // where the fourth tiers come one after the other
