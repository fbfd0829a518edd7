/*
 * Gives a career agents of five lines and sets them on the field. stock_agents has to come first,
 * since bring_agents reads the numbers it leaves in the career. What a line stands on decides
 * whether its agents get no tile, one of the path near the exit, or free land.
 */
#include "agents.h"

#include "core/kinds.h"
#include "core/stock.h"
#include "hands.h"

#include <algorithm>

namespace {

constexpr Line lines[] = {Line::sprinklers, Line::squirrels, Line::nurses, Line::bushes, Line::vehicles};

// An agent cannot be sold, so the very best tiles are left to the towers.
Instance* tile_for_an_agent(Game& g, Ground& ground) {
    constexpr std::size_t kept_free = 6;
    ground.survey();
    std::vector<Site> land = ground.free;
    std::erase_if(land, [](const Site& it) { return it.water; });
    std::ranges::stable_sort(land, std::greater{}, [&](const Site& it) { return ground.value_of(it); });
    // With six free land tiles or fewer he gets none; with seven, the least valuable.
    return land.size() > kept_free ? g.find(land[kept_free].there) : nullptr;
}

}  // namespace

void stock_agents(Career& career, int of_each_line) {
    for (const Line line : lines) career.agents[static_cast<int>(line)] = of_each_line;
}

// Bushes keep their thorns for those who would get through.
void bring_agents(Game& g, Ground& ground) {
    for (const Line line : lines)
        for (int left = g.career.agents[static_cast<int>(line)]; left > 0; left--) {
            const Kind* stands_on = ground_of_agent(static_cast<int>(line));
            if (!stands_on) {
                place_agent(g, line, nullptr);
                continue;
            }
            const std::vector<Route>& lanes = track(static_cast<int>(g.track)).lanes;
            // Spreads a line over the lanes: four agents on two lanes take 0, 1, 0, 1.
            const Route& lane = lanes[left % lanes.size()];
            constexpr double before_the_exit = 100;
            Instance* at = stands_on == &Path ? g.nearest(Path, lane.at(1 - before_the_exit / lane.length()))
                                              : tile_for_an_agent(g, ground);
            if (at) place_agent(g, line, at);
        }
}
