// Guests that a high score brings: some give money or lives, some help, and one stuns everybody.
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/marks.h"
#include "core/throws.h"
#include "enemies/blimps.h"
#include "enemies/exit.h"
#include "enemies/flyers.h"
#include "enemies/gauge.h"
#include "enemies/illnesses.h"
#include "enemies/kinds.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"

namespace {

// --- the money blimp pays for every hit it takes

constexpr double toughness = 27000, money_a_point = 2.75;
const Sprite Lit_Zudo_Spr{.name = "Lit_Zudo_Spr", .width = 96, .height = 54};

// The hitpoints grow with the run's bpower while money_a_point does not, so a tougher run also has
// more to earn from it. Alarm 1 starts the steady income after 30 frames.
void set_out(Game& g, Instance& blimp) {
    scr_Flonk_Paths(g, blimp);
    blimp.bigflonk = 10002;
    blimp.hitpoints = blimp.maxpoints = toughness * g.bpower;
    g.set(blimp, 1, 30);
}

void sail(Game& g, Instance& blimp) {
    blimp.path_speed = 1.5 * g.bspeed;
    blimp.angle = blimp.direction;
    // Hitpoints need not be whole, as spikes take quarters, so anything below 1 counts as used up.
    if (blimp.hitpoints < 1) g.destroy(blimp);
}

void pay(Game& g, const Instance& blimp, double money) {
    g.money += money;
    show_income(g, blimp);
}

// Pays for what the hitpoints really lost, by comparing them before and after the strike: 4 points
// bring 4 * 2.75 = 11. A shot that does no harm brings nothing.
void hit(Game& g, Instance& blimp, Instance& shot, const Blow& blow) {
    const double before = blimp.hitpoints;
    // The intake comes from the rows because `paying`, which names this function, can only be
    // defined after it.
    strike(g, blimp, shot, blow, row_of<Intake>(blimp));
    if (blimp.hitpoints < before) pay(g, blimp, money_a_point * (before - blimp.hitpoints));
}

constexpr Intake paying{.pool = &Layers::hitpoints, .bonus = &Damage::shellpop, .strikes = hit};

// Spikes go past strike() and have a rate of their own. With LP and shellpop of 4 together they
// take 1 point and bring 7, far more for each point than a shot does, and they pay 1 PP.
void meet_spikes(Game& g, Instance& blimp, Instance& spikes) {
    const double carried = spikes.LP + spikes.shellpop;
    blimp.hitpoints -= 0.25 * carried;
    spikes.PP -= 1;
    pay(g, blimp, 1.75 * carried);
}

// The alarm is wound up again only while corrosion is at least 1. Strength shortens the wait and
// not the bite: at 2 it takes 1 point every 60 frames.
void corrode(Game& g, Instance& blimp) {
    if (blimp.corrosion < 1) return;
    restart_corrosion(g, blimp, {.frames = 120});
    blimp.hitpoints -= 1;
    pay(g, blimp, money_a_point);
}

// Winds itself up again, so it brings 1 every 5 frames for as long as the blimp is there, without
// showing it as income.
void pay_on_the_way(Game& g, Instance& blimp) {
    g.money += 1;
    g.set(blimp, 1, 5);
}

// --- fly-bys

const Sprite ULO_Spr{.name = "ULO_Spr", .width = 64, .height = 40, .shape = Shape::none};
// One frame for each whole size from 1 to 6.
const Sprite Love_Flonk_Spr{
    .name = "Love_Flonk_Spr", .width = 34, .height = 40, .shape = Shape::none, .frames = 6};
const Sprite Supra_spr{.name = "Supra_spr", .width = 44, .height = 44, .shape = Shape::none};
const Sprite Supra_Banana_Spr{.name = "Supra_Banana_Spr", .width = 44, .height = 44, .shape = Shape::none};
const Sprite The_Super_Flonk_spr{
    .name = "The_Super_Flonk_spr", .width = 44, .height = 50, .shape = Shape::none};

struct Love {
    double size = 0;  // decides how many lives it gives
};

// The size is drawn from 1 to 6.1, so its whole part runs from 1 to 6 and a 6 comes only from the
// last small stretch. The frame is that whole part less 1. The gift on alarm 1 comes at 150, well
// before alarm 0 ends the visit at 240.
void float_up(Game& g, Instance& guest) {
    guest.x = guest.last_x = 96 + g.dice.below(732);
    guest.speed = 4 + g.dice.below(6);
    guest.direction = 90;
    guest.friction = 0.1;
    own<Love>(guest).size = g.dice.between(1, 6.1);
    guest.frame = std::floor(own<Love>(guest).size) - 1;
    g.set(guest, 0, 240);
    g.set(guest, 1, 150);
}

// A size of 3.7 counts as 3 and gives 6 lives, one just below 6 gives 10, and from 6 on it is 25.
void give_lives(Game& g, Instance& guest) {
    g.life += own<Love>(guest).size < 6 ? 2 * std::floor(own<Love>(guest).size) : 25;
}

// give_money does not wind alarm 1 up again, so a visit pays once, at frame 90.
void begin_ulo(Game& g, Instance& guest) {
    g.set(guest, 0, 999);
    g.set(guest, 1, 90);
}

void give_money(Game& g, Instance&) { g.money += 200; }

// Returns the shot, so that the caller can add what its kind needs. The aim strays by up to 6 to
// either side of 0.
Instance& spray(Game& g, const Instance& guest, const Kind& kind, double speed) {
    Instance& shot = g.create(kind, guest.x, guest.y);
    shot.speed = speed;
    shot.direction = g.dice.between(-6, 6);
    return shot;
}

void spray_darts(Game& g, Instance& guest) {
    hand_over(g, spray(g, guest, Dart, 16), {.LP = 1, .PP = 10, .lifetime = 90});
}

void spray_stun_darts(Game& g, Instance& guest) { spray(g, guest, Stun_Dart, 8).potency = 250; }

void drop_banana(Game& g, Instance& guest) {
    Instance& banana = g.create(Banana, guest.x, guest.y);
    banana.direction = 0;
    banana.speed = 4 + g.dice.below(2);
    banana.friction = 0.1;
}

// What sets one storm apart from another: its look, what it drops and how long it waits between
// two drops.
struct Storm {
    const Sprite& look;
    Event drops;
    double every;  // frames
};
const Storm storms[] = {{.look = Supra_spr, .drops = spray_darts, .every = 2},
                        {.look = Supra_Banana_Spr, .drops = drop_banana, .every = 60},
                        {.look = The_Super_Flonk_spr, .drops = spray_stun_darts, .every = 2}};

struct Side {
    // Points at the first storm until choose_side has drawn one, so storm_of() has something to
    // read from the start.
    const Storm* storm = storms;
};

const Storm& storm_of(const Instance& guest) { return *own<Side>(guest).storm; }

void choose_side(Game& g, Instance& guest) {
    own<Side>(guest).storm = &storms[g.dice.whole_below(std::size(storms))];
    guest.sprite = &storm_of(guest).look;
    // The first drop falls within 30 frames, whatever the storm's own rhythm. From then on rain()
    // uses `every`.
    g.set(guest, 1, g.dice.below(30));
}

void rain(Game& g, Instance& guest) {
    storm_of(guest).drops(g, guest);
    g.set(guest, 1, storm_of(guest).every);
}

}  // namespace

