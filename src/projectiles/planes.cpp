// What aces fire and drop.
#include "core/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

#include <algorithm>

const Kind Ace_Dart = shot("Ace_Dart", &Projectile, box(24, 9));
const Kind Ace_Dart_Spin =
    shot("Ace_Dart_Spin", &Projectile, box(24, 9), {.edge = AtEdge::flies_on, .turns = 5});
const Kind Duster_Dart = shot("Duster_Dart", &Projectile, box(24, 9));
const Kind Flonk_Raker_Beam =
    shot("Flonk_Raker_Beam", &Projectile, blade(110, 10), {.shieldpop = -1, .stays = true});
const Kind Dart_Shot =
    shot("Dart_Shot", &Projectile, box(26, 10), {.homes = {.speed = 27}, .retargets = 100});
const Kind Spectre_shot = shot("Spectre_shot", nullptr, box(28, 14),
                               {.homes = {.speed = 28}, .burst = {blast(Medium_Explosion, 1.5)}});
const Kind Plane_Pineapple = shot("Plane_Pineapple", nullptr, disc(24),
                                  {.burst = {blast(Small_Explosion, 1.1)}, .bursts = Bursts::when_over});

// Flies out, then turns on the flonk that is furthest along, and flies on past it. Those that carry powder
// (`juggle`) burst at their first touch.
constexpr double fast = 28, far_away = 2000, too_close = 50;

static void choose_prey(Game& g, Instance& dart) {
    const Instance* prey = nullptr;
    for (const Kind* category : {&Camo, &Normal, &Shield, &Lead}) {
        if (category == &Camo && dart.camopop != 1) continue;
        for (Instance& flonk : g.all(*category))
            if ((!prey || flonk.progress > prey->progress) && std::ranges::count(flonk.hits, dart.id) == 0)
                prey = &flonk;
    }
    dart.target = prey ? prey->id : nobody;
    dart.count = 1;
}
static void close_in(Game& g, Instance& dart) {
    const Instance* prey = dart.count == 1 ? g.find(dart.target) : nullptr;
    if (!prey || gap(dart, *prey) >= far_away) return;
    g.head_for(dart, prey->x, prey->y, fast);
    if (gap(dart, *prey) < too_close) dart.target = nobody;
}
static void burst_once(Game& g, Instance& dart, Instance&) {
    static const Throws powder{
        {.kind = &Small_Explosion, .PP = 20, .leadpop = 1, .lifetime = 8, .scale = 1.1}};
    if (dart.juggle <= 0) return;
    dart.juggle = 0;
    throw_shots(g, dart, powder);
}
const Kind Neva_Miss_Dart =
    shot("Neva_Miss_Dart", &Projectile, box(26, 10),
         {.clock = {.first = 10, .run = choose_prey}, .fly = close_in, .touch = burst_once});
