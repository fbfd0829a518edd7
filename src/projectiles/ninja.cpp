// Shurikens that jump from flonk to flonk, blades that sweep a half circle, and flashes.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

const Kind Shuriken = shot("Shuriken", &Projectile, disc(18),
                           {.spins = 25, .homes = {.speed = 21, .within = 90}, .retargets = 90});
const Kind Golden_Ninja_Star = shot("Golden_Ninja_Star", &Projectile, disc(22),
                                    {.spins = 25, .homes = {.speed = 21, .within = 100}, .retargets = 100});
const Kind Distraction_Shot =
    shot("Distraction_Shot", &Projectile, disc(18),
         {.homes = {.speed = 21}, .retargets = 100, .afflicts = {Ailment::distraction, 1, 30, 3}});

const Kind Flash = splash("Flash", 90, {.afflicts = {Ailment::stun, 1, 33}});
static Throw flash() {
    Throw it = blast(Flash, 1.4);
    it.also = [](Game&, Instance&, Instance& flash) { flash.impact = 1; };
    return it;
}
const Kind Flash_Bomb_Proj = shot("Flash_Bomb_Proj", nullptr, disc(20), {.burst = {flash()}});

// Blades are wide enough to leave nobody out between one frame of the sweep and the next.
const Kind Sai = shot("Sai", &Projectile, blade(80, 32),
                      {.shieldpop = 4, .armourpop = 1, .shellpop = 1, .timer = 1, .turns = -36});
const Kind Alt_Sai = shot("Alt_Sai", &Projectile, blade(80, 32),
                          {.shieldpop = 4, .armourpop = 1, .shellpop = 1, .timer = 1, .turns = 36});
const Kind Katana = shot("Katana", &Projectile, blade(82, 32),
                         {.shieldpop = 8, .armourpop = 2, .shellpop = 2, .timer = 1, .turns = -36});
const Kind Cursed_Blade = shot("Cursed_Blade", &Projectile, blade(82, 32),
                               {.shieldpop = 8, .armourpop = 2, .shellpop = 2, .timer = 1, .turns = -36});
const Kind Cursed_Katana =
    shot("Cursed_Katana", &Projectile, blade(84, 32),
         {.shieldpop = -0.25, .armourpop = 3, .shellpop = 3, .timer = 1, .turns = -36});
const Kind Crouching_Blade = shot(
    "Crouching_Blade", &Projectile, blade(70, 32),
    {.shieldpop = -0.25, .armourpop = 15, .shellpop = 30, .timer = 1, .turns = -36, .fly = go_with_pointer});
