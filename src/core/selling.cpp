// The sell button, and the marks that abilities and throws leave on the field for a moment.
#include "core/kinds.h"
#include "core/marks.h"
#include "core/towers.h"
#include "runtime/canvas.h"

namespace {

constexpr double sellvalue = 200;  // for every tower, whatever it has cost

const Sprite Sell_Tower_butt_spr{.name = "Sell_Tower_butt_spr", .width = 44, .height = 44};

void show_if_selected(Game& g, Instance& button) { button.visible = g.upgradeselect == 1 || g.tower != 0; }

void sell(Game& g, Instance&) {
    for (Instance& tower : g.all(Selectable)) {
        if (tower.select != 1 || g.is(tower, Agent)) continue;
        g.destroy(tower);
        g.money += sellvalue;
        show_income(g, tower);
        g.sound("Tower_Sold");
    }
    close_upgrade_sign(g);
    g.up = g.pathup = g.panelchange = g.tower = 0;
}

void draw_offer(const Game&, const Instance& button, Canvas& canvas) {
    canvas.instance(button);
    const std::string offer = std::to_string(static_cast<int>(sellvalue));
    canvas.text(offer, {button.x, button.y},
                {.letters = Letters::small, .align = Align::centre, .edge = {0x2f1a14}});
}

void end(Game& g, Instance& mark) { g.destroy(mark); }
void follow_pointer(Game& g, Instance& mark) {
    mark.x = g.pointer.x;
    mark.y = g.pointer.y;
}

// Its pictures run once while it is there.
template <int frames>
void last(Game& g, Instance& mark) {
    g.set(mark, 0, frames);
    mark.frame_speed = double(mark.sprite->frames) / frames;
}

Sprite arm(const char* name, int frames) {  // lies over the tower that throws
    return {.name = name, .width = 44, .height = 44, .shape = Shape::none, .frames = frames};
}

const Sprite Aim_Spr{.name = "Aim_Spr", .shape = Shape::disc, .frames = 8};  // rockets burst on it
const Sprite No_Panel_Spr{.name = "No_Panel_Spr", .shape = Shape::none};
const Sprite Throw_Spr = arm("Throw_Spr", 5), Left_Hand_Animation = arm("Left_Hand_Animation", 5),
             Toss_Spr = arm("Toss_Spr", 4);
const Sprite Gleam_Spr{.name = "Gleam_Spr", .width = 80, .height = 80, .shape = Shape::none, .frames = 6};
const Sprite Transform_Spr{.name = "Transform_Spr", .frames = 1};
const Sprite Indicator_Spr{.name = "Indicator_Spr", .shape = Shape::none};
const Sprite Stund_Spr{.name = "Stund_Spr", .width = 44, .height = 44, .shape = Shape::none};

void rise(Game& g, Instance& mark) {
    last<20>(g, mark);
    mark.direction = 90;
    mark.speed = 4;
    mark.friction = 0.2;
}

const Sprite Lost_Heart_Spr{.name = "Lost_Heart_Spr", .shape = Shape::none};
const Kind Lost_Heart{
    .name = "Lost_Heart", .sprite = &Lost_Heart_Spr, .depth = -60, .create = rise, .alarm = {end}};

void send_up(Game& g, const Kind& kind, const Instance& from) {
    constexpr int most = 12;
    if (g.count(kind) >= most) return;
    Instance& mark = g.create(kind, from.x, from.y);
    mark.xscale = mark.yscale = 0.7;
    mark.direction += static_cast<double>(mark.id % 61) - 30;
}

void wait_for_the_other_hand(Game& g, Instance& mark) {
    g.set(mark, 0, 5);
    g.set(mark, 1, 10);
}

void throw_with_the_other_hand(Game&, Instance& hand) {
    hand.sprite = &Left_Hand_Animation;
    hand.frame_speed = 1;
}

}  // namespace

void show_income(Game& g, const Instance& earner) { send_up(g, Indicator, earner); }
void show_lost_life(Game& g, const Instance& flonk) { send_up(g, Lost_Heart, flonk); }

const Kind sell_tower_butt{.name = "sell_tower_butt",
                           .sprite = &Sell_Tower_butt_spr,
                           .depth = -203,
                           .step = show_if_selected,
                           .tap = sell,
                           .draw = draw_offer};

const Kind Dart_Bombardment{.name = "Dart_Bombardment",
                            .sprite = &Aim_Spr,
                            .depth = -60,
                            .create = last<96>,
                            .alarm = {end},
                            .step = follow_pointer};
const Kind Ability_Lock{.name = "Ability_Lock",
                        .sprite = &Aim_Spr,
                        .depth = -60,
                        .create = last<105>,
                        .alarm = {end},
                        .step = follow_pointer};
const Kind Spike_Storm_abl{.name = "Spike_Storm_abl",
                           .sprite = &Aim_Spr,
                           .depth = -60,
                           .create = last<60>,
                           .alarm = {end},
                           .step = follow_pointer};

const Kind DM_attack_animation{
    .name = "DM_attack_animation", .sprite = &Throw_Spr, .depth = -20, .create = last<5>, .alarm = {end}};
const Kind Other_DM_attack_animation{.name = "Other_DM_attack_animation",
                                     .sprite = &No_Panel_Spr,
                                     .depth = -20,
                                     .create = wait_for_the_other_hand,
                                     .alarm = {throw_with_the_other_hand, end}};
const Kind Toss_animation{
    .name = "Toss_animation", .sprite = &Toss_Spr, .depth = -20, .create = last<4>, .alarm = {end}};

const Kind Gleam{.name = "Gleam", .sprite = &Gleam_Spr, .depth = -20, .create = last<9>, .alarm = {end}};

const Kind SM_Transform{.name = "SM_Transform", .sprite = &Transform_Spr, .create = last<2>, .alarm = {end}};
const Kind Indicator{
    .name = "Indicator", .sprite = &Indicator_Spr, .depth = -60, .create = rise, .alarm = {end}};
const Kind Stund{.name = "Stund",
                 .sprite = &Stund_Spr,
                 .create = last<1>,
                 .alarm = {end},
                 .step = [](Game&, Instance& mark) { mark.angle -= 15; }};
