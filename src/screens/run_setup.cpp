// The last look at a track before the run: how hard it shall be, and which boss waits there.
#include "career/texts.h"
#include "core/track_picture.h"
#include "core/track_room.h"
#include "modes/encounters.h"
#include "screens/kinds.h"
#include "screens/widgets.h"

namespace {

// What makes a run harder or shorter, and what that adds to every point.
struct Modifier {
    double Choice::*value;
    const char* text;
    const Sprite& icon;
    double points;
};
const Modifier modifiers[] = {
    {&Choice::strongerflonks, "stronger", Strong_Icon, 0.25},
    {&Choice::fasterflonks, "faster", Bolt_Icon, 0.25},
    {&Choice::noliveslost, "one_life", Heart_Icon, 0.5},
    {&Choice::wavesqueeze, "squeezed", Squeeze_Icon, 0.15},
    {&Choice::waveskip, "skipping", Skip_Icon, 0},
};

double points_for(const Choice& choice) {
    double factor = 1;
    for (const Modifier& it : modifiers) factor += it.points * choice.*it.value;
    return factor;
}

const Kind Modifier_Switch{.name = "Modifier_Switch",
                           .parent = &Button,
                           .tap =
                               [](Game& g, Instance& it) {
                                   double& value = g.chosen.*modifiers[static_cast<int>(it.count)].value;
                                   value = value == 0;
                               },
                           .draw =
                               [](const Game& g, const Instance& it, Canvas& canvas) {
                                   const Modifier& row = modifiers[static_cast<int>(it.count)];
                                   draw_button(
                                       canvas, it,
                                       {.plate = g.chosen.*row.value == 1 ? Plate::berry : Plate::honey,
                                        .icon = &row.icon,
                                        .words = text(g, row.text)});
                               }};

// --- the boss

double& tier(Game& g) {
    return g.chosen.boss_tier[static_cast<int>(encounter_on(static_cast<int>(g.chosen.track))->boss)];
}

void next_tier(Game& g, Instance&) {
    const Encounter& here = *encounter_on(static_cast<int>(g.chosen.track));
    tier(g) = tier(g) < here.tiers && sender_of(here, tier(g) + 1) ? tier(g) + 1 : 0;
}

const Kind Boss_Button{
    .name = "Boss_Button",
    .parent = &Button,
    .tap = next_tier,
    .draw = [](const Game& g, const Instance& it, Canvas& canvas) {
        const double tier = g.chosen.tier(encounter_on(static_cast<int>(g.chosen.track))->boss);
        draw_button(canvas, it,
                    {.plate = tier > 0 ? Plate::berry : Plate::honey,
                     .icon = &Skull_Icon,
                     .words = tier > 0 ? text(g, "boss_tier", {grouped(tier)}) : text(g, "no_boss")});
    }};

// --- the panel

void begin(Game& g, Instance&) {
    Choice choice = g.chosen;
    choice.pointmultiplier = points_for(choice);
    start_run(g, choice);
}

void close(Game& g, Instance&) { close_menu(g); }

const Kind Begin_Button =
    button("Begin_Button",
           {.text = "play", .icon = &Play_Icon, .plate = Plate::leaf, .letters = Letters::title}, begin);
const Kind Not_Here_Button = button("Not_Here_Button", {.icon = &Cross_Icon, .plate = Plate::berry}, close);

void furnish(Game& g, Instance& panel) {
    fill(panel, {72, 48, 880, 480});
    // The run before may have been on a track with another boss.
    const double track = g.chosen.track;
    g.chosen.boss_tier = {};
    for (int n = 0; n < static_cast<int>(std::size(modifiers)); n++)
        put_on(g, panel, Modifier_Switch, {150, -168 + n * 58.0, 260, 54}, n);
    if (const Encounter* here = encounter_on(static_cast<int>(track));
        here && here->tiers > 0 && sender_of(*here, 1))
        put_on(g, panel, Boss_Button, {-420, 148, 250, 72});
    put_on(g, panel, Begin_Button, {130, 134, 290, 90});
    put_on(g, panel, Not_Here_Button, {372, -232, 56, 52});
}

void draw(const Game& g, const Instance& panel, Canvas& canvas) {
    const Box box = box_of(canvas, panel);
    const Track& here = track(static_cast<int>(g.chosen.track));
    draw_panel(canvas, box);
    write_in(canvas, g.settings.language == "pl" ? here.title_pl : here.title,
             {box.x + 24, box.y + 10, 540, 52}, on_wood(Letters::large));
    const Box picture{box.x + 24, box.y + 66, 540, 324};
    draw_track(canvas, here, picture);
    canvas.frame(shrunk(picture, -3), {ink}, 4, 8);
    write_in(canvas, text(g, "points_factor", {grouped(100 * points_for(g.chosen))}),
             {box.x + 290, box.y + 400, 274, 60}, on_wood(Letters::medium, Align::right));
}

}  // namespace

const Kind Run_Setup{
    .name = "Run_Setup", .parent = &Panel, .depth = -300, .create = furnish, .draw = draw, .covers = true};
