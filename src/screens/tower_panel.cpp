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
// Leaves 132 at the left of the board for the small portrait, the name and the aim button, and 4
// at the right.
constexpr Box offers{266, 485, 576, 87};  // the part of it that the cards and the ability share
constexpr double special_width = 48, ability_width = 200;

// The buttons stand at the right end, so the room shrinks from that side: 576 becomes 528 beside
// the special button, or 376 beside the ability.
Box room_for_cards(const TowerPanel& panel) {
    Box room = offers;
    if (panel.can_arm) room.width -= special_width;
    if (panel.has_ability) room.width -= ability_width;
    return room;
}

// --- what a tower can become

void lay_card(Game& g, Instance& card) {
    // Three offers in the full 576 get 192 each: card 1 begins at 266 + 192 = 458 and is 188 wide,
    // the last 4 being the gap to its neighbour. Returning early for a hidden card also keeps the
    // division away from an empty list.
    const TowerPanel panel = tower_panel(g);
    card.visible = card.count < panel.deals.size() && g.towerselect == 0;
    if (!card.visible) return;
    const Box room = room_for_cards(panel);
    const double width = room.width / panel.deals.size();
    fill(card, {room.x + card.count * width, room.y, width - 4, room.height});
}

// The pointer leads into the panel that was passed in, so the caller has to keep that panel in a
// variable for as long as it uses the deal. Null means that this card has no offer.
const Deal* deal_on(const TowerPanel& panel, const Instance& card) {
    return card.count < panel.deals.size() ? &panel.deals[static_cast<std::size_t>(card.count)] : nullptr;
}

// Repeats the conditions by which draw_deal chooses the stone plate, so a card that looks dull
// also refuses. The two have to be changed together.
void buy(Game& g, Instance& card) {
    const TowerPanel panel = tower_panel(g);
    const Deal* deal = deal_on(panel, card);
    if (!deal || !deal->open || g.money < deal->price) return g.sound("Refused");
    request(g, *deal);
}

// Measured from the card's own corner, not from the screen's; describe adds the position of the
// card.
struct CardLayout {  // places within a card
    double picture_size;
    Point picture;
    Box price, name, what;
    Letters title, letters;
};
// A card that has the board for itself writes larger.
CardLayout layout_of(const Box& card, bool alone) {
    // A lone card in the full room is 572 wide: the name runs from 84 to 470, and the price from
    // 472 to 566.
    if (alone)
        return {.picture_size = 74,
                .picture = {42, 41},
                .price = {card.width - 100, 20, 94, 42},
                .name = {84, 0, card.width - 186, 36},
                .what = {84, 34, card.width - 186, 46},
                .title = Letters::large,
                .letters = Letters::medium};
    // On a card 188 wide, the name runs from 8 to 184 and the words from 55 to 183. The price sits
    // right under the picture, which ends at 64.
    return {.picture_size = 42,
            .picture = {27, 43},
            .price = {3, 63, 50, 18},
            .name = {8, 3, card.width - 12, 19},
            .what = {55, 21, card.width - 60, 62},
            .title = Letters::small,
            .letters = Letters::small};
}

// Expects the card's box as it is drawn now, already lowered if pressed, so that picture and words
// move together. A locked deal keeps its name and price, but its description gives way to the text
// about the lock.
void describe(const Game& g, const Deal& deal, const Box& card, const CardLayout& places, Canvas& canvas) {
    auto in_card = [&](const Box& place) {
        return Box{card.x + place.x, card.y + place.y, place.width, place.height};
    };
    const Point picture{card.x + places.picture.x, card.y + places.picture.y};
    draw_portrait(canvas, *deal.into->sprite, picture, places.picture_size, deal.open ? 1 : 0.4);
    if (!deal.open) draw_icon(canvas, Lock_Icon, picture, 36);
    // Coloured by money alone, so a locked deal that could be paid for still shows an affordable
    // price.
    write_in(canvas, grouped(deal.price), in_card(places.price),
             price_tag(places.title, g.money >= deal.price));
    const std::string key = upgrade_key(deal.family, deal.side, deal.tier, deal.special);
    write_in(canvas, text(g, key), in_card(places.name), on_wood(places.title));
    write_from_top(canvas, text(g, deal.open ? key + "_desc" : "locked_tier"), in_card(places.what),
                   on_paper(places.letters));
}

