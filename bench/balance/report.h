// What the standard games say: a table for each career, and the targets that the waves are tuned to.
#pragma once
#include "match.h"
#include "verdicts.h"

void print_game(const Match&);  // with its towers

double par_for(const Course&,
               const Matches& standard);  // the wave that the mixed ways reach there, on average

// A target without games to judge it by is left out.
void report_standard_games(const Matches&, Verdicts&);
