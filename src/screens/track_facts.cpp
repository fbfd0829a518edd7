/*
 * Works out from the career what has been reached on each track and turns it into titles, counts
 * and labels. The career is only read, and nothing is stored here, so the answers follow it at
 * once. mastered and tiers_beaten both add up small Progress values, one for each track or tier.
 */
#include "screens/track_facts.h"

#include "career/texts.h"
#include "modes/clocked.h"
#include "modes/standard_waves.h"
#include "tracks/picture.h"

const std::string& title_of(const Game& g, const Track& it) {
    return g.settings.language == "pl" ? it.title_pl : it.title;
}

const std::string& grade_name(const Game& g, int grade) { return text(g, "grade_" + std::to_string(grade)); }

double last_standard_wave() { return static_cast<double>(standard_waves().size()); }

bool is_mastered(const Career& career, const Track& it) {
    return career.milestone[it.number] >= last_standard_wave();
}

Progress mastered(const Career& career, int grade) {
    return summed(tracks(), [&](const Track& it) {
        // Works as a weight of 0 or 1, so a track of another grade adds nothing to either number.
        // Grade 0 counts all tracks.
        const double counts = grade == 0 || it.grade == grade;
        return Progress{counts * is_mastered(career, it), counts};
    });
}

Progress tiers_beaten(const Career& career, const Track& home) {
    return summed(tiers_on(home.number), [&](const WayToPlay& it) { return progress_in(career, *it.boss); });
}

const WayToPlay* next_boss(const Career& career, const Track& home) {
    const auto tiers = tiers_on(home.number);
    for (const WayToPlay& it : tiers)
        if (!it.boss->is_done(career)) return &it;
    // With all tiers done the last one stands in, so nullptr means only that there are none.
    return tiers.empty() ? nullptr : &tiers.back();
}

bool keeps_records(const Mode& mode) { return mode.waves || mode.time; }

std::vector<Label> labels_of(const Game& g, const Mode& mode, const TrackRecord& record) {
    // A time takes precedence, and waves are then not shown.
    if (record.time) return {{&Flag_Icon, clock_reading(*record.time)}};
    if (record.waves <= 0) return {{.words = text(g, "no_record")}};
    std::vector<Label> all = {
        {&Flag_Icon, out_of(std::min(record.waves, mode.last_wave()), mode.last_wave())}};
    if (record.beyond > 0) all.push_back({&Endless_Icon, '+' + grouped(record.beyond)});
    return all;
}

void draw_framed(Canvas& canvas, const Track& it, const Box& box) {
    draw_track(canvas, it, box);
    canvas.frame(shrunk(box, -2), {ink}, 3, 6);
}
