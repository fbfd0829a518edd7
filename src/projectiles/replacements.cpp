// Clouds that turn enemies into paper, gold or diamond: one layer, and for gold and diamond a reward.
#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/lanes.h"
#include "core/status.h"
#include "enemies/damage.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/pops.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

namespace {

// --- what comes out

constexpr double pace = 1.5;

// `walk` ends whatever has less than one layer, so the layer has to be set before the first step.
void begin(Game& g, Instance& flonk) {
    scr_Flonk_Paths(g, flonk);
    flonk.flonklayer = flonk.flonkmaxlayer = 1;
    flonk.normal = 1;
}

void walk(Game& g, Instance& flonk, double speed) {
    // Distraction is asked first, so an enemy that is both distracted and stunned walks back at -3
    // instead of standing still.
    flonk.path_speed = flonk.distraction == 1 ? -3 : flonk.stun == 1 ? 0 : speed;
    // A layer lost in some other way than through `pop` ends the enemy here, without the burst and
    // without the reward.
    if (flonk.flonklayer < 1) g.destroy(flonk);
}
void keep_pace(Game& g, Instance& flonk) { walk(g, flonk, pace * g.bspeed); }
void take_its_time(Game& g, Instance& flonk) { walk(g, flonk, pace); }

// The blow is ignored: one hit of whatever strength finishes it. The reward is fixed per kind when
// the template is filled in.
template <int money>
void pop(Game& g, Instance& flonk, Instance&, const Blow&) {
    constexpr double unpaid_challenge = 101;
    pop_at(g, {flonk.x, flonk.y});
    g.destroy(flonk);
    if (g.challenge != unpaid_challenge) g.money += money;
}

// A kind keeps pointers to its sprite and rows. That is why the sprites are objects of this
// namespace and the intake goes through `kept` instead of being a temporary.
Kind replacement(const char* name, const Sprite& sprite, Event step, Hurting pops) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal},
            .sprite = &sprite,
            .create = begin,
            .alarm = alarms({{timer::stun, wake}, {timer::distraction, turn_back}}),
            .step = step,
            .contacts = {{&Projectile, take_shot}},
            .rows = {&kept(Intake{.own = pops})}};
}

Sprite figure(const char* name) { return {.name = name, .width = 30, .height = 36, .shape = Shape::disc}; }
const Sprite Paper_Flonk_spr = figure("Paper_Flonk_spr");
const Sprite Golden_Flonk_Spr = figure("Golden_Flonk_Spr");
const Sprite Diamond_Flonk_spr = figure("Diamond_Flonk_spr");

// --- the clouds: each enemy that they turn costs them one pierce

void turn(Game& g, Instance& cloud, Instance& flonk, const Kind& into) {
    g.destroy(flonk);  // what it holds to the last still comes out
    // `create` runs `begin`, which deals with paths itself, so the old path is put in afterwards.
    // The route is looked up from that path and must follow it.
    Instance& it = g.create(into, flonk.x, flonk.y);
    it.path = flonk.path;
    it.move = lane_route(g, it.path);
    if (it.move) g.follow(it, *it.move, 0);
    // The new enemy takes over the old one's progress once it has its route; before `follow` there
    // would be no lane for that number to refer to.
    g.put_at(it, flonk.progress);
    // `touch` tests the pierce right after this. A cloud with 3 pierce ends at its third turned
    // enemy, while enemies that it passes over cost nothing.
    cloud.PP -= 1;
}

const Kind* const soft[]{&Normal_Flonk_Branch, &Regrow_Flonk_Branch, &Lead_Flonk_Branch, &Camo_Flonk_Branch,
                         &Camo_Lead_Flonk_Branch};
// Only the diamond cloud uses this list.
const Kind* const hard[]{&Static_Flonk_Branch,    &Super_Shielded_Flonk_Branch,
                         &Ceramic_Flonk_Branch,   &Ceramic_Lag_Branch,
                         &Brick_Flonk_Branch,     &Brick_Lag_Branch,
                         &Stuffed_Flonk_Branch,   &Ninja_Flonk_Branch,
                         &Robo_Flonk_Branch,      &Barrier_Flonk_Branch,
                         &Spectrum_Flonk_Branch,  &Comet_Flonk_Branch,
                         &Satellite_Flonk_Branch, &Block_Branch,
                         &Floaty_Branch};

template <const Kind& into>
void turn_soft(Game& g, Instance& cloud, Instance& flonk) {
    // A hidden flonk is turned only by a cloud with `camopop`. Lead needs no such leave: `leadpop`
    // is not asked.
    if (one_of(flonk, soft) && (flonk.camo != 1 || cloud.camopop == 1)) turn(g, cloud, flonk, into);
}

void turn_nearly_all(Game& g, Instance& cloud, Instance& flonk) {
    // A shield around a blimp, from `mini` upwards, is left as it is. Hidden flonks are turned
    // here without a look at `camopop`.
    bool small_wrapper = g.is(flonk, Shielded_Flonk_Branch) && flonk.flonklayer < layer_code::mini;
    bool patrol = g.is(flonk, Patrol_Flonk_Branch);
    if (one_of(flonk, soft) || one_of(flonk, hard) || small_wrapper || patrol)
        turn(g, cloud, flonk, Diamond_Flonk);
}

Kind cloud(const char* name, Meeting turns) {
    // Without a parent the cloud is not a `Projectile`, so the `take_shot` contact of a fresh
    // replacement does not answer to it. Replacements hang directly under `Flonk`, outside the
    // listed branches, so they are not turned a second time either.
    return shot(
        name, nullptr, disc(84, 8),
        {.shieldpop = -1, .timer = 1, .spent = Spent::ends_below_one, .frame_speed = 1, .touch = turns});
}

}  // namespace

const Kind Paper_Flonk = replacement("Paper_Flonk", Paper_Flonk_spr, keep_pace, pop<0>);
const Kind Gold_Flonk = replacement("Gold_Flonk", Golden_Flonk_Spr, keep_pace, pop<5>);
const Kind Diamond_Flonk = replacement("Diamond_Flonk", Diamond_Flonk_spr, take_its_time, pop<10>);

const Kind Paper_Cloud = cloud("Paper_Cloud", turn_soft<Paper_Flonk>);
const Kind Gold_Splash = cloud("Gold_Splash", turn_soft<Gold_Flonk>);
const Kind Diamond_Splash = cloud("Diamond_Splash", turn_nearly_all);
