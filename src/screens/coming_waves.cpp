#include "screens/coming_waves.h"

#include "career/texts.h"
#include "core/kinds.h"
#include "screens/flonk_cards.h"
#include "screens/kinds.h"
#include "screens/run_places.h"
#include "screens/track_facts.h"
#include "screens/widgets.h"
#include "spawner/waves.h"

#include <algorithm>

namespace {

constexpr double panel_height = 64, cap_height = 32;
constexpr int panels = 8;  // one more than are seen at rest

double last_wave(const Game& g) {  // 0: there is none
    const SenderRow* rules = rules_of_run(g);
    return rules ? rules->last_wave : 0;
}

Shown shown(const Game& g) {
    const SenderRow* rules = rules_of_run(g);
    return rules ? rules->shown : Shown{};
}

std::vector<Group> groups_of(const Game& g, int wave) {
    if (!shown(g).coming) return {};
    std::vector<Group> all = shown(g).coming(g, wave);
    for (const BossWave& boss : rules_of_run(g)->bosses)
        if (boss.wave == wave && boss.beside) all.push_back(named(0, boss.amount, *boss.beside, boss.layer));
    return all;
}

// Each sort once with its whole number, the strongest first.
std::vector<Group> guests(const Game& g, double wave) {
    std::vector<Group> all;
    for (const Group& group : groups_of(g, static_cast<int>(wave))) {
        const auto alike = std::ranges::find_if(all, [&](const Group& other) {
            return other.kind == group.kind && other.layer == group.layer && other.type == group.type;
        });
        if (alike == all.end())
            all.push_back(group);
        else
            alike->amount += group.amount;
    }
    std::ranges::stable_sort(all, std::greater{},
                             [](const Group& it) { return std::pair(it.kind != nullptr, it.layer); });
    return all;
}

// Side by side, each above its number. A long number takes room from a short one.
void draw_guests(Canvas& canvas, const std::vector<Group>& all, Box box, const Writing& writing) {
    auto width_of = [&](const Group& it) { return canvas.text_size(grouped(it.amount), writing).x; };
    Box amounts = cut_bottom(box, 0.75 * canvas.text_size("0", writing).y);
    double spare = box.width;
    for (const Group& it : all) spare -= width_of(it);
    const Grid row{box, static_cast<int>(all.size()), 1, 0};
    for (int n = 0; const Group& it : all) {
        const Box cell = row.cell(n++);
        draw_guest(canvas, it, shrunk(cell, 0.06 * cell.width, 0.06 * cell.height));
        write_in(canvas, grouped(it.amount), cut_left(amounts, width_of(it) + spare / all.size()), writing);
    }
}

// --- the strip

double height_for(const Game& g, const Instance& panel) {
    return cap_height + (panel.count - wave_in_play(g) + 0.5) * panel_height;
}

// The panels rise when a wave is over. What leaves at the top comes back as the last of the strip.
void rise(Game& g, Instance& panel) {
    constexpr double haste = 0.2;
    panel.y += std::clamp((height_for(g, panel) - panel.y) * haste, -panel_height, panel_height);
    if (panel.count < wave_in_play(g) && panel.y < 1) {
        panel.count += panels;
        panel.y = panel.last_y = height_for(g, panel);
    }
    panel.visible = panel.y < places::below.y + panel_height / 2 - 1;
}

void draw_coming(const Game& g, const Instance& panel, Canvas& canvas) {
    constexpr std::size_t most = 2;
    const Box box = shrunk(box_of(canvas, panel), 3, 1);
    std::vector<Group> all = guests(g, panel.count);
    if (all.empty()) {
        draw_plate(canvas, Plate::slot, shrunk(box, 2));
        if (last_wave(g) > 0 && panel.count == last_wave(g) + 1)
            draw_icon_in(canvas, Cup_Icon, shrunk(box, 8));
        return;
    }
    const bool now = panel.count == wave_in_play(g);
    draw_plate(canvas, now ? Plate::honey : Plate::paper, box, now);
    Box rest = shrunk(box, 4, 3);
    const Box top = shrunk(cut_top(rest, 15), 1, 0);
    write_in(canvas, grouped(panel.count), top, on_wood(Letters::small));
    if (all.size() > most) {
        write_in(canvas, "+", top, on_paper(Letters::small, Align::right));
        all.resize(most);
    }

    draw_guests(canvas, all, rest, on_paper(Letters::small, Align::centre));
}

// The panels slide away under it.
const Kind Strip_Cap{.name = "Strip_Cap",
                     .parent = &Widget,
                     .depth = places::wall_depth,
                     .draw = [](const Game& g, const Instance& it, Canvas& canvas) {
                         const Box box = box_of(canvas, it);
                         draw_plate(canvas, Plate::wall, box);
                         write_in(canvas, text(g, "waves"), box, on_wood(Letters::small, Align::centre));
                     }};

void furnish(Game& g, Instance&) {
    Box rest = places::strip;
    put(g, Strip_Cap, cut_top(rest, cap_height));
    for (int wave = 1; wave <= panels; wave++) put(g, Wave_Panel, cut_top(rest, panel_height), wave);
}

// --- the news

// A flag stands where the player's best run on this track has ended.
void draw_way(const Game& g, const Box& bar, Canvas& canvas) {
    const double last = last_wave(g),
                 best = shown(g).best ? (g.career.*shown(g).best)[static_cast<int>(g.track)] : 0;
    draw_bar(canvas, bar, last > 0 ? (wave_in_play(g) - 1) / last : 1, sap);
    if (best > 0 && best < last)
        draw_icon(canvas, Flag_Icon, {bar.x + bar.width * best / last + 6, bar.y}, 24);
    draw_icon(canvas, last > 0 ? Cup_Icon : Endless_Icon, {bar.x + bar.width + 8, middle(bar).y - 4}, 36);
}

}  // namespace

