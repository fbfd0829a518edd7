// Turrets, the trap, drones and bots, and the lock-down.
#include "towers/families/engineer_machines.h"

#include "core/lanes.h"
#include "core/status.h"
#include "core/towers.h"
#include "enemies/wrappers.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "towers/shared/aiming.h"
#include "towers/shared/fliers.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"
#include "towers/unit.h"

Gun workshop(double period, double stun_step, Event builds) {
    return {.manner = on_time, .first = warm_up, .period = period, .stun_step = stun_step, .act = builds};
}

Gun foam_gun(double period, double PP) { return road_gun(period, 10, heap(Foam, PP, 360)); }

// --- turrets

constexpr Picture tripod = disc(30);

const Kind Sentry_Turret = unit({
    .name = "Sentry_Turret",
    .picture = tripod,
    .depth = underfoot,
    .range = 100,
    .lifetime = 720,
    .guns = {{.manner = {.gate = StunGate::zero_or_less, .faces = whoever_is_near},
              .first = warm_up,
              .period = 28,
              .stun_step = 2,
              .volley = {{.shot = &Nail, .speed = 27, .PP = 2, .lifetime = 13}}}},
});

const Kind Shield_Turret = unit({
    .name = "Shield_Turret",
    .picture = tripod,
    .depth = underfoot,
    .range = 100,
    .lead = 1,
    .lifetime = 720,
    .guns = {nail_gun(47, 20, {.shot = &Shield_Blast_Nail, .speed = 27, .PP = 20, .lifetime = 13})},
});

const Kind EMP_Turret = unit({
    .name = "EMP_Turret",
    .picture = tripod,
    .depth = underfoot,
    .range = 105,
    .lead = 1,
    .lifetime = 720,
    .guns = {nail_gun(39, 60, {.shot = &EMP_Blast_Nail, .speed = 27, .LP = 2, .PP = 30, .lifetime = 13})},
});

const Kind Super_Turret = unit({
    .name = "Super_Turret",
    .picture = tripod,
    .depth = underfoot,
    .range = 110,
    .lifetime = 720,
    .guns = {nail_gun(11, 3, {.shot = &Nail, .speed = 27, .PP = 3, .lifetime = 13})},
});

const Kind Omega_Turret = unit({
    .name = "Omega_Turret",
    .picture = tripod,
    .depth = underfoot,
    .range = 150,
    .camo = 1,
    .lead = 1,
    .lifetime = 864,
    .guns = {nail_gun(4, 12, {.shot = &Omega_Nail, .speed = 33, .LP = 2, .PP = 6, .lifetime = 13})},
});

// --- the trap, which spits plasma in every frame and never turns

static Gun plasma_vent(bool (*look)(Game&, Instance&), double to_the_left, int shots, double stun_step) {
    return {.manner = {.look = look, .fixed = true, .gate = StunGate::zero_or_less, .faces = nullptr},
            .first = 1,
            .period = 1,
            .stun_step = stun_step,
            .muzzle = {0, to_the_left},
            .volley = {{.shot = &Flonkbust_Plasma, .speed = 19, .LP = 2, .lifetime = 13, .count = shots}}};
}

const Kind Flonk_Bust_Trap = unit({
    .name = "Flonk_Bust_Trap",
    .picture = tripod,
    .depth = underfoot,
    .range = 200,
    .camo = 1,
    .lead = 1,
    .lifetime = 450,
    .guns = {plasma_vent(by_mode, -8, 1, 0), plasma_vent(whoever_is_near, 8, 2, 0),
             plasma_vent(whoever_is_near, -8, 1, 8)},
});

// --- drones, which sweep the field and spray nails ahead while there is an enemy anywhere

namespace {

double any_height(Game& g) { return g.dice.between(16, 464); }

template <int speed>
void fly_in(Game& g, Instance& drone) {
    begin_sweep(drone, speed, any_height(g));
}

Gun turning_back(double period) {
    return {.manner = like_clockwork,
            .first = period,
            .period = period,
            .stun_step = 0,
            .act = [](Game& g, Instance& drone) { sweep_back(drone, any_height(g)); }};
}

Gun spraying(double period, double stun_step, Volley nail) {
    nail.shot = &Nail;
    nail.lifetime = 30;
    nail.aim = Aim::facing;
    nail.scatter = 10;
    return {.manner = on_the_beat, .first = 6, .period = period, .stun_step = stun_step, .volley = {nail}};
}

void harden(Game&, Instance&, Instance& nail) {
    nail.sprite = Shield_Nail.sprite;
    nail.shellpop = nail.armourpop = 1;
}

Kind drone(UnitRow row) {
    row.parent = &Flying_Turret;
    row.picture = disc(36);
    row.depth = in_the_air;
    row.range = 3300;
    row.camo = 1;
    return unit(row);
}

}  // namespace

