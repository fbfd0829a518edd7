/*
 * Sells towers and agents beside the field: one table of wares becomes cards on pages, and a tap
 * on a card refuses, starts placing the choice or sends it off at once. furnish puts out the cards
 * of all pages together, and turn_to shows one page by hiding the rest, with the open page kept in
 * the shop's Shelf. The choice itself lives in g.towerselect, which the cards, the put-back button
 * and the description read afresh. Cards, tabs and description all ask refusal whether something
 * can be had, so they agree with each other.
 */
#include "screens/tower_shop.h"

#include "career/texts.h"
#include "core/kinds.h"
#include "core/stock.h"
#include "core/towers.h"
#include "screens/kinds.h"
#include "screens/placing.h"
#include "screens/run_places.h"
#include "screens/senses.h"
#include "screens/widgets.h"

#include <algorithm>

namespace {

// --- what it has

enum Page { throwers, machines, marvels, agents };

// The template takes a Family or a Line alike and keeps only its number. The two must not share a
// number, since ware_of and is_agent tell them apart by that number alone.
struct Ware {
    template <class Numbered>
    constexpr Ware(Page page, Numbered it, std::uint32_t colour)
        : page(page), choice(static_cast<int>(it)), colour(colour) {}

    Page page;
    double choice;
    std::uint32_t colour;  // behind its picture: no two on a page are alike
};
// clang-format off
constexpr Ware wares[] = {
    {throwers, Family::DM,  0xffc857}, {throwers, Family::TS,  0xff9eb5},
    {throwers, Family::BM,  0x7fe0c8}, {throwers, Family::SnM, 0xc3cf7a},
    {throwers, Family::NM,  0xa9a4f0}, {throwers, Family::BC,  0xff9a66},
    {throwers, Family::GG,  0xc9f06a}, {throwers, Family::IM,  0x8fd8ff},

    {machines, Family::MS,  0x6fb7f0}, {machines, Family::MB,  0x7fe0d8},
    {machines, Family::MA,  0xffd98a}, {machines, Family::HP,  0xb4e07a},
    {machines, Family::ML,  0xff9a7a}, {machines, Family::DG,  0xc8b0f5},
    {machines, Family::SF,  0xffa8cf}, {machines, Family::BCh, 0xc9d3dc},

    {marvels,  Family::ME,  0xffb066}, {marvels,  Family::CT,  0x86d4ff},
    {marvels,  Family::MAl, 0x9be8a8}, {marvels,  Family::MAp, 0xcfa8f5},
    {marvels,  Family::BT,  0xffe873}, {marvels,  Family::MV,  0xd9c29a},
    {marvels,  Family::PM,  0xff9ed8}, {marvels,  Family::SuM, 0xff8a80},

    {agents, Line::squirrels,  0xffc48a}, {agents, Line::bushes, 0xe6b0f0},
    {agents, Line::sprinklers, 0x8fd8ff}, {agents, Line::nurses, 0xffb3c0},
    {agents, Line::vehicles,   0xa8e88f},
};
// clang-format on
static_assert(std::ranges::count_if(wares, [](const Ware& it) { return it.page != agents; }) ==
                  families.size(),
              "Each family has one card in the shop");

// The result of the search is used unchecked, so the choice must be one of the wares; a caller
// that may hold 0, for nothing chosen, has to test first.
const Ware& ware_of(double choice) { return *std::ranges::find(wares, choice, &Ware::choice); }
bool is_agent(double choice) { return agent_kind(choice); }
const FamilyRow& family_of(double choice) { return row(static_cast<Family>(choice)); }

// Money, stock and ground are left out: a page whose towers merely cost too much still counts as
// allowed, and its cards show no lock.
bool is_forbidden(Refusal why) { return why == Refusal::shut || why == Refusal::limit; }

// Indexed by the number of a Refusal, so the order must follow the enum: shut is 3 and finds
// "refused_shut". The empty entry for none keeps the others in step.
constexpr const char* reasons[] = {
    "", "refused_money", "refused_stock", "refused_shut", "refused_limit", "refused_ground"};

// --- its pages

const Sprite Page_Icon{.name = "Page_Icon", .frames = agents + 1};

struct Shelf {
    int page = throwers;
};

// Cards of different pages lie in the same grid cells, so just one page may be visible at a time.
// The shop has to exist already, as its Shelf is reached through the first Tower_Shop.
void turn_to(Game& g, int page) {
    own<Shelf>(*g.first(Tower_Shop)).page = page;
    for (Instance& card : g.all(Shop_Card)) card.visible = ware_of(card.count).page == page;
}

// An agent is refused for stock at most, which is not forbidden here, so the page of the agents
// passes.
bool allows_something(const Game& g, int page) {
    return std::ranges::any_of(
        wares, [&](const Ware& it) { return it.page == page && !is_forbidden(refusal(g, it.choice)); });
}

// Only the sender knows which families its run allows, and it comes after the shop.
void turn_to_what_is_allowed(Game& g, Instance& shop) {
    // The search starts at the open page and stops before agents. With all throwers shut and one
    // machine open it turns from 0 to 1; if no page of towers allows anything, the shop stays
    // where it is.
    for (int page = own<Shelf>(shop).page; page < agents; page++)
        if (allows_something(g, page)) return turn_to(g, page);
}

void draw_tab(const Game& g, const Instance& tab, Canvas& canvas) {
    const bool open = own<Shelf>(*g.first(Tower_Shop)).page == which(tab);
    const Plate closed = allows_something(g, which(tab)) ? Plate::sky : Plate::stone;
    // The count of a tab is its page and also picks the frame, so the frames of Page_Icon must lie
    // in the order of Page.
    draw_icon_in(canvas, Page_Icon, draw_face(canvas, tab, open ? Plate::honey : closed, open), tab.count);
}

void open_page(Game& g, Instance& tab) { turn_to(g, which(tab)); }

// The tabs are low for a finger, so a press on the money above one counts too.
constexpr double above_a_tab = 24;
const Kind Above_Tab{.name = "Above_Tab", .parent = &Widget, .depth = places::on_the_wall, .tap = open_page};

const Kind Shop_Tab{
    .name = "Shop_Tab", .parent = &Button, .depth = places::on_the_wall, .tap = open_page, .draw = draw_tab};

// --- its cards

struct Grip {
    bool again = false;  // the finger has come back to what was chosen already
};

void choose(Game& g, Instance& card) {
    // Compared before scr_towernot and put_back, while towerselect still holds the earlier choice.
    // A second tap on the same card ends here and keeps the choice, so that let_go can decide at
    // the release.
    own<Grip>(card).again = g.towerselect == card.count;
    scr_towernot(g);
    if (own<Grip>(card).again) return;
    // The earlier choice goes back before the new one is judged, so a tap on a refused card gives
    // it up as well.
    put_back(g, card);
    if (refusal(g, card.count) != Refusal::none) return g.sound("Refused");
    // Towers, and agents that have a ground, go on to placing. An agent without one is chosen and
    // taken from the stock within this same tap.
    if (!is_agent(card.count) || ground_of_agent(card.count)) return begin_placing(g, card.count);
    // put_from_stock is not told the choice, so it has to stand in towerselect first.
    g.towerselect = card.count;
    put_from_stock(g, {});
    put_lid_on(g, card);  // it sets out at once, and a double press would send two
}

// The finger that has chosen may drag its choice. One that comes back to it gives it up or drags it.
void let_go(Game& g, Instance& card) {
    // A release can reach cards that were not pressed, hence the first test. If the finger has
    // left the card, nothing is given back and drop_if_held alone decides.
    const bool gives_back = pressed(card) && own<Grip>(card).again && distance_to_box(g.pointer, card) == 0;
    if (gives_back) put_back(g, card);
    drop_if_held(g, card);
}

Label price_or_stock(const Game& g, double choice) {
    if (is_agent(choice)) return {.words = "×" + grouped(g.career.agents[static_cast<int>(choice)])};
    return {&Coin_Icon, grouped(family_of(choice).price)};
}

void draw_picture(Canvas& canvas, double choice, const Box& box, bool faint) {
    canvas.box(box, {ware_of(choice).colour, faint ? 0.45 : 1}, 9);
    draw_portrait(canvas, *kind_of_choice(choice)->sprite, middle(box), box.height + 4, faint ? 0.7 : 1);
}

void draw_for_sale(const Game& g, const Instance& card, Canvas& canvas) {
    constexpr double sign = 17;
    const Refusal why = refusal(g, card.count);
    const bool chosen = g.towerselect == card.count, refused = why != Refusal::none;
    Box face = draw_face(canvas, card, chosen ? Plate::leaf : refused ? Plate::stone : Plate::card, chosen);
    // Each cut takes its strip off face, so the order matters: the name from the top, the price
    // from the bottom, and the picture gets what remains.
    const Box name = shrunk(cut_top(face, 16), -2, 0), price = cut_bottom(face, 16, 1);
    draw_picture(canvas, card.count, shrunk(face, 1, 0), refused);
    write_in(canvas, text(g, key_of_choice(card.count) + "_short"), name,
             on_paper(Letters::small, Align::centre));
    if (is_forbidden(why))
        draw_icon(canvas, Lock_Icon, middle(face), 28);
    else
        draw_senses(canvas, senses_of(*kind_of_choice(card.count)),
                    {face.x + face.width - sign / 2 + 1, face.y + sign / 2 + 2}, {0, sign + 1}, sign);
    // Only want of money colours the price; other refusals leave it in ink.
    draw_label(canvas, price_or_stock(g, card.count), price,
               on_paper(Letters::small, Align::centre, why == Refusal::money ? refusing : ink));
}

// Shared by the button and draw_choice, which keeps this width free beside its text while
// something is chosen.
constexpr double put_back_width = 86;

const Kind Put_Back_Button{
    .name = "Put_Back_Button",
    .parent = &Button,
    .depth = places::on_the_wall,
    .step = [](Game& g, Instance& it) { it.visible = g.towerselect > 0; },
    .tap = put_back,
    .draw = [](const Game&, const Instance& it,
               Canvas& canvas) { draw_button(canvas, it, Plate::berry, {&Cross_Icon}); }};

// Agents are only there for who has some.
void furnish(Game& g, Instance& shop) {
    // Two columns of four rows make eight cells, just enough for the eight wares of a page of
    // towers. A ninth would need another grid.
    constexpr Grid grid{places::cards, 2, 4, 1};
    int filled[agents + 1] = {};
    // Cells are counted for each page, so agents out of stock leave no hole: without squirrels,
    // the bushes take cell 0. A family is never refused for stock and gets its card even when
    // shut.
    for (const Ware& it : wares)
        if (refusal(g, it.choice) != Refusal::stock)
            put(g, Shop_Card, grid.cell(filled[it.page]++), it.choice);
    // agents is the last page, so one column fewer drops just its tab: four with agents, three
    // without.
    const Grid tabs = filled[agents] > 0 ? Grid{places::tabs, agents + 1, 1, 0}
                                         : Grid{shrunk(places::tabs, 3, 0), agents, 1, 1};
    for (int page = 0; page < tabs.columns; page++) {
        const Box tab = tabs.cell(page);
        put(g, Shop_Tab, tab, page);
        put(g, Above_Tab, {tab.x, tab.y - above_a_tab, tab.width, above_a_tab}, page);
    }
    // The cards must exist by now, since turn_to goes through them to hide the other pages.
    turn_to(g, throwers);
    g.set(shop, 0, 1);
    Box desk = places::desk;
    put(g, Put_Back_Button, cut_right(desk, put_back_width));
}

void draw_senses_in_words(const Game& g, Senses senses, const Box& box, Canvas& canvas) {
    const Grid lines{box, 1, 2, 2};
    // A missing sense takes frame 1 of its icon and the key with "_not" behind it, such as
    // "sees_camo_not".
    auto draw = [&](int line, const Sprite& icon, bool has, const std::string& key) {
        draw_label(canvas, {&icon, text(g, has ? key : key + "_not"), has ? 0.0 : 1.0}, lines.cell(line),
                   on_paper(Letters::small, Align::left, has ? ink : bark));
    };
    draw(0, Camo_Icon, senses.camo, "sees_camo");
    draw(1, Lead_Icon, senses.lead, "bursts_lead");
}

}  // namespace