void draw_deal(const Game& g, const Instance& card, Canvas& canvas) {
    const TowerPanel panel = tower_panel(g);
    const Deal* deal = deal_on(panel, card);
    if (!deal) return;
    Box box = box_of(canvas, card);
    const bool to_be_had = deal->open && g.money >= deal->price;
    const Plate plate = !to_be_had ? Plate::stone : deal->special ? Plate::sky : Plate::leaf;
    draw_button_plate(canvas, plate, box, pressed(card));
    // Moved after the plate is drawn, because the plate is told of the press itself and would
    // otherwise be shifted by this as well.
    if (pressed(card)) box.y += 3;
    describe(g, *deal, box, layout_of(box, panel.deals.size() == 1), canvas);
}

const Kind Deal_Card{
    .name = "Deal_Card", .parent = &Button, .depth = -202, .step = lay_card, .tap = buy, .draw = draw_deal};

// --- what a tower can be told

bool shows_tower(const Game& g) { return g.towerselect == 0 && tower_panel(g).tower; }

Instance* selected(Game& g) {
    const Instance* tower = tower_panel(g).tower;
    return tower ? g.find(tower->id) : nullptr;
}

// Steps through the modes and goes from weak back to 0, so weak has to remain the last of them. A
// value beyond it returns to 0 too.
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
    // The panel is read before towerselect changes, so armed describes the state at the press. The
    // family has to be set before select_tower is called, as it would be after a choice in the
    // shop.
    const TowerPanel panel = tower_panel(g);
    Instance* tower = selected(g);
    if (!tower) return;
    if (!panel.armed) g.towerselect = static_cast<double>(tower->kind->tower->place.family);
    select_tower(g, *tower);
}

// One step in front of the cards and the ability button.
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

// Does not look at ready: a press during charging is passed on to abilities::use as well.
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
    // Keeps the division below from a needed of zero, and leaves a ready button without a bar.
    if (panel.ready || panel.needed <= 0) return;
    const Box bar{box.x + 14, box.y + box.height - 22, box.width - 28, 8};
    canvas.box(bar, {ink, 0.5}, 4);
    // On the usual button, 196 wide, the bar is 168 long, so a charge of 15 out of 60 fills 42 of
    // it. The limit of 1 keeps a surplus charge inside the bar.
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
    // A tower already in hand is not asked about, so its description shows even if another could
    // not be bought now. For a choice that is merely shown, the reason against it replaces the
    // description.
    const Refusal why = g.towerselect > 0 ? Refusal::none : refusal(g, choice);
    draw_portrait(canvas, *kind_of_choice(choice)->sprite, {board.x + 52, board.y + 45}, 76);
    canvas.text(text(g, key), {board.x + 104, board.y + 8}, on_wood(Letters::large));
    Writing line = on_wood(Letters::medium);
    // The line begins at 238 and may reach 738, which ends it 30 before the button that puts the
    // tower back.
    line.wrap = 500;
    if (why != Refusal::none) line.colour = {blush};
    // Indexed by the value of Refusal, so the order here has to follow that type, and a new reason
    // there needs an entry here, or the lookup would run past the end.
    constexpr const char* reasons[] = {
        "", "refused_money", "refused_stock", "refused_shut", "refused_limit", "refused_ground"};
    canvas.text(why == Refusal::none ? text(g, key + "_desc") : text(g, reasons[static_cast<int>(why)]),
                {board.x + 104, board.y + 44}, line);
}

