// What dartling guns fire: it leaves the barrel towards the pointer, and only while there are enemies.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// The three darts share a shape and differ in speed and spread: this one is the slowest and
// scatters the most.
const Kind Dartling_Dart =
    shot("Dartling_Dart", &Projectile, box(24, 8), {.to_pointer = {.speed = 28, .spread = 12.5}});
const Kind Directed_Dart =
    shot("Directed_Dart", &Projectile, box(24, 8), {.to_pointer = {.speed = 34, .spread = 6}});
const Kind Unloaded_Dart =
    shot("Unloaded_Dart", &Projectile, box(24, 8), {.to_pointer = {.speed = 34, .spread = 7.5}});

// Aimed by the gun itself.
static void need_enemies(Game& g, Instance& shot) {
    // Runs at birth, so a shot made while no flonk is there is gone before it flies. Kinds without
    // to_pointer need it, as they are not sent by the pointer's rule.
    if (g.count(Flonk) == 0) g.destroy(shot);
}
const Kind Unload_plus_D = shot("Unload_plus_D", &Projectile, box(26, 9), {.born = need_enemies});
// Takes its direction from the gun, so it needs the same check at birth as Unload_plus_D.
const Kind Golden_Shower = shot("Golden_Shower", &Projectile, blade(600, 14),
                                {.shieldpop = -1,
                                 .armourpop = -1,
                                 .spent = Spent::stays,
                                 .pace = {.times = 2, .plus = 5},
                                 .born = need_enemies});

const Kind Flechette = shot("Flechette", &Projectile, box(18, 6));
// Within 75 of a flonk it splits into five, at -22, -11, 0, 11 and 22 degrees from its own
// heading. Change the number and first must change too, or the fan leans to one side. Each
// flechette flies 6 frames at 33, about 198 far.
const Kind Flechette_Dart = shot("Flechette_Dart", &Projectile, box(26, 10),
                                 {.to_pointer = {.speed = 34, .spread = 7},
                                  .splits = {.within = 75,
                                             .into = {{.kind = &Flechette,
                                                       .number = 5,
                                                       .speed = 33,
                                                       .lifetime = 6,
                                                       .from = Throw::ahead,
                                                       .first = -22,
                                                       .apart = 11}}}});

// --- beams: one for each frame, from the gun to the end of the field

constexpr double beam = 1100;
const Kind Laser_Blast =
    shot("Laser_Blast", &Projectile, box(44, 8),
         {.shieldpop = 1, .armourpop = 1, .shellpop = 1, .to_pointer = {.speed = 40, .spread = 5}});
// The spread has to be tiny at this length: 0.2 degrees already moves the far end by about 4,
// while the 5 degrees of Laser_Blast would move it by almost 100.
const Kind Doom_Ray = shot("Doom_Ray", &Projectile, blade(beam, 16),
                           {.shieldpop = -1.25,
                            .armourpop = 1,
                            .shellpop = 1,
                            .spent = Spent::stays,
                            .to_pointer = {.speed = 40, .spread = 0.2}});
const Kind Hyper_Ray =
    shot("Hyper_Ray", &Projectile, blade(beam, 24),
         {.shieldpop = -4.25, .armourpop = 2, .shellpop = 2, .to_pointer = {.speed = 40, .spread = 0.3}});
const Kind Money_Ray =
    shot("Money_Ray", &Projectile, blade(beam, 22),
         {.shieldpop = -1, .armourpop = 12, .shellpop = 22, .to_pointer = {.speed = 40, .spread = 0.3}});

// --- rockets

static void bite_everything(Game&, Instance&, Instance& explosion) {
    // The rocket itself does no damage, so the bonuses must be set on the explosion, once it has
    // been made. They replace the values it came with.
    explosion.shieldpop = -0.25;
    explosion.armourpop = 1;
    explosion.shellpop = 0.5;
}
static void bite_blimps(Game&, Instance&, Instance& explosion) { explosion.shellpop = 6; }
// At 1.5 times its size the small explosion is 93 across.
const Kind Hydra_Rocket = harmless(
    "Hydra_Rocket", box(28, 12),
    {.to_pointer = {.speed = 35, .spread = 8}, .burst = {blast(Small_Explosion, 1.5, bite_everything)}});
// Scatters far more widely than Hydra_Rocket, but bounces off walls for up to 60 frames, so a miss
// can still find a flonk. Its blast is about 108 across.
const Kind Golden_Rocket = harmless("Golden_Rocket", box(28, 12),
                                    {.lifetime = 60,
                                     .wall = AtWall::bounce,
                                     .flickers_from = 4000,
                                     .turns = 1,
                                     .to_pointer = {.speed = 35, .spread = 30},
                                     .burst = {blast(Small_Explosion, 1.75, bite_blimps)}});

// --- gold that comes back to the pointer again and again, and sheds darts near flonks

const Kind Gold_Dart = shot("Gold_Dart", &Projectile, box(24, 8));
// Called in every frame of the flight, so the gold sheds one dart a frame for as long as a flonk
// is near. A dart flies 5 frames at 24, so its 120 reach a little beyond the 100 that set it off.
static void shed(Game& g, Instance& gold) {
    static const Throws dart{
        {.kind = &Gold_Dart, .LP = 1, .speed = 24, .lifetime = 5, .from = Throw::ahead, .spread = 6}};
    if (g.any_within(Flonk, gold, 100)) throw_shots(g, gold, dart);
}
// Aims at where the pointer is now, not where it was when the shot was fired, so the player can
// steer the gold while it flies.
static void come_back(Game& g, Instance& gold) { aim_at_pointer(g, gold, 34); }
// The first turn comes after 10 frames and the next ones every 8, which leaves about 272 of flight
// between two turns. A lifetime of 270 frames has room for some 33 of them.
const Kind Golden_Shot = shot("Golden_Shot", &Projectile, box(46, 18),
                              {.shieldpop = -1,
                               .armourpop = 30,
                               .shellpop = 30,
                               .timer = 1,
                               .lifetime = 270,
                               .to_pointer = {.speed = 34, .spread = 5},
                               .clock = {.first = 10, .every = 8, .run = come_back},
                               .fly = shed});
const Kind Golden_Bolt = shot("Golden_Bolt", &Projectile, box(30, 10));
const Kind Golden_Bolt_Plus = shot("Golden_Bolt_Plus", &Projectile, box(36, 12));