const Kind Shop_Card{.name = "Shop_Card",
                     .parent = &Button,
                     .depth = places::on_the_wall,
                     .tap = choose,
                     .any_release = let_go,
                     .enter = nothing,  // so that it knows when it is pointed at
                     .draw = draw_for_sale};

const Kind Tower_Shop{.name = "Tower_Shop",
                      .parent = &Widget,
                      .depth = places::wall_depth,
                      .create = furnish,
                      .alarm = {turn_to_what_is_allowed},
                      .draw = [](const Game&, const Instance&,
                                 Canvas& canvas) { draw_plate(canvas, Plate::wall, places::shop); },
                      .covers = true};

// The first reason found wins, so a shut tower reads as shut even when money is short too. A lock
// below 1 is shut, 1 is open while towerlimit lasts, and 2 or more ignores the limit: lock 1 with
// towerlimit 0 gives limit. Money comes last, and having exactly the price is enough.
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

int page_of_choice(double choice) { return ware_of(choice).page; }

double choice_shown(const Game& g) {
    // A waiting choice wins over a card pointed at. A towerselect that is neither agent nor family
    // counts as no choice.
    if (is_agent(g.towerselect) || family_for(g.towerselect)) return g.towerselect;
    for (const Instance& card : g.all(Shop_Card))
        if (card.hovered) return card.count;
    return 0;
}

