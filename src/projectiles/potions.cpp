// Potions that burst into clouds, what the clouds do, and potions for towers.
#include "core/kinds.h"
#include "core/towers.h"
#include "enemies/bursts.h"
#include "enemies/kinds.h"
#include "enemies/layers.h"
#include "enemies/offspring.h"
#include "projectiles/in_hand.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"
#include "towers/kinds.h"

// --- thrown at enemies: each bursts at the first touch

static Kind potion(const char* name, const Throws& into) {
    // `tireless` leaves the lifetime alarm without a handler in `shot`, so a potion that touches
    // nobody does not run out of time. `harmless` gives it no parent and no end through spent
    // pierce: the hitting is left to what the burst throws.
    return harmless(name, box(14, 20), {.tireless = true, .spins = 15, .burst = into});
}
// A throw holds the address of its kind and reads nothing from it here, so the potions can be
// defined above the clouds that they throw.
static Throw cloud(const Kind& kind, double scale, double lifetime = 9) {
    return {.kind = &kind, .lifetime = lifetime, .scale = scale};
}
// Neighbouring drops are 36 degrees apart, so eight of them span 7 * 36 = 252 degrees and leave an
// arc open.
static Throw drops(double speed, double first) {
    return {.kind = &Droopy_Drop,
            .number = 8,
            .LP = 1,
            .PP = 10,
            .leadpop = 1,
            .speed = speed,
            .lifetime = 31,
            .scale = 1.2,
            .from = Throw::chance,
            .first = first,
            .apart = 36};
}
const Kind Pop_Potion = potion("Pop_Potion", {cloud(Pop_Cloud, 1.3)});
const Kind Space_Potion = potion("Space_Potion", {cloud(Space_Cloud, 1.3)});
const Kind Loopy_Potion = potion("Loopy_Potion", {cloud(Loopy_Cloud, 1.3)});
// The cloud pulses every 20 frames, so 101 frames leave room for pulses at 20, 40, 60, 80 and 100.
// A shorter life would cost it the last one.
const Kind Poison_Potion = potion("Poison_Potion", {cloud(Poison_Cloud, 1.2, 101)});
const Kind Potent_Splash_Potion = potion("Potent_Splash_Potion", {cloud(Potent_Splash, 1.5)});
const Kind Potent_Poison = potion("Potent_Poison", {cloud(Potent_Cloud, 1.45, 101)});
// Two rings of different speed. The slow one starts 18 degrees further on, half of the 36 between
// two drops.
const Kind Droopy_Potion = potion("Droopy_Potion", {drops(24, 0), drops(15, 18)});
const Kind Paper_Potion = potion("Paper_Potion", {cloud(Paper_Cloud, 1.25, 6)});
const Kind Gold_Potion = potion("Gold_Potion", {cloud(Gold_Splash, 1.4, 6)});

// `steer` adds 24 degrees in each frame, so a drop closes a circle in 360 / 24 = 15 frames and
// flies about two of them in its lifetime of 31.
const Kind Droopy_Drop = shot("Droopy_Drop", &Projectile, disc(16), {.turns = 24});

// Hangs on the pointer until the player lets it go.
static void break_open(Game& g, Instance& potion) {
    static const Throws splash{cloud(Diamond_Splash, 4, 6)};
    // The destroyed potion still serves as the thrower, as in `burst_now`. `let_go` has moved it
    // to the press before this runs, so the splash appears there.
    g.destroy(potion);
    throw_shots(g, potion, splash);
}
const Kind Diamond_Potion = cursor("Diamond_Potion", break_open);

// --- clouds

constexpr double cloud_width = 84;
const Kind Pop_Cloud = splash("Pop_Cloud", cloud_width);
// `area` fills in a `shieldpop` of -1 only where the row leaves it at 0, so this -2 stands.
const Kind Potent_Splash = splash("Potent_Splash", cloud_width, {.shieldpop = -2});

// A pulse of poison is the same whatever the cloud: it finds neither lead nor hidden flonks.
const Kind Poison_Damage =
    shot("Poison_Damage", &Projectile, disc(cloud_width),
         {.PP = 40, .shieldpop = -1, .timer = 1, .lifetime = 1, .spent = Spent::ends_below_one});
