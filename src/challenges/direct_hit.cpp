#include "challenges/direct_hit.h"

#include "bosses/kinds.h"
#include "enemies/damage.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"

namespace {

constexpr double strength = 7, XP_for_a_plain_one = 6;

const Kind Direct_Hit{.name = "Direct_Hit"};  // only there to be handed in at the door

constexpr double close = 0.002;
const HitRules on_colours{.once = false,
                          .thaws = false,
                          .shatter = Shatter::never,
                          .offsets = {.zebra_pair = close, .rainbow = {close, close, close}},
                          .inherits = Inherits::illnesses};

bool is_beyond_it(const Game& g, const Instance& flonk) {
    constexpr double LPZ_class = 6.5, solar_class = 109;
    return g.is(flonk, Bounty) || (flonk.bigflonk > LPZ_class && flonk.bigflonk != solar_class);
}

}  // namespace

// None lands on anybody while an HTA lives.
void direct_hit(Game& g, Instance& flonk) {
    const Intake* intake = find_row<Intake>(flonk);
    if (!intake || g.count(HTA_Branch) > 0 || is_beyond_it(g, flonk)) return;
    if (flonk.normal == 1) g.career.XP += XP_for_a_plain_one;
    Instance& hit = g.create(Direct_Hit, flonk.x, flonk.y);
    hit.LP = strength;
    hit.PP = hit.leadpop = hit.camopop = 1;
    hit.shieldpop = -intake->extra;  // a shield loses no more than any other pool
    damage(g, flonk, hit, {.cause = Cause::force, .once = false, .guarded = false, .on_layers = &on_colours});
    g.destroy(hit);
}
