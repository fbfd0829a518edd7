// The heli family: a pad is bought and upgraded, and each of its tiers brings a new helicopter.
#include "projectiles/kinds.h"
#include "towers/families/heli_pilots.h"
#include "towers/shared/aiming.h"
#include "towers/tower.h"

#include <algorithm>

// Builds the tiers of a tower whose pad leaves the ordinary shooting to a helicopter. pad() fills
// in what the tiers share, such as the parent, the groups, the whole-field range and the camo
// sight, and each tier adds its place, its price and the one helicopter kind that it owns. Two
// tiers also carry an ability: one sprays gas from the helicopter that the pad owns, the other
// lends lives at the press and takes most of them back at the end.
static Kind pad(const char* name, int tier, Way way, double price, const Kind& heli, Ability ability = {}) {
    return tower({.name = name,
                  .parent = &Never_Settles,
                  .groups = {&Building, &Varada},
                  .place = {Family::HP, tier, way},
                  .price = price,
                  .range = whole_field,
                  .camo = 1,
                  .ability = ability,
                  .owns = {{&heli}}});
}

const Kind AHanger_0X = pad("AHanger_0X", 0, Way::trunk, 0, Base_Heli);
const Kind AHanger_1X = pad("AHanger_1X", 1, Way::trunk, 900, Quad_Darts);
const Kind AHanger_2X = pad("AHanger_2X", 2, Way::trunk, 1150, Quintuple_Spin);

// A stun on the pad ends the burst.
static void gas_burst(Game& g, Instance& pad) {
    Instance* heli = owned_by(g, pad, Pestilence_Heli);
    // A missing helicopter ends the burst just as a stun does, because both lead to the else
    // branch that stops the alarm.
    if (heli && pad.stun <= 0)
        for (const Kind* gas : {&Gas_See_X, &Flonk_Gas_X})
            shoot(g, *heli,
                  {.shot = gas,
                   .speed = 18,
                   .LP = 4,
                   .PP = 20,
                   .lifetime = 150,
                   .aim = Aim::ring,
                   .count = 8,
                   .scatter = 2});
    else
        g.stop(pad, act_alarm);
    // This comes after the check, so the check judges the stun as it stood before this call.
    work_off_stun(pad, 2.5);
}

const Kind AHanger_3L = pad("AHanger_3L", 3, Way::L, 2200, Rail_Gun_Heli);
const Kind AHanger_4L = pad("AHanger_4L", 4, Way::L, 3300, Flonk_Gas_Heli);
// A period of 4 within 150 frames leaves room for about 37 rounds, and each round is two rings of
// eight, so 16 puffs.
const Kind AHanger_5L = pad("AHanger_5L", 5, Way::L, 12000, Pestilence_Heli,
                            {.from = 50, .cap = 50, .period = 4, .lasts = 150, .act = gas_burst});

const Kind AHanger_3M = pad("AHanger_3M", 3, Way::M, 2400, Razor_Rotor_Heli);
const Kind AHanger_4M = pad("AHanger_4M", 4, Way::M, 17900, Apache_Dartship);
const Kind AHanger_5M = pad("AHanger_5M", 5, Way::M, 53500, Flying_Fortress);

// Taking the reserve back never ends a run, and neither half of it brings a lost run back to life.
static void lend_lives(Game& g, Instance&) {
    if (g.outcome != Outcome::lost) g.life += 10000;
}
static void take_lives_back(Game& g, Instance&) {
    // The run keeps 200 of the 10000 lent: 150 lives become 10150 and then 350. If leaks have
    // brought the 10150 down to 5000, the subtraction would give -4800, and the floor leaves 1.
    if (g.outcome != Outcome::lost) g.life = std::max(1.0, g.life - 9800);
}

const Kind AHanger_3R = pad("AHanger_3R", 3, Way::R, 1600, Blow_Back_Heli);
const Kind AHanger_4R = pad("AHanger_4R", 4, Way::R, 5000, Support_Chinook);
// The helicopter is the same as one tier below, so the ability is what this tier adds. The two
// handlers belong together: without the one at the end, the whole 10000 would stay.
const Kind AHanger_5R = pad("AHanger_5R", 5, Way::R, 13500, Support_Chinook,
                            {.from = 45,
                             .cap = 45,
                             .lasts = 300,
                             .spends = Spends::at_the_press,
                             .announce = lend_lives,
                             .end = take_lives_back});

const Kind AHanger_3L_Plus = pad("AHanger_3L_Plus", 3, Way::special, 3600, Rail_Gun_Heli_Plus);
const Kind AHanger_4L_Plus = pad("AHanger_4L_Plus", 4, Way::special, 18300, Rail_Minigun_Heli);
const Kind AHanger_5L_Plus = pad("AHanger_5L_Plus", 5, Way::special, 65500, Giga_Drill_Heli);
