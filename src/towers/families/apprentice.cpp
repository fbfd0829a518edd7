// The apprentice family: several spells at once, each in a rhythm of its own.
#include "projectiles/kinds.h"
#include "runtime/numbers.h"
#include "towers/families/apprentice_summons.h"
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"

#include <algorithm>

// Each row is complete in itself: a tier takes nothing from the one below, so a gun that should
// carry on must be listed again. The second figure of magic_bolt is its first shot; where it is
// left out, the default applies.
const Kind Monkey_Apprentice = tower({
    .name = "Monkey_Apprentice",
    .place = {Family::MAp, 0},
    .range = 115,
    .lead = 1,
    .guns = {magic_bolt(22, 16)},
});

const Kind Fire_Balls = tower({
    .name = "Fire_Balls",
    .place = {Family::MAp, 1},
    .price = 360,
    .range = 115,
    .lead = 1,
    .guns = {magic_bolt(22), fireball(57)},
});

// The third spell joins the two older ones, whose periods shrink slightly, 22 to 20 and 57 to 54.
// The timers are separate, so the spells drift in and out of step.
const Kind Lightning_Rings = tower({
    .name = "Lightning_Rings",
    .place = {Family::MAp, 2},
    .price = 850,
    .range = 115,
    .camo = 1,
    .lead = 1,
    .guns = {magic_bolt(20), fireball(54), lightning_ring(63)},
});

// --- fire

const Kind Dragons_Breath = tower({
    .name = "Dragons_Breath",
    .place = {Family::MAp, 3, Way::L},
    .price = 3300,
    .range = 115,
    .camo = 1,
    .lead = 1,
    .guns = {magic_bolt(18), fireball(42), lightning_ring(63),
             spell(3, 3, 4, {.shot = &Dragon_Fire, .speed = 13, .PP = 5, .lifetime = 10})},
});

// The figures of spell are first, period and stun_step. At a period of 1 the fire is due on every
// count, against every third one in Dragons_Breath, and it is given the unhurried manner.
const Kind Pheonix_Flames = tower({
    .name = "Pheonix_Flames",
    .place = {Family::MAp, 4, Way::L},
    .price = 5400,
    .range = 124,
    .camo = 1,
    .lead = 1,
    .guns = {magic_bolt(20), fireball(42), lightning_ring(63),
             spell(1, 1, 5, {.shot = &Dragon_Fire, .speed = 18, .PP = 6, .lifetime = 11}, unhurried)},
});

// The fire keeps the period of 1 but has LP 2, and its stun_step goes from 5 to 14.
const Kind Fire_God = tower({
    .name = "Fire_God",
    .place = {Family::MAp, 5, Way::L},
    .price = 15300,
    .range = 133,
    .camo = 1,
    .lead = 1,
    .guns = {magic_bolt(20), fireball(40), lightning_ring(62),
             spell(1, 1, 14, {.shot = &Dragon_Fire, .speed = 16, .LP = 2, .PP = 7, .lifetime = 11},
                   unhurried)},
    .ability = {.from = 44, .cap = 44, .act = sends_out<Fire_Pheonix>},
});

// --- minions: one now and then, stunned or not, and more the more is popped nearby

constexpr Summoning skeletons{.minion = {&Skeleton, 12, 32}, .above = 300, .takes = 450};
// Since takes is larger than above, the count falls below zero after each summoning: 351 becomes
// -249, and it needs 600 more before the next knight.
constexpr Summoning knights{.minion = {&Skele_Knight, 12, 32}, .above = 350, .takes = 600};
constexpr Summoning reapers{.minion = {&Reaper, 14, 34}, .above = 700, .takes = 1050};

// Gives a minion by the clock, every 360, without looking at the souls. The summoning is a
// template argument since the lambda can capture nothing if it is to serve as an act.
template <const Summoning& summoning>
static Gun raising() {
    return {.manner = even_if_stunned, .period = 360, .stun_step = 0, .act = [](Game& g, Instance& tower) {
                throw_unit(g, tower, summoning.minion);
            }};
}
// Gives summon_by_pops the shape of an every_frame event. This is the second source of minions,
// apart from the gun made by raising.
template <const Summoning& summoning>
static void reap(Game& g, Instance& tower) {
    summon_by_pops(g, tower, summoning);
}
// Runs at birth, before reap counts anything, so each summoner starts from fresh Souls.
static void without_souls(Game&, Instance& tower) { own<Souls>(tower) = {}; }

// The same summoning is named twice, in raising and in reap. Name different ones and the clock and
// the pops would bring different minions.
const Kind Necromancer = tower({
    .name = "Necromancer",
    .groups = {&Summoner},
    .place = {Family::MAp, 3, Way::M},
    .price = 1500,
    .range = 140,
    .camo = 1,
    .lead = 1,
    .guns = {magic_bolt(20), fireball(54), lightning_ring(63), raising<skeletons>()},
    .born = without_souls,
    .every_frame = reap<skeletons>,
});

