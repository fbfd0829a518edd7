// The blooming ones stand on the field, open, throw rings of flonks, close and spring up elsewhere, each time
// a little sooner. Their `fast` is that tempo.
#include "bosses/boss.h"
#include "bosses/henchmen.h"
#include "enemies/attacks.h"
#include "enemies/kinds.h"
#include "enemies/offspring.h"
#include "projectiles/shared.h"

namespace {

constexpr int opening = 0, bursting = 1, jumping = 2, following_up = 3;  // its alarms
enum Frame { bud, half_open, wide_open };

struct Burst {
    int number;
    double apart;  // degrees
    double code;
    double spends, pause;  // of the cycle's budget; frames until the next of its kind
    bool tattered = false;
    bool fades = false;  // what is left of the budget is added to the code
};

struct Plant {
    double quickens = 0.075;  // with each jump
    Box beds = {224, 128, 512, 256};
    double (*budget)(const Instance& boss) = nullptr;
    std::vector<Burst> bursts = {};  // one of them for each cycle
};

struct Cycle {
    const Burst* move = nullptr;
    double rep = 0;  // what is left of the budget
};

void enter_phase(Game& g, Instance& boss, Frame frame, int next) {
    boss.frame = frame;
    g.set(boss, next, 360 / boss.fast);
}

void take_root(Game& g, Instance& boss) {
    appear_in(g, boss, {192, 96, 544, 288});
    g.set(boss, opening, 1);
}

void open(Game& g, Instance& boss) { enter_phase(g, boss, half_open, bursting); }

void jump(Game& g, Instance& boss) {
    constexpr Sparks leaves{10, 6, 0x7be04a, 5};
    const Plant& plant = row_of<Plant>(boss);
    enter_phase(g, boss, bud, opening);
    scatter_sparks(g, {boss.x, boss.y}, leaves);
    appear_in(g, boss, plant.beds);
    scatter_sparks(g, {boss.x, boss.y}, leaves);
    boss.fast += plant.quickens;
}

void throw_ring(Game& g, Instance& boss) {
    Cycle& cycle = own<Cycle>(boss);
    if (cycle.rep <= 1e-9) return;  // sums of tenths do not come out even
    const Burst& burst = *cycle.move;
    const double seq = g.dice.below(1);
    for (int n = 1; n <= burst.number; n++) {
        Instance& seed = g.create(Bloom_Branch, boss.x, boss.y);
        give_code(seed, burst.code + (burst.fades ? cycle.rep : 0));
        mark(seed, {.tattered = burst.tattered});
        seed.direction = (seq + n) * burst.apart;
        seed.speed = 1;
    }
    cycle.rep -= burst.spends;
    g.set(boss, following_up, burst.pause);
}

void burst_open(Game& g, Instance& boss) {
    const Plant& plant = row_of<Plant>(boss);
    enter_phase(g, boss, wide_open, jumping);
    own<Cycle>(boss) = {&plant.bursts[g.dice.whole_below(static_cast<int>(plant.bursts.size()))],
                        plant.budget(boss)};
    throw_ring(g, boss);
    g.set(boss, following_up, 5);
}

double by_wounds(const Instance& boss) { return boss.hitpoints < 2600 ? 5 : boss.hitpoints < 6500 ? 4 : 3; }

// --- the eater throws nothing: it comes up under a tower

void stalk(Game& g, Instance& eater) {
    const Instance* tower = pick_any_tower(g, eater);
    if (tower) jump_to(eater, {tower->x, tower->y});
    open(g, eater);
}

void gape(Game& g, Instance& eater) {
    enter_phase(g, eater, wide_open, jumping);
    g.set(eater, following_up, 30);
}

void bite(Game& g, Instance& eater) {
    eater.frame = bud;
    if (Instance* tower = g.find(eater.target)) tower->stun += 66666;
}

Kind plant(const char* name, BossRow row, const Plant& plant) {
    row.family = Boss::flower;
    row.hurried = false;
    row.hide.glue = Hide::adds;
    row.motion = {.sets_out = take_root};
    row.alarm =
        plant.bursts.empty()
            ? alarms({{opening, stalk}, {bursting, gape}, {jumping, jump}, {following_up, bite}})
            : alarms({{opening, open}, {bursting, burst_open}, {jumping, jump}, {following_up, throw_ring}});
    row.announces = {plant.bursts.empty() ? following_up : bursting};
    return boss(name, row, {&kept(plant)});
}

const Sprite Blooming_Flonk_spr = boss_sprite("Blooming_Flonk_spr", 84, 3),
             Sprouter = boss_sprite("Sprouter", 60, 3);
const Sprite Monkey_Eater_spr = boss_sprite("Monkey_Eater_spr", 88, 3);
const Sprite Spring_Flonk_spr = boss_sprite("Spring_Flonk_spr", 108, 3);

}  // namespace

const Kind Blooming_Flonk =
    plant("Blooming_Flonk",
          {.tier = 3,
           .title = "boss_blooming",
           .sprite = Blooming_Flonk_spr,
           .hitpoints = 3900,
           .hitpoints_by_tier = {3900, 5200, 6500, 6500},
           .speed = 3,
           .defeat = {.decides = Defeat::up_to_its_tier}},
          {.budget = [](const Instance& boss) { return boss.maxpoints / 1300; },
           .bursts = {{.number = 15, .apart = 24, .code = 0.5, .spends = 1, .pause = 5, .fades = true},
                      {.number = 18, .apart = 20, .code = 3, .spends = 0.7, .pause = 4, .tattered = true},
                      {.number = 4, .apart = 90, .code = 5, .spends = 0.25, .pause = 3}}});

// Its first ring has a gap.
const Kind Sprout_Flonk =
    plant("Sprout_Flonk",
          {.title = "boss_sprout",
           .sprite = Sprouter,
           .hitpoints = 1000,
           .hitpoints_by_tier = {1000, 1000, 1500, 1500},
           .speed = 3},
          {.budget = [](const Instance& boss) { return boss.maxpoints / 500; },
           .bursts = {{.number = 8, .apart = 36, .code = 2, .spends = 1, .pause = 5, .fades = true},
                      {.number = 20, .apart = 18, .code = 1, .spends = 0.5, .pause = 4, .tattered = true},
                      {.number = 4, .apart = 90, .code = 3, .spends = 0.2, .pause = 3}}});

const Kind Monkey_Eater = plant("Monkey_Eater",
                                {.tier = 3,
                                 .title = "boss_monkey_eater",
                                 .sprite = Monkey_Eater_spr,
                                 .hitpoints = 6500,
                                 .hitpoints_by_tier = {3900, 5200, 6500, 10500},
                                 .speed = 1.5,
                                 .defeat = {.decides = Defeat::up_to_its_tier}},
                                {.quickens = 0.05});

const Kind Eternal_Spring_Flonk =
    plant("Eternal_Spring_Flonk",
          {.tier = 4,
           .title = "boss_eternal_spring",
           .sprite = Spring_Flonk_spr,
           .hitpoints = 13000,
           .speed = 3,
           .defeat = {.decides = Defeat::its_tier}},
          {.quickens = 0.1,
           .beds = {288, 160, 448, 224},
           .budget = by_wounds,
           .bursts = {{.number = 8, .apart = 45, .code = 8.5, .spends = 1, .pause = 5},
                      {.number = 18, .apart = 20, .code = 4, .spends = 0.4, .pause = 3, .tattered = true},
                      {.number = 4, .apart = 90, .code = 5, .spends = 0.09, .pause = 2}}});
