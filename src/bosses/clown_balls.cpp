// What clowns throw: balls with a shield that soak up shots. They cost nothing at the exit, and are gone
// after a while.
#include "bosses/boss.h"
#include "core/kinds.h"
#include "core/status.h"
#include "core/throws.h"
#include "enemies/exit.h"
#include "enemies/flyers.h"
#include "enemies/gauge.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"

namespace {

constexpr int its_end = 0;  // their alarm

// The balls below with a `create` of their own call this first, and then change what they need.
void begin(Game& g, Instance& ball) {
    ball.shielded = 1;
    ball.bigflonk = 10007;
    ball.fast = 1.5;
    g.set(ball, its_end, long_life);
}

void vanish_if_bare(Game& g, Instance& ball) {
    // Worn down by shots, it goes through destroy, so a bomb ends in its blast here too.
    if (ball.flonklayer < 1) g.destroy(ball);
}

void spin(Game& g, Instance& ball) {
    ball.angle += 4;
    vanish_if_bare(g, ball);
}

void daze(Game&, Instance& ball, Instance& tower) {
    // The limit is tested before adding, so the stun can end above 400 by less than one `potency`.
    if (tower.stun < 400) tower.stun += ball.potency;
}

const Kind Clown_Ball{.name = "Clown_Ball",
                      .parent = &Flonk,
                      .groups = {&Shield},
                      .create = begin,
                      .alarm = flonk_alarms({{its_end, end_now}}),
                      .step = spin,
                      .contacts = {{&Projectile, take_shot}, {&Wall, bounce_off}, {&Varada, daze}},
                      .draw = draw_with_shield,
                      .dress = shake_off,
                      .rows = {&shield_intake, &no_toll}};

// --- the bomb

void light_fuse(Game& g, Instance& bomb) {
    begin(g, bomb);
    // After begin, which sets the same alarm to a long life; the other way round the fuse would be
    // lost.
    g.set(bomb, its_end, 390);
}

// It blinks as its time runs out.
void tick(Game& g, Instance& bomb) {
    const double left = g.left(bomb, its_end);
    // Red and white take turns of 6 frames during the last 120: with 100 left the remainder is 4
    // and it is red, with 80 it is 8 and it is white.
    bomb.tint = left < 120 && std::fmod(left, 12) < 6 ? 0xff0000 : 0xffffff;
    spin(g, bomb);
}

void go_off(Game& g, Instance& bomb) {
    // Charged only when the fuse runs out; a bomb that is shot down in time costs no lives. A
    // `dmgreduction` of 2 makes it 5 lives instead of 10.
    take_lives_afar(g, 10 / g.dmgreduction, 5);
    g.destroy(bomb);
}

// Runs at the bomb's destruction, whether by shots or by go_off. The blast carries no LP and no
// PP.
void blow_up(Game& g, Instance& bomb) {
    Instance& blast = g.create(Medium_Explosion, bomb.x, bomb.y);
    hand_over(g, blast, {.LP = 0, .PP = 0, .lifetime = 8});
    blast.xscale = blast.yscale = 1.5;
}

// --- the hungry one

void get_hungry(Game& g, Instance& ball) {
    begin(g, ball);
    ball.shield = ball.maxshield = 800;
    ball.potency = 5;
}

void suck_in(Game& g, Instance& ball) {
    constexpr double reach = 100;
    ball.progress = 0.9;  // its rank for the towers
    // Counted from the ball's rim: 100 + 50 / 2 = 125 from its centre. Only the direction of the
    // shots is changed, in each frame, so they curve in after the ball as it moves.
    for (Instance& shot : g.in_circle(Projectile, {ball.x, ball.y}, reach + ball.sprite->width / 2))
        shot.direction = direction_to(shot, ball);
    // This step stands in place of spin, so it has to look for the end itself.
    vanish_if_bare(g, ball);
}

// Without the limit of daze: the stun grows by 5 with each contact, for as long as the ball stays
// on the tower.
void gnaw(Game&, Instance& ball, Instance& tower) { tower.stun += ball.potency; }

// --- the terror goes round and round a tower, and takes its shots

const Route& Monkey_Orbit() {
    // Built once, at the first call, and shared by all terrors.
    static const Route orbit = [] {
        constexpr double radius = 48;
        std::vector<Point> corners;
        // Both 0 and 360 are included, which makes 25 corners and closes the circle.
        for (double turned = 0; turned <= 360; turned += 15)
            corners.push_back({-radius * std::cos(radians(turned)), radius * std::sin(radians(turned))});
        return Route("Monkey_Orbit", corners);
    }();
    return orbit;
}

void haunt(Game& g, Instance& terror) {
    begin(g, terror);
    // begin has to come first, for it sets the speed that is passed here.
    g.follow(terror, Monkey_Orbit(), terror.fast, AtEnd::restart, true);
}

const Sprite Star_Ball_Spr = boss_sprite("Star_Ball_Spr", 34),
             Bomb_Ball_Spr = boss_sprite("Bomb_Ball_Spr", 36);
const Sprite Hungry_Flonk_Spr = boss_sprite("Hungry_Flonk_Spr", 50);
const Sprite Monkey_Terror_Spr = boss_sprite("Monkey_Terror_Spr", 32);

}  // namespace

const Kind Star_Ball{.name = "Star_Ball", .parent = &Clown_Ball, .sprite = &Star_Ball_Spr};

const Kind Bomb_Ball{.name = "Bomb_Ball",
                     .parent = &Clown_Ball,
                     .sprite = &Bomb_Ball_Spr,
                     .create = light_fuse,
                     .destroy = blow_up,
                     .alarm = alarms({{its_end, go_off}}),
                     .step = tick};

const Kind Hungry_Hungry_Flonk{.name = "Hungry_Hungry_Flonk",
                               .parent = &Clown_Ball,
                               .sprite = &Hungry_Flonk_Spr,
                               .create = get_hungry,
                               .step = suck_in,
                               .contacts = {{&Varada, gnaw}}};

// Walls would throw it off its orbit, and it takes shots without dazing the tower, so both
// contacts of its parent are replaced by none.
const Kind Monkey_Terror{.name = "Monkey_Terror",
                         .parent = &Clown_Ball,
                         .sprite = &Monkey_Terror_Spr,
                         .create = haunt,
                         .step = vanish_if_bare,
                         .contacts = {{&Wall, no_contact}, {&Varada, no_contact}}};
