// What the sun temple fires: a golden version of the attack of each family that it has absorbed, the stronger
// the more of them there were. Of two numbers in braces the first is the temple's, the second the god's.
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "runtime/numbers.h"
#include "towers/families/super_temple.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"
#include "towers/shared/suction.h"
#include "towers/unit.h"

// --- the turrets that it throws

const Kind Sun_Turret = unit({
    .name = "Sun_Turret",
    .groups = {&Aircraft},
    .picture = disc(34),
    .depth = -1,
    .range = 160,
    .lifetime = 900,
    .guns = {{.manner = at_the_foremost,
              .first = 1,
              .period = 10,
              .stun_step = 2,
              .volley = {{.shot = &Nail, .speed = 27, .LP = 15, .PP = 9, .lifetime = 13}}}},
});

namespace {

// A pair is read in two ways: by Sun while the gun tables are being built, when there is no tower
// yet, and by the instance while the game runs. Any instance that is not a Sun_God gets the
// temple's number.
struct Both {
    double temple, god;
    double of(Sun sun) const { return sun == Sun::god ? god : temple; }
    double of(const Instance& it) const { return World::is(it, Sun_God) ? god : temple; }
};

// How many towers of the family have been absorbed; 0 means that nothing was learned from it. The
// god's count is what his temple had, as ascend clears only the charge.
double power(const Instance& temple, Family family) { return own<Powers>(temple).of(family); }

// --- the guns: several families share one, and a shot of any of them makes them all wait

// Their timers; 0 is that of the sun shot, which needs no learning.
enum SunGun { missiles = 1, rapid, heavy, sniping, building, piling, draining, chilling };

// The charge tower's store fills whether or not anybody is in sight.
bool charge_and_look(Game& g, Instance& temple) {
    // The store is filled as a side effect of looking, so this must stay the look of the rapid
    // gun. Five calls earn one shot, and about 160 fill an empty store. The limit is tested before
    // the gain is added, so the store may end a fraction above 32.
    constexpr double most = 32, gain = 0.2;
    Powers& powers = own<Powers>(temple);
    if (powers.of(Family::CT) > 0 && powers.charge < most) powers.charge += gain;
    return by_mode(g, temple);
}

// Idle is the gun's standing period, at which it looks again after finding nothing to do. After a
// firing, fire puts after_a_shot on the timer in its place. The rows of the table below must
// follow the order of SunGun, since rhythm_of finds them by position.
struct Rhythm {
    Both idle, after_a_shot;  // frames to its next firing
    double stun_step;         // 0: no stun holds it back
    bool (*look)(Game&, Instance& temple);
};

// clang-format off
constexpr Rhythm rhythms[] = {
    /* missiles */ {{  4,  4}, { 12,  6},  200, by_mode},
    /* rapid    */ {{  4,  4}, {  4,  2},  200, charge_and_look},
    /* heavy    */ {{  4,  4}, { 27, 13},  200, by_mode},
    /* sniping  */ {{  4,  4}, { 30, 15},  200, by_mode},
    /* building */ {{300, 75}, {300, 75}, 3000, without_looking},
    /* piling   */ {{ 60, 60}, { 60, 30},    0, barest_road},
    /* draining */ {{  1,  1}, {  1,  1},    0, leading_blimp},
    /* chilling */ {{ 32, 32}, { 32, 16},  200, by_mode},
};
// clang-format on
constexpr const Rhythm& rhythm_of(SunGun gun) { return rhythms[gun - missiles]; }

// --- what numbers alone cannot tell of a shot

void add_own_strength(Game&, Instance& temple, Instance& shot) {
    // Comes on top of the 10 or 40 that sun_guns gives the shot. Three absorbed worshippers add 2
    // * 3 = 6 for the temple and 8 * 3 = 24 for the god. The tower that became the temple is not
    // among them, as sacrifice_for passes over it.
    shot.LP += Both{2, 8}.of(temple) * power(temple, Family::SuM);
}

// Cannot take the store below zero as long as the volley is a single shot: fire_all asks for a
// charge of at least 1 before it, but asks only once for the whole volley.
void spend_charge(Game&, Instance& temple, Instance&) { own<Powers>(temple).charge -= 1; }

// The blast has no speed and would stay at the temple, so it is moved once it exists. It follows
// the pointer and not a flonk, which is why its row needs no target.
void fall_at_pointer(Game& g, Instance&, Instance& blast) {
    jump_to(blast, near_the_mark(g, g.field_pointer));
}

// The random push on top of the speed of 16 lets turrets come to rest at different distances.
// Engineers add no LP; what they give is time: two make 2 * 300 = 600 frames, set in place of the
// turret's own 900.
void slide_out(Game& g, Instance& temple, Instance& turret) {
    turret.speed += g.dice.below(20);
    turret.friction = 4;
    g.set(turret, life_alarm, 300 * power(temple, Family::ME));
}

// Two absorbed glue towers give 1 + 20 * 2 = 41 from the temple and 81 from the god. Both rows of
// glue pass through here.
void corrode(Game&, Instance& temple, Instance& glob) {
    glob.corrosionpotency = 1 + Both{20, 40}.of(temple) * power(temple, Family::GG);
}

// The row for the aura leaves PP and scale out because they depend on the count. Three absorbed
// towers give the temple's aura PP 130 and scale 1.6, the god's 160 and 1.9.
void spread_cold(Game&, Instance& temple, Instance& aura) {
    const double cold = power(temple, Family::IM);
    aura.PP = 100 + Both{10, 20}.of(temple) * cold;
    aura.xscale = aura.yscale = 1 + Both{0.2, 0.3}.of(temple) * cold;
}

// --- the attacks, in the order in which they fire

enum class Needs { target, nothing, target_and_charge };

// One row is one volley, and a family may have several, as HP and GG do. The LP in the volley
// itself is not used: fire overwrites it with the pair here times the count. BCh has no row, since
// it swallows instead of shooting.
struct Attack {
    Family learned_from;
    SunGun gun;
    Both LP;  // for each tower absorbed
    Volley volley;
    Needs needs = Needs::target;
};

// clang-format off
const Attack attacks[] = {
    {Family::DM,  missiles, {12,  24}, {.shot = &Sun_Dart,     .speed = 27, .PP = 6,   .lifetime = 30}},
    {Family::HP,  missiles, { 7,  14}, {.shot = &Sun_Heli_1,   .speed = 27, .PP = 8,   .lifetime = 27}},
    {Family::HP,  missiles, { 7,  14}, {.shot = &Sun_Heli_2,   .speed = 27, .PP = 8,   .lifetime = 27}},
    {Family::BM,  missiles, { 6,  12}, {.shot = &Sun_Rang,     .speed = 30, .PP = 60,  .lifetime = 19, .spread = {-15}}},
    {Family::BC,  missiles, { 5,  10}, {.shot = &Sun_Bomb,     .speed = 24, .PP = 100, .lifetime = 30}},
    {Family::MS,  missiles, { 9,  18}, {.shot = &Sun_Sub_Dart, .speed = 21, .PP = 3,   .lifetime = 30}},

    {Family::NM,  rapid,    { 6,  12}, {.shot = &Sun_Star,     .speed = 30, .PP = 10,  .lifetime = 30}},
    {Family::CT,  rapid,    {10,  20}, {.shot = &Sun_Charge,   .speed = 30, .PP = 10,  .lifetime = 30,
                                        .finish = spend_charge}, Needs::target_and_charge},
    {Family::DG,  rapid,    { 9,  18}, {.shot = &Dartling_Sun,              .PP = 7,   .lifetime = 30}, Needs::nothing},

    {Family::TS,  heavy,    { 4,   8}, {.shot = &Sun_Tack,     .speed = 27, .PP = 3,   .lifetime = 16,
                                        .aim = Aim::ring, .count = 24}},
    {Family::MB,  heavy,    { 8,  16}, {.shot = &Sun_Dart,     .speed = 36, .PP = 12,  .lifetime = 10,
                                        .spread = {28, 14, 0, -14, -28}}},
    {Family::MA,  heavy,    { 6,  12}, {.shot = &Sun_Dart,     .speed = 33, .PP = 20,  .lifetime = 30,
                                        .aim = Aim::ring, .count = 12}},
    {Family::MAl, heavy,    { 2,   4}, {.shot = &Sun_Potion,   .speed = 27, .PP = 600, .lifetime = 30}},
    {Family::MAp, heavy,    { 6,  12}, {.shot = &Sun_Wind,     .speed = 25, .PP = 150, .lifetime = 30}},
    {Family::ML,  heavy,    {10,  20}, {.shot = &Sun_Explosion,             .PP = 150, .lifetime = 8, .scale = 1.8,
                                        .buffed = false, .finish = fall_at_pointer}, Needs::nothing},

    {Family::SnM, sniping,  {60, 150}, {.shot = &Sun_Snipe,    .speed = 45, .PP = 1,   .lifetime = 30}},
    {Family::ME,  building, { 0,   0}, {.shot = &Sun_Turret,   .speed = 16, .aim = Aim::random, .finish = slide_out}},
    {Family::SF,  piling,   { 3,   6}, {.shot = &Sun_Pile,     .speed = 13, .PP = 120, .lifetime = 1125}},
    {Family::PM,  draining, { 9,  36}, {.shot = &Temple_Plasma, .speed = 15, .PP = 1,  .lifetime = 16}},

    {Family::GG,  chilling, { 1,   2}, {.shot = &Sun_Glue,     .speed = 18, .PP = 10,  .lifetime = 27, .finish = corrode}},
    {Family::GG,  chilling, { 1,   2}, {.shot = &Sun_Glue_2,   .speed = 18, .PP = 10,  .lifetime = 27, .finish = corrode}},
    {Family::IM,  chilling, { 1,   2}, {.shot = &Zero_Ice_Aura,                        .lifetime = 9, .finish = spread_cold}},
};
// clang-format on

// Rings never lie twice in the same place.
void fire(Game& g, Instance& temple, const Attack& attack) {
    // Works on a copy, since the table is shared by all temples and its LP must be worked out for
    // this one: three DM towers give 12 * 3 = 36, or 72 for the god. A ring of 24 has gaps of 15
    // degrees, so a random turn below one gap reaches every position it can have.
    Volley volley = attack.volley;
    volley.LP = attack.LP.of(temple) * power(temple, attack.learned_from);
    shoot(g, temple, volley, volley.aim == Aim::ring ? g.dice.below(360.0 / volley.count) : 0);
    // Replaces the idle wait. Several rows may fire in one pass; each sets the same timer to the
    // same value, so a further family costs the gun no time. A god's missiles at an attackrate of
    // 1.5 wait 6 / 1.5 = 4 frames.
    g.set(temple, attack.gun,
          round_half_up(rhythm_of(attack.gun).after_a_shot.of(temple) / temple.attackrate));
}

// Each firing of a gun splits its rows between two calls, one for those that need a target and one
// for the rest. A row therefore fires in just one of them: the Dartling_Sun row, which needs
// nothing, is passed over when at_a_target is true.
void fire_all(Game& g, Instance& temple, SunGun gun, bool at_a_target) {
    for (const Attack& attack : attacks) {
        if (attack.gun != gun || power(temple, attack.learned_from) == 0) continue;
        if (attack.needs == Needs::target_and_charge && own<Powers>(temple).charge < 1) continue;
        if ((attack.needs != Needs::nothing) == at_a_target) fire(g, temple, attack);
    }
}

// From the chippers it learns to lift the leading flonk off the road. A blimp keeps the heavy gun busy.
void choke(Game& g, Instance& temple, Instance& flonk) {
    // Longer than the 27 or 13 frames that follow a heavy shot. Swallowing comes after fire_all in
    // in_any_case, so this wait overrides the one that a shot has just set.
    constexpr double busy = 30;
    if (on_blimps(flonk)) g.set(temple, heavy, busy / temple.attackrate);
}
constexpr Maw golden_maw{.takes = Takes::blimps_too, .pophit = 4, .with_each = choke};

// The gun is a template argument because the hook is given only the game and the temple, and has
// to know which timer and which rows are its own.
template <SunGun gun>
void at_the_target(Game& g, Instance& temple) {
    fire_all(g, temple, gun, true);
}
template <SunGun gun>
void in_any_case(Game& g, Instance& temple) {
    // The order matters: swallow has to come last, so that choke has the final word on the heavy
    // timer.
    fire_all(g, temple, gun, false);
    if (gun == heavy && power(temple, Family::BCh) > 0) swallow(g, temple, golden_maw);
}

template <SunGun gun>
Gun learned(Sun sun) {
    // The gun starts unarmed and does nothing until wake_gun_of sets its timer, so a temple that
    // has absorbed nobody fires the sun shot alone. A stun step of 0, as for piling and draining,
    // opens the gate to any stun.
    const Rhythm& it = rhythm_of(gun);
    return {.manner = {.look = it.look,
                       .rounded = true,
                       .gate = it.stun_step > 0 ? StunGate::zero_or_less : StunGate::any},
            .first = not_armed,
            .period = it.idle.of(sun),
            .stun_step = it.stun_step,
            .act = at_the_target<gun>,
            .then = in_any_case<gun>};
}

}  // namespace

