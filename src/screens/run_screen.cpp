// What stands around the field during a run: lives, money, waves, the shop and the boards of the others.
#include "core/kinds.h"
#include "modes/clocked.h"
#include "modes/kinds.h"
#include "screens/coming_waves.h"
#include "screens/kinds.h"
#include "screens/run_places.h"
#include "screens/widgets.h"

#include <cmath>

namespace {

void draw_purse(const Game& g, Canvas& canvas) {
    draw_plate(canvas, Plate::slot, places::purse);
    Box rest = shrunk(places::purse, 4, 3);
    draw_label(canvas, {&Heart_Icon, grouped(std::ceil(std::max(0.0, g.life)))}, cut_top(rest, 27),
               on_wood(Letters::medium));
    draw_label(canvas, {&Coin_Icon, grouped(g.money)}, cut_top(rest, 27),
               on_wood(Letters::medium, Align::left, gold));
    draw_label(canvas, {&Star_Icon, grouped(g.points)}, rest, on_wood(Letters::medium));
}

void draw(const Game& g, const Instance&, Canvas& canvas) {
    draw_plate(canvas, Plate::wall, places::below);
    draw_purse(g, canvas);
    draw_plate(canvas, Plate::slot, places::wave);
    draw_label(canvas, {&Flag_Icon, grouped(wave_in_play(g))}, shrunk(places::wave, 3),
               on_wood(Letters::medium, Align::centre));
}

// It hangs over the field, so that nothing on the desk can hide it.
void draw_clock(const Game& g, const Instance& it, Canvas& canvas) {
    const Box box = box_of(canvas, it);
    draw_plate(canvas, Plate::board, box);
    draw_label(canvas, {&Clock_Icon, clock_reading(g.time)}, shrunk(box, 11, 7),
               on_wood(Letters::medium, Align::left, time_is_short(g) ? blush : cream));
}

const Kind Run_Clock{
    .name = "Run_Clock",
    .parent = &Widget,
    .depth = places::wall_depth,
    .step = [](Game& g, Instance& it) { it.visible = rules_of_run(g) && rules_of_run(g)->shown.clock; },
    .draw = draw_clock};

void furnish(Game& g, Instance& screen) {
    fill(screen, places::below);
    put(g, Pause_Button, places::pause);
    put(g, g.sent_by == &Sandbox_Go ? Sandbox_Panel : Wave_Strip, places::strip);
    put(g, Run_Clock, places::clock);
    put(g, Tower_Shop, places::shop);
    put(g, Tower_Board, places::desk);
    put(g, News_Sign, whole_screen);
    if (g.career.XP == 0) g.create(First_Steps, 0, 0);
    if (g.debug) g.create(tower_spawner, 260, 260);
}

}  // namespace

const Kind Run_Screen{.name = "Run_Screen",
                      .parent = &Widget,
                      .depth = places::wall_depth,
                      .create = furnish,
                      .draw = draw,
                      .covers = true};

static const Sprite Auto_Start_butt_spr{
    .name = "Auto_Start_butt_spr", .width = 44, .height = 44, .frames = 2};

const Kind auto_start_button{.name = "auto_start_button",
                             .sprite = &Auto_Start_butt_spr,
                             .depth = places::on_the_wall,
                             .tap = [](Game& g, Instance&) { g.autostart = g.autostart == 0; },
                             .draw =
                                 [](const Game& g, const Instance& it, Canvas& canvas) {
                                     canvas.sprite(*it.sprite, {it.x, it.y}, {.frame = g.autostart});
                                 }};
