/*
 * Builds the block of settings that other panels place inside themselves: one switch for each row
 * of a table, and a button for the language. A switch finds its row by its number, and the row
 * points at the field in g.settings that is read and changed. Each change is saved at once.
 */
#include "screens/settings.h"

#include "career/saves.h"
#include "career/texts.h"
#include "core/music.h"
#include "screens/widgets.h"

namespace {

struct Setting {
    const char* text;
    const Sprite& icon;
    bool Settings::*on;
    // May be null. Called only when the setting goes on, after the field has changed and before it
    // is saved.
    void (*switched_on)(Game&) = nullptr;
};
const Setting settings[] = {
    {"music", Music_Icon, &Settings::music, scr_Start_Music},
    {"effects", Sound_Icon, &Settings::effects},
    {"full_screen", Screen_Icon, &Settings::fullscreen},
};

void turn(Game& g, Instance& it) {
    const Setting& row = settings[which(it)];
    bool& on = g.settings.*row.on;
    on = !on;
    if (on && row.switched_on) row.switched_on(g);
    save_settings(g);
}

void draw_setting(const Game& g, const Instance& it, Canvas& canvas) {
    const Setting& row = settings[which(it)];
    draw_switch(canvas, it, {&row.icon, text(g, row.text)}, g.settings.*row.on);
}

const Kind Setting_Switch{.name = "Setting_Switch", .parent = &Button, .tap = turn, .draw = draw_setting};

void change_language(Game& g, Instance&) {
    // Anything other than "pl" becomes "pl", so an unknown value is settled by the first tap.
    g.settings.language = g.settings.language == "pl" ? "en" : "pl";
    save_settings(g);
}

const Kind Language_Button = button(
    "Language_Button", {.text = "language", .icon = &Globe_Icon, .plate = Plate::sky}, change_language);

}  // namespace

void put_settings(Game& g, const Instance& panel, const Box& box) {
    const Grid grid{box, 2, 2};
    const int switches = std::size(settings);
    // The language takes the cell after the last switch. Three switches and it fill the 2 by 2
    // grid, so another row in the table needs a larger grid.
    for (int n = 0; n < switches; n++) put_on(g, panel, Setting_Switch, grid.cell(n), n);
    put_on(g, panel, Language_Button, grid.cell(switches));
}
