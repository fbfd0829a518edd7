// Agents come out of the career's stock, and cost no money in a run.
#pragma once
#include "core/game.h"

constexpr double at_the_player = 270;  // where whatever is placed looks, until a flonk comes

enum class Line { squirrels = 101, bushes, sprinklers, nurses, vehicles };  // as `towerselect` calls them

// The first stage of the line that shops offer under this number; nullptr: that is no agent.
const Kind* agent_kind(double choice);

// Where the chosen agent is put: Block or Path. nullptr: nowhere, since it sets out by itself or is no agent.
const Kind* ground_of_agent(double choice);

// Takes the one that `towerselect` names out of the stock. False: there is none left, and it stays chosen.
bool put_from_stock(Game&, Point at);

void plant_on_road(Game&, Instance& piece);  // the press on a piece of Path
