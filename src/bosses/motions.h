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
void enter_from_the_left(Game&, Instance& boss, double speed);
void turn_round(Game&, Instance& boss, double speed);

// --- the same with a stop half way, where the alarm `stopping` rings. The first crossing has none.

struct Heights {
    double top, span;
};

constexpr int stopping = 1;
void enter_without_stop(Game&, Instance& boss, double speed);
void turn_for_a_stop(Game&, Instance& boss, double faster, const Heights&);  // its `fast` grows by so much
void leave_stop(Game&, Instance& boss);

// --- free

void creep_to_exit(Game&, Instance& boss);  // in a straight line, at `fast`
constexpr Motion homing{.moves = creep_to_exit};

void put_at_exit(Game&, Instance& flonk);   // who has got through somewhere else is charged there
void hound_pointer(Game&, Instance& boss);  // at `fast`

void appear_in(Game&, Instance& boss, const Box&);  // somewhere in it, and at rest
constexpr Box wide_middle{192, 96, 544, 288}, middle_of_field{224, 128, 512, 256};

// --- lanes of other tracks

// New flonks take the lanes of a track that chance picks, for as long as a `Misleader` lives at most.
void mislead(Game&);

// Whoever stands at the end of a lane is put at the exit.
void sweep_lane_ends(Game&, Instance& sweeper);
