/*
 * Lets agents grow by themselves. Each paid wave adds a level through gain_level, and live
 * compares the levels with levels_to_grow in every step. When none are missing, the agent changes
 * into the kind that stage_after finds, and begin_stage sets its level back to 0.
 */
#include "towers/agents/stages.h"

#include <algorithm>
#include <array>

namespace {

constexpr std::array<double, 3> levels_to_grow = {10, 15, 15};  // counted afresh in every stage

// Dereferences what it finds, so it needs a place that has a next stage; live asks grown_up first.
const Kind& stage_after(const Place& place) {
    return **std::ranges::find_if(Kind::all(), [&](const Kind* kind) {
        const TowerRow* row = own_row<TowerRow>(*kind);
        return row && leads_to(place, row->place);
    });
}

bool grown_up(const Place& place) { return place.tier == std::ssize(levels_to_grow); }

void begin_stage(Game& g, Instance& agent) {
    agent.level = 0;
    begin_tower(g, agent);
}

void live(Game& g, Instance& agent) {
    const Place& place = tier_of(agent).place;
    if (!grown_up(place) && waves_to_grow(agent) == 0) g.change(agent, stage_after(place));
    run_tower(g, agent);
}

void select_and_use(Game& g, Instance& agent) {
    Agent.press(g, agent);
    abilities::use(g, agent);
}

}  // namespace

// At tier 0 with level 4 it gives 10 - 4 = 6. Asking grown_up first keeps tier 3 from reading past
// the three entries.
double waves_to_grow(const Instance& agent) {
    const Place& place = tier_of(agent).place;
    return grown_up(place) ? 0 : std::max(0.0, levels_to_grow[place.tier] - agent.level);
}

const Kind Agent_Stage{
    .name = "Agent_Stage", .parent = &Tower, .create = begin_stage, .step = live, .wave_paid = gain_level};

const Kind Selectable_Stage{.name = "Selectable_Stage",
                            .parent = &Agent_Stage,
                            .groups = {&Agent},
                            .destroy = [](Game& g, Instance& agent) { Agent.destroy(g, agent); },
                            .press = select_and_use};
