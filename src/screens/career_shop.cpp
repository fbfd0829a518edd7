// The shelves of the career's shop. A press on a ware tells what it is; only the button below that buys it.
#include "career/texts.h"
#include "core/goodies.h"
#include "enemies/layers.h"
#include "screens/career_pages.h"
#include "screens/tower_shop.h"
#include "screens/widgets.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

struct ShopPlaces {
    Box counter, buy;
};
// The counter comes off the right of the page and the button off the counter's bottom. The same
// counter_width is left free by shop_shelf, with 10 more between them, so shelf and counter do not
// overlap.
constexpr ShopPlaces at = [] {
    Box page = career_page, counter = cut_right(page, counter_width);
    const Box buy = cut_bottom(counter, 72, 8);
    return ShopPlaces{counter, buy};
}();

// The wares keep their order while the screen stands, so that a number names one.
std::vector<Ware>& listed(const Game& g) { return own<std::vector<Ware>>(*g.first(Page_Board)); }
// An instance carries the place of its ware in the list as its count. That holds only once
// put_wares has filled the list.
const Ware& ware_of(const Game& g, const Instance& it) { return listed(g)[which(it)]; }

// Gives places in the whole list of wares, not the wares' own numbers. If only the first and the
// fourth are wanted, the answer is 0 and 3.
std::vector<int> numbers_of(const Game& g, const std::function<bool(const Ware&)>& wanted) {
    std::vector<int> numbers;
    for (int n = 0; const Ware& ware : wares(g.career)) {
        if (wanted(ware)) numbers.push_back(n);
        n++;
    }
    return numbers;
}

// Only for a ware with a tower behind it, so callers ask for the sort first.
const Place& place_of(const Ware& ware) { return tier_of(*ware.tower).place; }

// The amount is separate from the ware so that the same label serves for the price and for what is
// left after it.
Label in_its_currency(const Ware& ware, double amount) {
    return {ware.QV > 0 ? &QV_Icon : &Monkeymoney_Icon, grouped(amount)};
}
// Asks the same question as in_its_currency, so that number and icon belong together: any price in
// QV wins over one in monkeymoney.
double price_of(const Ware& ware) { return ware.QV > 0 ? ware.QV : ware.monkeymoney; }

bool is_worn(const Game& g, const Ware& ware) {
    return ware.sort == Ware::goodie && g.career.uses(ware.number);
}

// A hat is shown on a monkey, a face on a flonk.
void draw_picture(const Ware& ware, const Box& box, double alpha, Canvas& canvas) {
    // Goodies up to number 5 are hats and those up to 10 are faces. The hats are dealt with first,
    // so the later test for a face needs no lower limit.
    constexpr int last_hat = 5, last_face = 10;
    constexpr double blue = 2;
    constexpr double armed_to_the_teeth = 0.8;  // the high tiers reach furthest beyond their size
    // The fading applies only to these; goodies are drawn at full strength below.
    if (ware.sort != Ware::goodie)
        return draw_portrait(canvas, *ware.picture, middle(box), armed_to_the_teeth * shorter_side(box),
                             alpha);
    if (ware.number <= last_hat) {
        // Monkey first, hat second, both at the same middle and size, so that the hat lies on top
        // and lands on the head.
        for (const Sprite* part : {kind_of_choice(static_cast<double>(Family::DM))->sprite, ware.picture})
            draw_portrait(canvas, *part, middle(box), shorter_side(box));
        return;
    }
    if (ware.number == goodie::storm)
        return draw_portrait(canvas, *ware.picture, middle(box), 0.85 * shorter_side(box));
    // A margin of a twelfth of the height: a box 120 high loses 10 on each side.
    const Box without_horns = shrunk(box, box.height / 12);
    if (ware.number <= last_face) draw_icon_in(canvas, *layer_row(blue)->sprite, without_horns);
    draw_icon_in(canvas, *ware.picture, without_horns);
}

// --- the counter, on which one of them lies

void draw_what_is_left(const Game& g, const Ware& ware, const Box& box, Canvas& canvas) {
    // The purse is chosen by the same test as the price. With 500 in it and a price of 800 the
    // result is -300, shown as 300 under "you_lack"; exactly enough shows 0 under "you_keep".
    const double left = (ware.QV > 0 ? g.career.QV : g.career.monkeymoney) - price_of(ware);
    canvas.box(box, {bark, 0.15}, 8);
    Box rest = shrunk(box, 8, 2);
    draw_label(canvas, in_its_currency(ware, std::fabs(left)), cut_right(rest, 110),
               on_paper(Letters::medium, Align::right));
    write_in(canvas, text(g, left < 0 ? "you_lack" : "you_keep"), rest, on_paper(Letters::small));
}

