#include "core/targeting.h"

#include "core/kinds.h"
#include "runtime/numbers.h"

namespace {

bool better(double mode, const Instance& candidate, const Instance& pick) {
    bool further = candidate.progress > pick.progress;
    if (mode == targeting::last) return candidate.progress < pick.progress;
    if (mode == targeting::strong) return further || candidate.flonklayer > pick.flonklayer;
    if (mode == targeting::weak) return further || candidate.flonklayer < pick.flonklayer;
    return further;
}

struct Scan {
    Game& g;
    Instance& tower;
    double mode;
    Instance* pick = g.find(tower.target);

    template <class Seen>
    void over(const Kind& category, Seen seen) {
        for (Instance& flonk : g.around(category, {tower.x, tower.y}, tower.range))
            if (seen(flonk) && (!pick || better(mode, flonk, *pick))) pick = &flonk;
    }
};

bool anyone(const Instance&) { return true; }
bool hidden(const Instance& flonk) { return flonk.camo == 1; }
bool plain(const Instance& flonk) { return flonk.camo == 0; }

bool blimp_in_reach(Game& g, const Instance& tower) {
    const Instance* blimp = g.nearest(Zudo_Class_Flonks, {tower.x, tower.y});
    return blimp && circle_meets({blimp->x, blimp->y}, tower.range, tower);
}

}  // namespace

void targeting_scr(Game& g, Instance& tower, double mode) {
    if (mode < targeting::first || mode > targeting::weak) return;
    Scan scan{g, tower, mode};
    bool sees_camo = tower.camodetect == 1;
    if (mode == targeting::blimps && blimp_in_reach(g, tower)) {
        if (sees_camo) scan.over(Zudo_Class_Flonks, hidden);
        scan.over(Zudo_Class_Flonks, plain);
    } else {
        if (sees_camo) {
            scan.over(Camo, anyone);
            scan.over(Normal, hidden);
        }
        scan.over(Normal, plain);
        scan.over(Shield, anyone);
        scan.over(Lead, anyone);
    }
    if (scan.pick) tower.target = scan.pick->id;
}

Instance* find_target(Game& g, Instance& tower) {
    tower.target = nobody;
    targeting_scr(g, tower, tower.targeting_mode);
    return g.find(tower.target);
}

Instance* find_in_reach(Game& g, Instance& tower, double reach) {
    Instance* pick = nullptr;
    for (const Kind* category : {&Camo, &Normal, &Shield, &Lead}) {
        if (category == &Camo && tower.camodetect != 1) continue;
        for (Instance& flonk : g.near_circle(*category, {tower.x, tower.y}, reach))
            if ((!pick || flonk.progress > pick->progress) && circle_meets({tower.x, tower.y}, reach, flonk))
                pick = &flonk;
    }
    tower.target = pick ? pick->id : nobody;
    return pick;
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
