// Planes fly their loop and fire all round as long as there is an enemy anywhere.
#include "towers/families/ace_planes.h"

#include "projectiles/kinds.h"
#include "projectiles/throwers.h"
#include "towers/shared/aiming.h"
#include "towers/shared/fliers.h"
#include "towers/shared/manners.h"
#include "towers/unit.h"

#include <cmath>

namespace {

// --- two loops, both with the airfield in their middle

constexpr double cruising = 4;

// An ellipse around the airfield that is bound to pass through ace_start: at turned 0 the result
// is exactly that point. Only half_width is chosen freely, and it must stay larger than
// ace_start.x, or acos has no angle to give.
Point on_oval(double turned) {
    constexpr double half_width = 110;
    // With ace_start {51, -54}, start is acos(51 / 110), about 1.09 radians, whose sine is about
    // 0.886, so half_height comes to about -61. The minus sign is wanted: it puts the start on the
    // negative side of y.
    const double start = std::acos(ace_start.x / half_width), half_height = ace_start.y / std::sin(start);
    return {half_width * std::cos(start + turned), half_height * std::sin(start + turned)};
}

// A knot of three loops: a wide circle flown twice while its centre goes once the other way round.
Point on_knot(double turned) {
    // The two weights add up to 1, so at turned 0 along is 1 and across is 0, which makes
    // dogfighter_start itself the first point. Change one weight and the other follows.
    constexpr double inner = 0.36, outer = 1 - inner;
    const double along = inner * std::cos(turned) + outer * std::cos(2 * turned);
    const double across = inner * std::sin(turned) - outer * std::sin(2 * turned);
    // Multiplying by the start point turns and scales the unit knot in one go. For {32, -148} the
    // scale is about 151, so the plane swings between that distance and 0.28 of it, about 42, from
    // the middle.
    const auto [x, y] = dogfighter_start;
    return {along * x - across * y, along * y + across * x};
}

// The path is a template argument because a born event has no room for a further parameter. Each
// path gets its own instance of this function, to be named in a row like any plain event.
template <Point (*place)(double)>
void fly_loop(Game& g, Instance& plane) {
    // Built when the first plane of this path is born and shared by the later ones. The oval and
    // the knot keep separate routes although both carry the same name.
    static const Route loop = closed_loop("Ace_Loop", place);
    g.follow(plane, loop, cruising, AtEnd::restart, true);
    // Angle and direction are both set to the heading at the loop's beginning, so the plane points
    // along its path from birth.
    plane.angle = plane.direction = loop.direction_at(0);
}
constexpr Event circle = fly_loop<on_oval>, dogfight = fly_loop<on_knot>;

// The row comes in by value and these five fields are overwritten, so a range or camo written in a
// plane's own row has no effect. A plane that needs other values must call unit itself, as
// Sidewinder_Ace does.
Kind plane(UnitRow row) {
    row.parent = &Flier;
    row.depth = in_the_air;
    row.range = whole_field;
    row.camo = 1;
    row.moves = face_ahead;
    return unit(row);
}

// --- what they fire

struct Rhythm {
    // Three plain doubles filled by position: {32, 16, 64} means first after 32, then every 16,
    // with a stun_step of 64. Swapped figures still compile.
    double first, period, stun_step;
};

// A gun gets its shots in one of two ways: from the volleys, with act left null, or from an act
// that shoots by itself, with the volleys left empty.
Gun gun(const Rhythm& it, const Volleys& volleys, Event act = nullptr) {
    return {.manner = in_flight,
            .first = it.first,
            .period = it.period,
            .stun_step = it.stun_step,
            .act = act,
            .volley = volleys};
}

// Aim and count are overwritten whatever the dart brought along; its other figures are kept, save
// for an unset lifetime.
Volley ring(int darts, Volley dart) {
    dart.aim = Aim::ring;
    dart.count = darts;
    // Zero counts as not given: ace_darts leaves it out and gets 40, while curling_darts keeps its
    // 73.
    if (dart.lifetime == 0) dart.lifetime = 40;
    return dart;
}

Volley ace_darts(int darts, double PP) { return ring(darts, {.shot = &Ace_Dart, .speed = 27, .PP = PP}); }

// The order is first, period, LP, PP, so pineapples(32, 16, 2, 40) drops one every 16 with LP 2
// and PP 40. The stun_step stays 24 however short the period is.
Gun pineapples(double first = 32, double period = 32, double LP = 1, double PP = 20) {
    return gun({first, period, 24},
               {{.shot = &Plane_Pineapple, .LP = LP, .PP = PP, .lifetime = 90, .leadpop = 1}});
}

}  // namespace

