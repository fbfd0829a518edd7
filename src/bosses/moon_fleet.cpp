// What else comes from the moon: saucers that drain money, two blimps, and the moon's own father.
#include "bosses/boss.h"
#include "bosses/shared.h"
#include "career/rewards.h"
#include "core/kinds.h"
#include "enemies/attacks.h"
#include "enemies/flyers.h"
#include "enemies/kinds.h"
#include "enemies/offspring.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "screens/kinds.h"
#include "tracks/track.h"

#include <algorithm>

namespace {

// Serves both as the line a boss must pass to have crossed and as the limit for towers that are
// shoved.
constexpr double right_edge = field.x + field.width;

// --- saucers

struct Thirst {
    double money, grows;  // a frame; by so much of that with each shot
};

// Belongs to one saucer, while Thirst is shared by all of its kind. The factor therefore starts at
// 1 for each new saucer.
struct Drain {
    double factor = 1;
};

void fly_in(Game& g, Instance& ufo) { enter_from_the_left(g, ufo, 3); }
// Each crossing gets a new speed, one to three times g.bspeed. The damage is fetched again from
// the kind's row because pay_once has set it to zero; without that a saucer would pay on its first
// visit only.
void fly_back(Game& g, Instance& ufo) {
    turn_round(g, ufo, g.bspeed * g.dice.between(1, 3));
    ufo.dmgpower = row_of<BossRow>(ufo).dmgpower;
}
// However long it hovers over the exit, it pays once on its way across.
void pay_once(Game&, Instance& ufo, Instance&) { ufo.dmgpower = 0; }
// Runs in every frame as the `moves` of the saucer's motion. With money 0.0375 and factor 1, a
// crossing of 400 frames takes 15.
void drain(Game& g, Instance& ufo) { g.money -= row_of<Thirst>(ufo).money * own<Drain>(ufo).factor; }

// The factor rises by a fixed step, not by a percentage of itself: with grows at 1/90 it is 2
// after 90 runs and 3 after 180.
void fire(Game& g, Instance& ufo) {
    shoot_at_tower(g, ufo, {.shot = Patrol_Flonk_Shot, .reach = 170, .speed = 12, .potency = 20});
    own<Drain>(ufo).factor += row_of<Thirst>(ufo).grows;
}

// The thirst goes in as a row of its own, and drain and fire fetch it with row_of<Thirst>. Both
// can therefore serve only kinds that carry such a row.
Kind saucer(const char* name, const Sprite& sprite, double hitpoints, const Thirst& thirst) {
    return boss(name,
                {.tier = 1,
                 .title = "boss_moon_ufo",
                 .code = 10104,
                 .sprite = sprite,
                 .hitpoints = hitpoints,
                 .dmgpower = 4,
                 .motion = {fly_in, drain, fly_back},
                 .at_exit = AtExit::presses,
                 .timers = {{.run = fire, .first = 150, .every = 30, .announced = false}, snatching_coins},
                 .meets = {{&End, pay_once}}},
                {&kept(thirst)});
}

// --- those that push straight across

// Who has crossed the whole field has got through, wherever the exit lies.
template <int far_off>
void advance(Game& g, Instance& boss) {
    // Set anew in every frame, so whatever turned or slowed the boss in between has no lasting
    // effect.
    boss.direction = 0;
    boss.speed = boss.fast;
    // The test takes the left edge of its bounds, so the whole body must be past the field. The
    // jump comes before progress is worked out, which is then measured from the exit.
    if (bounds(boss).x > right_edge) put_at_exit(g, boss);
    // far_off is a template parameter because a motion takes a function of game and boss alone.
    // Each kind names its own figure: 1250 for mMmZudo, 1500 for Moon_Father.
    boss.progress = nearness_to_end(g, boss, far_off);
}

void spit_floaties(Game& g, Instance& blimp) {
    constexpr double mouth = 120;  // pixels ahead of its middle
    // Moves the blimp to its mouth for the length of the throw and keeps the old x. At x 300 the
    // throw starts from 420. Adding to x is right only because advance holds the direction at 0.
    const double middle = std::exchange(blimp.x, blimp.x + mouth);
    throw_at_tower(g, blimp, Floaty_Branch,
                   {{.number = 5, .code = 8, .speed = 3, .slower = 1, .faster = 1.5, .astray = 30}});
    // Without this the blimp would gain 120 pixels with each throw.
    blimp.x = middle;
}

// Pushes a tower right by one tile at most, and no further than half a tile short of the edge: one
// that stands a quarter tile before that limit moves a quarter. The outer max keeps a tower
// already beyond the limit from being pulled back.
void shove(Game&, Instance&, Instance& tower) {
    tower.x = std::max(tower.x, std::min(tower.x + tile_size, right_edge - tile_size / 2));
}

// --- the dark side

void send_comet(Game& g, Instance& blimp) {
    // In a crowd the punch is left out along with the comet.
    if (is_crowded(g)) return;
    let_fly(g, blimp, Comet_Flonk_Branch, 60, 420);
    shoot_at_tower(g, blimp, {.shot = Moon_Punch, .reach = 150, .speed = 1.5, .potency = 4});
}

void send_planetarium(Game& g, Instance& blimp) {
    if (is_crowded(g)) return;
    // Armour and its maximum are raised together, so the newcomer starts with all of its 1200.
    Instance& planetarium = let_fly(g, blimp, Planetarium_Flonk_Branch, 20, 0);
    planetarium.armour = planetarium.maxarmour = 1200;
}

const Sprite Moon_UFO_Spr{.name = "Moon_UFO_Spr", .width = 80, .height = 50};
const Sprite Shield_Moon_UFO_Spr{.name = "Shield_Moon_UFO_Spr", .width = 96, .height = 60};
const Sprite mMmZudo_Spr{.name = "mMmZudo_Spr", .width = 176, .height = 99};
const Sprite Darkside_Blimp_Spr{.name = "Darkside_Blimp_Spr", .width = 128, .height = 72};
const Sprite Moon_Father_Spr = boss_sprite("Moon_Father_Spr", 160);

}  // namespace

