// The board below the field. It tells about what is chosen: a tower to be placed, or one that stands there
// and what it can become.
#include "career/texts.h"
#include "career/upgrade_texts.h"
#include "core/kinds.h"
#include "core/targeting.h"
#include "screens/kinds.h"
#include "screens/tower_shop.h"
#include "screens/widgets.h"
#include "towers/offers.h"
#include "towers/tower.h"

namespace {

constexpr Box board{134, 482, 712, 92};
constexpr double first_card = 266, all_cards = 578;  // where the cards begin, and their width together

// --- what a tower can become

Box card_box(std::size_t number, std::size_t cards) {
    const double width = cards == 1 ? 380 : all_cards / cards;
    return {first_card + number * width, board.y + 4, width - 4, board.height - 8};
}

void lay_card(Game& g, Instance& card) {
    const std::size_t cards = tower_panel(g).deals.size(), number = static_cast<std::size_t>(card.count);
    card.visible = number < cards && g.towerselect == 0;
    if (card.visible) fill(card, card_box(number, cards));
}

void buy(Game& g, Instance& card) {
    const TowerPanel panel = tower_panel(g);
    const std::size_t number = static_cast<std::size_t>(card.count);
    if (number >= panel.deals.size()) return;
    const Deal& deal = panel.deals[number];
    if (!deal.open || g.money < deal.price) return g.sound("Refused");
    request(g, deal);
}

void draw_deal(const Game& g, const Instance& card, Canvas& canvas) {
    const TowerPanel panel = tower_panel(g);
    if (static_cast<std::size_t>(card.count) >= panel.deals.size()) return;
    const Deal& deal = panel.deals[static_cast<std::size_t>(card.count)];
    const Box box = box_of(canvas, card);
    const bool dear = g.money < deal.price;
    draw_button_plate(canvas,
                      !deal.open || dear ? Plate::stone
                      : deal.special     ? Plate::sky
                                         : Plate::leaf,
                      box, pressed(card));
    const double left = 56, top = box.y + 4 + (pressed(card) ? 3 : 0);
    draw_portrait(canvas, *deal.into, {box.x + left / 2 + 1, top + 26}, 50, deal.open ? 1 : 0.4);
    if (!deal.open) draw_icon(canvas, Lock_Icon, {box.x + left / 2 + 1, top + 26}, 32);
    Writing price = on_wood(Letters::small, Align::centre);
    if (dear) price.colour = {0xffb3a0};
    write_in(canvas, grouped(deal.price), {box.x + 3, top + 53, left - 3, 20}, price);

    const std::string key = upgrade_key(deal.family, deal.side, deal.tier, deal.special);
    const double width = box.width - left - 6;
    Writing name = on_wood(Letters::small), what{.letters = Letters::small, .colour = {ink}, .wrap = width};
    canvas.text(text(g, key), {box.x + left, top}, name);
    canvas.text(deal.open ? text(g, key + "_desc") : text(g, "locked_tier"), {box.x + left, top + 18}, what);
}

const Kind Deal_Card{
    .name = "Deal_Card", .parent = &Button, .depth = -202, .step = lay_card, .tap = buy, .draw = draw_deal};

// --- what a tower can be told

bool shows_tower(const Game& g) { return g.towerselect == 0 && tower_panel(g).tower; }

Instance* selected(Game& g) {
    const Instance* tower = tower_panel(g).tower;
    return tower ? g.find(tower->id) : nullptr;
}

void next_aim(Game& g, Instance&) {
    if (Instance* tower = selected(g))
        tower->targeting_mode = tower->targeting_mode >= targeting::weak ? 0 : tower->targeting_mode + 1;
}

const Kind Aim_Button{
    .name = "Aim_Button",
    .parent = &Button,
    .depth = -202,
    .step = [](Game& g, Instance& it) { it.visible = shows_tower(g); },
    .tap = next_aim,
    .draw =
        [](const Game& g, const Instance& it, Canvas& canvas) {
            const Instance* tower = tower_panel(g).tower;
            if (!tower) return;
            const std::string mode = "aim_" + std::to_string(static_cast<int>(tower->targeting_mode));
            draw_button(canvas, it, {.plate = Plate::sky, .words = text(g, mode), .letters = Letters::small});
        }};

// The same as choosing the family in the shop and pressing the tower.
void arm(Game& g, Instance&) {
    const TowerPanel panel = tower_panel(g);
    Instance* tower = selected(g);
    if (!tower) return;
    if (!panel.armed) g.towerselect = static_cast<double>(tower->kind->tower->place.family);
    select_tower(g, *tower);
}

const Kind Special_Button{
    .name = "Special_Button",
    .parent = &Button,
    .depth = -203,
    .step = [](Game& g, Instance& it) { it.visible = shows_tower(g) && tower_panel(g).can_arm; },
    .tap = arm,
    .draw =
        [](const Game& g, const Instance& it, Canvas& canvas) {
            draw_button(canvas, it,
                        {.plate = tower_panel(g).armed ? Plate::leaf : Plate::sky, .icon = &Star_Icon});
        }};

void use_ability(Game& g, Instance&) {
    if (Instance* tower = selected(g)) abilities::use(g, *tower);
}

void draw_ability(const Game& g, const Instance& it, Canvas& canvas) {
    const TowerPanel panel = tower_panel(g);
    const Box box = box_of(canvas, it);
    draw_button(canvas, it,
                {.plate = panel.ready ? Plate::honey : Plate::stone,
                 .icon = &Bolt_Icon,
                 .words = text(g, panel.ready ? "ability_ready" : "ability_charging"),
                 .letters = Letters::large});
    if (panel.ready || panel.needed <= 0) return;
    const Box bar{box.x + 14, box.y + box.height - 22, box.width - 28, 8};
    canvas.box(bar, {ink, 0.5}, 4);
    canvas.box({bar.x, bar.y, bar.width * std::min(1.0, panel.charge / panel.needed), bar.height}, {gold}, 4);
}

const Kind Ability_Button{
    .name = "Ability_Button",
    .parent = &Button,
    .depth = -202,
    .step = [](Game& g, Instance& it) { it.visible = shows_tower(g) && tower_panel(g).has_ability; },
    .tap = use_ability,
    .draw = draw_ability};

// --- the board itself

void draw_tower_to_place(const Game& g, double choice, Canvas& canvas) {
    const std::string key = key_of_choice(choice);
    const Refusal why = g.towerselect > 0 ? Refusal::none : refusal(g, choice);
    draw_portrait(canvas, *kind_of_choice(choice), {board.x + 52, board.y + 45}, 76);
    canvas.text(text(g, key), {board.x + 104, board.y + 8}, on_wood(Letters::large));
    Writing line = on_wood(Letters::medium);
    line.wrap = 500;
    if (why != Refusal::none) line.colour = {0xffb3a0};
    constexpr const char* reasons[] = {"", "refused_money", "refused_stock", "refused_shut", "refused_limit"};
    canvas.text(why == Refusal::none ? text(g, key + "_desc") : text(g, reasons[static_cast<int>(why)]),
                {board.x + 104, board.y + 44}, line);
}

void draw_board(const Game& g, const Instance& it, Canvas& canvas) {
    draw_plate(canvas, Plate::board, box_of(canvas, it));
    if (const double choice = choice_shown(g)) return draw_tower_to_place(g, choice, canvas);
    const Instance* tower = tower_panel(g).tower;
    if (!tower) return;
    const Place& place = tower->kind->tower->place;
    draw_portrait(canvas, *tower->kind, {board.x + 27, board.y + 24}, 46);
    const std::string key = place.tier == 0
                                ? key_of_choice(static_cast<double>(place.family))
                                : upgrade_key(place.family, static_cast<Side>(place.way), place.tier);
    write_in(canvas, text(g, key), {board.x + 52, board.y + 4, 78, 42}, on_wood(Letters::small));
}

void show_if_wanted(Game& g, Instance& it) { it.visible = choice_shown(g) > 0 || tower_panel(g).tower; }

void furnish(Game& g, Instance& it) {
    fill(it, board);
    show_if_wanted(g, it);
    for (int n = 0; n < 3; n++) put(g, Deal_Card, card_box(n, 3), n);
    put(g, Aim_Button, {board.x + 6, board.y + 48, 78, 40});
    put(g, Special_Button, {800, 486, 42, 84});
    put(g, Ability_Button, {652, board.y + 6, 190, 80});
}

}  // namespace

const Kind Tower_Board{.name = "Tower_Board",
                       .parent = &Widget,
                       .depth = -200,
                       .create = furnish,
                       .step = show_if_wanted,
                       .draw = draw_board,
                       .covers = true};
