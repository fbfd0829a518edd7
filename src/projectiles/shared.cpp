/*
 * Supplies the flight steps, enemy searches and ready-made rows that several families of shots are
 * built from. The flight steps change an instance's place, direction or speed and are called from
 * the row's hooks, while the builders adjust a row and hand it to `shot`, which makes the kind.
 * What a single shot must remember between frames lives in `own<...>` state, since its row is
 * shared with all shots of its kind. Kinds that hang on the pointer follow `field_pointer` in
 * flight but act at `pointer`, the place of the press.
 */
#include "projectiles/shared.h"

#include "core/kinds.h"
#include "core/marks.h"
#include "enemies/hit.h"
#include "projectiles/in_hand.h"
#include "projectiles/throwers.h"
#include "runtime/grasp.h"
#include "runtime/numbers.h"

#include <algorithm>
#include <utility>

namespace {
struct Loop {
    double up = 1;  // degrees by which it turns in this frame
};
}  // namespace

void fly_in_a_loop(Game&, Instance& shot) {
    constexpr double sharpest = 31;  // degrees; from then on it flies straight
    // It starts at 1 and grows before it is used, so the turns are 3, 5, 7 and so on up to 31: 15
    // frames that add up to 255 degrees.
    const double up = own<Loop>(shot).up += 2;
    if (up <= sharpest) shot.direction += up;
}

void go_with_pointer(Game& g, Instance& it) {
    it.x = g.field_pointer.x;
    it.y = g.field_pointer.y;
}

// A finger does not hover, so the marker may still be where the last press left it.
bool come_to_press(Game& g, Instance& marker) {
    if (g.pointer.x != g.field_pointer.x || g.pointer.y != g.field_pointer.y) return false;
    jump_to(marker, g.field_pointer);
    return true;
}

// It goes nowhere else: whatever speed others have given it would carry it off the field.
void chase_pointer(Game& g, Instance& shot) {
    constexpr double stride = 12;
    shot.speed = 0;
    g.step_around(shot, g.field_pointer, stride, Wall);
}

void aim_at_pointer(Game& g, Instance& shot, double speed, double spread) {
    g.head_for(shot, g.field_pointer.x, g.field_pointer.y, speed);
    // The scatter is added after `head_for`, which sets the direction anew. With a spread of 5 the
    // shot leaves up to 5 degrees to either side.
    shot.direction += g.dice.between(-spread, spread);
    shot.angle = shot.direction;
}

void jump_anywhere(Game& g, Instance& shot) {
    constexpr int tries = 100;
    Box box = bounds(shot);
    for (int n = 0; n < tries; n++) {
        // Half the box is kept free at each side: a shot 40 wide in a field of 800 gets an x from
        // 20 to 780. If all tries meet a wall, it stays where it is.
        Point place{std::floor(g.dice.between(box.width / 2, g.width() - box.width / 2)),
                    std::floor(g.dice.between(box.height / 2, g.height() - box.height / 2))};
        if (g.free_at(shot, place, Wall)) return jump_to(shot, place);
    }
}

// A large shot that sets out close to a wall, or grows there, touches it wherever it goes and would never
// get away. Until it is clear of the wall only its middle bounces.
void rebound(Game& g, Instance& shot) {
    Point before{shot.last_x, shot.last_y};
    if (g.free_at(shot, before, Wall)) return g.bounce(shot, Wall);
    // A scale of 0 shrinks the shape to its middle for the second test and the bounce. The real
    // scale must be put back on both outcomes, or the shot would stay a point.
    double xscale = std::exchange(shot.xscale, 0), yscale = std::exchange(shot.yscale, 0);
    if (g.free_at(shot, before, Wall)) g.bounce(shot, Wall);
    shot.xscale = xscale;
    shot.yscale = yscale;
}

bool head_for_marker(Game& g, Instance& shot, const Kind& marker, double speed) {
    // Without a marker the shot keeps its course and speed, and the caller learns of it from the
    // result.
    const Instance* aim = g.nearest(marker, {shot.x, shot.y});
    if (aim) g.head_for(shot, aim->x, aim->y, speed);
    return aim;
}

