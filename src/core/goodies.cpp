#include "core/goodies.h"

#include "core/kinds.h"
#include "enemies/kinds.h"

namespace {

constexpr double switched_on = 100;

Instance& fly_in(Game& g, const Kind& kind, double y, double speed) {
    Instance& guest = g.create(kind, -96, y);
    guest.speed = speed;
    return guest;
}

void send_blimp(Game& g, const Kind& kind, double& uses) {
    for (Instance& spawn : g.all(FlonkSpawn)) {
        Instance& blimp = g.create(kind, spawn.x, spawn.y);
        blimp.shell = blimp.maxshell = 999'000;
        blimp.flonklayer = blimp.flonkmaxlayer = 40'000;
    }
    uses += 1;
}

}  // namespace

void scr_Goodie_Use(Game& g, Instance&) {
    double score = g.points;
    if (score >= 75'000 && g.litGoodieUse == 0) send_blimp(g, obj_Lit_Zudo, g.litGoodieUse);
    if (score >= 100'000 * (g.superGoodieUse + 1) && g.career.goodies[15] >= switched_on) {
        for (int n = 0; n < 10; n++) {
            Instance& guest = fly_in(g, obj_Supra_Storm, 32 + g.dice.below(432), 1 + g.dice.below(3));
            g.set(guest, 0, 1200 / guest.speed);
        }
        g.superGoodieUse += 1;
    }
    if (score >= 50'000 * (g.loveGoodieUse + 1) && g.career.goodies[11] >= switched_on) {
        for (int n = 0; n < 6; n++) g.create(obj_Love_Flonk, 0, 540);
        g.loveGoodieUse += 1;
    }
    if (g.litGoodieUse >= 1 && score >= 375'000 * g.litGoodieUse) send_blimp(g, obj_Lit_Zudo, g.litGoodieUse);
    if (score >= 666'000 * (g.badGoodieUse + 1)) send_blimp(g, obj_BAD, g.badGoodieUse);
    if (score >= 0 && g.uloGoodieUse == 0) {
        fly_in(g, obj_ULO, 48 + g.dice.below(192), 3 + g.dice.below(1));
        g.uloGoodieUse += 1;
    }
}
