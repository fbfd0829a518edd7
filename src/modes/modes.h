// The five ways to play any track. Menus, tests and measurements all go through this table.
#pragma once
#include "core/game.h"

#include <optional>
#include <span>

struct Mode {
    const char* text;  // the key of its name; "_rule" behind it tells it in a line
    const Sprite& picture;
    const Kind& sender;
    std::vector<double Choice::*> modifiers = {};  // those that it reads
    bool with_boss = false;                        // the track's boss can be chosen for it

    // Where a career keeps its records, by track; nullptr: it has no such record.
    Tracks Career::*waves = nullptr, Career::*beyond = nullptr, Career::*time = nullptr;

    bool reads(double Choice::*modifier) const;
    double last_wave() const;  // 0: there is none

    // The run on the track of that choice, without whatever this mode would not heed.
    Choice choice(Choice wished) const;
};

std::span<const Mode> modes();  // the standard game first

struct TrackRecord {
    double waves = 0, beyond = 0;     // passed; passed after the last one
    std::optional<double> time = {};  // of the fastest win
    bool won = false;
};
TrackRecord record_of(const Career&, const Mode&, int track);
