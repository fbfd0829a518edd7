// Choosing a place to play: the tracks of a grade as pictures, with what the player has done there.
#include "screens/flonk_cards.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/track_facts.h"

namespace {

constexpr Grid cards{{206, 8, 810, 560}, 3, 3, 6};
constexpr Box side{8, 8, 190, 560};
constexpr double mascots[grades] = {1, 4, 18, 348};  // by layer code: the harder, the larger

void open_track(Game& g, Instance& card) {
    g.chosen.track = g.chosen.trackselect = card.count;
    open_menu(g, Run_Setup);
}

// Side by side along the top of its picture.
void draw_records(Canvas& canvas, const std::vector<Label>& records, Box row) {
    const Writing writing = on_wood(Letters::small, Align::centre);
    for (const Label& record : records) {
        const Box badge = cut_left(row, canvas.text_size(record.words, writing).x + 36, 3);
        canvas.box(badge, {ink, 0.75}, badge.height / 2);
        draw_label(canvas, record, shrunk(badge, 2), writing);
    }
}

void draw_track_card(const Game& g, const Instance& card, Canvas& canvas) {
    const Track& it = track(which(card));
    const bool won = is_mastered(g.career, it);
    Box face = draw_face(canvas, card, won ? Plate::honey : Plate::card);
    cut_top(face, 4);
    const Box name = cut_bottom(face, 24);
    Box picture = box_around(middle(face), face.height * field.width / field.height, face.height);
    draw_framed(canvas, it, picture);
    write_in(canvas, title_of(g, it), shifted(name, 0, 1), on_paper(Letters::medium, Align::centre));
    if (won) draw_icon(canvas, Grade_Icon, {picture.x + picture.width - 22, name.y - 30}, 60, it.grade - 1);
    picture = shrunk(picture, 4);
    draw_records(canvas, records_on(g.career, it), cut_top(picture, 24));
}

const Kind Track_Card{.name = "Track_Card",
                      .parent = &Button,
                      .alarm = {[](Game&, Instance& card) { card.visible = true; }},
                      .tap = open_track,
                      .draw = draw_track_card};

void show_grade(Game& g, int grade) {
    g.destroy_all(Track_Card);
    int place = 0;
    for (const Track& it : tracks()) {
        if (it.grade != grade) continue;
        Instance& card = put(g, Track_Card, cards.cell(place++), it.number);
        card.visible = false;
        g.set(card, 0, place);  // their pictures take a moment: they are dealt one by one
    }
}

void draw_tab(const Game& g, const Instance& tab, Canvas& canvas) {
    const int grade = which(tab);
    const bool open = track(which(*g.first(Track_Card))).grade == grade;
    const Progress progress = mastered(g.career, grade);
    Box face = shrunk(draw_face(canvas, tab, open ? Plate::leaf : Plate::honey, open), 0, 2);
    write_in(canvas, grade_name(g, grade), cut_top(face, 42), on_wood(Letters::large, Align::centre));
    draw_guest(canvas, mascots[grade - 1], 0, box_around(middle(cut_left(face, 76, 4)), 72, 58));
    draw_label(canvas, {&Grade_Icon, out_of(progress.done, progress.of), grade - 1.0}, face,
               on_wood(Letters::medium, Align::centre));
}

const Kind Grade_Tab{.name = "Grade_Tab",
                     .parent = &Button,
                     .tap = [](Game& g, Instance& tab) { show_grade(g, which(tab)); },
                     .draw = draw_tab};

void furnish(Game& g) {
    g.create(Backdrop, 0, 0);
    Box rest = side;
    put(g, Back_Button, cut_top(rest, 58, 10));
    const Grid tabs{rest, 1, grades};
    for (int grade = 1; grade <= grades; grade++) put(g, Grade_Tab, tabs.cell(grade - 1), grade);
    show_grade(g, track(static_cast<int>(g.chosen.track)).grade);
    put(g, News_Sign, whole_screen);
}

}  // namespace

const Room track_choice{"Track_Choice", furnish};
