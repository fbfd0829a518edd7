// Sprinklers fill their tank drop by drop, and empty it in a rush when somebody comes.
#include "core/throws.h"
#include "projectiles/kinds.h"
#include "towers/agents/stages.h"
#include "towers/shared/store.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int gauge_frames = 11;   // from empty to full
constexpr double first_drop = 30;  // frames until a new tank begins to fill

void show_gauge(Game&, Instance& sprinkler) {
    const Store& tank = own<Store>(sprinkler);
    sprinkler.frame = std::floor(std::min(tank.charge, tank.cap) * (gauge_frames - 1) / tank.cap);
}

// A hose goes for the foremost flonk, whatever it is told.
Guns hose(double refills_every, double fires_every, double stun_step, const Volley& drop) {
    return from_a_store({.first_refill = first_drop,
                         .refills_every = refills_every,
                         .fires_every = fires_every,
                         .stun_step = stun_step,
                         .look = while_charged<whoever_is_near>,
                         .faces = whoever_is_near,
                         .shot = drop});
}

// Under the pressure of a flood it sprays wider.
void scatter(Game& g, Instance& wave, Instance& splash) {
    const Store& tank = own<Store>(wave);
    const double degrees = tank.charge > tank.cap ? 18 : 8;
    send_off(splash, splash.direction + g.dice.between(-degrees, degrees), splash.speed);
}

}  // namespace

// Its drops have no speed: they burst where it stands.
const Kind Sprinkler = agent({
    .name = "Sprinkler",
    .parent = &Selectable_Stage,
    .place = stage(Line::sprinklers, 1),
    .frames = gauge_frames,
    .range = 115,
    .lead = 1,
    .guns = from_a_store({.first_refill = first_drop,
                          .refills_every = 28,
                          .fires_every = 5,
                          .stun_step = 15,
                          .faces = by_mode,
                          .shot = {.shot = &Water_Drop, .PP = 15, .lifetime = 10, .aim = Aim::facing}}),
    .born = empty_store<10>,
    .every_frame = show_gauge,
});
const Kind Water_Hose = agent({
    .name = "Water_Hose",
    .parent = &Selectable_Stage,
    .place = stage(Line::sprinklers, 2),
    .frames = gauge_frames,
    .range = 125,
    .lead = 1,
    .guns = hose(14, 3, 15, {.shot = &Water_Drop, .speed = 19, .PP = 15, .lifetime = 10}),
    .born = empty_store<30>,
    .every_frame = show_gauge,
});
const Kind Triple_Nozzle = agent({
    .name = "Triple_Nozzle",
    .parent = &Selectable_Stage,
    .place = stage(Line::sprinklers, 3),
    .frames = gauge_frames,
    .range = 125,
    .lead = 1,
    .guns = hose(6, 1, 15, {.shot = &Water_Drop, .speed = 19, .PP = 15, .lifetime = 10, .scatter = 7}),
    .born = empty_store<90>,
    .every_frame = show_gauge,
});
const Kind Tidal_Wave = agent({
    .name = "Tidal_Wave",
    .parent = &Selectable_Stage,
    .place = stage(Line::sprinklers, 4),
    .frames = gauge_frames,
    .range = 130,
    .lead = 1,
    .guns = hose(6, 1, 25, {.shot = &Big_Splash, .speed = 20, .PP = 25, .lifetime = 10, .finish = scatter}),
    .ability = {.start = 0, .from = 50, .cap = 50, .act = overload},
    .born = empty_store<90>,
    .every_frame = show_gauge,
});
