// Egg sacs: they lie on the field, cover the towers around them in webs, and hatch if they are left alone.
#include "core/kinds.h"
#include "enemies/kinds.h"
#include "enemies/pools.h"
#include "enemies/status.h"
#include "projectiles/kinds.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

constexpr double webs_last = 6000;

void lay_webs(Game& g, Instance& sac) {
    for (double x : {-32, 0, 32})
        for (double y : {-32, 0, 32}) g.create(Track_Web, sac.x + x, sac.y + y);
    g.set(sac, 1, webs_last);
}

void begin(Game& g, Instance& sac, double shield, double hatches) {
    lay_webs(g, sac);
    sac.shielded = 1;
    sac.shield = shield;
    sac.flonklayer = sac.flonkmaxlayer = 1;
    g.set(sac, 0, hatches);
}

void hatch(Game& g, Instance& sac, const char* spider) {
    if (const Kind* kind = kind_named(spider)) {
        Instance& it = g.create(*kind, sac.x, sac.y);
        it.flonklayer = it.flonkmaxlayer = 100;
    }
    g.destroy(sac);
}

// Towers rank it by how near it lies to the end of the track, but behind whoever is well on his way.
void lie(Game& g, Instance& sac) {
    double away = 2000;
    for (const Instance& end : g.all(End)) away = std::min(away, gap(sac, end));
    sac.progress = (2000 - away) / 16000;
    if (sac.flonklayer < 1) g.destroy(sac);
}

void hit(Game& g, Instance& sac, Instance& shot, const Blow& blow) {
    if (sac.shield > 0) strike(g, sac, shot, blow, sac.shield, 0);
    if (sac.shield < 1) g.destroy(sac);
}

Kind egg_sac(const char* name, const Sprite& sprite, Event create, Event hatch) {
    return {.name = name,
            .parent = &Flonk,
            .groups = {&Shield},
            .sprite = &sprite,
            .create = create,
            .alarm = alarms({{0, hatch}, {1, lay_webs}, {8, wake}}),
            .step = lie,
            .contacts = {{&Projectile, [](Game& g, Instance& sac, Instance& shot) { damage(g, sac, shot); }}},
            .hurt = hit};
}

const Sprite Flonk_Sac_Spr{.name = "Flonk_Sac_Spr", .width = 52, .height = 52, .shape = Shape::disc};
const Sprite Speed_Sac_Spr{.name = "Speed_Sac_Spr", .width = 52, .height = 52, .shape = Shape::disc};

}  // namespace

const Kind Flonk_Sac = egg_sac(
    "Flonk_Sac", Flonk_Sac_Spr, [](Game& g, Instance& sac) { begin(g, sac, 3000, 24000); },
    [](Game& g, Instance& sac) { hatch(g, sac, "Spider_Flonk"); });
const Kind Speed_Sac = egg_sac(
    "Speed_Sac", Speed_Sac_Spr, [](Game& g, Instance& sac) { begin(g, sac, 9000, 32000); },
    [](Game& g, Instance& sac) { hatch(g, sac, "Spider_Flonk_II"); });
