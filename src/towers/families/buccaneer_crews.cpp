/*
 * Builds what the ships send out: crews that slide ashore and fight there for a while, and a plane
 * that circles over the field. A crew leaves its ship as a shot made by ashore, whose finish hook
 * gives it the ship's targeting mode and a light friction. While it slides it brakes harder near a
 * road, and touching the road stops it dead; from then on its guns do the work. The rows pass
 * through one helper that fills in what all crews share, while the plane is built as a unit
 * directly.
 */
#include "towers/families/buccaneer_crews.h"

#include "projectiles/kinds.h"
#include "projectiles/throwers.h"
#include "towers/shared/aiming.h"
#include "towers/shared/fliers.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"
#include "towers/unit.h"

// --- crews slide until they come to the road or to rest

static void shove_off(Game&, Instance& ship, Instance& crew) {
    // Copied once, at the landing: if the ship changes its mode later, the crew keeps the old one
    // unless something sets it again.
    crew.targeting_mode = ship.targeting_mode;
    crew.friction = 0.2;
}

// The volley keeps a pointer to the kind, so the kind must outlive it. The kinds here are global
// and do.
Volley ashore(const Kind& crew) {
    return {.shot = &crew, .speed = 12, .aim = Aim::random, .finish = shove_off};
}

static void brake_near_the_road(Game& g, Instance& crew) {
    // The speed is tested first, so a crew at rest skips the search for a road. The friction
    // becomes ten times the 0.2 it set out with.
    if (crew.speed > 0 && g.any_within(Path, crew, 32)) crew.friction = 2;
}

static const Kind Crew{.name = "Crew",
                       .parent = &Turrets,
                       .contacts = {{&Path, [](Game&, Instance& crew, Instance&) { crew.speed = 0; }}}};

// These four fields overrule the row. With a lifetime of 800 and a crew every 210, a ship has
// about four crews ashore at once.
static Kind crew(UnitRow row) {
    row.parent = &Crew;
    row.camo = 1;
    row.lifetime = 800;
    row.moves = brake_near_the_road;
    return unit(row);
}

constexpr PlainGun weapons{on_the_beat, 16}, ghostly_weapons{on_whole_frames, 16};

static Volley pistol(double LP, std::vector<double> spread) {
    return {.shot = &Grape, .speed = 25, .LP = LP, .PP = 2, .lifetime = 21, .spread = spread};
}

const Kind Swashbuckler = crew({
    .name = "Swashbuckler",
    .range = 100,
    .guns = {weapons(30, 20, {slash({.blade = Pirate_Sword, .PP = 20})})},
});

const Kind Monkey_Pirate = crew({
    .name = "Monkey_Pirate",
    .range = 120,
    .guns = {weapons(18, 32, {pistol(1, {-7, 7}), slash({.blade = Cutlass, .PP = 30})})},
});

const Kind Monkey_Pirate_2 = crew({
    .name = "Monkey_Pirate_2",
    .range = 120,
    .guns = {weapons(18, 64, {pistol(2, {-7, 7}), slash({.blade = Cutlass, .LP = 2, .PP = 30})})},
});

// The two blades start from 112 and -112, so they sweep from both sides at once. The third pistol
// shot goes straight between the other two.
const Kind Monkey_Pirate_Captain = crew({
    .name = "Monkey_Pirate_Captain",
    .picture = disc(38),
    .range = 135,
    .guns = {weapons(7, 64,
                     {pistol(3, {-7, 7, 0}), slash({.blade = Cutlass, .LP = 4, .PP = 30, .from = 112}),
                      slash({.blade = Alt_Cutlass, .LP = 4, .PP = 30, .from = -112})})},
});

// --- the cursed throw small darts that gather speed

static void fatten(Game&, Instance&, Instance& dart) { dart.yscale += 0.05; }
// The dart is fattened before it changes its sprite: the wisp's scale of 0.8 becomes 0.85 in
// height alone.
static void set_alight(Game& g, Instance& crew, Instance& dart) {
    fatten(g, crew, dart);
    dart.sprite = &Cursed_Fire;
}
static Volley creeping_dart(double scale) {
    return {.shot = &Dreadnaut_Dart, .speed = 3, .PP = 10, .lifetime = 90, .scale = scale, .finish = fatten};
}
static const Volley wisp{.shot = &Dreadnaut_Dart,
                         .speed = 2,
                         .LP = 3,
                         .PP = 10,
                         .lifetime = 90,
                         .aim = Aim::random,
                         .scale = 0.8,
                         .finish = set_alight};

const Kind Dread_Monkey = crew({
    .name = "Dread_Monkey",
    .range = 100,
    .lead = 1,
    .guns = {weapons(20, 10, {creeping_dart(0.65)})},
});

const Kind Cursed_Monkey = crew({
    .name = "Cursed_Monkey",
    .range = 120,
    .lead = 1,
    .guns = {weapons(8, 10, {creeping_dart(0.7)})},
});

// At a period of 5 this is the quickest of the cursed crews, and it uses the weapons that keep to
// whole frames.
const Kind Haunted_Monkey = crew({
    .name = "Haunted_Monkey",
    .range = 120,
    .lead = 1,
    .guns = {ghostly_weapons(5, 20, {wisp})},
});

// --- a plane flies two circles, and fires blindly while there is anybody on the field

static void circle(Game&, Instance& plane) { plane.angle = plane.direction += 0.9; }

// The lifetime is matched to the turn in circle: 790 frames of 0.9 degrees make 711, just short of
// two full circles. Change one and the other must follow. The first gun fires eight darts all
// round, the second a pair 4 to either side of the nose.
const Kind Boat_Plane = unit({
    .name = "Boat_Plane",
    .parent = &Flying_Turret,
    .picture = disc(38),
    .depth = in_the_air,
    .range = whole_field,
    .camo = 1,
    .lifetime = 790,
    .guns = {{.manner = in_flight,
              .first = 32,
              .period = 8,
              .stun_step = 64,
              .volley = {{.shot = &Ace_Dart,
                          .speed = 27,
                          .LP = 2,
                          .PP = 8,
                          .lifetime = 40,
                          .aim = Aim::ring,
                          .count = 8}}},
             {.manner = {.look = whoever_is_near, .rounded = true, .gate = StunGate::zero_or_less},
              .first = 2,
              .period = 2,
              .stun_step = 8,
              .volley = {{.shot = &Ace_Dart,
                          .speed = 30,
                          .LP = 2,
                          .PP = 6,
                          .lifetime = 40,
                          .aim = Aim::facing,
                          .spread = {-4, 4}}}}},
    .moves = circle,
});
