// Agents cost no coins and grow with every wave, so whoever has some brings them all at the start.
#pragma once
#include "ground.h"

void stock_agents(Career&, int of_each_line);
void bring_agents(Game&, Ground&);
