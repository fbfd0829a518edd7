// The farm family: fruit ripens between waves and falls when one starts.
#include "core/marks.h"
#include "core/sender.h"
#include "projectiles/kinds.h"
#include "towers/families/farm_harvest.h"
#include "towers/shared/building.h"
#include "towers/shared/manners.h"
#include "towers/shared/pickups.h"

#include <algorithm>

namespace {

template <const Kind& fruit, int number>
void plant(Game&, Instance& farm) {
    own<Crop>(farm) = {&fruit, number, number};
}

void ripen(Game&, Instance& farm) { own<Crop>(farm).bananas = own<Crop>(farm).maxbananas; }

void release(Game& g, Instance& farm) {
    Crop& crop = own<Crop>(farm);
    drop(g, farm, *crop.fruit, std::exchange(crop.bananas, 0));
}

void lay_out(Game& g, Instance& farm) {
    begin_building(g, farm);
    farm.depth = 1 + 0.001 * farm.y;
    forget_harvest(farm);
}

// Only those that harvest around them have a range to show.
const Kind Harvester{.name = "Harvester",
                     .parent = &Tower,
                     .groups = {&Building},
                     .create = lay_out,
                     .wave_starts = release,
                     .wave_paid = ripen};
const Kind Farm{.name = "Farm", .parent = &Harvester, .enter = nothing};

Kind farm(TowerRow row) {
    count_as(row, Banana_Tree);
    if (row.parent == &Tower) row.parent = &Farm;
    return tower(row);
}

}  // namespace

// --- the trunk

const Kind Banana_Tree = farm({
    .name = "Banana_Tree",
    .place = {Family::BT, 0},
    .range = 110,
    .born = plant<Banana, 3>,
});
const Kind Banana_Farm = farm({
    .name = "Banana_Farm",
    .place = {Family::BT, 1},
    .price = 600,
    .range = 110,
    .born = plant<Banana, 5>,
});
const Kind Banana_Plantation = farm({
    .name = "Banana_Plantation",
    .place = {Family::BT, 2},
    .price = 1200,
    .range = 110,
    .born = plant<Banana, 9>,
});

// --- left: lives

const Kind Healthy_Bananas = farm({
    .name = "Healthy_Bananas",
    .place = {Family::BT, 3, Way::L},
    .price = 1400,
    .range = 110,
    .born = plant<Healthy_Banana, 9>,
});
const Kind Healthier_Bananas = farm({
    .name = "Healthier_Bananas",
    .place = {Family::BT, 4, Way::L},
    .price = 2600,
    .range = 110,
    .born = plant<Healthier_Banana, 9>,
});

static void feast(Game& g, Instance&) {
    g.life += 100;
    g.sound("Banana_Picked");
}

const Kind Golden_Fruit = farm({
    .name = "Golden_Fruit",
    .groups = {&Healthier_Bananas},
    .place = {Family::BT, 5, Way::L},
    .price = 6000,
    .range = 110,
    .ability = {.start = 0, .from = 80, .cap = 80, .act = feast},
    .born = plant<Healthier_Banana, 9>,
});

// --- middle: more fruit

const Kind Banana_Republic = farm({
    .name = "Banana_Republic",
    .place = {Family::BT, 3, Way::M},
    .price = 2800,
    .range = 110,
    .born = plant<Banana, 20>,
});
const Kind Banana_Factory = farm({
    .name = "Banana_Factory",
    .place = {Family::BT, 4, Way::M},
    .price = 9000,
    .range = 110,
    .born = plant<Super_Banana, 12>,
});
const Kind Banana_Replicator = farm({
    .name = "Banana_Replicator",
    .groups = {&Banana_Factory},
    .place = {Family::BT, 5, Way::M},
    .price = 21000,
    .range = 110,
    .born = plant<Super_Banana, 35>,
});

// --- right: money that need not be picked up

