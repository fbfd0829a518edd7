// What a career has newly opened, by name: paths, tiers of bosses, rooms, challenges and rushes.
#pragma once
#include "core/game.h"

std::vector<std::string> opened_since(const Game&, const Career& before);
