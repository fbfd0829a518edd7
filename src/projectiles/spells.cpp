// Spells of the apprentices, and what their minions throw.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// Most kinds here are a picture and a row of numbers, so their flight, hits and endings follow the
// shared rules. Those made by shot strike flonks themselves, while those made by harmless matter
// only for what they burst into. Storm_Bolt and the tornado both throw Lightning_Ring, each with
// its own numbers.
const Kind Magic_bolt = shot("Magic_bolt", &Projectile, disc(16));
const Kind Arcane_bolt = shot("Arcane_bolt", &Projectile, disc(20));
const Kind Pop_bolt = shot("Pop_bolt", &Projectile, disc(24));
const Kind Adept_bolt =
    shot("Adept_bolt", &Projectile, disc(24),
         {.shieldpop = -0.25, .armourpop = -0.25, .edge = AtEdge::wraps, .friction = 0.8});

const Kind Bone = shot("Bone", &Projectile, box(20, 8), {.spins = 10});
// At 45 degrees a frame the picture comes round in 8 frames. A leftover of, say, 0.5 pierce does
// not carry it on to another flonk.
const Kind Scythe = shot("Scythe", &Projectile, disc(36),
                         {.timer = 1, .spent = Spent::ends_below_one, .spins = 45, .fly = fly_in_a_loop});

// The growth has no cap, so how wide it burns depends on how long it lives.
const Kind Dragon_Fire = shot("Dragon_Fire", &Projectile, disc(22), {.grows = {.by = 0.1}});
const Kind Fire_ball =
    harmless("Fire_ball", disc(22), {.tireless = true, .burst = {blast(Small_Explosion, 1.2)}});

const Kind Lightning_Ring = shot("Lightning_Ring", &Projectile, disc(130, 4),
                                 {.PP = 35,
                                  .shieldpop = -1,
                                  .spent = Spent::stays,
                                  .faces = Faces::anywhere,
                                  .spins = -6,
                                  .frame_speed = 1,
                                  .sound = "Lightning_Sound"});
const Kind Storm_Bolt =
    harmless("Storm_Bolt", box(30, 12),
             {.tireless = true, .burst = {{.kind = &Lightning_Ring, .LP = 1, .lifetime = 18, .scale = 1}}});

// These blow flonks back the way they came.
const Kind Whirlwind_proj = shot("Whirlwind_proj", &Projectile, disc(44, 4),
                                 {.faces = Faces::as_it_was, .frame_speed = 1, .afflicts = distract(2, 60)});

// Gets the new ring as its third argument, through `also`. At 2 pictures a frame the four of them
// run through 4.5 times in the ring's 9 frames.
static void flicker(Game&, Instance&, Instance& ring) { ring.frame_speed = 2; }
static const Throw lightning{
    .kind = &Lightning_Ring, .PP = 15, .leadpop = 1, .camopop = 1, .lifetime = 9, .also = flicker};
// A ring every 3 frames, each standing for 9, keeps about three around it at once.
const Kind Tempest_Tornado_proj = shot("Tempest_Tornado_proj", &Projectile, disc(54, 4),
                                       {.faces = Faces::as_it_was,
                                        .frame_speed = 1,
                                        .afflicts = distract(2, 90),
                                        .clock = {.first = 3, .every = 3, .throws = {lightning}}});
