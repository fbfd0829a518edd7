/*
 * Chooses how a heavy shot hurts a flonk, and tells whether its armour is crushed outright; a row
 * on the kind beats every rule derived here.
 */
#include "enemies/heavy_hits.h"

#include "bosses/kinds.h"
#include "enemies/armour.h"

const HeavyHit& heavy_hit_of(const Instance& flonk) {
    static constexpr HeavyHit as_boss{.breed = Breed::boss,
                                      .blow = {.cause = Cause::force, .guarded = false, .blunt = true}};
    static constexpr HeavyHit by_own_rule{.blow = forced_once, .slips = true};
    if (const HeavyHit* row = find_row<HeavyHit>(flonk)) return *row;
    const Intake* intake = find_row<Intake>(flonk);
    // This comes before the Bounty test, so a Bounty without an Intake is immune.
    if (!intake) return no_heavy_hit;
    if (World::is(flonk, Bounty)) return as_boss;
    return intake->own || intake->strikes ? by_own_rule : blunt_hit;
}

bool is_crushed_by(const Instance& flonk, const Instance& shot) {
    const ArmourRow* armour = find_row<ArmourRow>(flonk);
    return armour && shot.LP >= armour->crushed_by;
}
