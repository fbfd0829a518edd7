// The lunatic and the moon god cross the field, and stop half way for one attack after the other.
#include "bosses/boss.h"
#include "bosses/henchmen.h"
#include "bosses/phased_kinds.h"
#include "career/rewards.h"
#include "core/kinds.h"
#include "enemies/attacks.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "enemies/special_kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"

namespace {

constexpr int stopping = 1, resuming = 2;  // their alarms, besides the turn

struct Lunacy {
    double enters_at, quickens;  // its first speed; what each turn adds to the later ones
    int stops;
    double stop_lasts;  // frames, divided by its speed
    int asteroids;
    double asteroid_shield;
    Event fourth_attack;
    int pulls_back = 1;  // at so many of its stops a push spares the bosses
    Event halts = nothing, goes_on = nothing;
};

struct Stops {
    int made = 0;  // in this crossing
};

// --- attacks

void asteroid_ring(Game& g, Instance& boss) {
    const Lunacy& lunacy = row_of<Lunacy>(boss);
    const double turned = g.dice.below(1);
    for (int n = 0; n < lunacy.asteroids; n++) {
        Instance& asteroid = let_fly(g, boss, Asteroid_Flonk, 30, lunacy.asteroid_shield);
        asteroid.speed = 3;
        asteroid.direction = (turned + n) * 360 / lunacy.asteroids;
    }
}

// The faster one flies, the more it stuns.
void space_balls(Game& g, Instance& boss) {
    for (int n = 0; n < 6; n++) {
        Instance& ball = g.create(Space_Ball, boss.x, boss.y);
        ball.direction = g.dice.below(360);
        ball.potency = ball.speed = g.dice.between(3, 10.5);
    }
}

void push(Game& g, Instance& boss) {
    constexpr std::uint32_t purple = 0xb040ff;
    const bool pulls_back = own<Stops>(boss).made <= row_of<Lunacy>(boss).pulls_back;
    for (Instance& flonk : g.all(Flonk)) {
        if (!flonk.route) continue;
        double there = flonk.progress + (1 - flonk.progress) / g.dice.between(5, 10);
        if (pulls_back && g.is(flonk, Bounty)) there -= (1 - there) / g.dice.between(10, 15);
        g.put_at(flonk, there);
        scatter_sparks(g, {flonk.x, flonk.y}, {.fewest = 3, .more = 8, .colour = purple, .faster = 7});
    }
}

void teleport_shots(Game& g, Instance& boss) {
    for (int n = 0; n < 4; n++)
        shoot_at_tower(g, boss, {.shot = Dimension_Teleport, .reach = 10000, .speed = 6, .potency = 300});
}

void storm_ring(Game& g, Instance& god) { shoot_all_round(g, god, 10, Storm_Strike, 6, 300); }

constexpr double escorted_after = 60;  // waves

void send_storm(Game& g, Instance& god) {
    if (g.wave <= escorted_after) return;
    Instance& blimp = let_fly(g, god, Storm_LPZ_Branch, 918, 3300);
    blimp.shell = blimp.maxshell = 600 * g.bpower;
}

void send_guard(Game& g, Instance& god) {
    if (g.wave > escorted_after) let_fly(g, god, Super_Shielded_Flonk_Branch, layer_code::BFB, 2550);
}

// --- the crossing

void enter(Game& g, Instance& boss) { enter_from_the_left(g, boss, row_of<Lunacy>(boss).enters_at, 1100); }

void turn(Game& g, Instance& boss) {
    jump_to(boss, {boss.x, g.dice.between(96, 440)});
    boss.direction = 180 - boss.direction;
    boss.speed = boss.fast;
    boss.fast += row_of<Lunacy>(boss).quickens;
    own<Stops>(boss).made = 0;
    g.set(boss, stopping, 550 / boss.speed);
}

void stop(Game& g, Instance& boss) {
    const Lunacy& lunacy = row_of<Lunacy>(boss);
    const int made = ++own<Stops>(boss).made;
    const Event attacks[] = {asteroid_ring, space_balls, push, lunacy.fourth_attack};
    boss.speed = 0;
    attacks[g.dice.whole_below(std::size(attacks))](g, boss);
    if (made == 1) lunacy.halts(g, boss);
    g.set(boss, made < lunacy.stops ? stopping : resuming, lunacy.stop_lasts / boss.fast);
}

void resume(Game& g, Instance& boss) {
    boss.speed = boss.fast;
    row_of<Lunacy>(boss).goes_on(g, boss);
    g.set(boss, turning, 650 / boss.speed);
}

void call_father(Game& g, Instance&) { give_code(g.create(Moon_Father, -192, 240), 9); }

const Sprite Lunatic_Spr = boss_sprite("Lunatic_Spr", 80), Moon_God_Spr = boss_sprite("Moon_God_Spr", 108);

Kind lunatic(const char* name, BossRow row, const Lunacy& lunacy) {
    row.code = 10101;
    row.facing = Facing::left_or_right;
    row.motion = {.sets_out = enter, .turns = turn};
    row.alarm = alarms({{stopping, stop}, {resuming, resume}});
    row.announces = {stopping};
    row.at_frames_end = sweep_lane_ends;
    return boss(name, row, {&kept(lunacy)});
}

}  // namespace

const Kind Space_Ball =
    shot("Space_Ball", &Enemy_Shot, disc(26), {.spent = Spent::stays, .stuns = {.cap = 400, .lasts = true}});

const Kind Lunatic_Flonk =
    lunatic("Lunatic_Flonk",
            {.tier = 2,
             .title = "boss_lunatic",
             .sprite = Lunatic_Spr,
             .hitpoints = 16500,
             .speed = 1.5,
             .defeat = {.decides = Defeat::any_tier,
                        .outlasted_by = &Bounty,
                        .reward = [](Game& g) { complete_mission(g.career, moon_mission, 1); }}},
            {.enters_at = 3,
             .quickens = 0.1,
             .stops = 2,
             .stop_lasts = 240,
             .asteroids = 12,
             .asteroid_shield = 210,
             .fourth_attack = teleport_shots});

const Kind Moon_God = lunatic("Moon_God",
                              {.tier = 4,
                               .title = "boss_moon_god",
                               .sprite = Moon_God_Spr,
                               .hitpoints = 70000,
                               .speed = 5.5,
                               .ends = call_father},
                              {.enters_at = 4.1,
                               .quickens = 0.05,
                               .stops = 3,
                               .stop_lasts = 270,
                               .asteroids = 18,
                               .asteroid_shield = 500,
                               .fourth_attack = storm_ring,
                               .pulls_back = 3,
                               .halts = send_storm,
                               .goes_on = send_guard});
