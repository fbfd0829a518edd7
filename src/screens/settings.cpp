#include "screens/settings.h"

#include "career/saves.h"
#include "screens/widgets.h"

namespace {

constexpr double music = 0, effects = 1, full_screen = 2, language = 3;

void turn(Game& g, Instance& it) {
    Settings& settings = g.settings;
    if (it.count == music) settings.music = !settings.music;
    if (it.count == effects) settings.effects = !settings.effects;
    if (it.count == full_screen) settings.fullscreen = !settings.fullscreen;
    if (it.count == language) settings.language = settings.language == "en" ? "pl" : "en";
    save_settings(g);
}

void draw(const Game& g, const Instance& it, Canvas& canvas) {
    const Settings& settings = g.settings;
    if (it.count == language)
        return draw_button(canvas, it,
                           {.plate = Plate::sky,
                            .words = settings.language == "pl" ? "PL" : "EN",
                            .letters = Letters::large});
    const bool on[] = {settings.music, settings.effects, settings.fullscreen};
    const Sprite* icons[] = {&Music_Icon, &Sound_Icon, &Screen_Icon};
    const int which = static_cast<int>(it.count);
    draw_button(canvas, it,
                {.plate = on[which] || which == full_screen ? Plate::sky : Plate::stone,
                 .icon = icons[which],
                 .frame = on[which] ? 0.0 : 1.0});
}

const Kind Setting_Switch{.name = "Setting_Switch", .parent = &Button, .tap = turn, .draw = draw};

}  // namespace

void put_settings(Game& g, const Instance& panel, double below_middle) {
    constexpr double size = 64, apart = 76;
    for (int n = 0; n < settings_shown; n++)
        put_on(g, panel, Setting_Switch,
               {(n - settings_shown / 2.0) * apart + (apart - size) / 2, below_middle, size, size}, n);
}
