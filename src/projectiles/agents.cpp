// What agents throw: thorns and vines, acorns, water.
#include "core/kinds.h"
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// Thorns all go for the flonk that has been there the longest, whoever they were thrown at.
const Kind Thorn = shot("Thorn", &Projectile, box(18, 8), {.homes = {.speed = 8, .prey = Prey::first}});

// The scatter has to come after head_for_marker, since it is added to the heading towards the
// lock: each throw of vines ends up to 6 degrees to either side of it.
static void creep_to_lock(Game& g, Instance& vines) {
    constexpr double speed = 1, spread = 6;
    head_for_marker(g, vines, Ability_Lock, speed);
    vines.direction += g.dice.between(-spread, spread);
}
const Kind Wild_Vines = shot("Wild_Vines", &Projectile, blade(170, 36),
                             {.leadpop = 1,
                              .shieldpop = -1,
                              .spent = Spent::stays,
                              .grows = {.up_to = 2.2, .share = 0.1},
                              .born = creep_to_lock});

const Kind Angry_Acorn = shot("Angry_Acorn", &Projectile, disc(16));
// The two fury acorns differ only in the sign of their turn, so they curl in opposite directions.
const Kind Fury_Acorn = shot("Fury_Acorn", &Projectile, disc(18), {.flickers_from = 4000, .turns = 12});
const Kind Fury_Acorn_2 = shot("Fury_Acorn_2", &Projectile, disc(18), {.flickers_from = 4000, .turns = -12});

const Kind Water_Splash = splash("Water_Splash", 56);
// A drop does no damage by itself; the splash it bursts into does.
const Kind Water_Drop =
    harmless("Water_Drop", disc(14), {.burst = {blast(Water_Splash)}, .bursts = Bursts::either});
// Shares the splash of the small drop, at 1.3 times its size: about 73 instead of 56.
const Kind Big_Splash =
    harmless("Big_Splash", disc(20), {.burst = {blast(Water_Splash, 1.3)}, .bursts = Bursts::either});
