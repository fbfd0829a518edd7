// Egg sacs: they lie on the field, cover the towers around them in webs, and hatch if they are left alone.
#include "bosses/kinds.h"
#include "core/kinds.h"
#include "core/status.h"
#include "enemies/damage.h"
#include "enemies/flyers.h"
#include "enemies/gauge.h"
#include "enemies/kinds.h"
#include "enemies/offspring.h"
#include "projectiles/kinds.h"

namespace {

struct SacRow {
    double shield;   // the same in every run
    double hatches;  // after so many frames
    const Kind& spider;
    const Sprite& sprite;
};

constexpr int hatching = 0, laying = 1;  // its alarms

void lay_webs(Game& g, Instance& sac) {
    constexpr double webs_last = 6000;
    for (double x : {-32, 0, 32})
        for (double y : {-32, 0, 32}) g.create(Track_Web, sac.x + x, sac.y + y);
    g.set(sac, laying, webs_last);
}

template <const SacRow& row>
void begin(Game& g, Instance& sac) {
    lay_webs(g, sac);
    sac.shielded = 1;
    sac.shield = sac.maxshield = row.shield;
    give_code(sac, 1);
    g.set(sac, hatching, row.hatches);
}

template <const SacRow& row>
void hatch(Game& g, Instance& sac) {
    give_code(g.create(row.spider, sac.x, sac.y), 100);
    g.destroy(sac);
}

// Towers rank it by how near it lies to the end of the track, but behind whoever is well on his way.
void lie(Game& g, Instance& sac) {
    sac.progress = nearness_to_end(g, sac) / 8;
    if (sac.flonklayer < 1) g.destroy(sac);
}

constexpr Intake intake{.pool = &Layers::shield};

void bounce(Game& g, Instance& sac, Instance&) { g.bounce(sac, Wall); }

template <const SacRow& row>
Kind egg_sac(const char* name) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Normal},
            .sprite = &row.sprite,
            .create = begin<row>,
            .alarm = alarms({{hatching, hatch<row>}, {laying, lay_webs}, {timer::stun, wake}}),
            .step = lie,
            .contacts = {{&Projectile, take_shot}, {&Wall, bounce}},
            .draw = draw_with_shield,
            .dress = shake_off,
            .rows = {&intake}};
}

const Sprite Flonk_Sac_Spr{.name = "Flonk_Sac_Spr", .width = 52, .height = 52, .shape = Shape::disc};
const Sprite Speed_Sac_Spr{.name = "Speed_Sac_Spr", .width = 52, .height = 52, .shape = Shape::disc};
const SacRow common{.shield = 3000, .hatches = 24000, .spider = Spider_Flonk, .sprite = Flonk_Sac_Spr};
const SacRow speedy{.shield = 9000, .hatches = 32000, .spider = Spider_Flonk_II, .sprite = Speed_Sac_Spr};

}  // namespace

const Kind Flonk_Sac = egg_sac<common>("Flonk_Sac");
const Kind Speed_Sac = egg_sac<speedy>("Speed_Sac");
