// Ways to fly, and to choose a way, that several families of shots share.
#pragma once
#include "core/game.h"

void fly_in_a_loop(Game&, Instance& shot);  // back to whoever threw it
void go_with_pointer(Game&, Instance&);
void jump_anywhere(Game&, Instance& shot);
void push_away(Game&, Instance& shot, Instance& from);

// Sets out for the nearest marker of an ability; false: there is none.
bool head_for_marker(Game&, Instance& shot, const Kind& marker, double speed);

// The first enemy in reach that this shot has not hit, in the order in which towers look for them. Hidden
// ones count only for shots that can pop them.
Instance* unhit_enemy(const Game&, const Instance& shot, double reach);
