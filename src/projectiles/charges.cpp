// Charges: stored energy that flies, circles, sprays fragments or bursts.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"
#include "runtime/numbers.h"

const Kind Charge_Proj = shot("Charge_Proj", &Projectile, disc(18));
const Kind Super_Charge = shot("Super_Charge", &Projectile, disc(24), {.armourpop = 2, .shellpop = 2});
const Kind Powerful_Charge = shot("Powerful_Charge", &Projectile, disc(26));
const Kind Orbital_Charge = shot("Orbital_Charge", &Projectile, disc(22));
const Kind Magnetic_Charge = shot("Magnetic_Charge", &Projectile, disc(24), {.shieldpop = 2, .shellpop = 2});

// Heavy charges spray crosses of fragments.
const Kind Mega_Proj = shot("Mega_Proj", &Projectile, box(14, 8));
const Kind Mega_Mega_Proj = shot("Mega_Mega_Proj", &Projectile, box(18, 10), {.armourpop = 1, .shellpop = 1});
// Power serves as both LP and PP of a fragment, so a stronger cross also pierces more. The
// optional meeting runs on each fragment with the charge that threw it.
static Throw cross(const Kind& fragment, double power, double speed, double lifetime,
                   Meeting also = nullptr) {
    return {.kind = &fragment,
            .number = 4,
            .LP = power,
            .PP = power,
            .speed = speed,
            .lifetime = lifetime,
            .from = Throw::chance,
            .also = also};
}
// Adds the phase to the direction that the throw gave the fragment, then turns the picture to
// match; the other way round it would point along the old direction.
static void turn_by_phase(Game&, Instance& charge, Instance& fragment) {
    fragment.direction += own<Whirl>(charge).degrees;
    fragment.angle = fragment.direction;
}
// Runs on the clock of Mega_Mega_Charge, which beats in every frame, so the phase that
// turn_by_phase reads gains 10 degrees a frame. It lives in the charge itself, so charges do not
// disturb each other.
static void next_phase(Game&, Instance& charge) { own<Whirl>(charge).degrees += 10; }

const Kind Mega_Charge = shot("Mega_Charge", &Projectile, disc(34),
                              {.shieldpop = -1,
                               .armourpop = 1,
                               .shellpop = 3,
                               .spent = Spent::stays,
                               .clock = {.first = 2, .every = 2, .throws = {cross(Mega_Proj, 2, 21, 5)}}});
// Sprays a cross in every frame, where Mega_Charge does so in every second one.
const Kind Mega_Mega_Charge = shot("Mega_Mega_Charge", &Projectile, disc(44),
                                   {.shieldpop = -1,
                                    .armourpop = 5,
                                    .shellpop = 5,
                                    .spent = Spent::stays,
                                    .clock = {.first = 2,
                                              .every = 1,
                                              .throws = {cross(Mega_Mega_Proj, 3, 24, 6, turn_by_phase)},
                                              .run = next_phase}});

// These burst at their first touch and fly on.
template <const Throws& into>
static void burst_once(Game& g, Instance& charge, Instance&) {
    // The charge flies on and goes on touching flonks, so without this check it would burst again
    // at each of them.
    if (first_time(charge)) throw_shots(g, charge, into);
}
// Runs on each part once it is made: one that came with a pierce of 5 keeps 4.
static void weaken(Game&, Instance&, Instance& part) { part.PP -= 1; }
static const Throws parts{
    {.kind = &Charge_Proj, .number = 4, .LP = 1, .speed = 20, .lifetime = 4, .also = weaken}};
// The boom brings its own pierce of 40, however much the charge has left.
static const Throws boom{{.kind = &Gravity_Boom, .PP = 40, .lifetime = blast_frames}};

const Kind Burst_Charge = shot("Burst_Charge", &Projectile, disc(22), {.touch = burst_once<parts>});
const Kind Gravity_Boom = explosion("Gravity_Boom", 90);
const Kind Gravity_Bomb =
    shot("Gravity_Bomb", &Projectile, disc(30), {.shieldpop = 3, .shellpop = 3, .touch = burst_once<boom>});

// Brings its own LP and PP and lasts a single frame, so each one is a separate blow of the
// drifting bomb.
const Kind Bomb_hits = shot("Bomb_hits", &Projectile, disc(220),
                            {.LP = 5,
                             .PP = 100,
                             .leadpop = 1,
                             .camopop = 1,
                             .shieldpop = -1,
                             .timer = 1,
                             .lifetime = 1,
                             .spent = Spent::ends_below_one});
const Kind Energy_Bomb = drifting_bomb("Energy_Bomb", Bomb_hits);

// Discharges that reach out from a tower.
const Kind Small_Energy = shot("Small_Energy", &Projectile, blade(125, 26));
const Kind Big_Energy = shot("Big_Energy", &Projectile, blade(125, 44));

// --- orbits: they begin at the tower, and are about as long as a charge flies in its life

// `reach` says how far from the tower it is after so many turns.
static Route orbit(const char* name, double first_direction, double turns, double (*reach)(double turned)) {
    // A corner every 7.5 degrees: 5.5 turns make about 265 of them.
    constexpr double step = 1.0 / 48, way_out = 0.25;  // turns
    std::vector<Point> corners;
    for (double turned = 0; turned <= turns; turned += step) {
        // The sine leads the charge out of the tower during the first quarter turn: nothing at 0,
        // about 0.71 of the reach after an eighth, all of it from a quarter on. The min holds it
        // there; without it the way would fall back to the tower at half a turn.
        double away = reach(turned) * std::sin(radians(90 * std::min(1.0, turned / way_out)));
        double direction = radians(first_direction + 360 * turned);
        // Y grows downwards in the room, so the minus makes 90 degrees point up. The first corner
        // is always 0, 0, which makes the corners offsets from where the charge starts.
        corners.push_back({away * std::cos(direction), -away * std::sin(direction)});
    }
    return {name, corners};
}
// From 60 at the start to 109.5 after 5.5 turns, so each ring lies 9 outside the last.
static double widening(double turned) { return 60 + 9 * turned; }
// Swings between 55 and 125. At 2.4 swings a turn the petals fall in new places each time round,
// and the figure closes only after 5 turns, which hold 12 whole swings.
static double in_and_out(double turned) { return 90 + 35 * std::sin(radians(360 * 2.4 * turned)); }

// The cycle counts from 1 to 4 and picks the direction in which the charge sets out; other values
// would reach outside the arrays.
void send_into_orbit(Game& g, Instance& charge, int cycle) {
    constexpr double speed = 29;
    // Static, so the corners are worked out once, at the first call, and shared by all later
    // charges. A ring is roughly 2900 long, some 100 frames at this speed.
    static const Route rings[]{orbit("C_Path_Right", 0, 5.5, widening), orbit("C_Path_Up", 90, 5.5, widening),
                               orbit("C_Path_Left", 180, 5.5, widening),
                               orbit("C_Path_Down", 270, 5.5, widening)};
    static const Route rosettes[]{orbit("S1", 0, 5.7, in_and_out), orbit("S2", 90, 5.7, in_and_out),
                                  orbit("S3", 180, 5.7, in_and_out), orbit("S4", 270, 5.7, in_and_out)};
    // Only Orbital_Charge flies the rings; any other kind gets a rosette.
    const Route& way = (g.is(charge, Orbital_Charge) ? rings : rosettes)[cycle - 1];
    g.follow(charge, way, speed, AtEnd::stop, true);
}
