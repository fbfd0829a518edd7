// What agents throw: thorns and vines, acorns, water.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

// Thorns all go for the flonk that has been there the longest, whoever they were thrown at.
static void forget_target(Game&, Instance& thorn) { thorn.target = nobody; }
const Kind Thorn =
    shot("Thorn", &Projectile, box(18, 8), {.homes = {.speed = 8, .restless = true}, .fly = forget_target});
const Kind Wild_Vines =
    shot("Wild_Vines", &Projectile, disc(56),
         {.leadpop = 1, .shieldpop = -1, .stays = true, .grows = {.up_to = 2.2, .share = 0.1}});

const Kind Angry_Acorn = shot("Angry_Acorn", &Projectile, disc(16));
const Kind Fury_Acorn = shot("Fury_Acorn", &Projectile, disc(18), {.turns = 12});
const Kind Fury_Acorn_2 = shot("Fury_Acorn_2", &Projectile, disc(18), {.turns = -12});

const Kind Water_Splash = splash("Water_Splash", 56);
const Kind Water_Drop =
    shot("Water_Drop", nullptr, disc(14), {.burst = {blast(Water_Splash)}, .bursts = Bursts::either});
const Kind Big_Splash =
    shot("Big_Splash", nullptr, disc(20), {.burst = {blast(Water_Splash, 1.3)}, .bursts = Bursts::either});