static void earn(Game& g, Instance& farm) {
    if (!wave_is_on(g)) return;
    g.money += 5;
    show_income(g, farm);
}
static Gun income(double period) {
    return {.manner = like_clockwork, .first = 90, .period = period, .act = earn};
}

const Kind Passive_Income = farm({
    .name = "Passive_Income",
    .place = {Family::BT, 3, Way::R},
    .price = 1700,
    .range = 110,
    .guns = {income(36)},
    .born = plant<Banana, 9>,
});

// Where villages protect, a flonk costs only a part of a life, and the parts add up.
struct Claim {
    double lives = 0;  // lost and not yet paid for
};

// A fruit for every life, or a large one for fifty. What would only heap up at the farm is paid at once.
static void avenge(Game& g, Instance& farm) {
    double& claimed = own<Claim>(farm).lives;
    claimed += g.leak.ouch;
    const int lives = static_cast<int>(claimed + 1e-9);
    claimed -= lives;
    const int large = g.leak.singly ? 0 : (lives + 1) / 51;
    int room = 60;
    for (auto [fruit, number] : {std::pair{&Blood_Banana, large}, {&Revenge_Banana, lives - 50 * large}}) {
        const int shown = std::min(number, room);
        drop(g, farm, *fruit, shown);
        pay_for(g, *fruit, number - shown);
        room -= shown;
    }
}
static const Kind Insured_Farm{.name = "Insured_Farm", .parent = &Farm, .life_lost = avenge};

const Kind Life_Insurance = farm({
    .name = "Life_Insurance",
    .parent = &Insured_Farm,
    .place = {Family::BT, 4, Way::R},
    .price = 2500,
    .range = 110,
    .guns = {income(30)},
    .born = plant<Banana, 9>,
});

static void claim(Game& g, Instance& farm) {
    g.life -= 75;
    g.money += 1500;
    show_lost_life(g, farm);
    show_income(g, farm);
}

const Kind Insurance_Fraud = farm({
    .name = "Insurance_Fraud",
    .place = {Family::BT, 5, Way::R},
    .price = 7800,
    .range = 110,
    .guns = {income(24)},
    .ability = {.start = 0, .from = 15, .cap = 15, .costly = true, .act = claim},
    .born = plant<Banana, 9>,
});

// --- special: fruit from what goes on around it

const Kind Rubberlust_Farm = farm({
    .name = "Rubberlust_Farm",
    .parent = &Harvester,
    .place = {Family::BT, 3, Way::special},
    .price = 3000,
    .range = 160,
    .born = plant<Banana, 9>,
    .every_frame = harvest_pops,
});

static const Gun bait = {.manner = like_clockwork, .first = 16, .period = 120, .act = harvest_flonks};

const Kind Flonkbait_Farm = farm({
    .name = "Flonkbait_Farm",
    .parent = &Harvester,
    .place = {Family::BT, 4, Way::special},
    .price = 3000,
    .range = 240,
    .guns = {bait},
    .born = plant<Banana, 9>,
    .every_frame = bear_fruit,
});

// It burns money whether or not there is anybody to burn, and stays out once the money is short.
static void beam(Game& g, Instance& farm) {
    constexpr double cost = 20;
    if (g.money < cost) return g.stop(farm, act_alarm);
    g.money -= cost;
    shoot(g, farm, {.shot = &Money_Ray, .LP = 20, .PP = 125, .lifetime = 1, .aim = Aim::pointer});
}

const Kind Bananabeam_Farm = farm({
    .name = "Bananabeam_Farm",
    .parent = &Harvester,
    .place = {Family::BT, 5, Way::special},
    .price = 15000,
    .range = 330,
    .lead = 1,
    .guns = {bait},
    .ability = {.from = 20, .cap = 20, .period = 1, .lasts = 315, .costly = true, .act = beam},
    .born = plant<Banana, 9>,
    .every_frame = bear_fruit,
});
