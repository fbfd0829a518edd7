// The sell button: it is there while a tower is selected.
#include "core/game.h"
#include "core/kinds.h"
#include "core/marks.h"
#include "runtime/canvas.h"

namespace {

constexpr int sellvalue = 200;  // for every tower, whatever it has cost

const Sprite Sell_Tower_butt_spr{.name = "Sell_Tower_butt_spr", .width = 44, .height = 44};

void show_if_selected(Game& g, Instance& button) { button.visible = g.upgradeselect == 1 || g.tower != 0; }

void sell(Game& g, Instance& tower) {
    g.destroy(tower);
    g.upgradeselect = 0;
    g.money += sellvalue;
    show_income(g, tower);
    g.sound("Tower_Sold");
}

void sell_selected(Game& g, Instance&) {
    for (Instance& tower : g.all(Selectable))
        if (tower.select == 1 && !g.is(tower, Agent)) sell(g, tower);
    g.destroy_all(Upgrade_Sign);
    g.up = g.panelchange = g.tower = 0;
    g.pathup = static_cast<int>(Side::M);
}

void draw_offer(const Game&, const Instance& button, Canvas& canvas) {
    canvas.instance(button);
    canvas.text(std::to_string(sellvalue), {button.x, button.y},
                {.letters = Letters::small, .align = Align::centre, .edge = {0x2f1a14}});
}

}  // namespace

const Kind sell_tower_butt{.name = "sell_tower_butt",
                           .sprite = &Sell_Tower_butt_spr,
                           .depth = -203,
                           .step = show_if_selected,
                           .tap = sell_selected,
                           .draw = draw_offer};
