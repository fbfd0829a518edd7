// What the chippers spit out and suck in: rubber, gravity, a black hole and a blender on the loose.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

#include <cmath>

// Width and height are drawn separately, so scraps differ in shape as well as in size.
static void tear(Game& g, Instance& scrap) {
    scrap.xscale = g.dice.between(0.5, 1.1);
    scrap.yscale = g.dice.between(0.5, 1.1);
}
const Kind Rotten_Rubber = shot("Rotten_Rubber", &Projectile, box(24, 14), {.born = tear});

// The harder it crushes, the wider it reaches.
static void swell(Game&, Instance& pulse) {
    // An LP of 1 gives a scale of about 0.65, an LP of 100 about 2, which makes the disc of 320
    // some 640 across.
    double full = 0.5 * (1 + std::sqrt(pulse.LP) / 3.3333);
    // Closes half of the gap in each frame, so it grows fast and then settles without
    // overshooting: towards 2 it goes from 0.05 to 1.03, then 1.51.
    pulse.xscale += (full - pulse.xscale) / 2;
    pulse.yscale += (full - pulse.yscale) / 2;
}
const Kind Gravity_Crush = shot("Gravity_Crush", &Projectile, disc(320),
                                {.shieldpop = -1, .spent = Spent::stays, .scale = 0.05, .fly = swell});

const Kind Hole_hit = shot("Hole_hit", &Projectile, disc(220),
                           {.LP = 30,
                            .PP = 200,
                            .leadpop = 1,
                            .camopop = 1,
                            .shieldpop = -1,
                            .shellpop = 10,
                            .timer = 1,
                            .lifetime = 1,
                            .spent = Spent::ends_below_one,
                            .wall = AtWall::bounce});
const Kind Black_Hole = drifting_bomb("Black_Hole", Hole_hit);

// --- a blender follows the pointer, never gets blunt, and pays for what it shreds with lives

template <int chances>
static void shred(Game& g, Instance&, Instance&) {
    win_life(g, chances);
}
// Refilling the pierce in every frame undoes what the last hits used up, so only its lifetime of
// 270 frames ends a blender. The blades turn 12 degrees a frame, a full round in 30.
static void whirl_along(Game& g, Instance& blender) {
    constexpr double never_blunt = 20000;
    chase_pointer(g, blender);
    own<Whirl>(blender).degrees -= 12;
    blender.PP = never_blunt;
}
// A cut keeps the angle it is given, so it has to take over the blades' angle when it is made.
static void turn_with_blades(Game&, Instance& blender, Instance& cut) {
    cut.angle = own<Whirl>(blender).degrees;
}

const Kind Blender_Attack = shot("Blender_Attack", &Projectile, disc(90),
                                 {.shieldpop = -1, .faces = Faces::as_it_was, .touch = shred<20>});
// Throws a fresh cut in every frame, on top of its own touch. Blenders all chase the same pointer,
// and push_away keeps them from piling up on one spot.
const Kind Blender =
    shot("Blender", &Projectile, disc(70),
         {.shieldpop = -1,
          .timer = 1,
          .lifetime = 270,
          .spent = Spent::stays,
          .wall = AtWall::push,
          .clock = {.first = 1, .every = 1, .throws = {pulse(Blender_Attack, 2, 100, 1, turn_with_blades)}},
          .fly = whirl_along,
          .touch = shred<4>,
          .meets = {{&Blender, push_away}}});
