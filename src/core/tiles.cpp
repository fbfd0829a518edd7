// The tiles beside the track: a press puts what the player has chosen in the shop onto one.
#include "core/kinds.h"
#include "core/towers.h"

namespace {

constexpr double to_the_middle = 16;
constexpr double darter = 100001, darter_price = 300;

void put(Game& g, Instance& tile, const Kind& kind) {
    constexpr double at_the_player = 270;  // until a flonk comes
    g.create(kind, tile.x + to_the_middle, tile.y + to_the_middle).angle = at_the_player;
    g.towerselect = 0;
    g.destroy(tile);
}

// The first tower of a family uses up one of the families that a run allows.
void use_family(Game& g, Family family) {
    double& lock = g.lock[static_cast<int>(family)];
    if (lock >= 2) return;
    lock = 2;
    g.towerlimit -= 1;
}

bool near(const Game& g, const Instance& at, const char* kind, double reach) {
    const Kind* found = kind_named(kind);
    return found && g.any_within(*found, at, reach);
}

void buy(Game& g, Instance& tile, const Kind& kind, double price, Family family) {
    g.money -= price;
    use_family(g, family);
    put(g, tile, kind);
}

void place_tower(Game& g, Instance& tile, const FamilyRow& family) {
    const Kind* kind = kind_named(family.tower);
    if (!kind || family.on_water() != g.is(tile, Water_Place)) return;
    if (near(g, tile, "Monkey_Village", 110)) g.money += family.village_discount;
    if (family.family == Family::DM && trained_by_rangers(g, tile)) g.money += training;
    buy(g, tile, *kind, family.price, family.family);
}

void place(Game& g, Instance& tile) {
    double choice = g.towerselect;
    g.towerplace = 0;
    clear_tiles(g);
    if (const Kind* agent = agent_kind(choice)) {
        if (g.career.agents[static_cast<int>(choice)] < 1) return;
        g.career.agents[static_cast<int>(choice)] -= 1;
        put(g, tile, *agent);
        return;
    }
    if (choice > 0) g.sound("Tower_Place");
    if (choice >= 1 && choice <= families.size())
        place_tower(g, tile, row(static_cast<Family>(choice)));
    else if (const Kind* kind = kind_named("Darter_Monkey"); kind && choice == darter)
        buy(g, tile, *kind, darter_price, Family::DM);
}

// Water takes boats and nothing else.
void launch(Game& g, Instance& water) {
    if (g.towerselect < 1 || g.towerselect > families.size()) return;
    const FamilyRow& boat = row(static_cast<Family>(g.towerselect));
    if (!boat.on_water()) return;
    g.towerplace = 0;
    clear_tiles(g);
    g.sound("Tower_Place");
    place_tower(g, water, boat);
}

}  // namespace

bool trained_by_rangers(const Game& g, const Instance& at) {
    return near(g, at, "Dart_Forest_Ranger", 130) || near(g, at, "SMFC_Aficionado", 130);
}

const Kind* agent_kind(double choice) {
    return choice == 101   ? kind_named("Angry_Squirrel")
           : choice == 103 ? kind_named("Sprinkler")
           : choice == 104 ? kind_named("Monkey_Nurse")
                           : nullptr;
}

const Kind Block{.name = "Block", .sprite = &sprite277, .depth = 100, .press = place};
const Kind Water_Place{.name = "Water_Place", .sprite = &sprite277, .depth = 100, .press = launch};
