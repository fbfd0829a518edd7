// The shelves of the career's shop. A press on a ware tells what it is; only the button beside that buys it.
#include "screens/career_shop.h"

#include "career/texts.h"
#include "screens/tower_shop.h"
#include "screens/widgets.h"
#include "towers/tower.h"

#include <algorithm>

namespace {

constexpr Box shelf{196, 126, 814, 262}, whole{14, 126, 996, 262};
constexpr double nothing_chosen = -1;

using Sort = decltype(Ware::sort);

const Place& place_of(const Ware& ware) { return ware.tower->tower->place; }

// The wares keep their order while the screen stands, so that a number names one.
Ware ware_of(const Game& g, const Instance& it) {
    return wares(g.career)[static_cast<std::size_t>(it.count)];
}

// --- the wares

void draw_price(Canvas& canvas, const Ware& ware, const Box& box, const Writing& writing) {
    if (ware.QV > 0) return draw_amount(canvas, QV_Icon, ware.QV, box, writing);
    draw_amount(canvas, Monkeymoney_Icon, ware.monkeymoney, box, writing);
}

// Hats and faces are small, and a tower's hat is seen as the tower is: lying on its side.
void draw_ware_picture(Canvas& canvas, const Ware& ware, Point at, double size) {
    constexpr int last_hat = 5, last_face = 10;
    if (ware.sort != Ware::goodie || ware.number > last_face)
        return draw_portrait(canvas, *ware.picture, at, size);
    const double scale = size / ware.picture->width;
    canvas.sprite(*ware.picture, at,
                  {.angle = ware.number <= last_hat ? -90.0 : 0, .xscale = scale, .yscale = scale});
}

extern const Kind Ware_Detail;

void draw_ware(const Game& g, const Instance& card, Canvas& canvas) {
    const Ware ware = ware_of(g, card);
    const Answer answer = may_buy(g.career, ware);
    const Instance* told = g.first(Ware_Detail);
    const bool chosen = told && told->count == card.count;
    const Box box = box_of(canvas, card);
    draw_button_plate(canvas,
                      chosen                    ? Plate::sky
                      : answer == Answer::owned ? Plate::leaf
                      : answer == Answer::yes   ? Plate::honey
                                                : Plate::stone,
                      box, pressed(card));
    const double size = std::min(box.height - 16, 84.0),
                 y = box.y + (box.height - 6) / 2 + (pressed(card) ? 3 : 0);
    draw_ware_picture(canvas, ware, {box.x + 8 + size / 2, y}, size);
    const double x = box.x + size + 14, width = box.x + box.width - x - 8;
    const double half = (box.height - 10) / 2;
    write_in(canvas, text(g, ware.key), {x, y - half, width, half + 8}, on_wood(Letters::medium));
    const Box below{x, y + 8, width, half - 8};
    if (answer == Answer::owned)
        draw_icon(canvas, Tick_Icon, {below.x + 16, middle(below).y}, 32);
    else if (answer == Answer::tier_before)
        draw_icon(canvas, Lock_Icon, {below.x + 16, middle(below).y}, 32);
    else
        draw_price(canvas, ware, below, on_wood(Letters::medium));
}

const Kind Ware_Card{.name = "Ware_Card",
                     .parent = &Button,
                     .tap = [](Game& g, Instance& card) { g.first(Ware_Detail)->count = card.count; },
                     .draw = draw_ware};

// --- what is told about one of them

void draw_detail(const Game& g, const Instance& it, Canvas& canvas) {
    const Box box = box_of(canvas, it);
    draw_plate(canvas, Plate::board, box);
    if (it.count == nothing_chosen) return;
    const Ware ware = ware_of(g, it);
    const Box paper{box.x + 10, box.y + 10, box.width - 254, box.height - 20};
    draw_plate(canvas, Plate::paper, paper);
    draw_ware_picture(canvas, ware, {paper.x + 78, middle(paper).y}, 130);
    write_in(canvas, text(g, ware.key), {paper.x + 164, paper.y + 8, paper.width - 174, 42},
             on_paper(Letters::large));
    write_from_top(canvas, text(g, ware.key + "_desc"),
                   {paper.x + 164, paper.y + 50, paper.width - 174, paper.height - 58},
                   on_paper(Letters::medium));
}

const Kind Ware_Detail{.name = "Ware_Detail", .parent = &Widget, .depth = 1, .draw = draw_detail};

void pay(Game& g, Instance&) {
    const Ware ware = ware_of(g, *g.first(Ware_Detail));
    if (may_buy(g.career, ware) == Answer::owned && ware.sort == Ware::goodie)
        return switch_goodie(g, ware.number);
    g.sound(buy(g, ware) ? "Bought" : "Refused");
}

const Kind Buy_Button{
    .name = "Buy_Button",
    .parent = &Button,
    .step =
        [](Game& g, Instance& it) {
            const Instance* told = g.first(Ware_Detail);
            it.visible = told && told->count != nothing_chosen;
        },
    .tap = pay,
    .draw =
        [](const Game& g, const Instance& it, Canvas& canvas) {
            const Ware ware = ware_of(g, *g.first(Ware_Detail));
            const Answer answer = may_buy(g.career, ware);
            const Box box = box_of(canvas, it);
            if (answer == Answer::yes) {
                draw_button(canvas, it, {.plate = Plate::leaf});
                const double y = box.y + (pressed(it) ? 3 : 0);
                write_in(canvas, text(g, "buy"), {box.x + 8, y + 8, box.width - 16, 50},
                         on_wood(Letters::large, Align::centre));
                draw_price(canvas, ware, {box.x + 62, y + 62, box.width - 70, 40}, on_wood(Letters::large));
                return;
            }
            const bool worn = ware.sort == Ware::goodie && switched_on(g.career, ware.number);
            const char* words = answer == Answer::tier_before ? "first_the_tier_before"
                                : answer != Answer::owned     ? "too_dear"
                                : ware.sort != Ware::goodie   ? "owned"
                                : worn                        ? "take_off"
                                                              : "put_on";
            const bool useful = answer == Answer::owned && ware.sort == Ware::goodie;
            draw_button(canvas, it,
                        {.plate = useful ? Plate::sky : Plate::stone,
                         .icon = answer == Answer::owned && !useful ? &Tick_Icon : nullptr,
                         .words = text(g, words),
                         .letters = Letters::large});
        }};

// --- the shelves

void put_wares(Game& g, const std::vector<int>& numbers, const Box& on, int columns, int rows) {
    const double width = on.width / columns, height = on.height / rows;
    for (int n = 0; n < static_cast<int>(numbers.size()); n++)
        put(g, Ware_Card, {on.x + n % columns * width, on.y + n / columns * height, width - 6, height - 6},
            numbers[n]);
}

void put_detail(Game& g, const Box& below, double chosen) {
    put(g, Ware_Detail, {below.x, 392, below.width, 176}, chosen);
    put(g, Buy_Button, {below.x + below.width - 232, 422, 220, 116});
}

const Kind Family_Card{
    .name = "Family_Card",
    .parent = &Button,
    .tap =
        [](Game& g, Instance& card) {
            const Family family = static_cast<Family>(card.count);
            clear_shelves(g);
            show_family(g, family);
        },
    .draw =
        [](const Game& g, const Instance& card, Canvas& canvas) {
            const Instance* shown = g.first(Ware_Card);
            const bool open = shown && place_of(ware_of(g, *shown)).family == static_cast<Family>(card.count);
            const Box box = box_of(canvas, card);
            draw_button_plate(canvas, open ? Plate::sky : Plate::honey, box, pressed(card));
            draw_portrait(canvas, *kind_of_choice(card.count)->sprite,
                          {middle(box).x, middle(box).y - 2 + (pressed(card) ? 3 : 0)},
                          std::min(box.width, box.height) - 6);
        }};

void put_families(Game& g) {
    std::vector<Family> sold;
    for (const Ware& ware : wares(g.career))
        if (ware.sort == Ware::tier && (sold.empty() || sold.back() != place_of(ware).family))
            sold.push_back(place_of(ware).family);
    const int columns = sold.size() <= 10 ? 2 : 3;
    const int rows = (static_cast<int>(sold.size()) + columns - 1) / columns;
    const double width = 176.0 / columns, height = std::min(width, 442.0 / rows);
    for (int n = 0; n < static_cast<int>(sold.size()); n++)
        put(g, Family_Card, {14 + n % columns * width, 126 + n / columns * height, width - 4, height - 4},
            static_cast<double>(sold[n]));
}

}  // namespace