// Each pulse is a new shot, so enemies that stay in the cloud can be hit again by the next one.
// `first` must be above 0, or `wind_up` would not start the clock; set to `every`, it also delays
// the first pulse by a full interval.
static Kind poison_cloud(const char* name, double every, double scale) {
    Throw poison{.kind = &Poison_Damage, .as_it_is = true, .scale = scale};
    return shot(name, &Projectile, disc(cloud_width, 8),
                {.shieldpop = -1,
                 .timer = 1,
                 .spent = Spent::stays,
                 .frame_speed = 0.25,
                 .clock = {.first = every, .every = every, .throws = {poison}}});
}
const Kind Poison_Cloud = poison_cloud("Poison_Cloud", 20, 1);
const Kind Potent_Cloud = poison_cloud("Potent_Cloud", 10, 1.3);

// These are small enough for space to bend around them, or to lose their minds. With shields it depends on
// what is inside.
static const Kind* const small[]{&Normal_Flonk_Branch,    &Camo_Flonk_Branch,   &Lead_Flonk_Branch,
                                 &Camo_Lead_Flonk_Branch, &Regrow_Flonk_Branch, &Ceramic_Flonk_Branch,
                                 &Brick_Flonk_Branch};
static const Kind* const shields[]{&Static_Flonk_Branch, &Shielded_Flonk_Branch};

// Reached through `touch`, so it acts on an enemy each time the cloud's contact with it is
// handled. Enemies in neither list keep their place.
static void throw_back(Game& g, Instance&, Instance& flonk) {
    constexpr double near_start = 0.1;
    bool shield = one_of(flonk, shields), heavy = shield && flonk.bigflonk >= smallest_blimp;
    if (!shield && !one_of(flonk, small)) return;
    // An ordinary flonk at 0.5 goes back to 0.425, a shielded blimp at 0.5 only to 0.499925. Up to
    // `near_start` a share is kept instead, so progress cannot turn negative: 0.04 becomes 0.03,
    // where subtracting would give -0.035.
    double back = heavy ? 0.000075 : 0.075, share = heavy ? 0.999 : 0.75;
    g.put_at(flonk, flonk.progress > near_start ? flonk.progress - back : flonk.progress * share);
}
const Kind Space_Cloud =
    shot("Space_Cloud", &Projectile, disc(cloud_width),
         {.shieldpop = -1, .timer = 1, .spent = Spent::stays, .spins = 15, .touch = throw_back});

// Blimps keep their minds, but a strong cloud frightens loopy flonks out of them.
static void drive_mad(Game& g, Instance& cloud, Instance& flonk) {
    // A shield is judged by the layers inside it: below `mini` it goes the way of the small ones,
    // from there on the way of the blimps.
    bool shield = one_of(flonk, shields), large = shield && flonk.flonklayer >= layer_code::mini;
    if ((shield && !large) || one_of(flonk, small)) {
        // The flonk is read before it is taken away. With 6 layers the last argument is 1 + 6 / 2
        // = 4.
        make_loopy(g, flonk, 3, round_half_up(1 + flonk.flonklayer / 2));
        take_away(g, flonk);
    } else if ((large || g.is(flonk, Zudo_Class_Flonks)) && g.dice.one_in(5) && cloud.LP > 1) {
        // The blimp itself stays, so there is no `take_away` here. The dice are rolled before the
        // cloud's LP is looked at, so a weak cloud uses up a roll as well. With 100 layers the
        // last argument is 5.
        make_loopy(g, flonk, 7, round_half_up(flonk.flonklayer / 20));
    }
}
const Kind Loopy_Cloud = harmless("Loopy_Cloud", disc(cloud_width),
                                  {.shieldpop = -1, .timer = 1, .spins = 15, .touch = drive_mad});

// --- a flonk out of its mind, which pops the others

