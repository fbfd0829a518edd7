// The bullies lap the track, and run the faster the more they are hit. The higher tiers hit back.
#include "bosses/boss.h"
#include "career/rewards.h"
#include "core/kinds.h"
#include "enemies/attacks.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"

#include <algorithm>

namespace {

struct Retort {  // the chances in each frame of contact
    double shot = 0, circle = 0;
};

// `angry` is a multiple of the run's `bspeed`, and has to be above 1, because draw_bully divides
// by what it exceeds 1 by.
struct Temper {
    double angry;  // the speed to which hits drive it
    Retort to_shots = {}, to_spikes = {};
    const Kind* shot = &Stun_Shot;
    double reach = 150;
};

void retort(Game& g, Instance& bully, bool spikes) {
    const Temper& temper = row_of<Temper>(bully);
    const Retort& chances = spikes ? temper.to_spikes : temper.to_shots;
    // A chance of 0 for the shot rules out the circle as well, whatever its own chance is.
    if (chances.shot == 0) return;
    // One roll decides both. With chances of 0.1 and 0.01, a roll of 0.05 brings only the shot and
    // one of 0.005 brings shot and circle. So a circle with the smaller chance does not come
    // without a shot.
    const double anger = g.dice.below(1);
    if (anger < chances.shot)
        shoot_at_tower(g, bully, {.shot = *temper.shot, .reach = temper.reach, .speed = 8, .potency = 4});
    if (anger < chances.circle) g.create(Rage_Circle, bully.x, bully.y);
}

void flare_up(Game& g, Instance& bully, bool spikes) {
    // Each frame of contact closes a tenth of the gap to the angry speed, so the first hits count
    // most. With `bspeed` 1 and `angry` 4, a bully at 1 goes to 1.3, then to 1.57, and draws near
    // 4 without passing it.
    bully.fast += (row_of<Temper>(bully).angry * g.bspeed - bully.fast) / 10;
    retort(g, bully, spikes);
}

void cool_off(Game& g, Instance& bully) {
    // Works against flare_up at a steady pace: from 4 back to 1 takes about 150 frames without a
    // hit.
    if (bully.fast > g.bspeed) bully.fast -= 0.02;
}

const Sprite Bully_Steam{.name = "Bully_Steam", .width = 110, .height = 110, .shape = Shape::none};

// It steams as much as it is angry.
void draw_bully(const Game& g, const Instance& bully, Canvas& canvas) {
    // 0 at the speed of the run, 1 at the angry speed: with `bspeed` 1, `angry` 4 and `fast` 2.5
    // it is 1.5 / 3 = 0.5. The clamp covers a bully that is slower than the run.
    const double anger =
        std::clamp((bully.fast / g.bspeed - 1) / (row_of<Temper>(bully).angry - 1), 0.0, 1.0);
    const double size = bully.yscale * bully.sprite->height / 80 * (1 + 0.06 * std::sin(g.frame));
    // The steam is drawn before the body and so lies behind it. It is opaque from an anger of 0.5
    // on.
    if (anger > 0.05)
        canvas.sprite(Bully_Steam, canvas.place(bully),
                      {.xscale = size, .yscale = size, .alpha = std::min(1.0, 2 * anger)});
    draw_boss(g, bully, canvas);
}

// Fills in what the whole family shares on its own copy of the row. The temper goes along as a
// second row of the kind, which is where row_of<Temper> finds it in the hooks above.
Kind bully(const char* name, BossRow row, const Temper& temper) {
    row.family = Boss::bully;
    row.hide.glue = Hide::adds;
    row.motion = lapping;
    row.at_exit = AtExit::laps;
    // `struck` decides for all three hooks: a row that leaves it out gets these, even over an
    // `every_frame` or `draw` of its own. A row that brings its own `struck` has to bring the
    // other two as well if it wants them.
    if (!row.struck) row.struck = flare_up, row.every_frame = cool_off, row.draw = draw_bully;
    return boss(name, row, {&kept(temper)});
}

// --- the god of rage drives every flonk of the run on. The speed at which it dies stays.

void enrage_all(Game& g, Instance& god, bool spikes) {
    // Spikes enrage more than three times as fast: from a `bspeed` of 1, one frame adds 2 / 30,
    // about 0.067, against 0.02 for shots.
    const double furious = row_of<Temper>(god).angry, inertia = spikes ? 30 : 100;
    g.bspeed += (furious - g.bspeed) / inertia;
    // Uses the `bspeed` that was just raised. As the run nears 3, the god's own goal nears 3 * 3 =
    // 9.
    god.fast += (furious * g.bspeed - god.fast) / inertia;
    retort(g, god, spikes);
}

void calm_all(Game& g, Instance& god) {
    // This goes down to 1 whatever the speed was before the god came, so a run that was faster
    // loses that too.
    if (g.bspeed > 1) g.bspeed -= 0.04;
    if (god.fast > g.bspeed) god.fast -= 0.04;
}

const Sprite Rage_Effect{
    .name = "Rage_Effect", .width = 1024, .height = 576, .shape = Shape::none, .origin_x = 0, .origin_y = 0};

void draw_god(const Game& g, const Instance& god, Canvas& canvas) {
    draw_bully(g, god, canvas);
    // Covers the screen over everything drawn so far, faint at first and opaque once `bspeed`
    // reaches 2.
    if (g.bspeed > 1) canvas.sprite(Rage_Effect, {0, 0}, {.alpha = std::min(1.0, g.bspeed - 1)});
}

// --- the secret one breaks the rules of the game

void take_everything(Game& g, Instance&) { g.life = g.money = 1; }

// Caps life and money in each frame, so whatever is earned in between is gone by the next. It only
// lowers them: a life of 0 stays 0, while take_everything sets both to 1 even from below.
void glitch(Game& g, Instance&) {
    g.life = std::min(g.life, 1.0);
    g.money = std::min(g.money, 1.0);
    mislead(g);
}

void misplace_towers(Game& g, Instance&) {
    // Each tower rolls for itself in each frame, so one jumps every 60 frames on average.
    for (Instance& tower : g.all(Varada))
        if (g.dice.one_in(60)) jump_to(tower, {g.dice.between(96, 832), g.dice.between(32, 448)});
}

// A BossRow holds its sprite by reference, so these have to live as long as the kinds that use
// them.
const Sprite Big_Bully_Spr = boss_sprite("Big_Bully_Spr", 72),
             Pink_Bully_Spr = boss_sprite("Pink_Bully_Spr", 76),
             Big_Rage_Spr = boss_sprite("Big_Rage_Spr", 82),
             Bully_Rage_Spr = boss_sprite("Bully_Rage_Spr", 90),
             Rage_God_Spr = boss_sprite("Rage_God_Spr", 70), Quib_Spr = boss_sprite("Quib_Spr", 72);
// One frame for each of the four cronies, which pick theirs by the first number given to crony().
const Sprite Bully_Flonk_Layers{
    .name = "Bully_Flonk_Layers", .width = 56, .height = 56, .shape = Shape::disc, .frames = 4};

// With no title and tier 0 a crony is a henchman: it has no entrance, ends in a mere burst, and
// shows its gauge only once it is hurt.
BossRow crony(double frame, double hitpoints, double dmgpower, Dies dies = Dies::below_one) {
    return {.sprite = Bully_Flonk_Layers,
            .frame = frame,
            .hitpoints = hitpoints,
            .dmgpower = dmgpower,
            .hide = {.dies = dies}};
}

// For two kinds that differ in nothing but their defeat.
BossRow raging(const Defeat& defeat) {
    return {.tier = 3,
            .title = "boss_big_rage",
            .sprite = Big_Rage_Spr,
            .hitpoints = 5000,
            .dmgpower = 4,
            .defeat = defeat};
}
// Only the chance of a shot is given, so the circle stays at 0.
constexpr Temper short_fuse{.angry = 4, .to_shots = {0.1}, .to_spikes = {0.1}, .reach = 120};

}  // namespace

