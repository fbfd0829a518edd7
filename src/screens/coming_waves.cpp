// The strip of coming waves beside the field, the next one on top. Each shows whom it brings.
#include "core/kinds.h"
#include "modes/standard_waves.h"
#include "screens/flonk_cards.h"
#include "screens/kinds.h"
#include "screens/widgets.h"

#include <algorithm>

namespace {

constexpr double height = 64, shown = 8;
constexpr std::size_t most_guests = 4;

const Wave* wave_of(const Game& g, const Instance& panel) {
    const auto number = static_cast<std::size_t>(panel.count);
    return g.count(Go) && number <= standard_waves().size() ? &standard_waves()[number - 1] : nullptr;
}

// The panels rise when a wave is over. What leaves at the top comes back as the last of the strip.
void rise(Game& g, Instance& panel) {
    panel.visible = wave_of(g, panel);
    const double place = panel.count - g.wave, goal = place * height + height / 2;
    panel.y += std::clamp((goal - panel.y) * 0.2, -height, height);
    if (panel.y > -height / 2 || place >= 0) return;
    panel.count += shown;
    panel.y = panel.last_y = (panel.count - g.wave) * height + height / 2;
}

// The strongest come first, each sort once.
std::vector<const Group*> guests(const Wave& wave) {
    std::vector<const Group*> all;
    for (const Group& group : wave.groups)
        if (std::ranges::none_of(all, [&](const Group* other) {
                return other->layer == group.layer && other->type == group.type;
            }))
            all.push_back(&group);
    std::ranges::stable_sort(all, std::greater{}, [](const Group* group) { return group->layer; });
    if (all.size() > most_guests) all.resize(most_guests);
    return all;
}

void draw(const Game& g, const Instance& panel, Canvas& canvas) {
    const Box box = shrunk(box_of(canvas, panel), 2);
    draw_button_plate(canvas, panel.count == g.wave ? Plate::honey : Plate::paper, box, false);
    const auto all = guests(*wave_of(g, panel));
    const double size = all.size() == 1 ? 34 : 25;
    for (std::size_t n = 0; n < all.size(); n++) {
        const double column = all.size() == 1 ? 0 : n % 2 - 0.5, line = all.size() <= 2 ? 0 : n / 2 - 0.5;
        draw_guest(canvas, all[n]->layer, all[n]->type,
                   {middle(box).x + (all.size() == 1 ? 6 : 0) + column * size,
                    middle(box).y + 4 + line * (size - 3)},
                   size);
    }
    canvas.text(grouped(panel.count), {box.x + 5, box.y + 1}, on_wood(Letters::small));
}

}  // namespace

const Kind Wave_Panel{.name = "Wave_Panel", .parent = &Widget, .depth = -198, .step = rise, .draw = draw};

const Kind Wave_Strip{.name = "Wave_Strip", .create = [](Game& g, Instance&) {
                          for (int wave = 1; wave <= shown; wave++)
                              put(g, Wave_Panel, {0, (wave - 1) * height, 64, height}, wave);
                      }};
