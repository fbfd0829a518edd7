// What the player's hands send to the game.
#pragma once
#include "runtime/kind.h"

struct Input {
    enum What { move, press, release, middle, wheel_up, wheel_down, key } what = move;
    double x = 0, y = 0;
    Key which = Key::space;
};

constexpr double double_press = 0.35;  // seconds that one may take
