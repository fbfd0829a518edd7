// The caped ones ignore the track. They fly to and fro, fire ahead of them, and take lives at every turn.
#include "bosses/boss.h"
#include "core/kinds.h"
#include "core/sender.h"
#include "enemies/attacks.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"

namespace {

// One caped boss's way of flying and firing. It travels with the kind as an extra row, which
// `turn` and `fire_ahead` read back.
struct Flight {
    double faster;  // with each turn
    Stunner fires;  // no potency: ten times its `fast`
    double spread = 6;
    double (*pause)(const Instance& boss);
};

void take_off(Game& g, Instance& boss) { enter_from_the_left(g, boss, 4); }

// The boss turns at its old speed, and only then does `fast` grow, so the gain shows from the next
// turn on. The lives are reckoned from the raised value. Their two roundings part once the
// fraction reaches a half: 3.6 gives 4 and 3, while 3.4 gives 3 and 3.
void turn(Game& g, Instance& boss) {
    turn_round(g, boss, boss.fast);
    boss.fast += row_of<Flight>(boss).faster;
    const double lives = boss.fast / g.dmgreduction;
    take_lives_afar(g, round_half_up(lives), std::floor(lives));
}

// A tower in reach only decides whether it fires: the shot flies along its own line.
void fire_ahead(Game& g, Instance& boss) {
    const Flight& flight = row_of<Flight>(boss);
    Instance* shot = shoot_at_tower(g, boss, flight.fires);
    // No shot comes back when no tower is in reach, and there is nothing to steer then.
    if (!shot) return;
    // This overrides the aim that the shot was made with. Angle and direction get the same value
    // so that the picture points where it flies; with a spread of 6 it strays up to 6 degrees to
    // either side.
    shot->angle = shot->direction = boss.direction + g.dice.between(-flight.spread, flight.spread);
    // A row with potency 0 ties the strength to `fast` at the moment of firing, so it grows with
    // every turn: 4.5 gives 45. A row with a potency of its own keeps it.
    if (shot->potency == 0) shot->potency = round_half_up(10 * boss.fast);
}

// The pause is asked from the current speed, so a quicker boss fires more often: speed 3 gives 100
// / 5 = 20 frames, and 4.5 gives 15.4, rounded up to 16. The 2 added keeps a boss at rest from
// dividing by zero; it waits 50 frames.
double steadily(const Instance& boss) { return round_up(100 / (boss.speed + 2)); }
// At speed 4 this gives 50 / 5 = 10 frames, where `steadily` would give 17. At rest both give 50.
double rapidly(const Instance& boss) { return round_up(50 / (boss.speed + 1)); }
double ceaselessly(const Instance&) { return 1; }

// Family, facing, motion and timers are set here over whatever the row brings, so a caped boss
// can't have timers of its own without a change to this function. The flight is a temporary in
// each call below, gone once the kind is made, so it goes in through `kept` and not by its own
// address.
Kind caped(const char* name, BossRow row, const Flight& flight) {
    row.family = Boss::super;
    row.facing = Facing::left_or_right;
    row.motion = {.sets_out = take_off, .turns = turn};
    row.timers = {{.run = fire_ahead, .first = 10, .pause = flight.pause, .announced = false}};
    return boss(name, row, {&kept(flight)});
}

// There the first two tiers only lead up to the third.
bool in_sixth_challenge(const Game& g) { return g.challenge == 6; }

// The fallen form comes into the game as a boss of its own, with its own hit points, and the win
// hangs on it: `Super_Flonk_2` names no defeat.
void crash_land(Game& g, Instance&) { bring(g, Super_Flonk_3, 1); }

// The timer calls this on every frame after the first 15, so a bolt leaves whenever a tower is
// within 110. Unlike `fire_ahead` it keeps the aim at the tower and only turns the picture to
// match.
void crackle(Game& g, Instance& boss) {
    if (Instance* bolt =
            shoot_at_tower(g, boss, {.shot = Stun_Energy, .reach = 110, .speed = 8, .potency = 7.5}))
        bolt->angle = bolt->direction;
}

// The fist has 300 frames to be shot down. If it lasts that long it takes its 5 lives once and is
// gone, so its timer needs no repeat.
void land_punch(Game& g, Instance& fist) {
    take_lives_afar(g, 5);
    g.destroy(fist);
}

const Sprite Super_Flonk_Spr = boss_sprite("Super_Flonk_Spr", 72);
const Sprite Super_Duper_Spr = boss_sprite("Super_Duper_Spr", 78);
const Sprite Super_Villain_Spr = boss_sprite("Super_Villain_Spr", 84);
const Sprite Thunder_Cape_Spr = boss_sprite("Thunder_Cape_Spr", 92);
const Sprite Fallen_Thunder_Spr = boss_sprite("Fallen_Thunder_Spr", 80);
const Sprite Super_Punch_Spr = boss_sprite("Super_Punch_Spr", 56);

}  // namespace

