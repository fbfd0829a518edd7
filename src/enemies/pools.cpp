/*
 * Passes a shot's touch on to the hurt handler of the flonk's kind, and holds the arithmetic that
 * pools share. strike and hit_shield ask lands first, then lower the pool through wear_down, and
 * charge or end the shot last.
 */
#include "enemies/pools.h"

#include "enemies/hit.h"
#include "enemies/pops.h"
#include "runtime/numbers.h"

void damage(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    if (flonk.alive && flonk.kind->hurt) flonk.kind->hurt(g, flonk, shot, blow);
}

bool lands(const Instance& flonk, const Instance& shot, const Blow& blow) {
    return shot.PP >= 1 && !(blow.once && counted(flonk, shot));
}

void wear_down(const Game& g, Instance& flonk, const Instance& shot, const Blow& blow, double& pool,
               double amount) {
    // A harmless shot takes nothing off, yet it is still counted below and so uses up its turn.
    if (!harmless(shot)) pool -= amount;
    if (blow.cause != Cause::spikes) count_in(g, flonk, shot);
}

void strike(const Game& g, Instance& flonk, Instance& shot, const Blow& blow, double& pool, double bonus) {
    if (!lands(flonk, shot, blow)) return;
    // With by_spikes(3), LP 2 and bonus 1 take 3 * (2 + 1) = 9 and cost 3 PP.
    wear_down(g, flonk, shot, blow, pool, blow.force * (shot.LP + bonus));
    shot.PP -= blow.costs;
}

void hit_shield(Game& g, Instance& flonk, Instance& shot, const Blow& blow) {
    if (flonk.shield < 1 || !lands(flonk, shot, blow)) return;
    wear_down(g, flonk, shot, blow, flonk.shield, 0.25 + blow.force * (shot.LP + shot.shieldpop));
    if (shot.shieldpop >= 0) g.destroy(shot);
}

double full_pool(const Game& g, double base) { return round_up(base * g.bpower); }

void take_shot(Game& g, Instance& flonk, Instance& shot) { damage(g, flonk, shot); }

void take_shot_clinking(Game& g, Instance& flonk, Instance& shot) {
    clink(g);
    damage(g, flonk, shot);
}
