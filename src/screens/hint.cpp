// In the very first run an arrow shows what comes next: a tower, a place for it, its upgrade, the first wave,
// and that the game can run faster.
#include "career/texts.h"
#include "core/kinds.h"
#include "screens/kinds.h"
#include "screens/placing.h"
#include "screens/tower_shop.h"
#include "screens/views.h"
#include "screens/widgets.h"
#include "towers/offers.h"
#include "towers/tower.h"
#include "tracks/track.h"

#include <algorithm>
#include <cmath>

namespace {

// The first tower, until one has been upgraded or the money is short.
const Instance* to_upgrade(const Game& g) {
    const Instance* first = g.first(Tower);
    for (const Instance& it : g.all(Tower))
        if (tier_of(it).place.tier > 0) return nullptr;
    if (!first || next_tiers(*first->kind).empty()) return nullptr;
    return g.money >= next_tiers(*first->kind).front().price ? first : nullptr;
}

const Instance* next_to_press(const Game& g, const Instance& hint) {
    if (g.wavenow == 1) return g.first(Go);
    if (g.towerselect > 0) {
        const Instance* shown = g.find(hint.target);  // the search is long, and its answer stays
        if (const Kind& ground = ground_for(g.towerselect); &ground != &Block) return g.first(ground);
        return shown && g.is(*shown, Block) ? shown : best_view(g);
    }
    if (g.count(Selectable) == 0)
        for (const Instance& card : g.all(Shop_Card))
            if (card.visible && refusal(g, card.count) == Refusal::none) return &card;
    if (const Instance* tower = to_upgrade(g)) return tower_panel(g).tower ? g.first(Deal_Card) : tower;
    return g.first(Go);
}

void look(Game& g, Instance& hint) {
    if (g.game_speed > 1 || g.wave > 1) return g.destroy(hint);
    const Instance* next = next_to_press(g, hint);
    hint.target = next ? next->id : nobody;
}

void point(const Game& g, const Instance& hint, Canvas& canvas) {
    constexpr double size = 52;
    const Instance* next = g.find(hint.target);
    if (!next) return;
    if (g.wavenow == 1)
        draw_bubble(canvas, text(g, "faster_hint"), {field.x + field.width, field.y + field.height - 60},
                    cream);
    const double beat = 0.5 + 0.5 * std::sin((g.frame + canvas.between) * 0.2);
    const Box box = shrunk(bounds(*next), -3 - 3 * beat);
    canvas.frame(shrunk(box, -2), {ink, 0.7}, 8, 16);
    canvas.frame(box, {0xffffff}, 4, 14);
    const double away = size / 2 + 10 * beat, scale = size / Here_Icon.width;
    const auto arrow = [&](Point at, double angle) {
        canvas.sprite(Here_Icon, at, {.angle = angle, .xscale = scale, .yscale = scale});
    };
    // It comes from above, unless the edge, the money or a price is there.
    if (box.y < size || g.is(*next, Shop_Card)) return arrow({box.x - away, middle(box).y}, 90);
    if (g.is(*next, Go)) return arrow({box.x - away * 0.7, box.y - away * 0.7}, 45);
    arrow({middle(box).x, box.y - away}, 0);
}

}  // namespace

const Kind First_Steps{.name = "First_Steps", .depth = -250, .end_step = look, .draw = point};
