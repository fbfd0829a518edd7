// What submarines fire: darts that seek, fan out or follow the pointer, torpedoes, and a blockade of the
// road.
#include "core/kinds.h"
#include "core/lanes.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"

// Seeking darts home in at one speed and turn to another enemy after a touch; the fanning ones
// break up into plain Darts first. Torpedoes leave their damage to an explosion. The player's
// darts steer by the pointer, and two of them throw pulses from a clock. The blockade is a chain:
// when a Blocker's time is up it drops two darts and makes its successor, handing on a count that
// runs down to zero.
constexpr double seeking = 21, next_prey = 100;

const Kind Monkey_Sub_Dart =
    shot("Monkey_Sub_Dart", &Projectile, box(22, 8), {.homes = {.speed = seeking}, .retargets = next_prey});
const Kind Barbed_Dart =
    shot("Barbed_Dart", &Projectile, box(26, 10), {.homes = {.speed = seeking}, .retargets = next_prey});

// --- darts that fan out just before they reach somebody

static Throw fan(int number, double first, double apart, double speed, double lifetime) {
    return {.kind = &Dart,
            .number = number,
            .LP = 1,
            .speed = speed,
            .lifetime = lifetime,
            .from = Throw::ahead,
            .first = first,
            .apart = apart};
}
static Kind fanning_dart(const char* name, const Throws& fans) {
    return shot(
        name, &Projectile, box(26, 10),
        {.homes = {.speed = seeking}, .retargets = next_prey, .splits = {.within = 50, .into = fans}});
}
// The three fly at -15, 0 and 15 degrees from the dart's own heading.
const Kind Airburst_Dart = fanning_dart("Airburst_Dart", {fan(3, -15, 15, 33, 5)});
// Both fans open at once. Unless something slows them, the fast one gets 33 * 6 = 198 far and the
// slow one 18 * 15 = 270.
const Kind Airwave_Dart = fanning_dart("Airwave_Dart", {fan(3, -15, 15, 33, 6), fan(4, -22.5, 12, 18, 15)});
const Kind Super_Airwave_Dart = fanning_dart(
    "Super_Airwave_Dart", {fan(3, -15, 15, 35, 6), fan(4, -18, 12, 25, 15), fan(5, -30, 15, 15, 15)});

// --- torpedoes

static void crack_hulls(Game&, Instance&, Instance& explosion) {
    // Set on the one explosion just made, so that the row of its kind stays as it is for everybody
    // else who uses it.
    explosion.armourpop = explosion.shellpop = 8;
}
const Kind Torpedo =
    harmless("Torpedo", box(36, 12), {.homes = {.speed = seeking}, .burst = {blast(Small_Explosion)}});
const Kind Ballisitic_Missile =
    harmless("Ballisitic_Missile", box(40, 14),
             {.homes = {.speed = seeking}, .burst = {blast(Zudo_Explosion, 1.4, crack_hulls)}});

// --- darts in the hands of the player

static void take_bearings(Game& g, Instance& dart) {
    // The clock runs this every 3 frames, so a dart outlives the last flonk by no more than that.
    // Between two runs it covers 21 * 3 = 63 before its course is set again.
    if (g.count(Flonk) == 0) return g.destroy(dart);
    aim_at_pointer(g, dart, seeking);
}
const Kind Smart_Dart = shot("Smart_Dart", &Projectile, box(28, 10),
                             {.shieldpop = -0.25, .clock = {.first = 1, .every = 3, .run = take_bearings}});

// They live as long as their submarine, never wear out, and strike by pulses.
template <int pierce>
static void obey(Game& g, Instance& dart) {
    chase_pointer(g, dart);
    // Filled up again every frame, so that hits cannot wear it out. The number is a template
    // argument because `fly` passes only the game and the dart.
    dart.PP = pierce;
    // A full turn takes 72 frames; turn_with_dart hands the angle on to the pulses.
    own<Whirl>(dart).degrees -= 5;
}
// Master_Attack does not turn its picture to its heading, so the angle given here is the one it
// shows.
static void turn_with_dart(Game&, Instance& dart, Instance& attack) {
    attack.angle = own<Whirl>(dart).degrees;
}

const Kind Control_Attack = shot("Control_Attack", &Projectile, disc(64), {.shieldpop = -1});
const Kind Master_Attack =
    shot("Master_Attack", &Projectile, disc(84), {.LP = 3, .shieldpop = -1, .faces = Faces::as_it_was});
// With timer 1 the end is on alarm 1 and the pulses are on alarm 0. The row sets no lifetime, so
// the creator has to arm alarm 1.
const Kind Control_Dart = shot("Control_Dart", &Projectile, box(40, 16),
                               {.shieldpop = -1,
                                .timer = 1,
                                .wall = AtWall::push,
                                .clock = {.first = 3, .every = 3, .throws = {pulse(Control_Attack, 3, 100)}},
                                .fly = obey<20'000'000>,
                                .meets = {{&Control_Dart, push_away}}});
const Kind Master_Dart =
    shot("Master_Dart", &Projectile, box(48, 18),
         {.shieldpop = -1,
          .timer = 1,
          .wall = AtWall::push,
          .clock = {.first = 1, .every = 1, .throws = {pulse(Master_Attack, 3, 100, 1, turn_with_dart)}},
          .fly = obey<200'000'000>,
          .meets = {{&Control_Dart, push_away}}});

// --- the blockade: it stands near the end of one lane for a frame, then of the next

namespace {
// A Blocker made without a count of its own starts at 270, which makes a chain of 271 with itself.
struct Blockade {
    int life = 270;  // how many more will follow
};
}  // namespace

static void stand_near_end(Game& g, Instance& blocker) { g.put_at(blocker, 0.97); }

// Two darts fall where the pointer is, one from above and one from below.
static void rain(Game& g) {
    constexpr double spread = 100;
    for (bool falls : {true, false}) {
        Instance& dart =
            g.create(Dart, g.field_pointer.x + g.dice.between(-spread, spread), falls ? 0 : g.height());
        hand_over(g, dart, {.LP = 4, .PP = 12, .leadpop = 1, .camopop = 1, .lifetime = 60});
        // The sprite is also what hits: at double size Barbed_Dart's 26 by 10 becomes 52 by 20.
        dart.sprite = Barbed_Dart.sprite;
        dart.xscale = dart.yscale = 2;
        dart.speed = 30;
        // Directions run counterclockwise while y grows downward, so 270 falls from the top edge
        // and 90 climbs from the bottom.
        dart.angle = dart.direction = falls ? 270 : 90;
    }
}
static void move_on(Game& g, Instance& blocker) {
    const int life = own<Blockade>(blocker).life;
    // Comes before the check of life, so the last of the chain drops its darts too: 2 * 271 = 542
    // in a full one.
    rain(g);
    // The count must be written over the default of the new Blocker; left at 270, the chain would
    // never end.
    if (life > 0) own<Blockade>(g.create(Blocker, blocker.x, blocker.y)).life = life - 1;
}
// Only `over` makes the successor, so a Blocker has to last until its alarm. The huge PP keeps
// hits from ending it first.
const Kind Blocker = shot("Blocker", &Projectile, disc(70),
                          {.LP = 2,
                           .PP = 100'000'000,
                           .shieldpop = -1,
                           .shellpop = -1,
                           .timer = 1,
                           .lifetime = 1,
                           .faces = Faces::as_it_was,
                           .afflicts = distract(1, 10),
                           .born = scr_Flonk_Paths,
                           .fly = stand_near_end,
                           .over = move_on});
