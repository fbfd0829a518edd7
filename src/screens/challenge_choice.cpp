// Choosing a challenge: a card for each, and a last look at it before the run.
#include "career/texts.h"
#include "core/track_room.h"
#include "modes/clocked.h"
#include "modes/encounters.h"
#include "screens/kinds.h"
#include "screens/offer.h"
#include "screens/openings.h"
#include "screens/rooms.h"
#include "screens/track_facts.h"
#include "tracks/picture.h"

namespace {

// What belongs to one sort of challenge. The key in shut names a sentence with gaps, which
// what_opens fills.
struct Shelf {
    const char* text;
    const Sprite& icon;
    const char* shut;  // what opens one that is not open yet
};
const Shelf shelves[] = {  // by Outing::Sort
    {"tower_rooms", Tower_Room_Icon, "opens_with_tier"},
    {"trials", Trial_Icon, "opens_with_boss"},
    {"against_the_clock", Clock_Icon, "opens_in_order"},
    {"rushes", Rush_Icon, "opens_in_order"}};

const Track& track_of(const Outing& it) { return track(static_cast<int>(it.choice.track)); }

// Its tick and its best time, if it can have them. They take their room from the right end of the row.
void draw_standing(const Game& g, const Outing& it, Box& row, Letters letters, Canvas& canvas) {
    // An outing with no record of being won can have no tick, and says "not_recorded" instead. A
    // best time takes the place of those words.
    if (it.won) draw_mark(canvas, cut_right(row, row.height, 4), it.is_done(g.career));
    std::string words = it.won ? "" : text(g, "not_recorded");
    if (const auto best = it.best_time(g.career)) words = text(g, "time_left", {clock_reading(*best)});
    const Writing writing = on_paper(letters, Align::right);
    // Measured with the same writing that is used to draw, plus 1 to spare, so that the caller
    // gets back all the room the words do not need.
    write_in(canvas, words, cut_right(row, canvas.text_size(words, writing).x + 1, 4), writing);
}

// --- the last look

constexpr Box briefing_box = box_around(middle(whole_screen), 800, 400);

struct BriefingPlaces {
    Box picture, track, paper, back, begin;
};
// The order of the cuts makes the layout. The left column gives its bottom to the back button,
// then a strip to the track's name, and the picture keeps the rest. On the right the paper keeps
// what is above the begin button.
constexpr BriefingPlaces at = [] {
    BriefingPlaces it;
    Box right = inside_panel(briefing_box), left = cut_left(right, 350, 14);
    it.back = cut_bottom(left, 72, 10);
    it.track = cut_bottom(left, 34, 6);
    it.picture = shrunk(left, 2);
    it.begin = cut_bottom(right, 72, 10);
    it.paper = right;
    return it;
}();

// g.chosen must name an outing before anything here is created or drawn; open_briefing and
// show_outing both see to that first.
const Outing& briefed(const Game& g) { return *outing_of(g.chosen); }

void draw_briefing(const Game& g, const Instance&, Canvas& canvas) {
    const Outing& it = briefed(g);
    draw_panel(canvas, briefing_box, text(g, it.text));
    draw_framed(canvas, track_of(it), at.picture);
    draw_plate(canvas, Plate::slot, at.track);
    write_in(canvas, title_of(g, track_of(it)), at.track, on_wood(Letters::medium, Align::centre));

    draw_plate(canvas, Plate::paper, at.paper);
    // The foot is cut off here and its shade drawn at nearly full width; after that it is
    // narrowed, so that the words keep clear of the edge.
    Box rest = shrunk(at.paper, 14, 12), foot = cut_bottom(rest, 38, 4);
    canvas.box(shrunk(foot, -4, 0), {bark, 0.15}, 10);
    foot = shrunk(foot, 2, 4);
    // Goes before the prize, because it shortens the foot from the right and the prize may only
    // use what remains.
    draw_standing(g, it, foot, Letters::medium, canvas);
    draw_labels(canvas, labels_of(g, next_prize(it, g.career)), foot, on_paper(Letters::medium));
    const Box picture = cut_top(rest, 108);
    // Rays first, so that they lie behind the challenge's own picture.
    draw_icon_in(canvas, Rays_Icon, shrunk(picture, -10));
    draw_outing(canvas, it, shrunk(picture, 6));
    write_in(canvas, text(g, it.text + "_rule"), rest, on_paper(Letters::medium, Align::centre));
    prepare_ground(canvas, track_of(it));
}

// Starts the very choice that the panel shows, as both ask briefed.
const Kind Set_Out_Button = button(
    "Set_Out_Button", {.text = "play", .icon = &Play_Icon, .plate = Plate::leaf, .letters = Letters::large},
    [](Game& g, Instance&) { start_run(g, briefed(g).choice); });

std::string what_opens(const Game& g, const Outing& it) {
    const char* key = shelves[it.sort].shut;
    // Without another outing to win first, the track's title is all the sentence needs.
    if (!it.after) return text(g, key, {title_of(g, track_of(it))});
    // The outing to be won first is told by its boss: the boss leads to its home track, and the
    // first tier there gives the name.
    const int home = encounter_with(it.after->boss).track;
    // Number, name and track go in as the sentence's three gaps, in this order.
    return text(g, key,
                {grouped(it.after->number), text(g, tiers_on(home).front().text), title_of(g, track(home))});
}

void draw_shut(const Game& g, const Instance& sign, Canvas& canvas) {
    const Outing& it = briefed(g);
    draw_plate(canvas, Plate::slot, box_of(canvas, sign));
    Box rest = shrunk(box_of(canvas, sign), 10, 6);
    draw_icon_in(canvas, Lock_Icon, cut_left(rest, 44, 8));
    write_in(canvas, what_opens(g, it), rest, on_wood(Letters::medium));
}

const Kind Shut_Sign{.name = "Shut_Sign", .parent = &Widget, .draw = draw_shut};

// Runs when the panel is created, so g.chosen has to be set before the menu is opened.
void furnish_briefing(Game& g, Instance& panel) {
    fill(panel, briefing_box);
    put_on(g, panel, Not_Here_Button, at.back);
    // Either the button or the sign stands in this place, decided once at this moment. A shut
    // challenge has no button that could start it.
    put_on(g, panel, briefed(g).is_open(g.career) ? Set_Out_Button : Shut_Sign, at.begin);
}

const Kind Briefing{
    .name = "Briefing", .parent = &Panel, .depth = -300, .create = furnish_briefing, .draw = draw_briefing};

// --- the cards

constexpr int rows = 4, cards_on_a_page = 12;

// The defaults matter: naming only a sort, as a tap on its tab does, opens the first page.
struct Browsing {
    Outing::Sort sort = Outing::tower_room;
    int page = 0;
};
// Draws nothing and only carries the Browsing, so it has to exist before show is called or a tab
// is drawn.
const Kind Challenge_Table{.name = "Challenge_Table"};
Browsing& browsing(const Game& g) { return own<Browsing>(*g.first(Challenge_Table)); }

// A card's number counts through the whole shelf of the sort, not through its page. It means
// something else once the sort changes, which is why show clears the old cards away.
const Outing& outing_on(const Game& g, const Instance& card) {
    return *outings(browsing(g).sort)[which(card)];
}

struct CardPlaces {
    Box picture, name, rule, prize;
};

// On a narrow card the rule needs the whole width, below the rest.
CardPlaces places_on(Box face, bool wide) {
    CardPlaces it;
    // Cut before the picture, so that the rule runs below it too. The picture then becomes a
    // square of the height that is left: 56 on a face 100 high.
    if (!wide) it.rule = cut_bottom(face, 42, 2);
    it.picture = cut_left(face, wide ? 100 : face.height, 8);
    it.prize = cut_bottom(face, 26);
    // Leaves exactly 26 for the name. On a face 100 high the prize takes 26, the rule 48 and the
    // name the last 26.
    if (wide) it.rule = shrunk(cut_bottom(face, face.height - 26), 0, 4);
    it.name = face;
    return it;
}

void draw_outing_card(const Game& g, const Instance& card, Canvas& canvas) {
    const Outing& it = outing_on(g, card);
    const bool open = it.is_open(g.career);
    // Done is asked before open, so a challenge that has been won is honey in either case.
    const Plate plate = it.is_done(g.career) ? Plate::honey : open ? Plate::card : Plate::stone;
    const Box face = shrunk(draw_face(canvas, card, plate), 5, 3);
    // The card works out its own form. In three columns no face can be wider than a third of the
    // table, so only the cards of two columns are wide.
    const bool wide = face.width > card_table.width / 3;
    auto [picture, name, rule, prize] = places_on(face, wide);

    const double radius = picture.width / 2;
    canvas.disc(middle(picture), radius, {0xffffff, 0.45});
    draw_outing(canvas, it, shrunk(picture, wide ? 8 : 0), open ? 1 : 0.55);
    // At 0.7 and 0.6 of the radius the lock sits about 0.92 of the way out, near the rim, and
    // leaves the middle of the picture free.
    if (!open)
        draw_icon(canvas, Lock_Icon, {middle(picture).x + 0.7 * radius, middle(picture).y + 0.6 * radius},
                  30);
    write_in(canvas, text(g, it.text), name, on_paper(Letters::medium));
    write_in(
        canvas, text(g, it.text + "_rule"), rule,
        on_paper(wide ? Letters::medium : Letters::small, Align::left, plate == Plate::card ? bark : ink));
    // Tick and words take their room from the right end of the prize's row, so they go before the
    // labels.
    if (wide)
        draw_standing(g, it, prize, Letters::small, canvas);
    else if (it.won)  // there is no room for words
        draw_mark(canvas, cut_right(prize, prize.height, 4), it.is_done(g.career));
    draw_labels(canvas, labels_of(g, next_prize(it, g.career)), prize, on_paper(Letters::small));
}

// The choice comes first, since the panel reads it while it is being created.
void open_briefing(Game& g, Instance& card) {
    g.chosen = outing_on(g, card).choice;
    open_menu(g, Briefing);
}

const Kind Outing_Card{
    .name = "Outing_Card", .parent = &Button, .tap = open_briefing, .draw = draw_outing_card};

// Declared ahead because the tap of a page tab calls it, while it puts up those tabs itself.
void show(Game&, Browsing);

void draw_page_tab(const Game& g, const Instance& tab, Canvas& canvas) {
    // Pages count from 0 and the words from 1. Of 30 challenges page 0 reads "1 – 12", and page 2
    // stops at the end with "25 – 30".
    const int first = which(tab) * cards_on_a_page;
    const int last = std::min<int>(first + cards_on_a_page, std::ssize(outings(browsing(g).sort)));
    write_in(canvas, grouped(first + 1) + " – " + grouped(last),
             draw_tab_face(canvas, tab, browsing(g).page == which(tab)),
             on_wood(Letters::medium, Align::centre));
}

const Kind Page_Tab{.name = "Page_Tab",
                    .parent = &Button,
                    .tap =
                        [](Game& g, Instance& tab) {
                            // Sort and page are read out before show destroys the page tabs, this
                            // one among them.
                            show(g, {browsing(g).sort, which(tab)});
                        },
                    .draw = draw_page_tab};

// Records the new place, then sweeps away the old cards and page tabs and puts up new ones. The
// place comes as a copy, so nothing in it depends on what is destroyed here.
void show(Game& g, Browsing place) {
    browsing(g) = place;
    g.destroy_all(Outing_Card);
    g.destroy_all(Page_Tab);
    const int all = static_cast<int>(outings(place.sort).size());
    // Rounds up: 12 challenges need 1 page, 13 need 2.
    const int pages = (all + cards_on_a_page - 1) / cards_on_a_page;
    Box rest = card_table;
    // A single page gets no tabs, and its cards have the whole height of the table.
    if (pages > 1) {
        const Grid tabs{cut_top(rest, 46, 6), pages};
        for (int page = 0; page < pages; page++) put(g, Page_Tab, tabs.cell(page), page);
    }
    // Up to 8 challenges fit into two columns of wide cards. More take three, whose 12 places are
    // one full page. The total decides, not what lies on this page, so a short last page keeps the
    // same cards.
    const Grid cards{rest, all > 2 * rows ? 3 : 2, rows};
    const int first = place.page * cards_on_a_page;
    // n - first is the place on the page, while n itself goes along as the card's number in the
    // shelf.
    for (int n = first; n < std::min(all, first + cards_on_a_page); n++)
        put(g, Outing_Card, cards.cell(n - first), n);
}

void draw_sort_tab(const Game& g, const Instance& tab, Canvas& canvas) {
    // A tab's number is a place in outing_sorts, and the sort found there is what picks the shelf.
    const Outing::Sort sort = outing_sorts[which(tab)];
    const Progress won = outings_won(g.career, sort);
    Box face = shrunk(draw_tab_face(canvas, tab, browsing(g).sort == sort), 4, 2);
    write_in(canvas, text(g, shelves[sort].text), cut_top(face, 34), on_wood(Letters::medium, Align::centre));
    draw_icon_in(canvas, shelves[sort].icon, cut_left(face, 60));
    draw_label(canvas, {&Tick_Icon, out_of(won.done, won.of)}, face, on_wood(Letters::medium, Align::centre));
}

const Kind Sort_Tab{.name = "Sort_Tab",
                    .parent = &Button,
                    .tap = [](Game& g, Instance& tab) { show(g, {outing_sorts[which(tab)]}); },
                    .draw = draw_sort_tab};

void furnish_around(Game& g, const Outing& it) {
    furnish_menu(g);
    // Must come before show, which writes the place into it.
    g.create(Challenge_Table, 0, 0);
    put_side(g, Sort_Tab, std::size(outing_sorts), 0);
    const auto& shelf = outings(it.sort);
    // Opens the page on which the outing lies: position 14 gives 14 / 12, page 1. The search
    // compares addresses, so it must be the outing from the shelf itself and not a copy.
    show(g, {it.sort, static_cast<int>(std::ranges::find(shelf, &it) - shelf.begin()) / cards_on_a_page});
}

// The title may have named a room to him who comes.
void furnish(Game& g) {
    // If no room is named there is nullptr here, and the first tower room takes its place, which
    // means the first page of that sort.
    const Outing* named = next_room(g);
    furnish_around(g, named ? *named : *outings(Outing::tower_room).front());
}

// Lays out the shelf and page of the chosen challenge first and opens the panel last, so that the
// fitting cards lie beneath it.
void furnish_briefed(Game& g) {
    come_home(g);
    furnish_around(g, briefed(g));
    open_menu(g, Briefing);
}

// Entered through show_outing, because furnishing it depends on g.chosen.
const Room at_a_challenge{"Challenge_Briefing", furnish_briefed};

}  // namespace

const Room challenge_choice{"Challenge_Choice", furnish};

void show_outing(Game& g, const Outing& it) {
    // Before the change of room, as the new room looks up the challenge while it is furnished.
    g.chosen = it.choice;
    g.go_to(at_a_challenge);
}
