/*
 * Turns waves passed into wages, and experience into ranks. earn_wave and earn_wage gather wages
 * in the Game during a run, career_after works out on a copy what the career becomes, and
 * finish_run stores that copy, clears the wages and saves.
 */
#include "career/progress.h"

#include "career/rewards.h"
#include "career/saves.h"
#include "core/sender.h"
#include "runtime/numbers.h"

#include <algorithm>

namespace {

// The way back from experience_for.
double rank_for(double experience) {
    // Solves s * (s + 99) / 2 = experience for s, the square of the rank: 50 gives (101 - 99) / 2
    // = 1. The 1e-9 below keeps a rounding error from costing a rank just reached.
    const double square = (std::sqrt(99 * 99 + 8 * std::max(0.0, experience)) - 99) / 2;
    return std::floor(std::sqrt(square) + 1e-9);
}

}  // namespace

double experience_for(double rank) { return rank * rank * (rank * rank + 99) / 2; }

// A run that ends at wave 38 earns 80, one that is won 480.
double wage_for(double wave) { return wave / 8.5; }

void earn_wave(Game& g, Tracks& milestone) {
    const double passed = g.wave - 1, wage = wage_for(passed);
    g.wages += wage;
    if (!on_track(g)) return;
    double& reached = milestone[int(g.trackselect)];
    if (passed > reached) {
        g.wages += wage;
        reached = passed;
    }
    double& score = g.career.score[int(g.trackselect)];
    score = std::max(score, round_half_up(g.points));
}

void earn_wage(Game& g, Instance& sender) {
    if (g.wave > row_of<SenderRow>(sender).outset.wave) g.wages += wage_for(g.wave - 1);
}

Career career_after(const Game& g) {
    Career career = g.career;
    career.monkeymoney += round_half_up(g.wages);
    const double ranks = rank_for(career.XP) - career.rank;
    if (ranks > 0) {
        career.rank += ranks;
        career.monkeymoney += ranks * rank_money;
        career.QV += ranks * rank_QV;
    }
    career.criteria = experience_for(career.rank + 1);
    return career;
}

bool finish_run(Game& g) {
    g.career = career_after(g);
    // The career holds the wages by now, saved or not; left standing, they would be paid again by
    // the next call.
    g.wages = 0;
    return save_career(g);
}
