// Shurikens that jump from flonk to flonk, blades that sweep a half circle, and flashes.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"

// Describes ninja weapons almost wholly as data handed to shot, splash, harmless and swing. The
// thrown stars home in on a flonk and look for another within their retargeting distance. The
// flash bomb acts through its burst, which makes a Flash that dazzle adjusts as it appears. The
// blades share one sweep and differ in reach, direction and extra damage.
const Kind Shuriken = shot("Shuriken", &Projectile, disc(18, whirl_frames),
                           {.frame_speed = 1, .homes = {.speed = 21, .within = 90}, .retargets = 90});
const Sprite Deadly_Shuriken_spr{
    .name = "Deadly_Shuriken_spr", .width = 20, .height = 20, .shape = Shape::disc, .frames = whirl_frames};
const Kind Golden_Ninja_Star =
    shot("Golden_Ninja_Star", &Projectile, disc(22, whirl_frames),
         {.frame_speed = 1, .homes = {.speed = 21, .within = 100}, .retargets = 100});
const Kind Distraction_Shot =
    shot("Distraction_Shot", &Projectile, disc(18),
         {.homes = {.speed = 21}, .retargets = 100, .afflicts = distract(1, 30, 3)});

const Kind Flash = splash("Flash", 90, {.afflicts = stun_for(33)});
// The second instance is the bomb, the third the flash it has just made. The setting goes on that
// one flash and not on the kind, so a Flash made without this hook does not get it.
static void dazzle(Game&, Instance&, Instance& flash) { flash.impact = 1; }
const Kind Flash_Bomb_Proj =
    harmless("Flash_Bomb_Proj", disc(20), {.tireless = true, .burst = {blast(Flash, 1.4, dazzle)}});

// Blades are wide enough to leave nobody out between one frame of the sweep and the next.
const Kind Sai = swing("Sai", blade(80, 32), clockwise, {.shieldpop = 4, .armourpop = 1, .shellpop = 1});
const Kind Alt_Sai =
    swing("Alt_Sai", blade(80, 32), counterclockwise, {.shieldpop = 4, .armourpop = 1, .shellpop = 1});
const Kind Katana =
    swing("Katana", blade(82, 32), clockwise, {.shieldpop = 8, .armourpop = 2, .shellpop = 2});
const Kind Cursed_Blade =
    swing("Cursed_Blade", blade(82, 32), clockwise, {.shieldpop = 8, .armourpop = 2, .shellpop = 2});
const Kind Cursed_Katana =
    swing("Cursed_Katana", blade(84, 32), clockwise, {.shieldpop = -0.25, .armourpop = 3, .shellpop = 3});
const Kind Crouching_Blade =
    swing("Crouching_Blade", blade(70, 32), clockwise,
          {.shieldpop = -0.25, .armourpop = 15, .shellpop = 30, .fly = go_with_pointer});
