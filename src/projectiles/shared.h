// What several families of shots share: ways to fly and to choose a way, and lives that are won.
#pragma once
#include "core/game.h"

#include <span>

void fly_in_a_loop(Game&, Instance& shot);  // back to whoever threw it
void go_with_pointer(Game&, Instance&);
void jump_anywhere(Game&, Instance& shot);
void rebound(Game&, Instance& shot);   // off the walls
void win_life(Game&, double chances);  // one in so many
void push_away(Game&, Instance& shot, Instance& from);

// Sets out for the nearest marker of an ability; false: there is none.
bool head_for_marker(Game&, Instance& shot, const Kind& marker, double speed);

// The first enemy in reach that this shot has not hit, in the order in which towers look for them. Hidden
// ones count only for shots that can pop them.
Instance* unhit_enemy(const Game&, const Instance& shot, double reach);

// Whether the enemy is of one of these kinds, and not of one that only descends from them.
bool one_of(const Instance& flonk, std::span<const Kind* const> kinds);

constexpr double on_the_road = 5;  // the depth of what lies there

// Grows where it is made, then drifts towards the marker of its ability and hits everybody in every frame.
Kind drifting_bomb(const char* name, const Kind& hits);

// Follows the pointer until the player presses.
Kind cursor(const char* name, Event press);
