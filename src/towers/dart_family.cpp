// The dart family: cheap throwers, the first towers of a run.
#include "core/kinds.h"
#include "core/marks.h"
#include "projectiles/kinds.h"
#include "towers/kinds.h"
#include "towers/tower.h"

namespace {

// Towers of this family never settle the discounts of villages when they end or change.
const Kind Dart_Tower{.name = "Dart_Tower", .parent = &Tower, .destroy = nothing};

const Sprite Super_Monkey_Sprite = tower_sprite("Super_Monkey_Sprite");

// Another touch starts the 360 frames of alarm 10 anew and leaves the attackrate at 6; nothing
// adds up.
void turn_super(Game& g, Instance& tower, Instance&) {
    tower.attackrate = 6;
    tower.sprite = &Super_Monkey_Sprite;
    g.set(tower, 10, 360);
}
const Kind Dart_Thrower{
    .name = "Dart_Thrower", .parent = &Dart_Tower, .contacts = {{&SM_Transform, turn_super}}};

// Takes the angle of the tower and not aim_of, so the arm points where the monkey looks, target or
// not.
void throw_dart(Game& g, Instance& tower) {
    g.create(DM_attack_animation, tower.x, tower.y).angle = tower.angle;
}

// Offset and wait cancel out: with a period of 27 at attackrate 1 it rests for 25 frames, winds up
// for 2 and throws on time.
constexpr Manner throwing{.offset = 2, .wait = 2, .rounded = true, .wind_up = throw_dart};

// The simplest monkey throws where it looked last, even if nobody is there any more.
bool seen_last(Game&, Instance& tower) { return tower.target != nobody; }
// seen_last does not search. It goes by the target already on the tower, which is why the volley
// below is thrown with Aim::facing.
constexpr Manner throwing_blindly{
    .look = seen_last, .offset = 2, .wait = 2, .rounded = true, .wind_up = throw_dart};

}  // namespace

static const TowerRow dart_monkey{
    .place = {Family::DM, 0},
    .sprite = tower_sprite("Dart_Monkey_Sprite"),
    .range = 105,
    .attacks = {{.manner = throwing_blindly,
                 .period = 30,
                 .stun_step = 1,
                 .carefree = true,
                 .volleys = {{.shot = &Dart, .speed = 15, .PP = 2, .lifetime = 11, .aim = Aim::facing}}}},
    .next = {{&Dart_Monkey_2, 120}},
};
const Kind Dart_Monkey = tower("Dart_Monkey", dart_monkey, Dart_Thrower);

// From here on darts go for the target itself, as Aim::target is the default, and throwing looks
// for one by_mode instead of trusting the last.
static const TowerRow dart_monkey_2{
    .place = {Family::DM, 1},
    .sprite = tower_sprite("Dart_Monkey_L2_Sprite"),
    .range = 120,
    .attacks = {{.manner = throwing,
                 .period = 27,
                 .stun_step = 2,
                 .volleys = {{.shot = &Dart, .speed = 16, .PP = 3, .lifetime = 12}}}},
    .next = {{&Dart_Monkey_3, 180}},
};
const Kind Dart_Monkey_2 = tower("Dart_Monkey_2", dart_monkey_2, Dart_Thrower);

// Without a next the line ends here. Its first throw comes after 24 frames, a single period, where
// the tiers before leave first at its default.
static const TowerRow dart_monkey_3{
    .place = {Family::DM, 2},
    .sprite = tower_sprite("Dart_Monkey_L3_Sprite"),
    .range = 120,
    .camo = 1,
    .attacks = {{.manner = throwing,
                 .first = 24,
                 .period = 24,
                 .stun_step = 4,
                 .volleys = {{.shot = &Dart, .speed = 16, .PP = 4, .lifetime = 12}}}},
};
const Kind Dart_Monkey_3 = tower("Dart_Monkey_3", dart_monkey_3, Dart_Thrower);
