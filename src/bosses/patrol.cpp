// The patrol ignores the track: for a while it flies to and fro across the field and stuns what it passes.
#include "bosses/kinds.h"
#include "enemies/attacks.h"
#include "enemies/exit.h"
#include "enemies/flyers.h"
#include "enemies/graded.h"
#include "enemies/pops.h"
#include "projectiles/kinds.h"

namespace {

// For this file alone: `turning` in motions.h is 0, so the handlers there do not fit this patrol's
// alarms.
constexpr int turning = 1, leaving = 2;  // its alarms

void cross(Game& g, Instance& patrol, double speed) {
    constexpr double across = 1200;
    // Both are set, so the leap to another height leaves no difference between the two.
    patrol.y = patrol.last_y = g.dice.between(32, 480);
    patrol.speed = speed;
    // The next turn is due when 1200 pixels are flown: after 300 frames at speed 4, after 600 at
    // speed 2.
    g.set(patrol, turning, across / speed);
}

void begin(Game& g, Instance& patrol) {
    begin_graded(g, patrol);
    patrol.x = patrol.last_x = -45;
    patrol.xscale = patrol.yscale = 1.4;
    patrol.progress = 0.7;  // its rank for the towers
    cross(g, patrol, 4);
    // Runs beside the turns and is not set again, so the patrol goes after 2400 frames wherever it
    // happens to be.
    g.set(patrol, leaving, 2400);
}

void turn(Game& g, Instance& patrol) {
    // Grows past 360 with time, which still means left and right by turns. cross sets the alarm
    // for the next one.
    patrol.direction += 180;
    cross(g, patrol, g.dice.between(2, 4) * g.bspeed);
}

void fly(Game& g, Instance& patrol) {
    hold_graded_armour(g, patrol);
    // Checked in every frame, after the armour is seen to.
    if (patrol.flonklayer < 1) g.destroy(patrol);
}

void shoot(Game& g, Instance& patrol) {
    shoot_at_tower(g, patrol, {.shot = Patrol_Flonk_Shot, .reach = 200, .speed = 12, .potency = 20});
}

void go_pop(Game& g, Instance& patrol) { pop(g, patrol); }

const Sprite Patrol_Flonk_Spr{.name = "Patrol_Flonk_Spr", .width = 32, .height = 38, .shape = Shape::disc};
const GradedRow patrol{.bigflonk = flies_free,
                       .armour = 20,
                       .cap = {.armour = {60}},
                       .look = {.sprite = Patrol_Flonk_Spr},
                       .attack = {.run = shoot, .every = 30},
                       .farewell = {.run = go_pop, .always = true}};

}  // namespace

const Kind Patrol_Flonk_Branch{.name = "Patrol_Flonk_Branch",
                               .parent = &Graded_Flonk,
                               .sprite = &Patrol_Flonk_Spr,
                               .create = begin,
                               .alarm = alarms({{turning, turn}, {leaving, end_now}}),
                               .step = fly,
                               .rows = {&patrol, &intake_of(patrol), &no_toll}};
