/*
 * Gathers the flonks in a chipper's range that it can detect and that fit its maw, sorts them by
 * progress, cuts the list to what the maw takes at once and grabs them in turn. Before a grab an
 * extra event may run, and the chipper may choke, which sets the alarm for its next firing.
 */
#include "towers/shared/suction.h"

#include "core/kinds.h"
#include "enemies/carried.h"

#include <algorithm>

namespace {

// Of the Normal category. The others are taken whole or not at all.
bool fits(const Instance& flonk, Takes takes) {
    constexpr double bomb = 102, water = 103;  // size classes that say nothing of size
    if (World::is(flonk, Chipper_Flonk_Branch)) return false;
    // Has to come before the last test: on_anything_hard counts a bigflonk above 0 as hard, so 102
    // and 103 would be refused there.
    if (takes == Takes::blimps_too || flonk.bigflonk == bomb || flonk.bigflonk == water) return true;
    return takes == Takes::colours ? !on_anything_hard(flonk) : flonk.bigflonk < smallest_blimp;
}

bool looks_at(const Instance& chipper, const Kind& category, Takes takes) {
    if (&category == &Camo) return chipper.camodetect == 1;
    if (&category == &Lead) return chipper.leaddetect == 1;
    return &category == &Normal || takes != Takes::colours;
}

// The furthest along first.
std::vector<Instance*> prey_of(const Game& g, const Instance& chipper, const Maw& maw) {
    std::vector<Instance*> prey;
    for (const Kind* category : {&Camo, &Normal, &Shield, &Lead}) {
        if (!looks_at(chipper, *category, maw.takes)) continue;
        for (Instance& flonk : g.in_circle(*category, {chipper.x, chipper.y}, chipper.range))
            if ((category != &Normal || fits(flonk, maw.takes)) && can_be_grabbed(flonk))
                prey.push_back(&flonk);
    }
    // A stable sort, so flonks with equal progress stay in the order in which the categories were
    // searched.
    std::ranges::stable_sort(prey, std::greater{}, &Instance::progress);
    if (prey.size() > maw.at_once) prey.resize(maw.at_once);
    return prey;
}

}  // namespace

void swallow(Game& g, Instance& chipper, const Maw& maw) {
    constexpr double speed = 8;
    for (Instance* flonk : prey_of(g, chipper, maw)) {
        if (!flonk->alive) continue;  // it stood in two categories
        if (maw.with_each) maw.with_each(g, chipper, *flonk);
        // With an attackrate of 2, a hurried choke of 60 frames sets the alarm to 30.
        if (const auto& [on, frames, hurried] = maw.chokes; on && on(*flonk))
            g.set(chipper, fire_alarm, frames / (hurried ? chipper.attackrate : 1));
        grab(g, *flonk, chipper, speed, maw.pophit);
        chipper.jolt = g.frame;
    }
}
