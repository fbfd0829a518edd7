#include "screens/views.h"

#include "core/kinds.h"

#include <cmath>

namespace {

int track_in_view(const Game& g, const Instance& tile) {
    constexpr double sight = 90;
    const Point from = middle_of_tile(tile);
    int pieces = 0;
    for (const Instance& piece : g.all(Path))
        pieces += std::hypot(piece.x - from.x, piece.y - from.y) < sight;
    return pieces;
}

}  // namespace

Point middle_of_tile(const Instance& tile) { return outline(tile).centre; }

const Instance* best_view(const Game& g) {
    const Instance* best = nullptr;
    int most = -1;
    for (const Instance& tile : g.all(Block))
        if (const int seen = track_in_view(g, tile); seen > most) most = seen, best = &tile;
    return best;
}

void draw_reach(Canvas& canvas, Point tower, double range) {
    constexpr double whole_field = 500;
    if (range > whole_field) return;
    canvas.disc(tower, range, {0xffffff, 0.16});
    canvas.ring(tower, range, {0xffffff, 0.8}, 2);
}
