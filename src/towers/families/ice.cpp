// The ice family freezes whoever is around it with a pulse. The target only decides whether there is one.
#include "core/status.h"
#include "enemies/bursts.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "towers/tower.h"

#include <algorithm>

// Builds the ice towers, whose common weapon is a short-lived aura fired as a pulse. The plain
// towers pulse only when there is a target, while those that also throw snow or magic pulse by the
// clock and leave the target to a second gun. The middle path adds an aura that the tower owns.
// Two towers have abilities that go past the guns: a stream of shots from the cannon, and a freeze
// that goes through every flonk on the field.
static void shiver(Game& g, Instance& tower) { tower.jolt = g.frame; }

// The 33 is the wait before the first pulse, and every tower made with this shares it. The wind-up
// only marks the frame in jolt, so the shaking has no part in the freezing.
constexpr PlainGun pulsing{{.aims = 1, .early = 1, .gate = StunGate::zero_or_less, .wind_up = shiver}, 33};

// Seven towers fire this one volley: Perma_Frost, the three that throw snow and the three wizards.
// A change here reaches all of them.
static const Volley permafrost{.shot = &Perma_Ice_Aura, .PP = 80, .lifetime = 9};

const Kind Ice_Monkey = tower({
    .name = "Ice_Monkey",
    .place = {Family::IM, 0},
    .range = 85,
    .lead = 1,
    .guns = {pulsing(65, 20, {.shot = &Ice_Aura, .PP = 40, .lifetime = 9})},
});

const Kind Enhanced_Freeze = tower({
    .name = "Enhanced_Freeze",
    .place = {Family::IM, 1},
    .price = 350,
    .range = 99,
    .lead = 1,
    .guns = {pulsing(53, 80, {.shot = &Enhanced_Ice_Aura, .PP = 80, .lifetime = 9})},
});

// Rate, pierce and range are those of Enhanced_Freeze; what the price buys is the other kind of
// aura.
const Kind Perma_Frost = tower({
    .name = "Perma_Frost",
    .place = {Family::IM, 2},
    .price = 250,
    .range = 99,
    .lead = 1,
    .guns = {pulsing(53, 80, permafrost)},
});

// --- snow. Who waits for a target to throw at pulses by the clock

constexpr PlainGun pulsing_by_the_clock{{.early = 2, .gate = StunGate::zero_or_less}, 33};

// Frost that flies off the throwing hand.
static const Kind Ice_Animation =
    harmless("Ice_Animation", phantom(64, 5),
             {.lifetime = 5, .faces = Faces::as_it_was, .frame_speed = 1, .plays_once = true, .depth = -20});

// The two throwers aim alike. The hand shows frost as it winds up and first throws after 16; the
// barrel has no wind-up picture and waits 33, as long as the pulses do.
constexpr PlainGun hand{{.aims = 2, .gate = StunGate::zero_or_less, .wind_up = show<Ice_Animation>}, 16};
constexpr PlainGun barrel{{.aims = 2, .gate = StunGate::zero_or_less}, 33};

// The pulse runs at 53 and the throw at 11, each on its own period, so a missing target holds up
// the snowballs but not the frost.
const Kind Snowball_Thrower = tower({
    .name = "Snowball_Thrower",
    .place = {Family::IM, 3, Way::L},
    .price = 550,
    .range = 125,
    .lead = 1,
    .guns = {pulsing_by_the_clock(53, 80, permafrost),
             hand(11, 3, {.shot = &Snowball, .speed = 19, .PP = 5, .lifetime = 12})},
});

const Kind Snowmound_Cannon = tower({
    .name = "Snowmound_Cannon",
    .place = {Family::IM, 4, Way::L},
    .price = 1500,
    .range = 125,
    .lead = 1,
    .guns = {pulsing_by_the_clock(53, 80, permafrost),
             barrel(9, 12, {.shot = &Snowmound, .speed = 23, .PP = 20, .lifetime = 12})},
});

static void snowburn(Game& g, Instance& cannon) {
    // The stun is tested first, so a stunned cannon does not even look for a target. A frame
    // without a target fires nothing.
    if (cannon.stun <= 0 && by_mode(g, cannon))
        shoot(g, cannon, {.shot = &Snowburn, .speed = 30, .LP = 8, .PP = 30, .lifetime = 160});
    // This runs whether or not a shot was fired, so a stun wears down during the ability and the
    // stream can start again before it is over.
    work_off_stun(cannon, 150);
}

// With a period of 1 over 32 frames, the ability gives about 32 shots at best. Frames lost to a
// stun or to an empty field are not given back.
const Kind Freezerburn_Cannon_XL = tower({
    .name = "Freezerburn_Cannon_XL",
    .place = {Family::IM, 5, Way::L},
    .price = 4500,
    .range = 125,
    .camo = 1,
    .lead = 1,
    .guns = {pulsing_by_the_clock(53, 80, permafrost),
             barrel(7, 16, {.shot = &Snowmound, .speed = 23, .PP = 25, .lifetime = 12})},
    .ability = {.from = 37, .cap = 44, .period = 1, .lasts = 32, .act = snowburn},
});

