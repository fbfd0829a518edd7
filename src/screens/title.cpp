// The title: the game's name over a field that plays itself, and the ways in.
#include "career/saves.h"
#include "career/texts.h"
#include "core/track_room.h"
#include "enemies/layers.h"
#include "screens/kinds.h"
#include "screens/rooms.h"
#include "screens/settings.h"
#include "screens/widgets.h"

#include <cmath>

namespace {

const Sprite Logo_Spr{.name = "Logo", .width = 620, .height = 200};

void draw_logo(const Game& g, const Instance& it, Canvas& canvas) {
    const Point at = canvas.place(it);
    canvas.sprite(Logo_Spr, at);
    const double hop = std::fabs(std::sin(g.frame * 0.1)) * 7;
    draw_icon(canvas, *layer_row(1)->sprite, {at.x - 123, at.y + 14 - hop}, 92);
}

// It lies over the field, so that nobody presses the towers.
const Kind Logo{.name = "Logo", .parent = &Widget, .depth = -200, .draw = draw_logo, .covers = true};

const Kind Close_Button = button("Close_Button", {.icon = &Tick_Icon, .plate = Plate::leaf},
                                 [](Game& g, Instance&) { close_menu(g); });

const Kind Settings_Panel{.name = "Settings_Panel",
                          .parent = &Panel,
                          .depth = -300,
                          .create =
                              [](Game& g, Instance& panel) {
                                  fill(panel, {332, 178, 360, 220});
                                  put_settings(g, panel, -78);
                                  put_on(g, panel, Close_Button, {-70, 16, 140, 64});
                              },
                          .covers = true};

void open_settings(Game& g, Instance&) { open_menu(g, Settings_Panel); }

const Kind Play_Button = button(
    "Play_Button", {.text = "play", .icon = &Play_Icon, .plate = Plate::leaf, .letters = Letters::title},
    [](Game& g, Instance&) { g.go_to(track_choice); });
const Kind Career_Button =
    button("Career_Button", {.text = "career", .icon = &Medal_Icon, .letters = Letters::large},
           [](Game& g, Instance&) { g.go_to(career_room); });
const Kind Settings_Button = button(
    "Settings_Button",
    {.text = "settings", .icon = &Gear_Icon, .plate = Plate::sky, .letters = Letters::large}, open_settings);

void furnish(Game& g) {
    enter_title(g);
    static_cast<Choice&>(g) = Choice{};
    static_cast<Run&>(g) = Run{};
    lay_track(g);
    g.create(Parade, 0, 0);
    Instance& logo = put(g, Logo, {0, 0, 1024, 576});
    logo.y = logo.last_y = 110;
    put(g, Play_Button, {362, 440, 300, 104});
    put(g, Career_Button, {112, 462, 220, 72});
    put(g, Settings_Button, {692, 462, 220, 72});
    g.create(News_Sign, 0, 0);
    g.play_music("Title_Tune");
}

}  // namespace

const Room title{"Start_Screen", furnish};
