// Henchmen whom no boss and no blimp makes.
#include "bosses/shared.h"
#include "core/kinds.h"
#include "core/routines.h"
#include "enemies/flyers.h"
#include "enemies/offspring.h"
#include "enemies/special_kinds.h"
#include "projectiles/shared.h"
#include "relics/kinds.h"

namespace {

void stand_by(Game& g, Instance& trojan) {
    const Point put{trojan.x, trojan.y};
    Trojan_Flonk.create(g, trojan);
    g.leave_path(trojan);
    jump_to(trojan, put);
    trojan.bigflonk = 0;
}

void end_without_code(Game& g, Instance& guard) {
    if (guard.flonklayer < 1) g.destroy(guard);
}

void be_summoned(Game&, Instance& familiar) {
    give_code(familiar, 10);
    familiar.bigflonk = 10013;
    familiar.fast = 3;
}

void daze(Game&, Instance& familiar, Instance& tower) { tower.stun += familiar.potency; }

const Sprite Projectile_Horror_Spr = boss_sprite("Projectile_Horror_Spr", 56);
const Sprite Familiar_Spr = boss_sprite("Familiar_Spr", 44);

}  // namespace

// A trojan that stays where it is put.
const Kind Trojan_Standby{.name = "Trojan_Standby", .parent = &Trojan_Flonk, .create = stand_by};

// A guard of the horrors. It lasts only if its maker gives it a code.
const Kind Projectile_Horror{.name = "Projectile_Horror",
                             .sprite = &Projectile_Horror_Spr,
                             .create = wind_up<200>,
                             .alarm = {end_now},
                             .step = end_without_code,
                             .contacts = {{&Projectile, eat_shot}},
                             .judges = Judges::second};

// It follows the pointer and eats every shot. Nothing hurts it, so it is no flonk and holds no wave open.
const Kind Familiar_Flonk{.name = "Familiar_Flonk",
                          .sprite = &Familiar_Spr,
                          .depth = boss_depth,
                          .create = be_summoned,
                          .step = hound_pointer,
                          .contacts = {{&Projectile, end_the_other}, {&Wall, bounce_off}, {&Varada, daze}},
                          .judges = Judges::second};
