/*
 * Draws the news of the run afresh from the game and its rules, and keeps nothing between two
 * draws. draw_run_news cuts its box into guests, heading, facts and a bar for the way, and each
 * helper fills the part it is given. The goal in words and the bar both take their end from
 * horizon, so they agree unless the rules word the goal themselves. A run without rules shows
 * nothing.
 */
#include "screens/run_news.h"

#include "bosses/defeat.h"
#include "career/texts.h"
#include "screens/coming_waves.h"
#include "screens/offer.h"
#include "screens/track_facts.h"
#include "screens/widgets.h"

#include <algorithm>

namespace {

// Horrors have no wave: they are there from the start.
bool hunts_a_boss(const Game& g, const SenderRow& rules) {
    return !g.won_early && (!rules.bosses.empty() || std::ranges::max(g.boss_tier) > 0);
}

// The wave of the last boss until the run is won over him, else the last wave. 0: there is neither.
double horizon(const Game& g, const SenderRow& rules) {
    return hunts_a_boss(g, rules) ? last_boss_wave(rules) : rules.last_wave;
}

// A goal worded by the rules comes first. With the last boss in wave 40, wave 12 gives
// "wave_before_boss"; from wave 40 on the boss himself is the goal. Without a boss, a horizon of 0
// leaves out the last wave.
std::string goal(const Game& g, const SenderRow& rules) {
    if (rules.shown.goal) return rules.shown.goal(g);
    const std::string wave = grouped(wave_in_play(g));
    const double last = horizon(g, rules);
    if (!hunts_a_boss(g, rules)) return text(g, last > 0 ? "wave_of" : "wave", {wave, grouped(last)});
    if (last > wave_in_play(g)) return text(g, "wave_before_boss", {wave, grouped(last)});
    return text(g, bosses_to_beat(g) > 1 ? "goal_bosses" : "goal_boss");
}

// A flag stands where the player's best run on this track has ended, a skull where a boss waits.
void draw_way(const Game& g, const SenderRow& rules, const Box& bar, Canvas& canvas) {
    const double last = horizon(g, rules);
    // Rules that keep no best have a null member pointer here, and 0 draws no flag.
    const double best = rules.shown.best ? (g.career.*rules.shown.best)[static_cast<int>(g.track)] : 0;
    auto place_of = [&](double wave) { return bar.x + bar.width * wave / last; };
    // Counts the waves that are over: wave 11 of 40 fills 10/40, a quarter. Beyond the horizon the
    // bar stays full, and without one it is full from the start, which also avoids dividing by 0.
    draw_bar(canvas, bar, last > 0 ? std::min(1.0, (wave_in_play(g) - 1) / last) : 1, sap);
    if (best > 0 && best < last) draw_icon(canvas, Flag_Icon, {place_of(best) + 6, bar.y + 2}, 20);
    // A boss of wave 20 stands at 19, where the bar arrives as his wave begins. The last one is
    // left out, as the sign at the end stands for him.
    for (const BossWave& boss : rules.bosses)
        if (boss.wave < last) draw_icon(canvas, Skull_Icon, {place_of(boss.wave - 1), middle(bar).y}, 18);
    const Sprite& end = hunts_a_boss(g, rules) ? Skull_Icon : last == 0 ? Endless_Icon : Cup_Icon;
    draw_icon(canvas, end, {bar.x + bar.width + 8, middle(bar).y}, 26);
}

// The points, and the rules that set this run apart.
std::vector<Label> facts(const Game& g) {
    std::vector<Label> all = {{&Star_Icon, grouped(std::max(0.0, g.points))}};
    // A limit that shuts out no family is not worth a label.
    if (g.towerlimit < std::ssize(families))
        all.push_back({&Lock_Icon, text(g, "families_left", {grouped(std::max(0.0, g.towerlimit))})});
    for (const Modifier& it : modifiers())
        if (g.*it.value == 1 && it.value != &Choice::flonkinfo) all.push_back({&it.icon, text(g, it.text)});
    return all;
}

// Where the row is too short, the last ones keep only their signs.
void draw_facts(std::vector<Label> all, Box row, Canvas& canvas) {
    // The labels come by value, so clearing their words changes this copy alone.
    constexpr double gap = 8;
    const Writing writing = on_wood(Letters::small);
    auto width_of = [&](const Label& it) {
        return row.height + (it.words.empty() ? 0 : canvas.text_size(it.words, writing).x + 5);
    };
    auto too_long = [&] {
        // Starts at -gap because there is one gap fewer than labels: widths of 100, 80 and 60 make
        // 240 + 2 * 8 = 256.
        double width = -gap;
        for (const Label& it : all) width += width_of(it) + gap;
        return width > row.width;
    };
    // Measures again after each cut and stops as soon as the row fits, so the points, which stand
    // first, are the last to lose their words.
    for (auto it = all.rbegin(); it != all.rend() && too_long(); ++it) it->words.clear();
    for (const Label& it : all) draw_label(canvas, it, cut_left(row, width_of(it), gap), writing);
}

}  // namespace

void draw_run_news(const Game& g, const Box& box, Canvas& canvas) {
    constexpr double guest_width = 64, least_width = 120, most_width = 340;
    const SenderRow* rules = rules_of_run(g);
    if (!rules) return;
    Box rest = shrunk(box, 0, 1);
    if (const std::vector<Group> all = guests(g, wave_in_play(g)); !all.empty()) {
        // Three groups take 3 * 64 + 16 = 208; one would take 80 and gets 120, six would take 400
        // and get 340.
        const Box paper =
            cut_right(rest, std::clamp(all.size() * guest_width + 16, least_width, most_width), 5);
        draw_plate(canvas, Plate::paper, paper);
        draw_guests(canvas, all, shrunk(paper, 8, 6), on_paper(Letters::medium, Align::centre));
    }
    draw_plate(canvas, Plate::slot, rest);
    rest = shrunk(rest, 12, 4);
    Box heading = cut_top(rest, 36, 3);
    const std::string& place = title_of(g, track(static_cast<int>(g.track)));
    const Writing golden = on_wood(Letters::medium, Align::right, gold);
    write_in(canvas, place, cut_right(heading, canvas.text_size(place, golden).x + 1, 12), golden);
    write_in(canvas, goal(g, *rules), shrunk(heading, 0, 2), on_wood(Letters::large));
    draw_facts(facts(g), cut_bottom(rest, 20, 4), canvas);
    // Room for the sign that draw_way sets 8 behind the end of the bar.
    cut_right(rest, 20);
    draw_way(g, *rules, rest, canvas);
}
