// The towers of a career: every family with how far it has come, and the page on which its tiers are sold.
#include "career/texts.h"
#include "screens/career_pages.h"
#include "screens/rooms.h"
#include "screens/tower_shop.h"
#include "screens/track_facts.h"

#include <algorithm>

namespace {

constexpr int special_tiers_for_sale = 2;

// The family is the number a widget was put with, so cards, headings, signs and room buttons must
// all be given it as their count.
Family family_of(const Instance& it) { return static_cast<Family>(which(it)); }
const std::string& name_of(const Game& g, const Instance& it) { return text(g, key_of_choice(it.count)); }
bool has_special(const Game& g, Family family) { return g.career.opens_special(family, first_special_tier); }

// Draws nothing where the choice has no tower.
void draw_first_tower(Canvas& canvas, const Instance& it, const Box& box) {
    if (const Kind* tower = kind_of_choice(it.count))
        draw_portrait(canvas, *tower->sprite, middle(box), shorter_side(box));
}

// --- one family

constexpr double heading_height = 50;

void draw_heading(const Game& g, const Instance& it, Canvas& canvas) {
    Box rest = box_of(canvas, it);
    draw_plate(canvas, Plate::slot, rest);
    draw_first_tower(canvas, it, cut_left(rest, 64));
    write_in(canvas, name_of(g, it), rest, on_wood(Letters::large));
}

const Kind Family_Heading{.name = "Family_Heading", .parent = &Widget, .draw = draw_heading};

// `value` holds the id of the shop that the button stands on, which must still live when it is
// tapped.
const Kind All_Families_Button =
    button("All_Families_Button", {.text = "all_towers", .icon = &Back_Icon, .plate = Plate::sky},
           [](Game& g, Instance& it) { show_families(g, *g.find(it.value)); });

// It stands where the special tiers will.
void draw_special_sign(const Game& g, const Instance& it, Canvas& canvas) {
    // Followed without a test: show_family puts the sign and the button to the room only for
    // families that have one.
    const Outing& room = *room_of(family_of(it));
    draw_plate(canvas, Plate::paper, box_of(canvas, it));
    Box rest = shrunk(box_of(canvas, it), 8, 10);
    write_in(canvas, text(g, "special_path"), cut_top(rest, 48), on_paper(Letters::medium, Align::centre));
    const Track& there = track(static_cast<int>(room.choice.track));
    // The height follows from the width, so that the picture keeps the proportions of the field.
    const Box picture = cut_top(rest, rest.width * field.height / field.width, 10);
    draw_framed(canvas, there, shrunk(picture, 2));
    draw_icon(canvas, Lock_Icon, middle(picture), 48);
    write_in(canvas, text(g, "special_is_won_in", {text(g, room.text), title_of(g, there)}), rest,
             on_paper(Letters::small, Align::centre, bark));
}

const Kind Special_Sign{.name = "Special_Sign", .parent = &Widget, .draw = draw_special_sign};

const Kind To_Room_Button = button("To_Room_Button", {.text = "go_there", .icon = &Tower_Room_Icon},
                                   [](Game& g, Instance& it) { show_outing(g, *room_of(family_of(it))); });

// Empties the shop's page but for its board. Objects stand in the lists of their whole lineage, so
// asking for Widget reaches buttons and cards too. Destroying within the loop is possible because
// the lists are shortened only when the frame ends.
void clear_page(Game& g, const Instance& shop) {
    for (Instance& it : g.all(Widget))
        if (it.value == shop.id && !g.is(it, Page_Board)) g.destroy(it);
}

void show_family(Game& g, Instance& card) {
    const Instance& shop = *g.find(card.value);
    // The tapped card is itself cleared away below, so its family and number are read first.
    const Family family = family_of(card);
    const double number = card.count;
    clear_page(g, shop);
    Box shelf = shop_shelf, heading = cut_top(shelf, heading_height, 8);
    put_on_page(g, shop, All_Families_Button, cut_left(heading, 166, 6));
    put_on_page(g, shop, Family_Heading, heading, number);
    // While the special path is closed and there is a room to win it in, a column at the right is
    // cut off for the sign and its button. Otherwise the tiers get the whole shelf.
    if (!has_special(g, family) && room_of(family)) {
        Box sign = cut_right(shelf, 166, 6);
        put_on_page(g, shop, To_Room_Button, cut_bottom(sign, 56, 6), number);
        put_on_page(g, shop, Special_Sign, sign, number);
    }
    show_tiers(g, shop, family, shelf);
    // clear_page has spared the board, so there is one to find.
    put_lid_on(g, *g.first(Page_Board));
}

// --- all of them

struct Standing {  // of a family, while its card is shown: nothing is bought meanwhile
    Progress opened;
    bool affordable = false;
};

void draw_family(const Game& g, const Instance& card, Canvas& canvas) {
    const Family family = family_of(card);
    // Worked out once, when show_families puts the card, so that drawing need not go through all
    // wares in every frame.
    const auto& [opened, affordable] = own<Standing>(card);
    Box rest = shrunk(draw_face(canvas, card, opened.done == opened.of ? Plate::honey : Plate::card), 2, 1);
    Box foot = cut_bottom(rest, 22, 2);
    draw_icon_in(canvas, Star_Icon, cut_right(foot, 24, 2), 0, has_special(g, family) ? 1 : 0.2);
    draw_progress(canvas, foot, opened, sap);
    const Box picture = cut_left(rest, 45);
    draw_first_tower(canvas, card, picture);
    if (affordable) draw_icon(canvas, Up_Icon, {picture.x + 8, picture.y + 10}, 24);
    write_in(canvas, name_of(g, card), rest, on_paper(Letters::small, Align::centre));
}

const Kind Family_Card{.name = "Family_Card", .parent = &Button, .tap = show_family, .draw = draw_family};

}  // namespace

// The special tiers count before they are for sale.
Progress tiers_opened(const Career& career, Family family, const std::vector<Ware>& all) {
    // With 8 tiers of the family in `all`, 3 of them owned, a closed special path gives 3 of 10.
    // Once it is open nothing is added here, and its tiers count only as far as they are in `all`.
    Progress found{0, career.opens_special(family, first_special_tier) ? 0. : special_tiers_for_sale};
    for (const Ware& ware : all)
        if (is_tier_of(ware, family)) found += {may_buy(career, ware) == Answer::owned ? 1. : 0., 1};
    return found;
}

// Also the way back from a single family, hence the clearing first. On a page just opened it finds
// only the board, which stays.
void show_families(Game& g, const Instance& shop) {
    clear_page(g, shop);
    const Grid grid{career_page, 6, 4};
    // Fetched once and shared by all cards, since each family picks its own tiers out of the same
    // list.
    const std::vector<Ware> all = wares(g.career);
    // Six by four makes 24 cells, filled in the order of `families`, so that table must not
    // outgrow them.
    for (int n = 0; const FamilyRow& it : families) {
        Instance& card = put_on_page(g, shop, Family_Card, grid.cell(n++), static_cast<double>(it.family));
        own<Standing>(card) = {
            tiers_opened(g.career, it.family, all), std::ranges::any_of(all, [&](const Ware& ware) {
                // One tier that can be bought now is enough for the mark on the card; owned ones
                // give another answer and do not count.
                return is_tier_of(ware, it.family) && may_buy(g.career, ware) == Answer::yes;
            })};
    }
    put_lid_on(g, *g.first(Page_Board));
}
