// Two heavy shots that no tower fires any more. They hurt nobody but their target.
#include "projectiles/heavy_row.h"

using enum Counts;

// It needs a name at namespace scope because set_off takes it as a template argument, and a
// temporary cannot be one.
static const Throws old_strike_blast{contact_blast(1000, 75, 1.6)};

// The gates leave out boss, which therefore keeps its default, while the tank shot below sets it
// to target as well.
const Kind First_Strike_Missile_old = heavy(
    "First_Strike_Missile_old", box(56, 20),
    {.shieldpop = -1,
     .scale = 1.5,
     .gates = {.colour = target, .wrapper = target, .ceramic = target, .brick = target, .blimp = target},
     .effect = set_off<old_strike_blast>,
     .on_rare = OnRare::hit,
     .strike = true});
// The row gives it speed 0, so any movement has to come from whoever makes it.
const Kind Rail_Tank_Shot_gfg = heavy("Rail_Tank_Shot_gfg", box(99, 12),
                                      {.speed = 0,
                                       .gates = {.colour = target,
                                                 .wrapper = target,
                                                 .ceramic = target,
                                                 .brick = target,
                                                 .blimp = target,
                                                 .boss = target},
                                       .on_rare = OnRare::nothing});
