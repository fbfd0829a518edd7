#include "screens/track_facts.h"

#include "career/texts.h"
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
    Progress found;
    for (const Track& it : tracks()) {
        if (grade > 0 && it.grade != grade) continue;
        found.of++;
        found.done += is_mastered(career, it);
    }
    return found;
}

std::vector<Label> records_on(const Career& career, const Track& it) {
    const double waves = career.milestone[it.number], beyond = career.bestwave[it.number];
    if (waves <= 0) return {};
    std::vector<Label> all = {{&Flag_Icon, grouped(waves)}, {&Star_Icon, grouped(career.score[it.number])}};
    if (beyond > 0) all.push_back({&Endless_Icon, grouped(beyond)});
    return all;
}

void draw_framed(Canvas& canvas, const Track& it, const Box& box) {
    draw_track(canvas, it, box);
    canvas.frame(shrunk(box, -2), {ink}, 3, 6);
}