const Kind Big_Bully_Flonk = bully("Big_Bully_Flonk",
                                   {.tier = 1,
                                    .title = "boss_big_bully",
                                    .sprite = Big_Bully_Spr,
                                    .hitpoints = 3000,
                                    .dmgpower = 4,
                                    .hide = {.dies = Dies::at_zero},
                                    .defeat = {.decides = Defeat::any_tier, .rush_wave = 36}},
                                   {.angry = 4});

const Kind Big_Bully_Flonk_Red = bully("Big_Bully_Flonk_Red", crony(0, 500, 0), {.angry = 2});
const Kind Big_Bully_Flonk_Blue =
    bully("Big_Bully_Flonk_Blue", crony(1, 1000, 1, Dies::at_zero), {.angry = 2.2});
const Kind Big_Bully_Flonk_Green = bully("Big_Bully_Flonk_Green", crony(2, 1500, 2), {.angry = 2.4});
const Kind Big_Bully_Flonk_Yellow = bully("Big_Bully_Flonk_Yellow", crony(3, 2000, 3), {.angry = 3.6});

const Kind Big_Bully_Flonk_Pink = bully("Big_Bully_Flonk_Pink",
                                        {.tier = 2,
                                         .title = "boss_pink_bully",
                                         .sprite = Pink_Bully_Spr,
                                         .hitpoints = 3000,
                                         .dmgpower = 4,
                                         .defeat = {.decides = Defeat::any_tier, .rush_wave = 40}},
                                        {.angry = 4});

