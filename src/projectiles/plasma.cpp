// Streams, whips and fists of plasma. Of a stream the player sees every bolt; only some of them carry a hit.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

static Kind bolt(const char* name, double speed, bool hits, double shellpop = 0,
                 Meeting touch = end_on_touch) {
    ShotRow row;
    row.shellpop = shellpop;
    row.homes = {.speed = speed, .restless = true};
    row.touch = touch;
    return shot(name, hits ? &Projectile : nullptr, disc(16), row);
}

const Kind Plasma_See = shot("Plasma_See", nullptr, phantom(16));
const Kind Potent_See = shot("Potent_See", nullptr, phantom(16));
const Kind Sun_See = shot("Sun_See", nullptr, phantom(18));
const Kind Gamma_See = shot("Gamma_See", nullptr, phantom(18));
const Kind Radiation_See = bolt("Radiation_See", 20, false);
const Kind Flonkx_See = bolt("Flonkx_See", 20, false);
const Kind Drain_See = bolt("Drain_See", 33, false);

const Kind Plasma_Hit = shot("Plasma_Hit", &Projectile, disc(16));
const Kind Potent_Hit = shot("Potent_Hit", &Projectile, disc(16));
const Kind Sun_Hit = shot("Sun_Hit", &Projectile, disc(16));
const Kind Gamma_Hit = shot("Gamma_Hit", &Projectile, disc(16));
const Kind Omega_Hit = shot("Omega_Hit", &Projectile, disc(18));

// --- radiation goes on popping by itself; it never gets weaker

static void irradiate(Game& g, Instance& bolt, Instance& flonk, double below, double level) {
    g.destroy(bolt);
    if (flonk.radiation >= below) return;
    flonk.radiation = level;
    g.set_at_least(flonk, 5, 30);
}
const Kind Radiation_Hit = bolt("Radiation_Hit", 20, true, 0, [](Game& g, Instance& bolt, Instance& flonk) {
    irradiate(g, bolt, flonk, 1, 1);
});
const Kind Flonkx_Hit = bolt("Flonkx_Hit", 20, true, 0, [](Game& g, Instance& bolt, Instance& flonk) {
    irradiate(g, bolt, flonk, 3, 3 * bolt.LP);
});

// --- these draw money out of flonks

const Kind Drain_Hit = bolt("Drain_Hit", 33, true, 0, [](Game& g, Instance& bolt, Instance&) {
    g.money += 0.5 * g.cashflow;
    g.destroy(bolt);
});
const Kind Zudo_Plasma = bolt("Zudo_Plasma", 43, true, 10, [](Game& g, Instance& bolt, Instance&) {
    g.money += 1;
    g.destroy(bolt);
});

// --- whips and fists: they move slowly and strike in pulses

static void look_alike(Game&, Instance& swing, Instance& pulse) {
    pulse.sprite = swing.sprite;
    pulse.frame = swing.frame;
    pulse.shellpop = swing.shellpop;
    pulse.angle = pulse.direction = swing.direction;
}
static Kind swing(const char* name, double armourpop, double shellpop, double pulse_PP,
                  const Affliction& afflicts) {
    ShotRow row;
    row.shieldpop = -1;
    row.armourpop = armourpop;
    row.shellpop = shellpop;
    row.frame_speed = 0.5;
    row.afflicts = afflicts;
    row.clock = {
        .first = 4,
        .every = 4,
        .throws = {{.kind = &Whip_Again, .PP = pulse_PP, .lifetime = 1, .scale = 1.1, .also = look_alike}}};
    return shot(name, &Projectile, {110, 40, Shape::box, 6, 0}, row);
}
const Kind Plasma_Whip = swing("Plasma_Whip", 0, 0, 40, {});
const Kind Plasma_Punch = swing("Plasma_Punch", 2, 4, 55, {Ailment::distraction, 1.1, 7, 20});
const Kind Doom_Fist = swing("Doom_Fist", 10, 20, 75, {Ailment::distraction, 1.1, 12, 20});
const Kind Whip_Again = shot("Whip_Again", &Projectile, {110, 40, Shape::box, 6, 0}, {.shieldpop = -1});
