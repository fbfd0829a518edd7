#include "core/look.h"

#include "core/kinds.h"
#include "core/marks.h"
#include "core/plight.h"
#include "core/status.h"
#include "runtime/canvas.h"
#include "runtime/numbers.h"

#include <algorithm>

const Sprite Stund_Spr{.name = "Stund_Spr", .width = 44, .height = 44, .shape = Shape::none};
static const Sprite Tower_Shadow{.name = "Tower_Shadow", .width = 54, .height = 54, .shape = Shape::none};
static const Sprite Actually_Dead{.name = "Actually_Dead", .width = 40, .height = 40, .shape = Shape::none};
static const Sprite Blimp_Shadow{.name = "Blimp_Shadow", .width = 64, .height = 36, .shape = Shape::none};

static const Sprite Tower_Webbed{.name = "Tower_Webbed", .width = 44, .height = 44, .shape = Shape::none};
static const Sprite Tower_Out{.name = "Tower_Out", .width = 28, .height = 28, .shape = Shape::none};

static const Sprite Shot_Trail{
    .name = "Shot_Trail", .width = 64, .height = 8, .shape = Shape::none, .origin_x = 1};

static const Sprite Hit_Spark{.name = "Spark_Spr", .width = 28, .height = 28, .shape = Shape::none};

static Sprite hat(const char* name) {
    return {.name = name, .width = 44, .height = 44, .shape = Shape::none};
}
// Drawn at half the scale of the flonk.
static Sprite face(const char* name) {
    return {.name = name, .width = 60, .height = 72, .shape = Shape::none};
}
static const Sprite hats[] = {hat("Hat_1"), hat("Hat_2"), hat("Hat_3"), hat("Hat_4"), hat("Hat_5")};
static const Sprite faces[] = {face("Face_6"), face("Face_7"), face("Face_8"), face("Face_9"),
                               face("Face_10")};

// What the player has switched on in the career; the last one of several.
static const Sprite* worn(const Game& g, const Sprite (&goodies)[5], int first) {
    for (int n = 4; n >= 0; n--)
        if (g.career.wears(first + n)) return &goodies[n];
    return nullptr;
}

// Beyond so many flonks nobody can follow each of them: they only hop, and shots leave no trail.
constexpr int crowd = 300;

// What a shot or a hit does to who makes or takes it: 1 at once, then a little to the other side, then 0.
static double jolt(const Game& g, const Instance& it, const Canvas& canvas) {
    constexpr double lasts = 8;
    double since = std::max(0.0, g.frame - 1 + canvas.between - it.jolt);
    return since < lasts ? (1 - since / lasts) * std::cos(since) : 0;
}

static Point moved(Point from, double direction, double by) {
    return {from.x + by * std::cos(radians(direction)), from.y - by * std::sin(radians(direction))};
}

void draw_stars(const Game& g, Point at, double size, Canvas& canvas) {
    canvas.sprite(Stund_Spr, at, {.angle = -15 * g.frame, .xscale = size, .yscale = size});
}

static void draw_plight(const Game& g, const Instance& tower, Point at, Canvas& canvas) {
    if (g.frame - own<Webbed>(tower).frame <= 1) canvas.sprite(Tower_Webbed, at);
    if (tower.stun >= knocked_out)
        canvas.sprite(Tower_Out, {at.x, at.y - 6 + 2 * std::sin(g.frame / 8)});
    else
        draw_stars(g, at, 1, canvas);
}

