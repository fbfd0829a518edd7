// Flonks that hold out by a pool, armour or a shell: what wears it down, and what comes out when it is gone.
#pragma once
#include "core/game.h"

enum class Cause {
    step,  // it finds its pool gone
    shot,
    spikes,
    foam,
    corrosion,
    radiation,
    force,  // whatever strikes by a rule of its own; it heeds no crowd
};

struct Blow {
    Cause cause = Cause::shot;
    double force = 1;  // times what the shot carries
    double costs = 1;  // of its pierce
    bool once = true;  // against a flonk and what comes out of it
};

// A touch by a shot: what it can hurt it damages, and breaks in the end.
void damage(Game&, Instance& flonk, Instance& shot, const Blow& = {});

// One blow against a pool, if the shot still can. `bonus` is what it carries against such a pool.
void strike(Game&, Instance& flonk, Instance& shot, const Blow&, double& pool, double bonus);

enum class Coat { plain, regrow, lead, camo };  // of armour, by its flags
Coat weak_coat(const Instance& armoured);       // the one that illnesses eat through

struct BreakOptions {
    Coat coat = Coat::plain;  // which gave way
    double apart = -1;        // from child to child, in fractions of the path; below 0: as usual
    double XP = 0;            // for each piece of debris; 0: as usual
};

void spill(Game&, const Instance& flonk, Cause, const BreakOptions& = {});  // what it holds

// Spills what it holds and takes it off the track.
void break_flonk(Game&, Instance& flonk, Cause, const BreakOptions& = {});
