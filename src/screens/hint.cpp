// In the very first run a glow shows what comes next: a tower, a place for it, the first wave.
#include "core/kinds.h"
#include "screens/kinds.h"
#include "screens/views.h"
#include "screens/widgets.h"

#include <cmath>

namespace {

constexpr Point tile_middle{16, 16}, go_middle{32, 32};

// Once somebody stands on the field and the first wave is on its way, there is nothing left to show.
void look(Game& g, Instance& hint) {
    if (g.wavenow == 1 || g.wave > 1 || g.before.XP > 0) return g.destroy(hint);
    Point at;
    if (g.towerselect > 0) {
        const Instance* tile = best_view(g);
        if (!tile) return;
        at = {tile->x + tile_middle.x, tile->y + tile_middle.y};
    } else if (g.count(Varada) > 0) {
        const Instance* go = g.first(Go);
        if (!go) return;
        at = {go->x + go_middle.x, go->y + go_middle.y};
    } else {
        const Instance* card = g.first(Shop_Card);
        if (!card) return;
        at = {card->x, card->y};
    }
    hint.x = hint.last_x = at.x;
    hint.y = hint.last_y = at.y;
}

void glow(const Game& g, const Instance& hint, Canvas& canvas) {
    const double beat = 0.5 + 0.5 * std::sin(g.frame * 0.14);
    canvas.ring({hint.x, hint.y}, 34 + 8 * beat, {gold, 0.9 - 0.5 * beat}, 5);
    const double away = 44 + 10 * beat, scale = 44 / Here_Icon.width;
    const bool from_side = hint.y < 100;  // there is no room above
    canvas.sprite(Here_Icon, from_side ? Point{hint.x - away, hint.y} : Point{hint.x, hint.y - away},
                  {.angle = from_side ? 90.0 : 0, .xscale = scale, .yscale = scale});
}

}  // namespace

const Kind First_Steps{.name = "First_Steps", .depth = -250, .step = look, .draw = glow};
