// What cannot be undone is asked about once. The run stands still until the player has answered.
#pragma once
#include "core/game.h"

#include <string>

struct Question {
    const char* text;  // the key of its heading; "_desc" behind it tells what is at stake
    const char* yes;   // the key of the deed
    const Sprite* icon;
    Event deed;
};
void ask(Game&, const Question&, const std::string& value = {});  // which its text may name
