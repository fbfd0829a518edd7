// The shop beside the field. It alone refuses: the tiles place whatever waits in `towerselect`.
#pragma once
#include "core/game.h"

enum class Refusal { none, money, stock, shut, limit, ground };
Refusal refusal(const Game&, double choice);

// A choice is a tower family by its number, or an agent by its place in the career's stock.
const Kind* kind_of_choice(double choice);
std::string key_of_choice(double choice);  // of its name; "_desc" behind it is what it does
int page_of_choice(double choice);

double choice_shown(const Game&);  // the one that waits to be placed, or the one pointed at; 0: none
void draw_choice(const Game&, double choice, const Box&, Canvas&);  // what it does, or why it is refused
