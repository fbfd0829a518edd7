// Tacks, blades and short flames of the tack family.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// Plain rows that fly by the shared rules, except for Storm_Tack, which picks its own place and
// course when it is made.
const Kind Tack = shot("Tack", &Projectile, box(14, 6));
const Kind Red_Hot_Tack = shot("Red_Hot_Tack", &Projectile, box(16, 7), {.shieldpop = 2, .armourpop = 2});
const Kind Blade = shot("Blade", &Projectile, box(24, 12));
const Kind Water_Tack = shot("Water_Tack", &Projectile, box(18, 8));
// The picture spins once in 8 frames, while the path bends by 3 degrees a frame and would close a
// circle in 120.
const Kind Torque_Blade =
    shot("Torque_Blade", &Projectile, disc(30), {.shieldpop = 1, .armourpop = 1, .spins = 45, .turns = 3});
const Kind Flame_Jet = shot("Flame_Jet", &Projectile, blade(75, 26),
                            {.shieldpop = -0.25, .armourpop = 2, .spent = Spent::stays});
const Kind RoF =
    shot("RoF", &Projectile, disc(200), {.shieldpop = -0.25, .armourpop = 2, .spent = Spent::stays});

// A storm drops its tacks anywhere, and they go for whoever is near.
static void strike_somewhere(Game& g, Instance& tack) {
    constexpr double speed = 21, reach = 120;
    // The jump has to come first, since the search for a flonk measures from where the tack lands.
    jump_anywhere(g, tack);
    tack.direction = g.dice.below(360);
    tack.speed = speed;
    // With no flonk within 120 nearest is not asked, and the random course stands.
    if (g.any_within(Flonk, tack, reach))
        tack.direction = direction_to(tack, *g.nearest(Flonk, {tack.x, tack.y}));
}
const Kind Storm_Tack =
    shot("Storm_Tack", &Projectile, box(18, 8), {.wall = AtWall::jump, .born = strike_somewhere});
