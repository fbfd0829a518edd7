// The last look at a track before the run: how hard it shall be, and which boss waits there.
#include "career/texts.h"
#include "core/track_room.h"
#include "modes/encounters.h"
#include "screens/kinds.h"
#include "screens/track_facts.h"

namespace {

const Track& chosen_track(const Game& g) { return track(static_cast<int>(g.chosen.track)); }

// What makes a run harder or shorter, and what that adds to every point.
struct Modifier {
    double Choice::*value;
    const char* text;
    const Sprite& icon;
    double points = 0;
};
const Modifier modifiers[] = {
    {&Choice::strongerflonks, "stronger", Strong_Icon, 0.25},
    {&Choice::fasterflonks, "faster", Bolt_Icon, 0.25},
    {&Choice::noliveslost, "one_life", Heart_Icon, 0.5},
    {&Choice::wavesqueeze, "squeezed", Squeeze_Icon, 0.15},
    {&Choice::waveskip, "skipping", Skip_Icon},
    {&Choice::flonkinfo, "introductions", Question_Icon},
};

double points_for(const Choice& choice) {
    double factor = 1;
    for (const Modifier& it : modifiers) factor += it.points * choice.*it.value;
    return factor;
}

std::string percent(double part) { return grouped(std::round(100 * part)) + '%'; }

void turn(Game& g, Instance& it) {
    double& value = g.chosen.*modifiers[which(it)].value;
    value = value == 0;
}

void draw_modifier(const Game& g, const Instance& it, Canvas& canvas) {
    const Modifier& row = modifiers[which(it)];
    const Box note = draw_switch(canvas, it, {&row.icon, text(g, row.text)}, g.chosen.*row.value == 1,
                                 row.points > 0 ? 44 : 0);
    if (row.points > 0)
        write_in(canvas, '+' + percent(row.points), note, on_paper(Letters::small, Align::right, bark));
}

const Kind Modifier_Switch{.name = "Modifier_Switch", .parent = &Button, .tap = turn, .draw = draw_modifier};

// --- the boss

// nullptr: the player has no say in it, or the game does not have it yet.
const Encounter* boss_to_choose(const Game& g) {
    const Encounter* here = encounter_on(chosen_track(g).number);
    return here && here->tiers > 0 && sender_of(*here, 1) ? here : nullptr;
}

// Its sender has rules of its own, and heeds no modifier.
bool is_rush(const Game& g) {
    const Encounter* here = encounter_on(chosen_track(g).number);
    return here && here->tiers == 0 && kind_named(here->sender);
}

void next_tier(Game& g, Instance&) {
    const Encounter& here = *boss_to_choose(g);
    double& tier = g.chosen.boss_tier[static_cast<int>(here.boss)];
    tier = tier < here.tiers && sender_of(here, tier + 1) ? tier + 1 : 0;
}

void draw_boss(const Game& g, const Instance& it, Canvas& canvas) {
    const double tier = g.chosen.tier(boss_to_choose(g)->boss);
    draw_button(canvas, it, tier > 0 ? Plate::berry : Plate::honey,
                {&Skull_Icon, tier > 0 ? text(g, "boss_tier", {grouped(tier)}) : text(g, "no_boss")});
}

const Kind Boss_Button{.name = "Boss_Button", .parent = &Button, .tap = next_tier, .draw = draw_boss};

// --- the panel

constexpr Box panel_box = box_around(middle(whole_screen), 960, 512);

struct SetupPlaces {
    Box picture, records, mode, switches, back, begin;
};
constexpr SetupPlaces at = [] {
    SetupPlaces it;
    Box right = inside_panel(panel_box), left = cut_left(right, 530, 18);
    it.picture = shrunk(cut_top(left, 320, 8), 2);
    it.records = cut_top(left, 40, 10);
    it.back = cut_left(left, 150, 10);
    it.mode = left;
    it.begin = cut_bottom(right, 92, 14);
    it.switches = right;
    return it;
}();

void begin(Game& g, Instance&) {
    Choice choice = g.chosen;
    choice.pointmultiplier = points_for(choice);
    start_run(g, choice);
}

const Kind Begin_Button =
    button("Begin_Button",
           {.text = "play", .icon = &Play_Icon, .plate = Plate::leaf, .letters = Letters::large}, begin);
const Kind Not_Here_Button =
    button("Not_Here_Button", {.text = "back", .icon = &Back_Icon, .plate = Plate::sky}, close_menu);

void put_switches(Game& g, const Instance& panel) {
    const int switches = std::size(modifiers);
    const Grid column{at.switches, 1, switches + (boss_to_choose(g) ? 1 : 0), 4};
    for (int n = 0; n < switches; n++) put_on(g, panel, Modifier_Switch, column.cell(n), n);
    if (boss_to_choose(g)) put_on(g, panel, Boss_Button, column.cell(switches));
}

void furnish(Game& g, Instance& panel) {
    fill(panel, panel_box);
    g.chosen.boss_tier = {};  // the run before may have been on a track with another boss
    if (!is_rush(g)) put_switches(g, panel);
    put_on(g, panel, Not_Here_Button, at.back);
    put_on(g, panel, Begin_Button, at.begin);
}

void draw_records(const Game& g, Canvas& canvas) {
    std::vector<Label> records = records_on(g.career, chosen_track(g));
    records.insert(records.begin(), {.words = text(g, records.empty() ? "no_records" : "your_best")});
    draw_plate(canvas, Plate::slot, at.records);
    const Grid row{shrunk(at.records, 5), static_cast<int>(records.size())};
    for (int n = 0; const Label& record : records)
        draw_label(canvas, record, row.cell(n++), on_wood(Letters::medium, Align::centre));
}

void draw_mode(const Game& g, Canvas& canvas) {
    draw_plate(canvas, Plate::paper, at.mode);
    Box rest = shrunk(at.mode, 12, 8);
    draw_label(canvas, {&Star_Icon, percent(is_rush(g) ? 1 : points_for(g.chosen))}, cut_right(rest, 90),
               on_paper(Letters::medium, Align::right));
    draw_label(
        canvas,
        {&Cup_Icon, text(g, is_rush(g) ? "rush_mode" : "standard_mode", {grouped(last_standard_wave())})},
        rest, on_paper(Letters::medium));
}

void draw_rush_warning(const Game& g, Canvas& canvas) {
    draw_plate(canvas, Plate::paper, at.switches);
    Box rest = shrunk(at.switches, 24);
    draw_icon_in(canvas, Warning_Icon, cut_top(rest, 130, 10));
    write_in(canvas, text(g, "rush_rules"), rest, on_paper(Letters::medium, Align::centre));
}

void draw(const Game& g, const Instance&, Canvas& canvas) {
    draw_panel(canvas, panel_box, title_of(g, chosen_track(g)));
    draw_framed(canvas, chosen_track(g), at.picture);
    draw_records(g, canvas);
    draw_mode(g, canvas);
    if (is_rush(g)) draw_rush_warning(g, canvas);
}

}  // namespace

const Kind Run_Setup{.name = "Run_Setup", .parent = &Panel, .depth = -300, .create = furnish, .draw = draw};