Guns sun_guns(Sun sun) {
    // Armed from the start, unlike the rest, as it needs no learning. LP is only the base here, to
    // which add_own_strength adds for each shot.
    const Gun sun_shot = {.manner = on_whole_frames,
                          .first = 2,
                          .period = 2,
                          .stun_step = Both{200, 600}.of(sun),
                          .volley = {{.shot = &Sun_Shot,
                                      .speed = 33,
                                      .LP = Both{10, 40}.of(sun),
                                      .PP = Both{25, 30}.of(sun),
                                      .lifetime = 30,
                                      .scale = 2,
                                      .finish = add_own_strength}}};
    // A gun's place in this list is its timer's number, so the order must be that of SunGun. If
    // two were swapped, fire and wake_gun_of would set the timer of the wrong gun.
    return {sun_shot,
            learned<missiles>(sun),
            learned<rapid>(sun),
            learned<heavy>(sun),
            learned<sniping>(sun),
            learned<building>(sun),
            learned<piling>(sun),
            learned<draining>(sun),
            learned<chilling>(sun)};
}

// Called for each tower absorbed, and once more for each known family when the god takes over. BCh
// is named apart because it has no row among the attacks. A family without a row, such as SuM,
// wakes nothing: its strength goes into the sun shot.
void wake_gun_of(Game& g, Instance& temple, Family family) {
    constexpr double frames = 24;
    if (family == Family::BCh) g.set(temple, heavy, frames);
    // Two rows with the same gun set the same timer twice, which does no harm. Waking a gun that
    // already runs puts it back to 24 frames.
    for (const Attack& attack : attacks)
        if (attack.learned_from == family) g.set(temple, attack.gun, frames);
}