const Kind Big_Rage_Flonk =
    bully("Big_Rage_Flonk", raging({.decides = Defeat::any_tier, .rush_wave = 40}), short_fuse);
// The same body and temper as Big_Rage_Flonk, with a defeat left at its defaults.
const Kind Big_No_Win = bully("Big_No_Win", raging({}), short_fuse);

// The chances are written with a decimal point because 50 / 80 in whole numbers would be 0. In
// contact with spikes it shoots in 0.625 of the frames.
const Kind Big_Bully_Rage =
    bully("Big_Bully_Rage",
          {.tier = 4,
           .title = "boss_bully_rage",
           .sprite = Bully_Rage_Spr,
           .hitpoints = 8000,
           .dmgpower = 9,
           .defeat = {.decides = Defeat::any_tier, .unless = in_last_rush, .rush_wave = 45}},
          {.angry = 5.5, .to_shots = {0.1, 0.01}, .to_spikes = {50.0 / 80, 1.0 / 80}});

// Brings all three hooks itself, so bully() leaves them alone. Its hooks still read the Temper,
// here with a shot and an `angry` of its own.
const Kind Rage_God =
    bully("Rage_God",
          {.tier = 5,
           .title = "boss_rage_god",
           .sprite = Rage_God_Spr,
           .scale = 1.5,
           .hitpoints = 20000,
           .dmgpower = 20,
           .dearer = 10,
           .every_frame = calm_all,
           .struck = enrage_all,
           .draw = draw_god,
           .defeat = {.decides = Defeat::any_tier, .rush_wave = 45}},
          {.angry = 3, .to_shots = {0.1, 0.01}, .to_spikes = {0.1, 0.01}, .shot = &Fire_Finger});

// Made by boss() and not by bully(), so it has to name family, glue, motion and exit itself. It
// carries no Temper, which flare_up and draw_bully would need.
const Kind Quib_Flonk =
    boss("Quib_Flonk",
         {.family = Boss::bully,
          .tier = 1,
          .title = "boss_quib",
          .sprite = Quib_Spr,
          .hitpoints = 13337,
          .dmgpower = 999999,
          .speed = 0.1337,
          .hide = {.glue = Hide::adds},
          .motion = lapping,
          .at_exit = AtExit::laps,
          .born = take_everything,
          .every_frame = glitch,
          .at_frames_end = misplace_towers,
          .groups = {&Misleader},
          .defeat = {.decides = Defeat::any_tier, .reward = [](Game& g) { pay_for_secret(g.career); }}});
