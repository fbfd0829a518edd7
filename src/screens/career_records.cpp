// What a career has achieved: in all, on every track, against every boss and in every challenge.
#include "career/texts.h"
#include "modes/clocked.h"
#include "screens/career_pages.h"
#include "screens/track_facts.h"

#include <algorithm>

namespace {

// --- in all, with a medal for every grade whose tracks are all mastered

double most(const Tracks& of) { return *std::ranges::max_element(of.values); }

// The file has room for more tracks than there are.
Progress waves_passed(const Career& career) {
    // Every track counts out of the same last wave. If that were 60, two tracks at 10 and 20 would
    // add up to 30 of 120.
    const double last = last_standard_wave();
    return summed(tracks(), [&](const Track& it) { return Progress{career.milestone[it.number], last}; });
}

// The highest number reached on a single track in any of the three modes, not a sum. No goal is
// given, so draw_record writes the bare number without a bar.
Progress furthest_beyond(const Career& career) {
    return {std::max({most(career.bestwave), most(career.besthardwave), most(career.bestnightwave)})};
}

// The list of wares is built once and handed on for each family, instead of being built again for
// every row.
Progress all_tiers_opened(const Career& career) {
    const std::vector<Ware> all = wares(career);
    return summed(families, [&](const FamilyRow& it) { return tiers_opened(career, it.family, all); });
}

// A track without a boss has a count of 0 tiers, so it adds nothing to either side of the sum.
Progress bosses_beaten(const Career& career) {
    return summed(tracks(), [&](const Track& it) { return tiers_beaten(career, it); });
}

Progress challenges_won(const Career& career) {
    return summed(outing_sorts, [&](Outing::Sort sort) { return outings_won(career, sort); });
}

// A plain function pointer does for the counting, so a named function and a lambda without
// captures both fit into the table.
struct Record {
    const char* text;
    const Sprite& icon;
    Progress (*of)(const Career&);
};
// The order here is the order of the lines on the page. show_records counts in the same order and
// draw_all pairs count and record by index, so a new entry needs no change elsewhere.
const Record records[] = {
    {"record_mastered", Cup_Icon, [](const Career& career) { return mastered(career, 0); }},
    {"record_waves", Flag_Icon, waves_passed},
    {"record_bosses", Skull_Icon, bosses_beaten},
    {"record_challenges", Trial_Icon, challenges_won},
    {"record_tiers", Up_Icon, all_tiers_opened},
    {"record_score", Star_Icon, [](const Career& career) { return Progress{most(career.score)}; }},
    {"record_endless", Endless_Icon, furthest_beyond},
};

// Lives in the Achieve_Control instance and goes with it, so each opening of the book starts at
// chapter 0 with fresh counts.
struct Reading {
    int chapter = 0;
    std::vector<Progress> records;  // counted when the book is opened
};
// Declared ahead because of a circle: draw_all needs it, the chapters name draw_all, and
// Achieve_Control, in which it looks, draws the chapters.
Reading& reading(const Game&);

// Each cut takes its strip out of the rest, so the text comes last and gets what icon, bar and
// number have left.
void draw_record(const Game& g, const Record& record, Progress it, const Box& box, Canvas& canvas) {
    draw_plate(canvas, Plate::paper, box);
    Box rest = shrunk(box, 10, 6);
    draw_icon_in(canvas, record.icon, cut_left(rest, rest.height, 10));
    // A goal of 0 means that there is none. The test also keeps the division from running on 0; 30
    // of 120 fills a quarter of the bar.
    if (it.of > 0) draw_bar(canvas, cut_bottom(rest, 12, 2), it.done / it.of, sap);
    write_in(canvas, it.of > 0 ? out_of(it.done, it.of) : grouped(it.done), cut_right(rest, 130),
             on_paper(Letters::medium, Align::right));
    write_in(canvas, text(g, record.text), rest, on_paper(Letters::medium));
}

void draw_medal(const Game& g, int grade, const Box& box, Canvas& canvas) {
    const Progress it = mastered(g.career, grade);
    // Won only when nothing of the grade is missing; this one flag decides the colour of the name,
    // the rays and the strength of the medal.
    const bool won = it.done == it.of;
    draw_plate(canvas, Plate::slot, box);
    Box rest = shrunk(box, 10);
    // Cut first so that it keeps the bottom edge, with the name above it, though it is drawn last.
    const Box bar = cut_bottom(rest, 24, 4);
    write_in(canvas, text(g, "medal_" + std::to_string(grade)), cut_bottom(rest, 42),
             on_wood(Letters::small, Align::centre, won ? gold : cream));
    // Before the medal, so that the rays lie behind it; the negative margin lets them reach 8
    // beyond its box.
    if (won) draw_icon_in(canvas, Rays_Icon, shrunk(rest, -8));
    // Grades count from 1 but the pictures from 0, so grade 1 takes picture 0.
    draw_icon_in(canvas, Grade_Icon, rest, grade - 1, won ? 1 : 0.55);
    draw_progress(canvas, bar, it, gold);
}

void draw_all(const Game& g, Box rest, Canvas& canvas) {
    // The medals must be cut off before the lines are laid out, as the lines fill what is left.
    // Half as many rows as grades in two columns gives each medal a cell only while the number of
    // grades is even: 4 make 2 rows.
    const Grid medals{cut_right(rest, 340, 8), 2, grades / 2}, lines{rest, 1, std::size(records)};
    for (int n = 0; n < std::ssize(records); n++)
        draw_record(g, records[n], reading(g).records[n], lines.cell(n), canvas);
    for (int grade = 1; grade <= grades; grade++) draw_medal(g, grade, medals.cell(grade - 1), canvas);
}

// --- the tracks of a grade: a line for each, a column for each mode

constexpr double name_width = 168, score_width = 100;

// The heads and every line ask this same list, which keeps a mode in one column all the way down.
// The pointers lead into what modes() hands out.
std::vector<const Mode*> modes_with_records() {
    std::vector<const Mode*> all;
    for (const Mode& mode : modes())
        if (keeps_records(mode)) all.push_back(&mode);
    return all;
}

// The order of the tests matters: a time outranks the waves, no waves at all gives a dash, and
// only then does it count whether the run was won.
Label label_of(const Mode& mode, const TrackRecord& it) {
    if (it.time) return {&Cup_Icon, clock_reading(*it.time)};
    if (it.waves <= 0) return {.words = "–"};
    // Not won yet: how far it went out of the mode's last wave, and no cup.
    if (!it.won) return {.words = out_of(it.waves, mode.last_wave())};
    // A win at 60 waves with 12 beyond them reads "60 + 12"; without any beyond, just "60".
    return {&Cup_Icon, grouped(it.waves) + (it.beyond > 0 ? " + " + grouped(it.beyond) : "")};
}

// Cuts the name from the left and the score from the right by the same widths as draw_grade does
// for its heads. Change one and the columns no longer stand under their pictures.
void draw_track_line(const Game& g, const Track& it, Box line, Canvas& canvas) {
    write_in(canvas, title_of(g, it), cut_left(line, name_width), on_paper(Letters::small));
    const double score = g.career.score[it.number];
    write_in(canvas, score > 0 ? grouped(score) : "–", cut_right(line, score_width),
             on_paper(Letters::small, Align::centre));
    const std::vector<const Mode*> columns = modes_with_records();
    const Grid cells{line, static_cast<int>(columns.size())};
    for (int n = 0; const Mode* mode : columns)
        draw_label(canvas, label_of(*mode, record_of(g.career, *mode, it.number)), cells.cell(n++),
                   on_paper(Letters::medium, Align::centre));
}

// The chapter table holds plain functions that have no parameter for a grade, so each grade gets a
// function of its own.
template <int grade>
void draw_grade(const Game& g, Box page, Canvas& canvas) {
    draw_plate(canvas, Plate::paper, page);
    // The head is taken out of the rest here, and the lines below share what remains.
    Box rest = shrunk(page, 16, 8), head = cut_top(rest, 60);
    // The strip itself is not wanted: cutting it leaves the place above the names empty.
    cut_left(head, name_width);
    const std::vector<const Mode*> columns = modes_with_records();
    // The box comes as a copy, so cutting the word off its bottom leaves the icon the room above
    // and the caller's box untouched.
    auto draw_head = [&](const Sprite& icon, const char* key, Box box) {
        write_in(canvas, text(g, key), cut_bottom(box, 22), on_paper(Letters::small, Align::centre, bark));
        draw_icon_in(canvas, icon, box);
    };
    draw_head(Star_Icon, "score", cut_right(head, score_width));
    // Always as many rows as the fullest grade needs, so that the lines are equally high in every
    // grade.
    const Grid heads{head, static_cast<int>(columns.size())}, lines{rest, 1, most_of_a_grade, 0};
    for (int n = 0; const Mode* mode : columns) draw_head(mode->picture, mode->text, heads.cell(n++));
    for (int n = 0; const Track& it : tracks()) {
        // Passing over a track does not raise n, so the lines close up without gaps and the
        // shading keeps its rhythm.
        if (it.grade != grade) continue;
        // Shades the first line and every second one after it. It has to come before the line is
        // drawn, which writes over it and moves n on.
        if (n % 2 == 0) canvas.box(shrunk(lines.cell(n), -8, 0), {bark, 0.13}, 8);
        draw_track_line(g, it, lines.cell(n++), canvas);
    }
}

// --- bosses and challenges

void draw_boss(const Game& g, const Track& home, const Box& box, Canvas& canvas) {
    // There has to be a next boss to show, so draw_bosses calls this only for tracks that have
    // boss tiers.
    const WayToPlay& next = *next_boss(g.career, home);
    const Progress beaten = tiers_beaten(g.career, home);
    draw_plate(canvas, Plate::paper, box);
    Box rest = shrunk(box, 8, 6);
    const Grid marks{cut_bottom(rest, 22, 2), 5, 1, 0};
    // The row has five places and fewer marks are moved to its middle: with 3 tiers the shift is
    // (5 - 3) / 2, one whole place. The tiers already beaten come first and get their tick.
    for (int tier = 0; tier < beaten.of; tier++)
        draw_mark(canvas, shifted(marks.cell(tier), (5 - beaten.of) * marks.cell(0).width / 2, 0),
                  tier < beaten.done);
    draw_outing(canvas, *next.boss, shrunk(cut_left(rest, 68, 2), 8));
    write_in(canvas, text(g, next.text), rest, on_paper(Letters::medium, Align::centre));
}

void draw_bosses(const Game& g, Box page, Canvas& canvas) {
    // Sixteen places, filled in the order of the tracks; those without a boss take none.
    const Grid grid{page, 4, 4};
    for (int n = 0; const Track& it : tracks())
        if (tiers_beaten(g.career, it).of > 0) draw_boss(g, it, grid.cell(n++), canvas);
}

void draw_outing_line(const Game& g, const Outing& it, const Box& box, Canvas& canvas) {
    draw_plate(canvas, Plate::paper, box);
    Box rest = shrunk(box, 8, 6);
    draw_outing(canvas, it, shrunk(cut_left(rest, 44, 8), 0, -2));
    draw_mark(canvas, cut_right(rest, 26, 4), it.is_done(g.career));
    // Only a best time takes a strip from the bottom; without one the name has the full height to
    // itself.
    if (const auto best = it.best_time(g.career))
        write_in(canvas, text(g, "time_left", {clock_reading(*best)}), cut_bottom(rest, 18),
                 on_paper(Letters::small, Align::left, bark));
    write_in(canvas, text(g, it.text), rest, on_paper(Letters::medium));
}

// A column for each sort.
void draw_challenges(const Game& g, Box page, Canvas& canvas) {
    // The number of rows is the same for each sort, so the lines of the three columns stand level
    // with one another.
    constexpr int most_with_a_record = 6;
    const Grid columns{page, 3};
    for (int column = 0; const auto sort : {Outing::trial, Outing::against_the_clock, Outing::rush}) {
        const Grid lines{columns.cell(column++), 1, most_with_a_record};
        // An outing that keeps no record of being won is left out here, and n moves only for those
        // drawn.
        for (int n = 0; const Outing* it : outings(sort))
            if (it->won) draw_outing_line(g, *it, lines.cell(n++), canvas);
    }
}

void draw_tower_rooms(const Game& g, Box page, Canvas& canvas) {
    // The rows follow the number of families: 21 of them would make 7 rows of 3. A cell for every
    // room needs a number that divides by three and no more rooms than families.
    const Grid lines{page, 3, families.size() / 3, 4};
    for (int n = 0; const Outing* it : outings(Outing::tower_room))
        draw_outing_line(g, *it, lines.cell(n++), canvas);
}

// --- the book

struct Chapter {
    const char* text;
    Label sign;
    void (*draw)(const Game&, Box, Canvas&);
};
// The place in this table is what a tab carries as its number and what Reading::chapter holds. The
// signs have no words yet; draw_chapter_tab adds them, since text() needs the game.
const Chapter chapters[] = {
    {"in_all", {&Cup_Icon}, draw_all},
    {"grade_1", {&Grade_Icon, "", 0}, draw_grade<1>},
    {"grade_2", {&Grade_Icon, "", 1}, draw_grade<2>},
    {"grade_3", {&Grade_Icon, "", 2}, draw_grade<3>},
    {"grade_4", {&Grade_Icon, "", 3}, draw_grade<4>},
    {"bosses", {&Skull_Icon}, draw_bosses},
    {"challenges", {&Trial_Icon}, draw_challenges},
    {"tower_rooms", {&Tower_Room_Icon}, draw_tower_rooms},
};

const Kind Achieve_Control{.name = "Achieve_Control",
                           .parent = &Widget,
                           .depth = -301,
                           .draw = [](const Game& g, const Instance& it, Canvas& canvas) {
                               // The chapter is looked up at every drawing, so a tab has only to
                               // change the number to turn the page.
                               chapters[own<Reading>(it).chapter].draw(g, box_of(canvas, it), canvas);
                           }};

// Needs the control to be there already. Tabs and pages share this one Reading, even where the
// game itself is const.
Reading& reading(const Game& g) { return own<Reading>(*g.first(Achieve_Control)); }

void draw_chapter_tab(const Game& g, const Instance& tab, Canvas& canvas) {
    // A copy, because the words are filled in and the table is constant.
    Label label = chapters[which(tab)].sign;
    label.words = text(g, chapters[which(tab)].text);
    draw_label(canvas, label, shrunk(draw_tab_face(canvas, tab, reading(g).chapter == which(tab)), 4, 0),
               on_wood(Letters::medium));
}

const Kind Chapter_Tab{.name = "Chapter_Tab",
                       .parent = &Button,
                       .tap = [](Game& g, Instance& tab) { reading(g).chapter = which(tab); },
                       .draw = draw_chapter_tab};

}  // namespace

// The control goes up before the tabs, since they find the open chapter through it. The records
// are counted once, here, while the medals count afresh each time they are drawn. Page_Board must
// already stand, as the tabs are put on it.
void show_records(Game& g) {
    Box page = career_page;
    const Grid tabs{cut_left(page, 180, 8), 1, std::size(chapters), 3};
    Reading& book = own<Reading>(put(g, Achieve_Control, page));
    for (const Record& it : records) book.records.push_back(it.of(g.career));
    for (int n = 0; n < std::ssize(chapters); n++)
        put_on(g, *g.first(Page_Board), Chapter_Tab, tabs.cell(n), n);
}
