// What shields and blimps did before they had kinds of their own. Those only stand in these two groups; the
// behaviour is for a kind that takes one of them as its parent.
#include "core/kinds.h"
#include "core/routines.h"
#include "enemies/kinds.h"
#include "projectiles/kinds.h"
#include "relics/kinds.h"
#include "tracks/track.h"

#include <algorithm>

namespace {

// --- a shield only feels what a small explosion has beyond its first layer

void dent(Game&, Instance& flonk, Instance& blast) {
    if (whole_up_to(blast.LP, 8)) flonk.shield -= blast.LP - 1;
}

// --- a blimp that knows no better flies the curve of the first track

const Route& first_curve() { return track(1).lanes.front(); }

void take_off(Game& g, Instance& blimp) {
    blimp.maxshell = std::exchange(blimp.shell, 0);
    blimp.flonklayer = blimp.flonkmaxlayer = blimp.tattered = 0;
    blimp.hits.clear();
    blimp.fast = 2;
    g.follow(blimp, first_curve(), blimp.fast, AtEnd::stop, true);
}

void fly(Game& g, Instance& blimp) {
    blimp.angle = blimp.direction;
    if (blimp.flonklayer < 1) g.destroy(blimp);
}

void release_ceramic(Game& g, const Instance& blimp) {
    Instance& ceramic = g.create(Ceramic_Flonk_Branch, blimp.x, blimp.y);
    ceramic.hits = blimp.hits;
    ceramic.flonkmaxlayer = blimp.flonkmaxlayer;
    ceramic.flonklayer = blimp.flonklayer - 75;
    ceramic.armour = 10;
    ceramic.move = &first_curve();
    g.follow(ceramic, first_curve(), 0);
    g.put_at(ceramic, blimp.progress - 0.001);
}

// It costs the shot no pierce.
void take_hit(Game& g, Instance& blimp, Instance& shot) {
    if (blimp.shell >= 1 && shot.PP >= 1 && !blimp.hits.has(shot.id)) {
        blimp.shell -= shot.LP + shot.shellpop;
        blimp.hits.add(shot.id, [&](Id id) { return !g.find(id); });
        if (blimp.shell <= 0)
            for (int n = 0; n < 4; n++) release_ceramic(g, blimp);
    }
    if (blimp.shell < 1) g.destroy(blimp);
}

void be_sniped(Game& g, Instance& blimp, Instance& snipe) {
    if (blimp.flonklayer == biglayer(g) && snipe.flonklayer <= 5) blimp.flonklayer = -snipe.LP;
}

}  // namespace

const Kind Shield{.name = "Shield", .parent = &Flonk, .contacts = {{&Small_Explosion, dent}}};

const Kind Zudo_Class_Flonks{
    .name = "Zudo_Class_Flonks",
    .parent = &Flonk,
    .groups = {&Normal},
    .create = take_off,
    .step = fly,
    .contacts = {{&Tunnel, no_contact}, {&Projectile, take_hit}, {&Snipe, be_sniped}}};
