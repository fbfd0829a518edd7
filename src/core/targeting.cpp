/*
 * Picks whom a tower shoots at, and which tower an enemy turns to. Each flonk gets a rank from the
 * mode, each category is scanned for its own foremost, and the foremost of the categories are then
 * compared, so the order of the scans decides between equals. The result is kept in the tower's
 * `target` as an id.
 */
#include "core/targeting.h"

#include "bosses/kinds.h"
#include "core/kinds.h"

// Pairs compare by their first number, then by progress. `blimps` ranks like `first`; what sets it
// apart is the category that is scanned.
Rank rank_of(const Instance& flonk, double mode) {
    constexpr double beyond_all = 1e7;
    if (mode == targeting::last) return {0, -flonk.progress};
    if (mode < targeting::strong) return {0, flonk.progress};
    // Below even the weakest: in weak mode a Bounty of layer 50 ranks at -10,000,050, a guest at
    // -20,000,000.
    if (flonk.flonklayer >= guest_code) return {-2 * beyond_all, flonk.progress};
    const double strength = flonk.flonklayer + World::is(flonk, Bounty) * beyond_all;
    return {mode == targeting::strong ? strength : -strength, flonk.progress};
}

namespace {

// Whom the mode prefers; of equals the oldest, in whichever order they come.
struct Foremost {
    double mode = targeting::first;
    Instance* pick = nullptr;
    bool hidden_first = false;

    bool is_passed_by(const Instance& flonk) const {
        // The id breaks ties, so the result does not hang on the order in which a category is
        // walked.
        if (!pick) return true;
        const auto order = rank_of(flonk, mode) <=> rank_of(*pick, mode);
        if (order != 0) return order > 0;
        return hidden_first && flonk.camo != pick->camo ? flonk.camo > pick->camo : flonk.id < pick->id;
    }
    // Of equals in two categories, the one that was found first.
    void take_better(const Foremost& other) {
        if (other.pick && (!pick || rank_of(*other.pick, mode) > rank_of(*pick, mode))) pick = other.pick;
    }
};

enum class Sees { plain, anyone, hidden_then_plain };

struct Scan {
    Game& g;
    Instance& tower;
    Foremost best;

    // `here` starts empty, so the tie rules within a category never meet the best of an earlier
    // one; that is left to `take_better`.
    void over(const Kind& category, Sees sees) {
        Foremost here{.mode = best.mode, .hidden_first = sees == Sees::hidden_then_plain};
        for (Instance& flonk : g.somehow_around(category, {tower.x, tower.y}, tower.range))
            if (here.is_passed_by(flonk) && (sees != Sees::plain || flonk.camo == 0)) here.pick = &flonk;
        best.take_better(here);
    }
};

bool blimp_in_reach(Game& g, const Instance& tower) {
    // Only the nearest blimp is asked, with the circle drawn around it and held against the
    // tower's shape.
    const Instance* blimp = g.nearest(Zudo_Class_Flonks, {tower.x, tower.y});
    return blimp && circle_meets({blimp->x, blimp->y}, tower.range, tower);
}

}  // namespace

void targeting_scr(Game& g, Instance& tower, double mode) {
    if (mode < targeting::first || mode > targeting::weak) return;
    // The present target is the one to beat, and an equal does not replace it.
    Scan scan{g, tower, {mode, g.find(tower.target)}};
    bool sees_camo = tower.camodetect == 1;
    // With no blimp in reach the mode falls back to the usual categories.
    const bool only_blimps = mode == targeting::blimps && blimp_in_reach(g, tower);
    const Kind& most = only_blimps ? Zudo_Class_Flonks : Normal;
    if (sees_camo && !only_blimps) scan.over(Camo, Sees::anyone);
    scan.over(most, sees_camo ? Sees::hidden_then_plain : Sees::plain);
    if (!only_blimps) {
        scan.over(Shield, Sees::anyone);
        scan.over(Lead, Sees::anyone);
    }
    // Finding nobody leaves `target` as it was, which is why `find_target` clears it first.
    if (scan.best.pick) tower.target = scan.best.pick->id;
}

Instance* find_target(Game& g, Instance& tower) {
    tower.target = nobody;
    targeting_scr(g, tower, tower.targeting_mode);
    return g.find(tower.target);
}

Instance* find_in_reach(Game& g, Instance& tower, double reach) {
    // The default mode is `first`, so progress alone decides here.
    Foremost best;
    for (const Kind* category : {&Camo, &Normal, &Shield, &Lead}) {
        if (category == &Camo && tower.camodetect != 1) continue;
        Foremost here;
        for (Instance& flonk : g.near_circle(*category, {tower.x, tower.y}, reach))
            if (here.is_passed_by(flonk) && circle_meets({tower.x, tower.y}, reach, flonk))
                here.pick = &flonk;
        best.take_better(here);
    }
    tower.target = best.pick ? best.pick->id : nobody;
    return best.pick;
}

Instance* least_stunned_tower(Game& g, const Instance& from, double reach) {
    Instance* least = nullptr;
    // Of equally stunned towers the one met first stays, since only a smaller stun replaces it.
    for (Instance& tower : g.all(Varada))
        if ((!least || tower.stun < least->stun) && circle_meets({from.x, from.y}, reach, tower))
            least = &tower;
    return least;
}

Instance* random_tower(Game& g, const Instance& from, double reach) {
    Instance* drawn = nullptr;
    double in_reach = 0;
    // The nth tower in reach replaces the pick with a chance of 1 in n. Of three, the first stays
    // with 1 × 1/2 × 2/3 = 1/3, like the others. The circle is tested first, so that only towers
    // in reach are counted.
    for (Instance& tower : g.all(Varada))
        if (circle_meets({from.x, from.y}, reach, tower) && g.dice.one_in(++in_reach)) drawn = &tower;
    return drawn;
}
