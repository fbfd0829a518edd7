#include "challenges/direct_hit.h"

#include "core/kinds.h"
#include "enemies/damage.h"
#include "enemies/hit.h"
#include "enemies/kinds.h"

#include <algorithm>

namespace {

constexpr double strength = 7, XP_for_a_plain_one = 6;
constexpr double close = 0.002;  // from one that it sets free to the next

const Kind Direct_Hit{.name = "Direct_Hit"};  // only there to be handed in at the door

// Besides all shields, by size class: colours, ceramics, bricks, the seven common blimps and the solar one.
constexpr double solar_class = 109;
constexpr double within_its_power[] = {0, 1, 2, 3, 4, 4.5, 5, 5.5, 6, 6.5, solar_class};

// Only the last layer of a plain flonk is heard to pop. Camouflaged lead holds bare lead.
HitRules rules_for_layers(const Instance& flonk) {
    const bool plain = flonk.normal == 1;
    return {.once = false,
            .pops_whole = plain,
            .pops_split = false,
            .thaws = false,
            .shatter = Shatter::never,
            .offsets = {.half = {close, plain ? 2 * close : close},
                        .zebra_pair = close,
                        .rainbow = {close, close, close}},
            .inherits = Inherits::illnesses,
            .copies_are = flonk.lead == 1 ? &Lead_Flonk_Branch : nullptr};
}

BreakOptions breaking_of(const Instance& flonk) {
    constexpr double shield_out_of_an_LPZ = 50;
    if (flonk.bigflonk < smallest_blimp) return {.afresh = true};
    if (flonk.bigflonk == solar_class) return {};
    return {.apart = close, .shield = shield_out_of_an_LPZ};
}

}  // namespace

// None lands on anybody while an HTA lives.
void direct_hit(Game& g, Instance& flonk) {
    if (g.count(HTA_Branch) > 0) return;
    if (flonk.normal == 1 || flonk.regrow == 1 || flonk.lead == 1 || flonk.camo == 1) flonk.tattered = 0;
    if (flonk.normal == 1) g.career.XP += XP_for_a_plain_one;
    const Intake* intake = find_row<Intake>(flonk);
    const bool is_open = flonk.shielded == 1 || std::ranges::count(within_its_power, flonk.bigflonk) > 0;
    if (!intake || !is_open) return;

    Instance& hit = g.create(Direct_Hit, flonk.x, flonk.y);
    hit.LP = strength;
    hit.PP = hit.leadpop = hit.camopop = 1;
    hit.shieldpop = -intake->extra;  // a shield loses no more than any other pool
    const HitRules on_layers = rules_for_layers(flonk);
    damage(g, flonk, hit,
           {.cause = Cause::force,
            .once = false,
            .guarded = false,
            .breaking = breaking_of(flonk),
            .on_layers = &on_layers});
    g.destroy(hit);
}
