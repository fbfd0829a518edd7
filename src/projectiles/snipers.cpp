// The few shots of the sniper family that fly like all others.
#include "core/kinds.h"
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

const Kind Sniper_Shot = shot("Sniper_Shot", &Projectile, box(26, 6));
const Kind Rail_Tank_Shot = shot("Rail_Tank_Shot", &Projectile, box(99, 12), {.shieldpop = -1});

// Bursts at the marker of its ability, or on whoever is in the way.
static void launch(Game& g, Instance& rocket) {
    if (!head_for_marker(g, rocket, Dart_Bombardment, 33)) g.destroy(rocket);
}
static void hit_marker(Game& g, Instance& rocket, Instance&) { burst_now(g, rocket); }
const Kind RPG = harmless(
    "RPG", box(34, 14),
    {.burst = {blast(Medium_Explosion, 2.5)}, .born = launch, .meets = {{&Dart_Bombardment, hit_marker}}});
