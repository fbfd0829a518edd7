#include "screens/flonk_cards.h"

#include "career/texts.h"
#include "core/kinds.h"
#include "core/look.h"
#include "enemies/layers.h"
#include "enemies/wrappers.h"
#include "modes/standard_waves.h"
#include "screens/widgets.h"
#include "spawner/spawner.h"

#include <algorithm>

namespace {

constexpr double card_width = 460, card_height = 128;
constexpr double card_time = 8;  // seconds, at whatever speed the game runs
constexpr double picture_width = 124, guest_width = 96, guest_height = 70;

const Sprite& look_of(double layer, double type) {
    if (!is_blimp(layer)) return *layer_row(layer)->sprite;
    return type == variant::shielded ? *shielded_blimp_look(layer) : *kind_sent(layer, type)->sprite;
}

void draw_newcomer(const Game& g, const Instance& it, Canvas& canvas) {
    const Card* shown = card_of(static_cast<int>(it.count));
    if (!shown) return;
    const Card& card = *shown;
    const Box box = box_of(canvas, it), paper = shrunk(box, 10);
    draw_plate(canvas, Plate::board, box);
    draw_plate(canvas, Plate::paper, paper);
    draw_guest(canvas, card.layer, card.type,
               box_around({paper.x + picture_width / 2, middle(paper).y}, guest_width, guest_height));
    const double left = paper.x + picture_width, width = paper.width - picture_width - 10;
    write_in(canvas, text(g, card.text), {left, paper.y + 6, width, 36}, on_paper(Letters::large));
    write_in(canvas, text(g, std::string(card.text) + "_desc"),
             {left, paper.y + 42, width, paper.height - 50}, on_paper(Letters::medium));
}

void show(Game& g, Instance& card) {
    card.xscale = card_width;
    card.yscale = card_height;
    g.set(card, 0, card_time * g.room_speed);
}

}  // namespace

void draw_guest(Canvas& canvas, double layer, double type, const Box& box) {
    const Sprite& look = look_of(layer, type);
    const double scale = std::min(box.width / look.width, box.height / look.height);
    canvas.sprite(look, middle(box), {.frame = is_blimp(layer) ? 0 : type, .xscale = scale, .yscale = scale});
}

void draw_guest(Canvas& canvas, const Group& group, const Box& box) {
    if (!group.kind) return draw_guest(canvas, group.layer, group.type, box);
    if (group.kind->sprite) draw_icon_in(canvas, *group.kind->sprite, box);
}

// `count` is the wave whose card it shows.
const Kind Flonks_Indicator{.name = "Flonks_Indicator",
                            .parent = &Widget,
                            .depth = -298,
                            .create = show,
                            .alarm = {end_now},
                            .any_press = end_now,
                            .draw = draw_newcomer};