// Both guns run at 48 and 48, so darts and pineapple come on the same beat. The later planes that
// take the default pineapples drop them every 32 instead.
const Kind Monkey_Ace = plane({
    .name = "Monkey_Ace",
    .picture = disc(40),
    .guns = {gun({48, 48, 24}, {ace_darts(8, 3)}), pineapples(48, 48)},
    .born = circle,
});

const Kind Faster_Firing = plane({
    .name = "Faster_Firing",
    .picture = disc(41),
    .guns = {gun({32, 32, 24}, {ace_darts(8, 3)}), pineapples()},
    .born = circle,
});

const Kind Piercing_Darts = plane({
    .name = "Piercing_Darts",
    .picture = disc(42),
    .guns = {gun({32, 32, 64}, {ace_darts(8, 8)}), pineapples()},
    .born = circle,
});

// --- guns in the nose

static Volley straight_ahead(double LP, const std::vector<double>& spread) {
    // The spread holds one angle for each dart, measured from the plane's heading: {0} is a single
    // dart dead ahead, {-4, 4} a pair on either side of it.
    return {.shot = &Ace_Dart,
            .speed = 30,
            .LP = LP,
            .PP = 2,
            .lifetime = 40,
            .aim = Aim::facing,
            .spread = spread};
}
static Volley curling_darts(double LP) {
    return ring(8, {.shot = &Ace_Dart_Spin, .speed = 27, .LP = LP, .PP = 8, .lifetime = 73});
}

const Kind Gatling_Gun = plane({
    .name = "Gatling_Gun",
    .picture = disc(44),
    .guns = {gun({32, 32, 64}, {ace_darts(8, 8)}), pineapples(32, 16, 2, 40),
             gun({2, 4, 2}, {straight_ahead(1, {0})})},
    .born = circle,
});

// Against Gatling_Gun the nose fires two darts every 2 in place of one every 4, four times as
// many. This is also the first plane on the knot.
const Kind Dog_Fighter = plane({
    .name = "Dog_Fighter",
    .picture = disc(46),
    .guns = {gun({32, 16, 64}, {curling_darts(1)}), pineapples(32, 16, 2, 40),
             gun({2, 2, 4}, {straight_ahead(1, {-4, 4})})},
    .born = dogfight,
});

// Timing, loop and stun_step are those of Dog_Fighter; what grows is LP, from 1 to 2 for the darts
// and from 2 to 5 for the pineapples.
const Kind Dog_Fighter_2 = plane({
    .name = "Dog_Fighter_2",
    .picture = disc(48),
    .guns = {gun({32, 16, 64}, {curling_darts(2)}), pineapples(32, 16, 5, 40),
             gun({2, 2, 4}, {straight_ahead(2, {-4, 4})})},
    .born = dogfight,
});

// The ally strafes to and fro at the height of the pointer, whether or not anybody is there.
const Kind Sidewinder_Ace = unit({
    .name = "Sidewinder_Ace",
    .parent = &Flier,
    .picture = disc(48),
    .depth = in_the_air,
    .range = 110,
    .camo = 1,
    .lifetime = 445,
    .guns = {{.manner = like_clockwork,
              .first = 70,
              .period = 70,
              .stun_step = 0,
              .act = [](Game& g, Instance& ally) { sweep_back(ally, g.field_pointer.y); }},
             pineapples(6, 3, 5, 40),
             {.manner = like_clockwork,
              .first = 1,
              .period = 1,
              .stun_step = 0,
              .volley = {{.shot = &Ace_Dart,
                          .speed = 50,
                          .LP = 4,
                          .PP = 6,
                          .lifetime = 40,
                          .aim = Aim::facing,
                          .spread = {0, -8, 8, -4, 4}}}}},
    .born = [](Game& g, Instance& ally) { begin_sweep(ally, 16, g.field_pointer.y); },
});

// --- shots that find their own way

static Volley seekers(Meeting finish = nullptr) {
    return ring(8, {.shot = &Neva_Miss_Dart, .speed = 10, .PP = 8, .finish = finish});
}
// Fits load_with_powder, which wants the dart alone, to the three parameters of a finish.
static void add_powder(Game&, Instance&, Instance& dart) { load_with_powder(dart); }

const Kind Neva_Miss = plane({
    .name = "Neva_Miss",
    .picture = disc(44),
    .guns = {gun({32, 32, 64}, {seekers()}), pineapples()},
    .born = circle,
});

const Kind Splodey_Darts = plane({
    .name = "Splodey_Darts",
    .picture = disc(47),
    .lead = 1,
    .guns = {gun({32, 27, 224}, {seekers(add_powder)}), pineapples()},
    .born = circle,
});

