// The mighty ZUDOs crawl along the track and send blimp after blimp. One arrival is the end of any run.
#include "bosses/boss.h"
#include "core/kinds.h"
#include "enemies/attacks.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "projectiles/kinds.h"

namespace {

using layer_code::mini, layer_code::ZUDO;

// Hands back a reference so that a caller can go on equipping the blimp, as send_shielded does
// with its shield. The blimp begins at the place of `from`, whether that is a spawn or the boss
// itself.
Instance& launch(Game& g, const Instance& from, const Kind& kind, double code, double shell) {
    Instance& blimp = g.create(kind, from.x, from.y);
    give_code(blimp, code);
    // Both are set together, so the blimp starts with a full shell.
    blimp.shell = blimp.maxshell = shell;
    return blimp;
}

// One blimp for each FlonkSpawn: three spawns give three minis at once. Where the boss stands
// plays no part, hence the unnamed parameter.
void send_minis(Game& g, Instance&) {
    for (const Instance& spawn : g.all(FlonkSpawn)) launch(g, spawn, Mini_Zudo_Branch, mini, 75);
}

void send_zudos(Game& g, Instance&) {
    for (const Instance& spawn : g.all(FlonkSpawn)) launch(g, spawn, Zudo_Branch, ZUDO, 300);
}

// Unlike the two above, this one starts at the boss. The shield comes on top of the 75 of shell
// and scales with g.bpower: at 1.5 it is 150.
void send_shielded(Game& g, const Instance& boss, const Kind& wrapper) {
    Instance& it = launch(g, boss, wrapper, mini, 75);
    it.shield = it.maxshield = 100 * g.bpower;
}

// May yield null, so whoever wants to change the fist has to test the pointer first, as
// send_zudos_and_fists does.
Instance* punch(Game& g, Instance& from, double speed, double potency) {
    return shoot_at_tower(g, from, {.shot = Fire_Fist, .reach = 150, .speed = speed, .potency = potency});
}

void shield_and_jab(Game& g, Instance& boss) {
    send_shielded(g, boss, Shielded_Flonk_Branch);
    punch(g, boss, 1.5, 2);
}

void shield_and_smash(Game& g, Instance& boss) {
    send_shielded(g, boss, Super_Shielded_Flonk_Branch);
    punch(g, boss, 7.5, 15);
}

// The fists start from the spawns, one tried at each, and not from the boss.
void send_zudos_and_fists(Game& g, Instance& boss) {
    send_zudos(g, boss);
    for (Instance& spawn : g.all(FlonkSpawn))
        if (Instance* fist = punch(g, spawn, 1.5, 5)) fist->xscale = fist->yscale = 1.5;
}

// The row comes by value, so each table below may be a temporary. What is set here overrides the
// same field in a table: a `quickens` written there would be lost.
Kind mighty(const char* name, BossRow row) {
    row.family = Boss::mzudo;
    row.facing = Facing::ahead;
    row.speed = 0.06;
    row.hide = hull;
    row.motion = on_lane;
    row.at_exit = AtExit::laps;
    for (Timer& timer : row.timers) timer.quickens = 0.01;
    row.born = [](Game&, Instance& it) { it.frame_speed = 1; };
    return boss(name, row);
}

// Length is a double, so the division keeps its fraction. The lengths in use are multiples of nine
// and give whole heights: 153 gives 85, 189 gives 105.
Sprite airship(const char* name, double length) {
    return {.name = name, .width = length, .height = length * 5 / 9, .frames = 4};
}
// Objects at this level are built from top to bottom within a file, so the sprites stand above the
// kinds made from them.
const Sprite Mighty_Zudo_Spr = airship("Mighty_Zudo_Spr", 153),
             Mightier_Zudo_Spr = airship("Mightier_Zudo_Spr", 162);
const Sprite Mighty_Fist_Spr = airship("Mighty_Fist_Spr", 171);
const Sprite Mightiest_Zudo_Spr = airship("Mightiest_Zudo_Spr", 189);

}  // namespace

const Kind Mighty_Zudo = mighty("Mighty_Zudo", {.tier = 1,
                                                .title = "boss_mighty_zudo",
                                                .sprite = Mighty_Zudo_Spr,
                                                .hitpoints = 27000,
                                                .dmgpower = 40000,
                                                .timers = {{send_minis, 300, 360}},
                                                .defeat = {.decides = Defeat::any_tier, .rush_wave = 36}});

// The second timer starts at 9000, so the minis have the field to themselves for a long while
// before the first ZUDOs join them.
const Kind Mighty_Zudo_2 =
    mighty("Mighty_Zudo_2", {.tier = 2,
                             .title = "boss_mighty_zudo_2",
                             .sprite = Mightier_Zudo_Spr,
                             .hitpoints = 54000,
                             .dmgpower = 75000,
                             .timers = {{send_minis, 300, 360}, {send_zudos, 9000, 1800}},
                             .spawnspeed = 1.5,
                             .defeat = {.decides = Defeat::any_tier, .rush_wave = 40}});

const Kind Mighty_Fist =
    mighty("Mighty_Fist", {.tier = 3,
                           .title = "boss_mighty_fist",
                           .sprite = Mighty_Fist_Spr,
                           .hitpoints = 69000,
                           .dmgpower = 99999,
                           .timers = {{shield_and_jab, 300, 360}, {send_zudos, 7500, 1800}},
                           .spawnspeed = 1.5,
                           .defeat = {.decides = Defeat::any_tier, .rush_wave = 40}});

const Kind Mightiest_Zudo = mighty(
    "Mightiest_Zudo", {.tier = 4,
                       .title = "boss_mightiest_zudo",
                       .sprite = Mightiest_Zudo_Spr,
                       .hitpoints = 77500,
                       .dmgpower = 99999,
                       .timers = {{shield_and_smash, 300, 330}, {send_zudos_and_fists, 6000, 1600}},
                       .spawnspeed = 1.5,
                       .defeat = {.decides = Defeat::any_tier, .unless = in_last_rush, .rush_wave = 45}});
