// The plasma family: in every frame each firing point sends a bolt. All are seen, but only some of them hurt.
#include "core/look.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "runtime/numbers.h"
#include "towers/shared/aiming.h"
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"
#include "towers/shared/shots.h"
#include "towers/tower.h"
#include "towers/unit.h"

namespace {

// --- the stream

struct FiringPoint {
    // Half of the points use this offset as it stands, the other half have it mirrored by
    // muzzle_of. The sign picks the side, so -8 lies to the right.
    double aside;   // to the left of where the tower looks
    bool mirrored;  // about the upright line through the tower
    // Both leave from the same muzzle. The seen one may lack a shot, and then pour sends the
    // hurting one alone.
    Volley seen, hurts;
    // A point hurts when the count is greater than the first number, not when it equals it. The
    // second number is tested only after a hurting shot, so it has an effect only on a point that
    // hurts.
    int hurts_above, resets_above;  // by the count that all points of a tower share
};
using Stream = std::vector<FiringPoint>;

// The count belongs to one tower and outlives the frame, since the streams themselves are constant
// and shared by all towers of a tier.
struct Count {
    int repetition = 0;
};

// The muzzle is given in the tower's own frame, ahead first and then to the left, so an unmirrored
// point needs no trigonometry.
Point muzzle_of(const Instance& tower, const FiringPoint& point) {
    if (!point.mirrored) return {0, point.aside};
    // Mirroring about the upright line and turning back into the tower's frame doubles the angle.
    // With 8 aside, an angle of 0 gives {0, 8}, just as without the mirror; 45 degrees gives {8,
    // 0}, straight ahead; 90 degrees gives {0, -8}, the other side.
    const double twice = radians(2 * tower.angle);
    return {point.aside * std::sin(twice), point.aside * std::cos(twice)};
}

template <const Stream& stream>
void pour(Game& g, Instance& tower) {
    // This must stay a reference: what the loop adds has to be there for the next point and in the
    // next frame.
    int& repetition = own<Count>(tower).repetition;
    for (const FiringPoint& point : stream) {
        const Point muzzle = muzzle_of(tower, point);
        if (point.seen.shot) shoot(g, tower, point.seen, 0, muzzle);
        if (repetition > point.hurts_above) {
            shoot(g, tower, point.hurts, 0, muzzle);
            // The reset comes before the increment below, so the next point meets a 1, not a 0.
            // With both limits at 8 the first hit comes at a count of 9, and after it every ninth
            // bolt hurts.
            if (repetition > point.resets_above) repetition = 0;
        }
        // Counted for each point and not for each frame, so four points move the count on by four
        // in one frame. This lets the hurting bolt wander from point to point.
        repetition++;
    }
}

constexpr double warm_up = 4;  // frames until a new tier fires

// With a period of 1 pour is due in each frame, and the count alone thins out the bolts that hurt.
template <const Stream& stream>
Gun pours(double stun_step) {
    return {.manner = unhurried, .first = warm_up, .period = 1, .stun_step = stun_step, .act = pour<stream>};
}

// --- streams by their numbers

constexpr int always = -1;

// Rows name only what differs from these defaults. Designated initializers must follow the order
// of the fields, so moving a field here can break the rows below.
struct Bolts {
    const Kind *seen, *hurts;
    int hurts_above;
    double LP = 1, PP = 1, speed = 13;
    // The second default reads the lifetime that the row gave: a row with a lifetime of 12 and
    // nothing more gets 12 for both.
    double lifetime = 10, last_lifetime = lifetime;  // those from the fourth of four points may end sooner
    int points = 4;                                  // from the fifth on they lie twice as far out
};

// The points alternate right and left, and within each group of four the last two are mirrored.
// All start with one limit for both hurting and resetting; with_point changes that for a single
// point.
Stream stream_of(const Bolts& it) {
    constexpr double radius = 8;
    Stream stream;
    for (int n = 0; n < it.points; n++) {
        Volley hurts = {.shot = it.hurts,
                        .speed = it.speed,
                        .LP = it.LP,
                        .PP = it.PP,
                        .lifetime = n % 4 == 3 ? it.last_lifetime : it.lifetime};
        // The copy keeps speed and lifetime equal, so that the bolt that is seen flies along with
        // the one that hurts.
        Volley seen = hurts;
        seen.shot = it.seen;
        // The integer division n / 4 is 0 for the first four points and 1 for the next four:
        // points 0 and 1 lie at -8 and 8, points 4 and 5 at -16 and 16.
        const double aside = (n % 2 == 0 ? -radius : radius) * (1 + n / 4);
        stream.push_back({aside, n % 4 >= 2, seen, hurts, it.hurts_above, it.hurts_above});
    }
    return stream;
}

// The stream is taken by value, so the one passed in stays as it was and can serve several tiers.
// n must be below its number of points, as nothing checks it.
Stream with_point(Stream stream, int n, int hurts_above, int resets_above) {
    stream[n].hurts_above = hurts_above;
    stream[n].resets_above = resets_above;
    return stream;
}

// Without this a tower could begin with the count that an earlier stream with other limits had
// left behind.
void count_afresh(Game&, Instance& tower) { own<Count>(tower) = {}; }

// These two fields are set after the row is written, so a row that gives its own lead or born
// loses it here.
Kind plasma(TowerRow row) {
    row.lead = 1;
    row.born = count_afresh;
    return tower(row);
}

}  // namespace

