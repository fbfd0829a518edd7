/*
 * Builds a Kind from a unit's row. At creation the guns start, a lifetime above 0 sets the alarm
 * that ends the unit, and `born` follows; in every frame the unit moves before its guns turn.
 */
#include "towers/unit.h"

namespace {

void begin(Game& g, Instance& it) {
    const UnitRow& row = row_of<UnitRow>(it);
    it.sprite = it.species->sprite;
    guns::begin(g, it);
    if (row.lifetime > 0) g.set(it, life_alarm, row.lifetime);
    if (row.born) row.born(g, it);
}

void run(Game& g, Instance& it) {
    if (Event moves = row_of<UnitRow>(it).moves) moves(g, it);
    // The move may have ended the unit, and then its guns must not turn.
    if (it.alive) guns::turn(g, it);
}

}  // namespace

Kind unit(const UnitRow& numbers) {
    const UnitRow& row = kept(numbers);
    return {.name = row.name,
            .parent = row.parent,
            .groups = row.groups,
            .sprite = &sprite_for(row.name, row.picture),
            .depth = row.depth,
            .create = begin,
            .alarm = guns::alarms({{life_alarm, end_now}}),
            .step = run,
            .draw = row.draw,
            .rows = {&row, &kept(Armament(row.range, row.camo, row.lead, row.guns))}};
}