// Tier 4 above tier 5, a path beside the other.
void show_family(Game& g, Family family) {
    const auto all = wares(g.career);
    std::vector<int> upper, lower;
    for (int n = 0; n < static_cast<int>(all.size()); n++)
        if (all[n].sort == Ware::tier && place_of(all[n]).family == family)
            (place_of(all[n]).tier == 4 ? upper : lower).push_back(n);
    put_families(g);
    const int columns = static_cast<int>(upper.size());
    upper.insert(upper.end(), lower.begin(), lower.end());
    put_wares(g, upper, shelf, columns, 2);
    put_detail(g, shelf, upper.front());
}

void show_wares(Game& g, Sort sort) {
    const auto all = wares(g.career);
    std::vector<int> numbers;
    for (int n = 0; n < static_cast<int>(all.size()); n++)
        if (all[n].sort == sort) numbers.push_back(n);
    put_wares(g, numbers, whole, 4, 3);
    put_detail(g, whole, numbers.empty() ? nothing_chosen : numbers.front());
}

void clear_shelves(Game& g) {
    for (const Kind* kind : {&Ware_Card, &Family_Card, &Ware_Detail, &Buy_Button, &Record_Board})
        g.destroy_all(*kind);
}

bool shows(const Game& g, Sort sort) {
    const Instance* card = g.first(Ware_Card);
    return card && ware_of(g, *card).sort == sort;
}
