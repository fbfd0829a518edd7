// The eight towers that stand in the rooms of their kin. Nobody buys or upgrades them, they always go for the
// first, and they have to earn their first ability.
#include "challenges/direct_hit.h"
#include "challenges/kinds.h"
#include "core/marks.h"
#include "projectiles/heavy.h"
#include "projectiles/kinds.h"
#include "towers/families/apprentice_summons.h"
#include "towers/families/engineer_machines.h"
#include "towers/families/heli_pilots.h"
#include "towers/families/sniper_drones.h"
#include "towers/families/sub_sonar.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"
#include "towers/shared/shots.h"
#include "towers/shared/store.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

constexpr Place kin_of(Family family) { return {.family = family, .line = room_tower_line}; }

// An ability whose count starts at 0 and is capped where it becomes usable: earned(35, act) gives
// start 0, from 35 and cap 35. The sub writes its own out because its cap of 52 lies one above its
// 51.
constexpr Ability earned(double from, Event act) {
    return {.start = 0, .from = from, .cap = from, .energized = false, .act = act};
}

// A gun of its family, which no targeting mode has a say in.
Gun at_the_first(Gun gun) {
    // Only by_mode is replaced, separately for looking and facing. A gun that brings its own
    // function, or none, keeps it.
    if (gun.manner.look == by_mode) gun.manner.look = whoever_is_near;
    if (gun.manner.faces == by_mode) gun.manner.faces = whoever_is_near;
    return gun;
}

}  // namespace

// --- the sub, which never attacks

static void keep_watch(Game& g, Instance& sub) {
    // The angle changes only while somebody is near; otherwise the sub keeps its last heading. The
    // range is shared in either case.
    if (whoever_is_near(g, sub)) sub.angle = aim_of(g, sub);
    share_range(g, sub, 125);
}

const Kind Blockade_Challenge_Sub = tower({
    .name = "Blockade_Challenge_Sub",
    .groups = {&Water_Monkey},
    .place = kin_of(Family::MS),
    .range = 135,
    .ability = {.start = 0, .from = 51, .cap = 52, .energized = false, .act = blockade<4>},
    .every_frame = keep_watch,
    .draw = draw_with_sonar,
});

// --- the two engineers

constexpr Toss trap{.unit = &Flonk_Bust_Trap, .fastest = 25, .friction = 10};

// Both shooting guns go through at_the_first. The workshop is passed as it is, and so are the
// throws of the ability.
const Kind Challenge_Contain = tower({
    .name = "Challenge_Contain",
    .place = kin_of(Family::ME),
    .range = 115,
    .camo = 1,
    .guns = {at_the_first(nail_gun(24, 3, {.shot = &Nail, .speed = 27, .PP = 3, .lifetime = 13})),
             workshop(144, 30, throws<sentry_turret>), at_the_first(foam_gun(15, 10))},
    .ability = earned(35, throws<trap>),
});

// Gives lock_down the signature that an ability calls, with its numbers filled in.
static void lock_the_track(Game& g, Instance& tower) { lock_down(g, tower, {.frames = 60, .shield = 100}); }

const Kind Challenge_Grid = tower({
    .name = "Challenge_Grid",
    .place = kin_of(Family::ME),
    .range = 118,
    .lead = 1,
    .guns = {at_the_first(nail_gun(16, 3, {.shot = &Shield_Nail, .speed = 27, .PP = 3, .lifetime = 13})),
             workshop(144, 300, throws<emp_turret>)},
    .ability = earned(60, lock_the_track),
});

// --- the one who has it all backwards

static void turn_away(Game& g, Instance& tower) {
    // Half a turn is added to the aim, so an enemy at 30 degrees makes the tower face 210. The
    // dart's spread of 180, counted from there, comes to 390, which is the direction of 30 again.
    // Change one and the other has to follow.
    if (whoever_is_near(g, tower)) tower.angle = aim_of(g, tower) + 180;
}

// The gun faces nobody by itself, because turn_away already sets the angle in every frame and the
// two would fight over it. Its look is written out here, so it needs no at_the_first.
const Kind Supra_Mankey = tower({
    .name = "Supra_Mankey",
    .place = kin_of(Family::DM),
    .range = 349,
    .guns = {{.manner = {.look = whoever_is_near, .gate = StunGate::zero_or_less, .faces = nullptr},
              .first = 2,
              .period = 2,
              .stun_step = 100,
              .volley = {{.shot = &Dart, .speed = 21, .LP = 5, .lifetime = 30, .spread = {180}}}}},
    .every_frame = turn_away,
});

// --- the coil

