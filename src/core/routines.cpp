/*
 * Helpers that create, measure or move instances directly and keep no state of their own.
 */
#include "core/routines.h"

#include "core/kinds.h"
#include "enemies/kinds.h"
#include "runtime/numbers.h"

void Summon_Red(Game& g, const Instance& caller) {
    Instance& red = g.create(Normal_Flonk_Branch, caller.x, caller.y);
    red.flonklayer = red.flonkmaxlayer = 1;
}

double biglayer(const Game& g) {
    // An empty field yields 0.
    double highest = 0;
    for (const Instance& flonk : g.all(Flonk)) highest = std::max(highest, flonk.flonklayer);
    return highest;
}

void jump_to(Instance& it, Point place) {
    it.x = it.last_x = place.x;
    it.y = it.last_y = place.y;
}

void push_away(Game&, Instance& it, Instance& from) {
    constexpr double push = 2;
    const double away = radians(direction_to(from, it));
    it.x += push * std::cos(away);
    // y grows downwards, so the sine is subtracted: at 90 degrees it moves 2 pixels up.
    it.y -= push * std::sin(away);
}
