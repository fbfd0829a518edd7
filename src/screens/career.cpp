// The career: rank, purse, and the tabs of its shop and records.
#include "career/progress.h"
#include "career/texts.h"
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

// --- the pages

struct Tab {
    const char* text;
    const Sprite& icon;
    std::optional<decltype(Ware::sort)> sells;
};
const Tab tabs[] = {
    {"tab_towers", Up_Icon, Ware::tier},
    {"tab_agents", Flag_Icon, Ware::agent},
    {"tab_goodies", Gift_Icon, Ware::goodie},
    {"tab_records", Cup_Icon, std::nullopt},
};

// `count` is the tab that is open.
const Kind Page_Board{
    .name = "Page_Board", .parent = &Panel, .draw = [](const Game&, const Instance& it, Canvas& canvas) {
        draw_plate(canvas, Plate::board, box_of(canvas, it));
    }};

void open_page(Game& g, int tab) {
    g.destroy_all(Page_Board);
    const Instance& board = put(g, Page_Board, shrunk(career_page, -12), tab);
    if (!tabs[tab].sells)
        show_records(g, board);
    else if (tabs[tab].sells == Ware::tier)
        show_family(g, board, Family::DM);
    else
        show_wares(g, board, *tabs[tab].sells);
}

void draw_tab(const Game& g, const Instance& it, Canvas& canvas) {
    const bool open = g.first(Page_Board)->count == it.count;
    const Tab& tab = tabs[which(it)];
    draw_label(canvas, {&tab.icon, text(g, tab.text)},
               draw_face(canvas, it, open ? Plate::leaf : Plate::honey, open),
               on_wood(Letters::medium, Align::centre));
}

const Kind Career_Tab{.name = "Career_Tab",
                      .parent = &Button,
                      .tap = [](Game& g, Instance& tab) { open_page(g, which(tab)); },
                      .draw = draw_tab};

// What the game cannot show yet has no tab.
void put_tabs(Game& g, const Box& box) {
    const std::vector<Ware> all = wares(g.career);
    std::vector<int> shown;
    for (int n = 0; n < std::ssize(tabs); n++)
        if (!tabs[n].sells || std::ranges::count(all, *tabs[n].sells, &Ware::sort) > 0) shown.push_back(n);
    const Grid row{box, static_cast<int>(shown.size())};
    for (int n = 0; const int tab : shown) put(g, Career_Tab, row.cell(n++), tab);
}

void furnish(Game& g) {
    g.create(Backdrop, 0, 0);
    Box rest = shrunk(whole_screen, 8), top = cut_top(rest, 58, 7);
    put(g, Back_Button, cut_left(top, 130, 6));
    put(g, Rank_Board, top);
    put_tabs(g, cut_top(rest, 48));
    open_page(g, 0);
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

const Room career_room{"Career", furnish};
