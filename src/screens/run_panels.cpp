// Panels that a run brings up by itself: won, lost, on for ever, and who comes for the first time.
#include "career/progress.h"
#include "career/texts.h"
#include "core/kinds.h"
#include "core/track_room.h"
#include "enemies/layers.h"
#include "modes/standard_waves.h"
#include "runtime/numbers.h"
#include "screens/rooms.h"
#include "screens/widgets.h"

#include <algorithm>
#include <functional>
#include <sstream>

namespace {

// --- the end of a run: how far it came and what it has earned

constexpr double result_width = 460, result_height = 360;

struct Earning {
    const Sprite& icon;
    double Purse::*of;
};
const Earning earnings[] = {
    {XP_Icon, &Purse::XP}, {Monkeymoney_Icon, &Purse::monkeymoney}, {QV_Icon, &Purse::QV}};

void draw_result(const Game& g, const Box& box, Canvas& canvas, const char* title, double waves) {
    draw_panel(canvas, box);
    write_in(canvas, text(g, title), {box.x + 16, box.y + 8, box.width - 32, 72},
             on_wood(Letters::title, Align::centre));
    write_in(canvas, text(g, "reached", {grouped(waves), grouped(g.points)}),
             {box.x + 16, box.y + 84, box.width - 32, 28}, on_wood(Letters::medium, Align::centre));
    const double width = (box.width - 40) / 3;
    for (int n = 0; n < 3; n++) {
        const Box slot{box.x + 20 + n * width, box.y + 120, width - 8, 64};
        draw_plate(canvas, Plate::paper, slot);
        const double earned = g.career.*earnings[n].of - g.before.*earnings[n].of;
        draw_icon(canvas, earnings[n].icon, {slot.x + 30, middle(slot).y}, 44);
        write_in(canvas, std::string("+").append(grouped(earned)),
                 {slot.x + 54, slot.y, slot.width - 60, slot.height},
                 on_paper(Letters::large, Align::centre));
    }
    const bool promoted = g.career.rank > g.before.rank;
    write_in(canvas,
             promoted ? text(g, "new_rank", {grouped(g.career.rank)})
                      : text(g, "to_next_rank", {grouped(std::ceil(g.career.criteria - g.career.XP))}),
             {box.x + 16, box.y + 194, box.width - 32, 56},
             on_wood(promoted ? Letters::large : Letters::medium, Align::centre));
}

void close_accounts(Game& g, Instance& panel) {
    panel.xscale = result_width;
    panel.yscale = result_height;
    finish_run(g);
    if (g.career.rank > g.before.rank) g.sound("Rank_Up");
}

const Kind Play_Again_Button =
    button("Play_Again_Button",
           {.text = "again", .icon = &Again_Icon, .plate = Plate::leaf, .letters = Letters::large},
           [](Game& g, Instance&) { start_again(g); });
const Kind To_Title_Button =
    button("To_Title_Button", {.text = "leave", .icon = &Leave_Icon, .plate = Plate::berry},
           [](Game& g, Instance&) { g.go_to(title); });
const Kind For_Ever_Button =
    button("For_Ever_Button",
           {.text = "for_ever", .icon = &Play_Icon, .plate = Plate::leaf, .letters = Letters::large},
           [](Game& g, Instance&) {
               g.freeplay = 1;
               g.destroy_all(Victory);
           });

void put_choices(Game& g, const Instance& panel, const Kind& first) {
    put_on(g, panel, first, {-206, 88, 256, 74});
    put_on(g, panel, To_Title_Button, {60, 88, 146, 74});
}

// --- a new kind of flonk

constexpr double card_width = 400, card_height = 120, card_time = 180;

bool came_before(const Wave& wave, const std::function<bool(const Group&)>& same) {
    for (const Wave& earlier : standard_waves()) {
        if (&earlier == &wave) return false;
        if (std::ranges::any_of(earlier, same)) return true;
    }
    return false;
}

// Whoever has a gift that no flonk had before, or else the largest that is new.
struct Newcomer {
    const Group* group = nullptr;
    std::string key;
};
std::string key(const char* kind, double code) {
    std::ostringstream text;
    text << kind << code;
    return text.str();
}
Newcomer newcomer(const Game& g) {
    Newcomer found;
    if (g.wave > standard_waves().size()) return found;
    const Wave& wave = standard_waves()[static_cast<std::size_t>(g.wave) - 1];
    for (const Group& it : wave) {
        if (it.type > 0 && !came_before(wave, [&](const Group& other) { return other.type == it.type; }))
            return {&it, key("flonk_type_", it.type)};
        const bool larger = !found.group || it.layer > found.group->layer;
        if (larger && !came_before(wave, [&](const Group& other) { return other.layer == it.layer; }))
            found = {&it, key("flonk_layer_", it.layer)};
    }
    return found;
}

void draw_card(const Game& g, const Instance& card, Canvas& canvas) {
    const Newcomer who = newcomer(g);
    const LayerRow* row = who.group ? layer_row(who.group->layer) : nullptr;
    if (!row) return;
    const Box box = box_of(canvas, card);
    draw_plate(canvas, Plate::board, box);
    const Box paper = shrunk(box, 10);
    draw_plate(canvas, Plate::paper, paper);
    draw_icon(canvas, *row->sprite, {paper.x + 52, middle(paper).y}, 76, who.group->type);
    canvas.text(text(g, who.key), {paper.x + 104, paper.y + 8}, on_paper(Letters::large));
    write_in(canvas, text(g, who.key + "_desc"),
             {paper.x + 104, paper.y + 42, paper.width - 114, paper.height - 48}, on_paper(Letters::medium));
}

void end(Game& g, Instance& panel) { g.destroy(panel); }

}  // namespace

