// How a boss is drawn: it heaves, flinches, shows what is left of it, and draws breath before it attacks.
#include "bosses/boss.h"
#include "enemies/gauge.h"
#include "runtime/numbers.h"
#include "tracks/track.h"

#include <algorithm>

namespace {

const Sprite Boss_Shadow{.name = "Boss_Shadow", .width = 64, .height = 64, .shape = Shape::none};
const Sprite Boss_Warning{.name = "Boss_Warning", .width = 26, .height = 26, .shape = Shape::none};
const Sprite Boss_Arrow{.name = "Boss_Arrow", .width = 34, .height = 34, .shape = Shape::none};

// How near the next attack is: 0 until shortly before it, 1 as it comes.
double menace(const Game& g, const Instance& boss, const BossRow& row) {
    constexpr double warned = 36;  // frames
    double soonest = warned;
    for (int alarm = first_timer; const Timer& timer : row.timers) {
        if (timer.announced) soonest = std::min(soonest, g.left(boss, alarm));
        alarm++;
    }
    for (int alarm : row.announces) soonest = std::min(soonest, g.left(boss, alarm));
    return std::min(1.0, 1 - soonest / warned);
}

void draw_warning(Point at, double radius, double near, Canvas& canvas) {
    const double ring = radius * (2 - near);
    canvas.ring(at, ring, {0x2b1b2e, 0.6 * near}, 7);
    canvas.ring(at, ring, {0xffd23c, near}, 4);
    const double size = std::min(1.0, 4 * near);
    canvas.sprite(Boss_Warning, {at.x + 0.9 * radius, at.y - 0.7 * radius}, {.xscale = size, .yscale = size});
}

std::uint32_t tint_of(const Instance& boss) {
    if (boss.tint != 0xffffff) return 0x808080 + (boss.tint >> 1 & 0x7f7f7f);
    return boss.corrosion >= 1 ? 0xd8ffc0 : 0xffffff;
}

Pose stance(const Game& g, const Instance& boss, Facing facing, double near) {
    const double flinch = std::max(0.0, 1 - (g.frame - boss.jolt) / 6);
    const double heave = 0.025 * std::sin(g.frame / 7 + static_cast<double>(boss.id)) - 0.04 * flinch;
    Pose pose = pose_of(boss);
    pose.xscale *= 1 - heave + 0.08 * near;
    pose.yscale *= 1 + heave + 0.08 * near;
    pose.tint = tint_of(boss);
    if (facing == Facing::left_or_right && std::cos(radians(boss.direction)) < 0) pose.xscale *= -1;
    return pose;
}

// Who crosses the field is out of sight between two crossings. An arrow says where it comes in.
void draw_approach(const Instance& boss, Point at, Canvas& canvas) {
    constexpr double left = field.x, right = field.x + field.width, inset = 20;
    const double heading = boss.speed * std::cos(radians(boss.direction));
    if (at.x < left && heading > 0) canvas.sprite(Boss_Arrow, {left + inset, at.y});
    if (at.x > right && heading < 0) canvas.sprite(Boss_Arrow, {right - inset, at.y}, {.angle = 180});
}

}  // namespace

void draw_boss(const Game& g, const Instance& boss, Canvas& canvas) {
    const BossRow& row = row_of<BossRow>(boss);
    const Point at = canvas.place(boss);
    const double width = boss.xscale * boss.sprite->width, height = boss.yscale * boss.sprite->height;
    const double near = menace(g, boss, row);
    const bool from_above = row.facing == Facing::ahead;
    canvas.sprite(Boss_Shadow, {at.x + 5, at.y + (from_above ? 10 : 0.45 * height)},
                  {.angle = from_above ? boss.angle : 0,
                   .xscale = width / Boss_Shadow.width,
                   .yscale = (from_above ? 1 : 0.3) * height / Boss_Shadow.height,
                   .alpha = boss.alpha});
    canvas.sprite(*boss.sprite, at, stance(g, boss, row.facing, near));
    if (near > 0) draw_warning(at, std::max(width, height) / 2, near, canvas);
    if (row.title) draw_approach(boss, at, canvas);

    // Of those who share their hit points only the first shows them, and a henchman only once it is hurt.
    const Health health = health_of(g, boss);
    if (row.hide.pool ? g.first(*boss.kind) != &boss : !row.title && health.left >= health.full) return;
    if (health.full > 0) draw_gauge(boss, canvas, health.left / health.full);
}