// The light always comes from the upper left, wherever the tower turns.
static void draw_tower_at(Point at, double angle, const Game& g, const Instance& tower, Canvas& canvas) {
    if (!tower.sprite) return;
    Point stands = canvas.place(tower);
    constexpr double full_size = 44;  // a turret has a smaller shadow
    const double squeezed = own<Footing>(tower).crowded && tower.select != 1 ? 0.76 : 1;
    const double size = squeezed * std::min(1.0, tower.sprite->width / full_size);
    Pose pose = pose_of(tower), upright{.xscale = size * tower.xscale, .yscale = size * tower.yscale};
    pose.angle = angle;
    if (tower.stun >= knocked_out) pose.tint = 0x707888;
    pose.xscale *= squeezed;
    pose.yscale *= squeezed;
    canvas.sprite(Tower_Shadow, {stands.x + 3, stands.y + 5}, upright);
    constexpr double beyond_cure = 1e9;  // points of inaction
    if (tower.stun > beyond_cure) return canvas.sprite(Actually_Dead, stands, upright);
    canvas.sprite(*tower.sprite, at, pose);
    pose.frame = 0;
    if (const Sprite* hat = worn(g, hats, 1); hat && g.is(tower, Varada)) canvas.sprite(*hat, at, pose);
    if (tower.stun > 0) draw_plight(g, tower, stands, canvas);
}

void draw_tower(const Game& g, const Instance& tower, Canvas& canvas) {
    Point pushed_back = moved(canvas.place(tower), tower.angle, -4 * jolt(g, tower, canvas));
    draw_tower_at(pushed_back, tower.angle, g, tower, canvas);
}

void draw_thrower(const Game& g, const Instance& tower, Canvas& canvas) {
    double thrown = jolt(g, tower, canvas);
    draw_tower_at(moved(canvas.place(tower), tower.angle, 2 * thrown), tower.angle - 25 * thrown, g, tower,
                  canvas);
}

// It flies high, and its shadow keeps to the ground.
static void draw_blimp_shadow(const Instance& blimp, Canvas& canvas) {
    Point at = canvas.place(blimp);
    canvas.sprite(Blimp_Shadow, {at.x + 7, at.y + 13},
                  {.angle = blimp.angle,
                   .xscale = blimp.xscale * blimp.sprite->width / Blimp_Shadow.width,
                   .yscale = blimp.yscale * blimp.sprite->height / Blimp_Shadow.height});
}

// Half of a tint is enough to be seen, and leaves the flonk its own colour.
static std::uint32_t softened(std::uint32_t tint) { return 0x808080 + (tint >> 1 & 0x7f7f7f); }

struct Stance {
    Point at;
    Pose pose;
};

// It waddles from foot to foot as far as it gets, and is squeezed when it is hit.
static Stance walking(const Game& g, const Instance& flonk, const Canvas& canvas) {
    auto [at, pose] = Stance{canvas.place(flonk), pose_of(flonk)};
    double step = (at.x + 0.7 * at.y) / 6 + static_cast<double>(flonk.id % 7);
    at.x += aside(flonk).x;
    at.y += aside(flonk).y - 2 * std::fabs(std::cos(step));
    if (g.count(Flonk) > crowd) return {at, pose};
    double squeezed = 0.2 * jolt(g, flonk, canvas);
    pose.angle += 7 * std::sin(step);
    pose.xscale *= 1 + squeezed;
    pose.yscale *= 1 - squeezed;
    return {at, pose};
}

static Stance flying(const Game& g, const Instance& blimp, const Canvas& canvas) {
    return {moved(canvas.place(blimp), blimp.angle, -3 * jolt(g, blimp, canvas)), pose_of(blimp)};
}

// Somewhere on the hull, never twice in the same place.
static void draw_spark(const Instance& flonk, Point at, Canvas& canvas) {
    double turned = 137 * flonk.jolt, size = flonk.yscale * flonk.sprite->height;
    canvas.sprite(Hit_Spark, moved(at, turned, size / 4),
                  {.angle = turned, .xscale = size / 40, .yscale = size / 40});
}

// Shells and shields feel only a stun or a distraction above 1. Bosses and what flies free feel none.
static bool is_dazed(const Instance& flonk, bool blimp) {
    if (flonk.bigflonk >= smallest_boss) return false;
    if (blimp || flonk.shielded || flonk.electric)
        return flonk.move && (flonk.stun > 1 || flonk.distraction > 1);
    return flonk.stun == 1 || flonk.distraction > 0;
}

