// The dartling family: it picks no target, but fires at the pointer as long as a flonk lives anywhere.
#include "core/throws.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"
#include "towers/shared/aiming.h"
#include "towers/tower.h"

namespace {

constexpr double spin_up = 7;  // frames until a new tier fires
constexpr double flight = 40;  // frames that nearly all of their shots last

// --- steady fire

constexpr PlainGun steady{{.look = any_flonk_lives, .faces = nullptr}, spin_up};
constexpr PlainGun steady_rounded{{.look = any_flonk_lives, .rounded = true, .faces = nullptr}, spin_up};
constexpr PlainGun unbroken{{.look = any_flonk_lives, .fixed = true, .faces = nullptr}, spin_up};

// Shots that find their own way to the pointer.
Volley spray(const Kind& shot, double LP, double PP, int count = 1) {
    return {.shot = &shot, .LP = LP, .PP = PP, .lifetime = flight, .count = count};
}

// --- bursts: the gun gets hotter with every frame, and faster still while it fires

struct Burst {
    double above, until;  // the heat at which it begins to fire, and at which it is cool again
    double heats;         // besides, in a frame in which it fires
    double sweeps = 0;    // degrees by which its outer streams move apart in such a frame
};

struct Barrels {
    double heat = 0, spin = 0;
    double sense = 1;  // to which side `spin` goes
};

template <const Burst& burst>
bool hot_enough(Game& g, Instance& gun) {
    return ++own<Barrels>(gun).heat > burst.above && any_flonk_lives(g, gun);
}

void sweep(Barrels& barrels, double degrees) {
    constexpr double widest = 24;
    if (barrels.spin < widest)
        barrels.spin += barrels.sense * degrees;
    else
        barrels.sense *= -1;
}

// It cools only while there are flonks.
template <const Burst& burst>
void heat_or_cool(Game& g, Instance& gun) {
    Barrels& barrels = own<Barrels>(gun);
    if (barrels.heat > burst.above) {
        barrels.heat += burst.heats;
        sweep(barrels, burst.sweeps);
    }
    if (barrels.heat > burst.until && any_flonk_lives(g, gun)) barrels = {.sense = -barrels.sense};
}

template <const Burst& burst>
Guns bursts(double stun_step, Volleys volley) {
    return {{.manner = {.look = hot_enough<burst>, .fixed = true, .faces = nullptr},
             .first = spin_up,
             .period = 1,
             .stun_step = stun_step,
             .then = heat_or_cool<burst>,
             .volley = std::move(volley)}};
}

template <int side>
void swing_out(Game&, Instance& gun, Instance& shot) {
    send_off(shot, shot.direction + side * own<Barrels>(gun).spin, shot.speed);
}

// One stream at the pointer, and one to each side of it that scatters half as much.
Volleys three_streams(Volleys middle) {
    for (Volley& it : middle) it.aim = Aim::pointer;
    Volleys all = middle;
    for (Meeting aside : {swing_out<1>, swing_out<-1>})
        for (Volley it : middle) {
            it.scatter /= 2;
            it.finish = aside;
            all.push_back(it);
        }
    return all;
}

// --- what all tiers have in common

void cool_down(Game&, Instance& gun) { own<Barrels>(gun) = {}; }

void face_pointer(Game& g, Instance& gun) {
    const double dx = g.field_pointer.x - gun.x, dy = g.field_pointer.y - gun.y;
    if (dx != 0 || dy != 0) gun.angle = direction_of(dx, dy);
}

Kind dartling(TowerRow row) {
    row.range = 115;
    row.camo = 1;
    row.born = cool_down;
    row.every_frame = face_pointer;
    return tower(row);
}

}  // namespace

const Kind Dartling_Gunner = dartling({
    .name = "Dartling_Gunner",
    .place = {Family::DG, 0},
    .guns = {steady(6, 1, spray(Dartling_Dart, 1, 2))},
});

const Kind Directed_Darts = dartling({
    .name = "Directed_Darts",
    .place = {Family::DG, 1},
    .price = 750,
    .guns = {steady(6, 3, spray(Directed_Dart, 1, 4))},
});

const Kind Barrel_Spin = dartling({
    .name = "Barrel_Spin",
    .place = {Family::DG, 2},
    .price = 1200,
    .guns = {steady(3, 3, spray(Directed_Dart, 1, 4))},
});

// --- whole magazines at once

constexpr Burst magazine{.above = 36, .until = 120, .heats = 3};
constexpr Burst quick_magazine{.above = 12, .until = 105, .heats = 3};

const Kind Unloader = dartling({
    .name = "Unloader",
    .place = {Family::DG, 3, Way::L},
    .price = 4300,
    .guns = bursts<magazine>(3, {spray(Unloaded_Dart, 1, 4, 3)}),
});

