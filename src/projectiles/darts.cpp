// Darts and spiked balls of the dart family.
#include "core/kinds.h"
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

const Kind Dart = shot("Dart", &Projectile, box(22, 8));
const Kind Flonktonium_Dart = shot("Flonktonium_Dart", &Projectile, box(24, 9));
const Kind TankDart = shot("TankDart", &Projectile, box(32, 12));

const Kind Spikeball = shot("Spikeball", &Projectile, disc(26), {.shieldpop = 2, .armourpop = 2});
const Kind Spike_Plus =
    shot("Spike_Plus", &Projectile, disc(30), {.shieldpop = -0.25, .armourpop = 1, .wall = AtWall::bounce});
const Kind Juggernaut_Ball =
    shot("Juggernaut_Ball", &Projectile, disc(42), {.shieldpop = -0.25, .armourpop = 11});

static void fall_on_marker(Game& g, Instance& dart) {
    constexpr double speed = 25, spread = 15;
    // With no marker to fall on, the dart is destroyed at birth and the return skips the scatter
    // below.
    if (!head_for_marker(g, dart, Dart_Bombardment, speed)) return g.destroy(dart);
    // The scatter is added after head_for_marker, which sets the course; added before, it would be
    // lost. It turns the dart by at most 15 degrees to either side.
    dart.direction += g.dice.between(-spread, spread);
}
// At speed 25 and with a lifetime of 25 frames the dart covers about 625 units, so a marker
// farther away than that is not reached.
const Kind Bombard_Dart_Proj =
    shot("Bombard_Dart_Proj", &Projectile, box(34, 13),
         {.LP = 7, .PP = 15, .leadpop = 1, .camopop = 1, .lifetime = 25, .born = fall_on_marker});