// Blimps are too large for glue and ice to cover them. They take on their colour instead.
void draw_flonk(const Game& g, const Instance& flonk, Canvas& canvas) {
    if (!flonk.sprite) return;
    bool in_shield = (flonk.shielded || flonk.electric) && flonk.move && is_blimp(flonk.flonklayer);
    bool blimp = in_shield || g.is(flonk, Zudo_Class_Flonks);
    if (blimp) draw_blimp_shadow(flonk, canvas);
    auto [at, pose] = blimp ? flying(g, flonk, canvas) : walking(g, flonk, canvas);
    pose.tint = softened(flonk.tint);
    canvas.sprite(*flonk.sprite, at, pose);
    Pose over{.angle = blimp ? 0 : pose.angle, .xscale = pose.xscale, .yscale = pose.yscale};
    if (!blimp) draw_statuses(g, flonk, at, over, canvas);
    if (is_dazed(flonk, blimp))
        draw_stars(g, {at.x, at.y - flonk.sprite->height * flonk.yscale / 2}, 0.6, canvas);
    const bool has_pool = flonk.maxshield + flonk.maxarmour + flonk.maxshell + flonk.maxpoints > 0;
    if (has_pool && jolt(g, flonk, canvas) > 0.4) draw_spark(flonk, at, canvas);
    over.xscale /= 2, over.yscale /= 2;
    if (const Sprite* face = worn(g, faces, 6)) canvas.sprite(*face, at, over);
}

// The more shots there are, the paler each is, so that flonks and towers can be seen through a hail of them.
static double boldness(const Game& g) {
    constexpr double few = 60, palest = 0.5;
    return std::clamp(std::sqrt(few / std::max(1, g.count(Projectile))), palest, 1.0);
}

// Each shot has its lot, from 0 to 1, for when only some can be shown.
static double lot(const Instance& shot) {
    constexpr int lots = 101;  // 97 would divide the step from one new id to the next
    return static_cast<double>(shot.id % lots) / lots;
}

// In their thousands they only hide each other: the fuller the air, the fewer are drawn. What lies on the
// road only gives way to its own kind.
static bool is_lost_in_the_hail(const Game& g, const Instance& shot) {
    constexpr int most_in_the_air = 800, most_on_the_road = 400;
    if (g.is(shot, Spike_Proj)) return lot(shot) * g.count(*shot.kind) > most_on_the_road;
    return lot(shot) * g.count(Projectile) > most_in_the_air && g.is(shot, Projectile);
}

// What flies is drawn smaller than a tower, though it hits as widely as ever. Waves and storms keep their
// size.
static double slimness(const Instance& shot) {
    constexpr double slim = 28, bulky = 64, bulky_drawn = 38, storm = 120;
    const double size = std::max(shot.xscale * shot.sprite->width, shot.yscale * shot.sprite->height);
    if (shot.speed == 0 || size <= slim || size >= storm) return 1;
    return (size < bulky ? std::lerp(slim, bulky_drawn, (size - slim) / (bulky - slim))
                         : std::lerp(bulky_drawn, storm, (size - bulky) / (storm - bulky))) /
           size;
}

static double drawn_area(const Instance& shot) {
    const double slim = slimness(shot);
    return slim * shot.xscale * shot.sprite->width * slim * shot.yscale * shot.sprite->height;
}

// --- What flashes more than three times a second over a quarter of what an eye sees at once can hurt whoever
// looks. `tools/measure.sh flashes` tells who does.

// How much of the air its kind fills. One storm is no crowd.
static double crowding(const Game& g, const Instance& shot) {
    constexpr double storm = 4000;
    return shot.speed > 0 ? g.count(*shot.kind) * std::min(storm, drawn_area(shot)) : 0;
}

// The faster the game runs, the further each gets from one picture to the next, and the sooner they flicker.
static double most_that_is_calm(const Game& g) {
    const double pace = g.room_speed / 30;
    return 64000 / pace / pace;
}

static bool is_blast(const Game& g, const Instance& shot) {
    return shot.speed == 0 && shot.sprite && shot.sprite->shape == Shape::disc && !g.is(shot, Spike_Proj);
}

constexpr double quarter = 341 * 256 / 4.0;  // of what an eye sees at once: the area of a flash

