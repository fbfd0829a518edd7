// What victories are worth. Each rule compares before it writes, so a victory can be reported again.
#pragma once
#include "core/game.h"

// A reward of a units is a QV, 100 a monkey money and 50000 a experience.
void pay_units(Career&, double units);

// Each tier of a boss family (boss code - 10000) is paid once; a higher tier counts for those below it.
// Some bosses are worth less than their tier usually is.
void pay_bounty(Career&, int boss, int tier, double units = 0);
void destroyer_step(Career&);  // the destroyer's second phase: one step for each defeat
void pay_for_secret(Career&);  // at every defeat of the secret boss

void complete_mission(Career&, int mission, int value = 1);
constexpr int moon_mission = 12;  // its steps are the lunatic, the dark side and Vek

// The records of the track that `trackselect` names, if it is one.
bool on_track(const Game&);
void record_best_wave(Game&, Tracks Career::*beyond = &Career::bestwave, double last_wave = 90);  // endless
void record_best_time(Game&);

void win_challenge(Career&, int number);                     // 1 to 6
void record_remaining(Career&, int number, double time);     // 101 to 106
bool has_won_race(const Career&, int number);                // also in overtime
void raise_special_counter(Career&, std::string_view room);  // a tower's challenge room is won
