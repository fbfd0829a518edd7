// Farms ripen between waves and let go of their fruit when one starts; fruit pays when it is touched.
#include "core/game.h"
#include "core/kinds.h"
#include "core/marks.h"

#include <algorithm>

namespace {

struct Fruit {
    const Kind& kind;
    double money, lives, speed, spread;
    int crowd;  // with more of them about, it pays at once
    double scale = 1;
};
const Fruit fruits[] = {
    {Banana, 20, 0, 12, 24, 80},         {Super_Banana, 100, 0, 15, 27, 50, 1.5},
    {Healthy_Banana, 20, 1, 12, 24, 60}, {Healthier_Banana, 20, 3, 12, 24, 59},
    {Revenge_Banana, 18, 0, 18, 30, 60}, {Blood_Banana, 900, 0, 18, 30, 60, 2},
};
const Fruit& fruit(const Instance& it) {
    return *std::ranges::find_if(fruits, [&](const Fruit& fruit) { return &fruit.kind == it.kind; });
}

void pay(Game& g, Instance& it) {
    g.money += fruit(it).money;
    g.life += fruit(it).lives;
    g.sound("Banana_Picked");
    show_income(g, it);
    g.destroy(it);
}

void fall(Game& g, Instance& it) {
    const Fruit& row = fruit(it);
    it.xscale = it.yscale = row.scale;
    it.speed = row.speed + g.dice.below(row.spread);
    it.direction = g.dice.below(360);
    it.friction = 8;
    if (g.count(*it.kind) > row.crowd) pay(g, it);
}

Kind fruit_kind(const char* name, const Sprite& sprite) {
    return {.name = name,
            .sprite = &sprite,
            .depth = -30,
            .create = fall,
            .contacts = {{&Wall, [](Game& g, Instance& it, Instance&) { g.bounce(it, Wall); }}},
            .press = pay,
            .enter = pay};
}

void release(Game& g, const Instance& farm, const Kind& kind, double& stock, double most) {
    for (; stock > 0 && most > 0; stock--, most--) g.create(kind, farm.x, farm.y);
}

void ripen(Game&, Instance& farm) { farm.bananas = farm.maxbananas; }
void ripen_healthy(Game&, Instance& farm) { farm.hbananas = farm.maxhbananas; }

const Sprite Banana_Spr{.name = "Banana_Spr", .width = 24, .height = 24, .shape = Shape::disc};
const Sprite Healthy_Banana_Spr{
    .name = "Healthy_Banana_Spr", .width = 24, .height = 24, .shape = Shape::disc};
const Sprite Blood_Banana_Spr{.name = "Blood_Banana_Spr", .width = 24, .height = 24, .shape = Shape::disc};

}  // namespace

const Kind Banana = fruit_kind("Banana", Banana_Spr);
const Kind Super_Banana = fruit_kind("Super_Banana", Banana_Spr);
const Kind Healthy_Banana = fruit_kind("Healthy_Banana", Healthy_Banana_Spr);
const Kind Healthier_Banana = fruit_kind("Healthier_Banana", Healthy_Banana_Spr);
const Kind Revenge_Banana = fruit_kind("Revenge_Banana", Blood_Banana_Spr);
const Kind Blood_Banana = fruit_kind("Blood_Banana", Blood_Banana_Spr);

const Kind Banana_Tree{
    .name = "Banana_Tree",
    .groups = {&Selectable},
    .create = [](Game&, Instance& farm) { farm.maxbananas = farm.bananas = 3; },
    .wave_starts = [](Game& g, Instance& farm) { release(g, farm, Banana, farm.bananas, 25); },
    .wave_paid = ripen};
const Kind Banana_Factory{
    .name = "Banana_Factory",
    .parent = &Banana_Tree,
    .create = [](Game&, Instance& farm) { farm.maxbananas = farm.bananas = 12; },
    .wave_starts = [](Game& g, Instance& farm) { release(g, farm, Super_Banana, farm.bananas, 35); }};
const Kind Healthy_Bananas{
    .name = "Healthy_Bananas",
    .groups = {&Selectable},
    .create = [](Game&, Instance& farm) { farm.maxhbananas = farm.hbananas = 9; },
    .wave_starts = [](Game& g, Instance& farm) { release(g, farm, Healthy_Banana, farm.hbananas, 25); },
    .wave_paid = ripen_healthy};
const Kind Healthier_Bananas{
    .name = "Healthier_Bananas", .parent = &Healthy_Bananas, .wave_starts = [](Game& g, Instance& farm) {
        release(g, farm, Healthier_Banana, farm.hbananas, 25);
    }};
const Kind Life_Insurance{.name = "Life_Insurance", .parent = &Banana_Tree};
