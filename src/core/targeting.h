// How towers look for enemies.
#pragma once
#include "core/game.h"

namespace targeting {
constexpr double first = 0, last = 1, blimps = 2, strong = 3, weak = 4;
}

// From this layer code on, it is a guest of a great score or what is left of one. He costs no lives.
constexpr double guest_code = 30'000;

// The higher, the sooner a mode picks it. Strong are the bosses and then whoever has the most layers: the
// size classes of `bigflonk` say nothing of strength. Guests are neither strong nor weak.
using Rank = std::pair<double, double>;
Rank rank_of(const Instance& flonk, double mode);

// Replaces `target` by a better enemy whose centre lies in range. Callers clear `target` before.
void targeting_scr(Game&, Instance& tower, double mode);

// Clears the target, scans, and returns what was found.
Instance* find_target(Game&, Instance& tower);

// The scan of the towers that do not aim by mode: the enemy furthest along whose shape the circle meets.
// It takes camouflaged flonks of the Normal category whether or not the tower sees camouflage.
Instance* find_in_reach(Game&, Instance& tower, double reach);

// How enemies look for towers: the one in reach that suffers least from stun.
Instance* least_stunned_tower(Game&, const Instance& from, double reach);

// Any of them in reach, each as likely as the next.
Instance* random_tower(Game&, const Instance& from, double reach);
