// What the selected tower can become: a card for each offer, and the way to its special path.
#include "career/shop.h"
#include "career/texts.h"
#include "career/upgrade_texts.h"
#include "screens/kinds.h"
#include "screens/senses.h"
#include "screens/tower_board.h"
#include "screens/widgets.h"
#include "towers/tower.h"

#include <optional>

namespace {

constexpr int most_deals = 3;

// A card numbered beyond the offers gets nullopt, tested before which(card) serves as an index.
// The deal is returned as a copy because the vector it comes from ends with this call.
std::optional<Deal> deal_on(const Game& g, const Instance& card) {
    const std::vector<Deal> deals = tower_panel(g).deals;
    if (card.count >= deals.size()) return std::nullopt;
    return deals[which(card)];
}

// Money equal to the price is enough. buy and draw_deal share this test, so the colour of a card
// and its answer to a tap agree.
bool to_be_had(const Game& g, const Deal& deal) { return deal.open && g.money >= deal.price; }

// With two offers, cards 0 and 1 take the two columns of board_places.paths and card 2 hides; a
// lone offer takes board_places.next. A hidden card skips the layout, so no grid of zero columns
// is made.
void lay_card(Game& g, Instance& card) {
    const auto deals = static_cast<int>(tower_panel(g).deals.size());
    card.visible = which(card) < deals && shows_tower(g);
    if (card.visible)
        fill(card, deals == 1 ? board_places.next : Grid{board_places.paths, deals, 1, 2}.cell(which(card)));
}

// A refusal leaves card.target alone, so follow_purchase has nothing to do. The tower is noted by
// its id, since it is looked up again later and may be gone by then.
void buy(Game& g, Instance& card) {
    const std::optional<Deal> deal = deal_on(g, card);
    if (!deal || !to_be_had(g, *deal)) return g.sound("Refused");
    request(g, *deal);
    card.target = selected_tower(g)->id;
    put_lid_on(g, *g.first(Tower_Board));  // a second press would buy the next tier, or set it off
}

// A purchase ends the selection. The board takes the tower up again, so that its next tier is one press away.
void follow_purchase(Game& g, Instance& card) {
    // The exchange empties the target, so one purchase is followed up once. Nothing is picked up
    // if another tower is selected or the shop has a choice in hand by now. lay_card comes last
    // because the selection it reads may just have changed.
    Instance* tower = g.find(std::exchange(card.target, nobody));
    if (tower && !selected_tower(g) && g.towerselect == 0) pick_up_again(g, *tower);
    lay_card(g, card);
}

struct CardPlaces {
    Box picture, name, price, what;
    Letters letters;
};

// The price stands beside the name if that leaves room for it, else under the picture.
CardPlaces alone_on(Box face, double name_width, double price_width) {
    // Room for the coin before the price. In a name row 300 wide, a name of 200 and a price of 50
    // need 286 and share the row; a name of 230 needs 316, so the price goes below.
    constexpr double coin = 36;
    CardPlaces it{};
    it.letters = Letters::medium;
    it.picture = cut_left(face, 76, 2);
    it.name = cut_top(face, 29);
    const bool beside = name_width + coin + price_width <= it.name.width;
    it.price = beside ? shrunk(cut_right(it.name, coin + price_width), 2) : cut_bottom(it.picture, 22);
    it.what = face;
    return it;
}

// The name row is cut first and so spans the card. If it is 140 wide, a name of 90 and a price of
// 30 need 126 with the gap and fit; a name of 110 needs 146, so the price goes under the picture,
// whose column is then 47 wide instead of 39.
CardPlaces crowded_on(Box face, double name_width, double price_width) {
    constexpr double gap = 6;
    CardPlaces it{};
    it.letters = Letters::small;
    it.name = shrunk(cut_top(face, 18), 3, 0);
    const bool beside = name_width + gap + price_width <= it.name.width;
    it.picture = cut_left(face, beside ? 39 : 47);
    it.price = beside ? cut_right(it.name, price_width + 1) : cut_bottom(it.picture, 15);
    it.what = face;
    return it;
}

// Four lines would be too many for it: then the picture is smaller.
void make_room_for(const std::string& words, CardPlaces& at, Canvas& canvas) {
    // Words may measure up to 8 higher than their box before the picture gives way: in a box 50
    // high, 58 passes and 59 does not. The words then begin 16 further left and keep their right
    // edge.
    constexpr double more = 16, leading = 8;
    const Writing writing{.letters = at.letters, .wrap = at.what.width - 6};
    if (canvas.text_size(words, writing).y <= at.what.height + leading) return;
    at.picture.width -= more;
    at.what = {at.what.x - more, at.what.y, at.what.width + more, at.what.height};
}

void draw_deal(const Game& g, const Instance& card, Canvas& canvas) {
    const std::optional<Deal> deal = deal_on(g, card);
    if (!deal) return;
    const Box face = draw_face(canvas, card,
                               !to_be_had(g, *deal) ? Plate::stone
                               : deal->special      ? Plate::sky
                                                    : Plate::leaf);
    // The same condition as in lay_card, so that the layout suits the box the card was given.
    const bool alone = tower_panel(g).deals.size() == 1;
    const std::string key = upgrade_key(deal->family, deal->side, deal->tier, deal->special);
    const std::string price = grouped(deal->price);
    auto width_of = [&](std::string_view words, Letters letters) {
        return canvas.text_size(words, on_wood(letters)).x;
    };
    const std::string& words = text(g, key + "_desc");
    const double name_width = width_of(text(g, key), Letters::small);  // long ones are written small
    CardPlaces at = alone ? alone_on(face, name_width, width_of(price, Letters::medium))
                          : crowded_on(face, name_width, width_of(price, Letters::small));
    if (!alone) make_room_for(words, at, canvas);
    draw_portrait(canvas, *deal->into->sprite, middle(at.picture), shorter_side(at.picture) - (alone ? 6 : 2),
                  deal->open ? 1 : 0.5);
    if (!deal->open) draw_icon(canvas, Lock_Icon, middle(at.picture), 0.6 * shorter_side(at.picture));
    // Marks just what the upgrade adds: a sense the tower has already is left out.
    const Senses gained = senses_of(*deal->into).without(senses_of(*selected_tower(g)->kind));
    draw_senses(canvas, gained, {at.picture.x + 7, at.picture.y + 9}, {0, 16}, alone ? 20 : 16);
    write_in(canvas, text(g, key), at.name, on_wood(at.letters));
    // The colour of the price speaks of money alone. A locked card that could be paid for has a
    // gold price on a stone plate.
    draw_label(
        canvas, {alone ? &Coin_Icon : nullptr, price}, at.price,
        on_wood(at.letters, alone ? Align::right : Align::centre, g.money >= deal->price ? gold : blush));
    canvas.box(at.what, {cream, 0.9}, 8);
    write_in(canvas, words, shrunk(at.what, alone ? 7 : 3, alone ? 3 : 0), on_paper(at.letters));
}

// --- the special path

// The same as choosing the family in the shop and pressing the tower. Pressing it once more disarms it.
void arm(Game& g, Instance&) {
    // Read before towerselect is written, so armed still tells how things stood at the press. The
    // family has to be in towerselect before the tower is picked up again, or the press would
    // count as a plain selection.
    const TowerPanel panel = tower_panel(g);
    if (!panel.tower) return;
    if (!panel.armed) g.towerselect = tier_of(*panel.tower).place.number();
    pick_up_again(g, *g.find(panel.tower->id));
}

void draw_special(const Game& g, const Instance& it, Canvas& canvas) {
    const bool armed = tower_panel(g).armed;
    Box face = draw_face(canvas, it, armed ? Plate::leaf : Plate::honey, armed);
    const Box word = cut_bottom(face, 12);
    draw_icon_in(canvas, Star_Icon, shrunk(face, -2));
    write_in(canvas, text(g, "special_short"), shrunk(word, -2, 0), on_wood(Letters::small, Align::centre));
}

const Kind Special_Button{
    .name = "Special_Button",
    .parent = &Button,
    .depth = places::on_the_wall,
    .step = [](Game& g, Instance& it) { it.visible = shows_tower(g) && tower_panel(g).can_arm; },
    .tap = arm,
    .draw = draw_special};

}  // namespace

const Kind Deal_Card{.name = "Deal_Card",
                     .parent = &Button,
                     .depth = places::on_the_wall,
                     .step = lay_card,
                     .end_step = follow_purchase,
                     .tap = buy,
                     .draw = draw_deal};

// The cards are made once and reused for whichever tower is selected. The box given here is
// provisional, as lay_card sets the real one in the step.
void put_deals(Game& g) {
    for (int n = 0; n < most_deals; n++) put(g, Deal_Card, board_places.next, n);
    put(g, Special_Button, board_places.special);
}

std::string why_locked(const Game& g, const Deal& deal) {
    return text(g, deal.special ? "locked_special" : "locked_tier",
                {grouped(deal.tier),
                 grouped(deal.special ? special_price(deal.price) : unlock_price(g.career, deal.price))});
}
