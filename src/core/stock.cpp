/*
 * Finds an agent by the number held in `towerselect` and puts it on the map. One table row gives
 * both the kind to create and its ground, so a number without a row gives nullptr for either.
 */
#include "core/stock.h"

#include "core/kinds.h"
#include "core/towers.h"
#include "towers/agents/kinds.h"

#include <algorithm>

namespace {

struct Stocked {
    Line line;
    const Kind *first_stage, *ground;
};
constexpr Stocked stocked[] = {{Line::squirrels, &Angry_Squirrel, &Block},
                               {Line::bushes, &Flonkbury_Bush, &Path},
                               {Line::sprinklers, &Sprinkler, &Block},
                               {Line::nurses, &Monkey_Nurse, &Block},
                               {Line::vehicles, &Banana_Mobile, nullptr}};

// Without a match the row is empty, and both lookups pass its null pointers on: 103 finds the
// sprinklers, 106 nothing.
Stocked stocked_as(double choice) {
    const auto found =
        std::ranges::find_if(stocked, [&](const Stocked& it) { return choice == static_cast<int>(it.line); });
    return found == std::end(stocked) ? Stocked{} : *found;
}

}  // namespace

const Kind* agent_kind(double choice) { return stocked_as(choice).first_stage; }
const Kind* ground_of_agent(double choice) { return stocked_as(choice).ground; }

bool put_from_stock(Game& g, Point at) {
    // The choice must name an agent by now: it serves as the index here, and its kind is
    // dereferenced below.
    double& stock = g.career.agents[static_cast<int>(g.towerselect)];
    if (stock < 1) return false;
    // Even the sandbox needs one in stock, though it uses none up.
    if (g.sandbox == 0) stock -= 1;
    g.create(*agent_kind(g.towerselect), at.x, at.y).angle = at_the_player;
    g.towerselect = g.towerplace = 0;
    return true;
}

void plant_on_road(Game& g, Instance& piece) {
    if (ground_of_agent(g.towerselect) == &Path) put_from_stock(g, {piece.x, piece.y});
}
