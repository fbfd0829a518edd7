// What a career has newly opened, by name: paths, tiers of bosses, rooms, challenges and rushes.
#pragma once
#include "modes/outing.h"

std::vector<std::string> opened_since(const Game&, const Career& before);

// Where a newcomer gets on. Empty once he has been there.
std::string shop_hint(const Game&, bool can_buy);  // he has bought no tier yet
std::string room_hint(const Game&);
const Outing* next_room(const Game&);  // of the tower rooms for a newcomer; nullptr: none is left for him
