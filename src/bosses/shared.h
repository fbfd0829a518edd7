// What bosses of several families do and make.
#pragma once
#include "bosses/boss.h"

struct Sparks {
    double fewest, more;  // up to so many more, by chance
    std::uint32_t colour;
    double faster;  // than the slowest
};
void scatter_sparks(Game&, Point, const Sparks&);

struct Push {
    double one_in, or_more = 0;  // the part of the way that is left, by chance up to so much smaller
    std::uint32_t colour;        // of its sparks
    bool spares_bosses = false;  // they are pulled most of it back
};
// Everybody on a path skips ahead.
void push_flonks(Game&, const Push&);

// Coins fly from the pointer to a saucer. They only show where the money goes.
void snatch_coin(Game&, Instance& saucer);
constexpr Timer snatching_coins{.run = snatch_coin, .first = 15, .every = 10, .announced = false};

extern const Sprite sprite798;  // all that is seen of one who is between two places

// A guard that falls from the top of the field and eats the shots it meets.
Instance& drop_guard(Game&, double scale);

// The contact of such guards: only what is huge, or pierces almost without end, gets past.
void eat_shot(Game&, Instance& guard, Instance& shot);
