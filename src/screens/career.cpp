// The career: rank, purse, and the tabs of its shop and records.
#include "career/progress.h"
#include "career/texts.h"
#include "screens/career_shop.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/widgets.h"

#include <algorithm>

namespace {

void draw_rank(const Game& g, const Instance& it, Canvas& canvas) {
    const Career& career = g.career;
    const Box box = box_of(canvas, it);
    draw_plate(canvas, Plate::board, box);
    draw_icon(canvas, Medal_Icon, {box.x + 32, middle(box).y}, 46);
    write_in(canvas, text(g, "rank", {grouped(career.rank)}), {box.x + 62, box.y + 2, 250, 36},
             on_wood(Letters::large));
    const double from = experience_for(career.rank), next = experience_for(career.rank + 1);
    const double way = std::clamp((career.XP - from) / (next - from), 0.0, 1.0);
    const Box bar{box.x + 62, box.y + 39, 250, 13};
    canvas.box(bar, {ink, 0.7}, 6);
    if (way > 0.05) canvas.box({bar.x + 2, bar.y + 2, (bar.width - 4) * way, bar.height - 4}, {0x8edb3c}, 5);
    draw_icon(canvas, XP_Icon, {bar.x + bar.width + 20, bar.y + 2}, 30);
    draw_amount(canvas, Monkeymoney_Icon, career.monkeymoney, {box.x + 372, box.y + 10, 200, 38},
                on_wood(Letters::large));
    draw_amount(canvas, QV_Icon, career.QV, {box.x + 590, box.y + 10, 150, 38}, on_wood(Letters::large));
}

const Kind Rank_Board{.name = "Rank_Board", .parent = &Widget, .draw = draw_rank};

struct Tab {
    const char* text;
    const Sprite& icon;
    void (*open)(Game&);
    bool (*is_open)(const Game&);
};
const Tab tabs[] = {
    {"tab_towers", Bolt_Icon, [](Game& g) { show_family(g, Family::DM); },
     [](const Game& g) { return shows(g, Ware::tier); }},
    {"tab_agents", Flag_Icon, [](Game& g) { show_wares(g, Ware::agent); },
     [](const Game& g) { return shows(g, Ware::agent); }},
    {"tab_goodies", Star_Icon, [](Game& g) { show_wares(g, Ware::goodie); },
     [](const Game& g) { return shows(g, Ware::goodie); }},
    {"tab_records", Medal_Icon, show_records, [](const Game& g) { return g.count(Record_Board) > 0; }},
};

const Kind Career_Tab{
    .name = "Career_Tab",
    .parent = &Button,
    .tap =
        [](Game& g, Instance& tab) {
            clear_shelves(g);
            tabs[static_cast<int>(tab.count)].open(g);
        },
    .draw =
        [](const Game& g, const Instance& it, Canvas& canvas) {
            const Tab& tab = tabs[static_cast<int>(it.count)];
            draw_button(canvas, it,
                        {.plate = tab.is_open(g) ? Plate::leaf : Plate::honey, .words = text(g, tab.text)});
        }};

// What the game cannot show yet has no tab.
bool has_something(const Game& g, const Tab& tab) {
    const auto all = wares(g.career);
    auto sells = [&](auto sort) { return std::ranges::count(all, sort, &Ware::sort) > 0; };
    return &tab == &tabs[3] || sells(&tab == &tabs[0]   ? Ware::tier
                                     : &tab == &tabs[1] ? Ware::agent
                                                        : Ware::goodie);
}

void furnish(Game& g) {
    g.create(Backdrop, 0, 0);
    put(g, Back_Button, {14, 8, 64, 58});
    put(g, Rank_Board, {88, 8, 922, 58});
    double x = 14;
    for (int n = 0; n < static_cast<int>(std::size(tabs)); n++) {
        if (!has_something(g, tabs[n])) continue;
        put(g, Career_Tab, {x, 74, 244, 46}, n);
        x += 250;
    }
    tabs[0].open(g);
    g.create(News_Sign, 0, 0);
}

}  // namespace

const Room career_room{"Career", furnish};
