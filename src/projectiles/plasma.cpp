// Streams, whips and fists of plasma. Of a stream the player sees every bolt; only some of them carry a hit.
#include "core/kinds.h"
#include "core/status.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// Builds streams from two sorts of bolt, visible ones that end on touch and others that hit, and
// pulsing lashes besides. Visible and hitting bolts of radiation and draining share one Homing
// constant, so that picture and hit travel alike. Touch handlers spread radiation or pay money and
// use up the bolt. Lashes throw short-lived copies from their clock.
constexpr double bolt_width = 16;
constexpr Homing radiating{.speed = 20, .prey = Prey::target_or_first};
constexpr Homing draining{.speed = 33, .prey = Prey::target_or_first};

// --- what is seen of a stream: it stops where it meets a flonk

static Kind stream(const char* name, double across, ShotRow row = {}) {
    // Replaces any touch the caller's row brings.
    row.touch = end_on_touch;
    return harmless(name, disc(across), row);
}
const Kind Plasma_See = stream("Plasma_See", bolt_width);
const Kind Potent_See = stream("Potent_See", bolt_width);
const Kind Sun_See = stream("Sun_See", 18);
const Kind Gamma_See = stream("Gamma_See", 18);
const Kind Flonkx_See = stream("Flonkx_See", bolt_width);
const Kind Radiation_See =
    stream("Radiation_See", bolt_width, {.speed = radiating.speed, .homes = radiating});
const Kind Drain_See = stream("Drain_See", bolt_width, {.homes = draining});

// --- what hits

const Kind Plasma_Hit = shot("Plasma_Hit", &Projectile, disc(bolt_width));
const Kind Potent_Hit = shot("Potent_Hit", &Projectile, disc(bolt_width));
const Kind Sun_Hit = shot("Sun_Hit", &Projectile, disc(bolt_width));
const Kind Gamma_Hit = shot("Gamma_Hit", &Projectile, disc(bolt_width));
const Kind Omega_Hit = shot("Omega_Hit", &Projectile, disc(18));

// --- radiation goes on popping by itself; it never gets weaker

static void irradiate(Game& g, Instance& bolt, Instance& flonk, double below, double level) {
    // The bolt is used up even if the flonk is already radiating enough. The new level was worked
    // out by the caller, so nothing is read from the bolt after this.
    g.destroy(bolt);
    // Keeps a weak bolt from undoing a strong one: with LP 2 raise_radiation sets 6, and a later
    // start_radiation finds 6 >= 1 and changes neither level nor timer.
    if (flonk.radiation >= below) return;
    flonk.radiation = level;
    g.set_at_least(flonk, timer::radiation, 30);
}
static void start_radiation(Game& g, Instance& bolt, Instance& flonk) { irradiate(g, bolt, flonk, 1, 1); }
static void raise_radiation(Game& g, Instance& bolt, Instance& flonk) {
    irradiate(g, bolt, flonk, 3, 3 * bolt.LP);
}

static Kind radiant(const char* name, Meeting irradiates) {
    return shot(
        name, &Projectile, disc(bolt_width),
        {.faces = Faces::as_it_was, .speed = radiating.speed, .homes = radiating, .touch = irradiates});
}
const Kind Radiation_Hit = radiant("Radiation_Hit", start_radiation);
const Kind Flonkx_Hit = radiant("Flonkx_Hit", raise_radiation);

// --- these draw money out of flonks

static void pay(Game& g, Instance& bolt, double money) {
    g.money += money;
    g.destroy(bolt);
}
static void drain(Game& g, Instance& bolt, Instance&) { pay(g, bolt, 0.5 * g.cashflow); }
// A flat sum that ignores cashflow: at a cashflow of 0.5 drain pays 0.25, and this still pays 1.
static void drain_blimp(Game& g, Instance& bolt, Instance&) { pay(g, bolt, 1); }

const Kind Drain_Hit = shot("Drain_Hit", &Projectile, disc(bolt_width),
                            {.faces = Faces::as_it_was, .homes = draining, .touch = drain});
const Kind Zudo_Plasma =
    shot("Zudo_Plasma", &Projectile, disc(bolt_width),
         {.shellpop = 10, .homes = {.speed = 43, .prey = Prey::target_or_first}, .touch = drain_blimp});

// --- whips and fists: they move slowly and strike in pulses

constexpr Picture lash = blade(110, 40, 6);

static void follow_through(Game&, Instance& whip, Instance& pulse) {
    pulse.frame = whip.frame;
    pulse.angle = pulse.direction = whip.direction;
}
// Both fists throw the same Whip_Again, which has the look of the lash and no shellpop of its own,
// so each pulse must take these from its fist, 4 or 20.
static void punch_again(Game& g, Instance& fist, Instance& pulse) {
    follow_through(g, fist, pulse);
    pulse.sprite = fist.sprite;
    pulse.shellpop = fist.shellpop;
}
// Pulses come at frames 4, 8, 12 and so on, each a new instance with its own pierce that lives one
// frame. The shieldpop, frame_speed and clock of the caller's row are overwritten here.
static Kind pulsing(const char* name, double pulse_PP, Meeting also, ShotRow row = {}) {
    Throw again{.kind = &Whip_Again, .PP = pulse_PP, .lifetime = 1, .scale = 1.1, .also = also};
    row.shieldpop = -1;
    row.frame_speed = 0.5;
    row.clock = {.first = 4, .every = 4, .throws = {again}};
    return shot(name, &Projectile, lash, row);
}
const Kind Plasma_Whip = pulsing("Plasma_Whip", 40, follow_through);
const Kind Plasma_Punch = pulsing("Plasma_Punch", 55, punch_again,
                                  {.armourpop = 2, .shellpop = 4, .afflicts = distract(1.1, 7, 20)});
const Kind Doom_Fist = pulsing("Doom_Fist", 75, punch_again,
                               {.armourpop = 10, .shellpop = 20, .afflicts = distract(1.1, 12, 20)});
const Kind Whip_Again = shot("Whip_Again", &Projectile, lash, {.shieldpop = -1});
