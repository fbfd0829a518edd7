// The screens between runs.
#pragma once
#include "runtime/room.h"

struct Outing;

extern const Room title;  // where the game begins
extern const Room track_choice, challenge_choice;
extern const Room Tower_Upgrades;  // the first page of the career

void leave_run(Game&);  // to where it was chosen
void show_outing(Game&, const Outing&);
