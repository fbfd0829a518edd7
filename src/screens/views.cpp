/*
 * Rates free tiles by the track near them, and draws what belongs to a tower's place on the field.
 * best_view gives each tile the sum of the weights of the track pieces within sight, and takes the
 * tile with the highest sum.
 */
#include "screens/views.h"

#include "core/kinds.h"
#include "screens/looks.h"
#include "tracks/track.h"

#include <cmath>

namespace {

// The way in counts twice as much as the way out: who stands there is soon busy.
double track_in_view(const Game& g, const Instance& tile) {
    constexpr double sight = 90;
    const Point from = middle_of_tile(tile);
    double weight = 2, seen = 0;
    for (const Instance& piece : g.all(Path)) {
        if (std::hypot(piece.x - from.x, piece.y - from.y) < sight) seen += weight;
        // The weight falls evenly from 2 towards 1 in the order of the pieces: with four of them
        // they count 2, 1.75, 1.5 and 1.25.
        weight -= 1.0 / g.count(Path);
    }
    return seen;
}

}  // namespace

Point middle_of_tile(const Instance& tile) { return outline(tile).centre; }

const Instance* best_view(const Game& g) {
    const Instance* best = nullptr;
    // Below any sum, so that a tile which sees no track can still be chosen. Of equal tiles the
    // first one stays.
    double most = -1;
    for (const Instance& tile : g.all(Block))
        if (const double seen = track_in_view(g, tile); seen > most) most = seen, best = &tile;
    return best;
}

void draw_reach(Canvas& canvas, Point tower, double range, std::uint32_t colour) {
    constexpr double whole_field = 500;
    if (range <= 0 || range > whole_field) return;
    canvas.disc(tower, range, {colour, 0.16});
    canvas.ring(tower, range + 1, {ink, 0.3}, 4);  // or it would be lost on sand and snow
    canvas.ring(tower, range, {colour, 0.9}, 2);
}

void draw_bubble(Canvas& canvas, std::string_view words, Point at, std::uint32_t colour) {
    const Writing writing = on_wood(Letters::medium, Align::centre, colour);
    Box box = box_around(at, canvas.text_size(words, writing).x + 24, 30);
    box.x = std::clamp(box.x, field.x, field.x + field.width - box.width);
    box.y = std::max(box.y, field.y);
    canvas.box(box, {ink, 0.75}, box.height / 2);
    write_in(canvas, words, box, writing);
}
