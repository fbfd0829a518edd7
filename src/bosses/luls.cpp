// The LUL bosses lap the track and laugh the player's lives away: it is a race between them and the towers.
#include "bosses/boss.h"
#include "core/intruders.h"
#include "core/kinds.h"
#include "core/marks.h"
#include "core/sender.h"
#include "enemies/layers.h"

namespace {

// Ten lives a second, and it may heal by so much with each.
template <int heals>
void drain(Game& g, Instance& boss) {
    // Once the game is lost nothing more is taken, blamed or healed.
    if (g.outcome == Outcome::lost) return;
    // A dmgreduction of 2 makes each bite half a life. The same amount goes to blame, so that the
    // record agrees with the loss.
    g.life -= 1 / g.dmgreduction;
    blame(g, boss, 1 / g.dmgreduction);
    // With a heals of 0 this changes nothing, so draining<0> takes lives without mending the boss.
    if (boss.hitpoints < boss.maxpoints) boss.hitpoints += heals;
    // Rolled apart from the roll below, so a single drain may bring both, one of them or neither.
    if (g.dice.one_in(2)) take_lives_afar(g, 0, 1);
    if (g.dice.one_in(3)) show_lost_life(g, boss);
}

// One timer for each amount of healing: draining<3> runs drain<3>. It first runs after 2 frames
// and then every 3.
template <int heals>
constexpr Timer draining{.run = drain<heals>, .first = 2, .every = 3, .announced = false};

// Called once a frame, it takes about 50 frames to bring fast from 2 down to 1. At the floor it
// stops, so a boss does not come to a halt.
void slow_down(Instance& boss, double floor) {
    if (boss.fast > floor) boss.fast -= 0.02;
}
void tire(Game&, Instance& boss) { slow_down(boss, 1); }
// The higher floor keeps the god at about one and a half times the pace that the others sink to.
void tire_a_little(Game&, Instance& god) { slow_down(god, 1.5); }

void tire_and_crack(Game& g, Instance& blimp) {
    const double left = blimp.hitpoints / blimp.maxpoints;
    // Each comparison counts as 0 or 1, so the sum is the frame: 0.9 of the health gives 0, 0.5
    // gives 1 and 0.2 gives 2. The sprite therefore needs three frames.
    blimp.frame = (left <= 2. / 3) + (left <= 1. / 3);
    // A row with its own frame event does not get tire from lul, so it is called here.
    tire(g, blimp);
}

// The push wears off through tire: at a bspeed of 1 it is gone after about 50 frames, long before
// the next jolt 600 frames on.
void jolt(Game& g, Instance& boss) { boss.fast += g.bspeed; }

// The hecklers are built by lul as well and drain at the same rate as their master.
void send_hecklers(Game& g, Instance&) { bring(g, Emoji_Flonk, layer_code::ZUDO); }

void stun_all(Game& g, Instance&) {
    // Added to what is left of an earlier stun, so laps in quick succession lengthen it.
    for (Instance& tower : g.all(Varada)) tower.stun += 200;
}

const Sprite Terrible_1_Spr = boss_sprite("Terrible_1_Spr", 60),
             Terrible_2_Spr = boss_sprite("Terrible_2_Spr", 66),
             Terrible_3_Spr = boss_sprite("Terrible_3_Spr", 72),
             Terrible_4_Spr = boss_sprite("Terrible_4_Spr", 82), Jumbo_Emoji = boss_sprite("Jumbo_Emoji", 72),
             Emoji_Flonk_Spr = boss_sprite("Emoji_Flonk_Spr", 46),
             HTA_Terrible_Spr = boss_sprite("HTA_Terrible_Spr", 36);
// Written out because its width and height differ, while boss_sprite is given a single size.
const Sprite DDT_Terrible_Spr{.name = "DDT_Terrible_Spr", .width = 84, .height = 44, .frames = 3};

// Family, motion and at_exit are overwritten whatever the row says. Only the frame event is kept
// if there is one, and such an event has to slow the boss down itself.
Kind lul(const char* name, BossRow row) {
    row.family = Boss::lol;
    row.motion = lapping;
    row.at_exit = AtExit::laps;
    if (!row.every_frame) row.every_frame = tire;
    return boss(name, row);
}

// The waves differ from row to row, and unless may be left out. Only Terrible_4 passes one.
constexpr Defeat last_laugh(double rush_wave, bool (*unless)(const Game&) = nullptr) {
    return {.decides = Defeat::any_tier, .unless = unless, .rush_wave = rush_wave};
}

}  // namespace

