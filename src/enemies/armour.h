// Ceramics and bricks: flonks in armour, whose flags decide what can hurt them and what they hold.
#pragma once
#include "enemies/breaks.h"
#include "enemies/illnesses.h"

struct ArmourRow {
    double bigflonk;
    double armour;           // before the run's own factor
    bool keeps_cap = false;  // the one it came with, whatever becomes of the run
    double speed;
    Hindered hindered;
    struct {
        const Sprite& sprite;
        double scale;
        std::uint32_t dust;
    } look;

    std::array<Coat, 4> coats;  // in the order in which they are hit
    double crushed_by;          // the LP that leaves nothing of it
    double XP;                  // however it ends

    Period corrodes = {48, Period::nearest_frame};
    bool stirred_by_glue = false;  // its corrosion starts afresh
    double heals_first = 1;        // frames
    const Kind* heals_into = nullptr;
};

// The first coat that it wears, which illnesses eat through. What has no armour is plain.
Coat outer_coat(const Instance& flonk);
