// The career: rank, purse, and the tabs of its shop and records.
#include "career/progress.h"
#include "career/texts.h"
#include "core/panels.h"
#include "screens/career_pages.h"
#include "screens/kinds.h"
#include "screens/menu_parts.h"
#include "screens/rooms.h"

namespace {

// Each cut takes its piece off `rest`, so the order of the lines makes the layout: icon, name,
// then the amount in what remains. The label must have an icon, as its pointer is followed
// unasked.
void draw_currency(const Label& amount, std::string_view name, const Box& box, Canvas& canvas) {
    draw_plate(canvas, Plate::slot, box);
    Box rest = shrunk(box, 5, 3);
    draw_icon_in(canvas, *amount.icon, cut_left(rest, rest.height, 5));
    write_in(canvas, name, cut_top(rest, 17), on_wood(Letters::small, Align::left, gold));
    write_in(canvas, amount.words, rest, on_wood(Letters::medium));
}

void draw_rank(const Game& g, const Instance& it, Canvas& canvas) {
    const Career& career = g.career;
    draw_plate(canvas, Plate::board, box_of(canvas, it));
    Box rest = shrunk(box_of(canvas, it), 8, 6);
    // The pieces at the right are cut from the outside in, so QV stands outermost. The way to the
    // next rank comes last and gets whatever width is left.
    draw_currency({&QV_Icon, grouped(career.QV)}, text(g, "QV"), cut_right(rest, 120, 6), canvas);
    draw_currency({&Monkeymoney_Icon, grouped(career.monkeymoney)}, text(g, "monkeymoney"),
                  cut_right(rest, 170, 14), canvas);
    draw_label(canvas, {&Medal_Icon, text(g, "rank", {grouped(career.rank)})}, cut_left(rest, 204, 4),
               on_wood(Letters::large));
    draw_way_to_rank(career, shrunk(rest, 0, 5), canvas);
}

const Kind Rank_Board{.name = "Rank_Board", .parent = &Widget, .draw = draw_rank};

// --- the pages: each is a room, and the shops come in from below

constexpr Box page_board = shrunk(career_page, -12);

const Kind Upgrade_Info{.name = "Upgrade_Info", .parent = &Widget, .depth = -290};  // carries a shop

// Declared ahead because the definitions form a ring: the rooms need it, the tabs need the rooms,
// and it needs the tabs.
void furnish_top(Game&);

// A room takes a function that is given only the game, so the sort is a template argument and each
// shop has a function of its own.
template <decltype(Ware::sort) sort>
void furnish_shop(Game& g) {
    furnish_top(g);
    const Instance& shop = slide_in(g, Upgrade_Info);
    put_on_page(g, shop, Page_Board, page_board).depth = shop.depth;
    sort == Ware::tier ? show_families(g, shop) : show_wares(g, shop, sort);
}

void furnish_records(Game& g) {
    furnish_top(g);
    // No shop slides in here, so the board is put straight at its place.
    put(g, Page_Board, page_board);
    show_records(g);
}

const Room Agent_Shop{"Agent_Shop", furnish_shop<Ware::agent>};
const Room Goodie_Shop{"Goodie_Shop", furnish_shop<Ware::goodie>};
const Room Achievement_Room{"Achievement_Room", furnish_records};

struct Tab {
    const Room& room;
    const char* text;
    const Sprite& icon;
};
// A tab's number is its index here, so this order is also the order on the screen. furnish_top
// takes the number of cells from the table's size.
const Tab tabs[] = {
    {Tower_Upgrades, "tab_towers", Up_Icon},
    {Agent_Shop, "tab_agents", Flag_Icon},
    {Goodie_Shop, "tab_goodies", Gift_Icon},
    {Achievement_Room, "tab_records", Cup_Icon},
};

// Rooms are told apart by address, so the table must refer to the room objects themselves.
bool is_open(const Game& g, const Tab& tab) { return g.room == &tab.room; }

// Tapping the open tab does nothing; going there would build the same room anew.
void open_page(Game& g, Instance& it) {
    if (const Tab& tab = tabs[which(it)]; !is_open(g, tab)) g.go_to(tab.room);
}

void draw_tab(const Game& g, const Instance& it, Canvas& canvas) {
    const Tab& tab = tabs[which(it)];
    draw_label(canvas, {&tab.icon, text(g, tab.text)}, draw_tab_face(canvas, it, is_open(g, tab)),
               on_wood(Letters::medium, Align::centre));
}

const Kind Career_Tab{.name = "Career_Tab", .parent = &Button, .tap = open_page, .draw = draw_tab};

void furnish_top(Game& g) {
    furnish_menu(g);
    Box rest = shrunk(whole_screen, 8), top = cut_top(rest, 58, 7);
    put(g, Back_Button, cut_left(top, 130, 6));
    put(g, Rank_Board, top);
    const Grid row{cut_top(rest, 48), std::size(tabs)};
    for (int n = 0; n < std::ssize(tabs); n++) put(g, Career_Tab, row.cell(n), n);
}

}  // namespace

// Outside the unnamed namespace, since the page of families looks the board up by this kind.
const Kind Page_Board{
    .name = "Page_Board", .parent = &Panel, .draw = [](const Game&, const Instance& it, Canvas& canvas) {
        draw_plate(canvas, Plate::board, box_of(canvas, it));
    }};

// The bar shows the way from this rank to the next, the words the whole XP. With ranks at 100 and
// 300 and 150 XP, the bar is a quarter full beside 150 and 300. The two thresholds must differ, as
// their difference divides.
void draw_way_to_rank(const Career& career, const Box& box, Canvas& canvas) {
    const double from = experience_for(career.rank), next = experience_for(career.rank + 1);
    Box bar = shrunk(box, 0, 4);
    // This piece is thrown away: it makes room for the icon, which is placed by the uncut `box`.
    cut_left(bar, box.height, 2);
    draw_icon(canvas, XP_Icon, {box.x + box.height / 2, middle(box).y}, box.height);
    draw_bar(canvas, bar, (career.XP - from) / (next - from), sap);
    write_in(canvas, out_of(career.XP, next), bar, on_wood(Letters::small, Align::centre));
}

// `at_rest` is the place for a shop that has come to rest. The shift fits it to a shop still on
// its way: with the shop at 900 and its rest at 300, a thing meant for 100 is put at 700.
Instance& put_on_page(Game& g, const Instance& shop, const Kind& kind, Box at_rest, double count) {
    at_rest.y += shop.y - panel_rest.y;
    return put_on(g, shop, kind, at_rest, count);
}

const Room Tower_Upgrades{"Tower_Upgrades", furnish_shop<Ware::tier>};
