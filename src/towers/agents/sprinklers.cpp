// Sprinklers fill their tank drop by drop, and empty it in a rush when somebody comes.
#include "core/throws.h"
#include "projectiles/kinds.h"
#include "towers/agents/stages.h"

#include <algorithm>

namespace {

struct Tank {
    int charge = 0, holds = 0;  // drops; a flood brings more than it holds
};
constexpr int gauge_frames = 11;  // from empty to full

template <int drops>
void fit_tank(Game&, Instance& sprinkler) {
    own<Tank>(sprinkler) = {.holds = drops};
}

void show_gauge(Game&, Instance& sprinkler) {
    const Tank& tank = own<Tank>(sprinkler);
    sprinkler.frame = std::min(tank.charge, tank.holds) * (gauge_frames - 1) / tank.holds;
}

void add_a_drop(Game&, Instance& sprinkler) {
    Tank& tank = own<Tank>(sprinkler);
    if (tank.charge < tank.holds) tank.charge += 1;
}

Gun refill(double period, double stun_step) {
    return {.manner = {.look = without_looking, .gate = StunGate::zero_or_less},
            .period = period,
            .stun_step = stun_step,
            .act = add_a_drop};
}

using Look = bool (*)(Game&, Instance&);

template <Look look>
bool with_water(Game& g, Instance& sprinkler) {
    return own<Tank>(sprinkler).charge > 0 && look(g, sprinkler);
}

template <Look look, Look faces>
Gun spray(double period, const Volley& drop) {
    return {
        .manner = {.look = with_water<look>, .fixed = true, .gate = StunGate::zero_or_less, .faces = faces},
        .first = 16,
        .period = period,
        .stun_step = 0,
        .act = [](Game&, Instance& sprinkler) { own<Tank>(sprinkler).charge -= 1; },
        .volley = {drop}};
}

// Under the pressure of a flood it sprays wider.
void scatter(Game& g, Instance& wave, Instance& splash) {
    const Tank& tank = own<Tank>(wave);
    const double degrees = tank.charge > tank.holds ? 18 : 8;
    send_off(splash, splash.direction + g.dice.between(-degrees, degrees), splash.speed);
}

void flood(Game&, Instance& wave) { own<Tank>(wave).charge += 150; }

}  // namespace

// Its drops have no speed: they burst where it stands.
const Kind Sprinkler = agent({
    .name = "Sprinkler",
    .parent = &Selectable_Stage,
    .place = stage(Line::sprinklers, 1),
    .frames = gauge_frames,
    .range = 115,
    .lead = 1,
    .guns = {spray<by_mode, by_mode>(5, {.shot = &Water_Drop, .PP = 15, .lifetime = 10, .aim = Aim::facing}),
             refill(28, 15)},
    .born = fit_tank<10>,
    .every_frame = show_gauge,
});
const Kind Water_Hose = agent({
    .name = "Water_Hose",
    .parent = &Selectable_Stage,
    .place = stage(Line::sprinklers, 2),
    .frames = gauge_frames,
    .range = 125,
    .lead = 1,
    .guns = {spray<whoever_is_near, whoever_is_near>(
                 3, {.shot = &Water_Drop, .speed = 19, .PP = 15, .lifetime = 10}),
             refill(14, 15)},
    .born = fit_tank<30>,
    .every_frame = show_gauge,
});
const Kind Triple_Nozzle = agent({
    .name = "Triple_Nozzle",
    .parent = &Selectable_Stage,
    .place = stage(Line::sprinklers, 3),
    .frames = gauge_frames,
    .range = 125,
    .lead = 1,
    .guns = {spray<whoever_is_near, by_mode>(
                 1, {.shot = &Water_Drop, .speed = 19, .PP = 15, .lifetime = 10, .scatter = 7}),
             refill(6, 15)},
    .born = fit_tank<90>,
    .every_frame = show_gauge,
});
const Kind Tidal_Wave = agent({
    .name = "Tidal_Wave",
    .parent = &Selectable_Stage,
    .place = stage(Line::sprinklers, 4),
    .frames = gauge_frames,
    .range = 130,
    .lead = 1,
    .guns = {spray<whoever_is_near, by_mode>(
                 1, {.shot = &Big_Splash, .speed = 20, .PP = 25, .lifetime = 10, .finish = scatter}),
             refill(6, 25)},
    .ability = {.start = 0, .from = 50, .cap = 50, .act = flood},
    .born = fit_tank<90>,
    .every_frame = show_gauge,
});