const Kind Super_Flonk =
    caped("Super_Flonk",
          {.tier = 1,
           .title = "boss_super",
           .sprite = Super_Flonk_Spr,
           .hitpoints = 5000,
           .dmgpower = 4,
           .speed = 3,
           .defeat = {.decides = Defeat::any_tier, .unless = in_sixth_challenge, .rush_wave = 36}},
          {.faster = 0.025, .fires = {Stun_Dart, 600, 8, 100}, .pause = steadily});

const Kind Super_Duper_Flonk =
    caped("Super_Duper_Flonk",
          {.tier = 2,
           .title = "boss_super_duper",
           .sprite = Super_Duper_Spr,
           .hitpoints = 6500,
           .dmgpower = 5,
           .speed = 3,
           .defeat = {.decides = Defeat::any_tier, .unless = in_sixth_challenge, .rush_wave = 40}},
          {.faster = 0.025, .fires = {Stun_Laser, 600, 10, 50}, .pause = steadily});

const Kind Super_Villain_Flonk =
    caped("Super_Villain_Flonk",
          {.tier = 3,
           .title = "boss_super_villain",
           .sprite = Super_Villain_Spr,
           .hitpoints = 9000,
           .dmgpower = 6,
           .speed = 4,
           .defeat = {.decides = Defeat::any_tier, .rush_wave = 40}},
          {.faster = 0.03, .fires = {Stun_Plasma, 600, 12, 100}, .pause = rapidly});

// Potency 0 makes `fire_ahead` reckon it from `fast`. With a shot on every frame and a spread of
// only half a degree, the shots form an almost unbroken line ahead of it.
const Kind Super_Flonk_2 =
    caped("Super_Flonk_2",
          {.tier = 4,
           .title = "boss_super_2",
           .sprite = Thunder_Cape_Spr,
           .hitpoints = 13500,
           .dmgpower = 7,
           .speed = 4.5,
           .ends = crash_land},
          {.faster = 0.035, .fires = {Stun_Energy, 600, 27, 0}, .spread = 0.5, .pause = ceaselessly});

// Made with `boss` and not `caped`, since it laps the track and doesn't fly to and fro. It
// therefore needs its own family, motion and timers, and has no `Flight` row to read.
const Kind Super_Flonk_3 =
    boss("Super_Flonk_3", {.family = Boss::super,
                           .tier = 4,
                           .title = "boss_super_3",
                           .code = 10001,
                           .sprite = Fallen_Thunder_Spr,
                           .hitpoints = 3500,
                           .dmgpower = 25,
                           .speed = 2,
                           .motion = lapping,
                           .at_exit = AtExit::laps,
                           .timers = {{.run = crackle, .first = 15, .every = 1, .announced = false}},
                           .defeat = {.decides = Defeat::any_tier, .unless = in_last_rush, .rush_wave = 45}});

// Whoever sends it gives it its way.
const Kind Super_Punch_Flonk = boss("Super_Punch_Flonk", {.family = Boss::super,
                                                          .sprite = Super_Punch_Spr,
                                                          .facing = Facing::ahead,
                                                          .hitpoints = 1500,
                                                          .timers = {{.run = land_punch, .first = 300}}});
