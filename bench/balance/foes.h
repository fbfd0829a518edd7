// What it takes to beat a boss: how he takes blows, where he can be met, and how much time he leaves.
#pragma once
#include "needs.h"

Need need_of_boss(const Game&, const Group& coming);
std::vector<Need> needs_of_bosses_about(const Game&);

Threat threat_of(const Kind& boss);
bool is_slow(const Kind& boss);  // he stays in the reach of a tower for a wave or more
