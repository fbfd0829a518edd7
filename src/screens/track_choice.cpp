// Choosing a place to play: the tracks of a grade as pictures, with what the player has done there.
#include "career/texts.h"
#include "core/track_picture.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/widgets.h"

namespace {

constexpr int grades = 4, columns = 3;
constexpr double card_width = 328, card_height = 162, top = 76;
constexpr double last_wave = 90;

void open_track(Game& g, Instance& card) {
    g.chosen.track = g.chosen.trackselect = card.count;
    open_menu(g, Run_Setup);
}

// What is still to be won is there, but pale.
void draw_record(Canvas& canvas, const Sprite& icon, double record, const Box& box) {
    draw_icon(canvas, icon, {middle(box).x, box.y + 15}, 28, 0, record > 0 ? 1 : 0.25);
    if (record > 0)
        write_in(canvas, grouped(record), {box.x, box.y + 28, box.width, 20},
                 on_paper(Letters::small, Align::centre));
}

void draw_card(const Game& g, const Instance& card, Canvas& canvas) {
    const int number = static_cast<int>(card.count);
    const Track& it = track(number);
    Box box = box_of(canvas, card);
    if (pressed(card)) box.y += 2;
    draw_plate(canvas, Plate::paper, box);
    const Box picture{box.x + 7, box.y + 7, 247, 148};
    draw_track(canvas, it, picture);
    canvas.frame(shrunk(picture, -2), {ink}, 3, 6);
    write_in(canvas, g.settings.language == "pl" ? it.title_pl : it.title,
             {picture.x + 6, picture.y + picture.height - 28, picture.width - 12, 26},
             on_wood(Letters::medium));
    const Career& career = g.career;
    const double x = picture.x + picture.width + 5, width = box.x + box.width - x - 5;
    draw_record(canvas, career.milestone[number] >= last_wave ? Medal_Icon : Flag_Icon,
                career.milestone[number], {x, box.y + 7, width, 48});
    draw_record(canvas, Star_Icon, career.score[number], {x, box.y + 57, width, 48});
    draw_record(canvas, Endless_Icon, career.bestwave[number], {x, box.y + 107, width, 48});
}

const Kind Track_Card{.name = "Track_Card",
                      .parent = &Button,
                      .alarm = {[](Game&, Instance& card) { card.visible = true; }},
                      .tap = open_track,
                      .draw = draw_card};

void show_grade(Game& g, double grade) {
    g.destroy_all(Track_Card);
    int place = 0;
    for (const Track& it : tracks()) {
        if (it.grade != grade) continue;
        Instance& card = put(g, Track_Card,
                             {14 + place % columns * (card_width + 6),
                              top + place / columns * (card_height + 4), card_width, card_height},
                             it.number);
        card.visible = false;
        g.set(card, 0, 1 + place);  // their pictures take a moment: they are dealt one by one
        place++;
    }
}

const Kind Grade_Tab{
    .name = "Grade_Tab",
    .parent = &Button,
    .tap = [](Game& g, Instance& tab) { show_grade(g, tab.count); },
    .draw =
        [](const Game& g, const Instance& tab, Canvas& canvas) {
            const Instance* shown = g.first(Track_Card);
            const bool open = shown && track(static_cast<int>(shown->count)).grade == tab.count;
            draw_button(canvas, tab,
                        {.plate = open ? Plate::leaf : Plate::honey,
                         .words = text(g, "grade_" + std::to_string(static_cast<int>(tab.count))),
                         .letters = Letters::large});
        }};

void furnish(Game& g) {
    g.create(Backdrop, 0, 0);
    put(g, Back_Button, {14, 8, 64, 58});
    for (int grade = 1; grade <= grades; grade++)
        put(g, Grade_Tab, {92 + (grade - 1) * 230.0, 8, 222, 58}, grade);
    show_grade(g, track(static_cast<int>(g.chosen.track)).grade);
    g.create(News_Sign, 0, 0);
}

}  // namespace

const Room track_choice{"Track_Choice", furnish};
