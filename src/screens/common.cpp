// What more than one screen shows: the land behind it, the way back, and news.
#include "career/texts.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/widgets.h"
#include "tracks/picture.h"

namespace {

// A tap and the escape key both lead here, so the test for a shade holds back either of them.
void go_back(Game& g, Instance&) {
    if (!is_shaded(g)) g.go_to(title);
}

// --- news

constexpr Box news_panel = box_around(middle(whole_screen), 600, 270);

struct NewsPlaces {
    Box sign, words, button;
};
// The order of the cuts matters: the button takes its strip over the full width first, and only
// what is left above it is split into sign and words. Braces are evaluated from left to right, so
// `rest` has already lost the sign when it is copied as the place of the words.
constexpr NewsPlaces news_places = [] {
    Box rest = inside_panel(news_panel);
    const Box button = shrunk(cut_bottom(rest, 60, 14), 170, 0);
    return NewsPlaces{cut_left(rest, 100, 8), rest, button};
}();

// Declared ahead because of a circle: this needs the button, the button needs `dismiss`, and
// `dismiss` calls this.
void show_news(Game&, Instance& sign);

// What was told twice need not be read twice.
void dismiss(Game& g, Instance&) {
    if (g.news.empty()) return;
    g.ignore_double_press();
    // Texts are compared, not pointers: of a, b, a only b stays. The view is taken before the
    // erasing and outlives it, since the list holds pointers and the characters stay where they
    // are.
    std::erase_if(g.news, [told = std::string_view(g.news.front())](const char* it) { return it == told; });
    show_news(g, *g.first(News_Sign));  // a run may be standing still
}

const Kind Understood_Button =
    button("Understood_Button", {.text = "understood", .icon = &Tick_Icon, .plate = Plate::leaf}, dismiss);

// Runs at every step and after each dismissal, so it must bear repetition: the button is put only
// while there is none.
void show_news(Game& g, Instance& sign) {
    sign.visible = !g.news.empty();
    if (!sign.visible)
        g.destroy_all(Understood_Button);
    else if (g.count(Understood_Button) == 0)
        put_on(g, sign, Understood_Button, news_places.button);
}

void draw_news(const Game& g, const Instance&, Canvas& canvas) {
    if (g.news.empty()) return;
    draw_shade(canvas);
    draw_panel(canvas, news_panel, text(g, "news"));
    draw_icon_in(canvas, Warning_Icon, news_places.sign);
    draw_plate(canvas, Plate::paper, news_places.words);
    // The list holds keys of texts, not their wording, which is looked up here at each drawing.
    write_in(canvas, text(g, g.news.front()), shrunk(news_places.words, 18, 8), on_paper(Letters::medium));
}

}  // namespace

const Kind Backdrop{
    .name = "Backdrop", .depth = 900, .draw = [](const Game&, const Instance&, Canvas& canvas) {
        draw_ground(canvas, track(1));
        canvas.box(whole_screen, {0x1d3a22, 0.82});
    }};

const Kind Back_Button{.name = "Back_Button",
                       .parent = &Button,
                       .tap = go_back,
                       .keys = {{Key::escape, go_back}},
                       .draw = [](const Game& g, const Instance& it, Canvas& canvas) {
                           draw_button(canvas, it, Plate::sky, {&Back_Icon, text(g, "back")});
                       }};

const Kind Not_Here_Button =
    button("Not_Here_Button", {.text = "back", .icon = &Back_Icon, .plate = Plate::sky}, close_menu);

const Kind News_Sign{
    .name = "News_Sign", .parent = &Panel, .depth = -900, .step = show_news, .draw = draw_news};