const Kind Terrible_1 = lul("Terrible_1", {.tier = 1,
                                           .title = "boss_terrible_1",
                                           .sprite = Terrible_1_Spr,
                                           .hitpoints = 600,
                                           .dmgpower = 100,
                                           .timers = {draining<0>},
                                           .defeat = last_laugh(36)});

// draining<3> heals 3 hit points every 3 frames, so the towers must do more than 1 a frame before
// its health sinks at all.
const Kind Terrible_2 = lul("Terrible_2", {.tier = 2,
                                           .title = "boss_terrible_2",
                                           .sprite = Terrible_2_Spr,
                                           .hitpoints = 900,
                                           .dmgpower = 100,
                                           .timers = {draining<3>},
                                           .defeat = last_laugh(40)});

const Kind Terrible_3 = lul("Terrible_3", {.tier = 3,
                                           .title = "boss_terrible_3",
                                           .sprite = Terrible_3_Spr,
                                           .hitpoints = 900,
                                           .dmgpower = 100,
                                           .timers = {draining<3>},
                                           .defeat = last_laugh(40)});

// Its healing is a third of that of the two before it: 1 every 3 frames, or 200 between two jolts.
const Kind Terrible_4 = lul("Terrible_4", {.tier = 4,
                                           .title = "boss_terrible_4",
                                           .sprite = Terrible_4_Spr,
                                           .hitpoints = 6000,
                                           .dmgpower = 100,
                                           .speed = 0.5,
                                           .timers = {draining<1>, {.run = jolt, .first = 600, .every = 600}},
                                           .defeat = last_laugh(50, in_last_rush)});

// Brings hecklers from frame 600 on, a little sooner each time, and stuns the towers whenever it
// has lapped. Its own frame event keeps the higher floor of 1.5.
const Kind Emoji_God =
    lul("Emoji_God",
        {.tier = 5,
         .title = "boss_emoji_god",
         .sprite = Jumbo_Emoji,
         .scale = 1.5,
         .hitpoints = 15000,
         .dmgpower = 100,
         .speed = 2.5,
         .dearer = 30,
         .timers = {draining<1>, {.run = send_hecklers, .first = 600, .every = 1500, .quickens = 0.03}},
         .every_frame = tire_a_little,
         .lapped = stun_all,
         .defeat = last_laugh(45)});

// Without tier, title or defeat its death decides nothing, yet each one on the field drains as
// fast as a boss.
const Kind Emoji_Flonk = lul(
    "Emoji_Flonk", {.sprite = Emoji_Flonk_Spr, .hitpoints = 600, .dmgpower = 100, .timers = {draining<0>}});

// These two drain nothing, but few shots hurt them.
const Kind DDT_Terrible = lul("DDT_Terrible", {.sprite = DDT_Terrible_Spr,
                                               .facing = Facing::ahead,
                                               .hitpoints = 300,
                                               .dmgpower = 9,
                                               .speed = 1.8,
                                               .tough = false,
                                               .hide = {.lead = true, .camo = true},
                                               .dearer = 6,
                                               .every_frame = tire_and_crack});

// Names no frame event, so it gets the plain tire from lul, where the blimp above also shows its
// cracks.
const Kind HTA_Terrible = lul("HTA_Terrible", {.sprite = HTA_Terrible_Spr,
                                               .scale = 2,
                                               .facing = Facing::ahead,
                                               .hitpoints = 300,
                                               .dmgpower = 40,
                                               .speed = 1.2,
                                               .tough = false,
                                               .hide = {.pierce = 20},
                                               .dearer = 20});
