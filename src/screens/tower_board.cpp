// The desk below the field. It tells about the tower that is selected or the one to be placed, and about the
// wave while there is neither.
#include "screens/tower_board.h"

#include "career/texts.h"
#include "career/upgrade_texts.h"
#include "challenges/kinds.h"
#include "core/kinds.h"
#include "core/stock.h"
#include "core/towers.h"
#include "screens/coming_waves.h"
#include "screens/kinds.h"
#include "screens/tower_shop.h"
#include "screens/views.h"
#include "screens/widgets.h"
#include "towers/agents/stages.h"
#include "towers/tower.h"
#include "tracks/track.h"

namespace {

constexpr int last_tier = 5;

std::string key_of(const Kind& tower) {
    const Place& place = tier_of(tower).place;
    if (place.line == room_tower_line) return tower.name;
    if (agent_kind(place.line))
        return key_of_choice(place.line) + (place.tier > 0 ? "_" + std::to_string(place.tier + 1) : "");
    if (place.tier == 0) return key_of_choice(static_cast<double>(place.family));
    return upgrade_key(place.family, place.side(), place.tier, place.special());
}

// It lies on the rim of the desk, where the longest has room.
void draw_name(std::string_view name, Canvas& canvas) {
    constexpr double height = 32;
    const Writing writing = on_wood(Letters::medium, Align::centre);
    Box ribbon{places::desk.x - 8, places::desk.y - height - 1,
               canvas.text_size(name, writing).x + 2 * height, height};
    draw_plate(canvas, Plate::ribbon, ribbon);
    cut_bottom(ribbon, 5);
    write_in(canvas, name, ribbon, writing);
}

// A bead for every tier that it has climbed.
void draw_likeness(const Kind& tower, Canvas& canvas) {
    draw_plate(canvas, Plate::paper, board_places.portrait);
    Box rest = shrunk(board_places.portrait, 3, 5);
    const Grid beads{cut_bottom(rest, 14), last_tier, 1, 0};
    draw_portrait(canvas, *tower.sprite, middle(rest), rest.width + 4);
    for (int n = 0; n < last_tier; n++) {
        canvas.disc(middle(beads.cell(n)), 5, {ink});
        canvas.disc(middle(beads.cell(n)), 3.5, {n < tier_of(tower).place.tier ? gold : bark});
    }
}

void draw_note(std::string_view words, const Box& box, Canvas& canvas) {
    draw_plate(canvas, Plate::slot, box);
    write_in(canvas, words, shrunk(box, 6, 4), on_wood(Letters::small, Align::centre));
}

void draw_selected(const Game& g, Canvas& canvas) {
    const TowerPanel panel = tower_panel(g);
    const std::string key = key_of(*panel.tower->kind);
    draw_name(text(g, key), canvas);
    draw_likeness(*panel.tower->kind, canvas);
    if (!panel.aims) draw_note(text(g, "no_aim"), shrunk(board_places.aim, 1), canvas);
    if (panel.deals.size() > 1) return;
    const bool locked = !panel.deals.empty() && !panel.deals.front().open;
    draw_note(locked ? why_locked(g, panel.deals.front()) : text(g, key + "_desc"), board_places.note,
              canvas);
    if (!panel.deals.empty() || panel.has_ability) return;
    const Box plaque = shrunk(board_places.next, 0, 1);
    draw_plate(canvas, Plate::paper, plaque);
    const double waves = g.is(*panel.tower, Agent_Stage) ? waves_to_grow(*panel.tower) : 0;
    draw_label(canvas,
               waves > 0 ? Label{&Flag_Icon, text(g, "waves_to_grow") + " " + grouped(waves)}
                         : Label{&Cup_Icon, text(g, "last_tier")},
               shrunk(plaque, 10), on_paper(Letters::large, Align::centre));
}

void draw(const Game& g, const Instance&, Canvas& canvas) {
    if (const double choice = choice_shown(g))
        draw_choice(g, choice, places::desk, canvas);
    else if (shows_tower(g))
        draw_selected(g, canvas);
    else
        draw_wave_news(g, places::desk, canvas);
}

// --- on the field

void draw_selection(const Game& g, const Instance&, Canvas& canvas) {
    constexpr double radius = 28;
    const Instance* tower = tower_panel(g).tower;
    if (!tower) return;
    const Point at = canvas.place(*tower);
    if (!tower->hovered) draw_reach(canvas, at, tower->range);  // the pointer shows it too
    canvas.disc(at, radius, {gold, 0.45});
    canvas.ring(at, radius + 1, {ink, 0.6}, 5);
    canvas.ring(at, radius, {gold}, 3);
}

const Kind Selection_Ring{.name = "Selection_Ring", .depth = 50, .draw = draw_selection};

// What Escape does for a keyboard. It is older than every tower, so a press on one selects it after this.
const Kind Open_Ground{
    .name = "Open_Ground", .parent = &Widget, .depth = 1000, .press = [](Game& g, Instance&) {
        scr_towernot(g);
    }};

void furnish(Game& g, Instance&) {
    put_deals(g);
    put_orders(g);
    put(g, Open_Ground, field);
    g.create(Selection_Ring, 0, 0);
}

}  // namespace

bool shows_tower(const Game& g) { return choice_shown(g) == 0 && tower_panel(g).tower; }

const Kind Tower_Board{.name = "Tower_Board",
                       .parent = &Widget,
                       .depth = places::wall_depth - 1,
                       .create = furnish,
                       .draw = draw};

// It marks the selected tower while that has something on offer.
const Kind Upgrade_Sign{
    .name = "Upgrade_Sign", .depth = -40, .draw = [](const Game&, const Instance& sign, Canvas& canvas) {
        draw_icon(canvas, Up_Icon, {sign.x - 6, sign.y - 6}, 22);
    }};