// An unimproved tower shares its key with the shop. The special way names no side, so the side
// comes from the family's row; for the other ways the cast relies on Way and Side numbering them
// alike.
std::string key_of(const Place& place) {
    if (place.tier == 0) return key_of_choice(static_cast<double>(place.family));
    const bool special = place.way == Way::special;
    return upgrade_key(place.family, special ? row(place.family).special : static_cast<Side>(place.way),
                       place.tier, special);
}

// Needs a selected tower and does not test for one; draw_board calls it after that test. The
// description appears just when there are no offers, since the cards would lie on the same room.
void draw_selected(const Game& g, Canvas& canvas) {
    const TowerPanel panel = tower_panel(g);
    const std::string key = key_of(panel.tower->kind->tower->place);
    draw_portrait(canvas, *panel.tower->kind->sprite, {board.x + 25, board.y + 25}, 46);
    write_in(canvas, text(g, key), {board.x + 46, board.y + 4, 86, 42}, on_wood(Letters::small));
    if (panel.deals.empty())
        write_in(canvas, text(g, key + "_desc"), shrunk(room_for_cards(panel), 8), on_wood(Letters::medium));
}

// A choice from the shop comes before a selected tower, in the same order that hides the cards and
// orders while something is in hand.
void draw_board(const Game& g, const Instance& it, Canvas& canvas) {
    draw_plate(canvas, Plate::board, box_of(canvas, it));
    if (const double choice = choice_shown(g))
        draw_tower_to_place(g, choice, canvas);
    else if (tower_panel(g).tower)
        draw_selected(g, canvas);
}

const Kind Put_Back_Button{
    .name = "Put_Back_Button",
    .parent = &Button,
    .depth = -203,
    .step = [](Game& g, Instance& it) { it.visible = g.towerselect > 0; },
    .tap = [](Game& g, Instance&) { put_back(g); },
    .draw = [](const Game&, const Instance& it,
               Canvas& canvas) { draw_button(canvas, it, {.plate = Plate::berry, .icon = &Cross_Icon}); }};

// On the field a ring marks the tower that the board tells about.
const Kind Selection_Ring{
    .name = "Selection_Ring", .depth = 50, .draw = [](const Game& g, const Instance&, Canvas& canvas) {
        const Instance* tower = tower_panel(g).tower;
        if (!tower) return;
        const Point at = canvas.place(*tower);
        canvas.disc(at, 27, {gold, 0.35});
        canvas.ring(at, 27, {gold}, 3);
        // A reach of 500 still gets its circle; above that none is drawn.
        if (tower->range <= 500) canvas.ring(at, tower->range, {cream, 0.7}, 2);
    }};

// Run at creation and in each step, so the board is right from its first moment and disappears
// once there is nothing to tell about.
void show_if_wanted(Game& g, Instance& it) { it.visible = choice_shown(g) > 0 || tower_panel(g).tower; }

// Makes the whole set once. The parts are never removed here: each shows or hides by its own step,
// and the cards get their share of the room from lay_card. The ring can be created at 0, 0 because
// it takes its place from the tower when it draws.
void furnish(Game& g, Instance& it) {
    fill(it, board);
    show_if_wanted(g, it);
    for (int n = 0; n < 3; n++) put(g, Deal_Card, offers, n);
    put(g, Aim_Button, {board.x + 6, board.y + 48, 78, 40});
    put(g, Special_Button,
        {offers.x + offers.width - special_width, offers.y, special_width - 4, offers.height});
    put(g, Ability_Button,
        {offers.x + offers.width - ability_width, offers.y, ability_width - 4, offers.height});
    put(g, Put_Back_Button, {board.x + board.width - 78, board.y + 14, 64, 64});
    g.create(Selection_Ring, 0, 0);
}

}  // namespace

// Lies behind its cards and buttons, whose depths are -202 and -203. Creating the board is enough
// to bring them along, through furnish.
const Kind Tower_Board{.name = "Tower_Board",
                       .parent = &Widget,
                       .depth = -200,
                       .create = furnish,
                       .step = show_if_wanted,
                       .draw = draw_board,
                       .covers = true};
