// The menu behind which a run stands still.
#include "career/progress.h"
#include "career/texts.h"
#include "core/track_room.h"
#include "screens/kinds.h"
#include "screens/question.h"
#include "screens/rooms.h"
#include "screens/run_places.h"
#include "screens/settings.h"
#include "screens/widgets.h"
#include "towers/offers.h"

namespace {

// Both furnish and the drawing of the panel use this box, which keeps the buttons inside the
// frame.
constexpr Box menu_box = box_around(middle(whole_screen), 520, 362);

// The old run is settled before the new one begins, while its results are still there.
void again(Game& g, Instance&) {
    finish_run(g);
    start_again(g);
}

void leave(Game& g, Instance&) { leave_run(g); }

// Each question carries the action that follows a yes, so the buttons of the menu only ask and
// never end the run themselves.
constexpr Question really_again{"really_again", "start_again", &Again_Icon, again};
constexpr Question really_leave{"really_leave", "leave", &Leave_Icon, leave};

// Adds a line on what becomes of the earnings: in the sandbox there are none, otherwise they are
// kept.
void ask_before_the_end(Game& g, const Question& question) {
    ask(g, question, text(g, g.sandbox == 1 ? "nothing_earned" : "earnings_kept"));
}

// Going on needs no question, as it does nothing but close the menu.
const Kind Go_On_Button = button(
    "Go_On_Button", {.text = "go_on", .icon = &Play_Icon, .plate = Plate::leaf, .letters = Letters::large},
    close_menu);
const Kind Again_Button =
    button("Again_Button", {.text = "start_again", .icon = &Again_Icon, .plate = Plate::honey},
           [](Game& g, Instance&) { ask_before_the_end(g, really_again); });
const Kind Leave_Button =
    button("Leave_Button", {.text = "leave", .icon = &Leave_Icon, .plate = Plate::berry},
           [](Game& g, Instance&) { ask_before_the_end(g, really_leave); });

// Cuts the panel from top to bottom: the large button, the settings, and then two equal cells side
// by side in what remains. A taller settings block therefore makes the last two buttons lower,
// unless menu_box grows with it.
void furnish(Game& g, Instance& menu) {
    fill(menu, menu_box);
    Box rest = inside_panel(menu_box);
    put_on(g, menu, Go_On_Button, cut_top(rest, 80, 16));
    put_settings(g, menu, cut_top(rest, settings_height, 16));
    const Grid ways_out{rest, 2};
    put_on(g, menu, Again_Button, ways_out.cell(0));
    put_on(g, menu, Leave_Button, ways_out.cell(1));
}

const Kind Pause_Menu{.name = "Pause_Menu",
                      .parent = &Panel,
                      .depth = -300,
                      .create = furnish,
                      .draw = [](const Game& g, const Instance&, Canvas& canvas) {
                          draw_panel(canvas, menu_box, text(g, "pause"));
                      }};

// Both ways into the menu end here, the tap on the button and the Escape key.
void pause(Game& g, Instance&) {
    g.menu = &Widget;
    open_menu(g, Pause_Menu);
}

// Escape gives up a choice before it stops the game, and a run that is over has its own ways out.
void escape(Game& g, Instance& button) {
    // Three things keep Escape from pausing: a tower chosen for building, a tower shown in its
    // panel, and a shaded screen. A tap on the button skips these checks and pauses at once.
    if (g.towerselect == 0 && !tower_panel(g).tower && !is_shaded(g)) pause(g, button);
}

}  // namespace

// The key belongs to the button, so Escape is only heard here while a Pause_Button exists.
const Kind Pause_Button{.name = "Pause_Button",
                        .parent = &Button,
                        .depth = places::on_the_wall,
                        .tap = pause,
                        .keys = {{Key::escape, escape}},
                        .draw = [](const Game&, const Instance& it, Canvas& canvas) {
                            draw_button(canvas, it, Plate::sky, {&Pause_Icon});
                        }};
