// Ways of finding a target besides those of guns.h. Each leaves it in `target` and says whether there is one.
#pragma once
#include "core/game.h"

constexpr double whole_field = 2000;  // as a range

bool any_flonk_lives(Game&, Instance& tower);  // it needs none, but wastes nothing on an empty field

// The furthest along whose shape the circle meets, hidden or not.
bool leading(Game&, Instance& tower, const Kind& among, double reach);
bool leading_flonk(Game&, Instance& tower);
bool leading_blimp(Game&, Instance& tower);

// The strongest anywhere on the field, of these if there are any. It needs no eye for blimps and bosses.
bool worst_enemy(Game&, Instance& tower, const Kind& sooner);

// Whom healers and nurses throw at. Somebody gets it even if nobody needs it.
bool most_stunned_tower(Game&, Instance& healer);
bool slowest_tower(Game&, Instance& healer);
