#include "screens/coming_waves.h"

#include "bosses/boss.h"
#include "career/texts.h"
#include "core/kinds.h"
#include "screens/flonk_cards.h"
#include "screens/kinds.h"
#include "screens/run_places.h"
#include "screens/senses.h"
#include "screens/widgets.h"

#include <algorithm>

namespace {

constexpr double panel_height = 64, cap_height = 32;
constexpr int panels = 8;  // one more than are seen at rest

double last_wave(const Game& g) {  // 0: there is none
    const SenderRow* rules = rules_of_run(g);
    return rules ? rules->last_wave : 0;
}

bool is_boss(const Group& it) { return it.kind && find_row<BossRow>(*it.kind); }

bool is_boss_wave(const Game& g, double wave) {
    const SenderRow* rules = rules_of_run(g);
    return rules && std::ranges::count(rules->bosses, wave, &BossWave::wave) > 0;
}

// The boss alone, or a skull where the sender does not say who it is.
void draw_threat(Canvas& canvas, std::span<const Group> all, const Box& box) {
    canvas.disc(middle(box), box.height / 2 + 2, {cream, 0.9});
    if (!all.empty() && all.front().kind)
        draw_guest(canvas, all.front(), shrunk(box, 4));
    else
        draw_icon_in(canvas, Skull_Icon, box);
}

std::vector<Group> groups_of(const Game& g, int wave) {
    const SenderRow* rules = rules_of_run(g);
    if (!rules) return {};
    std::vector<Group> all;
    if (rules->shown.coming) all = rules->shown.coming(g, wave);
    list_bosses(all, rules->bosses, wave);
    return all;
}

// `count` is the wave of a panel. Its place is told by the panels between it and the wave in play.
double height_for(const Game& g, const Instance& panel) {
    const double now = wave_in_play(g);
    double place = 0.5;
    for (const Instance& other : g.all(Wave_Panel))
        place += (other.count < panel.count) - (other.count < now);
    return cap_height + place * panel_height;
}

// Waves that a run leaves out get no panel.
double next_without_panel(const Game& g) {
    double wave = wave_in_play(g);
    for (const Instance& panel : g.all(Wave_Panel)) wave = std::max(wave, panel.count + 1);
    while (wave <= last_wave(g) && groups_of(g, static_cast<int>(wave)).empty()) wave++;
    return wave;
}

// What a panel has last shown. The rules change when a run goes on beyond its last wave.
class Coming {
public:
    std::span<const Group> in(const Game& g, double wave) const {
        if (const std::pair asked{rules_of_run(g), wave}; asked != known)
            known = asked, all = guests(g, wave);
        return all;
    }

private:
    mutable std::pair<const SenderRow*, double> known;
    mutable std::vector<Group> all;
};

// The panels rise when a wave is over. What leaves at the top comes back as the last of the strip.
void rise(Game& g, Instance& panel) {
    constexpr double haste = 0.2;
    panel.y += std::clamp((height_for(g, panel) - panel.y) * haste, -panel_height, panel_height);
    if (panel.count < wave_in_play(g) && panel.y < 1) {
        panel.count = next_without_panel(g);
        panel.y = panel.last_y = cap_height + (panels - 0.5) * panel_height;
    }
    panel.visible = panel.y < places::below.y + panel_height / 2 - 1;
}

// Side by side, two amounts would be read as one number.
void draw_one_above_the_other(Canvas& canvas, std::span<const Group> all, const Box& box) {
    const Grid lines{box, 1, static_cast<int>(all.size()), 0};
    for (int n = 0; const Group& it : all) {
        Box line = lines.cell(n++);
        draw_guest(canvas, it, cut_left(line, 22));
        write_in(canvas, grouped(it.amount), line, on_paper(Letters::small, Align::centre));
    }
}

// Only the two strongest have room. A '+' tells of others, and signs of whatever is camouflaged or lead.
void draw_coming(const Game& g, const Instance& panel, Canvas& canvas) {
    constexpr std::size_t most = 2;
    constexpr double sign = 14;
    const Box box = shrunk(box_of(canvas, panel), 3, 1);
    std::span<const Group> all = own<Coming>(panel).in(g, panel.count);
    const bool boss = is_boss_wave(g, panel.count) || std::ranges::any_of(all, is_boss);
    const bool now = panel.count == wave_in_play(g);
    if (all.empty() && !boss) {
        draw_plate(canvas, Plate::slot, shrunk(box, 2));
        if (last_wave(g) > 0 && panel.count == last_wave(g) + 1)
            draw_icon_in(canvas, Cup_Icon, shrunk(box, 8));
        return;
    }
    draw_plate(canvas, boss ? Plate::berry : now ? Plate::honey : Plate::paper, box, now);
    Box rest = shrunk(box, 4, 3);
    const Box top = shrunk(cut_top(rest, 16), 1, -1);
    Senses needed;
    for (const Group& it : all) needed = needed | needed_against(it);
    const std::string number = grouped(panel.count) + (all.size() > most ? "+" : "");
    all = all.first(std::min(all.size(), most));
    if (boss)
        draw_threat(canvas, all, shifted(rest, 0, -2));
    else if (all.size() > 1)
        draw_one_above_the_other(canvas, all, rest);
    else
        draw_guests(canvas, all, rest, on_paper(Letters::small, Align::centre));
    write_in(canvas, number, top, on_wood(Letters::small));
    draw_senses(canvas, needed, {top.x + top.width - sign / 2 + 4, middle(top).y}, {2 - sign, 0}, sign);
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

// Only the sender knows with which wave its run begins, and it comes after the strip.
void deal_panels(Game& g, Instance&) {
    for (Instance& panel : g.all(Wave_Panel)) panel.count = 0;
    for (Instance& panel : g.all(Wave_Panel)) panel.count = next_without_panel(g);
}

void furnish(Game& g, Instance& strip) {
    g.set(strip, 0, 1);
    Box rest = places::strip;
    put(g, Strip_Cap, cut_top(rest, cap_height));
    for (int wave = 1; wave <= panels; wave++) put(g, Wave_Panel, cut_top(rest, panel_height), wave);
}

}  // namespace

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

void draw_guests(Canvas& canvas, std::span<const Group> all, Box box, const Writing& writing) {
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

const Kind Wave_Panel{.name = "Wave_Panel",
                      .parent = &Widget,
                      .depth = places::wall_depth + 1,
                      .create = [](Game&, Instance& panel) { own<Coming>(panel) = {}; },
                      .step = rise,
                      .draw = draw_coming};

const Kind Wave_Strip{.name = "Wave_Strip",
                      .parent = &Widget,
                      .depth = places::wall_depth + 2,
                      .create = furnish,
                      .alarm = {deal_panels},
                      .draw = [](const Game&, const Instance&,
                                 Canvas& canvas) { draw_plate(canvas, Plate::wall, places::strip); },
                      .covers = true};
