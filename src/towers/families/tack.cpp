// The tack family: towers that never aim. Whoever comes near, they burst in all directions.
#include "projectiles/kinds.h"
#include "towers/kinds.h"
#include "towers/tower.h"

#include <algorithm>

// They shrink before a burst and swell again, to a little more than their size.
static void shrink(Game&, Instance& tower) { tower.xscale = tower.yscale = 0.85; }
static void swell(Game&, Instance& tower) {
    constexpr double full = 1.05;
    tower.xscale = tower.yscale = std::min(tower.xscale + 0.05, full);
}

// With aims at 1 the gun works in two steps: look_out finds somebody and shrinks the tower, and a
// frame later fire looks again and sends the volley. While nobody is near, look_out asks again
// every frame, so a newcomer does not have to wait for the end of a period.
constexpr Manner bursting{
    .look = whoever_is_near, .aims = 1, .faces = nullptr, .wind_up = shrink, .settle = swell};
constexpr Manner spraying{.look = whoever_is_near, .faces = nullptr};

// guns::begin starts the gun's own timer at first, so the opening burst comes without a look_out
// before it. Eight shots in a ring stand 360 / 8 = 45 degrees apart. A tack covers 19 * 4 = 76 in
// its life, a little less than the range that lets it off.
const Kind Tack_Shooter = tower({
    .name = "Tack_Shooter",
    .place = {Family::TS, 0},
    .range = 80,
    .guns = {{.manner = bursting,
              .first = 51,
              .period = 51,
              .stun_step = 8,
              .volley = {{.shot = &Tack, .speed = 19, .lifetime = 4, .aim = Aim::ring, .count = 8}}}},
});

// A tier takes over nothing from the one before: guns::begin writes range, camo and lead from this
// row alone, and the gun is read from it too. What stays the same has to be repeated.
const Kind Faster_Shooting = tower({
    .name = "Faster_Shooting",
    .place = {Family::TS, 1},
    .price = 130,
    .range = 80,
    .guns = {{.manner = bursting,
              .first = 35,
              .period = 33,
              .stun_step = 8,
              .volley = {{.shot = &Tack, .speed = 19, .lifetime = 4, .aim = Aim::ring, .count = 8}}}},
});

const Kind Even_More_Tacks = tower({
    .name = "Even_More_Tacks",
    .place = {Family::TS, 2},
    .price = 230,
    .range = 80,
    .guns = {{.manner = bursting,
              .first = 24,
              .period = 20,
              .stun_step = 8,
              .volley = {{.shot = &Tack, .speed = 19, .lifetime = 4, .aim = Aim::ring, .count = 8}}}},
});

// Blades, which end in a maelstrom.
const Kind Blade_Shooter = tower({
    .name = "Blade_Shooter",
    .place = {Family::TS, 3, Way::L},
    .price = 550,
    .range = 100,
    .guns =
        {{.manner = bursting,
          .first = 17,
          .period = 18,
          .stun_step = 24,
          .volley = {{.shot = &Blade, .speed = 21, .PP = 3, .lifetime = 5, .aim = Aim::ring, .count = 8}}}},
});

// The range only decides when the blades are let off, not how far they go: 21 * 30 = 630 of travel
// against 110. payload_of passes camo on to them as camopop.
const Kind Torque_Blades = tower({
    .name = "Torque_Blades",
    .place = {Family::TS, 4, Way::L},
    .price = 1200,
    .range = 110,
    .camo = 1,
    .guns =
        {{.manner = bursting,
          .first = 15,
          .period = 14,
          .stun_step = 56,
          .volley =
              {{.shot = &Torque_Blade, .speed = 21, .PP = 7, .lifetime = 30, .aim = Aim::ring, .count = 8}}}},
});

namespace {
// It is kept per tower through own<Sweep>, and its unit depends on the user: maelstrom adds up
// degrees, fireworks counts notches of 12 degrees.
struct Sweep {  // of an ability
    double turned = 0;
};
}  // namespace

