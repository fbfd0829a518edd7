#include "screens/tower_shop.h"

#include "career/texts.h"
#include "core/kinds.h"
#include "core/towers.h"
#include "screens/kinds.h"
#include "screens/widgets.h"
#include "towers/tower.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr Box board{866, 2, 156, 476};
constexpr int first_agent = 101, last_agent = 105;

bool is_agent(double choice) { return choice >= first_agent; }
const FamilyRow& family_of(double choice) { return row(static_cast<Family>(choice)); }

std::vector<double> choices(const Game& g) {
    std::vector<double> all;
    for (const FamilyRow& family : families)
        if (const Kind* tower = kind_named(family.tower); tower && tower->tower)
            all.push_back(static_cast<double>(family.family));
    for (int agent = first_agent; agent <= last_agent; agent++)
        if (agent_kind(agent) && g.career.agents[agent] >= 1) all.push_back(agent);
    return all;
}

// --- placing

const Kind& ground_for(double choice) {
    return !is_agent(choice) && family_of(choice).on_water() ? Water_Place : Block;
}

void light_tiles(Game& g) {
    for (Instance& tile : g.all(ground_for(g.towerselect))) tile.sprite = &Tile_Open_Spr;
}

const Instance* tile_below_pointer(const Game& g) {
    if (g.towerselect == 0) return nullptr;
    for (const Instance& tile : g.all(ground_for(g.towerselect)))
        if (distance_to_box(g.pointer, tile) == 0) return &tile;
    return nullptr;
}

// A choice can also be dragged from the shop to its tile.
void drop(Game& g, Instance&) {
    if (const Instance* tile = tile_below_pointer(g)) tile->species->press(g, *g.find(tile->id));
}

void draw_placing(const Game& g, const Instance&, Canvas& canvas) {
    const Kind* kind = kind_of_choice(g.towerselect);
    const Instance* tile = tile_below_pointer(g);
    if (!kind || !tile) return;
    const Point at{tile->x + 16, tile->y + 16};
    if (kind->tower && kind->tower->range <= 500) {
        canvas.disc(at, kind->tower->range, {0xffffff, 0.18});
        canvas.ring(at, kind->tower->range, {0xffffff, 0.75}, 2);
    }
    draw_icon(canvas, *kind->sprite, at, kind->sprite->width, kind->sprite->frames - 1, 0.75);
}

const Kind Placing{.name = "Placing",
                   .depth = -60,
                   .step =
                       [](Game& g, Instance& it) {
                           if (g.towerselect == 0) g.destroy(it);
                       },
                   .any_release = drop,
                   .keys = {{Key::escape, [](Game& g, Instance&) { put_back(g); }}},
                   .draw = draw_placing};

void choose(Game& g, Instance& card) {
    if (g.towerselect == card.count) return put_back(g);
    scr_towernot(g);  // the board tells about the choice, or why it is refused
    if (refusal(g, card.count) != Refusal::none) return g.sound("Refused");
    g.towerselect = card.count;
    g.towerplace = 1;
    light_tiles(g);
    if (g.count(Placing) == 0) g.create(Placing, 0, 0);
}

// --- the cards

void draw_card(const Game& g, const Instance& card, Canvas& canvas) {
    const Refusal why = refusal(g, card.count);
    const bool chosen = g.towerselect == card.count, refused = why != Refusal::none;
    Box box = box_of(canvas, card);
    draw_button_plate(canvas,
                      chosen    ? Plate::leaf
                      : refused ? Plate::stone
                                : Plate::honey,
                      box, pressed(card) || chosen);
    if (pressed(card) || chosen) box.y += 3;
    const bool small = box.height < 60;  // then the price lies over its feet
    const double size = small ? box.height - 3 : std::min(box.width - 4, box.height - 16);
    draw_portrait(canvas, *kind_of_choice(card.count)->sprite,
                  {middle(box).x, box.y + (small ? 19 : size / 2 + 1)}, size, refused ? 0.5 : 1);
    const std::string below =
        is_agent(card.count) ? std::string("x").append(grouped(g.career.agents[static_cast<int>(card.count)]))
                             : grouped(price_of_choice(card.count));
    canvas.text(below, {middle(box).x, box.y + box.height - 25},
                price_tag(Letters::small, why != Refusal::money));
}

}  // namespace

const Kind Shop_Card{
    .name = "Shop_Card", .parent = &Button, .tap = choose, .enter = nothing, .draw = draw_card};

namespace {

void lay_out(Game& g, Instance&) {
    const std::vector<double> all = choices(g);
    const int columns = all.size() <= 12 ? 2 : 3;
    const int rows = (static_cast<int>(all.size()) + columns - 1) / columns;
    const double width = (board.width - 12) / columns, height = std::min(76.0, (board.height - 12) / rows);
    for (int n = 0; n < static_cast<int>(all.size()); n++)
        put(g, Shop_Card,
            {board.x + 7 + n % columns * width, board.y + 7 + n / columns * height, width - 2, height - 2},
            all[n])
            .depth = -201;
}

}  // namespace

const Kind Tower_Shop{.name = "Tower_Shop",
                      .parent = &Widget,
                      .depth = -200,
                      .create =
                          [](Game& g, Instance& it) {
                              fill(it, board);
                              lay_out(g, it);
                          },
                      .draw = [](const Game&, const Instance& it,
                                 Canvas& canvas) { draw_plate(canvas, Plate::board, box_of(canvas, it)); },
                      .covers = true};

const Kind* kind_of_choice(double choice) {
    return is_agent(choice) ? agent_kind(choice) : kind_named(family_of(choice).tower);
}
double price_of_choice(double choice) { return is_agent(choice) ? 0 : family_of(choice).price; }
std::string key_of_choice(double choice) {
    return is_agent(choice) ? "agent_" + std::to_string(static_cast<int>(choice))
                            : std::string("tower_") + family_of(choice).text;
}

Refusal refusal(const Game& g, double choice) {
    const int number = static_cast<int>(choice);
    if (is_agent(choice)) return g.career.agents[number] < 1 ? Refusal::stock : Refusal::none;
    if (g.lock[number] < 1) return Refusal::shut;
    if (g.lock[number] < 2 && g.towerlimit < 1) return Refusal::limit;
    if (g.count(ground_for(choice)) == 0) return Refusal::ground;
    return g.money < price_of_choice(choice) ? Refusal::money : Refusal::none;
}

double choice_shown(const Game& g) {
    if (g.towerselect > 0 || g.tower != 0) return g.towerselect;
    for (const Instance& card : g.all(Shop_Card))
        if (card.hovered) return card.count;
    return 0;
}

void put_back(Game& g) {
    g.towerselect = g.towerplace = 0;
    clear_tiles(g);
}
