// What comes out of armour and shells when they are gone.
#pragma once
#include "core/game.h"

#include <optional>

enum class Cause {
    step,  // it finds its pool gone
    shot,
    spikes,
    foam,
    glue,
    corrosion,
    radiation,
    force,  // whatever strikes by a rule of its own; it heeds neither crowds nor the wave
};

enum class Coat { plain, regrow, lead, camo };  // of a ceramic or a brick, by its flags

struct BreakOptions {                   // where they are not as the table has them
    std::optional<Coat> coat = {};      // which gave way; else the outermost
    std::optional<double> apart = {};   // from child to child, in fractions of the path
    std::optional<double> XP = {};      // for each piece of debris
    std::optional<double> shield = {};  // of each child that has one, before the run's own factor
    bool afresh = false;                // what armour held is neither frozen nor glued, and remembers no shot
};

// Lets out what it holds and takes it off the track.
void break_flonk(Game&, Instance& flonk, Cause, const BreakOptions& = {});

// The first half of that, for a flonk that is on its way out already.
void spill(Game&, const Instance& flonk, Cause, const BreakOptions& = {});

// The lives behind all that usually comes out of that kind, and what is wrong with its line in the table.
double lives_inside(const Kind&, double code);
const char* fault_inside(const Kind&, double code);  // nullptr: nothing
