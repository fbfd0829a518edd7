#include "screens/views.h"

#include "core/kinds.h"

#include <cmath>

constexpr static double sight = 90;

double track_in_view(const Game& g, const Instance& tile) {
    const Point from{tile.x + 16, tile.y + 16};
    double pieces = 0;
    for (const Instance& piece : g.all(Path))
        pieces += std::hypot(piece.x - from.x, piece.y - from.y) < sight;
    return pieces;
}

const Instance* best_view(const Game& g) {
    const Instance* best = nullptr;
    double most = -1;
    for (const Instance& tile : g.all(Block))
        if (const double seen = track_in_view(g, tile); seen > most) most = seen, best = &tile;
    return best;
}
