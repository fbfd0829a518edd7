// The dart family: cheap throwers, the first towers of a run.
#include "core/kinds.h"
#include "core/marks.h"
#include "core/towers.h"
#include "projectiles/kinds.h"
#include "towers/kinds.h"
#include "towers/shared/manners.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"

// --- the throwers, whom a fan club can turn super

static const Sprite& Super_Monkey_Sprite = tower_sprite("Super_Monkey_Sprite");
// Both ways into the super state end here: touching an SM_Transform, with 360 frames, and the
// leader's own call, with 240. Pace and picture change together, so a new way in needs no more
// than this call.
static void turn_super(Game& g, Instance& tower, double frames) {
    hurry(g, tower, 6, frames);
    tower.sprite = &Super_Monkey_Sprite;
}
// Kinds under this parent get the contact, and with it the gift of the fan club. The towers below
// that name Never_Settles directly do not get it from here.
static const Kind Dart_Thrower{
    .name = "Dart_Thrower",
    .parent = &Never_Settles,
    .contacts = {{&SM_Transform, [](Game& g, Instance& tower, Instance&) { turn_super(g, tower, 360); }}}};

// Made for the ranger, who has two guns but gives a wind_up to the first alone: that one call
// shows both pictures.
static void throw_twice(Game& g, Instance& tower) {
    show<DM_attack_animation>(g, tower);
    show<Other_DM_attack_animation>(g, tower);
}
// The simplest monkey throws where it looked last, even if nobody is there any more.
static bool seen_last(Game&, Instance& tower) { return tower.target != nobody; }

constexpr Manner throwing{.aims = 2, .rounded = true, .wind_up = show<DM_attack_animation>};
// Look and aim belong together here. seen_last is content with any target that was noted, present
// or not, so Dart_Monkey pairs this manner with Aim::facing and throws where it is turned, not at
// somebody who may be gone. The stun gate is set apart from the other throwers as well.
constexpr Manner throwing_blindly{.look = seen_last,
                                  .aims = 2,
                                  .rounded = true,
                                  .gate = StunGate::zero_or_less,
                                  .wind_up = show<DM_attack_animation>};
constexpr Manner throwing_twice{.aims = 2, .rounded = true, .wind_up = throw_twice};
constexpr Manner throwing_slowly{.aims = 3, .rounded = true, .wind_up = show<DM_attack_animation>};
constexpr Manner throwing_fast{.aims = 1, .rounded = true, .wind_up = show<DM_attack_animation>};
// Names no wind_up, so the gunner and the tank do not ask for the throwing picture when they fire.
constexpr Manner steady{.rounded = true};

// Rangers train the dart monkeys around them. Who leaves before his first upgrade gives that money back.
static void repay_training(Game& g, Instance& tower) {
    // An upgrade destroys the old tower too, so the hook has to tell that from any other end: with
    // the tower selected and g.up at 1 it is being replaced, and the training money stays.
    bool being_upgraded = tower.select == 1 && g.up == 1;
    if (!being_upgraded && trained_by_rangers(g, tower)) g.money -= training;
}
// The hook sits on a kind of its own because the first tier alone repays. Dart_Monkey_2 and the
// later tiers hang on Dart_Thrower or Never_Settles, past this kind, and so do not run it.
static const Kind Dart_Beginner{.name = "Dart_Beginner", .parent = &Dart_Thrower, .destroy = repay_training};

const Kind Dart_Monkey = tower({
    .name = "Dart_Monkey",
    .parent = &Dart_Beginner,
    .place = {Family::DM, 0},
    .picture = "Dart_Monkey_Sprite",
    .range = 105,
    .guns = {{.manner = throwing_blindly,
              .period = 30,
              .stun_step = 1,
              .volley = {{.shot = &Dart, .speed = 15, .PP = 2, .lifetime = 11, .aim = Aim::facing}}}},
});

const Kind Dart_Monkey_2 = tower({
    .name = "Dart_Monkey_2",
    .parent = &Dart_Thrower,
    .place = {Family::DM, 1},
    .price = 120,
    .picture = "Dart_Monkey_L2_Sprite",
    .range = 120,
    .guns = {{.manner = throwing,
              .period = 27,
              .stun_step = 2,
              .volley = {{.shot = &Dart, .speed = 16, .PP = 3, .lifetime = 12}}}},
});

const Kind Dart_Monkey_3 = tower({
    .name = "Dart_Monkey_3",
    .parent = &Dart_Thrower,
    .place = {Family::DM, 2},
    .price = 180,
    .picture = "Dart_Monkey_L3_Sprite",
    .range = 120,
    .camo = 1,
    .guns = {{.manner = throwing,
              .first = 24,
              .period = 24,
              .stun_step = 4,
              .volley = {{.shot = &Dart, .speed = 16, .PP = 4, .lifetime = 12}}}},
});