namespace {
struct Fire {
    double area = 0;  // of a blast, that is drawn at full strength
};
}  // namespace

// Beyond the area of a flash it costs the eyes no more.
static double full_fire(const Instance& blast) { return std::min(quarter, drawn_area(blast)); }

// All blasts together light up only so much in a second. Each feeds its fire with what is left.
void feed_fire(Game& g, Instance& shot) {
    if (!is_blast(g, shot)) return;
    constexpr double a_second = 2.5 * quarter;
    g.glare.left = std::min(quarter, g.glare.left + (g.frame - g.glare.frame) / g.room_speed * a_second);
    g.glare.frame = g.frame;
    double& fire = own<Fire>(shot).area;
    const double more = std::clamp(full_fire(shot) - fire, 0.0, g.glare.left / g.count(*shot.kind));
    fire += more;
    g.glare.left -= more;
}

static void draw_rim(const Game& g, const Instance& blast, Point at, Pose pose, Canvas& canvas) {
    constexpr double faint = 0.12;
    const double radius = pose.xscale * blast.sprite->width / 2, burnt = pose.frame / blast.sprite->frames;
    const double bold = pose.alpha * (1 - burnt) / std::sqrt(g.count(*blast.kind));
    pose.alpha = faint * bold;
    canvas.sprite(*blast.sprite, at, pose);
    canvas.ring(at, radius, {0x2f1a14, 0.3 * bold}, 4);
    canvas.ring(at, radius - 1, {0xffffff, 0.9 * bold}, 2);
}

// A fire that is too small for its blast burns at the heart, and a rim tells how far it reaches. What is born
// by a touch is seen once before it is fed: that is the spark.
static void draw_blast(const Game& g, const Instance& blast, Point at, Pose pose, Canvas& canvas) {
    constexpr double smallest = 34 * 34, spark = 50 * 50;
    const double fed = own<Fire>(blast).area, fire = fed > 0 ? std::max(smallest, fed) : spark;
    if (fire < full_fire(blast)) {
        if (fed > 0) draw_rim(g, blast, at, pose, canvas);
        const double heart = std::sqrt(fire / drawn_area(blast));
        pose.xscale *= heart;
        pose.yscale *= heart;
    }
    canvas.sprite(*blast.sprite, at, pose);
}

// --- a shot

// The air behind whatever is small and fast, and its shadow on the ground. Rays and clouds have neither.
static void draw_flight(const Game& g, const Instance& shot, Point at, const Pose& pose, Canvas& canvas) {
    constexpr double fast = 6, small = 56;
    if (shot.speed <= fast || shot.xscale * shot.sprite->width > small || g.count(Flonk) > crowd) return;
    Pose shadow = pose;
    shadow.tint = 0;
    shadow.alpha = 0.25;
    canvas.sprite(*shot.sprite, {at.x + 3, at.y + 6}, shadow);
    double frames = std::min(3.0, g.frame - shot.jolt + canvas.between);
    canvas.sprite(Shot_Trail, at,
                  {.angle = shot.direction,
                   .xscale = frames * shot.speed / Shot_Trail.width,
                   .yscale = pose.yscale * shot.sprite->height / Shot_Trail.height / 3});
}

void draw_shot(const Game& g, const Instance& shot, Canvas& canvas) {
    if (!shot.sprite || is_lost_in_the_hail(g, shot)) return;
    Point at = canvas.place(shot);
    Pose pose = pose_of(shot);
    const double slim = slimness(shot);
    pose.xscale *= slim;
    pose.yscale *= slim;
    pose.alpha *= boldness(g);
    if (is_blast(g, shot)) return draw_blast(g, shot, at, pose, canvas);
    constexpr double airy = 4000, ghostly = 0.1;
    const double crowded = crowding(g, shot);
    if (pose.alpha == 1 && crowded < airy) draw_flight(g, shot, at, pose, canvas);
    if (lot(shot) * crowded > most_that_is_calm(g)) pose.alpha *= ghostly;
    canvas.sprite(*shot.sprite, at, pose);
}
