// Choosing a place to play: the tracks of a grade as pictures, with what the player has done there.
#include "screens/flonk_cards.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/track_facts.h"
#include "senders/outings.h"
#include "tracks/picture.h"

namespace {

// show_grade deals its cards into these cells, and Card_Painter takes its picture size from cell
// 0, so a change here reaches both.
constexpr Grid cards{card_table, 3, most_of_a_grade / 3};
constexpr double mascots[grades] = {1, 4, 18, 348};  // by layer code: the harder, the larger

void open_track(Game& g, Instance& card) {
    // front() needs at least one way on the track. The new choice is stored before Run_Setup
    // opens, so the menu can find it.
    g.chosen = ways_on(which(card)).front().wishes(g.chosen);
    open_menu(g, Run_Setup);
}

// Side by side along the top of its picture: the last wave passed in each mode, and whether there is a time.
void draw_records(const Game& g, const Track& it, Box row, Canvas& canvas) {
    for (const Mode& mode : modes()) {
        const TrackRecord record = record_of(g.career, mode, it.number);
        // A mode without waves or time is passed over before anything is cut from row, so it
        // leaves no gap between the badges.
        if (record.waves <= 0 && !record.time) continue;
        // A time shows as the picture alone. Otherwise the waves beyond the last are added in: 85
        // and 12 beyond read 97.
        const Label label{&mode.picture, record.time ? "" : grouped(record.waves + record.beyond)};
        const Writing writing = on_wood(Letters::small, Align::centre, record.won ? gold : cream);
        const Box badge = cut_left(row, canvas.text_size(label.words, writing).x + 34, 3);
        canvas.box(badge, {ink, 0.75}, badge.height / 2);
        draw_label(canvas, label, shrunk(badge, 2), writing);
    }
}

// It looks over the lower left corner, with a dot for each tier.
void draw_boss(const Game& g, const Track& it, Box row, Canvas& canvas) {
    constexpr double dot = 13, head = 52;
    // nullptr means that the track has no tiers. A rush is still drawn then, with its icon and no
    // dots; when all tiers are beaten, next_boss still gives the last one, so its picture stays.
    const WayToPlay* next = next_boss(g.career, it);
    if (!next && !ways_on(it.number).front().is_rush()) return;
    const Progress beaten = tiers_beaten(g.career, it);
    // With three tiers the badge is 52 + 3 * 13 + 6 = 97 wide, and the dots are centred at 58.5,
    // 71.5 and 84.5 from its left edge.
    const Box badge = cut_left(row, head + beaten.of * dot + 6);
    if (beaten.of > 0) canvas.box(badge, {ink, 0.75}, badge.height / 2);
    for (int tier = 0; tier < beaten.of; tier++)
        canvas.disc({badge.x + head + (tier + 0.5) * dot, middle(badge).y}, 4.5,
                    tier < beaten.done ? Colour{gold} : Colour{cream, 0.35});
    // The disc is 52 across in a strip only 20 high: it goes 2 past the left and lower edges and
    // stands 30 above the strip.
    const Point at{badge.x + head / 2 - 2, badge.y + badge.height - head / 2 + 2};
    canvas.disc(at, head / 2, {ink});
    canvas.disc(at, head / 2 - 2.5, {cream});
    const Box picture = box_around(at, head - 12, head - 12);
    next ? draw_outing(canvas, *next->boss, picture) : draw_icon_in(canvas, Rush_Icon, picture);
}

struct CardPlaces {
    Box picture, name;
};

// Cuts its own copy of the face. It is constexpr so that Card_Painter can work out, before any
// card exists, the same picture size that draw_track_card uses. The width follows from the height
// by the proportions of the field.
constexpr CardPlaces places_on(Box face) {
    cut_top(face, 4);
    const Box name = cut_bottom(face, 24);
    return {box_around(middle(face), face.height * field.width / field.height, face.height), name};
}

void draw_track_card(const Game& g, const Instance& card, Canvas& canvas) {
    const Track& it = track(which(card));
    const bool won = is_mastered(g.career, it);
    auto [picture, name] = places_on(draw_face(canvas, card, won ? Plate::honey : Plate::card));
    draw_framed(canvas, it, picture);
    write_in(canvas, title_of(g, it), shifted(name, 0, 1), on_paper(Letters::medium, Align::centre));
    if (won) draw_icon(canvas, Grade_Icon, {picture.x + picture.width - 22, name.y - 30}, 60, it.grade - 1);
    // Done after the frame is drawn, so that the picture keeps its full size while the badges stay
    // 4 inside it.
    picture = shrunk(picture, 4);
    draw_records(g, it, cut_top(picture, 26), canvas);
    draw_boss(g, it, cut_bottom(picture, 20), canvas);
}

const Kind Track_Card{.name = "Track_Card",
                      .parent = &Button,
                      .alarm = {[](Game&, Instance& card) { card.visible = true; }},
                      .tap = open_track,
                      .draw = draw_track_card};

void show_grade(Game& g, int grade) {
    g.destroy_all(Track_Card);
    // Serves as cell and as delay: the first card takes cell 0 and alarm 1, the second cell 1 and
    // alarm 2. A card stays hidden until its alarm shows it.
    int place = 0;
    for (const Track& it : tracks()) {
        if (it.grade != grade) continue;
        Instance& card = put(g, Track_Card, cards.cell(place++), it.number);
        card.visible = false;
        g.set(card, 0, place);  // they are dealt one by one
    }
}

void draw_tab(const Game& g, const Instance& tab, Canvas& canvas) {
    const int grade = which(tab);
    // The open grade is read off the first card on the table and stored nowhere else, so a grade
    // must have at least one track.
    const bool open = track(which(*g.first(Track_Card))).grade == grade;
    const Progress progress = mastered(g.career, grade);
    Box face = shrunk(draw_tab_face(canvas, tab, open), 0, 2);
    write_in(canvas, grade_name(g, grade), cut_top(face, 42), on_wood(Letters::large, Align::centre));
    draw_guest(canvas, mascots[grade - 1], 0, box_around(middle(cut_left(face, 76, 4)), 72, 58));
    draw_label(canvas, {&Grade_Icon, out_of(progress.done, progress.of), grade - 1.0}, face,
               on_wood(Letters::medium, Align::centre));
}

const Kind Grade_Tab{.name = "Grade_Tab",
                     .parent = &Button,
                     .tap = [](Game& g, Instance& tab) { show_grade(g, which(tab)); },
                     .draw = draw_tab};

// That of the last track. After a challenge, which may lie anywhere, the easiest that is not mastered.
int grade_to_show(const Game& g) {
    if (!outing_of(g.chosen)) return track(static_cast<int>(g.chosen.track)).grade;
    // The last grade is not tested: it is the answer when all easier ones are mastered, whether or
    // not it is mastered itself.
    for (int grade = 1; grade < grades; grade++)
        if (const Progress it = mastered(g.career, grade); it.done < it.of) return grade;
    return grades;
}

void furnish(Game& g) {
    furnish_menu(g);
    g.create(Card_Painter, 0, 0);
    put_side(g, Grade_Tab, grades, 1);
    show_grade(g, grade_to_show(g));
}

// Who has not beaten Vek yet has come to him over the moon.
void furnish_after_run(Game& g) {
    // This must come before furnish, because grade_to_show reads the choice to decide which grade
    // is laid out.
    if (is_same_run(g.chosen, vek_outing().choice) && !vek_outing().is_open(g.career))
        g.chosen = tiers_on(moon_track).back().plain;
    come_home(g);
    furnish(g);
    open_menu(g, Run_Setup);
}

const Room at_a_track{"Track_Setup", furnish_after_run};

}  // namespace

// The grade that will be open comes first.
const Kind Card_Painter{
    .name = "Card_Painter", .depth = -1000, .draw = [](const Game& g, const Instance&, Canvas& canvas) {
        constexpr Box picture = places_on(face_of(cards.cell(0))).picture;
        const int first = grade_to_show(g);
        // Two passes over the same tracks: with grade 2 first, the first pass takes only grade 2
        // and the second all others, so each track is prepared once in a draw.
        for (const bool is_first : {true, false})
            for (const Track& it : tracks())
                if ((it.grade == first) == is_first) prepare_track(canvas, it, picture);
    }};

const Room track_choice{"Track_Choice", furnish};

// g.chosen must still be the run that is being left, as it alone decides between the page of a
// challenge and the table of tracks.
void leave_run(Game& g) {
    const Outing* outing = outing_of(g.chosen);
    outing ? show_outing(g, *outing) : g.go_to(at_a_track);
}
