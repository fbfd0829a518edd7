// The common spells, the minions, the bird of fire and the storm cloud.
#include "towers/families/apprentice_summons.h"

#include "enemies/pops.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "towers/shared/fliers.h"
#include "towers/unit.h"

#include <algorithm>
#include <cmath>

// Puts the figures in the order first, period, stun_step, while PlainGun wants manner and first to
// begin with and the rest in a second call. The towers' spells and the guns of the summoned units
// are made through it.
Gun spell(double first, double period, double stun_step, const Volley& volley, const Manner& manner) {
    return PlainGun{manner, first}(period, stun_step, volley);
}

Gun magic_bolt(double period, double first) {
    return spell(first, period, 2, {.shot = &Magic_bolt, .speed = 24, .PP = 2, .lifetime = 16});
}

Gun fireball(double period) {
    return spell(60, period, 24, {.shot = &Fire_ball, .speed = 28, .PP = 24, .lifetime = 16});
}

// No speed is given, unlike for the bolt and the ball.
Gun lightning_ring(double period) {
    return spell(72, period, 35, {.shot = &Lightning_Ring, .PP = 35, .lifetime = 18, .scale = 1.4});
}

// Returns a bare volley and not a gun, so the caller chooses rhythm and manner: two towers throw
// it with a lifetime of 18, the storm cloud with 38.
Volley tornado(double LP, double lifetime) {
    return {
        .shot = &Tempest_Tornado_proj, .speed = 23, .LP = LP, .PP = 70, .lifetime = lifetime, .scale = 1.4};
}

// Fits rebound to a contact, which also hands over the wall; the wall itself is not needed.
static void stay_on_the_field(Game& g, Instance& it, Instance&) { rebound(g, it); }

// --- minions

void summon_by_pops(Game& g, Instance& summoner, const Summoning& summoning) {
    constexpr double beyond_range = 40;
    double& necro = own<Souls>(summoner).necro;
    // Tested before this frame's pops are counted, and with an if, so at most one minion comes in
    // a frame.
    if (necro > summoning.above) {
        throw_unit(g, summoner, summoning.minion);
        // Skeletons come above 300 and take 450: 301 falls to -149, and 450 more must be counted
        // before the next one.
        necro -= summoning.takes;
    }
    // Measured from the summoner's box with 40 added to its range, so a Necromancer with range 140
    // hears pops less than 180 away.
    auto near = [&](Point pop) { return distance_to_box(pop, summoner) < summoner.range + beyond_range; };
    // Many pops in one frame still count as one, so the number rises by one a frame at the
    // fastest.
    if (std::ranges::any_of(last_pops(g), near)) necro += 1;
}

// It is stunned and helped like a tower, but no village has ever paid for it.
static const Kind Minion{.name = "Minion",
                         .parent = &Defender,
                         .groups = {&Varada, &Drummable},
                         .depth = underfoot,
                         .destroy = nothing,
                         .contacts = {{&Wall, stay_on_the_field}}};

const Kind Skeleton = unit({
    .name = "Skeleton",
    .parent = &Minion,
    .picture = disc(30),
    .range = 105,
    .camo = 1,
    .lifetime = 720,
    .guns = {spell(16, 9, 2, {.shot = &Bone, .speed = 17, .PP = 2, .lifetime = 18})},
});

const Kind Skele_Knight = unit({
    .name = "Skele_Knight",
    .parent = &Minion,
    .picture = disc(32),
    .range = 120,
    .camo = 1,
    .lifetime = 900,
    .guns = {spell(16, 9, 5, {.shot = &Bone, .speed = 20, .LP = 2, .PP = 6, .lifetime = 18, .scale = 1.3})},
});

// The single entry in spread sends the one scythe off at -15 degrees.
const Kind Reaper = unit({
    .name = "Reaper",
    .parent = &Minion,
    .picture = disc(34),
    .range = 135,
    .camo = 1,
    .lead = 1,
    .lifetime = 1280,
    .guns = {spell(
        16, 4, 24,
        {.shot = &Scythe, .speed = 33, .LP = 3, .PP = 12, .lifetime = 19, .spread = {-15}, .scale = 1.3})},
});

// --- the bird of fire, which sets out from the middle of the field on one of two loops

static Point on_eight(double turned) {
    // Across once while up and down twice, which makes an eight lying on its side. It crosses
    // itself at {432, 240}, where turned is 0, and spans x from 142 to 722 and y from 100 to 380.
    return {432 + 290 * std::sin(turned), 240 - 140 * std::sin(2 * turned)};
}
// The other way about, across twice and up and down once, so this eight stands upright.
static Point on_bow(double turned) {
    return {432 + 260 * std::sin(2 * turned), 240 + 170 * std::sin(turned)};
}

static void take_wing(Game& g, Instance& bird) {
    // Both loops are built at the first bird's birth and kept for the later ones.
    static const Route loops[] = {closed_loop("Pheonix_Eight", on_eight), closed_loop("Pheonix_Bow", on_bow)};
    // The 2 must match the number of loops above, as the roll is used directly as the index, 0 or
    // 1.
    g.follow(bird, loops[g.dice.whole_below(2)], 2.8, AtEnd::restart);
    bird.frame_speed = 0.25;
}

constexpr Manner blazing{
    .look = whoever_is_near, .fixed = true, .gate = StunGate::zero_or_less, .faces = nullptr};

const Kind Fire_Pheonix = unit({
    .name = "Fire_Pheonix",
    .parent = &Flier,
    .picture = disc(72, 4),
    .depth = in_the_air,
    .range = 380,
    .camo = 1,
    .lead = 1,
    .lifetime = 630,
    .guns = {spell(16, 1, 45, {.shot = &Dragon_Fire, .speed = 28, .LP = 5, .PP = 9, .lifetime = 32}, blazing),
             spell(30, 45, 2560,
                   {.shot = &Dragon_Fire,
                    .speed = 27,
                    .LP = 10,
                    .PP = 16,
                    .lifetime = 40,
                    .aim = Aim::ring,
                    .count = 16},
                   blazing)},
    .born = take_wing,
    .moves = face_ahead,
});

// --- the storm cloud, which drifts from wall to wall

static const Kind Drifter{.name = "Drifter", .parent = &Flier, .contacts = {{&Wall, stay_on_the_field}}};

static void gather(Game& g, Instance& cloud) {
    cloud.xscale = cloud.yscale = 1.2;
    cloud.speed = 4;
    // One of 45, 135, 225 or 315 degrees, so the cloud always sets out on a slant.
    cloud.direction = 45 + 90 * g.dice.whole_below(4);
}

// The angle turns by 5 while direction is left alone, so the picture spins without bending the
// drift. The bouncing comes from Drifter.
const Kind Storm_Cloud = unit({
    .name = "Storm_Cloud",
    .parent = &Drifter,
    .picture = disc(60),
    .depth = in_the_air,
    .range = 600,
    .camo = 1,
    .lead = 1,
    .lifetime = 630,
    .guns = {spell(16, 3, 21, {.shot = &Storm_Bolt, .speed = 28, .LP = 2, .PP = 21, .lifetime = 12},
                   in_flight),
             spell(16, 9, 140, tornado(5, 38), in_flight)},
    .born = gather,
    .moves = [](Game&, Instance& cloud) { cloud.angle -= 5; },
});