// The count is never high enough when the turn of its second point comes.
static const Stream two_streams = with_point(
    stream_of({.seen = &Plasma_See, .hurts = &Plasma_Hit, .hurts_above = 8, .PP = 2, .points = 2}), 1, 9, 9);
// Point 0 meets the even counts: 2, 4, 6, 8, then 10, where it hurts and resets. So one bolt hurts
// in every fifth frame once the stream is running.
const Kind Plasma_Monkey_ = plasma({
    .name = "Plasma_Monkey_",
    .place = {Family::PM, 0},
    .picture = "Plasma_Monkey_Spr",
    .range = 99,
    .guns = {pours<two_streams>(0.25)},
});

static const Stream four_streams =
    stream_of({.seen = &Plasma_See, .hurts = &Plasma_Hit, .hurts_above = 8, .PP = 2});
// Every ninth bolt hurts. As nine is one more than twice four, the hurting bolt moves on by one
// point each time.
const Kind Quad_Plasma = plasma({
    .name = "Quad_Plasma",
    .place = {Family::PM, 1},
    .price = 800,
    .range = 99,
    .guns = {pours<four_streams>(0.45)},
});

static const Stream potent = stream_of({.seen = &Potent_See, .hurts = &Potent_Hit, .hurts_above = 4});
// Every fifth bolt hurts here, nearly twice as often as in the tier below, but with a PP of 1
// instead of 2. The whip and fist tiers copy this stream, so a change here reaches them too.
const Kind Potent_Plasma = plasma({
    .name = "Potent_Plasma",
    .place = {Family::PM, 2},
    .price = 900,
    .range = 105,
    .guns = {pours<potent>(0.8)},
});

// --- bolts that draw money out of flonks

static Stream draining(int points, double LP, double speed) {
    // Only the fourth point of each four takes the shorter lifetime of 10; the others keep 11.
    return stream_of({.seen = &Drain_See,
                      .hurts = &Drain_Hit,
                      .hurts_above = 4,
                      .LP = LP,
                      .speed = speed,
                      .lifetime = 11,
                      .last_lifetime = 10,
                      .points = points});
}

static const Stream drain = draining(4, 1, 53);
// The fraction needs its 2.0, because 2 / 3 in whole numbers would be 0.
const Kind Flonk_Drain = plasma({
    .name = "Flonk_Drain",
    .place = {Family::PM, 3, Way::L},
    .price = 1800,
    .range = 150,
    .guns = {pours<drain>(2.0 / 3)},
});

static const Stream eightfold_drain = draining(8, 1, 13);
// Eight points with the same limit of 4 send twice as many bolts, and still every fifth of them
// hurts.
const Kind Octo_Plasma = plasma({
    .name = "Octo_Plasma",
    .place = {Family::PM, 4, Way::L},
    .price = 3500,
    .range = 160,
    .guns = {pours<eightfold_drain>(2)},
});

// The target is looked for only when the stun is gone, and no shot leaves without one. At a range
// of 250 the search reaches 750, far beyond what the stream covers.
static void drain_a_blimp(Game& g, Instance& tower) {
    if (tower.stun <= 0 && leading(g, tower, Zudo_Class_Flonks, tower.range + 500))
        shoot(g, tower, {.shot = &Zudo_Plasma, .speed = 13, .LP = 10, .lifetime = 16});
    // This stands outside the condition, for a stunned tower must get on with its stun in the
    // frames in which it cannot shoot.
    work_off_stun(tower, 10);
}

