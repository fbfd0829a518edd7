// The charge family: dynamos that store their shots while they wait, and never turn to their target.
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "projectiles/throwers.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"
#include "towers/shared/store.h"
#include "towers/tower.h"

#include <cmath>

// Turns rows of numbers into the tower kinds of one family, and gives each row the drawing that
// goes with a store, overwriting whatever draw the row held. From then on the kinds work through
// the hooks in their rows: born sets up a Store for the new tower, the guns from from_a_store use
// it, and every_frame moves the picture. The Store is the state the hooks share; two of the spins
// below read its charge. Shots that circle take one more step: their finish hook reads the tower's
// count of firings to choose a side.
static Kind dynamo(TowerRow row) {
    row.draw = draw_with_store;
    return tower(row);
}

static const Volley plain_charge{.shot = &Charge_Proj, .speed = 20, .PP = 2, .lifetime = 11};
// Goes with Powerful_Charges and Charge_Battery. The lifetime stays at 11, so the higher speed
// alone makes speed times lifetime grow: 24 x 11 = 264 against 220 for plain_charge.
static const Volley powerful_charge{.shot = &Powerful_Charge, .speed = 24, .PP = 4, .lifetime = 11};

const Kind Charge_Tower = dynamo({
    .name = "Charge_Tower",
    .place = {Family::CT, 0},
    .range = 110,
    .guns = from_a_store(
        {.first_refill = 16, .refills_every = 23, .fires_every = 3, .stun_step = 2, .shot = plain_charge}),
    .born = empty_store<8>,
    .every_frame = spin<3>,
});

const Kind Charge_Storage = dynamo({
    .name = "Charge_Storage",
    .place = {Family::CT, 1},
    .price = 220,
    .range = 110,
    .guns = from_a_store(
        {.first_refill = 16, .refills_every = 15, .fires_every = 2, .stun_step = 2, .shot = plain_charge}),
    .born = empty_store<16>,
    .every_frame = spin<3>,
});

// A field left out of a row gets its default, not the value of the tier below. Whatever a tower
// should keep must be written out again, as lead is in each later row.
const Kind Powerful_Charges = dynamo({
    .name = "Powerful_Charges",
    .place = {Family::CT, 2},
    .price = 330,
    .range = 112,
    .lead = 1,
    .guns = from_a_store(
        {.first_refill = 16, .refills_every = 15, .fires_every = 2, .stun_step = 4, .shot = powerful_charge}),
    .born = empty_store<16>,
    .every_frame = spin<3>,
});

// --- batteries

const Kind Charge_Battery = dynamo({
    .name = "Charge_Battery",
    .place = {Family::CT, 3, Way::L},
    .price = 750,
    .range = 112,
    .lead = 1,
    .guns = from_a_store({.refills_every = 7, .fires_every = 1, .stun_step = 4, .shot = powerful_charge}),
    .born = empty_store<40>,
    .every_frame = spin<3>,
});

static const Volley bursting_charge{.shot = &Burst_Charge, .speed = 24, .PP = 4, .lifetime = 11};

const Kind Charge_Burst = dynamo({
    .name = "Charge_Burst",
    .place = {Family::CT, 4, Way::L},
    .price = 1500,
    .range = 112,
    .lead = 1,
    .guns = from_a_store({.refills_every = 7, .fires_every = 1, .stun_step = 10, .shot = bursting_charge}),
    .born = empty_store<40>,
    .every_frame = spin<3>,
});

const Kind Charge_Overload = dynamo({
    .name = "Charge_Overload",
    .place = {Family::CT, 5, Way::L},
    .price = 3000,
    .range = 115,
    .lead = 1,
    .guns = from_a_store({.refills_every = 6, .fires_every = 1, .stun_step = 10, .shot = bursting_charge}),
    .ability = {.from = 27, .cap = 33, .act = overload},
    .born = empty_store<40>,
    .every_frame = spin<3>,
});

// --- charges that circle the tower, setting out to its four sides in turn

static void take_next_orbit(Game& g, Instance& tower, Instance& charge) {
    // The firing is counted before this runs, hence the minus one: the first charge has found = 1
    // and takes side 0 % 4 + 1 = 1, the fourth takes side 4, the fifth side 1 again. With a count
    // of 0 the result would be -1 % 4 + 1 = 0, which is no side. The count belongs to the tower,
    // so neighbours do not disturb each other's turn.
    const int fired_before = own<Firings>(tower).of[fire_alarm].found - 1;
    send_into_orbit(g, charge, fired_before % 4 + 1);
}
// No speed is given, as take_next_orbit hands the charge over to send_into_orbit. The volley keeps
// the address of charge, so pass a kind that outlives it, not a temporary.
static Volley orbiting(const Kind& charge, double LP, double PP, double lifetime) {
    return {.shot = &charge, .LP = LP, .PP = PP, .lifetime = lifetime, .finish = take_next_orbit};
}

// stun_step is written out, not computed. Here it equals LP x PP (1 x 10), and in the next tier
// too (2 x 13 = 26), but Gravity_Bomb_Charger has 195 where the product is 90.
const Kind Orbital_Discharge = dynamo({
    .name = "Orbital_Discharge",
    .place = {Family::CT, 3, Way::M},
    .price = 1100,
    .range = 112,
    .camo = 1,
    .lead = 1,
    .guns = from_a_store({.refills_every = 14,
                          .fires_every = 2,
                          .stun_step = 10,
                          .shot = orbiting(Orbital_Charge, 1, 10, 100)}),
    .born = empty_store<24>,
    .every_frame = spin<3>,
});