const Kind Failure{.name = "Failure",
                   .parent = &Panel,
                   .depth = -300,
                   .create =
                       [](Game& g, Instance& panel) {
                           close_accounts(g, panel);
                           g.sound("Failure");
                           put_choices(g, panel, Play_Again_Button);
                       },
                   .draw = [](const Game& g, const Instance& it,
                              Canvas& canvas) { draw_result(g, box_of(canvas, it), canvas, "lost", g.wave); },
                   .covers = true};

const Kind Victory{
    .name = "Victory",
    .parent = &Panel,
    .depth = -300,
    .create =
        [](Game& g, Instance& panel) {
            close_accounts(g, panel);
            g.sound("Victory");
            put_choices(g, panel, For_Ever_Button);
        },
    .draw = [](const Game& g, const Instance& it,
               Canvas& canvas) { draw_result(g, box_of(canvas, it), canvas, "won", g.wave - 1); },
    .covers = true};

const Kind Flonks_Indicator{.name = "Flonks_Indicator",
                            .parent = &Widget,
                            .depth = -298,
                            .create =
                                [](Game& g, Instance& card) {
                                    card.xscale = card_width;
                                    card.yscale = card_height;
                                    g.set(card, 0, card_time);
                                },
                            .alarm = {end},
                            .any_press = end,
                            .draw = draw_card};

// A press on it goes on for ever, any press closes it.
const Kind Freeplay_Ask{.name = "Freeplay_Ask",
                        .parent = &Panel,
                        .depth = -301,
                        .create =
                            [](Game& g, Instance& it) {
                                g.freeplay = 0;
                                it.xscale = 360;
                                it.yscale = 96;
                            },
                        .press = [](Game& g, Instance&) { g.freeplay = 1; },
                        .any_press = end,
                        .draw =
                            [](const Game& g, const Instance& it, Canvas& canvas) {
                                draw_button(canvas, it,
                                            {.plate = Plate::leaf,
                                             .icon = &Play_Icon,
                                             .words = text(g, "for_ever"),
                                             .letters = Letters::large});
                            },
                        .covers = true};

// The tower that the board tells about.
const Kind Upgrade_Sign{
    .name = "Upgrade_Sign", .depth = -40, .draw = [](const Game&, const Instance&, Canvas&) {}};

const Sprite Auto_Start_butt_spr{.name = "Auto_Start_butt_spr", .width = 44, .height = 44, .frames = 2};
const Kind auto_start_button{
    .name = "auto_start_button",
    .sprite = &Auto_Start_butt_spr,
    .depth = -203,
    .tap = [](Game& g, Instance& button) { button.frame = g.autostart = g.autostart == 0; }};