void draw_choice(const Game& g, double choice, const Box& box, Canvas& canvas) {
    const std::string key = key_of_choice(choice);
    const Refusal why = g.towerselect > 0 ? Refusal::none : refusal(g, choice);
    Box rest = shrunk(box, 0, 1);
    if (g.towerselect > 0) cut_right(rest, put_back_width, 5);
    draw_plate(canvas, Plate::paper, rest);
    // From here each cut makes rest smaller: picture on the left, facts on the right, heading on
    // top. The description gets what is left, so it must come last.
    rest = shrunk(rest, 8, 7);
    draw_picture(canvas, choice, cut_left(rest, 80, 10), false);
    Box facts = cut_right(rest, 172, 8);
    draw_label(canvas, price_or_stock(g, choice), cut_top(facts, 30), on_paper(Letters::large));
    if (const Kind& kind = *kind_of_choice(choice); fights(kind))
        draw_senses_in_words(g, senses_of(kind), facts, canvas);
    Box heading = cut_top(rest, 40);
    if (why != Refusal::none)
        write_in(canvas, text(g, reasons[static_cast<int>(why)]), cut_right(heading, 200, 6),
                 on_paper(Letters::small, Align::right, refusing));
    write_in(canvas, text(g, key), heading, on_paper(Letters::large));
    write_in(canvas, text(g, key + "_desc"), rest, on_paper(Letters::medium, Align::left, bark));
}