// Many darts at once, and a club of admirers.
const Kind Triple_Dart_Monkey = tower({
    .name = "Triple_Dart_Monkey",
    .parent = &Dart_Thrower,
    .place = {Family::DM, 3, Way::R},
    .price = 400,
    .picture = "Triple_Darts_Sprite",
    .range = 125,
    .camo = 1,
    .guns = {{.manner = throwing,
              .first = 24,
              .period = 24,
              .stun_step = 12,
              .volley = {{.shot = &Dart, .speed = 16, .PP = 4, .lifetime = 12, .spread = {-14, 14, 0}}}}},
});

// Each entry of spread is one dart, so a round is three darts with PP 4, 12 together. That is also
// the stun_step of both ranger guns, which has to be kept in step separately.
static const Volley three_darts = {.shot = &Dart, .speed = 17, .PP = 4, .lifetime = 13, .spread = {-8, 8, 0}};

// Both guns throw three_darts, six darts in all. The second has no period of its own but trails
// the first by 5, so a change to the first gun's pace carries it along.
const Kind Dart_Forest_Ranger = tower({
    .name = "Dart_Forest_Ranger",
    .parent = &Dart_Thrower,
    .place = {Family::DM, 4, Way::R},
    .price = 750,
    .picture = "Dart_Ranger_Sprite",
    .range = 132,
    .camo = 1,
    .guns = {{.manner = throwing_twice, .first = 24, .period = 24, .stun_step = 12, .volley = {three_darts}},
             {.stun_step = 12, .behind = 5, .volley = {three_darts}}},
});

// Everybody within two tiles turns super, and so does the leader.
static void call_the_club(Game& g, Instance& leader) {
    // Offsets run from -2 x 32 = -64 to 64 on both axes. That is 25 places less the leader's own,
    // so 24 transforms, and a dart tower is turned by touching one if its kind has Dart_Thrower
    // above it.
    constexpr double tile = 32;
    for (int column = -2; column <= 2; column++)
        for (int row = -2; row <= 2; row++)
            if (column != 0 || row != 0)
                g.create(SM_Transform, leader.x + column * tile, leader.y + row * tile);
    // The loops skip the centre, and the leader's kind does not descend from Dart_Thrower, so he
    // has to be turned directly, for 240 frames instead of 360.
    turn_super(g, leader, 240);
}

const Kind SMFC_Aficionado = tower({
    .name = "SMFC_Aficionado",
    .parent = &Never_Settles,
    .place = {Family::DM, 5, Way::R},
    .price = 7500,
    .picture = "Super_Monkey_Fan_Club_Leader_Sprite",
    .range = 132,
    .camo = 1,
    .guns = {{.manner = throwing_fast,
              .first = 24,
              .period = 11,
              .stun_step = 12,
              .volley = {{.shot = &Dart, .speed = 17, .PP = 4, .lifetime = 15, .spread = {-8, 8, 0}}}}},
    .ability = {.above = 53, .cap = 54, .lasts = 1, .act = call_the_club},
});

// Hard darts, then a gun, then a tank.
const Kind Flonktonium_Darts = tower({
    .name = "Flonktonium_Darts",
    .parent = &Never_Settles,
    .place = {Family::DM, 3, Way::L},
    .price = 200,
    .range = 120,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = throwing_slowly,
              .first = 24,
              .period = 24,
              .stun_step = 5,
              .volley = {{.shot = &Flonktonium_Dart, .speed = 16, .PP = 5, .lifetime = 20}}}},
});

const Kind Dart_Monkey_Gunner = tower({
    .name = "Dart_Monkey_Gunner",
    .parent = &Never_Settles,
    .place = {Family::DM, 4, Way::L},
    .price = 500,
    .range = 130,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = steady,
              .first = 24,
              .period = 18,
              .stun_step = 10,
              .volley = {{.shot = &Flonktonium_Dart, .speed = 28, .LP = 2, .PP = 5, .lifetime = 20}}}},
});

static const Volley cannon = {
    .shot = &TankDart, .speed = 27, .LP = 5, .PP = 15, .lifetime = 25, .aim = Aim::facing};

// The player aims with the pointer while the barrels rise.
static void bombard(Game& g, Instance& tank) {
    // The darts are given a place and nothing else, neither speed nor direction, so where they go
    // is up to their own kind. The five of one call start on the same spot.
    for (int n = 0; n < 5; n++) g.create(Bombard_Dart_Proj, tank.x, tank.y);
}

// Two guns with clocks of their own: periods of 12 and 60 give five light darts for each cannon
// shot. Both fire along the tank's facing.
const Kind Dart_Tank = tower({
    .name = "Dart_Tank",
    .parent = &Never_Settles,
    .place = {Family::DM, 5, Way::L},
    .price = 2250,
    .range = 140,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = steady,
              .first = 16,
              .period = 12,
              .stun_step = 10,
              .volley = {{.shot = &Flonktonium_Dart,
                          .speed = 28,
                          .LP = 2,
                          .PP = 5,
                          .lifetime = 20,
                          .aim = Aim::facing}}},
             {.first = 90, .period = 60, .stun_step = 45, .volley = {cannon}}},
    .ability = aimed({.above = 20, .cap = 21, .first_tick = 14, .period = 1, .lasts = 3}, 85, bombard),
});

// --- the pults, whose own picture is the throw