static void maelstrom(Game& g, Instance& tower) {
    static const Volley blades = {
        .shot = &Torque_Blade, .speed = 27, .PP = 500, .lifetime = 30, .aim = Aim::ring, .count = 4};
    shoot(g, tower, blades, own<Sweep>(tower).turned);
    // The blades stand 90 degrees apart, and six calls turn them by 6 * 15.1 = 90.6. The odd 0.1
    // keeps a blade off the track that another took six calls earlier, which a step of 15 would
    // repeat.
    own<Sweep>(tower).turned += 15.1;
}

const Kind Blade_Maelstrom = tower({
    .name = "Blade_Maelstrom",
    .place = {Family::TS, 5, Way::L},
    .price = 3500,
    .range = 110,
    .camo = 1,
    .lead = 1,
    .guns =
        {{.manner = bursting,
          .first = 15,
          .period = 12,
          .stun_step = 40,
          .volley =
              {{.shot = &Torque_Blade, .speed = 21, .PP = 7, .lifetime = 30, .aim = Aim::ring, .count = 8}}}},
    .ability = {.above = 27, .period = 1, .lasts = 70, .act = maelstrom},
});

// Fire.
const Kind Red_Hot_Tacks = tower({
    .name = "Red_Hot_Tacks",
    .place = {Family::TS, 3, Way::M},
    .price = 600,
    .range = 80,
    .lead = 1,
    .guns =
        {{.manner = bursting,
          .first = 21,
          .period = 20,
          .stun_step = 8,
          .volley =
              {{.shot = &Red_Hot_Tack, .speed = 19, .LP = 2, .lifetime = 4, .aim = Aim::ring, .count = 8}}}},
});

const Kind Flame_Jets = tower({
    .name = "Flame_Jets",
    .place = {Family::TS, 4, Way::M},
    .price = 1500,
    .range = 95,
    .lead = 1,
    .guns = {{.manner = spraying,
              .first = 18,
              .period = 16,
              .stun_step = 96,
              .volley = {{.shot = &Flame_Jet,
                          .speed = 2,
                          .LP = 3,
                          .PP = 20,
                          .lifetime = 10,
                          .aim = Aim::ring,
                          .count = 4}}}},
});

const Kind Ring_of_Fire = tower({
    .name = "Ring_of_Fire",
    .place = {Family::TS, 5, Way::M},
    .price = 5000,
    .range = 100,
    .lead = 1,
    .guns = {{.manner = spraying,
              .first = 15,
              .period = 13,
              .stun_step = 180,
              .volley = {{.shot = &RoF, .LP = 4, .PP = 90, .lifetime = 9}}}},
});

// Sprays that turn as they go, and tacks that fall from the sky.
const Kind Tack_Sprayer = tower({
    .name = "Tack_Sprayer",
    .place = {Family::TS, 3, Way::R},
    .price = 500,
    .range = 80,
    .guns = {{.manner = bursting,
              .first = 24,
              .period = 19,
              .stun_step = 16,
              .volley = {{.shot = &Tack, .speed = 19, .lifetime = 4, .aim = Aim::ring, .count = 16}}}},
});

// fan(6, 56) gives the offsets 0, 56, 112, 168, 224 and 280. Each firing that finds somebody turns
// them by another -24 degrees: the second goes out at -24, 32, 88 and so on, and after 15 the
// pattern is back where it began. Firings without a target do not count, so the spray resumes
// where it stopped.
const Kind Tack_Storm = tower({
    .name = "Tack_Storm",
    .place = {Family::TS, 4, Way::R},
    .price = 2300,
    .range = 99,
    .guns = {{.manner = spraying,
              .first = 2,
              .period = 2,
              .stun_step = 5,
              .volley = {{.shot = &Water_Tack,
                          .speed = 15,
                          .lifetime = 7,
                          .aim = Aim::ring,
                          .spread = fan(6, 56),
                          .turn = -24}}}},
});

