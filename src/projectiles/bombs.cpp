// Explosions, and what the bomb family throws: bombs that burst at the first touch, bomblets that burst by
// themselves, pineapples, and balls that pop in pulses.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"

// --- explosions: they stand for a few frames and hit all they cover while their pierce lasts

// Each link of the chain hits everybody again, and none but the first stuns.
static void chain(Game& g, Instance& link) {
    if (link.juggle <= 0) return;
    Instance& next = g.create(Small_Explosion, link.x, link.y);
    hand_over(g, next,
              {.LP = 1,
               .PP = link.PP + 5,
               .leadpop = link.leadpop,
               .camopop = link.camopop,
               .lifetime = blast_frames});
    next.juggle = link.juggle - 1;
}

const Kind Small_Explosion = explosion(
    "Small_Explosion", 62, {.sound = "Small_Boom", .afflicts = with_pierce(stun_for(15)), .over = chain});
const Kind Medium_Explosion =
    explosion("Medium_Explosion", 84, {.sound = "Small_Boom", .afflicts = with_pierce(stun_for(25))});
const Kind Zudo_Explosion = explosion("Zudo_Explosion", 84, {.shellpop = 15, .sound = "Small_Boom"});

// --- what flies out of them

const Kind Frag = shot("Frag", &Projectile, box(10, 7));
const Kind Pineapple_Chunk = shot("Pineapple_Chunk", &Projectile, box(14, 10));

static void with_impact(Game&, Instance& bomb, Instance& explosion) {
    explosion.impact = 1;
    explosion.juggle = bomb.juggle;
}

const Kind Cluster =
    harmless("Cluster", disc(16), {.burst = {blast(Small_Explosion, 1.1)}, .bursts = Bursts::when_over});
const Kind Impactor = harmless(
    "Impactor", disc(16), {.burst = {blast(Small_Explosion, 1, with_impact)}, .bursts = Bursts::when_over});

// --- bombs

static Throw ring(const Kind& piece, double PP, double speed, double lifetime) {
    return {.kind = &piece, .number = 8, .LP = 1, .PP = PP, .speed = speed, .lifetime = lifetime};
}
static void give_long_fuse(Game& g, Instance&, Instance& bomblet) {
    bomblet.juggle = 2;
    let_live(g, bomblet, g.dice.between(1, 8));
}
static const Throw royal_bomblets{.kind = &Impactor,
                                  .number = 27,
                                  .LP = 1,
                                  .PP = 20,
                                  .speed = 20,
                                  .first = 36,
                                  .apart = 36,
                                  .spread = 15,
                                  .also = give_long_fuse};

static Kind bomb(const char* name, double across, const Throws& into) {
    return harmless(name, disc(across), {.tireless = true, .faces = Faces::as_it_was, .burst = into});
}
const Kind Bomb =
    harmless("Bomb", disc(20), {.faces = Faces::as_it_was, .burst = {blast(Small_Explosion, 1.1)}});
const Kind Big_Bomb1 = bomb("Big_Bomb1", 26, {blast(Medium_Explosion, 1.2), ring(Frag, 1, 17, 5)});
const Kind Cluster_Bomb = bomb("Cluster_Bomb", 26, {blast(Medium_Explosion, 1.1), ring(Cluster, 25, 27, 4)});
const Kind Impact_Bomb =
    bomb("Impact_Bomb", 28, {blast(Medium_Explosion, 1.1, with_impact), ring(Impactor, 20, 27, 4)});
const Kind King_Bomb = bomb("King_Bomb", 34, {blast(Medium_Explosion, 1, with_impact), royal_bomblets});
const Kind Zudo_Mauler_Proj =
    harmless("Zudo_Mauler_Proj", box(34, 16),
             {.tireless = true, .burst = {blast(Zudo_Explosion, 1.2), ring(Frag, 1, 19, 5)}});
const Kind Pineapple_proj = harmless(
    "Pineapple_proj", box(26, 18),
    {.lifetime = 90, .wall = AtWall::bounce, .burst = {blast(Medium_Explosion, 1.2), ring(Frag, 1, 17, 5)}});
const Kind Mega_Pineapple =
    harmless("Mega_Pineapple", box(36, 24),
             {.lifetime = 90,
              .wall = AtWall::bounce,
              .burst = {blast(Medium_Explosion, 1.4), ring(Pineapple_Chunk, 6, 22, 6)}});

const Kind Moap_Pineapple =
    harmless("Moap_Pineapple", named("Moap_spr", {.width = 90, .height = 60, .frames = 8}),
             {.frame_speed = 0.5,
              .burst = {blast(Medium_Explosion, 10)},
              .bursts = Bursts::when_over,
              .over = [](Game& g, Instance&) { g.sound("Large_Boom"); }});

// --- pulses: the large cannons wind up the clock of their balls, the small one does not

void start_pulsing(Game& g, Instance& ball) {
    constexpr int clock = 1;
    g.set(ball, clock, 5);
}

const Kind Pop_Projectile = shot("Pop_Projectile", &Projectile, disc(44),
                                 {.shieldpop = -1,
                                  .spent = Spent::stays,
                                  .spins = 2,
                                  .clock = {.every = 10, .throws = {pulse(Pop_Again, 1, 50, 1.6)}}});
const Kind Big_Bang = shot("Big_Bang", &Projectile, disc(50),
                           {.shieldpop = -1,
                            .spent = Spent::stays,
                            .spins = 2,
                            .clock = {.every = 3, .throws = {pulse(Big_Again, 2, 100, 1.5)}}});
const Kind Pop_Again = shot("Pop_Again", &Projectile, disc(60), {.shieldpop = -1});
const Kind Big_Again = shot("Big_Again", &Projectile, disc(70), {.shieldpop = -1});

// --- missiles

// Each bursts as the shot of the tier before it does, so that no upgrade takes the blast away.
const Kind Missile = harmless("Missile", box(32, 12),
                              {.timer = 1, .burst = {blast(Medium_Explosion, 1.2), ring(Frag, 1, 17, 5)}});
const Kind Zudo_Ass_Proj = harmless(
    "Zudo_Ass_Proj", box(36, 14), {.timer = 1, .burst = {blast(Zudo_Explosion, 1.2), ring(Frag, 1, 19, 5)}});

// Flies past everybody else and brings its whole load to the one it was sent for.
static void strike_target(Game& g, Instance& missile, Instance& flonk) {
    if (flonk.id != missile.target) return;
    Instance& load = g.create(Frag, missile.x, missile.y);
    static_cast<Damage&>(load) = missile;
    if (Meeting hit = flonk.species->exchange_with(*load.species).run) hit(g, flonk, load);
    g.destroy(load);
    g.sound("Large_Boom");
    g.destroy(missile);
}
const Kind Zudo_Ass_Missile =
    harmless("Zudo_Ass_Missile", box(40, 16), {.timer = 1, .homes = {.speed = 55}, .touch = strike_target});
