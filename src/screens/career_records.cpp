// What a career has achieved, and a medal for every grade whose tracks are all mastered.
#include "career/texts.h"
#include "core/track.h"
#include "screens/career_shop.h"
#include "screens/widgets.h"

#include <algorithm>
#include <numeric>

namespace {

constexpr double last_wave = 90;
constexpr int grades = 4;

struct Progress {
    double done = 0, of = 0;  // of 0: there is no end to it
};

double sum(const Tracks& of) { return std::accumulate(of.values.begin(), of.values.end(), 0.0); }
double most(const Tracks& of) { return *std::ranges::max_element(of.values); }

Progress mastered(const Career& career, int grade) {  // 0: in all grades
    Progress found;
    for (const Track& it : tracks()) {
        if (grade > 0 && it.grade != grade) continue;
        found.of++;
        found.done += career.milestone[it.number] >= last_wave;
    }
    return found;
}

Progress tiers_opened(const Career& career) {
    Progress found;
    for (const Ware& ware : wares(career)) {
        if (ware.sort != Ware::tier) continue;
        found.of++;
        found.done += may_buy(career, ware) == Answer::owned;
    }
    return found;
}

struct Record {
    const char* text;
    const Sprite& icon;
    Progress (*of)(const Career&);
};
const Record records[] = {
    {"record_mastered", Medal_Icon, [](const Career& career) { return mastered(career, 0); }},
    {"record_waves", Flag_Icon, [](const Career& career) { return Progress{sum(career.milestone)}; }},
    {"record_score", Star_Icon, [](const Career& career) { return Progress{most(career.score)}; }},
    {"record_endless", Endless_Icon, [](const Career& career) { return Progress{most(career.bestwave)}; }},
    {"record_tiers", Lock_Icon, tiers_opened},
};

std::string words(const Progress& it) {
    return it.of > 0 ? grouped(it.done).append(" / ").append(grouped(it.of)) : grouped(it.done);
}

void draw_record(const Game& g, const Record& record, const Box& box, Canvas& canvas) {
    const Progress progress = record.of(g.career);
    draw_plate(canvas, Plate::paper, box);
    draw_icon(canvas, record.icon, {box.x + 34, middle(box).y}, 44);
    write_in(canvas, text(g, record.text), {box.x + 68, box.y, 300, box.height}, on_paper(Letters::medium));
    write_in(canvas, words(progress), {box.x + 330, box.y, box.width - 346, box.height},
             on_paper(Letters::large, Align::right));
}

void draw_medal(const Game& g, int grade, const Box& box, Canvas& canvas) {
    const Progress progress = mastered(g.career, grade);
    const bool won = progress.done == progress.of;
    draw_plate(canvas, won ? Plate::paper : Plate::slot, box);
    draw_icon(canvas, Medal_Icon, {middle(box).x, box.y + 60}, 100, 0, won ? 1 : 0.4);
    write_in(canvas, text(g, "grade_" + std::to_string(grade)), {box.x + 6, box.y + 112, box.width - 12, 30},
             on_wood(Letters::medium, Align::centre));
    write_in(canvas, words(progress), {box.x + 6, box.y + 140, box.width - 12, 30},
             on_wood(Letters::medium, Align::centre));
}

void draw(const Game& g, const Instance& it, Canvas& canvas) {
    const Box box = box_of(canvas, it);
    draw_plate(canvas, Plate::board, box);
    for (int n = 0; n < static_cast<int>(std::size(records)); n++)
        draw_record(g, records[n], {box.x + 16, box.y + 16 + n * 82.0, 560, 74}, canvas);
    for (int grade = 1; grade <= grades; grade++)
        draw_medal(g, grade,
                   {box.x + 596 + (grade - 1) % 2 * 194.0, box.y + 16 + (grade - 1) / 2 * 206.0, 184, 196},
                   canvas);
}

}  // namespace

const Kind Record_Board{.name = "Record_Board", .parent = &Widget, .draw = draw};

void show_records(Game& g) { put(g, Record_Board, {14, 126, 996, 442}); }
