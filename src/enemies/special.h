// The frame of the special flonks that follow a lane: glue and frost find no hold on them, corrosion only
// passes through them to their copies, and each has its own table of looks and speeds.
#pragma once
#include "enemies/damage.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"

struct SpecialRow {
    double bigflonk = 0;
    const Sprite& sprite;
    Event dress = nothing;
    double (*speed)(const Game&, const Instance&);  // while nothing holds it up
    const Intake* intake = nullptr;                 // none: shots pass, and no tower aims at it
    bool feels_spikes = false;
    Event born = nothing, ends = nothing;
    Event clock = nullptr;  // its alarm 0
    std::vector<AnyRow> rows = {};
};

Kind special(const char* name, const SpecialRow&);

// --- what their intakes are made of

// A shot takes its LP off any code, and sets no copies free.
void peel(Game&, Instance& flonk, Instance& shot, const Blow&, double costs = 1);

// Spikes split them into plain flonks.
void prick(Game&, Instance& flonk, Instance& spikes);

inline void resize(Instance& flonk, double scale) { flonk.xscale = flonk.yscale = scale; }
