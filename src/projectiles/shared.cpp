#include "projectiles/shared.h"

#include "core/kinds.h"
#include "core/marks.h"
#include "projectiles/shot.h"
#include "runtime/numbers.h"

#include <algorithm>
#include <utility>

void fly_in_a_loop(Game&, Instance& shot) {
    constexpr double sharpest = 31;  // degrees; from then on it flies straight
    double turn = 1 + (shot.count += 2);
    if (turn <= sharpest) shot.direction += turn;
}

void go_with_pointer(Game& g, Instance& it) {
    it.x = g.pointer.x;
    it.y = g.pointer.y;
}

void win_life(Game& g, double chances) {
    if (g.dice.one_in(chances)) g.life += 1;
}

void jump_anywhere(Game& g, Instance& shot) {
    constexpr int tries = 100;
    Box box = bounds(shot);
    for (int n = 0; n < tries; n++) {
        Point place{std::floor(g.dice.between(box.width / 2, g.width() - box.width / 2)),
                    std::floor(g.dice.between(box.height / 2, g.height() - box.height / 2))};
        if (!g.free_at(shot, place, Wall)) continue;
        shot.x = shot.last_x = place.x;
        shot.y = shot.last_y = place.y;
        return;
    }
}

// A large shot that sets out close to a wall, or grows there, touches it wherever it goes and would never
// get away. Until it is clear of the wall only its middle bounces.
void rebound(Game& g, Instance& shot) {
    Point before{shot.last_x, shot.last_y};
    if (g.free_at(shot, before, Wall)) return g.bounce(shot, Wall);
    double xscale = std::exchange(shot.xscale, 0), yscale = std::exchange(shot.yscale, 0);
    if (g.free_at(shot, before, Wall)) g.bounce(shot, Wall);
    shot.xscale = xscale;
    shot.yscale = yscale;
}

void push_away(Game&, Instance& shot, Instance& from) {
    constexpr double push = 2;
    double away = radians(direction_to(from, shot));
    shot.x += push * std::cos(away);
    shot.y -= push * std::sin(away);
}

bool head_for_marker(Game& g, Instance& shot, const Kind& marker, double speed) {
    const Instance* aim = g.nearest(marker, {shot.x, shot.y});
    if (aim) g.head_for(shot, aim->x, aim->y, speed);
    return aim;
}

Instance* unhit_enemy(const Game& g, const Instance& shot, double reach) {
    for (const Kind* category : {&Camo, &Normal, &Shield, &Lead}) {
        if (category == &Camo && shot.camopop != 1) continue;
        for (Instance& flonk : g.in_circle(*category, {shot.x, shot.y}, reach))
            if (std::ranges::count(flonk.hits, shot.id) == 0) return &flonk;
    }
    return nullptr;
}

bool one_of(const Instance& flonk, std::span<const Kind* const> kinds) {
    return std::ranges::count(kinds, flonk.kind) > 0;
}

Kind drifting_bomb(const char* name, const Kind& hits) {
    constexpr double ripe = 85;  // frames
    return shot(name, &Projectile, disc(220, 8),
                {.shieldpop = -1,
                 .timer = 1,
                 .lifetime = 600,
                 .stays = true,
                 .spins = 6,
                 .frame_speed = 0.5,
                 .scale = 0.011,
                 .grows = {.by = 0.012, .up_to = 1},
                 .clock = {.first = ripe,
                           .every = 1,
                           .throws = {{.kind = &hits, .as_it_is = true}},
                           .run = [](Game& g, Instance& bomb) {
                               if (bomb.count++ == 0) head_for_marker(g, bomb, Dart_Bombardment, 3);
                           }}});
}

Kind cursor(const char* name, Event press) {
    return shot(name, nullptr, phantom(48),
                {.edge = AtEdge::flies_on,
                 .faces = Faces::as_it_was,
                 .depth = -60,
                 .fly = go_with_pointer,
                 .press = press});
}
