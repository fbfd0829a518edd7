// Boomerangs that come back, glaives that ricochet, and plasma that flies its way again and again.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

const Kind Boomerang =
    shot("Boomerang", &Projectile, disc(24),
         {.timer = 1, .edge = AtEdge::flies_on, .faces = Faces::as_it_was, .fly = fly_in_a_loop});
const Kind Glaive = shot("Glaive", &Projectile, disc(28),
                         {.timer = 1, .edge = AtEdge::flies_on, .spins = 15, .fly = fly_in_a_loop});
const Kind Turbo_Glaive = shot("Turbo_Glaive", &Projectile, disc(30),
                               {.timer = 1, .edge = AtEdge::flies_on, .spins = 15, .fly = fly_in_a_loop});

const Kind Ricochet_Glaive = shot("Ricochet_Glaive", &Projectile, disc(32),
                                  {.shieldpop = -1, .timer = 1, .wall = AtWall::bounce, .spins = 15});
const Kind King_Glaive =
    shot("King_Glaive", &Projectile, disc(38), {.timer = 1, .wall = AtWall::bounce, .spins = 15});
const Kind Lord_Glaive =
    shot("Lord_Glaive", &Projectile, disc(44),
         {.shieldpop = -1,
          .timer = 1,
          .wall = AtWall::bounce,
          .spins = 15,
          .clock = {.first = 3, .every = 3, .throws = {{.kind = &Extra_pop, .as_it_is = true}}}});
const Kind Extra_pop = shot("Extra_pop", &Projectile, disc(70),
                            {.PP = 100,
                             .leadpop = 1,
                             .camopop = 1,
                             .shieldpop = -0.25,
                             .timer = 1,
                             .lifetime = 1,
                             .wall = AtWall::bounce,
                             .faces = Faces::as_it_was});

// When a leg of the way is flown, a new shot flies the next with the pierce that is left, so it can hit the
// same enemies again.
static Instance& next_leg(Game& g, Instance& last, double LP, double frames) {
    Instance& leg = g.create(*last.kind, last.x, last.y);
    hand_over(g, leg, {LP, last.PP, last.leadpop, last.camopop, frames});
    leg.juggle = last.juggle - 1;
    leg.angle = last.angle;
    return leg;
}
static void fly_back(Game& g, Instance& last, double LP) {
    if (last.juggle <= 0) return;
    Instance& leg = next_leg(g, last, LP, 20);
    leg.speed = last.speed;
    leg.direction = last.direction + 180;
}
static void fly_at_first(Game& g, Instance& last, double LP, double frames, double speed) {
    if (last.juggle <= 0) return;
    Instance& leg = next_leg(g, last, LP, frames);
    if (const Instance* prey = g.first(Flonk)) g.head_for(leg, prey->x, prey->y, speed);
}

const Kind Plasmarang = shot("Plasmarang", &Projectile, disc(30),
                             {.juggle = 1,
                              .timer = 1,
                              .edge = AtEdge::flies_on,
                              .faces = Faces::as_it_was,
                              .over = [](Game& g, Instance& leg) { fly_back(g, leg, 1); }});
const Kind Masterang = shot("Masterang", &Projectile, disc(36),
                            {.shieldpop = -1,
                             .juggle = 7,
                             .timer = 1,
                             .edge = AtEdge::flies_on,
                             .faces = Faces::as_it_was,
                             .over = [](Game& g, Instance& leg) { fly_back(g, leg, 1); }});
const Kind Megarang = shot("Megarang", &Projectile, disc(90),
                           {.shieldpop = -1,
                            .shellpop = 15,
                            .juggle = 7,
                            .timer = 1,
                            .edge = AtEdge::flies_on,
                            .faces = Faces::as_it_was,
                            .afflicts = {Ailment::distraction, 1.1, 12},
                            .over = [](Game& g, Instance& leg) { fly_back(g, leg, 15); }});
const Kind Plasmasaber =
    shot("Plasmasaber", &Projectile, box(52, 12),
         {.juggle = 1, .timer = 1, .edge = AtEdge::flies_on, .over = [](Game& g, Instance& leg) {
              fly_at_first(g, leg, 1, 20, 27);
          }});
const Kind Plasmasaber_Plus =
    shot("Plasmasaber_Plus", &Projectile, box(60, 14),
         {.shieldpop = -0.25,
          .juggle = 1,
          .timer = 1,
          .edge = AtEdge::flies_on,
          .over = [](Game& g, Instance& leg) { fly_at_first(g, leg, leg.LP, 15, 36); }});
