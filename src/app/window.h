// The window, its clock and the player's hands.
#pragma once

int play_in_window();  // until it is closed; the program's exit code