void draw_wave_news(const Game& g, const Box& box, Canvas& canvas) {
    constexpr double guest_width = 64, least_width = 120, most_width = 330;
    const double wave = wave_in_play(g);
    const std::vector<Group> all = guests(g, wave);
    Box rest = shrunk(box, 0, 1);
    if (!all.empty()) {
        const Box paper =
            cut_right(rest, std::clamp(all.size() * guest_width + 16, least_width, most_width), 5);
        draw_plate(canvas, Plate::paper, paper);
        draw_guests(canvas, all, shrunk(paper, 8, 6), on_paper(Letters::medium, Align::centre));
    }
    draw_plate(canvas, Plate::slot, rest);
    rest = shrunk(rest, 14, 7);
    Box heading = cut_top(rest, 40, 9);
    const std::string words = shown(g).goal      ? shown(g).goal(g)
                              : last_wave(g) > 0 ? text(g, "wave_of", {grouped(wave), grouped(last_wave(g))})
                                                 : text(g, "wave", {grouped(wave)});
    const Writing large = on_wood(Letters::large);
    write_in(canvas, words, cut_left(heading, canvas.text_size(words, large).x + 1, 12), large);
    write_in(canvas, title_of(g, track(static_cast<int>(g.track))), heading,
             on_wood(Letters::medium, Align::right, gold));
    cut_right(rest, 22);
    draw_way(g, cut_top(rest, 16), canvas);
}

const Kind Wave_Panel{.name = "Wave_Panel",
                      .parent = &Widget,
                      .depth = places::wall_depth + 1,
                      .step = rise,
                      .draw = draw_coming};

const Kind Wave_Strip{.name = "Wave_Strip",
                      .parent = &Widget,
                      .depth = places::wall_depth + 2,
                      .create = furnish,
                      .draw = [](const Game&, const Instance&,
                                 Canvas& canvas) { draw_plate(canvas, Plate::wall, places::strip); },
                      .covers = true};
