// Nurses throw hearts at stunned towers, and leave lives to be picked up after every wave.
#include "projectiles/kinds.h"
#include "towers/agents/stages.h"
#include "towers/shared/aiming.h"
#include "towers/shared/pickups.h"

namespace {

// Where `most_stunned_tower` finds none, no heart is thrown, and the gun looks again at its next
// turn.
template <const Kind& heart, int speed>
void nurse_the_worst(Game& g, Instance& nurse) {
    if (most_stunned_tower(g, nurse)) shoot(g, nurse, {.shot = &heart, .speed = speed});
}

// She keeps an eye on the flonks, but throws nothing at them.
constexpr Manner caring{.look = without_looking, .gate = StunGate::zero_or_less, .faces = whoever_is_near};

void hand_out(Game& g, Instance& nurse) {
    struct Gift {
        const Kind& heart;
        int number;
    };
    // `place.tier` is the index here, so it has to lie from 0 to 3, and a further stage would need
    // a row of its own. Index 2 hands out two of `Divine_Heart`.
    const Gift by_stage[] = {{Health_Heart, 1}, {Health_Heart, 2}, {Divine_Heart, 2}, {Divine_Heart, 3}};
    const Gift& gift = by_stage[tier_of(nurse).place.tier];
    gain_level(g, nurse);
    drop(g, nurse, gift.heart, gift.number);
}

const Kind Nurse{.name = "Nurse", .parent = &Selectable_Stage, .wave_paid = hand_out};

constexpr double grace = 10;  // added to what divides the lives that a leak costs
// Added and later taken away, not set, so several nurses can bless at once: two of them raise 0 to
// 20, and it falls to 10 when the first is done.
void bless(Game& g, Instance&) { g.dmgreduction += grace; }
void end_blessing(Game& g, Instance&) { g.dmgreduction -= grace; }

}  // namespace

const Kind Monkey_Nurse = agent({
    .name = "Monkey_Nurse",
    .parent = &Nurse,
    .place = stage(Line::nurses, 1),
    .range = 110,
    .guns = {{.manner = caring, .period = 15, .stun_step = 10, .act = nurse_the_worst<Monkey_Heart, 8>}},
});
const Kind Monkey_Medic = agent({
    .name = "Monkey_Medic",
    .parent = &Nurse,
    .place = stage(Line::nurses, 2),
    .range = 110,
    .guns = {{.manner = caring, .period = 15, .stun_step = 30, .act = nurse_the_worst<Monkey_Heart_2, 8>}},
});
const Kind Holy_Monkey = agent({
    .name = "Holy_Monkey",
    .parent = &Nurse,
    .place = stage(Line::nurses, 3),
    .range = 110,
    .guns = {{.manner = caring, .period = 15, .stun_step = 60, .act = nurse_the_worst<Holy_Heart, 10>}},
});
// The charge is spent at the press, so the next can build up while the 150 frames of blessing
// still run. `abilities::end` stands under `ends` as well, so that a nurse who goes while blessing
// takes her 10 back; `active` keeps it from being taken twice.
const Kind Divine_Monkey = agent({
    .name = "Divine_Monkey",
    .parent = &Nurse,
    .place = stage(Line::nurses, 4),
    .range = 110,
    .guns = {{.manner = caring, .period = 6, .stun_step = 60, .act = nurse_the_worst<Holy_Heart, 10>}},
    .ability = {.start = 0,
                .from = 45,
                .cap = 45,
                .lasts = 150,
                .spends = Spends::at_the_press,
                .announce = bless,
                .end = end_blessing},
    .ends = abilities::end,
});
