// What the played games say: a table for each career, and the targets that the waves are tuned to.
#pragma once
#include "match.h"

#include <optional>

using Matches = std::vector<Match>;

void print_games(const Matches&);  // one by one, with their towers
void print_tracks(const Matches&);
void print_single_towers(const Matches&);
void print_tiers();

// A target without games to judge it by is left out. False: one is missed.
bool print_targets(const Matches&, std::optional<double> seconds_of_a_full_field);
