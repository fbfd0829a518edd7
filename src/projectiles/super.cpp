// Beams, waves and dark blades of the super monkeys.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// The beams are plain rows that rely on their creator for damage and pierce. Waves and the sword
// add a draw for a life to each touch, and the sword draws in every frame as well. Of the
// abilities, Nightmare_Hole works through a clock that scatters short-lived shots around it.
const Kind Eye_Laser = shot("Eye_Laser", &Projectile, box(26, 6));
const Kind Eye_Plasma = shot("Eye_Plasma", &Projectile, box(24, 10));
const Kind Green_Plasma = shot("Green_Plasma", &Projectile, box(28, 12));
const Kind Red_Plasma = shot("Red_Plasma", &Projectile, box(28, 12));
const Kind Pure_Energy_Blast = shot("Pure_Energy_Blast", &Projectile, disc(28));

// --- dark weapons win lives back: the more there are, the more rarely

template <int chances>
static void draw_life(Game& g, Instance&, Instance&) {
    // With draw_life<20> and 1000 lives the number handed on is 20 + 5 = 25.
    win_life(g, chances + g.life / 200);
}
// Needs no touch; at 1110 lives it hands on 9 + 10 = 19.
static void draw_life_from_air(Game& g, Instance&) { win_life(g, 9 + g.life / 111); }

const Kind Energy_Wave = shot("Energy_Wave", &Projectile, disc(34), {.spins = 30, .touch = draw_life<20>});
const Kind Dark_Wave = shot("Dark_Wave", &Projectile, disc(40), {.spins = 30, .touch = draw_life<19>});
const Kind Dark_Sword = swing(
    "Dark_Sword", blade(95, 40), clockwise,
    {.shieldpop = -1, .armourpop = 5, .shellpop = 5, .fly = draw_life_from_air, .touch = draw_life<19>});

// --- abilities

static void spurt(Game& g, Instance&, Instance& shot) {
    // Living 2 frames, a shot gets between 24 and 96 far, in any direction.
    shot.speed = g.dice.between(12, 48);
    shot.angle = shot.direction = g.dice.below(360);
}
const Kind Nightmare_Shot = shot("Nightmare_Shot", &Projectile, box(22, 12));
// Four shots a frame that live for 2 keep about eight out at a time.
const Kind Nightmare_Hole = shot(
    "Nightmare_Hole", &Projectile, disc(60),
    {.PP = 1000000,
     .shieldpop = -1,
     .armourpop = -1,
     .spent = Spent::stays,
     .wall = AtWall::bounce,
     .clock = {.first = 1,
               .every = 1,
               .throws = {
                   {.kind = &Nightmare_Shot, .number = 4, .LP = 8, .PP = 5, .lifetime = 2, .also = spurt}}}});
const Kind Annihilation = shot(
    "Annihilation", &Projectile, disc(130),
    {.PP = 35000, .shieldpop = -1, .spent = Spent::ends_below_one, .faces = Faces::anywhere, .spins = -10});
