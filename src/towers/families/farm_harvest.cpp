#include "towers/families/farm_harvest.h"

#include "core/kinds.h"
#include "enemies/kinds.h"
#include "enemies/offspring.h"
#include "enemies/pops.h"
#include "towers/families/village_influencers.h"
#include "towers/shared/pickups.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

struct Harvest {
    int points = 0;
};
constexpr int points_for_a_banana = 100, points_for_a_flonk = 5;

constexpr const Kind* lured[] = {&Normal_Flonk_Branch,    &Camo_Flonk_Branch,   &Lead_Flonk_Branch,
                                 &Camo_Lead_Flonk_Branch, &Regrow_Flonk_Branch, &Ceramic_Flonk_Branch,
                                 &Brick_Flonk_Branch};

// The newcomer's armour is whole. Neither of them brings any more.
void lure_another(Game& g, Instance& flonk) {
    constexpr double behind = 0.01;
    if (is_crowded(g) || std::exchange(flonk.lured, true)) return;
    Instance& copy = split_copy(g, flonk, *flonk.kind, behind);
    copy.armour = copy.maxarmour = flonk.maxarmour;
}

constexpr double scent_frames = 8;
const Sprite Scent_Spr{"Scent_Spr", 2 * influencer_radius, 2 * influencer_radius, Shape::none};
const Kind Meaningless_Disk{.name = "Meaningless_Disk",
                            .sprite = &Scent_Spr,
                            .depth = -20,
                            .create = [](Game& g, Instance& disk) { g.set(disk, 0, scent_frames); },
                            .alarm = {end_now},
                            .step = [](Game&, Instance& disk) { disk.alpha -= 1 / (scent_frames + 1); }};

}  // namespace

void forget_harvest(Instance& farm) { own<Harvest>(farm) = {}; }

void bear_fruit(Game& g, Instance& farm) {
    int& points = own<Harvest>(farm).points;
    if (points <= points_for_a_banana) return;
    points -= points_for_a_banana;
    drop(g, farm, Banana);
}

void harvest_pops(Game& g, Instance& farm) {
    bear_fruit(g, farm);
    auto near = [&](Point pop) { return std::hypot(pop.x - farm.x, pop.y - farm.y) < farm.range + 20; };
    if (std::ranges::any_of(last_pops(g), near)) own<Harvest>(farm).points += 1;
}

// Only those count who were there when it began.
void harvest_flonks(Game& g, Instance& farm) {
    Instance& scent = g.create(Meaningless_Disk, farm.x, farm.y);
    scent.xscale = scent.yscale = farm.range / influencer_radius;
    for (Instance& flonk : g.around(Flonk, {farm.x, farm.y}, farm.range)) {
        if (std::ranges::none_of(lured, [&](const Kind* kind) { return g.is(flonk, *kind); })) continue;
        own<Harvest>(farm).points += points_for_a_flonk;
        if (g.dice.below(20) > 17) lure_another(g, flonk);
    }
}
