// What the sell button does.
#pragma once
#include "core/game.h"

constexpr double sellvalue = 200;  // for every tower, whatever it has cost

bool is_for_sale(const Instance& selectable);  // it is selected, and no agent
void sell_selected(Game&, Instance& button);