// --- winds that slow down all the time

const Kind Arctic_Wind = tower({
    .name = "Arctic_Wind",
    .place = {Family::IM, 3, Way::M},
    .price = 2700,
    .range = 99,
    .camo = 1,
    .lead = 1,
    .guns = {pulsing(53, 120, {.shot = &Perma_Ice_Aura, .PP = 100, .lifetime = 9})},
    .owns = {{&Arctic_Aura}},
});

// The range grows from 99 to 120, about 1.2 times, and the aura is scaled by the same 1.2. If only
// the range grew, flonks near its edge would set off pulses that fall short of them.
const Kind Polar_Winds = tower({
    .name = "Polar_Winds",
    .place = {Family::IM, 4, Way::M},
    .price = 5400,
    .range = 120,
    .camo = 1,
    .lead = 1,
    .guns = {pulsing(53, 160, {.shot = &Perma_Ice_Aura, .PP = 150, .lifetime = 9, .scale = 1.2})},
    .owns = {{&Polar_Aura}},
});

// The owned aura is the same as one tier below, so only the pulse gets stronger here.
const Kind Absolute_Zero = tower({
    .name = "Absolute_Zero",
    .place = {Family::IM, 5, Way::M},
    .price = 21000,
    .range = 120,
    .camo = 1,
    .lead = 1,
    .guns = {pulsing(53, 200, {.shot = &Zero_Ice_Aura, .PP = 200, .lifetime = 9, .scale = 1.2})},
    .owns = {{&Polar_Aura}},
});

// --- frost so deep that layers break off with it

const Kind Deep_Freeze = tower({
    .name = "Deep_Freeze",
    .place = {Family::IM, 3, Way::R},
    .price = 500,
    .range = 99,
    .lead = 1,
    .guns = {pulsing(53, 90, {.shot = &Deep_Ice_Aura, .PP = 90, .lifetime = 1})},
});

const Kind Ice_Shards = tower({
    .name = "Ice_Shards",
    .place = {Family::IM, 4, Way::R},
    .price = 2750,
    .range = 99,
    .lead = 1,
    .guns = {pulsing(53, 100, {.shot = &Shard_Ice_Aura, .PP = 100, .lifetime = 1})},
});

static void freeze_everybody(Game& g, Instance&) {
    constexpr double one_hit_from_shattering = 59;
    // Neither loop asks for distance or camouflage, and the tower is not even named as a
    // parameter, so its range of 111 plays no part. On an empty field both loops do nothing, and
    // the ability is spent all the same.
    for (Instance& flonk : g.all(Flonk)) lay_on(g, flonk, status::freeze, one_hit_from_shattering, 270);
    for (Instance& blimp : g.all(Zudo_Class_Flonks)) ice_shards_scr_II(g, blimp);
}

const Kind Ice_Storm = tower({
    .name = "Ice_Storm",
    .place = {Family::IM, 5, Way::R},
    .price = 5500,
    .range = 111,
    .camo = 1,
    .lead = 1,
    .guns = {pulsing(43, 130, {.shot = &Shard_Ice_Aura, .PP = 110, .lifetime = 1, .scale = 1.3})},
    .ability = {.from = 42, .cap = 51, .act = freeze_everybody},
});

// --- wizards, whose bolts burst into weather

const Kind Ice_Wizard = tower({
    .name = "Ice_Wizard",
    .place = {Family::IM, 3, Way::special},
    .price = 3100,
    .range = 133,
    .lead = 1,
    .guns = {pulsing_by_the_clock(59, 40, permafrost),
             hand(44, 70, {.shot = &Ice_Magic, .speed = 12, .PP = 40, .lifetime = 30})},
});

// The bolt can travel 12 x 30 = 360, far past the range of 133, so a flonk that was near the edge
// at the throw can still be reached after it has moved on.
const Kind Blizzard_Wizard = tower({
    .name = "Blizzard_Wizard",
    .place = {Family::IM, 4, Way::special},
    .price = 10100,
    .range = 133,
    .lead = 1,
    .guns = {pulsing_by_the_clock(59, 40, permafrost),
             hand(43, 680, {.shot = &Blizzard_Magic, .speed = 12, .PP = 80, .lifetime = 30})},
});

const Kind Polar_Vortex_Mage = tower({
    .name = "Polar_Vortex_Mage",
    .place = {Family::IM, 5, Way::special},
    .price = 41000,
    .range = 133,
    .lead = 1,
    .guns = {pulsing_by_the_clock(59, 40, permafrost),
             hand(42, 3700, {.shot = &Polar_Vortex_Magic, .speed = 12, .PP = 100, .lifetime = 30})},
});
