// The menu behind which a run stands still.
#include "career/progress.h"
#include "career/texts.h"
#include "core/track.h"
#include "core/track_room.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/settings.h"
#include "screens/widgets.h"

namespace {

const Sprite Pause_Button_Spr{"Pause_Button", 44, 44};

extern const Kind Pause_Menu;

void go_on(Game& g, Instance&) { close_menu(g); }

void again(Game& g, Instance&) {
    finish_run(g);
    start_again(g);
}

void leave(Game& g, Instance&) {
    finish_run(g);
    g.go_to(title);
}

const Kind Go_On_Button =
    button("Go_On_Button",
           {.text = "go_on", .icon = &Play_Icon, .plate = Plate::leaf, .letters = Letters::large}, go_on);
const Kind Again_Button =
    button("Again_Button", {.text = "again", .icon = &Again_Icon, .plate = Plate::honey}, again);
const Kind Leave_Button =
    button("Leave_Button", {.text = "leave", .icon = &Leave_Icon, .plate = Plate::berry}, leave);

void furnish(Game& g, Instance& menu) {
    fill(menu, {332, 118, 360, 340});
    put_on(g, menu, Go_On_Button, {-150, -98, 300, 72});
    put_on(g, menu, Again_Button, {-150, -16, 146, 56});
    put_on(g, menu, Leave_Button, {4, -16, 146, 56});
    put_settings(g, menu, 66);
}

void draw(const Game& g, const Instance& menu, Canvas& canvas) {
    const Box box = box_of(canvas, menu);
    draw_panel(canvas, box);
    const Track& here = track(static_cast<int>(g.track));
    write_in(canvas, g.settings.language == "pl" ? here.title_pl : here.title,
             {box.x + 20, box.y + 14, box.width - 40, 50}, on_wood(Letters::large, Align::centre));
}

const Kind Pause_Menu{
    .name = "Pause_Menu", .parent = &Panel, .depth = -300, .create = furnish, .draw = draw, .covers = true};

void pause(Game& g, Instance& button) {
    if (g.menu) return go_on(g, button);
    g.menu = &Widget;
    open_menu(g, Pause_Menu);
}

// Escape gives up a choice before it stops the game.
void escape(Game& g, Instance& button) {
    if (g.towerselect == 0 && g.tower == 0) pause(g, button);
}

}  // namespace

const Kind Pause_Button{.name = "Pause_Button",
                        .parent = &Button,
                        .depth = -203,
                        .tap = pause,
                        .keys = {{Key::escape, escape}},
                        .draw = [](const Game&, const Instance& it, Canvas& canvas) {
                            draw_icon(canvas, Pause_Button_Spr, canvas.place(it), 44);
                        }};
