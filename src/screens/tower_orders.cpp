// What the selected tower can be told: whom to aim at, to use its ability, to leave.
#include "career/texts.h"
#include "core/kinds.h"
#include "core/marks.h"
#include "core/selling.h"
#include "core/targeting.h"
#include "screens/question.h"
#include "screens/tower_board.h"
#include "screens/tower_shop.h"
#include "screens/widgets.h"
#include "towers/tower.h"

namespace {

// The panel hands out a tower that cannot be changed, so it is looked up again by its id for
// orders that change it. Callers get null when no tower is selected.
Instance* selected(Game& g) {
    const Instance* tower = tower_panel(g).tower;
    return tower ? g.find(tower->id) : nullptr;
}

// --- whom it aims at

constexpr int modes = static_cast<int>(targeting::weak) + 1;
// Stands on the desk and overlaps its upper edge by 1: with a desk beginning at 480, the menu
// would reach from 393 to 481.
constexpr Box aim_menu{places::strip.width, places::desk.y - 87, 440, 88};

// Modes are kept as doubles. Without the cast, mode 2 would ask for "aim_2.000000" instead of
// "aim_2".
const std::string& mode_name(const Game& g, double mode) {
    return text(g, "aim_" + std::to_string(static_cast<int>(mode)));
}

void draw_mode(const Game& g, const Instance& it, Canvas& canvas) {
    const Instance* tower = tower_panel(g).tower;
    const bool chosen = tower && tower->targeting_mode == it.count;
    Box face = draw_face(canvas, it, chosen ? Plate::leaf : Plate::sky, chosen);
    write_in(canvas, mode_name(g, it.count), cut_bottom(face, 18), on_wood(Letters::small, Align::centre));
    draw_icon_in(canvas, Aim_Icon, face, it.count);
}

// It answers the press itself: with the tap that follows, its menu has already gone.
const Kind Aim_Choice{.name = "Aim_Choice",
                      .parent = &Button,
                      .press =
                          [](Game& g, Instance& it) {
                              g.sound("Button");
                              if (Instance* tower = selected(g)) tower->targeting_mode = it.count;
                          },
                      .draw = draw_mode};

// The cell number is also the mode number, and Aim_Choice stores its count as the tower's mode
// unchanged. The modes therefore have to run from 0 to weak without a gap.
void put_modes(Game& g, Instance& menu) {
    fill(menu, aim_menu);
    const Grid row{shrunk(aim_menu, 7), modes, 1, 3};
    for (int mode = 0; mode < modes; mode++) put_on(g, menu, Aim_Choice, row.cell(mode), mode);
}

// Closes in two ways: on any press, through end_now, and in its step once the desk no longer tells
// about a tower. Its lower depth puts it in front of the buttons on the desk.
const Kind Aim_Menu{
    .name = "Aim_Menu",
    .parent = &Panel,
    .depth = places::on_the_wall - 10,
    .create = put_modes,
    .step =
        [](Game& g, Instance& menu) {
            if (!shows_tower(g)) g.destroy(menu);
        },
    .press = take_double_press,
    .any_press = end_now,
    .draw = [](const Game&, const Instance&, Canvas& canvas) { draw_plate(canvas, Plate::board, aim_menu); }};

// A menu that opens does not hear this press; one that is open does, and closes.
void open_modes(Game& g, Instance&) {
    g.sound("Button");
    g.ignore_double_press();
    // Keeps a press on the button from laying a second menu over an open one.
    if (g.count(Aim_Menu) == 0) g.create(Aim_Menu, 0, 0);
}

void draw_aim(const Game& g, const Instance& it, Canvas& canvas) {
    const Instance* tower = tower_panel(g).tower;
    if (!tower) return;
    const Box face = draw_face(canvas, it, Plate::sky, g.count(Aim_Menu) > 0);
    draw_label(canvas, {&Sights_Icon, mode_name(g, tower->targeting_mode)}, shrunk(face, 0, 4),
               on_wood(Letters::medium, Align::centre));
}

const Kind Aim_Button{
    .name = "Aim_Button",
    .parent = &Button,
    .depth = places::on_the_wall,
    .step = [](Game& g, Instance& it) { it.visible = shows_tower(g) && tower_panel(g).aims; },
    .press = open_modes,
    .draw = draw_aim};

// --- its ability

void use_ability(Game& g, Instance&) {
    // Past this line a selected tower is taken for granted, so ready may be set just for a tower
    // that selected can find.
    if (!tower_panel(g).ready) return g.sound("Refused");
    abilities::use(g, *selected(g));
}

// A ready ability gets the plain button and returns early. Otherwise a Dart_Bombardment owned by
// the tower, or active at 1, counts as at work and shows a full bar; in any other case the bar
// shows the charge. The bombardment is asked about first because it has words of its own, even if
// the tower is active too.
void draw_ability(const Game& g, const Instance& it, Canvas& canvas) {
    const TowerPanel panel = tower_panel(g);
    if (!panel.tower) return;
    if (panel.ready)
        return draw_button(canvas, it, Plate::honey, {&Bolt_Icon, text(g, "ability_ready")}, Letters::large);
    const bool aims = owned_by(g, *panel.tower, Dart_Bombardment);
    const bool at_work = aims || panel.tower->active == 1;
    Box face = shrunk(draw_face(canvas, it, at_work ? Plate::sky : Plate::stone), 10, 6);
    draw_icon_in(canvas, Bolt_Icon, cut_left(face, face.height, 4), 0, at_work ? 1 : 0.6);
    draw_bar(canvas, shrunk(cut_bottom(face, 24), 0, 2), at_work ? 1 : charged(*panel.tower), gold);
    write_in(canvas,
             text(g, aims      ? "aim_here"
                     : at_work ? "ability_at_work"
                               : "ability_charging"),
             face, on_wood(Letters::medium));
}

const Kind Ability_Button{
    .name = "Ability_Button",
    .parent = &Button,
    .depth = places::on_the_wall,
    .step = [](Game& g, Instance& it) { it.visible = shows_tower(g) && tower_panel(g).has_ability; },
    .tap = use_ability,
    .draw = draw_ability};

// --- selling

const Sprite Sell_Tower_butt_spr{"Sell_Tower_butt_spr"};

// Starts from false and turns true if at least one selectable tower is for sale while the shop
// shows no choice. Without the reset, a button once shown would stay.
void show_if_for_sale(Game& g, Instance& button) {
    button.visible = false;
    for (const Instance& it : g.all(Selectable)) button.visible |= is_for_sale(it) && choice_shown(g) == 0;
}

// put_orders creates this button at a point, not in a box, so the box is built around that centre.
// The visibility is settled here too, as the end step that keeps it up to date has not run yet.
void fit_sell_button(Game& g, Instance& button) {
    fill(button, box_around({button.x, button.y}, board_places.sell.width, board_places.sell.height));
    show_if_for_sale(g, button);
}

constexpr Question really_sell{"really_sell", "sell", &Coin_Icon, sell_selected};

// Upgrades, most of a dear family's first price, and a tower that nobody can buy do not come back.
bool is_a_loss(const Instance& tower) {
    // At a sellvalue of 300, a first price of 700 is a loss and one of 600 is not, since exactly
    // double still passes. sellvalue is no property of the tower handed in, so the answer holds
    // for the selected tower only.
    const Place& place = tier_of(tower).place;
    return place.tier > 0 || place.line > 0 || row(place.family).price > 2 * sellvalue;
}

// Asks first if the sale would be a loss. Otherwise, and also when the panel has no tower, the tap
// goes straight to sell_selected, the same function that the question carries.
void sell(Game& g, Instance& button) {
    const Instance* tower = tower_panel(g).tower;
    if (tower && is_for_sale(*tower) && is_a_loss(*tower))
        ask(g, really_sell, grouped(sellvalue));
    else
        sell_selected(g, button);
}

void draw_sale(const Game& g, const Instance& it, Canvas& canvas) {
    const Grid lines{draw_face(canvas, it, Plate::berry), 1, 2, 0};
    const Writing writing = on_wood(Letters::small, Align::centre);
    write_in(canvas, text(g, "sell"), lines.cell(0), writing);
    draw_label(canvas, {&Sell_Tower_butt_spr, grouped(sellvalue)}, lines.cell(1), writing);
}

}  // namespace

const Kind sell_tower_butt{.name = "sell_tower_butt",
                           .parent = &Button,
                           .depth = places::on_the_wall,
                           .create = fit_sell_button,
                           .end_step = show_if_for_sale,
                           .tap = sell,
                           .draw = draw_sale};

void put_orders(Game& g) {
    put(g, Aim_Button, board_places.aim);
    // The same box that a lone offer gets in lay_card, so the two would cover each other if a
    // tower had both at once.
    put(g, Ability_Button, board_places.next);
    g.create(sell_tower_butt, middle(board_places.sell).x, middle(board_places.sell).y);
}
