// Charges: stored energy that flies, circles, sprays fragments or bursts.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

const Kind Charge_Proj = shot("Charge_Proj", &Projectile, disc(18));
const Kind Super_Charge = shot("Super_Charge", &Projectile, disc(24), {.armourpop = 2, .shellpop = 2});
const Kind Powerful_Charge = shot("Powerful_Charge", &Projectile, disc(26));
const Kind Orbital_Charge = shot("Orbital_Charge", &Projectile, disc(22));
const Kind Magnetic_Charge = shot("Magnetic_Charge", &Projectile, disc(24), {.shieldpop = 2, .shellpop = 2});

// Heavy charges spray crosses of fragments.
const Kind Mega_Proj = shot("Mega_Proj", &Projectile, box(14, 8));
const Kind Mega_Mega_Proj = shot("Mega_Mega_Proj", &Projectile, box(18, 10), {.armourpop = 1, .shellpop = 1});
static void turn_cross(Game&, Instance& charge, Instance& fragment) {
    fragment.direction += charge.count;
    fragment.angle = fragment.direction;
}
const Kind Mega_Charge = shot("Mega_Charge", &Projectile, disc(34),
                              {.shieldpop = -1,
                               .armourpop = 1,
                               .shellpop = 3,
                               .stays = true,
                               .clock = {.first = 2,
                                         .every = 2,
                                         .throws = {{.kind = &Mega_Proj,
                                                     .number = 4,
                                                     .LP = 2,
                                                     .PP = 2,
                                                     .speed = 21,
                                                     .lifetime = 5,
                                                     .from = Throw::chance}}}});
const Kind Mega_Mega_Charge = shot("Mega_Mega_Charge", &Projectile, disc(44),
                                   {.shieldpop = -1,
                                    .armourpop = 5,
                                    .shellpop = 5,
                                    .stays = true,
                                    .clock = {.first = 2,
                                              .every = 1,
                                              .throws = {{.kind = &Mega_Mega_Proj,
                                                          .number = 4,
                                                          .LP = 3,
                                                          .PP = 3,
                                                          .speed = 24,
                                                          .lifetime = 6,
                                                          .from = Throw::chance,
                                                          .also = turn_cross}},
                                              .run = [](Game&, Instance& charge) { charge.count += 10; }}});

// These burst at their first touch and fly on.
static void burst_once(Game& g, Instance& charge, const Throws& into) {
    if (charge.count++ == 0) throw_shots(g, charge, into);
}
const Kind Burst_Charge =
    shot("Burst_Charge", &Projectile, disc(22), {.touch = [](Game& g, Instance& charge, Instance&) {
             static const Throws cross{{.kind = &Charge_Proj,
                                        .number = 4,
                                        .LP = 1,
                                        .speed = 20,
                                        .lifetime = 4,
                                        .also = [](Game&, Instance&, Instance& part) { part.PP -= 1; }}};
             burst_once(g, charge, cross);
         }});
const Kind Gravity_Boom = explosion("Gravity_Boom", 90);
const Kind Gravity_Bomb =
    shot("Gravity_Bomb", &Projectile, disc(30),
         {.shieldpop = 3, .shellpop = 3, .touch = [](Game& g, Instance& charge, Instance&) {
              static const Throws boom{{.kind = &Gravity_Boom, .PP = 40, .lifetime = 8}};
              burst_once(g, charge, boom);
          }});

const Kind Bomb_hits =
    shot("Bomb_hits", &Projectile, disc(220),
         {.LP = 5, .PP = 100, .leadpop = 1, .camopop = 1, .shieldpop = -1, .timer = 1, .lifetime = 1});
const Kind Energy_Bomb = drifting_bomb("Energy_Bomb", Bomb_hits);

// Discharges that reach out from a tower.
const Kind Small_Energy = shot("Small_Energy", &Projectile, blade(125, 26));
const Kind Big_Energy = shot("Big_Energy", &Projectile, blade(125, 44));