// nullptr: there is nothing to tell.
const char* terms_of(const Career& career, const Ware& ware) {
    if (ware.sort == Ware::agent) return "serves_one_run";
    // A tier counts as reduced when it costs less monkeymoney than the usual unlock price for its
    // tier. The sort is tested first because only then is the tower looked at.
    const bool reduced = ware.sort == Ware::tier && ware.monkeymoney > 0 &&
                         ware.monkeymoney < unlock_price(tier_of(*ware.tower).price);
    return reduced && may_buy(career, ware) != Answer::owned ? "first_tiers_cost_less" : nullptr;
}

// Picture and name are cut from the top, the money and the terms from the bottom. The description
// comes last and fills what they leave, so it has more room when one of them is missing.
void draw_counter(const Game& g, const Instance& it, Canvas& canvas) {
    const Ware ware = ware_of(g, it);
    draw_plate(canvas, Plate::paper, box_of(canvas, it));
    Box rest = shrunk(box_of(canvas, it), 12, 10);
    const Box picture = cut_top(rest, 160, 4);
    draw_icon_in(canvas, Rays_Icon, shrunk(picture, -6));
    draw_picture(ware, shrunk(picture, 10), 1, canvas);
    write_in(canvas, text(g, ware.key), cut_top(rest, 36), on_paper(Letters::large, Align::centre));
    // For a ware already owned there is no price left to set against the purse.
    if (may_buy(g.career, ware) != Answer::owned) draw_what_is_left(g, ware, cut_bottom(rest, 32), canvas);
    if (const char* terms = terms_of(g.career, ware))
        write_in(canvas, text(g, terms), cut_bottom(rest, 22), on_paper(Letters::small, Align::centre));
    write_in(canvas, text(g, ware.key + "_desc"), rest, on_paper(Letters::medium, Align::centre, bark));
}

// Its count is the choice itself: the number of the ware on the counter. The frame around a card
// and the buy button both read it from here.
const Kind Ware_Detail{.name = "Ware_Detail", .parent = &Widget, .draw = draw_counter};

// Hands out a copy, which stays whole when pay replaces the list.
Ware on_the_counter(const Game& g) { return ware_of(g, *g.first(Ware_Detail)); }

void pay(Game& g, Instance& button) {
    put_lid_on(g, button);  // a double press neither buys twice nor takes the new hat off
    const Ware ware = on_the_counter(g);
    // For an owned goodie the button is a switch, so the press must end here before anything is
    // bought.
    if (ware.sort == Ware::goodie && may_buy(g.career, ware) == Answer::owned)
        return switch_goodie(g, ware.number);
    // buy does the buying and also tells whether it went through, so it is called exactly once,
    // even for a ware that cannot be had.
    g.sound(buy(g, ware) ? "Bought" : "Refused");
    // Cards and counter keep their numbers, so the new list has to match the old one place for
    // place.
    listed(g) = wares(g.career);  // at the prices of now
}

void draw_buy(const Game& g, const Instance& it, Canvas& canvas) {
    const Ware ware = on_the_counter(g);
    const Answer answer = may_buy(g.career, ware);
    if (answer == Answer::tier_before)
        return draw_button(canvas, it, Plate::stone, {&Lock_Icon, text(g, "first_the_tier_before")});
    // Has to stand before the plain test for owned, which would show a tick where the switch
    // belongs.
    if (answer == Answer::owned && ware.sort == Ware::goodie) {
        draw_switch(canvas, it, {&Gift_Icon, text(g, "in_use")}, is_worn(g, ware));
        return;
    }
    if (answer == Answer::owned)
        return draw_button(canvas, it, Plate::stone, {&Tick_Icon, text(g, "owned")}, Letters::large);
    // Locked and owned wares have returned by now, so what is not a yes is a refusal, shown on
    // stone with the price in blush.
    const bool affordable = answer == Answer::yes;
    Box face = shrunk(draw_face(canvas, it, affordable ? Plate::leaf : Plate::stone), 18, 8);
    draw_label(canvas, in_its_currency(ware, price_of(ware)), cut_right(face, 150),
               on_wood(Letters::large, Align::right, affordable ? cream : blush));
    write_in(canvas, text(g, "buy"), face, on_wood(Letters::large));
}

const Kind Buy_Button{.name = "Buy_Button", .parent = &Button, .tap = pay, .draw = draw_buy};

// --- the shelves

Label tag_of(const Game& g, const Ware& ware, Answer answer) {
    // A locked ware shows its price too, as only owned ones lose it.
    if (answer != Answer::owned) return in_its_currency(ware, price_of(ware));
    if (is_worn(g, ware)) return {&Switch_Icon, text(g, "switched_on"), 1};
    if (ware.sort == Ware::goodie) return {&Switch_Icon, text(g, "switched_off")};
    return {&Tick_Icon, text(g, "owned")};
}

