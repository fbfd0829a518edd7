// What buccaneers and their crews throw and swing.
#include "core/kinds.h"
#include "enemies/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

const Kind Buccaneer_Dart = shot("Buccaneer_Dart", &Projectile, box(26, 9));
const Kind Grape = shot("Grape", &Projectile, disc(12));
const Kind Dreadnaut_Dart = shot("Dreadnaut_Dart", &Projectile, box(30, 12),
                                 {.shieldpop = -0.25, .stays = true, .pace = {.plus = 0.3}});

static Throw cannon_blast() {
    Throw it = blast(Medium_Explosion, 1.4);
    it.leadpop = 1;
    return it;
}
const Kind Ship_Bomb = shot("Ship_Bomb", nullptr, disc(22), {.burst = {cannon_blast()}});

// Gathers from everywhere and ends at its own ship.
static void come_home(Game& g, Instance& dart, Instance& ship) {
    if (dart.value == ship.id) g.destroy(dart);
}
const Kind Cursed_Dart =
    shot("Cursed_Dart", &Projectile, box(30, 12),
         {.shieldpop = -1, .stays = true, .pace = {.plus = 0.3}, .meets = {{&Selectable, come_home}}});

const Kind Harpoon =
    shot("Harpoon", &Projectile, blade(120, 12), {.shieldpop = 5, .armourpop = 5, .shellpop = 5});
// Takes whole blimps out of the air until what it can carry is used up. For the largest a rest is enough.
static void take_down(Game& g, Instance& harpoon, Instance& blimp) {
    static const struct {
        const Kind* kind;
        double needs, costs;
    } prices[]{{&Mini_Zudo_Branch, 1, 1},      {&Zudo_Branch, 5, 5},  {&BRC_Branch, 16, 16},
               {&BFB_Branch, 25, 25},          {&DDT_Branch, 30, 30}, {&HTA_Branch, 30, 30},
               {&Rocket_Blimp_Branch, 25, 20}, {&LPZ_Branch, 25, 75}, {&Prismatic_HTA_Branch, 25, 100},
               {&Mega_BRC_Branch, 25, 125}};
    for (auto [kind, needs, costs] : prices) {
        if (blimp.kind != kind) continue;
        g.destroy(harpoon.count >= needs ? blimp : harpoon);
        harpoon.count -= costs;
    }
}
const Kind Takedown_Harpoon = shot("Takedown_Harpoon", &Projectile, blade(480, 24),
                                   {.LP = 5,
                                    .PP = 100000,
                                    .shieldpop = -1,
                                    .armourpop = 5,
                                    .shellpop = 5,
                                    .stays = true,
                                    .born = [](Game&, Instance& harpoon) { harpoon.count = 205; },
                                    .meets = {{&Zudo_Class_Flonks, take_down}}});

const Kind Pirate_Sword = shot("Pirate_Sword", &Projectile, blade(64, 28),
                               {.shieldpop = 2, .armourpop = 2, .shellpop = 2, .timer = 1, .turns = -36});
const Kind Cutlass = shot("Cutlass", &Projectile, blade(78, 32),
                          {.shieldpop = 4, .armourpop = 2, .shellpop = 2, .timer = 1, .turns = -36});
const Kind Alt_Cutlass = shot("Alt_Cutlass", &Projectile, blade(78, 32),
                              {.shieldpop = 5, .armourpop = 2, .shellpop = 2, .timer = 1, .turns = 36});
