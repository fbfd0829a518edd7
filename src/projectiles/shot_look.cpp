#include "projectiles/shot_look.h"

#include "core/kinds.h"
#include "core/look.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"
#include "runtime/canvas.h"

#include <algorithm>
#include <cmath>

namespace {

const Sprite Shot_Trail{.name = "Shot_Trail", .width = 64, .height = 8, .shape = Shape::none, .origin_x = 1};

// What flies is drawn smaller than a tower, though it hits as widely as ever. Waves and storms keep their
// size.
double slimness(const Instance& shot) {
    constexpr double slim = 28, bulky = 64, bulky_drawn = 38, storm = 120;
    const double size = std::max(shot.xscale * shot.sprite->width, shot.yscale * shot.sprite->height);
    if (shot.speed == 0 || size <= slim || size >= storm) return 1;
    return (size < bulky ? std::lerp(slim, bulky_drawn, (size - slim) / (bulky - slim))
                         : std::lerp(bulky_drawn, storm, (size - bulky) / (storm - bulky))) /
           size;
}

double drawn_area(const Instance& shot) {
    const double slim = slimness(shot);
    return slim * shot.xscale * shot.sprite->width * slim * shot.yscale * shot.sprite->height;
}

constexpr double storm = 4000;  // the area from which one is a wave, a ray or a storm

// It shows where another one has been.
bool is_image(const Instance& shot) {
    return shot.speed == 0 && !touchable(shot) && drawn_area(shot) < storm;
}

// How much of the air its kind fills. One storm is no crowd.
double crowding(const Game& g, const Instance& shot) {
    return shot.speed > 0 || is_image(shot) ? g.count(*shot.kind) * std::min(storm, drawn_area(shot)) : 0;
}

// --- What flashes more than three times a second over a quarter of what an eye sees at once can hurt whoever
// looks. `tools/measure.sh flashes` tells who does.

struct Clarity {  // what is left of a shot's own size and strength
    double size = 0, strength = 0;
};

// How clearly a shot is seen among the others. All that decides it stands here.
Clarity clarity(const Game& g, const Instance& shot) {
    // In their thousands they only hide each other: the fuller the air, the fewer are drawn. What lies on the
    // road only gives way to its own kind.
    constexpr int lots = 101;  // 97 would divide the step from one new id to the next
    constexpr double most_in_the_air = 800, most_on_the_road = 400;
    const double hail = g.is(shot, Spike_Proj)   ? g.count(*shot.kind) / most_on_the_road
                        : g.is(shot, Projectile) ? g.count(Projectile) / most_in_the_air
                                                 : 0;
    if (shot.id % lots * hail > lots) return {};

    // The more there are, the paler each is, so that flonks and towers can be seen through a hail of them.
    constexpr double few = 60, palest = 0.5;
    const double bold = std::clamp(std::sqrt(few / std::max(1, g.count(Projectile))), palest, 1.0);

    // A crowd flickers the more, the further each gets from one picture to the next. Small and clear is seen,
    // large and pale is not: so they grow smaller first; but rays and storms reach as far as ever, and images
    // leave the field to those that they belong to.
    constexpr double smallest = 0.45, faintest = 0.25;
    const ShotRow* rules = find_row<ShotRow>(shot);
    const double calm =
        rules && rules->flickers_from > 0 ? rules->flickers_from : 50000 / std::pow(g.room_speed / 30, 1.6);
    const double room = calm / std::max(1.0, crowding(g, shot));
    if (drawn_area(shot) >= storm) return {1, std::min(bold, std::max(room, faintest / 2))};
    const double size = std::clamp(std::sqrt(room), smallest, 1.0), left = room / size / size;
    return {size, std::min(bold, std::max(left * left, is_image(shot) ? 0 : faintest))};
}

bool is_blast(const Game& g, const Instance& shot) {
    return shot.speed == 0 && shot.sprite && shot.sprite->shape == Shape::disc && !g.is(shot, Spike_Proj);
}

constexpr double flash = 341 * 256 / 4.0;  // the area of one: a quarter of what an eye sees at once

struct Fire {
    double area = 0;  // of a blast, that is drawn at full strength
};

// Beyond the area of a flash it costs the eyes no more.
double full_fire(const Instance& blast) { return std::min(flash, drawn_area(blast)); }

void draw_rim(const Game& g, const Instance& blast, Point at, Pose pose, Canvas& canvas) {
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
void draw_blast(const Game& g, const Instance& blast, Point at, Pose pose, Canvas& canvas) {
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

// --- a shot in its flight

// The air behind whatever is small and fast, and its shadow on the ground. Rays and clouds have neither.
void draw_flight(const Game& g, const Instance& shot, Point at, const Pose& pose, Canvas& canvas) {
    constexpr double fast = 6, small = 56, airy = 4000;
    if (shot.speed <= fast || shot.xscale * shot.sprite->width > small || crowding(g, shot) >= airy ||
        g.count(Flonk) > crowd)
        return;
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

}  // namespace

// All blasts together light up only so much in a second. Each feeds its fire with what is left.
void feed_fire(Game& g, Instance& shot) {
    if (!is_blast(g, shot)) return;
    constexpr double a_second = 2.5 * flash;
    g.glare.left = std::min(flash, g.glare.left + (g.frame - g.glare.frame) / g.room_speed * a_second);
    g.glare.frame = g.frame;
    double& fire = own<Fire>(shot).area;
    const double full = full_fire(shot);
    const int sharers = full < flash ? g.count(*shot.kind) : 1;  // the largest are served in turn
    const double more = std::clamp(full - fire, 0.0, g.glare.left / sharers);
    fire += more;
    g.glare.left -= more;
}

void draw_shot(const Game& g, const Instance& shot, Canvas& canvas) {
    if (!shot.sprite) return;
    const Clarity clear = clarity(g, shot);
    if (clear.size == 0) return;
    Point at = canvas.place(shot);
    Pose pose = pose_of(shot);
    const double size = clear.size * slimness(shot);
    pose.xscale *= size;
    pose.yscale *= size;
    pose.alpha *= clear.strength;
    if (is_blast(g, shot)) return draw_blast(g, shot, at, pose, canvas);
    if (pose.alpha == 1) draw_flight(g, shot, at, pose, canvas);
    canvas.sprite(*shot.sprite, at, pose);
}
