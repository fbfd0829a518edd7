/*
 * Keeps a flonk's illness alarms running and puts glue and corrosion on it. The two tick functions
 * test the strength, set the alarm anew and answer true, upon which the caller deals the damage.
 * Below the threshold they set nothing, so the ticking lapses.
 */
#include "enemies/illnesses.h"

#include "core/throws.h"
#include "enemies/hit.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"

#include <algorithm>

bool take_glue(Game& g, Instance& flonk, const Instance& glob) {
    if (flonk.glue >= glob.gluepotency || glob.PP <= 0 || counted(flonk, glob)) return false;
    lay_on(g, flonk, status::glue, glob.gluepotency);
    return true;
}

void take_corrosion(Game& g, Instance& flonk, const Instance& glob, const Period& first) {
    // An equal strength leaves the running alarm alone, or steady globs would keep putting off the
    // tick.
    if (glob.corrosionpotency <= flonk.corrosion) return;
    flonk.corrosion = glob.corrosionpotency;
    restart_corrosion(g, flonk, first);
}

void restart_corrosion(Game& g, Instance& flonk, const Period& period) {
    if (flonk.corrosion <= 0) return;
    // At strength 5, 48 frames become 9.6, or 10 to the nearest; at 100, 0.48 rounds to 0 and is
    // held at 1.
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

void flare(Game& g, const Instance& flonk, double one_in) {
    if (flonk.radiation <= 1 || !g.dice.one_in(one_in)) return;
    hand_over(g, g.create(Small_Explosion, flonk.x, flonk.y),
              {.LP = 1, .PP = 10, .leadpop = 1, .camopop = 1, .lifetime = 8});
}
