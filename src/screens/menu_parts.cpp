/*
 * Places the widgets that the menus share and draws their labels, marks and progress bars. Places
 * come from cutting strips off a box that shrinks with each cut, so the order of the cuts is the
 * order on the screen. Progress is gathered outing by outing into one sum, and draw_progress shows
 * that sum as a bar with its numbers on top.
 */
#include "screens/menu_parts.h"

#include "career/saves.h"
#include "career/texts.h"
#include "core/music.h"
#include "screens/kinds.h"
#include "screens/offer.h"

// The casts are to references, so the assignments overwrite those two base parts inside g itself;
// a cast to a plain value would only change a copy. A field added to Choice or Run is reset here
// without further work.
void come_home(Game& g) {
    enter_title(g);
    static_cast<Choice&>(g) = Choice{};
    static_cast<Run&>(g) = Run{};
    play_theme(g, "Title_Tune");
}

void furnish_menu(Game& g) {
    g.create(Backdrop, 0, 0);
    put(g, News_Sign, whole_screen);
}

// The button must be cut off first, because the tabs share evenly whatever height is left: 560 -
// 58 - 10 = 492. Each tab gets its number on creation, counted up from first_number.
void put_side(Game& g, const Kind& tab, int tabs, int first_number) {
    Box rest{8, 8, 190, 560};
    put(g, Back_Button, cut_top(rest, 58, 10));
    const Grid column{rest, 1, tabs};
    for (int n = 0; n < tabs; n++) put(g, tab, column.cell(n), first_number + n);
}

Box draw_tab_face(Canvas& canvas, const Instance& tab, bool open) {
    return draw_face(canvas, tab, open ? Plate::leaf : Plate::honey, open);
}

void draw_progress(Canvas& canvas, const Box& box, Progress it, std::uint32_t colour) {
    draw_bar(canvas, box, it.done / it.of, colour);
    write_in(canvas, out_of(it.done, it.of), box, on_wood(Letters::small, Align::centre));
}

void draw_labels(Canvas& canvas, const std::vector<Label>& labels, Box row, const Writing& writing) {
    constexpr double gap = 8;
    // Room for an icon follows the letters but never outgrows the row: letters 20 high in a row of
    // 40 give 1.2 * 27 = 32.4.
    const double sign = 1.2 * std::min(row.height, 1.35 * canvas.text_size("0", writing).y);
    for (const Label& it : labels) {
        // A label wider than what is left of the row gets just the rest, so later ones may find no
        // width at all.
        const double width = canvas.text_size(it.words, writing).x + (it.icon ? sign : 0) + 1;
        draw_label(canvas, it, cut_left(row, std::min(width, row.width), gap), writing);
    }
}

// The green disc is 2 smaller in radius than the dark one beneath, which therefore shows as a rim.
void draw_mark(Canvas& canvas, const Box& box, bool won) {
    const double radius = shorter_side(box) / 2;
    canvas.disc(middle(box), radius, {ink, won ? 1 : 0.2});
    if (!won) return;
    canvas.disc(middle(box), radius - 2, {0x5fb32c});
    draw_icon(canvas, Tick_Icon, middle(box), 1.5 * radius);
}

// A special path hides all other prizes. Otherwise each amount is lowered by unit_less units and
// gets a plus if that took anything off: 500 monkeymoney with unit_less 2 reads "300+".
std::vector<Label> labels_of(const Game& g, const Outing::Prize& prize) {
    if (prize.special_path) return {{&Star_Icon, text(g, "special_path")}};  // the bounty may be paid already
    auto amount = [&](double most, double unit) {
        return grouped(most - prize.unit_less * unit) + (prize.unit_less > 0 ? "+" : "");
    };
    std::vector<Label> all;
    if (prize.QV > 0) all.push_back({&QV_Icon, amount(prize.QV, 1)});
    if (prize.monkeymoney > 0) all.push_back({&Monkeymoney_Icon, amount(prize.monkeymoney, 100)});
    if (all.empty()) all.push_back({.words = text(g, "no_prize")});
    return all;
}

// By its last frame: that of a worm is its head.
void draw_outing(Canvas& canvas, const Outing& it, const Box& box, double alpha) {
    if (it.sort == Outing::tower_room)
        draw_portrait(canvas, *it.picture, middle(box), shorter_side(box), alpha);
    else
        draw_icon_in(canvas, *it.picture, box, it.picture->frames - 1, alpha);
}

Progress progress_in(const Career& career, const Outing& it) {
    return {it.is_done(career) ? 1. : 0., it.won ? 1. : 0.};
}

Progress outings_won(const Career& career, Outing::Sort sort) {
    return summed(outings(sort), [&](const Outing* it) { return progress_in(career, *it); });
}
