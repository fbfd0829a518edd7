// The window, its clock and the player's hands.
#pragma once

// Until it is closed. Returns the program's exit code.
int play_in_window(bool debug = false);
