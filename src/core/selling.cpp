/*
 * Sells every selected tower at one flat price, then takes down the upgrade signs and clears the
 * selection fields, even if nothing was sold.
 */
#include "core/selling.h"

#include "core/kinds.h"
#include "core/marks.h"

static void sell(Game& g, Instance& tower) {
    g.destroy(tower);
    g.upgradeselect = 0;
    g.money += sellvalue;
    show_income(g, tower);
    g.sound("Tower_Sold");
}

bool is_for_sale(const Instance& it) { return it.select == 1 && !World::is(it, Agent); }

void sell_selected(Game& g, Instance&) {
    for (Instance& tower : g.all(Selectable))
        if (is_for_sale(tower)) sell(g, tower);
    g.destroy_all(Upgrade_Sign);
    g.up = g.tower = 0;
    g.pathup = static_cast<int>(Side::M);
}
