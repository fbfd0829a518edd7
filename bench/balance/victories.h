// What real towers have won, and which towers had a part in it.
#pragma once
#include "campaign.h"
#include "verdicts.h"

void report_campaigns(const std::vector<Campaign>&, Verdicts&);
void report_families(const Matches& all_games, Verdicts&);

void print_tiers(const Catalogue&);
void report_idle_tiers(const Catalogue&, Verdicts&);