static const Stream deep_drain = draining(8, 2, 13);
const Kind Zudo_Drain = plasma({
    .name = "Zudo_Drain",
    .place = {Family::PM, 5, Way::L},
    .price = 10500,
    .range = 250,
    .guns = {pours<deep_drain>(4)},
    .ability = {.from = 50, .cap = 50, .period = 1, .lasts = 271, .act = drain_a_blimp},
});

// --- rays: more layers, and more and more of the bolts hurt

static const Stream flares = stream_of({.seen = &Sun_See, .hurts = &Sun_Hit, .hurts_above = 3, .LP = 2});
// Every fourth bolt hurts, and there are four points, so from the second frame on it is the first
// point that hurts, once a frame.
const Kind Solar_Flare = plasma({
    .name = "Solar_Flare",
    .place = {Family::PM, 3, Way::M},
    .price = 3350,
    .range = 127,
    .guns = {pours<flares>(2)},
});

static const Stream gamma_bolts =
    stream_of({.seen = &Gamma_See, .hurts = &Gamma_Hit, .hurts_above = 1, .LP = 4});
// Every second bolt hurts, which with four points means the first and the third in each frame
// after the first.
const Kind Gamma_Rays = plasma({
    .name = "Gamma_Rays",
    .place = {Family::PM, 4, Way::M},
    .price = 11900,
    .range = 139,
    .guns = {pours<gamma_bolts>(8)},
});

static const Stream omega_bolts =
    stream_of({.seen = nullptr, .hurts = &Omega_Hit, .hurts_above = always, .LP = 8, .lifetime = 12});
// The count never falls below 0 and so is above -1 at each point: all four bolts hurt in each
// frame. With no seen shot, these bolts are also the only ones sent.
const Kind Omega_Rays = plasma({
    .name = "Omega_Rays",
    .place = {Family::PM, 5, Way::M},
    .price = 33000,
    .range = 152,
    .guns = {pours<omega_bolts>(32)},
});

// --- radiation, which goes on popping by itself

static Stream radiating(const Kind& seen, const Kind& hurts, int hurts_above, double LP) {
    return stream_of({.seen = &seen,
                      .hurts = &hurts,
                      .hurts_above = hurts_above,
                      .LP = LP,
                      .lifetime = 11,
                      .last_lifetime = 10});
}

static const Stream mild_rays = radiating(Radiation_See, Radiation_Hit, 4, 1);
const Kind Radiation = plasma({
    .name = "Radiation",
    .place = {Family::PM, 3, Way::R},
    .price = 2000,
    .range = 106,
    .camo = 1,
    .guns = {pours<mild_rays>(5.0 / 3)},
});

static const Stream hard_rays = radiating(Flonkx_See, Flonkx_Hit, 2, 1);
// Every third bolt hurts. Three and four share no divisor, so all four points get their turn.
const Kind FlonkX = plasma({
    .name = "FlonkX",
    .place = {Family::PM, 4, Way::R},
    .price = 5000,
    .range = 106,
    .camo = 1,
    .guns = {pours<hard_rays>(8.0 / 3)},
});

// A zone appears anywhere and fires for some seconds. The larger it happens to be, the faster it whirls.
constexpr double smallest_zone = 0.05;
// Place, size and length of life are drawn anew for each zone. Both scales must stay equal, since
// whirl reads only xscale.
static void flare_up(Game& g, Instance& zone) {
    jump_anywhere(g, zone);
    zone.xscale = zone.yscale = smallest_zone + g.dice.below(1.5);
    g.set(zone, life_alarm, g.dice.between(180, 270));
}
// The smallest zone turns by 1 degree a frame, one of scale 1.05 by 1 + 5 * 1 = 6.
static void whirl(Game&, Instance& zone) { zone.angle += 1 + 5 * (zone.xscale - smallest_zone); }

// A zone that touches a wall jumps again. The life alarm is not set anew here, so the jump wins it
// no extra time.
static const Kind Roaming_Zone{
    .name = "Roaming_Zone",
    .parent = &Defender,
    .groups = {&Aircraft},
    .contacts = {{&Wall, [](Game& g, Instance& zone, Instance&) { jump_anywhere(g, zone); }}},
    .enter = nothing,
    .draw = [](const Game&, const Instance& zone, Canvas& canvas) { canvas.instance(zone); }};

