// What the sun temple throws: a golden answer to every family it has taken in.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// Defines the temple's shots as constant kinds, each built from a name, a shape and a row of
// options. Most carry no code: the row says how a shot turns, homes, splits or bursts, and leaves
// the rest at its defaults. Some kinds hand over to others: Sun_Sub_Dart splits into Sun_Dart,
// Sun_Bomb bursts into Sun_Explosion, and Sun_Potion bursts into Sun_Cloud, which keeps throwing
// Poison_Damage.
const Kind Sun_Dart = shot("Sun_Dart", &Projectile, box(28, 10));
const Kind Sun_Tack = shot("Sun_Tack", &Projectile, box(18, 8));
const Kind Sun_Snipe = shot("Sun_Snipe", &Projectile, box(34, 8));
const Kind Sun_Charge = shot("Sun_Charge", &Projectile, disc(24));
const Kind Sun_Shot = shot("Sun_Shot", &Projectile, disc(22));
const Kind Dartling_Sun =
    shot("Dartling_Sun", &Projectile, box(28, 9), {.to_pointer = {.speed = 39, .spread = 5}});

static Kind sun_glue(const char* name, double accel) {
    return shot(name, &Glue_Glob, disc(18),
                {.shieldpop = 2,
                 .armourpop = 2,
                 .shellpop = 2,
                 .gluepotency = 4,
                 .corrosionpotency = 40,
                 .weaves = {.accel = accel, .flip = 6}});
}
// The pair differs only in the sign of accel, 10 against -10, so thrown together the two globs
// weave to opposite sides.
const Kind Sun_Glue = sun_glue("Sun_Glue", 10);
const Kind Sun_Glue_2 = sun_glue("Sun_Glue_2", -10);
const Kind Sun_Heli_1 = shot("Sun_Heli_1", &Projectile, box(28, 10), {.weaves = {.accel = 10, .flip = 6}});
const Kind Sun_Heli_2 = shot("Sun_Heli_2", &Projectile, box(28, 10), {.weaves = {.accel = -10, .flip = 6}});

const Kind Sun_Rang =
    shot("Sun_Rang", &Projectile, disc(30), {.timer = 1, .spins = 15, .fly = fly_in_a_loop});
const Kind Sun_Star = shot("Sun_Star", &Projectile, disc(22, whirl_frames),
                           {.frame_speed = 1, .homes = {.speed = 30, .within = 110}, .retargets = 110});
// The split makes three darts, counted from straight ahead: the first at -15, the others 15 apart,
// which gives -15, 0 and 15.
const Kind Sun_Sub_Dart = shot("Sun_Sub_Dart", &Projectile, box(28, 10),
                               {.homes = {.speed = 21},
                                .retargets = 100,
                                .splits = {.within = 60,
                                           .into = {{.kind = &Sun_Dart,
                                                     .number = 3,
                                                     .LP = 9,
                                                     .speed = 33,
                                                     .lifetime = 5,
                                                     .from = Throw::ahead,
                                                     .first = -15,
                                                     .apart = 15}}}});
const Kind Temple_Plasma =
    shot("Temple_Plasma", &Projectile, disc(24),
         {.homes = {.speed = 13, .prey = Prey::target_or_first}, .touch = end_on_touch});
const Kind Sun_Wind =
    shot("Sun_Wind", &Projectile, disc(48), {.faces = Faces::as_it_was, .afflicts = distract(3, 30)});

// Keep this above Sun_Bomb: constants of one file are initialised from top to bottom, so it is
// complete when blast() receives it.
const Kind Sun_Explosion = splash("Sun_Explosion", 84);
const Kind Sun_Bomb =
    harmless("Sun_Bomb", disc(26), {.tireless = true, .burst = {blast(Sun_Explosion, 1.5)}});

// Its poison is as strong as the cloud, but finds neither lead nor hidden flonks.
static void pass_on(Game&, Instance& cloud, Instance& poison) {
    // Reads what the cloud has left at the moment of the throw, so a cloud worn down from 100
    // pierce to 60 gives its next poison 60.
    poison.LP = cloud.LP;
    poison.PP = cloud.PP;
}
// The clock throws at 5, 11, 17 and so on, for as long as the cloud lasts.
const Kind Sun_Cloud =
    shot("Sun_Cloud", &Projectile, disc(110, 8),
         {.LP = 2,
          .PP = 100,
          .shieldpop = -1,
          .timer = 1,
          .spent = Spent::stays,
          .frame_speed = 0.25,
          .clock = {.first = 5,
                    .every = 6,
                    .throws = {{.kind = &Poison_Damage, .as_it_is = true, .scale = 1.3, .also = pass_on}}}});
// The cloud's row sets no lifetime; the 101 given here does.
const Kind Sun_Potion =
    harmless("Sun_Potion", disc(20),
             {.tireless = true, .spins = 15, .burst = {{.kind = &Sun_Cloud, .lifetime = 101}}});
