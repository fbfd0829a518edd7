// The bosses that a sandbox can call.
#pragma once
#include "core/game.h"

const std::vector<std::vector<const Kind*>>& callable_bosses();  // family by family
void call_boss(Game&, const Kind&, Point button);
