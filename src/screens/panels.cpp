// The panels and buttons around the field.
#include "career/progress.h"
#include "core/kinds.h"

namespace {

const Sprite Auto_Start_butt_spr{.name = "Auto_Start_butt_spr", .width = 64, .height = 44, .frames = 2};
const Sprite Freeplay_Ask_Spr{.name = "Freeplay_Ask_Spr", .width = 360, .height = 160};
const Sprite Panel_Spr{.name = "Panel_Spr", .width = 480, .height = 300};

// Turns 0 into 1 and anything else into 0, and sets the frame to the same value, so that the
// picture shows the state.
void switch_autostart(Game& g, Instance& button) { button.frame = g.autostart = g.autostart == 0; }
void close_accounts(Game& g, Instance&) { finish_run(g); }
void close(Game& g, Instance& panel) { g.destroy(panel); }

}  // namespace

const Kind auto_start_button{
    .name = "auto_start_button", .sprite = &Auto_Start_butt_spr, .depth = -200, .tap = switch_autostart};

// The answer is no from the moment the panel appears, and only a press on the panel itself turns
// it into yes. Closing it is left to any_press, so freeplay stays 0 if the panel goes without
// having been pressed.
const Kind Freeplay_Ask{.name = "Freeplay_Ask",
                        .sprite = &Freeplay_Ask_Spr,
                        .depth = -300,
                        .create = [](Game& g, Instance&) { g.freeplay = 0; },
                        .press = [](Game& g, Instance&) { g.freeplay = 1; },
                        .any_press = close};

const Kind Failure{.name = "Failure", .sprite = &Panel_Spr, .depth = -300, .create = close_accounts};
// The run is settled as soon as the panel is created, as with Failure, and not when it is closed.
// Only this one of the two goes away on a press.
const Kind Victory{
    .name = "Victory", .sprite = &Panel_Spr, .depth = -300, .create = close_accounts, .press = close};
const Kind Flonks_Indicator{.name = "Flonks_Indicator", .sprite = &Panel_Spr, .depth = -300, .press = close};
const Kind Upgrade_Sign{.name = "Upgrade_Sign", .depth = -200};
const Kind Wave_Panel{.name = "Wave_Panel", .depth = -200};