const Kind Army_of_Darkness = tower({
    .name = "Army_of_Darkness",
    .groups = {&Summoner},
    .place = {Family::MAp, 4, Way::M},
    .price = 3500,
    .range = 144,
    .camo = 1,
    .lead = 1,
    .guns = {magic_bolt(16), fireball(52), lightning_ring(61), raising<knights>()},
    .born = without_souls,
    .every_frame = reap<knights>,
});

// It has to stand outside any function, because looks_like takes it as a template argument.
static const Sprite Necro_Magic_Spr{
    .name = "Necro_Magic_Spr", .width = 16, .height = 16, .shape = Shape::disc};

// The bolt is spelled out here because magic_bolt offers no way to change LP, PP or the look.
// Speed 24 and lifetime 16 are the same as there, but it repeats every 4.
const Kind Dark_God = tower({
    .name = "Dark_God",
    .groups = {&Summoner},
    .place = {Family::MAp, 5, Way::M},
    .price = 17300,
    .range = 148,
    .camo = 1,
    .lead = 1,
    .guns = {spell(24, 4, 2,
                   {.shot = &Magic_bolt,
                    .speed = 24,
                    .LP = 2,
                    .PP = 4,
                    .lifetime = 16,
                    .finish = looks_like<Necro_Magic_Spr>},
                   on_whole_frames),
             fireball(48), lightning_ring(57), raising<reapers>()},
    .born = without_souls,
    .every_frame = reap<reapers>,
});

// --- wind

const Kind Whirlwind = tower({
    .name = "Whirlwind",
    .place = {Family::MAp, 3, Way::R},
    .price = 1600,
    .range = 120,
    .camo = 1,
    .lead = 1,
    .guns = {magic_bolt(21), fireball(57), lightning_ring(59),
             spell(55, 55, 25,
                   {.shot = &Whirlwind_proj, .speed = 23, .PP = 25, .lifetime = 6, .scale = 1.1})},
});

const Kind Tempest_Tornado = tower({
    .name = "Tempest_Tornado",
    .place = {Family::MAp, 4, Way::R},
    .price = 5500,
    .range = 130,
    .camo = 1,
    .lead = 1,
    .guns = {magic_bolt(19), fireball(55), lightning_ring(51), spell(47, 47, 140, tornado(2, 18))},
});

// The first tornado still comes at 47, the following ones every 30, and LP rises from 2 to 5.
const Kind Wind_God = tower({
    .name = "Wind_God",
    .place = {Family::MAp, 5, Way::R},
    .price = 16300,
    .range = 130,
    .camo = 1,
    .lead = 1,
    .guns = {magic_bolt(16), fireball(57), lightning_ring(42), spell(47, 30, 140, tornado(5, 18))},
    .ability = {.from = 44, .cap = 44, .act = sends_out<Storm_Cloud>},
});

// --- charged volleys: three bolts that grow with the charge, and use up a third of it

