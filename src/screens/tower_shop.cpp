#include "screens/tower_shop.h"

#include "career/texts.h"
#include "core/kinds.h"
#include "core/stock.h"
#include "core/towers.h"
#include "screens/kinds.h"
#include "screens/run_places.h"
#include "screens/views.h"
#include "screens/widgets.h"
#include "towers/offers.h"
#include "towers/tower.h"
#include "tracks/track.h"

namespace {

constexpr int first_agent = 101, last_agent = 105;
constexpr double put_back_width = 70;

bool is_agent(double choice) { return choice >= first_agent; }
const FamilyRow& family_of(double choice) { return row(static_cast<Family>(choice)); }

const Kind& ground_for(double choice) {
    if (is_agent(choice)) return ground_of_agent(choice) == &Path ? Path : Block;
    return family_of(choice).on_water() ? Water_Place : Block;
}

std::vector<double> choices(const Game& g) {
    std::vector<double> all;
    for (const FamilyRow& family : families)
        if (const Kind* tower = kind_named(family.tower); tower && find_row<TowerRow>(*tower))
            all.push_back(static_cast<double>(family.family));
    for (int agent = first_agent; agent <= last_agent; agent++)
        if (agent_kind(agent) && g.career.agents[agent] >= 1) all.push_back(agent);
    return all;
}

constexpr const char* reasons[] = {
    "", "refused_money", "refused_stock", "refused_shut", "refused_limit", "refused_ground"};

// --- placing

void put_back(Game& g, Instance&) {
    g.towerselect = g.towerplace = 0;
    clear_tiles(g);
}

const Instance* tile_below_pointer(const Game& g) {
    if (g.towerselect == 0) return nullptr;
    for (const Instance& tile : g.all(ground_for(g.towerselect)))
        if (distance_to_box(g.pointer, tile) == 0) return &tile;
    return nullptr;
}

// Choosing deselects every tower. Who presses one after that has changed his mind.
void wait_for_a_tile(Game& g, Instance& placing) {
    if (tower_panel(g).tower) put_back(g, placing);
    if (g.towerselect == 0) g.destroy(placing);
}

void draw_placing(const Game& g, const Instance&, Canvas& canvas) {
    if (ground_of_agent(g.towerselect) == &Path)
        for (const Instance& piece : g.all(Path)) canvas.disc({piece.x, piece.y}, 6, {0xffffff, 0.7});
    const Instance* tile = tile_below_pointer(g);
    if (!tile) return;
    const Kind& kind = *kind_of_choice(g.towerselect);
    if (const Armament* arms = find_row<Armament>(kind); arms && arms->range > 0)
        draw_reach(canvas, middle_of_tile(*tile), arms->range);
    draw_portrait(canvas, *kind.sprite, middle_of_tile(*tile), 52, 0.8);
}

const Kind Placing{.name = "Placing",
                   .depth = -60,
                   .step = wait_for_a_tile,
                   .keys = {{Key::escape, put_back}},
                   .draw = draw_placing};

void choose(Game& g, Instance& card) {
    const bool again = g.towerselect == card.count;
    put_back(g, card);
    scr_towernot(g);
    if (again) return;
    if (refusal(g, card.count) != Refusal::none) return g.sound("Refused");
    g.towerselect = card.count;
    if (is_agent(card.count) && !ground_of_agent(card.count)) {
        put_from_stock(g, {});
        return;
    }
    g.towerplace = 1;
    if (const Kind& ground = ground_for(card.count); &ground != &Path)
        for (Instance& tile : g.all(ground)) tile.sprite = &Tile_Open_Spr;
    if (g.count(Placing) == 0) g.create(Placing, 0, 0);
}

// The finger that has chosen may also drag its choice to a tile.
void drop(Game& g, Instance& card) {
    const Instance* tile = pressed(card) ? tile_below_pointer(g) : nullptr;
    card.active = 0;
    if (tile) tile->species->press(g, *g.find(tile->id));
}

const Kind Put_Back_Button{
    .name = "Put_Back_Button",
    .parent = &Button,
    .depth = places::on_the_wall,
    .step = [](Game& g, Instance& it) { it.visible = g.towerselect > 0; },
    .tap = put_back,
    .draw = [](const Game&, const Instance& it,
               Canvas& canvas) { draw_button(canvas, it, Plate::berry, {&Cross_Icon}); }};

// --- the cards

Label price_or_stock(const Game& g, double choice) {
    if (is_agent(choice)) return {.words = "×" + grouped(g.career.agents[static_cast<int>(choice)])};
    return {&Coin_Icon, grouped(family_of(choice).price)};
}

void draw_for_sale(const Game& g, const Instance& card, Canvas& canvas) {
    const Refusal why = refusal(g, card.count);
    const bool chosen = g.towerselect == card.count, refused = why != Refusal::none;
    auto picture = [&](const Box& box) {
        draw_portrait(canvas, *kind_of_choice(card.count)->sprite, middle(box), shorter_side(box),
                      refused ? 0.5 : 1);
        if (why == Refusal::shut || why == Refusal::limit)
            draw_icon(canvas, Lock_Icon, middle(box), 0.6 * shorter_side(box));
    };
    draw_card(canvas, card,
              {.plate = chosen    ? Plate::leaf
                        : refused ? Plate::stone
                                  : Plate::honey,
               .picture = picture,
               .name = text(g, key_of_choice(card.count)),
               .tag = price_or_stock(g, card.count),
               .too_dear = why == Refusal::money,
               .chosen = chosen});
}

void furnish(Game& g, Instance&) {
    const std::vector<double> all = choices(g);
    const Grid grid =
        roomiest(shrunk(places::shop, 6), static_cast<int>(all.size()), all.size() <= 12 ? 4 : 1);
    for (int n = 0; const double choice : all) put(g, Shop_Card, grid.cell(n++), choice);
    Box desk = places::desk;
    put(g, Put_Back_Button, cut_right(desk, put_back_width));
}

}  // namespace