const Kind Sentry_Drone = drone({
    .name = "Sentry_Drone",
    .lifetime = 1200,
    .guns = {turning_back(270), spraying(3, 24, {.speed = 24, .PP = 6})},
    .born = fly_in<4>,
});

const Kind Sentry_Drone_II = drone({
    .name = "Sentry_Drone_II",
    .lead = 1,
    .lifetime = 1240,
    .guns = {turning_back(135), spraying(2, 24, {.speed = 33, .PP = 12, .finish = harden})},
    .born = fly_in<8>,
});

const Kind Sentry_Drone_III = drone({
    .name = "Sentry_Drone_III",
    .lead = 1,
    .lifetime = 1360,
    .guns = {turning_back(135), spraying(2, 26, {.speed = 33, .LP = 2, .PP = 13, .finish = harden})},
    .born = fly_in<8>,
});

// --- bots, which swarm around the pointer. They are no towers: nothing helps them, nothing stuns them.

namespace {

extern const Kind Bot;
const Kind Bot{.name = "Bot", .contacts = {{&Wall, push_away}, {&Bot, push_away}}};

// What is left of its throw keeps its own direction.
void swarm(Game& g, Instance& bot) {
    const double thrown = bot.direction;
    g.step_around(bot, g.field_pointer, 16, Wall);
    if (bot.speed > 0) bot.direction = thrown;
    bot.angle += 5;
}

// It reaches as far as the bot sees. Kill mode is the only hurry that a bot knows.
void stretch(Game& g, Instance& bot, Instance& bolt) {
    bolt.xscale = bot.range / bolt.sprite->width;
    if (!g.running(bot, calm_alarm)) return;
    bolt.LP = 6;
    bolt.PP = 40;
    bolt.xscale = bolt.yscale = 1.8;
}

Kind bot(const char* name, double lifetime, double period, Volley bolt) {
    bolt.shot = &Electro_Bolt;
    bolt.lifetime = 7;
    bolt.finish = stretch;
    return unit({.name = name,
                 .parent = &Bot,
                 .picture = disc(18),
                 .depth = in_the_air,
                 .range = 100,
                 .camo = 1,
                 .lead = 1,
                 .lifetime = lifetime,
                 .guns = {{.manner = {.look = leading_flonk, .faces = nullptr},
                           .first = 3,
                           .period = period,
                           .volley = {bolt}}},
                 .moves = swarm});
}

const Sprite Killer_Bot_Spr{.name = "Killer_Bot_Spr", .width = 18, .height = 18, .shape = Shape::disc};

}  // namespace

const Kind Nano_Bot = bot("Nano_Bot", 506, 27, {.PP = 20, .scale = 0.8});
const Kind Nano_Bot_II = bot("Nano_Bot_II", 596, 22, {.LP = 2, .PP = 30});

void kill_mode(Game& g, Instance&) {
    for (Instance& bot : g.all(Nano_Bot_II)) {
        hurry(g, bot, 2, 180);
        bot.sprite = &Killer_Bot_Spr;
    }
}

// --- the lock-down

namespace {

const Kind Gridlock_effect = harmless("Gridlock_effect", phantom(200),
                                      {.lifetime = 14,
                                       .faces = Faces::as_it_was,
                                       .scale = 0.4,
                                       .grows = {.by = 0.35},
                                       .depth = above_all,
                                       .sound = "Lightning_Sound",
                                       .fly = [](Game&, Instance& flash) { flash.alpha -= 0.07; }});

void take_next_lane(Game& g, Instance& wrapper) {
    const Instance* spawn = g.first(FlonkSpawn);
    if (!spawn) return;
    wrapper.path = spawn->path;
    wrapper.move = lane_route(g, spawn->path);
}

void drain_shield(Game& g, Instance& flonk, const LockDown& lock) {
    flonk.shield -= lock.shield;
    if (flonk.shield > 0) return;
    if (lock.new_lanes) take_next_lane(g, flonk);
    release(g, flonk);
}

}  // namespace

void lock_down(Game& g, const Instance& tower, const LockDown& lock) {
    for (Instance& flonk : g.all(Flonk)) {
        lay_on(g, flonk, status::stun, flonk.shielded == 1 ? made_for_blimps : 1, lock.frames);
        if (flonk.shielded == 1) drain_shield(g, flonk, lock);
    }
    g.create(Gridlock_effect, tower.x, tower.y);
}
