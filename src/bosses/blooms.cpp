// The blooming ones stand on the field, open, throw rings of flonks, close and spring up elsewhere, each time
// a little sooner.
#include "bosses/boss.h"
#include "bosses/shared.h"
#include "enemies/attacks.h"
#include "enemies/kinds.h"
#include "projectiles/shared.h"

namespace {

constexpr int opening = 0, bursting = 1, jumping = 2, following_up = 3;  // its alarms
enum Frame { bud, half_open, wide_open };

struct Burst {
    Wreath seeds;
    double spends, pause;  // of the cycle's budget; frames until the next of its kind
    bool fades = false;    // what is left of the budget is added to their code
};

// A plant without bursts needs no budget, for `plant` then gives it the alarms of the eater.
struct Plant {
    double tempo = 3, quickens = 0.075;  // with each jump
    Box beds = middle_of_field;
    double (*budget)(const Instance& boss) = nullptr;
    std::vector<Burst> bursts = {};  // one of them for each cycle
};

// Belongs to the single boss, whereas its Plant is shared by all of its kind. `move` points into
// that Plant's bursts.
struct Cycle {
    double tempo = 0;
    const Burst* move = nullptr;
    double rep = 0;  // what is left of the budget
};

void enter_phase(Game& g, Instance& boss, Frame frame, int next) {
    boss.frame = frame;
    // A phase lasts 120 frames at tempo 3 and about 117 at 3.075, after one jump. The tempo must
    // not be zero here, which is why `take_root` sets it before the first alarm can ring.
    g.set(boss, next, 360 / own<Cycle>(boss).tempo);
}

void take_root(Game& g, Instance& boss) {
    own<Cycle>(boss) = {.tempo = row_of<Plant>(boss).tempo};
    appear_in(g, boss, wide_middle);
    g.set(boss, opening, 1);
}

void open(Game& g, Instance& boss) { enter_phase(g, boss, half_open, bursting); }

void jump(Game& g, Instance& boss) {
    constexpr Sparks leaves{10, 6, 0x7be04a, 5};
    const Plant& plant = row_of<Plant>(boss);
    // Starts the wait as a bud before the tempo is raised below, so the quicker pace first shows
    // when the flower opens.
    enter_phase(g, boss, bud, opening);
    scatter_sparks(g, {boss.x, boss.y}, leaves);
    appear_in(g, boss, plant.beds);
    // Leaves fly twice: from the place it left, and from the new one that `appear_in` has just
    // given it.
    scatter_sparks(g, {boss.x, boss.y}, leaves);
    own<Cycle>(boss).tempo += plant.quickens;
}

void throw_ring(Game& g, Instance& boss) {
    Cycle& cycle = own<Cycle>(boss);
    // This ends the chain of rings: no further alarm is set until the next burst fills the budget
    // again.
    if (cycle.rep <= 1e-9) return;  // sums of tenths do not come out even
    const Burst& burst = *cycle.move;
    Wreath seeds = burst.seeds;
    // With a budget of 3, a code of 0.5 and 1 spent each time, the rings carry 3.5, 2.5 and 1.5.
    // The budget must therefore be spent after this.
    if (burst.fades) seeds.code += cycle.rep;
    let_fly_all_round(g, boss, Bloom_Branch, seeds);
    // The last ring may overdraw: 3 spent by 0.7 leaves 2.3, 1.6, 0.9, 0.2 and then -0.5, which
    // makes five rings.
    cycle.rep -= burst.spends;
    g.set(boss, following_up, burst.pause);
}

void burst_open(Game& g, Instance& boss) {
    const Plant& plant = row_of<Plant>(boss);
    enter_phase(g, boss, wide_open, jumping);
    Cycle& cycle = own<Cycle>(boss);
    cycle.move = &plant.bursts[g.dice.whole_below(static_cast<int>(plant.bursts.size()))];
    cycle.rep = plant.budget(boss);
    throw_ring(g, boss);
    // Comes after `throw_ring` to replace the pause set there: the second ring follows in 5
    // frames, whatever the burst's own pause is.
    g.set(boss, following_up, 5);
}

// A full 13000 hitpoints give 3; below half it is 4, and below a fifth 5. At 0.4 a ring, that
// means 8, 10 or 13 rings.
double by_wounds(const Instance& boss) { return boss.hitpoints < 2600 ? 5 : boss.hitpoints < 6500 ? 4 : 3; }

// --- the eater throws nothing: it comes up under a tower

void stalk(Game& g, Instance& eater) {
    // With no tower to pick, it opens where it stands.
    const Instance* tower = pick_any_tower(g, eater);
    if (tower) jump_to(eater, {tower->x, tower->y});
    open(g, eater);
}

void gape(Game& g, Instance& eater) {
    enter_phase(g, eater, wide_open, jumping);
    // The bite comes 30 frames after the mouth is wide open, long before the jump, which at a
    // tempo of 1.5 is 240 frames away.
    g.set(eater, following_up, 30);
}

void bite(Game& g, Instance& eater) {
    eater.frame = bud;
    // The tower can be gone by the time of the bite, so it is looked up again.
    if (Instance* tower = g.find(eater.target)) tower->stun += 66666;
}

Kind plant(const char* name, BossRow row, const Plant& plant) {
    row.family = Boss::flower;
    row.hide.glue = Hide::adds;
    row.motion = {.sets_out = take_root};
    // An empty list of bursts decides for the eater. Both sets keep the same cycle of opening,
    // bursting and jumping; what differs is where it opens and what the follow-up does.
    row.alarm =
        plant.bursts.empty()
            ? alarms({{opening, stalk}, {bursting, gape}, {jumping, jump}, {following_up, bite}})
            : alarms({{opening, open}, {bursting, burst_open}, {jumping, jump}, {following_up, throw_ring}});
    row.announces = {plant.bursts.empty() ? following_up : bursting};
    // `plant` may refer to a temporary of the caller, so the kind gets the address of what `kept`
    // returns.
    return boss(name, row, {&kept(plant)});
}

// The kinds below are built from these sprites, and the globals of a file are built from top to
// bottom, so the sprites have to stand first.
const Sprite Blooming_Flonk_spr = boss_sprite("Blooming_Flonk_spr", 84, 3),
             Sprouter = boss_sprite("Sprouter", 60, 3);
const Sprite Monkey_Eater_spr = boss_sprite("Monkey_Eater_spr", 88, 3);
const Sprite Spring_Flonk_spr = boss_sprite("Spring_Flonk_spr", 108, 3);

}  // namespace

