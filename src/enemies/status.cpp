/*
 * Keeps what clings to a flonk as plain numbers on the instance. Distraction and corrosion are set
 * here along with their alarms, whose events either put the number back to 0 or ask here whether
 * to tick again. pace() works the speed out afresh from these numbers at each call, so no old
 * speed has to be restored when one of them ends.
 */
#include "enemies/status.h"

#include "core/throws.h"
#include "enemies/hit.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"

#include <algorithm>

// The clock of a distraction also ends the glue that stops blimps. Who is stuck like that cannot be turned back
// anyway, and would never come loose if it were wound up again and again.
void distract(Game& g, Instance& flonk, double strength, double frames) {
    constexpr double stuck_fast = 3000;
    if (flonk.glue >= stuck_fast) return;
    // The newest strength counts, even a weaker one, while the clock keeps the longer time.
    flonk.distraction = strength;
    g.set_at_least(flonk, timer::distraction, frames);
}

void thaw(Game&, Instance& flonk) { flonk.freeze = 0; }
void wake(Game&, Instance& flonk) { flonk.stun = 0; }
void turn_back(Game&, Instance& flonk) { flonk.distraction = 0; }

// The first hindrance that applies decides: distraction, then stun, then full frost. Only glue and
// light frost add up: a fast of 10 with glue 3 gives 10 * 3 / 5 = 6, and a freeze of 0.5 halves
// that to 3.
double pace(const Game& g, const Instance& flonk, double fast, const Hindered& hindered) {
    if (flonk.distraction > 0) return hindered.distracted * g.bspeed * flonk.distraction;
    // Exactly 1: a stun of made_for_blimps, 1.1, does not count here.
    if (flonk.stun == 1) return hindered.stunned * g.bspeed;
    if (flonk.freeze >= 1) return 0;
    if (flonk.glue > 0) fast *= std::max(0.0, 6 - flonk.glue) / 5;  // 1 does not slow it, 6 holds it
    return flonk.freeze > 0 ? fast / (1 + 2 * flonk.freeze) : fast;
}

void shake_off(Game&, Instance& flonk) { flonk.glue = flonk.freeze = 0; }

// Glue of equal potency is turned away too. The glob's PP and its count are left to the caller.
bool take_glue(Instance& flonk, const Instance& glob) {
    if (flonk.glue >= glob.gluepotency || glob.PP <= 0 || counted(flonk, glob)) return false;
    flonk.glue = glob.gluepotency;
    return true;
}

void take_corrosion(Game& g, Instance& flonk, const Instance& glob, const Period& first) {
    if (glob.corrosionpotency <= flonk.corrosion) return;
    flonk.corrosion = glob.corrosionpotency;
    restart_corrosion(g, flonk, first);
}

// At 60 frames a strength of 50 gives 1.2, which is 1 to the nearest frame and 2 to the next. A
// strength of 100 would give 0.6 and is held at 1. Strength 0 leaves before the division.
void restart_corrosion(Game& g, Instance& flonk, const Period& period) {
    if (flonk.corrosion <= 0) return;
    double frames = period.frames / flonk.corrosion;
    if (period.rounded == Period::nearest_frame) frames = round_half_up(frames);
    if (period.rounded == Period::next_frame) frames = round_up(frames);
    g.set(flonk, timer::corrosion, std::max(1.0, frames));
}

bool corrosion_ticks(Game& g, Instance& flonk, const Period& period, double above) {
    if (flonk.corrosion <= above) return false;
    restart_corrosion(g, flonk, period);
    return true;
}

bool radiation_ticks(Game& g, Instance& flonk, double frames) {
    if (flonk.radiation < 1) return false;
    g.set(flonk, timer::radiation, frames);
    return true;
}

void watch_for_radiation(Game& g, Instance& newborn) { g.set(newborn, timer::radiation, 24); }

// Radiation of exactly 1 ticks but does not flare.
void flare(Game& g, const Instance& flonk, double one_in) {
    if (flonk.radiation <= 1 || !g.dice.one_in(one_in)) return;
    hand_over(g, g.create(Small_Explosion, flonk.x, flonk.y),
              {.LP = 1, .PP = 10, .leadpop = 1, .camopop = 1, .lifetime = 8});
}