namespace {

// One for each wizard, reached through own<Mana>. Both special guns, the picture and the ability
// work on this single number, so a change in one shows in the others.
struct Mana {
    double charge = 0;
};

struct Growing {  // so much, and so much more for each point of charge
    double base, each;
    // For {40, 2} and a charge of 20 this gives 40 + 2 * 20 = 80.
    double at(double charge) const { return base + each * charge; }
};

// All that sets one charged tier apart from the next. The limit binds gathering alone; overcharge
// goes past it.
struct Charged {
    const Kind* bolt;
    double limit;  // of what it gathers by itself
    Growing speed, LP, PP, lifetime, stun_step;
    bool rounded = false;
};

void let_fly(Game& g, Instance& wizard, const Charged& it) {
    // A reference, so that the last line of this function really lowers the wizard's own charge.
    double& charge = own<Mana>(wizard).charge;
    // One roll serves both outer bolts, which keeps them even on either side of the middle one.
    const double move = g.dice.between(3, 20);
    // Everything is worked out from the charge before it is lowered. An adept at 20 shoots with
    // speed 80, LP 5, PP 22 and lifetime 60, at a scale of about 2.24. LP and PP are cut down to
    // whole numbers.
    shoot(g, wizard,
          {.shot = it.bolt,
           .speed = it.speed.at(charge),
           .LP = std::floor(it.LP.at(charge)),
           .PP = std::floor(it.PP.at(charge)),
           .lifetime = it.lifetime.at(charge),
           .spread = {0, -move, move},
           .scale = std::sqrt(charge) / 2});
    // 20 becomes 13, since 13.33 is rounded. A charge of 1 gives 0.67 and is rounded back to 1, so
    // shooting alone never brings it down to nothing.
    charge = round_half_up(charge / 1.5);
}

// It minds its stun itself, since the charge also works that off.
template <const Charged& it>
Gun charged_volley(double period) {
    return {.manner = {.look = without_looking, .rounded = it.rounded, .gate = StunGate::any},
            .first = 24,
            .period = period,
            .stun_step = 0,
            .act = [](Game& g, Instance& wizard) {
                // by_mode is asked only once the stun is gone, and nothing is shot or used up
                // unless it says yes.
                if (wizard.stun <= 0 && by_mode(g, wizard)) let_fly(g, wizard, it);
                // Done on every beat, shot or no shot, and with the charge as it is now. An adept
                // at 20 that has just fired is down to 13 and works off 5 + 5 * 13 = 70; without
                // firing it would be 105.
                work_off_stun(wizard, it.stun_step.at(own<Mana>(wizard).charge));
            }};
}

template <const Charged& it>
Gun gathering(double period, double stun_step) {
    return {.manner = {.look = without_looking, .rounded = it.rounded, .gate = StunGate::zero_or_less},
            .first = 20,
            .period = period,
            .stun_step = stun_step,
            .act = [](Game&, Instance& wizard) {
                // The charge grows by whole points and stops at the limit. Above it nothing is
                // added or taken away, so an overcharge is only brought down by shooting.
                if (double& charge = own<Mana>(wizard).charge; charge < it.limit) charge += 1;
            }};
}

void without_charge(Game&, Instance& wizard) { own<Mana>(wizard) = {}; }
void show_charge(Game&, Instance& wizard) {
    // A new frame for every 5 points: a charge of 13 shows frame 2. The cap is needed for
    // overcharge, where 110 / 5 would ask for frame 22.
    wizard.frame = std::min(std::floor(own<Mana>(wizard).charge / 5), frame_at_rest(wizard));
}
// Sets the charge instead of adding to it. The volleys then bring 110 down to 73, 49 and 33, and
// only there, below the limit of 35, does gathering set in again.
void overcharge(Game&, Instance& wizard) { own<Mana>(wizard).charge = 110; }

// In each pair the first number holds at no charge and the second is added for every point, so the
// stun_step of 5 reaches 105 at the limit of 20.
constexpr Charged adept{.bolt = &Adept_bolt,
                        .limit = 20,
                        .speed = {40, 2},
                        .LP = {1, 0.2},
                        .PP = {12, 0.5},
                        .lifetime = {40, 1},
                        .stun_step = {5, 5}};
constexpr Charged arcane{.bolt = &Arcane_bolt,
                         .limit = 25,
                         .speed = {45, 2},
                         .LP = {2, 0.4},
                         .PP = {20, 2},
                         .lifetime = {50, 1},
                         .stun_step = {10, 10}};
// At its limit of 35 a bolt has LP 42 and PP 215. Rounded is read by both guns of the wizard, the
// volley and the gathering.
constexpr Charged elemental{.bolt = &Pop_bolt,
                            .limit = 35,
                            .speed = {50, 2},
                            .LP = {7, 1},
                            .PP = {40, 5},
                            .lifetime = {60, 1},
                            .stun_step = {20, 20},
                            .rounded = true};

}  // namespace

// Both templates must name the same Charged, or one would gather to a limit that the other was not
// made for. Five frames match the limit: 20 / 5 is 4, the last frame counted from 0.
const Kind Adept_Wizard = tower({
    .name = "Adept_Wizard",
    .place = {Family::MAp, 3, Way::special},
    .price = 3500,
    .picture = "Adept_Wizard_spr",
    .frames = 5,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {charged_volley<adept>(7), fireball(52), lightning_ring(59), gathering<adept>(15, 5)},
    .born = without_charge,
    .every_frame = show_charge,
});

const Kind Arcane_Wizard = tower({
    .name = "Arcane_Wizard",
    .place = {Family::MAp, 4, Way::special},
    .price = 8500,
    .picture = "Arcane_Wizard_spr",
    .frames = 6,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {charged_volley<arcane>(6), fireball(52), lightning_ring(59), gathering<arcane>(12, 10)},
    .born = without_charge,
    .every_frame = show_charge,
});

// It gathers a point every 9 and shoots every 5, so in steady fire the charge is spent faster than
// it comes in. The 8 frames again fit the limit, 35 / 5 being 7.
const Kind Pop_Elemental = tower({
    .name = "Pop_Elemental",
    .place = {Family::MAp, 5, Way::special},
    .price = 33000,
    .picture = "Pop_Elemental_spr",
    .frames = 8,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {charged_volley<elemental>(5), fireball(51), lightning_ring(59), gathering<elemental>(9, 30)},
    .ability = {.from = 33, .act = overcharge},
    .born = without_charge,
    .every_frame = show_charge,
});
