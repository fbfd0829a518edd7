// Starts the game, or does what the words on the command line ask.
#include "app/options.h"
#include "app/window.h"
#include "modes/standard_waves.h"
#include "towers/tower.h"

#include <SDL_main.h>  // phones begin elsewhere and call main from there
#include <iostream>

int main(int count, char** words) try {
    standard_waves();  // a faulty row stops the game now, not an hour into a run
    check_armaments();
    const std::vector<std::string> orders(words + 1, words + count);
    const bool debug = orders == std::vector<std::string>{"--debug"};
    std::optional<int> done = debug ? std::nullopt : obey(orders);
    return done ? *done : play_in_window(debug);
} catch (const std::exception& fault) {
    std::cerr << fault.what() << '\n';
    return 1;
}
