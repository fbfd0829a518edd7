// Starts the game, or does what the words on the command line ask.
#include "app/options.h"
#include "app/window.h"

#include <SDL_main.h>  // phones begin elsewhere and call main from there
#include <iostream>

int main(int count, char** words) try {
    std::optional<int> done = obey({words + 1, words + count});
    return done ? *done : play_in_window();
} catch (const std::exception& fault) {
    std::cerr << fault.what() << '\n';
    return 1;
}
