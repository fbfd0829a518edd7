// What buccaneers and their crews throw and swing.
#include "core/kinds.h"
#include "enemies/kinds.h"
#include "projectiles/kinds.h"
#include "projectiles/shared.h"
#include "projectiles/shot.h"
#include "projectiles/throwers.h"

const Kind Buccaneer_Dart = shot("Buccaneer_Dart", &Projectile, box(26, 9));
const Kind Grape = shot("Grape", &Projectile, disc(12));
// `steer` adds 0.3 to the speed in each frame, so the dart gets faster as it flies.
const Kind Dreadnaut_Dart = shot("Dreadnaut_Dart", &Projectile, box(30, 12),
                                 {.shieldpop = -0.25, .spent = Spent::stays, .pace = {.plus = 0.3}});
const Sprite Cursed_Fire{.name = "Cursed_Fire", .width = 34, .height = 16};

// The bomb is no `Projectile` and stays free of pierce rules; its explosion does the hitting.
const Kind Ship_Bomb =
    harmless("Ship_Bomb", disc(22), {.burst = {through_lead(blast(Medium_Explosion, 1.4))}});

// Gathers from everywhere and ends at its own ship.
static void come_home(Game& g, Instance& dart, Instance& ship) {
    // `value` carries the id of the ship that threw the dart. Other ships on its way are touched
    // too and must not swallow it.
    if (dart.value == ship.id) g.destroy(dart);
}
const Kind Cursed_Dart = shot(
    "Cursed_Dart", &Projectile, box(30, 12),
    {.shieldpop = -1, .spent = Spent::stays, .pace = {.plus = 0.3}, .meets = {{&Selectable, come_home}}});
const Sprite Ghost_Dart_Spr{.name = "Ghost_Dart_Spr", .width = 32, .height = 14};

const Kind Harpoon =
    shot("Harpoon", &Projectile, blade(120, 12), {.shieldpop = 5, .armourpop = 5, .shellpop = 5});

// Takes whole blimps out of the air until what it can carry is used up. For the largest a rest is enough.
static void take_down(Game& g, Instance& harpoon, Instance& blimp) {
    // `needs` is what must be left to take a blimp, `costs` what it then uses up. A budget of 25
    // takes a `Mega_BRC_Branch` and falls to -100; the next blimp in the table then ends the
    // harpoon. With 25 against a `Rocket_Blimp_Branch`, 5 are left, enough for one `Zudo_Branch`.
    static const struct {
        const Kind* kind;
        double needs, costs;
    } prices[]{{&Mini_Zudo_Branch, 1, 1},      {&Zudo_Branch, 5, 5},  {&BRC_Branch, 16, 16},
               {&BFB_Branch, 25, 25},          {&DDT_Branch, 30, 30}, {&HTA_Branch, 30, 30},
               {&Rocket_Blimp_Branch, 25, 20}, {&LPZ_Branch, 25, 75}, {&Prismatic_HTA_Branch, 25, 100},
               {&Mega_BRC_Branch, 25, 125}};
    // A reference, so that what is subtracted below is still gone when this harpoon meets the next
    // blimp.
    double& takedown = own<Takedown>(harpoon).budget;
    if (!blimp.alive) return;  // its hit has brought it down already
    for (auto [kind, needs, costs] : prices) {
        if (!g.is(blimp, *kind)) continue;
        // Too little left: the harpoon ends and this blimp stays up. Blimps that are not in the
        // table cost nothing and do not stop it.
        if (takedown < needs) return g.destroy(harpoon);
        g.destroy(blimp);
        takedown -= costs;
    }
}
// `Spent::stays` keeps the pierce from ending it, so here it is the budget in `take_down` that
// does.
const Kind Takedown_Harpoon = shot("Takedown_Harpoon", &Projectile, blade(480, 24),
                                   {.LP = 5,
                                    .PP = 100000,
                                    .shieldpop = -1,
                                    .armourpop = 5,
                                    .shellpop = 5,
                                    .spent = Spent::stays,
                                    .meets = {{&Zudo_Class_Flonks, take_down}}});

const Kind Pirate_Sword =
    swing("Pirate_Sword", blade(64, 28), clockwise, {.shieldpop = 2, .armourpop = 2, .shellpop = 2});
const Kind Cutlass =
    swing("Cutlass", blade(78, 32), clockwise, {.shieldpop = 4, .armourpop = 2, .shellpop = 2});
// Turns the other way from `Cutlass`, with the same blade and the same five-frame sweep.
const Kind Alt_Cutlass =
    swing("Alt_Cutlass", blade(78, 32), counterclockwise, {.shieldpop = 5, .armourpop = 2, .shellpop = 2});
