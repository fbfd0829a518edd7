/*
 * Searches the field for whom a tower should shoot or a healer should help. Each search keeps the
 * best candidate so far and replaces it only by a strictly better one, so the first found wins a
 * tie. The result goes through `aim_at`, which also clears the old target when nobody was found.
 */
#include "towers/shared/aiming.h"

#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/targeting.h"
#include "towers/kinds.h"

static bool aim_at(Instance& tower, const Instance* pick) {
    tower.target = pick ? pick->id : nobody;
    return pick;
}

// Leaves `target` as it was.
bool any_flonk_lives(Game& g, Instance&) { return g.count(Flonk) > 0; }

bool leading(Game& g, Instance& tower, const Kind& among, double reach) {
    const Instance* leader = nullptr;
    for (const Instance& flonk : g.in_circle(among, {tower.x, tower.y}, reach))
        if (!leader || flonk.progress > leader->progress) leader = &flonk;
    return aim_at(tower, leader);
}

bool leading_flonk(Game& g, Instance& tower) { return leading(g, tower, Flonk, tower.range); }
bool leading_blimp(Game& g, Instance& tower) { return leading(g, tower, Zudo_Class_Flonks, tower.range); }

bool worst_enemy(Game& g, Instance& tower, const Kind& sooner) {
    // Without the matching detection the tower does not search Camo or Lead, but an enemy that
    // also belongs to another category listed here is still found through that one.
    std::vector<const Kind*> seen{&Zudo_Class_Flonks, &Bounty, &Camo, &Normal, &Shield, &Lead};
    if (tower.camodetect != 1) std::erase(seen, &Camo);
    if (tower.leaddetect != 1) std::erase(seen, &Lead);
    // Pairs compare their first part first, so one of the `sooner` kind beats any other however
    // strong. From guest_code on, a layer loses this preference and counts by rank alone.
    const auto danger = [&](const Instance& flonk) {
        return std::pair(flonk.flonklayer < guest_code && g.is(flonk, sooner),
                         rank_of(flonk, targeting::strong));
    };
    const Instance* worst = nullptr;
    for (const Kind* category : seen)
        for (const Instance& flonk : g.in_circle(*category, {tower.x, tower.y}, whole_field))
            if (!worst || danger(flonk) > danger(*worst)) worst = &flonk;
    return aim_at(tower, worst);
}

// What flies would be gone before the throw arrived.
static bool neediest_tower(Game& g, Instance& healer, double (*need)(const Instance&)) {
    const Instance* pick = nullptr;
    for (const Instance& tower : g.in_circle(Varada, {healer.x, healer.y}, healer.range))
        if (!g.is(tower, Flier) && (!pick || need(tower) > need(*pick))) pick = &tower;
    return aim_at(healer, pick);
}

bool most_stunned_tower(Game& g, Instance& healer) {
    return neediest_tower(g, healer, [](const Instance& tower) { return tower.stun; });
}

bool slowest_tower(Game& g, Instance& healer) {
    // Negated because the greatest need wins: rates of 0.8 and 1.2 become -0.8 and -1.2, and the
    // slower tower is picked.
    return neediest_tower(g, healer, [](const Instance& tower) { return -tower.attackrate; });
}