constexpr Manner hurling{.aims = 1, .early = -1, .wind_up = rewind_picture, .settle = play_picture};
// The same as hurling with rounded added, for Spike_Mini_Gun, whose period is as short as 7.
constexpr Manner hurling_by_motor{
    .aims = 1, .early = -1, .rounded = true, .wind_up = rewind_picture, .settle = play_picture};

// After a hurry its next throw has to wait.
static void catch_breath(Game& g, Instance& pult) {
    // The order matters: whatever calm_down leaves in the fire alarm, the 30 set after it stands.
    // That is longer than Triple_Pult's usual period of 21, so the pause can be felt.
    calm_down(g, pult);
    g.set(pult, fire_alarm, 30);
}
// Answers calm_alarm with catch_breath. Of the pults, Triple_Pult alone has this parent; the
// others go straight to Never_Settles.
static const Kind Restless_Pult{
    .name = "Restless_Pult", .parent = &Never_Settles, .alarm = alarms({{calm_alarm, catch_breath}})};

// Spike balls, larger and larger.
const Kind Spike_o_Pult = tower({
    .name = "Spike_o_Pult",
    .parent = &Never_Settles,
    .place = {Family::DM, 3, Way::M},
    .price = 500,
    .picture = "Spike_o_Pult_Sprite",
    .frames = 5,
    .range = 127,
    .camo = 1,
    .guns = {{.manner = hurling,
              .first = 24,
              .period = 27,
              .stun_step = 21,
              .volley = {{.shot = &Spikeball, .speed = 20, .PP = 21, .lifetime = 25}}}},
});

// Three balls with PP 21 make 63, which is the stun_step. A change to spread or PP calls for a new
// one.
const Kind Triple_Pult = tower({
    .name = "Triple_Pult",
    .parent = &Restless_Pult,
    .place = {Family::DM, 4, Way::M},
    .price = 1350,
    .picture = "Triple_Pult_spr",
    .frames = 5,
    .range = 129,
    .camo = 1,
    .guns = {{.manner = hurling,
              .first = 24,
              .period = 21,
              .stun_step = 63,
              .volley = {{.shot = &Spikeball, .speed = 20, .PP = 21, .lifetime = 25, .spread = {0, 3, -3}}}}},
});

const Kind Juggernaut = tower({
    .name = "Juggernaut",
    .parent = &Never_Settles,
    .place = {Family::DM, 5, Way::M},
    .price = 3500,
    .picture = "Juggernaut_Sprite",
    .frames = 5,
    .range = 145,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = hurling,
              .first = 24,
              .period = 17,
              .stun_step = 225,
              .volley = {{.shot = &Juggernaut_Ball, .speed = 24, .LP = 4, .PP = 75, .lifetime = 25}}}},
});

// The four leave in one round at speeds 8 apart, so they string out instead of flying as a clump.
// The slower ones live longer, yet speed times lifetime still grows from 11 x 30 = 330 to 35 x 20
// = 700. Four times PP 16 gives the stun_step of 64 in both guns that use them.
static const Volleys four_spikes = {{.shot = &Spike_Plus, .speed = 11, .PP = 16, .lifetime = 30},
                                    {.shot = &Spike_Plus, .speed = 19, .PP = 16, .lifetime = 25},
                                    {.shot = &Spike_Plus, .speed = 27, .PP = 16, .lifetime = 20},
                                    {.shot = &Spike_Plus, .speed = 35, .PP = 16, .lifetime = 20}};

// Spike balls that bounce, faster and faster.
const Kind Spike_o_Pult_Plus = tower({
    .name = "Spike_o_Pult_Plus",
    .parent = &Never_Settles,
    .place = {Family::DM, 3, Way::special},
    .price = 950,
    .frames = 5,
    .range = 127,
    .camo = 1,
    .guns = {{.manner = hurling,
              .first = 24,
              .period = 18,
              .stun_step = 16,
              .volley = {{.shot = &Spike_Plus, .speed = 20, .PP = 16, .lifetime = 25}}}},
});

const Kind Spike_Assault_Rifle = tower({
    .name = "Spike_Assault_Rifle",
    .parent = &Never_Settles,
    .place = {Family::DM, 4, Way::special},
    .price = 3300,
    .picture = "Spike_ball_Gun_spr",
    .frames = 5,
    .range = 134,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = hurling, .first = 24, .period = 16, .stun_step = 64, .volley = four_spikes}},
});

// The ability's own lasts is 1, so the length of the rage is not set there but by the 300 frames
// handed to hurry here.
static void rage(Game& g, Instance& gun) { hurry(g, gun, 7, 300); }

const Kind Spike_Mini_Gun = tower({
    .name = "Spike_Mini_Gun",
    .parent = &Never_Settles,
    .place = {Family::DM, 5, Way::special},
    .price = 9500,
    .picture = "Spike_ball_mini_gun",
    .frames = 5,
    .range = 139,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = hurling_by_motor, .first = 24, .period = 7, .stun_step = 64, .volley = four_spikes}},
    .ability = {.above = 41, .first_tick = 20, .lasts = 1, .act = rage},
});
