// Nails, bolts and plasma of the engineers and of what they build.
#include "core/kinds.h"
#include "core/status.h"
#include "enemies/kinds.h"
#include "enemies/wrappers.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

const Kind Nail = shot("Nail", &Projectile, box(20, 5));
const Kind Omega_Nail = shot("Omega_Nail", &Projectile, box(28, 8));
const Kind Shield_Nail = shot("Shield_Nail", &Projectile, box(22, 6), {.shieldpop = 2});

// What is made in a contact has missed the contacts of its first frame.
static Throw full_blast(const Kind& into, double scale) {
    return {.kind = &into, .lifetime = blast_frames + 1, .scale = scale};
}
const Kind Shield_Blast_Nail =
    harmless("Shield_Blast_Nail", box(22, 7), {.tireless = true, .burst = {full_blast(Shield_bomb, 1)}});
const Kind EMP_Blast_Nail =
    harmless("EMP_Blast_Nail", box(24, 8), {.tireless = true, .burst = {full_blast(EMP_Blast, 1.3)}});

// These break shields in every frame. A flonk out of a bombed shield can be hit again by what hit the shield.
static void weaken(Game& g, Instance&, Instance& shield) {
    if (!shield.alive) return;
    shield.shield -= 2;
    if (shield.shield > 0) return;
    shield.hits.clear();
    release(g, shield);
}
static void short_circuit(Game& g, Instance&, Instance& shield) {
    constexpr double too_strong = 60;
    shield.shield -= 4;
    if (shield.shield <= 0) return release(g, shield);
    if (shield.shield >= too_strong) return;
    lay_on(g, shield, status::stun, made_for_blimps, 15);
}
const Kind Shield_bomb = explosion("Shield_bomb", 70, {.meets = {{&Shielded_Flonk_Branch, weaken}}});
const Kind EMP_Blast = explosion("EMP_Blast", 80, {.meets = {{&Shielded_Flonk_Branch, short_circuit}}});

const Kind Electro_Bolt = shot("Electro_Bolt", &Projectile, blade(85, 24),
                               {.shieldpop = -1, .armourpop = 1, .shellpop = 1, .spent = Spent::stays});
const Kind Flonkbust_Plasma = shot("Flonkbust_Plasma", &Projectile, disc(24),
                                   {.scale = 0.5,
                                    .grows = {.by = 0.05},
                                    .homes = {.speed = 13, .prey = Prey::target_or_first},
                                    .touch = end_on_touch});
