// Guests that a high score brings: some give money or lives, some help, and one stuns everybody.
#include "core/exit.h"
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/look.h"
#include "core/marks.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"
#include "enemies/status.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"

namespace {

void leave(Game& g, Instance& guest) { g.destroy(guest); }

// --- the money blimp pays for every hit it takes

constexpr double toughness = 27000;
const Sprite Lit_Zudo_Spr{"Lit_Zudo_Spr", 96, 54};

void set_out(Game& g, Instance& blimp) {
    scr_Flonk_Paths(g, blimp);
    blimp.bigflonk = 10002;
    blimp.hitpoints = blimp.maxpoints = toughness * g.bpower;
    g.set(blimp, 1, 30);
}

void sail(Game& g, Instance& blimp) {
    blimp.path_speed = 1.5 * g.bspeed;
    blimp.angle = blimp.direction;
    if (blimp.hitpoints < 1) g.destroy(blimp);
}

void pay_for_damage(Game& g, Instance& blimp, double damage, double money) {
    blimp.hitpoints -= damage;
    g.money += money;
    show_income(g, blimp);
}

void meet_shot(Game& g, Instance& blimp, Instance& shot) {
    if (shot.PP < 1 || counted(blimp, shot)) return;
    double damage = shot.LP + shot.shellpop;
    pay_for_damage(g, blimp, damage, 2.75 * damage);
    shot.PP -= 1;
    count_in(g, blimp, shot);
}

void meet_spikes(Game& g, Instance& blimp, Instance& spikes) {
    double damage = spikes.LP + spikes.shellpop;
    pay_for_damage(g, blimp, 0.25 * damage, 1.75 * damage);
}

void corrode(Game& g, Instance& blimp) {
    if (blimp.corrosion < 1) return;
    g.set(blimp, 4, 120 / blimp.corrosion);
    pay_for_damage(g, blimp, 1, 2.75);
}

void pay_on_the_way(Game& g, Instance& blimp) {
    g.money += 1;
    g.set(blimp, 1, 5);
}

const Toll free_of_charge{[](const Instance&) { return 0.0; }};

// --- fly-bys

const Sprite ULO_Spr{"ULO_Spr", 64, 40, Shape::none};
const Sprite Love_Flonk_Spr{"Love_Flonk_Spr", 34, 40, Shape::none, 6};
const Sprite Supra_spr{"Supra_spr", 44, 44, Shape::none};
const Sprite Supra_Banana_Spr{"Supra_Banana_Spr", 44, 44, Shape::none};
const Sprite The_Super_Flonk_spr{"The_Super_Flonk_spr", 44, 50, Shape::none};

void float_up(Game& g, Instance& guest) {
    guest.x = guest.last_x = 96 + g.dice.below(732);
    guest.speed = 4 + g.dice.below(6);
    guest.direction = 90;
    guest.friction = 0.1;
    guest.count = g.dice.between(1, 6.1);
    guest.frame = std::floor(guest.count) - 1;
    g.set(guest, 0, 240);
    g.set(guest, 1, 150);
}

void give_lives(Game& g, Instance& guest) { g.life += guest.count < 6 ? 2 * std::floor(guest.count) : 25; }

void choose_side(Game& g, Instance& guest) {
    static const Sprite* const looks[] = {&Supra_spr, &Supra_Banana_Spr, &The_Super_Flonk_spr};
    guest.type = g.dice.whole_below(3);
    guest.sprite = looks[static_cast<int>(guest.type)];
    g.set(guest, 1, g.dice.below(30));
}

void spray(Game& g, Instance& guest) {
    const Kind* what[] = {&Dart, &Banana, &Stun_Dart};
    int side = static_cast<int>(guest.type);
    Instance& dropped = g.create(*what[side], guest.x, guest.y);
    dropped.direction = side == 1 ? 0 : g.dice.between(-6, 6);
    dropped.speed = side == 0 ? 16 : side == 1 ? 4 + g.dice.below(2) : 8;
    if (side == 0) hand_over(g, dropped, {.LP = 1, .PP = 10, .lifetime = 90});
    if (side == 1) dropped.friction = 0.1;
    if (side == 2) dropped.potency = 250;
    g.set(guest, 1, side == 1 ? 60 : 2);
}

}  // namespace

const Kind obj_Lit_Zudo{.name = "obj_Lit_Zudo",
                        .parent = &Flonk,
                        .groups = {&Normal, &Zudo_Class_Flonks},
                        .sprite = &Lit_Zudo_Spr,
                        .create = set_out,
                        .alarm = alarms({{1, pay_on_the_way}, {4, corrode}, {6, thaw}, {8, wake}}),
                        .step = sail,
                        .contacts = {{&Projectile, meet_shot}, {&Spike_Proj, meet_spikes}},
                        .toll = &free_of_charge};

const Kind obj_ULO{.name = "obj_ULO",
                   .sprite = &ULO_Spr,
                   .depth = -40,
                   .create = [](Game& g, Instance& it) { g.set(it, 0, 999), g.set(it, 1, 90); },
                   .alarm = {leave, [](Game& g, Instance&) { g.money += 200; }}};

const Kind obj_Love_Flonk{.name = "obj_Love_Flonk",
                          .sprite = &Love_Flonk_Spr,
                          .depth = -40,
                          .create = float_up,
                          .alarm = {leave, give_lives}};

const Kind obj_Supra_Storm{.name = "obj_Supra_Storm",
                           .sprite = &Supra_spr,
                           .depth = -40,
                           .create = choose_side,
                           .alarm = {leave, spray}};
