// What the standard games say: a table for each career, and the targets that the waves are tuned to.
#pragma once
#include "match.h"
#include "verdicts.h"

void print_game(const Match&);  // with its towers

// A target without games to judge it by is left out.
void report_standard_games(const Matches&, Verdicts&);
