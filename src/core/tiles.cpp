// The tiles beside the track: a press puts what the player has chosen in the shop onto one. A tile takes the
// price without asking whether the money is there; refusing is the shop's business.
#include "core/kinds.h"
#include "core/routines.h"
#include "core/stock.h"
#include "core/towers.h"
#include "relics/kinds.h"
#include "towers/kinds.h"
#include "tracks/track.h"

const FamilyRow* family_for(double choice) {
    return big_than_smal_than(choice, 1, families.size() + 1) ? &row(static_cast<Family>(choice)) : nullptr;
}

namespace {

constexpr double darter = 100001, darter_price = 300;
constexpr double village_reach = 110, ranger_reach = 130;

bool in_village(const Game& g, const Instance& tile) {
    return g.any_within(Monkey_Village, tile, village_reach);
}

void put(Game& g, Instance& tile, const Kind& kind) {
    g.create(kind, tile.x + tile_size / 2, tile.y + tile_size / 2).angle = at_the_player;
    g.towerselect = 0;
    g.destroy(tile);
}

// The first tower of a family uses up one of the families that a run allows.
void use_family(Game& g, Family family) {
    constexpr double in_use = 2;
    double& lock = g.lock[static_cast<int>(family)];
    if (lock >= in_use) return;
    lock = in_use;
    g.towerlimit -= 1;
}

void buy(Game& g, Instance& tile, const Kind& kind, double price, Family family) {
    g.money -= price;
    use_family(g, family);
    put(g, tile, kind);
}

void buy_first_tier(Game& g, Instance& tile, const FamilyRow& family) {
    const Kind* kind = kind_named(family.tower);
    if (!kind) return;
    double price = family.price;
    if (in_village(g, tile)) price -= family.village_discount;
    if (family.family == Family::DM && trained_by_rangers(g, tile)) price -= training;
    buy(g, tile, *kind, price, family.family);
}

void end_placing(Game& g) {
    g.towerplace = 0;
    clear_tiles(g);
}

void place_agent(Game& g, Instance& tile) {
    if (ground_of_agent(g.towerselect) == &Block && put_from_stock(g, outline(tile).centre)) g.destroy(tile);
}

// What a tile cannot take stays chosen.
void place(Game& g, Instance& tile) {
    const double choice = g.towerselect;
    end_placing(g);
    if (agent_kind(choice)) return place_agent(g, tile);
    const bool silent = choice == static_cast<int>(Family::MS) && in_village(g, tile);
    if (choice > 0 && !silent) g.sound("Tower_Place");
    if (choice == darter) buy(g, tile, Darter_Monkey, darter_price, Family::DM);
    if (const FamilyRow* family = family_for(choice); family && !family->on_water())
        buy_first_tier(g, tile, *family);
}

// Water takes boats and nothing else.
void launch(Game& g, Instance& water) {
    const FamilyRow* family = family_for(g.towerselect);
    if (!family || !family->on_water()) return;
    end_placing(g);
    g.sound("Tower_Place");
    buy_first_tier(g, water, *family);
}

}  // namespace

bool trained_by_rangers(const Game& g, const Instance& at) {
    return g.any_within(Dart_Forest_Ranger, at, ranger_reach) ||
           g.any_within(SMFC_Aficionado, at, ranger_reach);
}

const Kind Block{.name = "Block", .sprite = &sprite277, .depth = 100, .press = place, .fixed = true};
const Kind Water_Place{
    .name = "Water_Place", .sprite = &sprite277, .depth = 100, .press = launch, .fixed = true};
