// How a boss is seen and heard: it heaves, flinches, shows what is left of it, draws breath before it
// attacks, and blows up in the end.
#include "bosses/boss.h"
#include "bosses/kinds.h"
#include "bosses/shared.h"
#include "enemies/gauge.h"
#include "runtime/numbers.h"
#include "tracks/track.h"

#include <algorithm>

namespace {

const Sprite Boss_Shadow{.name = "Boss_Shadow", .width = 64, .height = 64, .shape = Shape::none};
const Sprite Boss_Warning{.name = "Boss_Warning", .width = 26, .height = 26, .shape = Shape::none};
const Sprite Boss_Badge{.name = "Boss_Badge", .width = 72, .height = 72, .shape = Shape::none};

// How near the next attack is: 0 until shortly before it, 1 as it comes.
double menace(const Game& g, const Instance& boss, const BossRow& row) {
    // Only the last 36 frames count, and this is also the start value, so a boss with nothing due
    // by then gets 1 - 36/36 = 0.
    constexpr double warned = 36;  // frames
    double soonest = warned;
    for (int alarm = first_timer; const Timer& timer : row.timers) {
        if (timer.announced) soonest = std::min(soonest, g.left(boss, alarm));
        // The number moves on for unannounced timers too, since each timer holds the alarm of its
        // own place in the row: the third has 12 whether or not the second is announced.
        alarm++;
    }
    for (int alarm : row.announces) soonest = std::min(soonest, g.left(boss, alarm));
    // With 9 frames left this is 1 - 9/36 = 0.75. The cap holds it at 1 should an alarm's time
    // left fall below zero.
    return std::min(1.0, 1 - soonest / warned);
}

void draw_warning(Point at, double radius, double near, Canvas& canvas) {
    // The ring closes in from twice the radius to the radius itself as `near` goes from 0 to 1: a
    // radius of 40 at 0.75 gives 50.
    const double ring = radius * (2 - near);
    // The dark ring goes first, so that the yellow one lies on top of it.
    canvas.ring(at, ring, {0x2b1b2e, 0.6 * near}, 7);
    canvas.ring(at, ring, {0xffd23c, near}, 4);
    // The sign has its full size from 0.25 on, which is 27 frames before the attack.
    const double size = std::min(1.0, 4 * near);
    canvas.sprite(Boss_Warning, {at.x + 0.9 * radius, at.y - 0.7 * radius}, {.xscale = size, .yscale = size});
}

std::uint32_t tint_of(const Instance& boss) {
    // A tint of its own goes before corrosion, and is mixed half and half with white: 0xff0000
    // becomes 0xff8080. The mask drops the bit that the shift carries from one colour channel into
    // the next.
    if (boss.tint != 0xffffff) return 0x808080 + (boss.tint >> 1 & 0x7f7f7f);
    return boss.corrosion >= 1 ? 0xd8ffc0 : 0xffffff;
}

// Width and height heave against each other, so the body swells in one while it shrinks in the
// other, while the coming attack blows up both by up to 8%. The flinch is 1 in the frame of the
// jolt and has worn off six frames later. The id shifts the wave, so that several bosses don't
// heave in step.
Pose stance(const Game& g, const Instance& boss, Facing facing, double near) {
    const double flinch = std::max(0.0, 1 - (g.frame - boss.jolt) / 6);
    const double heave = 0.025 * std::sin(g.frame / 7 + static_cast<double>(boss.id)) - 0.04 * flinch;
    Pose pose = pose_of(boss);
    pose.xscale *= 1 - heave + 0.08 * near;
    pose.yscale *= 1 + heave + 0.08 * near;
    pose.tint = tint_of(boss);
    // Mirrored last, so that the sign does not disturb the scaling above; it faces left for
    // directions between 90 and 270 degrees.
    if (facing == Facing::left_or_right && std::cos(radians(boss.direction)) < 0) pose.xscale *= -1;
    return pose;
}

// Crossers are out of sight between two crossings, and slow ones for long after they have come.
void draw_whereabouts(const Instance& boss, const BossRow& row, Point at, Canvas& canvas) {
    constexpr double radius = 22, inset = radius + 16, below_the_bar = inset + 32;
    const auto within = [&](double rim, double top) {
        return Point{std::clamp(at.x, field.x + rim, field.x + field.width - rim),
                     std::clamp(at.y, field.y + top, field.y + field.height - rim)};
    };
    // `edge` is the nearest point of the field and equals `at` while the boss is inside it. The
    // badge is kept further in, 38 from the rim and 70 from the top.
    const Point edge = within(0, 0), badge = within(inset, below_the_bar);
    // No badge until the centre is more than a quarter of the boss's width outside: 18 for a
    // sprite of 72 at scale 1.
    if (std::hypot(at.x - edge.x, at.y - edge.y) < boss.xscale * row.sprite.width / 4) return;
    const double size = 1.5 * radius / row.sprite.width;
    // The vertical difference is taken the other way round because y grows downwards, while the
    // angle counts upwards from the right.
    canvas.sprite(Boss_Badge, badge, {.angle = std::atan2(badge.y - at.y, at.x - badge.x) / radians(1)});
    canvas.sprite(row.sprite, badge, {.frame = boss.frame, .xscale = size, .yscale = size});
}

// --- its end

const Sprite Boss_Burst_Spr{.name = "Boss_Burst_Spr", .width = 96, .height = 96, .shape = Shape::none};

void fade_away(Game& g, Instance& burst) {
    burst.xscale = burst.yscale *= 1.06;
    burst.angle += 3;
    if ((burst.alpha -= 0.07) <= 0) g.destroy(burst);
}

const Kind Boss_Burst{.name = "Boss_Burst", .sprite = &Boss_Burst_Spr, .depth = -50, .step = fade_away};

// `across` is the size wanted on the screen: 48 gives a scale of 0.5 for the sprite of 96.
void burst(Game& g, Point at, double across) {
    Instance& it = g.create(Boss_Burst, at.x, at.y);
    it.xscale = it.yscale = across / Boss_Burst_Spr.height;
}

constexpr double death_throes = 36;  // frames

// What is seen of a great one while it blows up, piece by piece.
void shudder(Game& g, Instance& wreck) {
    const double across = wreck.yscale * wreck.sprite->height;
    const auto aside = [&] { return g.dice.between(-0.45, 0.45) * across; };
    burst(g, {wreck.x + aside(), wreck.y + aside()}, 0.45 * across);
    g.sound("Small_Boom");
    wreck.tint = wreck.tint == 0xffffff ? 0xff7060 : 0xffffff;
    // It sets its own alarm again, so the small bursts go on every 4 frames until blow_apart
    // destroys the wreck.
    g.set(wreck, 1, 4);
}

void blow_apart(Game& g, Instance& wreck) {
    burst(g, {wreck.x, wreck.y}, 1.4 * wreck.yscale * wreck.sprite->height);
    scatter_sparks(g, {wreck.x, wreck.y}, {.fewest = 30, .more = 10, .colour = 0xffd23c, .faster = 12});
    g.sound("Large_Boom");
    g.destroy(wreck);
}

// Of those who share their hit points only the first stands for them all.
bool is_in_the_lead(const Game& g, const Instance& boss, const BossRow& row) {
    // Without a pool each boss stands for itself.
    return !row.hide.pool || g.first(*boss.kind) == &boss;
}

}  // namespace

