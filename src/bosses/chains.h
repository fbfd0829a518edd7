// The horrors stand in chains while the waves go by. They break free when their time has come, or soon after
// they are half beaten, and from then on the player has hardly a life left.
#pragma once
#include "bosses/boss.h"

constexpr int breaking_free = 0, haunting = 1, punching = 2, begetting = 3;  // their alarms

struct Lair {
    std::optional<Point> place = {};  // none: where it is made
    const Route& (*path)() = nullptr;
    double rank = 0;  // while it is chained, towers aim at it by this and the part of it that is left
};

struct Horror {
    Lair lair;
    double chained, cut = 300;  // frames until it is free; at most so many once it is half beaten
    struct {
        double reach = 0, speed = 9;  // reach 0: it has none
    } fist = {};
    bool mends = false;  // a hit point every second

    // Once it is free.
    double heals = 0;
    double flonk_speed = 0;  // of the whole run; 0: as it was
    bool darkens = false;
    bool last_life = false;  // at once
    Event haunts = nullptr;  // every second
    Event begets = nullptr;
    Event freed = nullptr;
};

Kind horror(const char* name, BossRow, const Horror&);
