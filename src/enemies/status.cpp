#include "enemies/status.h"

#include "enemies/hit.h"
#include "projectiles/kinds.h"
#include "projectiles/shot.h"

void inherit(Game& g, const Instance& parent, Instance& child, bool all) {
    child.radiation = parent.radiation;
    child.corrosion = parent.corrosion;
    for (int illness : {4, 5}) g.copy_alarm(parent, child, illness);
    if (all) {
        child.freeze = parent.freeze;
        child.glue = parent.glue;
        g.copy_alarm(parent, child, 6);
    }
    child.hits = parent.hits;
    child.flonkmaxlayer = parent.flonkmaxlayer;
    child.flonklayer = parent.flonklayer;
}

bool take_glue(Instance& flonk, const Instance& glob) {
    if (flonk.glue >= glob.gluepotency || glob.PP <= 0 || counted(flonk, glob)) return false;
    flonk.glue = glob.gluepotency;
    return true;
}

void take_corrosion(Game& g, Instance& flonk, const Instance& glob) {
    if (glob.corrosionpotency <= flonk.corrosion) return;
    flonk.corrosion = glob.corrosionpotency;
    g.set(flonk, 4, 60 / flonk.corrosion);
}

double pace(const Instance& flonk, double fast, double stunned, double distracted) {
    if (flonk.distraction > 0) return distracted * flonk.distraction;
    if (flonk.stun == 1) return stunned;
    if (flonk.freeze >= 1) return 0;
    if (flonk.glue > 0) fast *= 1.2 - 0.2 * flonk.glue;
    return flonk.freeze > 0 ? fast / (1 + 2 * flonk.freeze) : fast;
}

void explode(Game& g, const Instance& flonk) {
    hand_over(g, g.create(Small_Explosion, flonk.x, flonk.y),
              {.LP = 1, .PP = 10, .leadpop = 1, .camopop = 1, .lifetime = 8});
}

void thaw(Game&, Instance& flonk) { flonk.freeze = 0; }
void wake(Game&, Instance& flonk) { flonk.stun = 0; }
void turn_back(Game&, Instance& flonk) { flonk.distraction = 0; }
