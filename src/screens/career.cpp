// The career: rank, purse, and the tabs of its shop and records.
#include "career/progress.h"
#include "career/texts.h"
#include "core/panels.h"
#include "screens/career_pages.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/widgets.h"

#include <algorithm>
#include <optional>

namespace {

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
    draw_currency({&QV_Icon, grouped(career.QV)}, text(g, "QV"), cut_right(rest, 120, 6), canvas);
    draw_currency({&Monkeymoney_Icon, grouped(career.monkeymoney)}, text(g, "monkeymoney"),
                  cut_right(rest, 170, 14), canvas);
    draw_label(canvas, {&Medal_Icon, text(g, "rank", {grouped(career.rank)})}, cut_left(rest, 204, 4),
               on_wood(Letters::large));
    draw_way_to_rank(career, shrunk(rest, 0, 5), canvas);
}

const Kind Rank_Board{.name = "Rank_Board", .parent = &Widget, .draw = draw_rank};

// --- the pages: each is a room, and the shops come in from below

const Kind Page_Board{
    .name = "Page_Board", .parent = &Panel, .draw = [](const Game&, const Instance& it, Canvas& canvas) {
        draw_plate(canvas, Plate::board, box_of(canvas, it));
    }};
constexpr Box page_board = shrunk(career_page, -12);

const Kind Upgrade_Info{.name = "Upgrade_Info", .parent = &Widget, .depth = -290};  // carries a shop

void furnish_top(Game&);

template <decltype(Ware::sort) sort>
void furnish_shop(Game& g) {
    furnish_top(g);
    const Instance& shop = slide_in(g, Upgrade_Info);
    put_on_page(g, shop, Page_Board, page_board).depth = shop.depth;
    sort == Ware::tier ? show_family(g, shop, Family::DM) : show_wares(g, shop, sort);
}

void furnish_records(Game& g) {
    furnish_top(g);
    put(g, Page_Board, page_board);
    g.create(Achieve_Control, 0, 0);
}

const Room Agent_Shop{"Agent_Shop", furnish_shop<Ware::agent>};
const Room Goodie_Shop{"Goodie_Shop", furnish_shop<Ware::goodie>};
const Room Achievement_Room{"Achievement_Room", furnish_records};

struct Tab {
    const Room& room;
    const char* text;
    const Sprite& icon;
    std::optional<decltype(Ware::sort)> sells;
};
const Tab tabs[] = {
    {Tower_Upgrades, "tab_towers", Up_Icon, Ware::tier},
    {Agent_Shop, "tab_agents", Flag_Icon, Ware::agent},
    {Goodie_Shop, "tab_goodies", Gift_Icon, Ware::goodie},
    {Achievement_Room, "tab_records", Cup_Icon, std::nullopt},
};

bool is_open(const Game& g, const Tab& tab) { return g.room == &tab.room; }

void open_page(Game& g, Instance& it) {
    if (const Tab& tab = tabs[which(it)]; !is_open(g, tab)) g.go_to(tab.room);
}

void draw_tab(const Game& g, const Instance& it, Canvas& canvas) {
    const Tab& tab = tabs[which(it)];
    const bool open = is_open(g, tab);
    draw_label(canvas, {&tab.icon, text(g, tab.text)},
               draw_face(canvas, it, open ? Plate::leaf : Plate::honey, open),
               on_wood(Letters::medium, Align::centre));
}

const Kind Career_Tab{.name = "Career_Tab", .parent = &Button, .tap = open_page, .draw = draw_tab};

// What the game cannot show yet has no tab.
void put_tabs(Game& g, const Box& box) {
    const std::vector<Ware> all = wares(g.career);
    std::vector<int> shown;
    for (int n = 0; n < std::ssize(tabs); n++)
        if (!tabs[n].sells || std::ranges::count(all, *tabs[n].sells, &Ware::sort) > 0) shown.push_back(n);
    const Grid row{box, static_cast<int>(shown.size())};
    for (int n = 0; const int tab : shown) put(g, Career_Tab, row.cell(n++), tab);
}

void furnish_top(Game& g) {
    g.create(Backdrop, 0, 0);
    Box rest = shrunk(whole_screen, 8), top = cut_top(rest, 58, 7);
    put(g, Back_Button, cut_left(top, 130, 6));
    put(g, Rank_Board, top);
    put_tabs(g, cut_top(rest, 48));
    put(g, News_Sign, whole_screen);
}

}  // namespace

void draw_way_to_rank(const Career& career, const Box& box, Canvas& canvas) {
    const double from = experience_for(career.rank), next = experience_for(career.rank + 1);
    Box bar = shrunk(box, 0, 4);
    cut_left(bar, box.height, 2);
    draw_icon(canvas, XP_Icon, {box.x + box.height / 2, middle(box).y}, box.height);
    draw_bar(canvas, bar, (career.XP - from) / (next - from), sap);
    write_in(canvas, out_of(career.XP, next), bar, on_wood(Letters::small, Align::centre));
}

Instance& put_on_page(Game& g, const Instance& shop, const Kind& kind, Box at_rest, double count) {
    at_rest.y += shop.y - panel_rest.y;
    return put_on(g, shop, kind, at_rest, count);
}

const Room Tower_Upgrades{"Tower_Upgrades", furnish_shop<Ware::tier>};
