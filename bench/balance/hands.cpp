#include "hands.h"

#include "core/kinds.h"
#include "core/towers.h"
#include "projectiles/kinds.h"
#include "screens/tower_shop.h"
#include "towers/offers.h"
#include "towers/tower.h"

namespace {

void press_on(Game& g, Instance& it) { it.species->press(g, it); }

bool choose_in_shop(Game& g, Family family) {
    const auto choice = static_cast<double>(family);
    if (refusal(g, choice) != Refusal::none) return false;
    g.towerselect = choice;
    return true;
}

}  // namespace

void pass_frame(Game& g) {
    g.run_frame();
    g.cues.clear();  // nobody listens
}

Instance* place_tower(Game& g, Family family, Instance& tile) {
    if (!choose_in_shop(g, family)) return nullptr;
    press_on(g, tile);
    return tile.alive ? nullptr : g.nearest(Selectable, middle_of({tile.x, tile.y}));
}

bool upgrade_tower(Game& g, Instance& tower, const Kind& into) {
    const Place& place = tier_of(into).place;
    const bool turns_special = place.way == Way::special && tier_of(tower).place.way == Way::trunk;
    if (turns_special && !choose_in_shop(g, place.family)) return false;
    press_on(g, tower);
    for (const Deal& deal : tower_panel(g).deals)
        if (deal.into == &into) request(g, deal);
    pass_frame(g);
    scr_towernot(g);
    return tower.kind == &into;
}

void use_abilities(Game& g) {
    const Instance* foremost = nullptr;
    for (const Instance& flonk : g.all(Flonk))
        if (!foremost || flonk.progress > foremost->progress) foremost = &flonk;
    if (!foremost) return;
    g.pointer = {foremost->x, foremost->y};
    for (Instance& tower : g.all(Chargeable)) {
        if (!ability_ready(tower) || tower.active == 1 || !g.any_within(Flonk, tower, tower.range / 2))
            continue;
        press_on(g, tower);
        scr_towernot(g);
    }
}
