// What a career has achieved, and a medal for every grade whose tracks are all mastered.
#include "career/texts.h"
#include "screens/career_pages.h"
#include "screens/track_facts.h"

#include <algorithm>
#include <numeric>

namespace {

double most(const Tracks& of) { return *std::ranges::max_element(of.values); }

Progress waves_passed(const Career& career) {
    const auto& waves = career.milestone.values;
    return {std::accumulate(waves.begin(), waves.end(), 0.0), tracks().size() * last_standard_wave()};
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
    {"record_mastered", Cup_Icon, [](const Career& career) { return mastered(career, 0); }},
    {"record_waves", Flag_Icon, waves_passed},
    {"record_tiers", Up_Icon, tiers_opened},
    {"record_score", Star_Icon, [](const Career& career) { return Progress{most(career.score)}; }},
    {"record_endless", Endless_Icon, [](const Career& career) { return Progress{most(career.bestwave)}; }},
};

void draw_record(const Game& g, const Record& record, const Box& box, Canvas& canvas) {
    const Progress it = record.of(g.career);
    draw_plate(canvas, Plate::paper, box);
    Box rest = shrunk(box, 14, 11);
    draw_icon_in(canvas, record.icon, cut_left(rest, rest.height, 12));
    if (it.of > 0) draw_bar(canvas, cut_bottom(rest, 14, 4), it.done / it.of, sap);
    write_in(canvas, it.of > 0 ? out_of(it.done, it.of) : grouped(it.done), cut_right(rest, 200),
             on_paper(Letters::large, Align::right));
    write_in(canvas, text(g, record.text), rest, on_paper(Letters::medium));
}

void draw_medal(const Game& g, int grade, const Box& box, Canvas& canvas) {
    const Progress it = mastered(g.career, grade);
    const bool won = it.done == it.of;
    draw_plate(canvas, Plate::slot, box);
    Box rest = shrunk(box, 10);
    const Box bar = cut_bottom(rest, 24, 4);
    write_in(canvas, text(g, "medal_" + std::to_string(grade)), cut_bottom(rest, 42),
             on_wood(Letters::small, Align::centre, won ? gold : cream));
    if (won) draw_icon_in(canvas, Rays_Icon, shrunk(rest, -8));
    draw_icon_in(canvas, Grade_Icon, rest, grade - 1, won ? 1 : 0.55);
    draw_bar(canvas, bar, it.done / it.of, gold);
    write_in(canvas, out_of(it.done, it.of), bar, on_wood(Letters::small, Align::centre));
}

void draw(const Game& g, const Instance&, Canvas& canvas) {
    Box rest = career_page;
    const Grid medals{cut_right(rest, 400, 10), 2, grades / 2, 8}, lines{rest, 1, std::size(records), 8};
    for (int n = 0; const Record& record : records) draw_record(g, record, lines.cell(n++), canvas);
    for (int grade = 1; grade <= grades; grade++) draw_medal(g, grade, medals.cell(grade - 1), canvas);
}

}  // namespace

const Kind Achieve_Control{.name = "Achieve_Control", .depth = -301, .draw = draw};
