// The sub family: darts that seek, from the water, and the further the more towers stand near.
#include "bosses/kinds.h"
#include "core/throws.h"
#include "projectiles/heavy.h"
#include "projectiles/kinds.h"
#include "towers/families/sub_sonar.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/tower.h"

static Kind sub(TowerRow row) {
    // Groups and drawing are the same for the whole family and replace what a row says. The sonar
    // needs two parts: this drawing, and the every_frame that each row with a sonar names for
    // itself.
    row.groups = {&Water_Monkey};
    row.draw = draw_with_sonar;
    return tower(row);
}

// The defaults for LP and the rest stay, so in the first tiers a dart differs only by its kind and
// its PP.
static Volley seeker(const Kind& dart, double PP) {
    return {.shot = &dart, .speed = 21, .PP = PP, .lifetime = 20};
}
// Several rows below copy this volley, so a change to it reaches all tiers that still fire the
// barbed dart, up to the missiles.
static const Volley barbed = seeker(Barbed_Dart, 3);

// It fixes manner and first delay; a call adds period, stun_step and volleys. Guns that must
// ignore stun or start otherwise are written out in full.
constexpr PlainGun deck_gun{on_the_beat, 16};

// The number in sonar is a template argument and does not follow .range. Here both are 115, but
// further down they differ, so a new range calls for a look at both.
const Kind Monkey_Sub = sub({
    .name = "Monkey_Sub",
    .place = {Family::MS, 0},
    .range = 115,
    .guns = {deck_gun(14, 1, {seeker(Monkey_Sub_Dart, 1)})},
    .every_frame = sonar<115>,
});

const Kind Barbed_Darts_Sub = sub({
    .name = "Barbed_Darts_Sub",
    .place = {Family::MS, 1},
    .price = 330,
    .range = 115,
    .guns = {deck_gun(14, 3, {barbed})},
    .every_frame = sonar<115>,
});

// The twin guns are one gun with half the period, 7 instead of 14, and the same dart.
const Kind Twin_Guns = sub({
    .name = "Twin_Guns",
    .place = {Family::MS, 2},
    .price = 440,
    .range = 115,
    .guns = {deck_gun(7, 3, {barbed})},
    .every_frame = sonar<115>,
});

// --- darts that fan out, and a blockade

const Kind Airburst_Sub = sub({
    .name = "Airburst_Sub",
    .place = {Family::MS, 3, Way::L},
    .price = 950,
    .range = 115,
    .guns = {deck_gun(7, 9, {seeker(Airburst_Dart, 4)})},
    .every_frame = sonar<115>,
});

const Kind Assault_Wave_Sub = sub({
    .name = "Assault_Wave_Sub",
    .place = {Family::MS, 4, Way::L},
    .price = 2400,
    .range = 125,
    .guns = {deck_gun(6, 28, {seeker(Airwave_Dart, 5)})},
    .every_frame = sonar<125>,
});

// The range is 140, while the sonar keeps the 125 of the tier before.
const Kind Blockade_Sub = sub({
    .name = "Blockade_Sub",
    .place = {Family::MS, 5, Way::L},
    .price = 10000,
    .range = 140,
    .guns = {deck_gun(6, 42, {seeker(Super_Airwave_Dart, 5)})},
    .ability = {.from = 45, .cap = 51, .act = blockade<1>},
    .every_frame = sonar<125>,
});

// --- pulses that wake towers and strip camouflage. No stun holds these subs back

constexpr Manner unstoppable{.gate = StunGate::any};
// A step of 0 goes with the open gate: this gun neither waits for stun nor counts any of it down
// by itself. All three subs of this way share it as their first gun.
static const Gun unstoppable_darts{
    .manner = unstoppable, .first = 16, .period = 7, .stun_step = 0, .volley = {barbed}};

// No speed is given, so a pulse has the default one. The LP may be 0, as with Sub_Energy, whose
// work is then not done by damage.
static Volley radiance(const Kind& pulse, double LP) {
    return {.shot = &pulse, .LP = LP, .PP = 200, .lifetime = 21, .buffed = false};
}

const Kind Support_Sub = sub({
    .name = "Support_Sub",
    .place = {Family::MS, 3, Way::M},
    .price = 1000,
    .range = 115,
    .camo = 1,
    .guns = {unstoppable_darts,
             {.manner = unstoppable,
              .first = 16,
              .period = 30,
              .stun_step = 0,
              .volley = {radiance(Sub_Energy, 0)}}},
    .every_frame = sonar<115>,
});

// The energy that hurts is sent only when somebody is near. It has its own test because it is not
// part of the gun's volley but follows it as .then.
static void leak_flonktonium(Game& g, Instance& reactor) {
    if (whoever_is_near(g, reactor)) shoot(g, reactor, radiance(Flonktonium_Energy, 1));
}

// A reactor pulses on the timer that was started when it was a support sub.
const Kind Flonktonium_Reactor = sub({
    .name = "Flonktonium_Reactor",
    .place = {Family::MS, 4, Way::M},
    .price = 2500,
    .range = 115,
    .camo = 1,
    .lead = 1,
    .guns = {unstoppable_darts,
             {.manner = unstoppable,
              .first = not_armed,
              .period = 23,
              .stun_step = 0,
              .then = leak_flonktonium,
              .volley = {radiance(Sub_Energy, 0)}}},
    .every_frame = sonar<115>,
});

