// Panels that a run brings up by itself: won, lost, and on for ever.
#include "career/progress.h"
#include "career/texts.h"
#include "core/kinds.h"
#include "core/track_room.h"
#include "runtime/numbers.h"
#include "screens/rooms.h"
#include "screens/widgets.h"

#include <algorithm>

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
