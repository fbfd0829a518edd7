// An agent is not upgraded: it gains a level with every wave, and grows through four stages by itself. A
// stage is the row of a tower without a price.
#pragma once
#include "core/stock.h"
#include "towers/agents/kinds.h"
#include "towers/tower.h"

extern const Kind Agent_Stage;       // the parent of every stage
extern const Kind Selectable_Stage;  // and of all but the bushes, which nothing selects or helps

constexpr Place stage(Line line, int number) {  // from 1 to 4
    return {.family = Family::DM, .tier = number - 1, .line = static_cast<double>(line)};
}

inline Kind agent(TowerRow row) {
    row.groups.clear();
    if (ground_of_agent(row.place.line) == &Block) row.groups = {&Crushable};
    row.ability.energized = false;
    return tower(row);
}

double waves_to_grow(const Instance& agent);  // 0: it is at its last stage
