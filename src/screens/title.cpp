// The title: the game's name over a field that plays itself, and the ways in.
#include "career/shop.h"
#include "career/texts.h"
#include "enemies/layers.h"
#include "screens/kinds.h"
#include "screens/menu_parts.h"
#include "screens/openings.h"
#include "screens/rooms.h"
#include "screens/settings.h"
#include "screens/views.h"

#include <algorithm>
#include <cmath>

namespace {

const Sprite Logo_Spr{.name = "Logo", .width = 620, .height = 200};

// A flonk hops where its o would be.
void draw_logo(const Game& g, const Instance&, Canvas& canvas) {
    constexpr Point at{middle(whole_screen).x, 98};
    canvas.sprite(Logo_Spr, at);
    // The absolute value folds the sine into hops that touch the ground and never go below it. One
    // hop lasts pi / 0.1, about 31 frames, and rises 7 at most. between adds the part of a frame
    // since the last step, which keeps it smooth.
    const double hop = std::fabs(std::sin((g.frame + canvas.between) * 0.1)) * 7;
    draw_icon(canvas, *layer_row(1)->sprite, {at.x - 123, at.y + 14 - hop}, 92);
}

// It lies over the whole field, so that nobody presses the towers.
const Kind Logo{.name = "Logo", .parent = &Panel, .depth = -200, .draw = draw_logo};

// --- the settings

constexpr Box settings_box = box_around(middle(whole_screen), 520, 262);

const Kind Close_Button =
    button("Close_Button", {.text = "done", .icon = &Tick_Icon, .plate = Plate::leaf}, close_menu);

void furnish_settings(Game& g, Instance& panel) {
    fill(panel, settings_box);
    Box rest = inside_panel(settings_box);
    // The settings are cut off the top with 16 of space below, and the button gets what remains,
    // 130 narrower on either side. If settings_height grows, settings_box has to grow too or the
    // button is squeezed.
    put_settings(g, panel, cut_top(rest, settings_height, 16));
    put_on(g, panel, Close_Button, shrunk(rest, 130, 0));
}

const Kind Settings_Panel{.name = "Settings_Panel",
                          .parent = &Panel,
                          .depth = -300,
                          .create = furnish_settings,
                          .draw = [](const Game& g, const Instance&, Canvas& canvas) {
                              draw_panel(canvas, settings_box, text(g, "settings"));
                          }};

// --- the ways in

const Kind Play_Button = button(
    "Play_Button", {.text = "play", .icon = &Play_Icon, .plate = Plate::leaf, .letters = Letters::large},
    [](Game& g, Instance&) { g.go_to(track_choice); });
const Kind Challenges_Button = button("Challenges_Button", {.text = "challenges", .icon = &Trial_Icon},
                                      [](Game& g, Instance&) { g.go_to(challenge_choice); });
const Kind Career_Button = button("Career_Button", {.text = "career", .icon = &Medal_Icon},
                                  [](Game& g, Instance&) { g.go_to(Tower_Upgrades); });
const Kind Settings_Button = button("Settings_Button", {.icon = &Gear_Icon, .plate = Plate::sky},
                                    [](Game& g, Instance&) { open_menu(g, Settings_Panel); });

// Kept as constants because two places need them: furnish puts the buttons there, and
// point_to_next_step hangs its arrow and bubbles on the same boxes.
constexpr Box challenges_box = box_around({274, 520}, 200, 68), career_box = box_around({750, 520}, 200, 68);

// The career wears the arrow of its families that have a tier to buy. A newcomer is told more.
void look_into_shop(Game& g, Instance& step) { step.active = can_buy_a_tier(g.career); }
// Reads active, which look_into_shop sets once when the step is created, so the shop is not
// searched for every picture. The arrow depends on that alone. The bubbles come in order: a hint
// about the shop wins, and the one about the rooms appears only if the first is empty, so there is
// never more than one.
void point_to_next_step(const Game& g, const Instance& step, Canvas& canvas) {
    constexpr double above = 36;
    const bool can_buy = step.active == 1;
    if (can_buy) draw_icon(canvas, Up_Icon, {career_box.x + 8, career_box.y + 10}, 32);
    if (const std::string words = shop_hint(g, can_buy); !words.empty())
        draw_bubble(canvas, words, {middle(career_box).x, career_box.y - above}, cream);
    else if (const std::string words = room_hint(g); !words.empty())
        draw_bubble(canvas, words, {middle(challenges_box).x, challenges_box.y - above}, cream);
}
// At -250 it lies between the logo at -200 and the settings at -300, so the hints show over the
// title but are covered while the settings are open.
const Kind Next_Step{
    .name = "Next_Step", .depth = -250, .create = look_into_shop, .draw = point_to_next_step};

void furnish(Game& g) {
    // Comes before anything is created, so that the title is furnished only after the return home
    // is done.
    come_home(g);
    g.create(Parade, 0, 0);
    g.create(Card_Painter, 0, 0);
    // The logo has to exist before the buttons, which are put on it. It covers the whole screen,
    // and they are what can be pressed there.
    const Instance& logo = put(g, Logo, whole_screen);
    put_on(g, logo, Play_Button, box_around({512, 514}, 250, 88));
    put_on(g, logo, Challenges_Button, challenges_box);
    put_on(g, logo, Career_Button, career_box);
    put_on(g, logo, Settings_Button, box_around({978, 44}, 64, 64));
    // Created apart from the logo, with a depth of its own, and not put on it like the buttons.
    g.create(Next_Step, 0, 0);
    put(g, News_Sign, whole_screen);
}

}  // namespace

const Room title{"Start_Screen", furnish};
