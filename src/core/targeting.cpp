#include "core/targeting.h"

#include "core/kinds.h"
#include "runtime/numbers.h"

namespace {

// The one who is furthest along, or furthest behind; of equals the oldest, in whichever order they come.
struct Foremost {
    double way = 1;
    Instance* pick = nullptr;
    bool hidden_first = false;

    bool is_passed_by(const Instance& flonk) const {
        if (!pick) return true;
        if (flonk.progress != pick->progress) return way * flonk.progress > way * pick->progress;
        return hidden_first && flonk.camo != pick->camo ? flonk.camo > pick->camo : flonk.id < pick->id;
    }
    // Of equals in two categories, the one that was found first.
    void take_better(const Foremost& other) {
        if (other.pick && (!pick || way * other.pick->progress > way * pick->progress)) pick = other.pick;
    }
};

enum class Sees { plain, hidden, anyone, hidden_then_plain };

bool is_seen(const Instance& flonk, Sees sees) {
    return sees == Sees::plain ? flonk.camo == 0 : sees != Sees::hidden || flonk.camo == 1;
}

struct Scan {
    Game& g;
    Instance& tower;
    double mode;
    Foremost best{mode == targeting::last ? -1.0 : 1.0, g.find(tower.target)};

    void over(const Kind& category, Sees sees) {
        if (mode != targeting::strong && mode != targeting::weak) return by_rank(category, sees);
        if (sees != Sees::hidden_then_plain) return by_strength(category, sees);
        by_strength(category, Sees::hidden);
        by_strength(category, Sees::plain);
    }

    void by_rank(const Kind& category, Sees sees) {
        Foremost here{.way = best.way, .hidden_first = sees == Sees::hidden_then_plain};
        for (Instance& flonk : g.somehow_around(category, {tower.x, tower.y}, tower.range))
            if (here.is_passed_by(flonk) && is_seen(flonk, sees)) here.pick = &flonk;
        best.take_better(here);
    }

    // Whoever is further along or stronger (weaker) than the pick so far replaces it, so their order counts.
    void by_strength(const Kind& category, Sees sees) {
        const double way = mode == targeting::strong ? 1 : -1;
        Instance*& pick = best.pick;
        for (Instance& flonk : g.around(category, {tower.x, tower.y}, tower.range))
            if (is_seen(flonk, sees) &&
                (!pick || flonk.progress > pick->progress || way * flonk.flonklayer > way * pick->flonklayer))
                pick = &flonk;
    }
};

bool blimp_in_reach(Game& g, const Instance& tower) {
    const Instance* blimp = g.nearest(Zudo_Class_Flonks, {tower.x, tower.y});
    return blimp && circle_meets({blimp->x, blimp->y}, tower.range, tower);
}

}  // namespace

void targeting_scr(Game& g, Instance& tower, double mode) {
    if (mode < targeting::first || mode > targeting::weak) return;
    Scan scan{g, tower, mode};
    bool sees_camo = tower.camodetect == 1;
    const bool only_blimps = mode == targeting::blimps && blimp_in_reach(g, tower);
    const Kind& most = only_blimps ? Zudo_Class_Flonks : Normal;
    if (sees_camo && !only_blimps) scan.over(Camo, Sees::anyone);
    scan.over(most, sees_camo ? Sees::hidden_then_plain : Sees::plain);
    if (!only_blimps) {
        scan.over(Shield, Sees::anyone);
        scan.over(Lead, Sees::anyone);
    }
    if (scan.best.pick) tower.target = scan.best.pick->id;
}

Instance* find_target(Game& g, Instance& tower) {
    tower.target = nobody;
    targeting_scr(g, tower, tower.targeting_mode);
    return g.find(tower.target);
}

Instance* find_in_reach(Game& g, Instance& tower, double reach) {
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
    for (Instance& tower : g.all(Varada))
        if ((!least || tower.stun < least->stun) && circle_meets({from.x, from.y}, reach, tower))
            least = &tower;
    return least;
}

Instance* random_tower(Game& g, const Instance& from, double reach) {
    Instance* drawn = nullptr;
    double in_reach = 0;
    for (Instance& tower : g.all(Varada))
        if (circle_meets({from.x, from.y}, reach, tower) && g.dice.one_in(++in_reach)) drawn = &tower;
    return drawn;
}
