/*
 * Keeps the tally of lost lives with the exit, one entry for each pair of kind and layer, sorted
 * by lives.
 */
#include "core/intruders.h"

#include "core/kinds.h"
#include "runtime/numbers.h"

#include <algorithm>

std::vector<Intruder> intruders(const Game& g) {
    const Instance* exit = g.first(End);
    return exit ? own<std::vector<Intruder>>(*exit) : std::vector<Intruder>{};
}

void blame(Game& g, const Instance& enemy, double lives) {
    Instance* exit = g.first(End);
    if (!exit || g.outcome == Outcome::lost || !enemy.sprite) return;
    auto& all = own<std::vector<Intruder>>(*exit);
    Intruder latest{enemy.kind,     enemy.flonklayer, enemy.sprite, enemy.frame,
                    enemy.camo > 0, enemy.lead > 0,   lives};
    // The older entry is removed and its lives pass to the new one: 5 on record and 3 now become a
    // single 8 with the latest look.
    std::erase_if(all, [&](const Intruder& it) {
        if (it.kind != latest.kind || !same_code(it.layer, latest.layer)) return false;
        latest.lives += it.lives;
        return true;
    });
    all.insert(std::ranges::upper_bound(all, latest.lives, std::greater{}, &Intruder::lives), latest);
}
