// What stands around the field during a run: lives, money, waves, the shop and the boards of the others.
#include "career/texts.h"
#include "core/kinds.h"
#include "screens/kinds.h"
#include "screens/tower_shop.h"
#include "screens/widgets.h"

namespace {

void draw_purse(const Game& g, const Instance& it, Canvas& canvas) {
    const Box box = box_of(canvas, it);
    draw_plate(canvas, Plate::board, box);
    const double x = box.x + 9, width = box.width - 16;
    draw_amount(canvas, Heart_Icon, std::max(0.0, g.life), {x, box.y + 5, width, 32},
                on_wood(Letters::large));
    draw_amount(canvas, Coin_Icon, g.money, {x, box.y + 36, width, 32}, on_wood(Letters::large));
    draw_amount(canvas, Star_Icon, g.points, {x + 4, box.y + 68, width, 18}, on_wood(Letters::small));
}

const Kind Purse_Board{
    .name = "Purse_Board", .parent = &Widget, .depth = -200, .draw = draw_purse, .covers = true};

void draw_controls(const Game& g, const Instance& it, Canvas& canvas) {
    const Box box = box_of(canvas, it);
    draw_plate(canvas, Plate::board, box);
    draw_icon(canvas, Flag_Icon, {box.x + 84, box.y + 20}, 24);
    write_in(canvas, grouped(g.wave), {box.x + 98, box.y + 6, 64, 28}, on_wood(Letters::large));
}

const Kind Control_Board{
    .name = "Control_Board", .parent = &Widget, .depth = -199, .draw = draw_controls, .covers = true};

void furnish(Game& g, Instance&) {
    put(g, Purse_Board, {2, 482, 130, 92});
    put(g, Control_Board, {848, 482, 174, 92});
    put(g, Pause_Button, {972, 522, 44, 44});
    if (g.debug) g.create(tower_spawner, 260, 260);
    g.create(Tower_Shop, 0, 0);
    g.create(Tower_Board, 0, 0);
    g.create(Wave_Strip, 0, 0);
    g.create(News_Sign, 0, 0);
    if (g.career.XP == 0) g.create(First_Steps, 0, 0);
}

}  // namespace

const Kind Run_Screen{.name = "Run_Screen", .create = furnish};
