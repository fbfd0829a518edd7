// Boomerangs that come back, glaives that ricochet, and plasma that flies its way again and again.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// --- they fly a loop, which may lead them out of the room and back into it

static Kind returning(const char* name, const Picture& picture, ShotRow row) {
    row.timer = 1;
    row.spent = Spent::ends_below_one;
    row.edge = AtEdge::flies_on;
    row.fly = fly_in_a_loop;
    return shot(name, &Projectile, picture, row);
}
const Kind Boomerang =
    returning("Boomerang", disc(24, whirl_frames), {.faces = Faces::as_it_was, .frame_speed = 1});
const Kind Glaive = returning("Glaive", disc(28), {.spins = 15});
const Kind Turbo_Glaive = returning("Turbo_Glaive", disc(30), {.spins = 15});

// --- they fly straight from wall to wall

static Kind ricocheting(const char* name, double across, ShotRow row) {
    row.timer = 1;
    row.wall = AtWall::bounce;
    row.spins = 15;
    return shot(name, &Projectile, disc(across), row);
}
const Kind Ricochet_Glaive =
    ricocheting("Ricochet_Glaive", 32, {.shieldpop = -1, .spent = Spent::ends_below_one});
const Kind King_Glaive = ricocheting("King_Glaive", 38, {});
const Kind Lord_Glaive =
    ricocheting("Lord_Glaive", 44,
                {.shieldpop = -1,
                 .spent = Spent::ends_below_one,
                 .clock = {.first = 3, .every = 3, .throws = {{.kind = &Extra_pop, .as_it_is = true}}}});
const Kind Extra_pop = shot("Extra_pop", &Projectile, disc(70),
                            {.PP = 100,
                             .leadpop = 1,
                             .camopop = 1,
                             .shieldpop = -0.25,
                             .timer = 1,
                             .lifetime = 1,
                             .spent = Spent::ends_below_one,
                             .wall = AtWall::bounce,
                             .faces = Faces::as_it_was});

// --- they fly leg after leg

// When a leg of the way is flown, a new shot flies the next with the pierce that is left, so it can hit the
// same enemies again.
static Instance* next_leg(Game& g, const Instance& last, double LP, double frames) {
    if (last.juggle <= 0) return nullptr;
    Instance& leg = g.create(*last.kind, last.x, last.y);
    hand_over(
        g, leg,
        {.LP = LP, .PP = last.PP, .leadpop = last.leadpop, .camopop = last.camopop, .lifetime = frames});
    leg.juggle = last.juggle - 1;
    leg.angle = last.angle;
    leg.frame = last.frame;
    return &leg;
}

template <int LP>
static void fly_back(Game& g, Instance& last) {
    Instance* leg = next_leg(g, last, LP, 20);
    if (!leg) return;
    leg->speed = last.speed;
    leg->direction = last.direction + 180;
}

// Without an enemy a saber waits where it is.
static void send_at_first(Game& g, Instance* leg, double speed) {
    const Instance* prey = g.first(Flonk);
    if (leg && prey) g.head_for(*leg, prey->x, prey->y, speed);
}
static void strike_again(Game& g, Instance& last) { send_at_first(g, next_leg(g, last, 1, 20), 27); }
static void strike_as_hard_again(Game& g, Instance& last) {
    send_at_first(g, next_leg(g, last, last.LP, 15), 36);
}

static Kind repeating(const char* name, const Picture& picture, ShotRow row) {
    row.timer = 1;
    row.edge = AtEdge::flies_on;
    return shot(name, &Projectile, picture, row);
}
const Kind Plasmarang =
    repeating("Plasmarang", disc(30, whirl_frames),
              {.juggle = 1, .faces = Faces::as_it_was, .frame_speed = 1, .over = fly_back<1>});
const Kind Masterang = repeating(
    "Masterang", disc(36, whirl_frames),
    {.shieldpop = -1, .juggle = 7, .faces = Faces::as_it_was, .frame_speed = 1, .over = fly_back<1>});
const Kind Megarang = repeating("Megarang", disc(90, whirl_frames),
                                {.shieldpop = -1,
                                 .shellpop = 15,
                                 .juggle = 7,
                                 .faces = Faces::as_it_was,
                                 .frame_speed = 1,
                                 .afflicts = distract(1.1, 12),
                                 .over = fly_back<15>});
const Kind Plasmasaber = repeating("Plasmasaber", box(52, 12), {.juggle = 1, .over = strike_again});
const Kind Plasmasaber_Plus = repeating("Plasmasaber_Plus", box(60, 14),
                                        {.shieldpop = -0.25, .juggle = 1, .over = strike_as_hard_again});
