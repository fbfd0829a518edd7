// Shots that no tower throws: each works as soon as one does.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// --- they find their own way to the nearest enemy; without one in reach they are not made at all

template <int speed, int reach>
static void seek(Game& g, Instance& shot) {
    // Runs once, as the shot is born, so the course is fixed there and does not follow prey that
    // moves on. The null test has to come before gap(), which needs a flonk. The reach itself is
    // excluded: with seek<23, 100> a gap of 99 is flown, a gap of 100 ends the shot.
    const Instance* prey = g.nearest(Flonk, {shot.x, shot.y});
    if (!prey || gap(shot, *prey) >= reach) return g.destroy(shot);
    g.head_for(shot, prey->x, prey->y, speed);
    // Turns the picture to the course that head_for has just set, so it has to come after it.
    shot.angle = shot.direction;
}
static Kind seeker(const char* name, Event seeks, double LP, double PP, double lifetime = 0) {
    ShotRow row;
    row.LP = LP;
    row.PP = PP;
    row.lifetime = lifetime;
    row.born = seeks;
    return shot(name, &Projectile, box(22, 10), row);
}
// Unlike its neighbours it has no seek as its born event, so it looks for no enemy and does not
// end for want of one.
const Kind Normal_Projectile = shot("Normal_Projectile", &Projectile, box(22, 10));
const Kind Lead_Projectile = seeker("Lead_Projectile", seek<23, 100>, 1, 1);
const Kind Snipe = seeker("Snipe", seek<23, 100>, 1, 1);
const Kind Glue_Projectile = seeker("Glue_Projectile", seek<23, 100>, 1, 1);
const Kind Camo_Lead = seeker("Camo_Lead", seek<23, 100>, 1, 1);
const Kind Cobra_Shot_Proj = seeker("Cobra_Shot_Proj", seek<20, 110>, 2, 1, 10);
const Kind Lazer = seeker("Lazer", seek<26, 180>, 1, 3, 30);
const Kind Magic = seeker("Magic", seek<23, 115>, 1, 2, 8);
const Kind Ultra_Fire_Proj = seeker("Ultra_Fire_Proj", seek<33, 400>, 2, 12, 15);
const Kind Smite = seeker("Smite", seek<22, 130>, 1, 1, 9);
const Kind Golden_Flechette_Proj = seeker("Golden_Flechette_Proj", seek<20, 120>, 2, 2, 10);
// Its row sets neither LP nor PP, so both stay at the defaults of ShotRow, where seeker() would
// ask for them.
const Kind Spark = shot("_", &Projectile, {18, 10, Shape::box, 1, 0.5, "Spark_Spr"},
                        {.lifetime = 30, .born = seek<21, 150>});
const Kind Fireball =
    shot("Fireball", nullptr, disc(20), {.burst = {blast(Small_Explosion)}, .born = seek<21, 115>});

// --- to the pointer

const Kind Laser = shot("Laser", &Projectile, box(30, 8), {.PP = 10, .lifetime = 27, .to_pointer = {30, 5}});
const Kind Mortar_Shell = shot("Mortar_Shell", &Projectile, disc(20), {.stays = true, .to_pointer = {28}});
static void come_back(Game& g, Instance& gold) {
    // Aims at where the pointer is now, with the same speed of 28 that the shot started with. The
    // scatter of up to 12 to either side must come second, since head_for sets the direction anew
    // and would wipe it out.
    g.head_for(gold, g.pointer.x, g.pointer.y, 28);
    gold.direction += g.dice.between(-12, 12);
}
// The clock runs at 15, 25, 35 and so on up to 265, which makes 26 rounds within the lifetime of
// 270. A flechette seeks for itself at birth, so a round with no flonk nearer than 120 leaves
// nothing behind.
const Kind Golden_Shot_Proj = shot("Golden_Shot_Proj", &Projectile, box(40, 16),
                                   {.lifetime = 270,
                                    .to_pointer = {28, 12},
                                    .clock = {.first = 15,
                                              .every = 10,
                                              .throws = {{.kind = &Golden_Flechette_Proj, .as_it_is = true}},
                                              .run = come_back}});

// Swaps 1 (follows the pointer) and 0 (fixed). This works only while select holds one of these
// two, which Target ensures by starting it at 1.
static void fix_or_free(Game&, Instance& target) { target.select = 1 - target.select; }
static void follow_while_free(Game& g, Instance& target) {
    if (target.select == 1) go_with_pointer(g, target);
}
const Kind Target = shot("Target", nullptr, disc(40),
                         {.edge = AtEdge::flies_on,
                          .depth = -60,
                          .born = [](Game&, Instance& target) { target.select = 1; },
                          .fly = follow_while_free,
                          .press = fix_or_free});
// As the fly event it aims anew while the shell is under way, so a target that is moved is still
// found. If head_for_marker reports failure, the shell has nowhere to go and ends.
static void fly_to_target(Game& g, Instance& shell) {
    if (!head_for_marker(g, shell, Target, 23)) g.destroy(shell);
}
const Kind Bombardment =
    shot("Bombardment", nullptr, disc(24), {.fly = fly_to_target, .meets = {{&Target, end_on_touch}}});

// --- blasts and the rest

const Kind Multi_Explosion = explosion(
    "Multi_Explosion", 84,
    {.sound = "Small_Boom", .afflicts = {.what = Ailment::stun, .value = 1, .frames = 15, .above = 0}});
// Only flonks whose shielded is exactly 1 are touched. A shield of 4 drops to 2 and holds; a
// shield of 3 drops to 1, and the flonk is destroyed.
static void strip(Game& g, Instance&, Instance& flonk) {
    if (flonk.shielded != 1) return;
    flonk.shield -= 2;
    if (flonk.shield <= 1) g.destroy(flonk);
}
const Kind Shield_Blast = explosion("Shield_Blast", 70, {.meets = {{&Flonk, strip}}});
const Kind Zudo_Boom_Proj = shot("Zudo_Boom_Proj", &Projectile, disc(84), {.LP = 2, .PP = 20, .lifetime = 1});
const Kind Grilled_Pineapple = shot("Grilled_Pineapple", nullptr, disc(24),
                                    {.burst = {blast(Medium_Explosion, 1.1)}, .bursts = Bursts::when_over});
const Kind Shard_Bolt =
    shot("Shard_Bolt", nullptr, disc(20),
         {.burst = {blast(Medium_Explosion, 1.2),
                    {.kind = &Frag, .number = 8, .LP = 1, .PP = 1, .speed = 17, .lifetime = 5}}});
const Kind Maelstrom_Proj = shot("Maelstrom_Proj", &Projectile, disc(60), {.PP = 100, .lifetime = 30});
const Kind naw = shot("naw", &Projectile, box(30, 10), {.spins = 45});
// The speed follows from the pierce that is left, so the cloud gets faster as it is used up: 2 at
// 100 PP, 12 at 50, 22 at none. Above 110 PP the result would be negative.
static void slow_down(Game&, Instance& cloud) { cloud.speed = 22 - 0.2 * cloud.PP; }
const Kind Droopy_Cloud =
    shot("Droopy_Cloud", &Projectile, disc(84),
         {.shieldpop = -1, .timer = 1, .wall = AtWall::bounce, .girth = {0.5, 0.01}, .fly = slow_down});
