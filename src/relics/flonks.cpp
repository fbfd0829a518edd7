// The blimps of older days. They follow signposts, and count what hits them by fixed amounts.
// No wave sends them; they stay for rooms that have signposts.
#include "core/game.h"
#include "core/kinds.h"
#include "core/routines.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "projectiles/kinds.h"
#include "relics/kinds.h"

namespace {

const Sprite Old_HTA_Spr{.name = "Old_HTA_Spr", .width = 46, .height = 46, .shape = Shape::disc};

void take_whole_hits(Game&, Instance& blimp, Instance& shot) {
    if (whole_up_to(shot.LP, 10)) blimp.shield -= shot.LP;
}

void feel_fire(Game&, Instance& blimp, Instance& ring) {
    if (ring.LP == 2) blimp.shield -= 1;
}

// A shot gives nine of its pierce to get in, and nine more to get out again.
void wear_out_shot(Game& g, Instance& blimp, Instance& shot) {
    shot.PP -= 9;
    if (shot.PP > 0 && whole_up_to(shot.LP, 6)) blimp.shield -= shot.LP;
    shot.PP -= 9;
    if (shot.PP < 1) g.destroy(shot);
}

void begin(Game& g, Instance& blimp) {
    blimp.shield = 60 * g.bpower;
    blimp.fast = 2;
}

void pay(Game& g, Instance&) { g.gain_XP(59); }

void hold_out(Game& g, Instance& blimp) {
    blimp.angle = blimp.direction;
    if (blimp.shield >= 1) return;
    g.change(blimp, HTA_Branch);  // its successor takes over on the lane
    blimp.flonklayer = blimp.flonkmaxlayer = layer_code::HTA;
}

}  // namespace

const Kind Zudo_Class{.name = "Zudo_Class",
                      .parent = &Marker_Flonk,
                      .groups = {&Normal},
                      .destroy = nothing,
                      .contacts = {{&Projectile, take_whole_hits}, {&RoF, feel_fire}}};

const Kind HTA{.name = "HTA",
               .parent = &Marker_Flonk,
               .groups = {&Normal},
               .sprite = &Old_HTA_Spr,
               .create = begin,
               .destroy = pay,
               .step = hold_out,
               .contacts = {{&Projectile, wear_out_shot}}};
