// The bosses that a sandbox can call, by the codes of its panel.
#pragma once
#include "core/game.h"

std::vector<std::vector<double>> boss_codes();  // family by family

const Kind& boss_with_code(double code);
void call_boss(Game&, double code, Point button);
