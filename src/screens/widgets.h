// What screens are made of: objects that fill a box, stay on their panel and answer a press.
#pragma once
#include "core/game.h"
#include "screens/icons.h"
#include "screens/looks.h"

extern const Kind Widget;
extern const Kind Button;  // lies deeper while it is pressed
extern const Kind Panel;   // a board that others stand on; nothing behind it can be pressed
extern const Kind Veil;    // dims the whole screen and keeps presses from it

// A panel in the middle of the screen, over everything else. Escape closes it too.
Instance& open_menu(Game&, const Kind& panel);
void close_menu(Game&);

// `count` says which one of its kind it is.
Instance& put(Game&, const Kind&, const Box&, double count = 0);
// On a panel it moves with it, lies before it and ends with it. The box counts from the panel's middle.
Instance& put_on(Game&, const Instance& panel, const Kind&, const Box&, double count = 0);
void fill(Instance&, const Box&);
Box box_of(const Canvas&, const Instance&);

inline bool pressed(const Instance& button) { return button.active == 1; }

struct Face {  // of a button: a picture, words, or both
    Plate plate = Plate::honey;
    const Sprite* icon = nullptr;
    double frame = 0;
    std::string_view words = {};
    Letters letters = Letters::medium;
};
void draw_button(Canvas&, const Instance& button, const Face&);

struct ButtonRow {  // a button that always looks the same
    const char* text = nullptr;
    const Sprite* icon = nullptr;
    Plate plate = Plate::honey;
    Letters letters = Letters::medium;
};
Kind button(const char* name, const ButtonRow&, Event tap);

void draw_panel(Canvas&, const Box&);  // a board with leaves on its corners
void draw_icon(Canvas&, const Sprite&, Point middle, double size, double frame = 0, double alpha = 1);
// A tower, an agent or a flonk at rest, as large as fits.
void draw_portrait(Canvas&, const Sprite&, Point middle, double size, double alpha = 1);
// A sign and a number behind it, from the left.
void draw_amount(Canvas&, const Sprite& icon, double amount, const Box&, Writing);
