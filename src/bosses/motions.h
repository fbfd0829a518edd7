// How bosses get about. Nothing that clings to one slows it.
#pragma once
#include "core/game.h"

struct Motion {
    Event sets_out = nullptr;  // at its birth, when `fast` is known
    Event moves = nullptr;     // in every frame
    Event turns = nullptr;     // when the alarm `turning` rings
};
constexpr int turning = 0;

// --- along a path, at `fast`

void take_lane(Game&, Instance& boss);
void keep_pace(Game&, Instance& boss);
void keep_lapping(Game&, Instance& boss);  // where it misses the exit it starts again, for nothing
void start_lap(Game&, Instance& boss);
constexpr Motion on_lane{take_lane, keep_pace}, lapping{take_lane, keep_lapping};

void go_round(Game&, Instance& boss, const Route& closed);  // on a path of its own, for ever

// --- to and fro across the field, at another height each time

constexpr double crossing = 1200;  // pixels from turn to turn, both out of sight
void enter_from_the_left(Game&, Instance& boss, double speed, double way = crossing);

struct Heights {
    double top = 32, span = 448;
};
void turn_round(Game&, Instance& boss, double speed, double way = crossing, const Heights& = {});

// --- free

void creep_to_exit(Game&, Instance& boss);  // in a straight line, at `fast`
constexpr Motion homing{.moves = creep_to_exit};

void appear_in(Game&, Instance& boss, const Box&);  // somewhere in it, and at rest

// --- lanes of other tracks

// New flonks take the lanes of that track for as long as a `Misleader` lives; the run's own number ends it.
// Whoever comes to the end of such a lane is put at the exit.
void mislead(Game&, double track);
void mislead_anywhere(Game&);
void sweep_lane_ends(Game&, Instance& sweeper);