static void release_energy(Game& g, Instance& tower) {
    strike_by_marker(g, tower, {.kind = &Energy_Bomb, .LP = 30, .PP = 2500});
}

// The store runs through several fields that have to stay together: born sets it up empty,
// from_a_store builds the guns that refill and spend it, while_charged ties looking for a target
// to its charge, and draw shows it. The look inside is whoever_is_near already, so no targeting
// mode comes in.
const Kind Challenge_Bomb = tower({
    .name = "Challenge_Bomb",
    .place = kin_of(Family::CT),
    .range = 112,
    .camo = 1,
    .lead = 1,
    .guns = from_a_store({.refills_every = 7,
                          .fires_every = 1,
                          .stun_step = 70,
                          .look = while_charged<whoever_is_near>,
                          .shot = {.shot = &Big_Energy, .PP = 70, .lifetime = 7}}),
    .ability = earned(35, release_energy),
    .born = empty_store<60>,
    .draw = draw_with_store,
});

// --- the station of a helicopter

const Kind Support_Relief = tower({
    .name = "Support_Relief",
    .groups = {&Building, &Varada},
    .place = kin_of(Family::HP),
    .range = whole_field,
    .camo = 1,
    .owns = {{&Support_Chinook}},
});

// --- the wizard, who grows with the waves

namespace {

// The look is a reference because the wizard's sprite is pointed at it, so the sprite has to
// outlive the wizard.
struct Age {
    double from_wave;
    const Sprite& look;
    Summoning summoning;
};
// The latest age stands first, since the first row whose wave has been reached is taken. Wave 40
// fails 56 and passes 35, so it gets the Necromancer; wave 56 gets the Reaper. The row from 0 must
// stay last: it catches the early waves, and the search relies on finding something.
const Age ages[] = {
    {56, tower_sprite("Reaper_Summoner"), {{&Reaper, 14, 34, 2}, 350, 525}},
    {35, tower_sprite("Necromancer_spr"), {{&Skele_Knight, 12, 32, 2}, 175, 300}},
    {0, tower_sprite("Shadow_Wizard"), {{&Skeleton, 12, 32, 2}, 150, 300}},
};

// Runs in every frame, so look and summons change together as soon as the wave number reaches the
// next age.
void raise_the_dead(Game& g, Instance& wizard) {
    const Age& age = *std::ranges::find_if(ages, [&](const Age& it) { return g.wave >= it.from_wave; });
    wizard.sprite = &age.look;
    summon_by_pops(g, wizard, age.summoning);
}

}  // namespace

// The picture is that of the youngest age; raise_the_dead replaces the sprite from then on.
const Kind Super_Necro = tower({
    .name = "Super_Necro",
    .place = kin_of(Family::MAp),
    .picture = "Shadow_Wizard",
    .range = 179,
    .camo = 1,
    .lead = 1,
    .guns = {at_the_first(spell(24, 20, 2, {.shot = &Magic_bolt, .speed = 24, .PP = 2, .lifetime = 26})),
             at_the_first(spell(60, 54, 24, {.shot = &Fire_ball, .speed = 28, .PP = 24, .lifetime = 26})),
             at_the_first(
                 spell(72, 63, 35, {.shot = &Lightning_Ring, .PP = 35, .lifetime = 18, .scale = 1.7}))},
    .every_frame = raise_the_dead,
});

// --- the gunner, who never misses

static bool foremost_of_the_strong(Game& g, Instance& tower) {
    const Kind* const everybody[] = {&Camo, &Normal, &Shield, &Lead};
    const Instance* found = foremost_and_strongest(g, everybody, {tower.x, tower.y}, tower.range);
    // The target is kept as an id, not as a pointer, and the gun's act looks it up again when it
    // fires. With nobody found the old target is cleared, and the null pointer turns into false.
    tower.target = found ? found->id : nobody;
    return found;
}

// The gun hits the target chosen by foremost_of_the_strong but faces whoever_is_near, so it may
// look at one enemy and hit another. No shot is launched: act deals the hit directly. The picture
// is rewound in wind_up and played in settle, which gives the recoil.
const Kind Challenge_Drones = tower({
    .name = "Challenge_Drones",
    .place = kin_of(Family::SnM),
    .frames = recoil_frames,
    .range = whole_field,
    .camo = 1,
    .lead = 1,
    .guns = {{.manner = {.look = foremost_of_the_strong,
                         .aims = 1,
                         .faces = whoever_is_near,
                         .wind_up = rewind_picture,
                         .settle = play_picture},
              .first = 8,
              .period = 7,
              .stun_step = 7,
              .act = [](Game& g, Instance& tower) { direct_hit(g, *g.find(tower.target)); }}},
    .ability = earned(48, send_supply_drones),
});
