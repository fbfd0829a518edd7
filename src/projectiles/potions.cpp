// Potions that burst into clouds, what the clouds do, and potions for towers.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

static void leave_trail(Game& g, Instance& shot) {
    Instance& trail = g.create(Loop_View, shot.x, shot.y);
    trail.frame = shot.frame;
    trail.angle = shot.angle;
}
const Kind Loopy_Flonk = shot("Loopy_Flonk", &Projectile, disc(28, 4),
                              {.shieldpop = -1, .wall = AtWall::bounce, .fly = leave_trail});
const Kind Loop_View =
    shot("Loop_View", nullptr, phantom(28, 4),
         {.lifetime = 5, .faces = Faces::as_it_was, .fly = [](Game&, Instance& it) { it.alpha -= 0.2; }});
