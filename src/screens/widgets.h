// What screens are made of: objects that fill a box, stay on their panel and answer a press.
#pragma once
#include "core/game.h"
#include "screens/icons.h"
#include "screens/looks.h"

#include <functional>

extern const Kind Widget;
extern const Kind Button;  // lies deeper while it is pressed
extern const Kind Panel;   // a board that others stand on; nothing behind it can be pressed

// `count` says which one of its kind it is.
Instance& put(Game&, const Kind&, const Box&, double count = 0);
// On a panel it moves with it, lies before it and ends with it.
Instance& put_on(Game&, const Instance& panel, const Kind&, const Box&, double count = 0);
void fill(Instance&, const Box&);
Box box_of(const Canvas&, const Instance&);

inline int which(const Instance& it) { return static_cast<int>(it.count); }
inline bool pressed(const Instance& button) { return button.active == 1; }

// What has just come up under a finger must not take a press that was meant for something else. A lid lies
// over it and swallows every press until it has come to rest, and for as long as a double press takes.
extern const Kind Lid;
void put_lid_on(Game&, const Instance& widget);
bool has_lid(const Game&, const Instance& widget);

// A panel in the middle of the screen, over everything else, under a lid. Escape closes it too.
void open_menu(Game&, const Kind& panel);
void close_menu(Game&, Instance& any_button);
void take_double_press(Game&, Instance&);             // the press of a panel that any press puts away
void put_shade_behind(Game&, const Instance& panel);  // dims the rest and keeps presses from it
bool is_shaded(const Game&);

// --- pictures and amounts

void draw_icon(Canvas&, const Sprite&, Point middle, double size, double frame = 0, double alpha = 1);
void draw_icon_in(Canvas&, const Sprite&, const Box&, double frame = 0,
                  double alpha = 1);  // as large as fits
// A tower or what it wears, at rest and looking at the player.
void draw_portrait(Canvas&, const Sprite&, Point middle, double size, double alpha = 1);

struct Label {  // a sign, words, or the one before the other
    const Sprite* icon = nullptr;
    std::string words = {};
    double frame = 0;
};
void draw_label(Canvas&, const Label&, const Box&, Writing);

// --- panels and buttons

constexpr double ribbon_height = 64;
void draw_ribbon(Canvas&, Point middle, std::string_view heading);
void draw_panel(Canvas&, const Box&, std::string_view heading);  // a board with a ribbon and leaves

// What the ribbon and the rim leave free.
constexpr Box inside_panel(const Box& panel) {
    Box inside = shrunk(panel, 20, 18);
    cut_top(inside, ribbon_height / 2);
    return inside;
}

constexpr Box face_of(Box button) {
    cut_bottom(button, 4);
    return shrunk(button, 4);
}

// Draws the plate of a button, and tells where its face is now. One that is `chosen` stays down.
Box draw_face(Canvas&, const Instance& button, Plate, bool chosen = false);
void draw_button(Canvas&, const Instance& button, Plate, const Label&, Letters = Letters::medium);
// What is either on or off. Tells what room is left between its words and its knob.
Box draw_switch(Canvas&, const Instance& button, const Label&, bool on, double note_width = 0);

struct CardFace {  // a picture of something to be had; a card with room for it tells its name too
    Plate plate;
    std::function<void(const Box&)> picture;
    std::string_view name = {};
    Label tag = {};           // its price, or what stands in place of that
    std::string corner = {};  // a number
    bool too_dear = false, chosen = false;
};
void draw_card(Canvas&, const Instance& button, const CardFace&);

struct ButtonRow {  // a button that always looks the same
    const char* text = nullptr;
    const Sprite* icon = nullptr;
    Plate plate = Plate::honey;
    Letters letters = Letters::medium;
};
Kind button(const char* name, const ButtonRow&, Event tap);
