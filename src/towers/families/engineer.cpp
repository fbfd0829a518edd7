// The engineer family: a nail gun in the hand, and machines that do most of the work.
#include "core/targeting.h"
#include "projectiles/kinds.h"
#include "towers/families/engineer_machines.h"
#include "towers/shared/manners.h"
#include "towers/tower.h"

static Gun nails() { return nail_gun(24, 3, {.shot = &Nail, .speed = 27, .PP = 3, .lifetime = 13}); }
static Gun sentries(double period = 144) { return workshop(period, 30, throws<sentry_turret>); }

const Kind Monkey_Engineer = tower({
    .name = "Monkey_Engineer",
    .place = {Family::ME, 0},
    .range = 112,
    .guns = {nails()},
});

const Kind Sentry_Turrets = tower({
    .name = "Sentry_Turrets",
    .place = {Family::ME, 1},
    .price = 530,
    .range = 112,
    .guns = {nails(), sentries(240)},
});

const Kind Faster_Engineering = tower({
    .name = "Faster_Engineering",
    .place = {Family::ME, 2},
    .price = 350,
    .range = 115,
    .guns = {nails(), sentries()},
});

// --- against shields

static Gun shield_nails(double period, double LP) {
    return nail_gun(period, 3, {.shot = &Shield_Nail, .speed = 27, .LP = LP, .PP = 3, .lifetime = 13});
}
constexpr Toss shield_turret{&Shield_Turret};

const Kind Shield_Buster = tower({
    .name = "Shield_Buster",
    .place = {Family::ME, 3, Way::L},
    .price = 750,
    .range = 118,
    .lead = 1,
    .guns = {shield_nails(16, 1), workshop(144, 300, throws<shield_turret>)},
});

const Kind EMPs = tower({
    .name = "EMPs",
    .place = {Family::ME, 4, Way::L},
    .price = 2500,
    .range = 118,
    .lead = 1,
    .guns = {shield_nails(16, 2), workshop(144, 300, throws<emp_turret>)},
});

static void lock_the_grid(Game& g, Instance& tower) {
    lock_down(g, tower, {.frames = 180, .shield = 2000, .new_lanes = true});
}

const Kind Grid_Lock = tower({
    .name = "Grid_Lock",
    .place = {Family::ME, 5, Way::L},
    .price = 5000,
    .range = 118,
    .lead = 1,
    .guns = {shield_nails(6, 2), workshop(100, 300, throws<emp_turret>)},
    .ability = {.from = 30, .cap = 60, .act = lock_the_grid},
});

// --- more nails, better turrets

static Gun super_nails() { return nail_gun(12, 8, {.shot = &Nail, .speed = 30, .PP = 8, .lifetime = 18}); }
constexpr Toss super_turret{&Super_Turret}, omega_turret{.unit = &Omega_Turret, .slowest = 15, .fastest = 27};

const Kind Super_Nail_Gun = tower({
    .name = "Super_Nail_Gun",
    .place = {Family::ME, 3, Way::M},
    .price = 550,
    .range = 122,
    .lead = 1,
    .guns = {super_nails(), sentries()},
});

const Kind Super_Sentries = tower({
    .name = "Super_Sentries",
    .place = {Family::ME, 4, Way::M},
    .price = 1200,
    .range = 122,
    .lead = 1,
    .guns = {super_nails(), workshop(144, 90, throws<super_turret>)},
});

const Kind Omega_Tech = tower({
    .name = "Omega_Tech",
    .place = {Family::ME, 5, Way::M},
    .price = 12000,
    .range = 130,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = on_the_beat,
              .first = 3,
              .period = 2,
              .stun_step = 8,
              .volley = {{.shot = &Omega_Nail, .speed = 33, .LP = 2, .PP = 8, .lifetime = 18}}},
             workshop(144, 360, throws<omega_turret>)},
});

// --- foam on the road

const Kind Cleansing_Foamer = tower({
    .name = "Cleansing_Foamer",
    .place = {Family::ME, 3, Way::R},
    .price = 1100,
    .range = 115,
    .camo = 1,
    .lead = 1,
    .guns = {nails(), sentries(), foam_gun(60, 30)},
});

const Kind Purification_Gun = tower({
    .name = "Purification_Gun",
    .place = {Family::ME, 4, Way::R},
    .price = 3500,
    .range = 115,
    .camo = 1,
    .lead = 1,
    .guns = {nails(), sentries(), foam_gun(11, 33)},
});

// Traps always go for the first.
static void set_traps(Game& g, Instance& tower) {
    for (int n = 0; n < 2; n++)
        throw_unit(g, tower, {.unit = &Flonk_Bust_Trap, .fastest = 25}).targeting_mode = targeting::first;
}

const Kind Flonk_Containment_Unit = tower({
    .name = "Flonk_Containment_Unit",
    .place = {Family::ME, 5, Way::R},
    .price = 7500,
    .range = 115,
    .camo = 1,
    .lead = 1,
    .guns = {nails(), sentries(), foam_gun(11, 33)},
    .ability = {.from = 35, .cap = 35, .act = set_traps},
});

// --- drones, then lightning and bots

constexpr Toss nano_bot{&Nano_Bot}, nano_bot_II{&Nano_Bot_II};

const Kind Drone_Engineer = tower({
    .name = "Drone_Engineer",
    .place = {Family::ME, 3, Way::special},
    .price = 1800,
    .range = 115,
    .camo = 1,
    .guns = {nails(), workshop(300, 100, sends_out<Sentry_Drone>)},
});

const Kind Electroneer = tower({
    .name = "Electroneer",
    .place = {Family::ME, 4, Way::special},
    .price = 13500,
    .range = 138,
    .camo = 1,
    .lead = 1,
    .guns = {nail_gun(14, 90, {.shot = &Electro_Bolt, .LP = 2, .PP = 45, .lifetime = 8, .scale = 1.5}),
             workshop(30, 100, throws<nano_bot>), workshop(240, 500, sends_out<Sentry_Drone_II>)},
});

const Kind The_Machine = tower({
    .name = "The_Machine",
    .place = {Family::ME, 5, Way::special},
    .price = 27000,
    .range = 155,
    .camo = 1,
    .lead = 1,
    .guns = {nail_gun(6, 195, {.shot = &Electro_Bolt, .LP = 3, .PP = 65, .lifetime = 8, .scale = 2}),
             workshop(24, 200, throws<nano_bot_II>), workshop(240, 900, sends_out<Sentry_Drone_III>)},
    .ability = {.above = 39, .act = kill_mode},
});