// The fuller the store, the faster the turn: a charge of 0 still adds 1 in a call, 10 adds 3 and
// 30 adds 7.
static void spin_up(Game&, Instance& tower) { tower.angle += 1 + own<Store>(tower).charge / 5; }

const Kind Magnetic_Charge_Tower = dynamo({
    .name = "Magnetic_Charge_Tower",
    .place = {Family::CT, 4, Way::M},
    .price = 3400,
    .range = 115,
    .camo = 1,
    .lead = 1,
    .guns = from_a_store({.refills_every = 13,
                          .fires_every = 2,
                          .stun_step = 26,
                          .shot = orbiting(Magnetic_Charge, 2, 13, 132)}),
    .born = empty_store<30>,
    .every_frame = spin_up,
});

// Steeper than spin_up, and rounded down so that the steps stay whole: a charge of 5 adds 1 +
// floor(2.5) = 3, and 30 adds 16.
static void whirl_up(Game&, Instance& tower) { tower.angle += 1 + std::floor(own<Store>(tower).charge / 2); }

const Kind Gravity_Bomb_Charger = dynamo({
    .name = "Gravity_Bomb_Charger",
    .place = {Family::CT, 5, Way::M},
    .price = 13500,
    .range = 120,
    .camo = 1,
    .lead = 1,
    .guns = from_a_store({.refills_every = 11,
                          .fires_every = 2,
                          .stun_step = 195,
                          .shot = orbiting(Gravity_Bomb, 6, 15, 132)}),
    .born = empty_store<30>,
    .every_frame = whirl_up,
});

// --- coils, whose sparks reach out from them

const Kind Tesla_Coil = dynamo({
    .name = "Tesla_Coil",
    .place = {Family::CT, 3, Way::R},
    .price = 1150,
    .range = 112,
    .lead = 1,
    .guns = from_a_store({.refills_every = 12,
                          .fires_every = 2,
                          .stun_step = 30,
                          .shot = {.shot = &Small_Energy, .PP = 30, .lifetime = 4}}),
    .born = empty_store<30>,
    .every_frame = stand_straight,
});

static const Volley big_spark{.shot = &Big_Energy, .PP = 70, .lifetime = 7};

const Kind Giga_Pops = dynamo({
    .name = "Giga_Pops",
    .place = {Family::CT, 4, Way::R},
    .price = 2700,
    .range = 112,
    .camo = 1,
    .lead = 1,
    .guns = from_a_store({.refills_every = 6, .fires_every = 1, .stun_step = 70, .shot = big_spark}),
    .born = empty_store<90>,
    .every_frame = stand_straight,
});

static void grow_ball_lightning(Game& g, Instance& coil) {
    strike_by_marker(g, coil, {.kind = &Energy_Bomb, .LP = 150, .PP = 250'000});
}

const Kind Lightning_Bomb = dynamo({
    .name = "Lightning_Bomb",
    .place = {Family::CT, 5, Way::R},
    .price = 10300,
    .range = 112,
    .camo = 1,
    .lead = 1,
    .guns = from_a_store({.refills_every = 4, .fires_every = 1, .stun_step = 70, .shot = big_spark}),
    .ability = {.from = 30, .cap = 35, .act = grow_ball_lightning},
    .born = empty_store<150>,
    .every_frame = stand_straight,
});

// --- few charges, but heavy ones

const Kind Super_Charge_Tower = dynamo({
    .name = "Super_Charge_Tower",
    .place = {Family::CT, 3, Way::special},
    .price = 1250,
    .range = 120,
    .lead = 1,
    .guns = from_a_store(
        {.refills_every = 22,
         .fires_every = 2,
         .stun_step = 30,
         .shot = {.shot = &Super_Charge, .speed = 30, .LP = 4, .PP = 10, .lifetime = 20, .scale = 1.2}}),
    .born = empty_store<8>,
    .every_frame = spin<2>,
});

const Kind Mega_Charger = dynamo({
    .name = "Mega_Charger",
    .place = {Family::CT, 4, Way::special},
    .price = 7000,
    .range = 120,
    .lead = 1,
    .guns = from_a_store(
        {.refills_every = 30,
         .fires_every = 2,
         .stun_step = 320,
         .shot = {.shot = &Mega_Charge, .speed = 11, .LP = 5, .PP = 20, .lifetime = 30, .scale = 1.2}}),
    .born = empty_store<8>,
    .every_frame = spin<2>,
});

// The longer lifetime makes up for the lower speed, so their product stays near that of
// Mega_Charger: 9 x 40 = 360 against 11 x 30 = 330.
const Kind Mega_Mega_Charger = dynamo({
    .name = "Mega_Mega_Charger",
    .place = {Family::CT, 5, Way::special},
    .price = 21500,
    .range = 120,
    .lead = 1,
    .guns = from_a_store(
        {.refills_every = 30,
         .fires_every = 2,
         .stun_step = 2440,
         .shot = {.shot = &Mega_Mega_Charge, .speed = 9, .LP = 10, .PP = 100, .lifetime = 40, .scale = 1.4}}),
    .born = empty_store<8>,
    .every_frame = spin<2>,
});
