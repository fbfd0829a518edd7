// The last look at a track before the run. Each way to play it has a card, which shows its rule and its
// modifiers, and beside that a button that begins it.
#include "career/texts.h"
#include "core/track_room.h"
#include "screens/kinds.h"
#include "screens/track_facts.h"
#include "tracks/picture.h"

#include <algorithm>

namespace {

constexpr Box panel_box{8, 26, 1008, 544};

struct SetupPlaces {
    Box modes, back, stage, rule, switches;
};
// Each cut takes its piece off the box it is given, so the order of the lines is the layout. The
// left column is 340 wide and gives its lowest 50 to the way back; the right one gives up the
// switches, then the rule above them, and the stage is what remains.
constexpr SetupPlaces at = [] {
    SetupPlaces it;
    Box right = inside_panel(panel_box), left = cut_left(right, 340, 14);
    it.back = cut_bottom(left, 50, 8);
    it.modes = left;
    it.switches = cut_bottom(right, 142, 6);
    it.rule = cut_bottom(right, 38, 8);
    it.stage = right;
    return it;
}();

// On the stage: the track alone, or the card of its boss.
struct BossPlaces {
    Box picture, name, tiers;
};
// Cut out of at.stage, so it has to stand after it and follows every change made there. The name
// takes the lowest 56 of the left column, the picture the rest of it.
constexpr BossPlaces boss_at = [] {
    Box right = shrunk(at.stage, 8), left = cut_left(right, 262, 8);
    const Box name = cut_bottom(left, 56);
    return BossPlaces{left, name, right};
}();

const Track& chosen_track(const Game& g) { return track(static_cast<int>(g.chosen.track)); }
const std::vector<WayToPlay>& ways(const Game& g) { return ways_on(chosen_track(g).number); }
// Cards and start buttons carry the index of their way as their number, given by put_way. It is an
// index into ways_on for the chosen track, so it means nothing once another track is chosen.
const WayToPlay& way_of(const Game& g, const Instance& it) { return ways(g)[which(it)]; }

struct LookingAt {
    int way = 0;
};
// The choice lives in the Run_Setup instance and not in the game, so this may be called only while
// that panel stands: the result of first is used without a test. It hands out a reference, which
// look_at writes through.
int& looking_at(const Game& g) { return own<LookingAt>(*g.first(Run_Setup)).way; }
const WayToPlay& way_shown(const Game& g) { return ways(g)[looking_at(g)]; }

// --- the modifiers

std::string percent(double part) { return grouped(std::round(100 * part)) + '%'; }

// Zero becomes 1 and anything else becomes 0. draw_modifier shows the switch as on only at exactly
// 1.
void turn(Game& g, Instance& it) {
    double& value = g.chosen.*modifiers()[which(it)].value;
    value = value == 0;
}

void draw_modifier(const Game& g, const Instance& it, Canvas& canvas) {
    const Modifier& row = modifiers()[which(it)];
    // The last argument keeps 42 free at the right for the points. A modifier that brings none
    // asks for no room and writes nothing there.
    const Box note = draw_switch(canvas, it, {&row.icon, text(g, row.text)}, g.chosen.*row.value == 1,
                                 row.points > 0 ? 42 : 0);
    if (row.points > 0)
        write_in(canvas, '+' + percent(row.points), note, on_paper(Letters::small, Align::right, bark));
}

const Kind Modifier_Switch{.name = "Modifier_Switch", .parent = &Button, .tap = turn, .draw = draw_modifier};

// The switches are made anew for each way, because a way reads only some of the modifiers. The
// index must be set first, as way_shown in the loop depends on it.
void look_at(Game& g, int way) {
    looking_at(g) = way;
    g.destroy_all(Modifier_Switch);
    const Grid grid{shrunk(at.switches, 3), 2, 3, 3};
    // place counts the switches that are put down and n the modifiers. If a way reads modifiers 0
    // and 2, the second stands in cell 1 without a gap but still carries the number 2, by which
    // turn and draw_modifier find its row.
    for (int n = 0, place = 0; n < std::ssize(modifiers()); n++)
        if (way_shown(g).reads(modifiers()[n]))
            put_on(g, *g.first(Run_Setup), Modifier_Switch, grid.cell(place++), n);
}

// --- the ways

void draw_mode(const Game& g, const Mode& mode, Box face, Canvas& canvas) {
    // The cuts run from the outside in: picture at the left, mark at the right, records along the
    // bottom, and the name in whatever is left. A mode that is not won or keeps no records leaves
    // its name more room.
    const TrackRecord record = record_of(g.career, mode, chosen_track(g).number);
    draw_icon_in(canvas, mode.picture, cut_left(face, 58, 6));
    if (record.won) draw_mark(canvas, cut_right(face, 26), true);
    if (keeps_records(mode))
        draw_labels(canvas, labels_of(g, mode, record), cut_bottom(face, 26), on_paper(Letters::small));
    write_in(canvas, text(g, mode.text), face, on_paper(Letters::medium));
}

void draw_tier(const Game& g, const WayToPlay& way, Box face, Canvas& canvas) {
    write_in(canvas, text(g, "tier", {grouped(way.tier)}), cut_left(face, 92), on_paper(Letters::medium));
    // Until the boss is done the card tells what it will pay; after that a mark and a word take
    // the place of the reward.
    if (!way.boss->is_done(g.career))
        return draw_labels(canvas, labels_of(g, way.boss->reward), face, on_paper(Letters::medium));
    draw_mark(canvas, cut_right(face, 26), true);
    write_in(canvas, text(g, "beaten"), face, on_paper(Letters::medium));
}

void draw_way(const Game& g, const Instance& card, Canvas& canvas) {
    const WayToPlay& way = way_of(g, card);
    const bool shown = which(card) == looking_at(g);
    // Being looked at comes before being locked: a closed way that is selected is honey too, and
    // only the others turn to stone.
    const Plate plate = shown ? Plate::honey : way.is_open(g.career) ? Plate::card : Plate::stone;
    const Box face = shrunk(draw_face(canvas, card, plate, shown), 5, 2);
    way.boss ? draw_tier(g, way, face, canvas) : draw_mode(g, way.mode, face, canvas);
}

const Kind Way_Card{.name = "Way_Card",
                    .parent = &Button,
                    .tap = [](Game& g, Instance& card) { look_at(g, which(card)); },
                    .draw = draw_way};

// A switch that cannot be seen does not count.
void begin(Game& g, Instance& it) { start_run(g, way_of(g, it).choice(way_shown(g).wishes(g.chosen))); }

// Of all the ways only the one that is looked at calls out to be played.
const Kind Begin_Button{.name = "Begin_Button",
                        .parent = &Button,
                        .tap = begin,
                        .draw = [](const Game& g, const Instance& it, Canvas& canvas) {
                            const bool shown = which(it) == looking_at(g);
                            draw_button(canvas, it, shown ? Plate::leaf : Plate::card, {&Play_Icon});
                        }};

// Stands where the start button would be. Being a plain Widget without a tap, it leaves a closed
// way to be looked at through its card but not begun.
const Kind Tier_Lock{
    .name = "Tier_Lock", .parent = &Widget, .draw = [](const Game&, const Instance& it, Canvas& canvas) {
        draw_icon(canvas, Lock_Icon, middle(box_of(canvas, it)), 36);
    }};

// The start is cut off the right end first and the card takes the rest. Both get the same number,
// which ties them to one way. The box is a copy, so the grid of the caller is not touched.
void put_way(Game& g, const Instance& panel, int way, Box box) {
    const Box start = cut_right(box, ways(g)[way].boss ? 58 : 70, 3);
    put_on(g, panel, ways(g)[way].is_open(g.career) ? Begin_Button : Tier_Lock, start, way);
    put_on(g, panel, Way_Card, box, way);
}

// --- the panel

// After a run it shows the way that was played.
void furnish(Game& g, Instance& panel) {
    fill(panel, panel_box);
    panel.offset_y = panel.y - middle(whole_screen).y;  // its ribbon needs room above
    // The list is taken to hold the modes first and the tiers of the boss after them. With 4 modes
    // and 7 ways, ways 4 to 6 go to tier cells 0 to 2. A change of that order in ways_on would mix
    // up the two columns.
    const int all = static_cast<int>(ways(g).size()), first_tier = static_cast<int>(modes().size());
    constexpr double highest_tier_card = 66;
    // A track without tiers would otherwise ask for a grid of no rows.
    const int tiers = std::max(1, all - first_tier);
    // Tier cards grow no higher than 66: two tiers make a column of 132, centred in its box, while
    // many tiers share the full height of the box.
    const double height = std::min(boss_at.tiers.height, tiers * highest_tier_card);
    const Grid mode_rows{at.modes, 1, first_tier},
        tier_rows{box_around(middle(boss_at.tiers), boss_at.tiers.width, height), 1, tiers, 4};
    // Stays at the first way if none matches the last run.
    int played = 0;
    for (int n = 0; n < all; n++) {
        put_way(g, panel, n, n < first_tier ? mode_rows.cell(n) : tier_rows.cell(n - first_tier));
        if (is_same_run(ways(g)[n].plain, g.chosen)) played = n;
    }
    put_on(g, panel, Not_Here_Button, at.back);
    // This replaces g.chosen, so it has to come after the loop, which compares the run as it was
    // played. From here on the field holds the wishes that the switches change, and begin makes
    // the choice for the run out of them.
    g.chosen = ways(g)[played].wishes(g.chosen);
    look_at(g, played);
}

void draw_boss(const Game& g, const WayToPlay& tier, Canvas& canvas) {
    draw_plate(canvas, Plate::slot, at.stage);
    Box picture = boss_at.picture;
    draw_framed(canvas, chosen_track(g), shrunk(cut_top(picture, 160), 2));
    // After the cut, picture begins where the framed track ends. The portrait's centre lies 28
    // above that edge, so it covers the lowest 88 of the track's picture and hangs 32 below it.
    const Box portrait = box_around({middle(picture).x, picture.y - 28}, 120, 120);
    // A negative margin widens the box: the rays get 120 + 2 * 38 = 196 each way and stand out
    // behind the portrait, which is drawn after them.
    draw_icon_in(canvas, Rays_Icon, shrunk(portrait, -38));
    draw_outing(canvas, *tier.boss, portrait);
    Box name = boss_at.name;
    draw_label(canvas, {&Skull_Icon, text(g, tier.text)}, cut_bottom(name, 20),
               on_wood(Letters::small, Align::centre));
    write_in(canvas, text(g, tier.boss->text), name, on_wood(Letters::large, Align::centre, gold));
}

void draw_track_alone(const Game& g, Canvas& canvas) {
    const Track& it = chosen_track(g);
    Box rest = at.stage;
    // The width follows from the height that is left, so the picture keeps the proportions of the
    // field.
    draw_framed(canvas, it, shrunk(cut_left(rest, rest.height * field.width / field.height, 8), 2));
    draw_plate(canvas, Plate::slot, rest);
    rest = shrunk(rest, 4, 18);
    // Grades count from 1, the frames of the icon from 0.
    draw_icon_in(canvas, Grade_Icon, cut_top(rest, 92, 4), it.grade - 1,
                 is_mastered(g.career, it) ? 1 : 0.45);
    write_in(canvas, grade_name(g, it.grade), cut_top(rest, 28), on_wood(Letters::medium, Align::centre));
    // Pieces cut from the bottom stack upwards: the score is cut first and lies lowest, and its
    // caption, cut next, comes to stand above it.
    write_in(canvas, grouped(g.career.score[it.number]), cut_bottom(rest, 28),
             on_wood(Letters::medium, Align::centre));
    write_in(canvas, text(g, "record_score"), cut_bottom(rest, 38),
             on_wood(Letters::small, Align::centre, gold));
}

// For a closed way the rule gives way to what must be done first. Tier 3 asks for tier 2; a closed
// first tier has no tier before it and uses a text of its own. For an open way the text key is
// built from the name, so each new mode needs a text that ends in _rule.
std::string rule_of(const Game& g, const WayToPlay& way) {
    if (!way.is_open(g.career))
        return text(g, way.tier > 1 ? "first_beat_tier" : "first_the_moon", {grouped(way.tier - 1)});
    return text(g, way.is_rush() ? "rush_rule" : way.text + "_rule");
}

void draw_rule(const Game& g, const WayToPlay& way, Canvas& canvas) {
    draw_plate(canvas, Plate::paper, at.rule);
    Box rest = shrunk(at.rule, 12, 5);
    // The factor is shown as a whole and not as a gain: 1.5 reads 150%. At 1 or below nothing is
    // cut off, and the rule has the full width.
    if (const double factor = way.choice(g.chosen).pointmultiplier; factor > 1)
        draw_label(canvas, {&Star_Icon, percent(factor)}, cut_right(rest, 86),
                   on_paper(Letters::medium, Align::right));
    write_in(canvas, rule_of(g, way), rest, on_paper(Letters::medium));

    draw_plate(canvas, Plate::slot, at.switches);
    // Fills the slot when look_at has no switch to put there.
    if (way.heeded.empty())
        write_in(canvas, text(g, "no_modifiers"), shrunk(at.switches, 40, 10),
                 on_wood(Letters::medium, Align::centre));
}

void draw(const Game& g, const Instance&, Canvas& canvas) {
    canvas.box(whole_screen, {0x1c2c28});  // or slivers of the cards would show around it
    draw_panel(canvas, panel_box, title_of(g, chosen_track(g)));
    // A mode has no boss of its own, so the stage then shows the next boss of this track. Only if
    // there is none either does the track stand alone.
    const WayToPlay* tier = way_shown(g).boss ? &way_shown(g) : next_boss(g.career, chosen_track(g));
    tier ? draw_boss(g, *tier, canvas) : draw_track_alone(g, canvas);
    draw_rule(g, way_shown(g), canvas);
    prepare_ground(canvas, chosen_track(g));
}

}  // namespace

const Kind Run_Setup{.name = "Run_Setup", .parent = &Panel, .depth = -300, .create = furnish, .draw = draw};