// The gun is written out because gun() would force in_flight on it, whereas this one looks for
// somebody near. Its two volleys share one timer and leave together every 3.
const Kind Spectre = plane({
    .name = "Spectre",
    .picture = disc(52),
    .lead = 1,
    .guns = {{.manner = {.look = whoever_is_near,
                         .rounded = true,
                         .gate = StunGate::zero_or_less,
                         .faces = nullptr},
              .first = 3,
              .period = 3,
              .stun_step = 144,
              .volley = {{.shot = &Spectre_shot, .speed = 28, .LP = 4, .PP = 60, .lifetime = no_limit},
                         {.shot = &Dart_Shot, .speed = 27, .LP = 3, .PP = 12, .lifetime = 35}}},
             pineapples()},
    .born = circle,
});

// --- denser rings

const Kind Operation_Dart_Storm = plane({
    .name = "Operation_Dart_Storm",
    .picture = disc(44),
    .guns = {gun({21, 18, 128}, {ace_darts(18, 8)}), pineapples()},
    .born = circle,
});

// ace_darts is tied to Ace_Dart at speed 27, so the ring is built here directly: 24 darts, 15
// degrees apart.
const Kind Flonk_Duster = plane({
    .name = "Flonk_Duster",
    .picture = disc(47),
    .lead = 1,
    .guns = {gun({13, 11, 256}, {ring(24, {.shot = &Duster_Dart, .speed = 40, .PP = 18})}), pineapples()},
    .born = circle,
});

const Kind Ground_Zero = plane({
    .name = "Ground_Zero",
    .picture = disc(52),
    .lead = 1,
    .guns = {gun({13, 11, 528}, {ring(24, {.shot = &Duster_Dart, .speed = 50, .LP = 2, .PP = 18})}),
             pineapples()},
    .born = circle,
});

// --- rings behind rings, all of a volley turned alike by chance

constexpr int spokes = 12;
// The double in 360.0 keeps the division from being cut to a whole number if spokes changes to
// something that does not divide 360.
constexpr double between_spokes = 360.0 / spokes;

// Makes one ring for each speed and appends it to whatever all already holds. Both dart and all
// are copies, so the volleys handed in stay as they were.
static Volleys waves(Volley dart, const std::vector<double>& speeds, Volleys all = {}) {
    for (double speed : speeds) {
        dart.speed = speed;
        all.push_back(ring(spokes, dart));
    }
    return all;
}

// The list is taken by reference because it is only filled at start-up; its address is what the
// template needs, and the contents are read at each shot.
template <const Volleys& rings>
static void turned_by_chance(Game& g, Instance& plane) {
    // Rolled once, before the loop, so that the rings stay lined up behind each other. Less than
    // 30 degrees is enough, since a ring of 12 looks the same again after that.
    const double turned = g.dice.below(between_spokes);
    for (const Volley& volley : rings) shoot(g, plane, volley, turned);
}

// Half a gap of extra spread, 15 degrees, puts each beam between two darts. The lifetime of 9 is
// given, so ring leaves it alone.
static const Volley beams = ring(spokes, {.shot = &Flonk_Raker_Beam,
                                          .speed = 10,
                                          .LP = 4,
                                          .PP = 60,
                                          .lifetime = 9,
                                          .spread = {between_spokes / 2}});
static const Volleys two_waves = waves({.shot = &Ace_Dart, .PP = 8}, {32, 16});
static const Volleys three_waves = waves({.shot = &Duster_Dart, .PP = 16}, {40, 28, 16});
// Must stay below beams: both are filled at start-up in the order they are written, and this one
// copies beams as its first volley before adding four rings.
static const Volleys rake = waves({.shot = &Duster_Dart, .LP = 2, .PP = 16}, {43, 34, 25, 16}, {beams});

// The volley list is empty on purpose, as turned_by_chance does the shooting: two rings of 12, so
// 24 darts a time.
const Kind ODSplus = plane({
    .name = "ODSplus",
    .picture = disc(45),
    .guns = {gun({21, 14, 160}, {}, turned_by_chance<two_waves>), pineapples()},
    .born = circle,
});

const Kind Flonk_Duster_plus = plane({
    .name = "Flonk_Duster_plus",
    .picture = disc(48),
    .lead = 1,
    .guns = {gun({21, 8, 360}, {}, turned_by_chance<three_waves>), pineapples()},
    .born = circle,
});

// Five volleys go out together every 8: the 12 beams and four rings of darts, 60 shots in all.
const Kind Flonk_Raker = plane({
    .name = "Flonk_Raker",
    .picture = disc(52),
    .lead = 1,
    .guns = {gun({21, 8, 2016}, {}, turned_by_chance<rake>), pineapples()},
    .born = circle,
});