// The place in the list is the number of the alarm: 0 is the end, 1 the next shudder. make_exit
// sets them by these numbers.
const Kind Boss_Wreck{.name = "Boss_Wreck", .depth = boss_depth, .alarm = {blow_apart, shudder}};

void make_entrance(Game& g, const Instance& boss) {
    const BossRow& row = row_of<BossRow>(boss);
    if (row.title && is_in_the_lead(g, boss, row)) g.sound("Boss_Comes");
}

void make_exit(Game& g, const Instance& boss) {
    const BossRow& row = row_of<BossRow>(boss);
    g.sound(row.title ? "Blimp_Destroyed" : "Popping");
    // Henchmen, and those who share hit points, get a single burst and no wreck.
    if (!row.title || row.hide.pool) return burst(g, {boss.x, boss.y}, boss.yscale * row.sprite.height);
    Instance& wreck = g.create(Boss_Wreck, boss.x, boss.y);
    wreck.sprite = boss.sprite;
    wreck.frame = boss.frame;
    wreck.angle = boss.angle;
    wreck.xscale = wreck.yscale = boss.yscale;
    g.set(wreck, 0, death_throes);
    // Called by hand the first time, since this is what sets alarm 1; without it the wreck would
    // stand still until it blows up.
    shudder(g, wreck);
}

void draw_boss(const Game& g, const Instance& boss, Canvas& canvas) {
    const BossRow& row = row_of<BossRow>(boss);
    const Point at = canvas.place(boss);
    const double width = boss.xscale * boss.sprite->width, height = boss.yscale * boss.sprite->height;
    const double near = menace(g, boss, row);
    const bool from_above = row.facing == Facing::ahead;
    // Seen from above, the shadow has the full size and turns with the body. Otherwise it lies
    // flat at its feet, at 0.3 of the height, and does not turn.
    canvas.sprite(Boss_Shadow, {at.x + 5, at.y + (from_above ? 10 : 0.45 * height)},
                  {.angle = from_above ? boss.angle : 0,
                   .xscale = width / Boss_Shadow.width,
                   .yscale = (from_above ? 1 : 0.3) * height / Boss_Shadow.height,
                   .alpha = boss.alpha});
    canvas.sprite(*boss.sprite, at, stance(g, boss, row.facing, near));
    if (near > 0) draw_warning(at, std::max(width, height) / 2, near, canvas);
    if (!is_in_the_lead(g, boss, row)) return;
    if (row.title) draw_whereabouts(boss, row, at, canvas);

    // A henchman shows its hit points only once it is hurt.
    const Health health = health_of(g, boss);
    if (!row.title && health.left >= health.full) return;
    // A boss with no full hit points gets no gauge, which also keeps the division from a zero.
    if (health.full > 0) draw_gauge(boss, canvas, health.left / health.full);
}
