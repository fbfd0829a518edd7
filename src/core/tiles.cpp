// The tiles beside the track: a press puts the tower that the player has chosen in the shop onto one.
#include "core/kinds.h"
#include "core/placing.h"
#include "core/towers.h"

#include <algorithm>

namespace {

constexpr double to_the_middle = 16;
constexpr double darter = 100001;

void use_family(Game& g, std::size_t family) {
    if (g.lock[family] >= 2) return;
    g.lock[family] = 2;
    g.towerlimit -= 1;
}

void put(Game& g, Instance& tile, const Kind& kind) {
    g.create(kind, tile.x + to_the_middle, tile.y + to_the_middle);
    g.towerselect = 0;
    g.destroy(tile);
}

// Rangers train the dart monkeys around them.
double ranger_discount(const Game& g, const Instance& tile) {
    for (const char* ranger : {"Dart_Forest_Ranger", "SMFC_Aficionado"})
        if (const Kind* kind = kind_named(ranger); kind && g.any_within(*kind, tile, 130)) return 100;
    return 0;
}

void place(Game& g, Instance& tile) {
    g.towerplace = 0;
    clear_tiles(g);
    if (const AgentOffer* agent = agent_offer(g.towerselect)) {
        agent->stock(g) -= 1;
        put(g, tile, *agent->kind());
        return;
    }
    const Offer* offer = offer_of(g.towerselect);
    if (offer && g.any_within(Monkey_Village, tile, 110)) g.money += offer->village_discount;
    if (g.towerselect > 0) g.sound("Tower_Place");
    if (!offer || !offer->kind() || offer->on_water) return;
    if (g.towerselect == 1) g.money += ranger_discount(g, tile);
    g.money -= offer->price;
    use_family(g, offer->family);
    put(g, tile, *offer->kind());
}

}  // namespace

const Kind Block{.name = "Block", .sprite = &sprite277, .depth = 100, .press = place};