static void storm(Game& g, Instance& tower) {
    static const Volley tacks = {.shot = &Storm_Tack, .LP = 2, .PP = 2, .lifetime = 6, .count = 15};
    shoot(g, tower, tacks);
}

// Both volleys share one timer and one count of firings, but turn belongs to a volley, so only the
// Water_Tack spray goes round. Its last offset is 7 * 42 = 294, which leaves a gap of 66 degrees.
const Kind Tack_Typhoon = tower({
    .name = "Tack_Typhoon",
    .place = {Family::TS, 5, Way::R},
    .price = 6500,
    .range = 125,
    .camo = 1,
    .guns = {{.manner = spraying,
              .first = 2,
              .period = 2,
              .stun_step = 10,
              .volley = {{.shot = &Storm_Tack, .PP = 2, .lifetime = 6, .count = 2},
                         {.shot = &Water_Tack,
                          .speed = 16,
                          .lifetime = 7,
                          .aim = Aim::ring,
                          .spread = fan(8, 42),
                          .turn = -24}}}},
    .ability = {.above = 38, .period = 1, .lasts = 160, .act = storm},
});

// Bombs, crackers and fireworks.
const Kind Bomb_Sprayer = tower({
    .name = "Bomb_Sprayer",
    .place = {Family::TS, 3, Way::special},
    .price = 2200,
    .range = 88,
    .lead = 1,
    .guns =
        {{.manner = bursting,
          .first = 21,
          .period = 27,
          .stun_step = 160,
          .volley = {{.shot = &Bomb, .speed = 19, .PP = 20, .lifetime = 5, .aim = Aim::ring, .count = 8}}}},
});

// It must stand above the rows that use it: they copy it while the statics of this file are set
// up, from top to bottom.
static const Volley crackers = {
    .shot = &Firecracker, .speed = 23, .LP = 2, .PP = 40, .lifetime = 18, .aim = Aim::ring, .count = 8};

const Kind Fire_Crackers = tower({
    .name = "Fire_Crackers",
    .place = {Family::TS, 4, Way::special},
    .price = 5900,
    .range = 99,
    .lead = 1,
    .guns = {{.manner = bursting, .first = 21, .period = 27, .stun_step = 640, .volley = {crackers}}},
});

// The four launchers sweep on with every salvo, until the next crackers turn them back: by a notch for each
// that is thrown.
static void turn_launchers_back(Game&, Instance& tower) {
    // let_go calls this after every firing that the stun lets through, target or not. The count is
    // set, not lowered: 8 notches of 12 degrees make 96, so the next salvo sends Firework_I at
    // 186. With 0 it starts at 90 again.
    own<Sweep>(tower).turned = tower.target == nobody ? 0 : 8;
}

static void fireworks(Game& g, Instance& tower) {
    double turned = 12 * own<Sweep>(tower).turned++;
    // Two launchers turn one way and two the other: 90, 270, 180 and 360 at a count of 0, then
    // 102, 282, 168 and 348. The ring's own direction is 0 here, so the spread is the direction
    // itself. Speed and lifetime are drawn anew for each launcher.
    for (auto [kind, direction] : {std::pair{&Firework_I, 90 + turned},
                                   {&Firework_II, 270 + turned},
                                   {&Firework_III, 180 - turned},
                                   {&Firework_IV, 360 - turned}})
        shoot(g, tower,
              {.shot = kind,
               .speed = g.dice.between(10, 40),
               .LP = 8,
               .PP = 40,
               .lifetime = g.dice.between(8, 32),
               .aim = Aim::ring,
               .spread = {direction}});
}

const Kind Fireworks_Shooter = tower({
    .name = "Fireworks_Shooter",
    .place = {Family::TS, 5, Way::special},
    .price = 14400,
    .range = 139,
    .lead = 1,
    .guns = {{.manner = bursting,
              .first = 21,
              .period = 13,
              .stun_step = 640,
              .then = turn_launchers_back,
              .volley = {crackers}}},
    .ability = {.above = 47, .period = 3, .lasts = 81, .act = fireworks},
});