std::span<const Kind* const> categories_seen_by(const Instance& shot) {
    static const Kind* const all[]{&Camo, &Normal, &Shield, &Lead};
    // `Camo` has to stay first in the list, because a shot without `camopop` gets the list from
    // the second entry on.
    return std::span(all).subspan(shot.camopop == 1 ? 0 : 1);
}

bool has_hit(const Instance& shot, const Instance& flonk) { return counted(flonk, shot); }

Instance* unhit_enemy(const Game& g, const Instance& shot, double reach) {
    const auto unhit = [&](const Instance& flonk) { return !has_hit(shot, flonk); };
    // The order of the categories outranks distance: an unhit enemy in an earlier category is
    // taken even if one in a later category is closer.
    for (const Kind* category : categories_seen_by(shot))
        if (Instance* next = g.first_in_circle(*category, {shot.x, shot.y}, reach, unhit)) return next;
    return nullptr;
}

bool one_of(const Instance& flonk, std::span<const Kind* const> kinds) {
    return std::ranges::any_of(kinds, [&](const Kind* kind) { return World::is(flonk, *kind); });
}

void win_life(Game& g, double chances) {
    if (g.dice.one_in(chances)) g.life += 1;
}

void take_back(Game& g, const Instance& tower, const Kind& kind) {
    // Here `value` holds the id of the tower that a shot belongs to, so the shots of other towers
    // stay.
    for (Instance& it : g.all(kind))
        if (it.value == tower.id) g.destroy(it);
}

Throw pulse(const Kind& kind, double LP, double PP, double scale, Meeting also) {
    return {.kind = &kind,
            .LP = LP,
            .PP = PP,
            .leadpop = 1,
            .camopop = 1,
            .lifetime = 1,
            .scale = scale,
            .also = also};
}

Kind swing(const char* name, const Picture& picture, double turns, ShotRow row) {
    // Timer and turns are set whatever the row says. At 36 degrees a frame the half circle takes
    // five frames.
    row.timer = 1;
    row.turns = turns;
    return shot(name, &Projectile, picture, row);
}

Kind pile(const char* name, const Kind* channel, const Picture& picture, ShotRow row) {
    // Under this rule `live` does not end a pile with no pierce; the next flonk that touches it
    // does, in `touch`.
    row.spent = Spent::waits;
    row.depth = on_the_road;
    return shot(name, channel, picture, row);
}

static void drift_off(Game& g, Instance& bomb) { head_for_marker(g, bomb, Dart_Bombardment, 3); }

Kind drifting_bomb(const char* name, const Kind& hits) {
    constexpr double ripe = 85;  // frames
    return shot(name, &Projectile, disc(220, 8),
                {.shieldpop = -1,
                 .timer = 1,
                 .lifetime = 600,
                 .spent = Spent::stays,
                 .spins = 6,
                 .frame_speed = 0.5,
                 .scale = 0.011,
                 .grows = {.by = 0.012, .up_to = 1},
                 .clock = {.first = ripe, .every = 1, .throws = {{.kind = &hits, .as_it_is = true}}},
                 .second_clock = {.first = ripe, .run = drift_off}});
}

const Kind In_Hand{.name = "In_Hand", .rows = {&grasps_any_press}};

// Wherever it has hung until then: a finger does not hover.
static void let_go(Game& g, Instance& it) {
    jump_to(it, g.pointer);
    // `over` is called without a test, so a kind made by `cursor` must be given one.
    row_of<ShotRow>(it).over(g, it);
}

Kind cursor(const char* name, Event over) {
    return shot(name, &In_Hand, phantom(48),
                {.spent = Spent::stays,
                 .edge = AtEdge::flies_on,
                 .faces = Faces::as_it_was,
                 .depth = above_all,
                 .fly = go_with_pointer,
                 .over = over,
                 .press = let_go});
}