const Kind Radiation_Zone = unit({
    .name = "Radiation_Zone",
    .parent = &Roaming_Zone,
    .picture = disc(56),
    .depth = -15,
    .range = 400,
    .camo = 1,
    .lead = 1,
    .guns =
        {{.manner = {.fixed = true, .gate = StunGate::zero_or_less, .faces = nullptr},
          .first = warm_up,
          .period = 1,
          .stun_step = 8.0 / 3,
          .volley = {{.shot = &Flonkx_See, .speed = 18, .LP = 2, .lifetime = 11, .scale = 1.5},
                     {.shot = &Flonkx_Hit, .speed = 18, .LP = 3, .lifetime = 11, .count = 4, .scale = 1.5}}}},
    .born = flare_up,
    .moves = whirl,
});

// In a crowd, blasts that have hit all they can make room for the next ones. If they burnt on and touched
// everybody again in every frame, they would halt the game.
static void blast_everybody(Game& g, const Strike& blast) {
    // The clearing comes before the new blasts, so it takes only earlier ones. A blast that still
    // has PP left or a juggle running is spared, even in a crowd.
    if (g.count(Flonk) > crowd)
        for (Instance& it : g.all(Small_Explosion))
            if (it.PP < 1 && it.juggle == 0) g.destroy(it);
    for (const Instance& flonk : g.all(Flonk)) strike(g, blast, {flonk.x, flonk.y});
}
static void burst(Game& g, Instance& tower) {
    constexpr int zones = 10;
    // This first wave is stronger and larger than the ones that afterglow lays over it while the
    // ability lasts.
    blast_everybody(g, {&Small_Explosion, 5, 20, blast_frames, 1.5});
    for (int n = 0; n < zones; n++) send_out(g, tower, Radiation_Zone);
}
static void afterglow(Game& g, Instance&) { blast_everybody(g, {&Small_Explosion, 1, 10, blast_frames}); }

static const Stream red_rays = radiating(Flonkx_See, Flonkx_Hit, 1, 2);
const Kind Red_Shift = plasma({
    .name = "Red_Shift",
    .place = {Family::PM, 5, Way::R},
    .price = 16000,
    .range = 106,
    .camo = 1,
    .guns = {pours<red_rays>(8.0 / 3)},
    .ability = {.from = 45, .cap = 45, .period = 1, .lasts = 15, .announce = burst, .act = afterglow},
});

// --- a whip and fists beside the stream

static Gun blows(const Kind& blow, double LP, double PP, double stun_step) {
    // This gun has its own period of 10 beside the stream's period of 1. The blow's slow speed of
    // 2 over 12 frames keeps it close to the tower.
    return {.manner = {.rounded = true},
            .first = warm_up,
            .period = 10,
            .stun_step = stun_step,
            .volley = {{.shot = &blow, .speed = 2, .LP = LP, .PP = PP, .lifetime = 12, .scale = 1.1}}};
}

// Its first and its last point hurt in every frame.
static Stream punching(double first_LP) {
    // Point 0 starts each frame by setting the count back, so the others meet 1, 2 and 3. With a
    // limit of 2 only the last of them hurts, and a fifth point would change this pattern.
    Stream stream = with_point(potent, 0, always, 0);
    // Only the first point gets the new LP. With 3, as for the doom fist, a frame deals out 3 and
    // 1.
    stream[0].hurts.LP = first_LP;
    for (int n : {1, 2, 3}) stream[n].hurts_above = 2;
    return stream;
}

static const Stream whip_hand = with_point(potent, 0, 2, 2);
// The first point meets a 4 in each frame after the first, hurts and resets. The others then see
// at most 3, below their limit of 4, so the hurting bolt no longer wanders.
const Kind Plasmawhip_Monkey = plasma({
    .name = "Plasmawhip_Monkey",
    .place = {Family::PM, 3, Way::special},
    .price = 4500,
    .range = 120,
    .guns = {pours<whip_hand>(0.8), blows(Plasma_Whip, 1, 70, 150)},
});

static const Stream punch_hand = punching(1);
const Kind Plasmapunch_Monkey = plasma({
    .name = "Plasmapunch_Monkey",
    .place = {Family::PM, 4, Way::special},
    .price = 16000,
    .range = 128,
    .guns = {pours<punch_hand>(0.8), blows(Plasma_Punch, 4, 110, 880)},
});

static const Stream doom_hand = punching(3);
const Kind Doomfist_Monkey = plasma({
    .name = "Doomfist_Monkey",
    .place = {Family::PM, 5, Way::special},
    .price = 60000,
    .range = 135,
    .camo = 1,
    .guns = {pours<doom_hand>(0.8), blows(Doom_Fist, 20, 150, 6000)},
});