// The hitpoints by tier also set the budget: 3900, 5200 and 6500 divided by 1300 give 3, 4 and 5.
const Kind Blooming_Flonk =
    plant("Blooming_Flonk",
          {.tier = 3,
           .title = "boss_blooming",
           .sprite = Blooming_Flonk_spr,
           .hitpoints = 3900,
           .hitpoints_by_tier = {3900, 5200, 6500, 6500},
           .defeat = {.decides = Defeat::up_to_its_tier}},
          {.budget = [](const Instance& boss) { return boss.maxpoints / 1300; },
           .bursts = {{.seeds = {.number = 15, .code = 0.5}, .spends = 1, .pause = 5, .fades = true},
                      {.seeds = {.number = 18, .code = 3, .tattered = true}, .spends = 0.7, .pause = 4},
                      {.seeds = {.number = 4, .code = 5}, .spends = 0.25, .pause = 3}}});

// Its first ring has a gap.
const Kind Sprout_Flonk =
    plant("Sprout_Flonk",
          {.title = "boss_sprout",
           .sprite = Sprouter,
           .hitpoints = 1000,
           .hitpoints_by_tier = {1000, 1000, 1500, 1500}},
          {.budget = [](const Instance& boss) { return boss.maxpoints / 500; },
           .bursts = {{.seeds = {.number = 8, .apart = 36, .code = 2, .turned = 36},
                       .spends = 1,
                       .pause = 5,
                       .fades = true},
                      {.seeds = {.number = 20, .code = 1, .tattered = true}, .spends = 0.5, .pause = 4},
                      {.seeds = {.number = 4, .code = 3}, .spends = 0.2, .pause = 3}}});

const Kind Monkey_Eater = plant("Monkey_Eater",
                                {.tier = 3,
                                 .title = "boss_monkey_eater",
                                 .sprite = Monkey_Eater_spr,
                                 .hitpoints = 6500,
                                 .hitpoints_by_tier = {3900, 5200, 6500, 10500},
                                 .defeat = {.decides = Defeat::up_to_its_tier}},
                                {.tempo = 1.5, .quickens = 0.05});

// The third burst spends so little that a budget of 3 lasts for 34 rings and one of 5 for 56.
const Kind Eternal_Spring_Flonk =
    plant("Eternal_Spring_Flonk",
          {.tier = 4,
           .title = "boss_eternal_spring",
           .sprite = Spring_Flonk_spr,
           .hitpoints = 13000,
           .defeat = {.decides = Defeat::its_tier}},
          {.quickens = 0.1,
           .beds = {288, 160, 448, 224},
           .budget = by_wounds,
           .bursts = {{.seeds = {.number = 8, .code = 8.5}, .spends = 1, .pause = 5},
                      {.seeds = {.number = 18, .code = 4, .tattered = true}, .spends = 0.4, .pause = 3},
                      {.seeds = {.number = 4, .code = 5}, .spends = 0.09, .pause = 2}}});
