// Heavy shots: they chase one enemy across the whole field, and settle every touch themselves.
#pragma once
#include "core/game.h"

#include <span>

extern const Kind Sniper_Dart, Shotgun_Slug, Shotgun_Slug_Plus, Cripple_Zudo_Dart;
extern const Kind Flonkzooka_Shot, Flonkzooka_Shot_Plus, First_Strike_Missile;

extern const Sprite Heat_Snipe_spr, Fourty_eight_caliber;  // that some snipers give their darts

// What a heavy shot is handed as its lifetime is no such thing: so far around itself it looks for another
// target when its own is gone.
constexpr double heavy_reach = 40;

// Goes through the categories in order. Whoever is at least as far along and at least as strong as the choice
// so far takes its place. nullptr: the circle meets nobody.
Instance* foremost_and_strongest(const Game&, std::span<const Kind* const> categories, Point, double radius);
