// The room in which a run is played.
#pragma once
#include "core/game.h"

void start_run(Game&,
               const Choice&);  // when the frame ends, on the chosen track, in its room and with its sender
void start_again(Game&);        // with the same choice
void lay_track(Game&);          // the chosen track itself, without an exit, a sender or a screen
