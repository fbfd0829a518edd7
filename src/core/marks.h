// What abilities and throws show on the field for a moment.
#pragma once
#include "runtime/kind.h"

Kind aim_mark(const char* name, double frames);  // it follows the pointer for so long
extern const Kind Dart_Bombardment, Ability_Lock;
// What waits for the player to show it a place is selected, and knows where the pointer was when it came.
void await_place(Game&, Instance& mark);
bool is_shown_place(const Game&, const Instance& mark);  // the pointer has moved since

extern const Kind DM_attack_animation, Other_DM_attack_animation, Toss_animation;
extern const Kind SM_Transform;  // dart monkeys that it touches turn super
extern const Kind Indicator;
extern const Kind Gleam;  // around a tower that has just been built or improved

// A coin or a heart rises from it, unless the air is full of them.
void show_income(Game&, const Instance& earner);
void show_lost_life(Game&, const Instance& flonk);
