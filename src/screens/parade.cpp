// The field behind the title plays itself: flonks keep coming, and whoever the game can build meets them.
#include "core/kinds.h"
#include "core/track.h"
#include "core/track_room.h"
#include "screens/kinds.h"
#include "screens/views.h"
#include "spawner/spawner.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

constexpr int towers = 9;
constexpr double pace = 17, below_the_name = 190;
constexpr double comers[] = {1, 1, 2, 2, 3, 3, 4, 5, 6, 6.1, 7, 8};

// A tower of some family, up to three tiers along.
const Kind* somebody(Game& g) {
    const Kind* kind =
        kind_named(families[static_cast<std::size_t>(g.dice.whole_below(families.size()))].tower);
    if (!kind || !kind->tower || kind->tower->attack.period == 0) return nullptr;
    for (int tier = g.dice.whole_below(4); tier > 0 && !next_tiers(*kind).empty(); tier--) {
        const auto& next = next_tiers(*kind);
        kind = next[static_cast<std::size_t>(
                        g.dice.whole_below(static_cast<int>(std::min<std::size_t>(next.size(), 3))))]
                   .into;
    }
    return kind;
}

// Each stands where it sees most of the track, but not on the toes of the others.
void place(Game& g, const Kind& kind) {
    Instance* best = nullptr;
    double most = 0;
    for (Instance& tile : g.all(Block)) {
        if (tile.y < below_the_name || g.any_within(Varada, tile, 70)) continue;
        const double seen = track_in_view(g, tile) * g.dice.between(0.7, 1);
        if (seen > most) most = seen, best = &tile;
    }
    if (best) g.create(kind, best->x + tile_size / 2, best->y + tile_size / 2);
}

void begin(Game& g, Instance& parade) {
    g.cashflow = 0;  // nobody learns from watching
    for (int tries = 0; g.count(Varada) < towers && tries < 500; tries++)
        if (const Kind* kind = somebody(g)) place(g, *kind);
    g.set(parade, 0, 1);
}

void send(Game& g, Instance& parade) {
    g.set(parade, 0, pace);
    emit(g, parade, {.layer = comers[g.dice.whole_below(std::size(comers))]});
}

// Whoever gets through walks off the screen.
void let_go(Game& g, Instance&) {
    for (Instance& flonk : g.all(Flonk))
        if (flonk.progress >= 1) g.destroy(flonk);
}

}  // namespace

const Kind Parade{.name = "Parade", .create = begin, .alarm = {send}, .step = let_go};
