// Starts the game, or does what the words on the command line ask.
#include "app/checks.h"
#include "app/options.h"
#include "app/window.h"

#include <SDL_main.h>  // phones begin elsewhere and call main from there
#include <algorithm>
#include <iostream>
#if __has_include(<malloc.h>)
#include <malloc.h>
#endif

int main(int count, char** words) try {
#ifdef M_MMAP_THRESHOLD
    mallopt(M_MMAP_THRESHOLD, 1 << 20);  // else what large pictures leave free stays with the game
#endif
    const std::vector<std::string> orders(words + 1, words + count);
    const bool debug = orders == std::vector<std::string>{"--debug"};
    Faults faults = faults_in_rows();
    if (orders.empty() || debug) std::ranges::copy(faults_in_pictures(), std::back_inserter(faults));
    insist(faults);
    std::optional<int> done = debug ? std::nullopt : obey(orders);
    return done ? *done : play_in_window(debug);
} catch (const std::exception& fault) {
    std::cerr << fault.what() << '\n';
    return 1;
}