// Both pulses now lie in one volley, so they leave together and the test of leak_flonktonium no
// longer applies. The pulse stays the second gun, as in the two tiers before, and goes on with the
// timer already running.
const Kind Anti_Matter_Reactor = sub({
    .name = "Anti_Matter_Reactor",
    .place = {Family::MS, 5, Way::M},
    .price = 7500,
    .range = 115,
    .camo = 1,
    .lead = 1,
    .guns = {unstoppable_darts,
             {.manner = unstoppable,
              .first = not_armed,
              .period = 13,
              .stun_step = 0,
              .volley = {radiance(Sub_Energy, 0), radiance(Flonktonium_Energy, 2)}}},
    .every_frame = sonar<115>,
});

// --- torpedoes and missiles

const Kind Torpedo_Sub = sub({
    .name = "Torpedo_Sub",
    .place = {Family::MS, 3, Way::R},
    .price = 900,
    .range = 125,
    .guns = {deck_gun(
        7, 11,
        {barbed, {.shot = &Torpedo, .speed = 27, .PP = 20, .lifetime = 30, .every = 3, .leadpop = 1}})},
    .every_frame = sonar<120>,
});

// The argument thins the missiles out against the darts of the same gun. With a period of 7, a 3
// means one missile in 21 frames and a 2 one in 14.
static Volley missile(int every) {
    return {.shot = &Ballisitic_Missile,
            .speed = 30,
            .LP = 2,
            .PP = 60,
            .lifetime = 35,
            .every = every,
            .leadpop = 1};
}

// The sonar's 135 is half the range of 270 here, so the sonar is no measure of how far this sub
// reaches.
const Kind Ballistic_Missile_Sub = sub({
    .name = "Ballistic_Missile_Sub",
    .place = {Family::MS, 4, Way::R},
    .price = 2100,
    .range = 270,
    .guns = {deck_gun(7, 35, {barbed, missile(3)})},
    .every_frame = sonar<135>,
});

// With no enemy found it returns before anything is shot. The shellpop has no place among the
// values given here, so finish writes it into the new missile, its third argument.
static void first_strike(Game& g, Instance& sub) {
    if (!worst_enemy(g, sub, Bounty)) return;
    shoot(g, sub,
          {.shot = &First_Strike_Missile,
           .speed = 55,
           .LP = 3500,
           .lifetime = 40,
           .buffed = false,
           .finish = [](Game&, Instance&, Instance& missile) { missile.shellpop = 3000; }});
}

const Kind First_Strike_Sub = sub({
    .name = "First_Strike_Sub",
    .place = {Family::MS, 5, Way::R},
    .price = 19000,
    .range = 270,
    .guns = {deck_gun(7, 88, {barbed, missile(2)})},
    .ability = {.from = 40, .cap = 42, .act = first_strike},
    .every_frame = sonar<135>,
});

// --- darts that the player steers

static Volley smart(double LP, double lifetime) {
    // These live for 120 frames or more instead of the 20 of a seeker, which gives the player time
    // to steer them.
    return {.shot = &Smart_Dart, .speed = 21, .LP = LP, .PP = 13, .lifetime = lifetime};
}

const Kind Smart_Sub = sub({
    .name = "Smart_Sub",
    .place = {Family::MS, 3, Way::special},
    .price = 2300,
    .range = 170,
    .camo = 1,
    .lead = 1,
    .guns = {deck_gun(6, 13, {smart(2, 120)})},
    .every_frame = sonar<170>,
});

// The dart named here must also stand under .owns in the same row, and must exist before born
// runs, because the result of the search is dereferenced unchecked. LP and PP go to the owned dart
// and leave those of the gun alone.
template <const Kind& dart, int LP, int PP>
static void arm_own(Game& g, Instance& sub) {
    hand_over(g, *owned_by(g, sub, dart), {.LP = LP, .PP = PP, .leadpop = 1, .camopop = 1});
}

// There is no sonar in this row: with a range of 10000 the sub reaches everywhere, and nearby
// towers could add nothing of use.
const Kind Control_Sub = sub({
    .name = "Control_Sub",
    .place = {Family::MS, 4, Way::special},
    .price = 6500,
    .range = 10000,
    .camo = 1,
    .lead = 1,
    .guns = {deck_gun(6, 13, {smart(2, 120)})},
    .owns = {{&Control_Dart}},
    .born = arm_own<Control_Dart, 3, 10000>,
});

// The gun is written out because it runs on_whole_frames and not on_the_beat as deck_gun would.
// Its period is half that of the tier before, and its darts last 180 frames instead of 120.
const Kind Mastermind_Sub = sub({
    .name = "Mastermind_Sub",
    .place = {Family::MS, 5, Way::special},
    .price = 23000,
    .range = 10000,
    .camo = 1,
    .lead = 1,
    .guns =
        {{.manner = on_whole_frames, .first = 16, .period = 3, .stun_step = 26, .volley = {smart(3, 180)}}},
    .owns = {{&Master_Dart}},
    .born = arm_own<Master_Dart, 5, 20000>,
});
