// What helicopters leave in the air: darts that weave, gas, missiles and wind.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

// The L and R darts of the same number differ only in the sign of `accel`, so they weave to
// opposite sides. Those numbered 2 have twice the `accel` of those numbered 1 and flip equally
// often.
const Kind Spin_Dart_L1 = shot("Spin_Dart_L1", &Projectile, box(22, 8), {.weaves = {.accel = 10, .flip = 4}});
const Kind Spin_Dart_L2 = shot("Spin_Dart_L2", &Projectile, box(22, 8), {.weaves = {.accel = 20, .flip = 4}});
const Kind Spin_Dart_R1 =
    shot("Spin_Dart_R1", &Projectile, box(22, 8), {.weaves = {.accel = -10, .flip = 4}});
const Kind Spin_Dart_R2 =
    shot("Spin_Dart_R2", &Projectile, box(22, 8), {.weaves = {.accel = -20, .flip = 4}});
// Its path keeps bending, so it may leave the field and curve back in; flies_on keeps the edge
// from ending it on the way.
const Kind Fortress_Dart =
    shot("Fortress_Dart", &Projectile, box(26, 10), {.edge = AtEdge::flies_on, .turns = 3});

const Kind Rail_Laser =
    shot("Rail_Laser", &Projectile, blade(240, 12), {.shieldpop = -1, .spent = Spent::stays});
// Sets neither `shieldpop` nor `spent`, so the defaults of the row apply here and not the values
// of Rail_Laser.
const Kind Rail_Laser_Plus = shot("Rail_Laser_Plus", &Projectile, blade(280, 16));
const Kind Giga_Drill = shot("Giga_Drill", &Projectile, blade(130, 44));

// A cloud of gas is seen all the time; now and then there is also one that stings.
constexpr Pace slower{.times = 0.9}, hardly_slower{.times = 0.95};
const Kind Flonk_Gas = shot("Flonk_Gas", &Projectile, disc(40),
                            {.shieldpop = -1, .armourpop = 1, .grows = {.by = 0.05}, .pace = slower});
// Has the growth and pace of Flonk_Gas, so that the cloud that is seen keeps step with the one
// that stings. Change these numbers in both.
const Kind Gas_See = harmless("Gas_See", phantom(40), {.grows = {.by = 0.05}, .pace = slower});
const Kind Flonk_Gas_X = shot(
    "Flonk_Gas_X", &Projectile, disc(44),
    {.shieldpop = -1, .armourpop = 1, .wall = AtWall::bounce, .grows = {.by = 0.01}, .pace = hardly_slower});
// Must bounce like Flonk_Gas_X as well as share its size, growth and pace, or the two clouds would
// part at the first wall.
const Kind Gas_See_X =
    harmless("Gas_See_X", disc(44), {.wall = AtWall::bounce, .grows = {.by = 0.01}, .pace = hardly_slower});

// The sign of `accel` is all that separates the left missile from the right one. The missile does
// its work through the explosion in `burst`.
static Kind missile(const char* name, double accel) {
    return harmless(
        name, box(26, 10),
        {.weaves = {.accel = accel, .flip = 6}, .burst = {through_lead(blast(Medium_Explosion))}});
}
const Kind Apache_Missile_L = missile("Apache_Missile_L", 10);
const Kind Apache_Missile_R = missile("Apache_Missile_R", -10);

// The gust grows as it flies, so it sweeps a wider strip far out than near its start.
const Kind Blowback = shot("Blowback", &Projectile, blade(130, 90, 6),
                           {.shieldpop = -1,
                            .spent = Spent::stays,
                            .frame_speed = 2,
                            .grows = {.by = 0.1},
                            .afflicts = with_pierce(distract(2, 5))});
