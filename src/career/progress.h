// How a career grows from run to run: every wave that is passed earns wages, and experience makes ranks.
#pragma once
#include "core/game.h"

double wage_for(double wave);  // in monkey money

// Waves never passed before on this track, in this mode, earn double.
void earn_wave(Game&, Tracks& milestone);

// The same as a step of a sender's payout: earn_wave<&Career::hardstone>.
template <Tracks Career::*milestone>
void earn_wave(Game& g, Instance&) {
    earn_wave(g, g.career.*milestone);
}

// The same for a run that sets no records. A payout ahead of the first wave earns nothing.
void earn_wage(Game&, Instance& sender);

// With the wages paid and the rank raised, as it is if the run ends now.
Career career_after(const Game&);

// Makes it so and saves. For every end of a run: won, lost or left. What a run has earned is the career's
// purse less `before`. False: it could not be saved.
bool finish_run(Game&);

constexpr double rank_money = 5, rank_QV = 1;  // for each new rank

// What a rank asks for in all: 50 for the first, 10000 for the tenth, fifty million for the hundredth.
double experience_for(double rank);
