// The desk below the field. It tells about the tower that is selected or the one to be placed, and about the
// wave while there is neither.
#include "screens/tower_board.h"

#include "career/texts.h"
#include "career/upgrade_texts.h"
#include "challenges/kinds.h"
#include "core/kinds.h"
#include "core/stock.h"
#include "core/towers.h"
#include "screens/kinds.h"
#include "screens/run_news.h"
#include "screens/senses.h"
#include "screens/tower_shop.h"
#include "screens/widgets.h"
#include "towers/agents/stages.h"
#include "towers/families/super_temple.h"
#include "towers/shared/pickups.h"
#include "towers/tower.h"
#include "tracks/track.h"

namespace {

bool is_agent(const Instance& tower) { return World::is(tower, Agent_Stage); }

// The key is the root of all texts about a tower; draw_remark adds _desc to it. An agent's first
// stage has the bare key and later ones count from 2, so tier 2 ends in _3. A family's tier 0 goes
// by its name in the shop, and higher tiers by their upgrade. The line of the rooms is tested
// first, as it uses the plain name of the kind.
std::string key_of(const Kind& tower) {
    const Place& place = tier_of(tower).place;
    if (place.line == room_tower_line) return tower.name;
    if (agent_kind(place.line)) {
        const std::string first_stage = key_of_choice(place.line);
        return place.tier > 0 ? first_stage + '_' + std::to_string(place.tier + 1) : first_stage;
    }
    if (place.tier == 0) return key_of_choice(static_cast<double>(place.family));
    return upgrade_key(place.family, place.side(), place.tier, place.special());
}

// --- what a family has to say where others are told whom to aim at

struct OwnLine {
    Family family;
    const char* text;
    // Null for a line without a number. own_line then passes 0, which is of use only to a text
    // that has a place for it.
    double (*number)(const Instance& tower) = nullptr;
};

// What the farm yields if its whole crop is gathered: 6 fruits worth 20 each make 120. A farm
// without a fruit yet gives 0.
double crop_of_a_wave(const Instance& farm) {
    const Crop& crop = own<Crop>(farm);
    return crop.fruit ? crop.maxbananas * money_of(*crop.fruit) : 0;
}

constexpr OwnLine own_lines[] = {
    {Family::TS, "line_all_round"}, {Family::IM, "line_all_round"},
    {Family::MA, "line_circles"},   {Family::BT, "line_crop", crop_of_a_wave},
    {Family::MV, "line_helps"},     {Family::ML, "line_marker"},
    {Family::DG, "line_pointer"},   {Family::SF, "line_road"},
    {Family::HP, "line_follows"},
};

std::string own_line(const Game& g, const Instance& tower) {
    // The first row whose family matches the place wins. Towers that are in no row, such as those
    // of other lines, get the general text.
    for (const OwnLine& it : own_lines)
        if (tier_of(tower).place.number() == static_cast<int>(it.family))
            return text(g, it.text, {grouped(it.number ? it.number(tower) : 0)});
    return text(g, "no_aim");
}

// --- the selected tower

// A bead for every tier or stage that it has climbed.
void draw_likeness(const Instance& tower, Canvas& canvas) {
    const Place& place = tier_of(tower).place;
    // Agents climb 3 stages and families 5 tiers; a tower of any other line has no beads, and the
    // loop below then draws none.
    const int beads = is_agent(tower) ? 3 : place.line > 0 ? 0 : 5;
    draw_plate(canvas, Plate::paper, board_places.portrait);
    Box rest = shrunk(board_places.portrait, 4, 5);
    const Grid row{cut_bottom(rest, 14), beads, 1, 0};
    draw_portrait(canvas, *tower.kind->sprite, middle(rest), rest.width + 6);
    for (int n = 0; n < beads; n++) {
        canvas.disc(middle(row.cell(n)), 5, {ink});
        // At tier 2 of 5, beads 0 and 1 are gold and 2 to 4 stay dark. The larger disc drawn
        // before gives each one its rim.
        canvas.disc(middle(row.cell(n)), 3.5, {n < place.tier ? gold : bark});
    }
}

void draw_heading(const Game& g, const TowerPanel& panel, Canvas& canvas) {
    Box rest = board_places.name;
    // Makes way for the special button, which stands at the right end of the same row. Without
    // this a long name would run under it.
    if (panel.can_arm) cut_right(rest, board_places.special.width, 2);
    if (fights(*panel.tower->kind)) {
        const Grid signs{cut_left(rest, 21, 4), 1, 2, 0};
        const Senses senses = senses_of(*panel.tower);
        // The negated sense is the frame number: a tower that has it shows frame 0, one that lacks
        // it frame 1, the struck one. Both signs are thus always in place, unlike in draw_senses.
        draw_icon_in(canvas, Camo_Icon, signs.cell(0), !senses.camo, senses.camo ? 1 : 0.7);
        draw_icon_in(canvas, Lead_Icon, signs.cell(1), !senses.lead, senses.lead ? 1 : 0.7);
    } else {
        cut_left(rest, 4);
    }
    write_in(canvas, text(g, key_of(*panel.tower->kind)), shrunk(rest, 0, 3), on_wood(Letters::medium));
}

void draw_note(std::string_view words, const Box& box, Canvas& canvas, std::uint32_t colour = cream) {
    draw_plate(canvas, Plate::slot, box);
    write_in(canvas, words, shrunk(box, 5, 4), on_wood(Letters::small, Align::centre, colour));
}

// What it does, unless there is something to know about its next tier.
void draw_remark(const Game& g, const TowerPanel& panel, Canvas& canvas) {
    // Only the first deal is looked at, which is enough since draw_selected calls this for one
    // deal at most. A locked deal is explained first, then the price of Sun_Temple, and in all
    // other cases the tower is described.
    const Deal* next = panel.deals.empty() ? nullptr : &panel.deals.front();
    if (next && !next->open) return draw_note(why_locked(g, *next), board_places.note, canvas);
    if (!next || next->into != &Sun_Temple)
        return draw_note(text(g, key_of(*panel.tower->kind) + "_desc"), board_places.note, canvas);
    const Sacrifice taken = sacrifice_for(g, *panel.tower);
    // Equal counts as too much: with 100 lives left, a price of 100 ends the run. This warning
    // takes the place of the list of what is taken.
    if (taken.lives >= g.life) return draw_note(text(g, "temple_ends_run"), board_places.note, canvas, blush);
    draw_note(text(g, "temple_takes", {grouped(taken.absorbed.size()), grouped(taken.crushed.size())}),
              board_places.note, canvas, gold);
}

void draw_plaque(const Game& g, const Instance& tower, Canvas& canvas) {
    const Box plaque = shrunk(board_places.next, 0, 1);
    draw_plate(canvas, Plate::paper, plaque);
    Box rest = shrunk(plaque, 14, 10);
    const double waves = is_agent(tower) ? waves_to_grow(tower) : 0;
    // The bar shows the share of the way that is done: at level 3 with 2 waves to go it is 3 / 5
    // full. It is drawn only if waves are left; a tower that does not grow, or has finished, gets
    // the text for the last tier.
    if (waves > 0) draw_bar(canvas, cut_bottom(rest, 18, 4), tower.level / (tower.level + waves), sap);
    draw_label(canvas,
               waves > 0 ? Label{&Flag_Icon, text(g, "waves_to_grow") + " " + grouped(waves)}
                         : Label{&Cup_Icon, text(g, "last_tier")},
               rest, on_paper(Letters::large, Align::centre));
}

// Must be called only when a tower is selected, since the panel's tower is used without a test;
// draw asks shows_tower first.
void draw_selected(const Game& g, Canvas& canvas) {
    const TowerPanel panel = tower_panel(g);
    const Instance& tower = *panel.tower;
    draw_likeness(tower, canvas);
    draw_heading(g, panel, canvas);
    if (is_agent(tower))
        draw_note(text(g, "agent_level", {grouped(tower.level)}), shrunk(board_places.sell, 1), canvas, gold);
    // The next lines fill places that nothing else claims. The family's own line appears where
    // there is no aim to choose, the remark only if there is one deal at most, and the plaque only
    // if there is neither a deal nor an ability.
    if (!panel.aims) draw_note(own_line(g, tower), shrunk(board_places.aim, 0, 1), canvas);
    if (panel.deals.size() <= 1) draw_remark(g, panel, canvas);
    if (panel.deals.empty() && !panel.has_ability) draw_plaque(g, tower, canvas);
}

void draw(const Game& g, const Instance&, Canvas& canvas) {
    // A choice of 0 means none. What is about to be placed wins over the selected tower, and
    // shows_tower repeats that rule, so the two have to agree.
    if (const double choice = choice_shown(g))
        draw_choice(g, choice, places::desk, canvas);
    else if (shows_tower(g))
        draw_selected(g, canvas);
    else
        draw_run_news(g, places::desk, canvas);
}

// What Escape does for a keyboard. It is older than every tower, so a press on one selects it after this.
const Kind Open_Ground{
    .name = "Open_Ground", .parent = &Widget, .depth = 1000, .press = [](Game& g, Instance&) {
        scr_towernot(g);
    }};

void furnish(Game& g, Instance&) {
    put_deals(g);
    put_orders(g);
    // Lies under the whole field at depth 1000. It is made here, with the board itself, so that it
    // is there before the first tower.
    put(g, Open_Ground, field);
    put_field_signs(g);
}

}  // namespace

bool shows_tower(const Game& g) { return choice_shown(g) == 0 && selected_tower(g); }

// One step in front of the wall, at -201, and still behind what stands at on_the_wall, at -202.
const Kind Tower_Board{.name = "Tower_Board",
                       .parent = &Widget,
                       .depth = places::wall_depth - 1,
                       .create = furnish,
                       .draw = draw};
