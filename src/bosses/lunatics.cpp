// The lunatic and the moon god cross the field, and stop half way for one attack after the other.
#include "bosses/boss.h"
#include "bosses/shared.h"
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

// Leads two bosses across the field by one routine, with their differences held in a Lunacy row.
// When the stopping alarm rings, stop counts the halt, picks an attack by chance and sets either
// the same alarm again or resuming, which sends the boss on. The count in Stops lasts for one
// crossing: turn clears it, stop raises it and push reads it. So it must be raised before the
// attack is called.
constexpr int resuming = 2;  // their alarm, besides those of the crossing

struct Lunacy {
    double enters_at, quickens;  // its first speed; what each turn adds to the later ones
    int stops;
    double stop_lasts;  // frames, divided by its speed
    Wreath asteroids;
    // Has no default and must be given, since stop calls it for one draw in four.
    Event fourth_attack;
    int pulls_back = 1;  // at so many of its stops a push spares the bosses
    // Defaults that do nothing, so stop and resume can call them without asking whether a row has
    // set them.
    Event halts = nothing, goes_on = nothing;
};

struct Stops {
    int made = 0;  // in this crossing
};

// --- attacks

void asteroid_ring(Game& g, Instance& boss) {
    let_fly_all_round(g, boss, Asteroid_Flonk, row_of<Lunacy>(boss).asteroids);
}

// The faster one flies, the more it stuns.
void space_balls(Game& g, Instance& boss) {
    for (int n = 0; n < 6; n++) {
        Instance& ball = g.create(Space_Ball, boss.x, boss.y);
        ball.direction = g.dice.below(360);
        // One draw serves both: a ball that flies at 8 also has a potency of 8.
        ball.potency = ball.speed = g.dice.between(3, 10.5);
    }
}

void push(Game& g, Instance& boss) {
    // made already counts the present stop. The lunatic, with 1, spares bosses at its first stop
    // and not at its second; the moon god has 3 of 3 and spares them at every one.
    const bool pulls_back = own<Stops>(boss).made <= row_of<Lunacy>(boss).pulls_back;
    push_flonks(g, {.one_in = 5, .or_more = 5, .colour = 0xb040ff, .spares_bosses = pulls_back});
}

void teleport_shots(Game& g, Instance& boss) {
    for (int n = 0; n < 4; n++)
        shoot_at_tower(g, boss, {.shot = Dimension_Teleport, .reach = 10000, .speed = 6, .potency = 300});
}

void storm_ring(Game& g, Instance& god) { shoot_all_round(g, god, 10, Storm_Strike, 6, 300); }

constexpr double escorted_after = 60;  // waves

void send_storm(Game& g, Instance& god) {
    // The same limit as in send_guard: at wave 60 nothing comes, from 61 on both do.
    if (g.wave <= escorted_after) return;
    Instance& blimp = let_fly(g, god, Storm_LPZ_Branch, layer_code::storm_LPZ, 3300);
    // Both are set, so the shell starts full: 600 at a bpower of 1, 900 at 1.5.
    blimp.shell = blimp.maxshell = 600 * g.bpower;
}

void send_guard(Game& g, Instance& god) {
    if (g.wave > escorted_after) let_fly(g, god, Super_Shielded_Flonk_Branch, layer_code::BFB, 2550);
}

// --- the crossing

void enter(Game& g, Instance& boss) { enter_without_stop(g, boss, row_of<Lunacy>(boss).enters_at); }

void turn(Game& g, Instance& boss) {
    turn_for_a_stop(g, boss, row_of<Lunacy>(boss).quickens, {.top = 96, .span = 344});
    // Cleared at the turn and not at a stop, as the count has to last through all stops of a
    // crossing.
    own<Stops>(boss).made = 0;
}

void stop(Game& g, Instance& boss) {
    const Lunacy& lunacy = row_of<Lunacy>(boss);
    // Raised first, so the first stop reads 1 here and in push.
    const int made = ++own<Stops>(boss).made;
    const Event attacks[] = {asteroid_ring, space_balls, push, lunacy.fourth_attack};
    boss.speed = 0;
    // Each of the four is as likely as the others, and the same one may come twice running.
    attacks[g.dice.whole_below(std::size(attacks))](g, boss);
    // Only at the first stop, so the moon god sends its storm once in a crossing and not three
    // times.
    if (made == 1) lunacy.halts(g, boss);
    // With 2 stops the first sets stopping again and the second sets resuming. The boss stands
    // still between them, as speed stays 0. A stop of 240 lasts 160 frames at a fast of 1.5.
    g.set(boss, made < lunacy.stops ? stopping : resuming, lunacy.stop_lasts / boss.fast);
}

void resume(Game& g, Instance& boss) {
    leave_stop(g, boss);
    // Comes after leave_stop, so the guard of the moon god is sent once the boss has left its
    // stop.
    row_of<Lunacy>(boss).goes_on(g, boss);
}

// The father starts at x -192, outside the left edge, and is made when the moon god ends.
void call_father(Game& g, Instance&) { give_code(g.create(Moon_Father, -192, 240), 9); }

const Sprite Lunatic_Spr = boss_sprite("Lunatic_Spr", 80), Moon_God_Spr = boss_sprite("Moon_God_Spr", 108);

// Code, facing, motion, alarms, announcements and the event at the frame's end are set here for
// both, over anything in the row. The lunacy is a temporary of the caller, so it goes through
// kept.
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

// Two stops of 240 make 480 frames of standing in each crossing at a fast of 1; the moon god's
// three of 270 make 810.
const Kind Lunatic_Flonk =
    lunatic("Lunatic_Flonk",
            {.tier = 2,
             .title = "boss_lunatic",
             .sprite = Lunatic_Spr,
             .hitpoints = 16500,
             .speed = 1.5,
             .defeat = {.decides = Defeat::any_tier,
                        .reward = [](Game& g) { complete_mission(g.career, moon_mission, 1); }}},
            {.enters_at = 3,
             .quickens = 0.1,
             .stops = 2,
             .stop_lasts = 240,
             .asteroids = {.number = 12, .code = 30, .shield = 210, .speed = 3},
             .fourth_attack = teleport_shots});

// Has no defeat in its row; its end calls the father instead.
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
                               .asteroids = {.number = 18, .code = 30, .shield = 500, .speed = 3},
                               .fourth_attack = storm_ring,
                               .pulls_back = 3,
                               .halts = send_storm,
                               .goes_on = send_guard});
