// Small things that nothing on the field has a use for any more.
#include "core/kinds.h"
#include "core/look.h"
#include "core/marks.h"
#include "core/routines.h"
#include "core/towers.h"
#include "enemies/kinds.h"
#include "enemies/pops.h"
#include "projectiles/enemy_shots.h"
#include "relics/kinds.h"
#include "towers/kinds.h"

// --- around the towers

static const Sprite Woosh_Spr{.name = "Woosh_Spr", .width = 48, .height = 48};
// It lasts two frames at most: wind_up sets the alarm, whose event ends it. Touching a Varada ends
// it sooner.
const Kind Woosh{.name = "Woosh",
                 .sprite = &Woosh_Spr,
                 .create = wind_up<2>,
                 .alarm = {end_now},
                 .contacts = {{&Varada, end_on_touch}}};

const Kind Pile_Place{.name = "Pile_Place"}, Pineapple_Place{.name = "Pineapple_Place"};

static const Sprite Dead_Monkey_Spr{.name = "Dead_Monkey_Spr"};
const Kind Dead_Monkey{.name = "Dead_Monkey", .sprite = &Dead_Monkey_Spr, .press = end_now};

static void redeem(Game& g, Instance& discount, Instance&) {
    g.destroy(discount);
    g.money += training;
}
static const Sprite Dart_Discount_Spr{.name = "Dart_Discount_Spr"};
const Kind Dart_Discount{
    .name = "Dart_Discount", .sprite = &Dart_Discount_Spr, .contacts = {{&Dart_Monkey, redeem}}};

// --- marks, and a shot at towers

const Kind Spike_Storm_abl = aim_mark("Spike_Storm_abl", 60);

// It lives for a single frame, so whoever wants the place marked for longer has to keep making new
// ones. Stun_Shot_100_Proj steers by it.
const Kind Stund{.name = "Stund",
                 .sprite = &Stund_Spr,
                 .create = wind_up<1>,
                 .alarm = {end_now},
                 .step = [](Game&, Instance& mark) { mark.angle -= 15; }};

// The number of pictures is taken from strengths, so a strength added there needs a picture of its
// own in the sprite.
const Kind Rage_Stun = enemy_shot("Rage_Stun", named("Static_Shot_Spr", disc(18, strengths.size())),
                                  {.faces = Faces::as_it_was, .stuns = {.cap = 400}, .fly = show_strength});

// --- pops

static void echo(Game& g, Instance& pop) {
    // The sound depends on a Pop_ being on the field. The alarm is set either way, since only
    // end_now, two frames later, removes this pop.
    if (g.count(Pop_) > 0) g.play("Popping");
    g.set(pop, 0, 2);
}
const Kind Harmless_Pop = pop_kind("Harmless_Pop", Pop_Spr, echo, end_now);

// The XP comes at birth; two frames later the alarm calls bring_forth, which puts a RedBlue_Flonk
// in the pop's place.
static void pay_at_once(Game& g, Instance& pop) {
    g.gain_XP(1);
    g.set(pop, 0, 2);
}
static void bring_forth(Game& g, Instance& pop) {
    g.create(RedBlue_Flonk, pop.x, pop.y);
    g.destroy(pop);
}
// A RedBlueGreen_Flonk that loses its green changes into this.
const Kind Red_Blue_pop = pop_kind("Red_Blue_pop", Pop_Spr, pay_at_once, bring_forth);
