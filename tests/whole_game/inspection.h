// What has to hold in every frame of every game, whatever the player does.
#pragma once
#include "core/game.h"

#include <string>

std::vector<const Instance*> everybody_in(const Game&);

// What is wrong, in words; "" if nothing is.
std::string fault_in_state(const Game&);
std::string fault_in_picture(const Game&);

// Games that have parted ways have different ones.
std::uint64_t fingerprint(const Game&);
