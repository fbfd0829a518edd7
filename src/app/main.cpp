// Starts the game, or does what the words on the command line ask.
#include "app/checks.h"
#include "app/options.h"
#include "app/window.h"

#include <SDL_main.h>  // phones begin elsewhere and call main from there
#include <iostream>

int main(int count, char** words) try {
    insist(faults_in_rows());
    const std::vector<std::string> orders(words + 1, words + count);
    const bool debug = orders == std::vector<std::string>{"--debug"};
    std::optional<int> done = debug ? std::nullopt : obey(orders);
    if (done) return *done;
    insist(faults_in_pictures());
    return play_in_window(debug);
} catch (const std::exception& fault) {
    std::cerr << fault.what() << '\n';
    return 1;
}
