// Shields that nothing holds up: the trojans, which swallow every shot, and the void, which shoots back.
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/status.h"
#include "enemies/attacks.h"
#include "enemies/blimps.h"
#include "enemies/exit.h"
#include "enemies/gauge.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/pops.h"
#include "enemies/special.h"
#include "enemies/special_kinds.h"
#include "projectiles/kinds.h"

namespace {

using namespace layer_code;

// The dress event of every shield here. It wipes off whatever took hold since it last ran.
void heed_nothing(Game& g, Instance& flonk) {
    shake_off(g, flonk);
    flonk.stun = flonk.distraction = 0;
}

// --- trojans

const Sprite Trojan_Flonk_Spr{.name = "Trojan_Flonk_Spr", .width = 40, .height = 44, .shape = Shape::disc};
const Sprite Trojan_Blimp_Spr{.name = "Trojan_Blimp_Spr", .width = 80, .height = 44};

// They number the slots in which Trojan_Blimp lists its events, so begin_blimp and the events must
// wind up these same numbers.
constexpr int swarming = 1, recruiting = 2;  // the blimp's alarms

// Shared by flonk and blimp, which differ in the strength passed in: 1000 for the one, 10,000 for
// the other. The shield starts full, and the run's factors do not touch it.
void board_up(Game& g, Instance& trojan, double shield) {
    scr_Flonk_Paths(g, trojan);
    give_code(trojan, red);
    trojan.bigflonk = 11111;
    trojan.lead = 1;
    trojan.shield = trojan.maxshield = shield;
}

void begin_blimp(Game& g, Instance& blimp) {
    board_up(g, blimp, 10'000);
    resize(blimp, 1.3);
    // Only the first waits are set here. Each event winds up its own alarm again: swarms come at
    // 200 and then every 240 frames, trojans at 240 and then every 100.
    g.set(blimp, swarming, 200);
    g.set(blimp, recruiting, 240);
}

// With the last of their blimps they all fall apart, and nothing comes out of them.
void roll(Game& g, Instance& trojan) {
    // The speed is written outright at each step and does not pass through pace(), so no stun or
    // distraction can slow it.
    trojan.path_speed = trojan.fast = 0.75 * g.bspeed;
    // Asked at every step, so a trojan that appears while no blimp is there falls apart at its
    // first step.
    if (g.count(Trojan_Blimp) > 0) return;
    pop(g, trojan);
    g.destroy(trojan);
}

void sail(Game& g, Instance& blimp) {
    blimp.path_speed = blimp.fast = 0.5 * g.bspeed;
    blimp.angle = blimp.direction;
}

void send_swarm(Game& g, Instance& blimp) {
    // The bombs are spaced evenly along the blimp's lane: the first is set at 0.12, the last at
    // 0.12 - 0.004 * 24 = 0.024.
    for (int n = 0; n < 25; n++) {
        Instance& bomb = g.create(Bomb_Flonk, blimp.x, blimp.y);
        give_code(bomb, red);
        set_on_lane_of(g, bomb, blimp, 0.12 - 0.004 * n);
    }
    g.set(blimp, swarming, 240);
}

void send_trojan(Game& g, Instance& blimp) {
    g.create(Trojan_Flonk, blimp.x, blimp.y);
    g.set(blimp, recruiting, 100);
}

// A dart that the player steers stays: its submarine has no other.
void swallow(Game& g, Instance& trojan, Instance& shot, const Blow& blow) {
    // The shield loses LP and shieldpop together: a shot with an LP of 2 and a shieldpop of 3
    // takes 5.
    if (lands(trojan, shot, blow)) wear_down(g, trojan, shot, blow, trojan.shield, shot.LP + shot.shieldpop);
    // Outside the test for a landed hit, so a shot is gone after one touch, however much PP it had
    // and whether it did harm or not.
    if (!g.is(shot, Control_Dart) && !g.is(shot, Master_Dart)) g.destroy(shot);
}

// Only a trojan whose shield was broken leaves a flonk behind. It is made before the trojan goes,
// because it takes its place on the lane from it.
void open_up(Game& g, Instance& trojan, const Blow&) {
    child_on_lane(g, trojan, Normal_Flonk_Branch, 0.001);
    g.destroy(trojan);
}

// With strikes set, swallow() deals with each shot, and open_up() follows when the shield is used
// up.
constexpr Intake of_planks{.pool = &Layers::shield, .strikes = swallow, .ends = open_up};

// --- the void

const Sprite Void_Flonk_Spr{.name = "Void_Flonk_Spr", .width = 30, .height = 36, .shape = Shape::disc};

struct Speed {
    double code, pixels;  // the same in every run
};
constexpr Speed speeds[] = {{red, 1.2},    {orange, 1.9},   {blue, 1.9},      {cyan, 1.98},
                            {green, 1.98}, {lime, 2.06},    {yellow, 2.38},   {amber, 2.46},
                            {pink, 2.46},  {purple, 2.54},  {black, 1.98},    {white, 2.06},
                            {zebra, 2.06}, {rainbow, 2.22}, {prismatic, 2.3}, {ceramic, 2.14}};

// The 1.5 is what it flies at for as long as its code has no row in the speeds. The first shot
// comes at a random time within 60 frames, so that a group does not fire as one.
void begin_void(Game& g, Instance& flonk) {
    scr_Flonk_Paths(g, flonk);
    flonk.bigflonk = 106;
    flonk.fast = 1.5;
    g.set(flonk, 0, g.dice.below(60));
}

void glide(Game& g, Instance& flonk) {
    if (flonk.flonklayer < 1) return g.destroy(flonk);
    const Speed* speed = find_code<Speed>(speeds, flonk.flonklayer);
    // A code without a row keeps the last speed, and the return below leaves its looks alone as
    // well. Red gets its speed here but keeps the void's own sprite.
    if (speed) flonk.fast = speed->pixels;
    flonk.path_speed = flonk.fast;
    if (!speed || speed->code == red) return;
    // Used without a test for null, so each code in the speeds must also have a row in the layer
    // table.
    const LayerRow& colour = *layer_row(speed->code);
    flonk.sprite = colour.sprite;
    // Set at each step, so the frame follows at once when tattered changes.
    flonk.frame = flonk.tattered == 1 ? variant::tattered : variant::electric;
    resize(flonk, colour.scale);
}

// It goes by maxshield and not by what is left, so a worn void shoots as hard as a new one. With a
// maxshield of 40 it reaches 140 and stuns with a potency of 120.
void shoot_back(Game& g, Instance& flonk) {
    shoot_at_tower(
        g, flonk,
        {.shot = Stun_Shot, .reach = 100 + flonk.maxshield, .speed = 8, .potency = 3 * flonk.maxshield});
    g.set(flonk, 0, 150);
}

constexpr Intake of_nothingness{.pool = &Layers::shield, .bonus = &Damage::shieldpop, .fate = Fate::ends};

// The parent of the three shields below. It has no step of its own, so each of them sets its own
// speed.
const Kind Unswerving_Flonk{.name = "Unswerving_Flonk",
                            .parent = &Flonk,
                            .groups = {&Normal},
                            .contacts = {{&Projectile, take_shot}},
                            .draw = draw_with_shield,
                            .dress = heed_nothing};

}  // namespace

const Kind Trojan_Flonk{.name = "Trojan_Flonk",
                        .parent = &Unswerving_Flonk,
                        .sprite = &Trojan_Flonk_Spr,
                        .create = [](Game& g, Instance& trojan) { board_up(g, trojan, 1000); },
                        .step = roll,
                        .rows = {&of_planks, &trojan_toll}};

const Kind Trojan_Blimp{.name = "Trojan_Blimp",
                        .parent = &Unswerving_Flonk,
                        .groups = {&Zudo_Class_Flonks},
                        .sprite = &Trojan_Blimp_Spr,
                        .depth = blimp_depth,
                        .create = begin_blimp,
                        .alarm = alarms({{swarming, send_swarm}, {recruiting, send_trojan}}),
                        .step = sail,
                        .rows = {&of_planks}};

// The list of alarms starts at 0, so shoot_back answers the alarm 0 that begin_void winds up.
const Kind Void_Flonk{.name = "Void_Flonk",
                      .parent = &Unswerving_Flonk,
                      .sprite = &Void_Flonk_Spr,
                      .create = begin_void,
                      .alarm = {shoot_back},
                      .step = glide,
                      .rows = {&of_nothingness}};
