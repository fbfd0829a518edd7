/*
 * Sends shots out of a flonk, either as rings thrown by throw_shots or as a single Loopy_Flonk.
 * The ice rings are built once and shared, and are held back while too many shards are about; the
 * loopy ones draw their speed anew in each call.
 */
#include "enemies/bursts.h"

#include "core/throws.h"
#include "enemies/hit.h"
#include "projectiles/kinds.h"

namespace {

constexpr int hail = 2000;  // with more shards about, nobody adds to them

Throw ring(const Kind& kind, int number, double LP, double PP, double speed, double lifetime) {
    return {.kind = &kind,
            .number = number,
            .LP = LP,
            .PP = PP,
            .leadpop = 1,
            .camopop = 1,
            .speed = speed,
            .lifetime = lifetime,
            .from = Throw::chance};
}

// They start in its middle, and are meant for others.
void pass_by(Game& g, Instance& frozen, Instance& shard) { count_in(g, frozen, shard); }

}  // namespace

void ice_shards_scr(Game& g, Instance& frozen) {
    static const Throws shards = [] {
        Throw eight = ring(Ice_Shard, 8, 1, 1, 17, 5);
        eight.also = pass_by;
        return Throws{eight};
    }();
    // The limit is looked at before the throw, not during it: with 1999 shards about, all eight
    // still come.
    if (g.count(Ice_Shard) < hail) throw_shots(g, frozen, shards);
}

void ice_shards_scr_II(Game& g, Instance& blimp) {
    // Two rings leave together, the second both faster and longer-lived, so it reaches much
    // farther out.
    static const Throws shards{ring(Ice_Shard, 12, 4, 10, 16, 11), ring(Ice_Shard, 12, 4, 10, 21, 25)};
    if (g.count(Ice_Shard) < hail) throw_shots(g, blimp, shards);
}

void loopy_scr(Game& g, Instance& blimp) {
    // Not kept static like the ice rings, since the speed is drawn for each call.
    throw_shots(g, blimp, {ring(Loopy_Flonk, 12, 8, 20, g.dice.between(12, 36), 300)});
}

void make_loopy(Game& g, const Instance& flonk, double LP, double PP) {
    Instance& loopy = g.create(Loopy_Flonk, flonk.x, flonk.y);
    hand_over(g, loopy,
              {.LP = LP, .PP = PP, .leadpop = 1, .camopop = 1, .lifetime = g.dice.between(300, 600)});
    loopy.speed = g.dice.between(8, 24);
    loopy.direction = g.dice.below(360);
}