// In the corner: which tier it is, or how many of them are in stock.
std::string corner_of(const Game& g, const Ware& ware) {
    // The sort is tested before place_of, which needs a tower. An agent shows its stock even when
    // that is "×0"; other wares leave the corner empty.
    if (ware.sort == Ware::tier) return grouped(place_of(ware).tier);
    return ware.sort == Ware::agent ? "×" + grouped(g.career.agents[ware.number]) : "";
}

void draw_ware(const Game& g, const Instance& card, Canvas& canvas) {
    const Ware ware = ware_of(g, card);
    const Answer answer = may_buy(g.career, ware);
    // Compares numbers, not instances: a card is chosen when it carries the same one as the
    // counter.
    const bool locked = answer == Answer::tier_before, chosen = g.first(Ware_Detail)->count == card.count;
    auto picture = [&](const Box& box) {
        draw_picture(ware, box, locked ? 0.55 : 1, canvas);
        if (locked) draw_icon(canvas, Lock_Icon, middle(box), 44);
    };
    // Leaf for owned, honey for what can be bought now, stone for the rest. Only a lack of money
    // marks the price as too dear; a tier that waits for the one before it does not.
    draw_card(canvas, card,
              {.plate = answer == Answer::owned ? Plate::leaf
                        : answer == Answer::yes ? Plate::honey
                                                : Plate::stone,
               .picture = picture,
               .name = text(g, ware.key),
               .tag = tag_of(g, ware, answer),
               .corner = corner_of(g, ware),
               .too_dear = answer == Answer::monkeymoney || answer == Answer::QV});
    if (chosen) canvas.frame(shrunk(box_of(canvas, card), -3), {0xffffff}, 4, 16);
}

// A tap only moves the number over to the counter; nothing is created or destroyed, and the next
// drawing shows the rest.
const Kind Ware_Card{.name = "Ware_Card",
                     .parent = &Button,
                     .tap = [](Game& g, Instance& card) { g.first(Ware_Detail)->count = card.count; },
                     .draw = draw_ware};

// The first that he can buy lies on the counter, or else the first that is still to be had.
void put_wares(Game& g, const Instance& shop, const std::vector<int>& numbers, const Grid& shelf) {
    // The list is filled before any card refers to it, and the assignment gives back the stored
    // list itself, so this is no second copy.
    const std::vector<Ware>& all = listed(g) = wares(g.career);
    // Two numbers run here: n is the place on the shelf, number the place in the list of wares.
    for (int n = 0; const int number : numbers) put_on_page(g, shop, Ware_Card, shelf.cell(n++), number);
    const auto answer = [&](int n) { return may_buy(g.career, all[n]); };
    // With numbers 4, 5, 6 answering owned, too dear and yes, 6 is chosen. Without that yes it
    // would be 5, the first not owned, and if all three were owned, 4.
    auto wanted = std::ranges::find(numbers, Answer::yes, answer);
    if (wanted == numbers.end())
        wanted = std::ranges::find_if(numbers, [&](int n) { return answer(n) != Answer::owned; });
    // Falls back on the first number, so the numbers must not be empty.
    put_on_page(g, shop, Ware_Detail, at.counter, wanted == numbers.end() ? numbers.front() : *wanted);
    put_on_page(g, shop, Buy_Button, at.buy);
}

}  // namespace

// The order of the two tests matters, as place_of follows the tower that a ware of another sort
// may not have.
bool is_tier_of(const Ware& it, Family family) {
    return it.sort == Ware::tier && place_of(it).family == family;
}

// Tier 4 above tier 5, a path beside the other.
void show_tiers(Game& g, const Instance& shop, Family family, const Box& shelf) {
    std::vector<int> numbers = numbers_of(g, [&](const Ware& it) { return is_tier_of(it, family); });
    // The shop's own list is filled only later, in put_wares, so the tiers are looked up in a
    // fresh one of the same order.
    const std::vector<Ware> all = wares(g.career);
    // A stable sort keeps the paths in their order within a tier. A list of A4, A5, B4, B5 becomes
    // A4, B4, A5, B5, which puts each path into one column of the two rows.
    std::ranges::stable_sort(numbers, {}, [&](int n) { return place_of(all[n]).tier; });
    // Must come before the grid and put_wares: with no tiers there would be no columns and nothing
    // for the counter.
    if (numbers.empty()) return;
    // Two rows, so half as many columns as tiers: 6 of them stand in 3 columns.
    put_wares(g, shop, numbers, {shelf, static_cast<int>(numbers.size()) / 2, 2});
}

void show_wares(Game& g, const Instance& shop, decltype(Ware::sort) sort) {
    const std::vector<int> numbers = numbers_of(g, [&](const Ware& it) { return it.sort == sort; });
    // The grid is chosen from the number of wares, so the cards change their size with it.
    put_wares(g, shop, numbers, roomiest(shop_shelf, static_cast<int>(numbers.size()), 6));
}
