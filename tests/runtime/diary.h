// A game that keeps a diary: tests of the order of things look at what was written.
#pragma once
#include "core/game.h"

#include <string>

struct Diary : Game {
    std::string text;
    std::string read() { return std::exchange(text, {}); }
};

inline void note(Game& g, const std::string& what) { static_cast<Diary&>(g).text += what; }
