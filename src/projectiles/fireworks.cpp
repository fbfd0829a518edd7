// Firecrackers that burst at the first touch, and fireworks that burst in colours when their flight is over.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

const Kind Fire_Frag = shot("Fire_Frag", &Projectile, box(14, 7));
const Kind Fire_Streak = shot("Fire_Streak", &Projectile, box(20, 7));
const Kind Firey_Explosion = explosion("Firey_Explosion", 76, {.sound = "Small_Boom"});
const Kind Firework_Explosion = explosion("Firework_Explosion", 90, {.sound = "Small_Boom"});

// One touch sets off both parts: the blast at 1.2 times its size, and four fragments that fly
// about 18 * 9 = 162 units.
const Kind Firecracker = harmless("Firecracker", box(20, 10),
                                  {.burst = {blast(Firey_Explosion, 1.2),
                                             {.kind = &Fire_Frag,
                                              .number = 4,
                                              .LP = 2,
                                              .PP = 4,
                                              .speed = 18,
                                              .lifetime = 9,
                                              .from = Throw::chance}}});

// Runs for what the burst throws, with the firework first and the new spark second. Because the
// tint is copied here, one streak kind serves fireworks of every colour.
static void colour(Game&, Instance& firework, Instance& spark) { spark.tint = firework.tint; }
// Width and height are drawn separately, so the glow is usually an ellipse and differs from burst
// to burst.
static void colour_and_stretch(Game& g, Instance& firework, Instance& glow) {
    colour(g, firework, glow);
    glow.xscale = g.dice.between(1.1, 2);
    glow.yscale = g.dice.between(1.1, 2);
}

// Reach is speed times lifetime: 24 for 20 frames is about 480 units, 12 for 20 frames about 240.
static Throw streaks(double speed, double lifetime) {
    return {.kind = &Fire_Streak,
            .number = 10,
            .LP = 3,
            .PP = 9,
            .speed = speed,
            .lifetime = lifetime,
            .from = Throw::chance,
            .also = colour};
}
// Both throws of streaks last equally long, so the faster one makes an outer ring twice as wide as
// the inner, with ten streaks in each. The tint set here is what `colour` hands on, and
// Bursts::when_over holds the burst back until the flight has ended.
static Kind firework(const char* name, std::uint32_t tint, double streaks_last) {
    return harmless(name, box(24, 10),
                    {.wall = AtWall::bounce,
                     .tint = tint,
                     .burst = {blast(Firework_Explosion, 1, colour_and_stretch), streaks(24, streaks_last),
                               streaks(12, streaks_last)},
                     .bursts = Bursts::when_over});
}
// Its streaks last two frames longer than those of the other three, so its outer ring reaches
// about 480 units against 432.
const Kind Firework_I = firework("Firework_I", 0xffff00, 20);
const Kind Firework_II = firework("Firework_II", 0xff0000, 18);
const Kind Firework_III = firework("Firework_III", 0xffa040, 18);
const Kind Firework_IV = firework("Firework_IV", 0xff00ff, 18);