// come_loose stands in for the usual turn_back, because on a blimp the distraction clock also ends
// the glue that stops it.
const Kind obj_Lit_Zudo{
    .name = "obj_Lit_Zudo",
    .parent = &Flonk,
    .groups = {&Normal, &Zudo_Class_Flonks},
    .sprite = &Lit_Zudo_Spr,
    .depth = blimp_depth,
    .create = set_out,
    .alarm =
        flonk_alarms({{1, pay_on_the_way}, {timer::corrosion, corrode}, {timer::distraction, come_loose}}),
    .step = sail,
    .contacts = {{&Projectile, take_shot}, {&Spike_Proj, meet_spikes}, {&Glue_Glob, glue_shell}},
    .draw = draw_with_hitpoints,
    .rows = {&paying, &free_toll}};

const Kind obj_ULO{
    .name = "obj_ULO", .sprite = &ULO_Spr, .depth = -40, .create = begin_ulo, .alarm = {end_now, give_money}};

const Kind obj_Love_Flonk{.name = "obj_Love_Flonk",
                          .sprite = &Love_Flonk_Spr,
                          .depth = -40,
                          .create = float_up,
                          .alarm = {end_now, give_lives}};

const Kind obj_Supra_Storm{.name = "obj_Supra_Storm",
                           .sprite = &Supra_spr,
                           .depth = -40,
                           .create = choose_side,
                           .alarm = {end_now, rain}};