const Kind Flechette_Darts = dartling({
    .name = "Flechette_Darts",
    .place = {Family::DG, 4, Way::L},
    .price = 8500,
    .guns = bursts<magazine>(15, {spray(Flechette_Dart, 1, 4, 3)}),
});

static void fire_gold(Game& g, Instance& gun) {
    shoot(g, gun, {.shot = &Golden_Shot, .LP = 30, .PP = 100000, .lifetime = 270, .leadpop = 1});
}

const Kind Golden_Barrage = dartling({
    .name = "Golden_Barrage",
    .place = {Family::DG, 5, Way::L},
    .price = 20500,
    .guns = bursts<quick_magazine>(15, {spray(Flechette_Dart, 1, 5, 3)}),
    .ability =
        {.from = 38, .cap = 38, .delay = 5, .period = 5, .lasts = 125, .renewable = true, .act = fire_gold},
});

// --- lasers, then a ray that is made anew in every frame

const Kind Laser_Cannon = dartling({
    .name = "Laser_Cannon",
    .place = {Family::DG, 3, Way::M},
    .price = 5900,
    .lead = 1,
    .guns = {steady(3, 20, spray(Laser_Blast, 1, 20))},
});

const Kind Ray_of_Doom = dartling({
    .name = "Ray_of_Doom",
    .place = {Family::DG, 4, Way::M},
    .price = 39000,
    .lead = 1,
    .guns = {unbroken(1, 200, {.shot = &Doom_Ray, .LP = 2, .PP = 100, .lifetime = 1})},
});

const Kind Hyper_Ultra_Beam = dartling({
    .name = "Hyper_Ultra_Beam",
    .place = {Family::DG, 5, Way::M},
    .price = 85000,
    .lead = 1,
    .guns = {unbroken(1, 1000, {.shot = &Hyper_Ray, .LP = 8, .PP = 125, .lifetime = 1})},
});

// --- rockets

const Kind Hydra_Rockets = dartling({
    .name = "Hydra_Rockets",
    .place = {Family::DG, 3, Way::R},
    .price = 6600,
    .lead = 1,
    .guns = {steady(3, 40, spray(Hydra_Rocket, 1, 40))},
});

const Kind Rocket_Storm = dartling({
    .name = "Rocket_Storm",
    .place = {Family::DG, 4, Way::R},
    .price = 13900,
    .lead = 1,
    .guns = {steady(3, 120, spray(Hydra_Rocket, 1, 40, 3))},
});

static void fire_salvo(Game& g, Instance& gun) {
    shoot(g, gun, {.shot = &Golden_Rocket, .LP = 6, .PP = 60, .lifetime = 60, .count = 50});
}

const Kind Flonk_Area_Denial_System = dartling({
    .name = "Flonk_Area_Denial_System",
    .place = {Family::DG, 5, Way::R},
    .price = 26500,
    .lead = 1,
    .guns = {steady_rounded(3, 240, spray(Hydra_Rocket, 2, 40, 3))},
    .ability = {.from = 39, .cap = 39, .delay = 5, .period = 10, .lasts = 55, .act = fire_salvo},
});

// --- three streams that open like a fan

constexpr Burst fan_of_darts{.above = 15, .until = 78, .heats = 1, .sweeps = 0.75};
constexpr Burst fan_of_bolts{.above = 15, .until = 87, .heats = 1, .sweeps = 0.65};
constexpr Burst fan_of_gold{.above = 7, .until = 87, .heats = 1, .sweeps = 0.65};

const Kind Unloader_Plus = dartling({
    .name = "Unloader_Plus",
    .place = {Family::DG, 3, Way::special},
    .price = 5000,
    .guns = bursts<fan_of_darts>(
        15,
        three_streams({{.shot = &Unload_plus_D, .speed = 37, .PP = 5, .lifetime = flight, .scatter = 2}})),
});

const Kind Golden_Bolts = dartling({
    .name = "Golden_Bolts",
    .place = {Family::DG, 4, Way::special},
    .price = 15000,
    .lead = 1,
    .guns = bursts<fan_of_bolts>(
        60, three_streams(
                {{.shot = &Golden_Bolt, .speed = 57, .LP = 2, .PP = 10, .lifetime = flight, .scatter = 2}})),
});

static const Volleys bolt_and_shower = {
    {.shot = &Golden_Bolt_Plus, .speed = 63, .LP = 3, .PP = 8, .lifetime = flight, .scatter = 2.5},
    {.shot = &Golden_Shower, .speed = 1, .LP = 3, .PP = 100, .lifetime = 2, .scatter = 1}};

const Kind Golden_Shower_Shooter = dartling({
    .name = "Golden_Shower_Shooter",
    .place = {Family::DG, 5, Way::special},
    .price = 73000,
    .lead = 1,
    .guns = bursts<fan_of_gold>(758, three_streams(bolt_and_shower)),
});
