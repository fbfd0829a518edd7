// How long a career takes, by the game's own wages and prices, if its runs go as the played ones have.
#pragma once
#include "campaign.h"
#include "verdicts.h"

// It needs standard games of both careers, and the other runs.
void report_pacing(const Matches& standard, const std::vector<Campaign>&, Verdicts&);
