// What more than one screen shows: the land behind it, the way back, and news.
#include "career/texts.h"
#include "core/track_picture.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/widgets.h"

const Kind Backdrop{
    .name = "Backdrop", .depth = 900, .draw = [](const Game&, const Instance&, Canvas& canvas) {
        draw_ground(canvas, track(1));
        canvas.box({0, 0, 1024, 576}, {0x24401c, 0.6});
    }};

static void go_back(Game& g, Instance&) {
    if (g.count(Veil) == 0) g.go_to(title);
}

const Kind Back_Button{.name = "Back_Button",
                       .parent = &Button,
                       .tap = go_back,
                       .keys = {{Key::escape, go_back}},
                       .draw = [](const Game&, const Instance& it, Canvas& canvas) {
                           draw_button(canvas, it, {.plate = Plate::honey, .icon = &Back_Icon});
                       }};

const Kind News_Sign{.name = "News_Sign",
                     .parent = &Widget,
                     .depth = -900,
                     .create =
                         [](Game& g, Instance& it) {
                             fill(it, {162, 12, 700, 84});
                             it.visible = !g.news.empty();
                         },
                     .step = [](Game& g, Instance& it) { it.visible = !g.news.empty(); },
                     .tap =
                         [](Game& g, Instance&) {
                             if (!g.news.empty()) g.news.erase(g.news.begin());
                         },
                     .draw =
                         [](const Game& g, const Instance& it, Canvas& canvas) {
                             if (g.news.empty()) return;
                             const Box box = box_of(canvas, it);
                             draw_plate(canvas, Plate::board, box);
                             draw_plate(canvas, Plate::paper, shrunk(box, 8));
                             write_in(canvas, text(g, g.news.front()), shrunk(box, 16),
                                      on_paper(Letters::medium, Align::centre));
                         },
                     .covers = true};
