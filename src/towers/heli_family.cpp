// The heli family: a pad is bought and upgraded, and its helicopter flies after the pointer and does the
// work.
#include "core/look.h"
#include "core/targeting.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "towers/tower.h"
#include "towers/unit.h"

// --- the helicopters

namespace {

// Kept apart from the heli's own angle, which follows its flight, so that the propeller can turn
// while the heli holds its course.
struct Rotor {
    double propeller_angle = 0;
};

extern const Kind Heli_Pilot;
const Kind Heli_Pilot{.name = "Heli_Pilot",
                      .parent = &Defender,
                      .groups = {&Aircraft},
                      .contacts = {{&Wall, push_away}, {&Heli_Pilot, push_away}},
                      .enter = nothing};

// A stunned heli takes no step toward the pointer, but its propeller goes on turning: 10 degrees a
// call make a full turn in 36 calls.
void fly_after_pointer(Game& g, Instance& heli) {
    if (heli.stun <= 0) g.step_around(heli, g.field_pointer, 4.5, Heli_Pilot);
    heli.angle = heli.direction;
    own<Rotor>(heli).propeller_angle += 10;
}

const Sprite Propeller_Spr{.name = "Propeller_Spr", .width = 56, .height = 56, .shape = Shape::none};

void draw_heli(const Game& g, const Instance& heli, Canvas& canvas) {
    draw_tower(g, heli, canvas);
    canvas.sprite(Propeller_Spr, canvas.place(heli), {.angle = own<Rotor>(heli).propeller_angle});
}

// These guns wait for a stun of exactly zero, so they also hold back while a cure has brought it
// below; `streaming` fires then too.
constexpr Manner from_above{.look = whoever_is_near, .rounded = true, .faces = whoever_is_near};
constexpr Manner streaming{.look = whoever_is_near, .fixed = true, .gate = StunGate::zero_or_less};

// A volley holds a single kind of shot, so five kinds need five volleys. They sit in one gun and
// leave together, for one stun_step.
Volleys five_darts() {
    Volleys all;
    for (const Kind* dart : {&Dart, &Spin_Dart_L1, &Spin_Dart_L2, &Spin_Dart_R1, &Spin_Dart_R2})
        all.push_back({.shot = dart, .speed = 24, .PP = 3, .lifetime = 15});
    return all;
}
const Volley rail = {.shot = &Rail_Laser, .speed = 4, .LP = 2, .PP = 75, .lifetime = 7};

}  // namespace

// Each gun takes its timer from its place in the list, so darts, rail and gas keep separate
// rhythms while they share the heli's one stun. The last gun has a period of 1, and `every = 5`
// lets Flonk_Gas join only each fifth firing.
const Kind Pestilence_Heli = unit({
    .name = "Pestilence_Heli",
    .parent = &Heli_Pilot,
    .picture = disc(52),
    .depth = -25,
    .range = 130,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = from_above, .first = 24, .period = 11, .stun_step = 15, .volley = five_darts()},
             {.manner = from_above, .first = 24, .period = 20, .stun_step = 150, .volley = {rail}},
             {.manner = streaming,
              .first = 24,
              .period = 1,
              .stun_step = 2.5,
              .volley = {{.shot = &Gas_See, .speed = 24, .lifetime = 25},
                         {.shot = &Flonk_Gas,
                          .speed = 24,
                          .LP = 2,
                          .PP = 20,
                          .lifetime = 25,
                          .every = 5,
                          .after = 1}}}},
    .moves = fly_after_pointer,
    .draw = draw_heli,
});

// --- the pads

const Kind AHanger_0X{.name = "AHanger_0X", .parent = &Building};

// A stun on the pad ends the burst.
static void gas_burst(Game& g, Instance& pad) {
    Instance* heli = owned_by(g, pad, Pestilence_Heli);
    // The `else` belongs to this `if`, not to the loop: it is reached when the pad is stunned or
    // has no heli. The pad's stun decides, though the shots leave from the heli: two kinds, eight
    // of each, so 16 a call.
    if (heli && pad.stun <= 0)
        for (const Kind* gas : {&Gas_See_X, &Flonk_Gas_X})
            shoot(g, *heli,
                  {.shot = gas,
                   .speed = 18,
                   .LP = 4,
                   .PP = 20,
                   .lifetime = 150,
                   .aim = Aim::ring,
                   .count = 8,
                   .scatter = 2});
    else
        g.stop(pad, act_alarm);
    // Comes after both branches, so the call that ends the burst still works off 2.5.
    work_off_stun(pad, 2.5);
}

const Kind AHanger_5L = tower({
    .name = "AHanger_5L",
    .groups = {&Building, &Varada},
    .place = {Family::HP, 5, Way::L},
    .price = 12000,
    .range = 2000,
    .camo = 1,
    .ability = {.energized = true, .from = 50, .cap = 50, .period = 4, .lasts = 150, .act = gas_burst},
    .owns = {{&Pestilence_Heli}},
});