// A const at this level is private to its file unless it was declared extern before. The kinds
// from here on are declared so in phased_kinds.h, and a new one needs the same to be used
// elsewhere.
const Kind Moon_Punch = shot("Moon_Punch", &Enemy_Shot, box(40, 30),
                             {.spent = Spent::stays, .stuns = {.cap = 400, .lasts = true}});

const Kind Moon_UFO = saucer("Moon_UFO", Moon_UFO_Spr, 1500, {.money = 0.0375, .grows = 1. / 90});
// Drains more from the start and doubles after 60 shots instead of 90, from 0.0475 to 0.095 a
// frame.
const Kind Shield_Moon_UFO =
    saucer("Shield_Moon_UFO", Shield_Moon_UFO_Spr, 6000, {.money = 0.0475, .grows = 1. / 60});

// The first throw is due at 3, so the floaties come almost as soon as the blimp does.
const Kind mMmZudo = boss("mMmZudo", {.tier = 2,
                                      .title = "boss_moon_whale",
                                      .code = 10114,
                                      .sprite = mMmZudo_Spr,
                                      .scale = 1.3,
                                      .facing = Facing::ahead,
                                      .hitpoints = 15000,
                                      .dmgpower = 90000,
                                      .speed = 0.085,
                                      .motion = {.moves = advance<1250>},
                                      .at_exit = AtExit::presses,
                                      .timers = {{.run = spit_floaties, .first = 3, .every = 120}}});

// The reward completes step 2 of moon_mission, which is the dark side.
const Kind Darkside_Blimp = boss(
    "Darkside_Blimp", {.tier = 3,
                       .title = "boss_darkside",
                       .code = 10102,
                       .sprite = Darkside_Blimp_Spr,
                       .scale = 1.35,
                       .facing = Facing::ahead,
                       .hitpoints = 85000,
                       .dmgpower = 99999,
                       .speed = 0.1,
                       .hide = hull,
                       .motion = on_lane,
                       .at_exit = AtExit::laps,
                       .timers = {{.run = send_comet, .first = 300, .every = 300, .quickens = 0.025},
                                  {.run = send_planetarium, .first = 1500, .every = 1500, .quickens = 0.025}},
                       .spawnspeed = 1.5,
                       .defeat = {.decides = Defeat::any_tier,
                                  .reward = [](Game& g) { complete_mission(g.career, moon_mission, 2); }}});

// No win counts in a sandbox, but the way is open there too.
static void lead_out_of_sandbox(Game& g, Instance&) {
    // Hangs on `ends` and not on the reward, which for Moon_Father is an empty function.
    if (g.sandbox == 1) g.go_to(Vek_Transition);
}

// He pays nothing. The win over him is the way to Vek, which the reward of his sender opens.
const Kind Moon_Father =
    boss("Moon_Father", {.tier = 5,
                         .title = "boss_moon_father",
                         .code = 10115,
                         .sprite = Moon_Father_Spr,
                         .scale = 1.1,
                         .hitpoints = 75000,
                         .dmgpower = 900000,
                         .speed = 0.3,
                         .motion = {.moves = advance<1500>},
                         .at_exit = AtExit::presses,
                         .theme = "Moon_Father_Theme",
                         .meets = {{&Varada, shove}},
                         .ends = lead_out_of_sandbox,
                         .defeat = {.decides = Defeat::any_tier, .reward = [](Game&) {}}});