const Kind Shop_Card{.name = "Shop_Card",
                     .parent = &Button,
                     .depth = places::on_the_wall,
                     .tap = choose,
                     .any_release = drop,
                     .enter = nothing,  // so that it knows when it is pointed at
                     .draw = draw_for_sale};

const Kind Tower_Shop{.name = "Tower_Shop",
                      .parent = &Widget,
                      .depth = places::wall_depth,
                      .create = furnish,
                      .draw = [](const Game&, const Instance&,
                                 Canvas& canvas) { draw_plate(canvas, Plate::wall, places::shop); },
                      .covers = true};

Refusal refusal(const Game& g, double choice) {
    const int number = static_cast<int>(choice);
    if (is_agent(choice)) return g.career.agents[number] < 1 ? Refusal::stock : Refusal::none;
    if (g.lock[number] < 1) return Refusal::shut;
    if (g.lock[number] < 2 && g.towerlimit < 1) return Refusal::limit;
    if (g.count(ground_for(choice)) == 0) return Refusal::ground;
    return g.money < family_of(choice).price ? Refusal::money : Refusal::none;
}

const Kind* kind_of_choice(double choice) {
    return is_agent(choice) ? agent_kind(choice) : kind_named(family_of(choice).tower);
}

std::string key_of_choice(double choice) {
    return is_agent(choice) ? "agent_" + std::to_string(static_cast<int>(choice))
                            : std::string("tower_") + family_of(choice).text;
}

double choice_shown(const Game& g) {
    if (g.towerselect > 0) return g.towerselect;
    for (const Instance& card : g.all(Shop_Card))
        if (card.hovered) return card.count;
    return 0;
}

void draw_choice(const Game& g, double choice, const Box& box, Canvas& canvas) {
    constexpr std::uint32_t refusing = 0xb8282a;
    const std::string key = key_of_choice(choice);
    const Refusal why = g.towerselect > 0 ? Refusal::none : refusal(g, choice);
    Box rest = shrunk(box, 0, 1);
    if (g.towerselect > 0) cut_right(rest, put_back_width, 5);
    draw_plate(canvas, Plate::paper, rest);
    rest = shrunk(rest, 8, 6);
    draw_portrait(canvas, *kind_of_choice(choice)->sprite, middle(cut_left(rest, 76, 8)), 76);
    Box heading = cut_top(rest, 42);
    const Box price = cut_right(heading, 110);
    if (why != Refusal::none)
        write_in(canvas, text(g, reasons[static_cast<int>(why)]), cut_right(heading, 200),
                 on_paper(Letters::small, Align::right, refusing));
    write_in(canvas, text(g, key), heading, on_paper(Letters::large));
    draw_label(canvas, price_or_stock(g, choice), shrunk(price, 4), on_paper(Letters::large, Align::right));
    write_in(canvas, text(g, key + "_desc"), rest, on_paper(Letters::medium, Align::left, bark));
}
