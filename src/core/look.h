// How towers and flonks are drawn: the sprite, then what they wear and what clings to them.
#pragma once
#include "core/game.h"

constexpr bool is_blimp(double layer) { return layer > 48; }  // the brick is the last that walks

struct Footing {           // own<Footing>(tower)
    bool crowded = false;  // it has a neighbour: unless it is selected, it is drawn no larger than its tile
};

// Beyond so many flonks nobody can follow each of them: they only hop, and shots leave no trail.
constexpr int crowd = 300;

extern const Sprite Stund_Spr;  // a wreath of stars

void draw_tower(const Game&, const Instance& tower, Canvas&);
void draw_thrower(const Game&, const Instance& tower, Canvas&);  // whose body goes with the arm
void draw_stars(const Game&, Point at, double size, Canvas&);    // whoever is stunned sees them
void draw_flonk(const Game&, const Instance& flonk, Canvas&);
// Nobody walks quite in the middle of the lane, so that each of a crowd is seen.
inline Point aside(const Instance& flonk) {
    return {static_cast<double>(flonk.id % 17) - 8, static_cast<double>(flonk.id % 11) - 5};
}