static void leave_trail(Game& g, Instance& shot) {
    // `live` calls this before it steers, so the copy shows the place, picture and angle from
    // before this frame's turn. One is left behind in each frame.
    Instance& trail = g.create(Loop_View, shot.x, shot.y);
    trail.frame = shot.frame;
    trail.angle = shot.angle;
}
// Five steps of 0.2 use up an alpha of 1, which matches the lifetime of 5 in `Loop_View`.
static void fade(Game&, Instance& trail) { trail.alpha -= 0.2; }
const Kind Loopy_Flonk = shot("Loopy_Flonk", &Projectile, disc(28, 4),
                              {.shieldpop = -1,
                               .spent = Spent::ends_below_one,
                               .wall = AtWall::bounce,
                               .frame_speed = 0.25,
                               .flickers_from = 50000,
                               .fly = leave_trail});
const Kind Loop_View = harmless("Loop_View", phantom(28, 4),
                                {.timer = 1, .lifetime = 5, .faces = Faces::as_it_was, .fly = fade});

// --- for towers: they act on the first that they touch, be it their own thrower

static void hasten(Game& g, Instance& tower, double rate, double frames) {
    // A stronger rate that is already running is kept: 2 stays 2 when 1.2 is asked for. The alarm
    // is asked for at least `frames`, so time is added to whichever rate wins.
    tower.attackrate = std::max(tower.attackrate, rate);
    g.set_at_least(tower, calm_alarm, frames);
}
// It does not prolong a hurry that is as strong, not even its own.
static void boost(Game& g, Instance&, Instance& tower) {
    constexpr double rate = 1.2;
    // The aura uses this same act on the tower that broke the potion. That tower is at 1.2 by
    // then, so the strict comparison leaves its alarm alone.
    if (tower.attackrate < rate) hasten(g, tower, rate, 120);
}
template <int points>
static void heal(Game& g, Instance&, Instance& tower) {
    // A tower without stun is passed over, so further touches of the aura do not push the value
    // down again. Fliers are tested here because `Heal_Aura`, unlike the potion, has no entry of
    // its own for them.
    if (tower.stun > 0 && !g.is(tower, Flier)) tower.stun -= points;
}

// The tower that is touched gets the full act at once; the aura then offers its own act to towers
// around the place where the potion was.
template <Meeting act, const Kind& aura>
static void spill(Game& g, Instance& potion, Instance& tower) {
    act(g, potion, tower);
    g.create(aura, potion.x, potion.y);
    g.destroy(potion);
}
static Kind for_towers(const char* name, Meeting act) {
    return harmless(name, box(14, 20), {.spins = 15, .meets = {{&Varada, act}, {&Flier, no_contact}}});
}
const Kind Boost_Potion = for_towers("Boost_Potion", spill<boost, Boost_Aura>);
const Kind Healing_Potion = for_towers("Healing_Potion", spill<heal<100>, Heal_Aura>);

static Kind aura(const char* name, Meeting act) {
    // Drawn and touching at 80 * 1.4 = 112 across.
    return harmless(name, disc(80), {.lifetime = 9, .spins = 6, .scale = 1.4, .meets = {{&Varada, act}}});
}
const Kind Boost_Aura = aura("Boost_Aura", boost);
const Kind Heal_Aura = aura("Heal_Aura", heal<6>);

// Hangs on the pointer. A press uncorks it for the tower that it touches next.
static void amplify(Game& g, Instance& potion, Instance& tower) {
    // While it hangs on the pointer it brushes over towers all the time, and until a press has set
    // `active` these touches must not use it up.
    if (potion.active != 1) return;
    hasten(g, tower, 2, 1350);
    g.destroy(potion);
}
static void uncork(Game& g, Instance& potion) {
    // This has to come first, since `amplify` does nothing with a potion that is not active.
    potion.active = 1;
    Instance* tower = g.nearest(Varada, g.pointer);
    // The potion follows `field_pointer` and may not be where the press was, so a tower under the
    // press is served directly. Otherwise the open potion waits for its next contact.
    if (tower && distance_to_box(g.pointer, *tower) == 0) amplify(g, potion, *tower);
}
const Kind Amplify_Potion = shot("Amplify_Potion", &In_Hand, box(20, 28),
                                 {.spent = Spent::stays,
                                  .edge = AtEdge::flies_on,
                                  .depth = above_all,
                                  .fly = go_with_pointer,
                                  .press = uncork,
                                  .meets = {{&Varada, amplify}}});
