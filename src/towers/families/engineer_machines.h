// What engineers build, and the moves that they share with the engineers of the challenge rooms.
#pragma once
#include "towers/shared/manners.h"
#include "towers/shared/sending.h"

extern const Kind Sentry_Turret, Shield_Turret, EMP_Turret, Super_Turret, Omega_Turret, Flonk_Bust_Trap;
extern const Kind Sentry_Drone, Sentry_Drone_II, Sentry_Drone_III, Nano_Bot, Nano_Bot_II;

inline constexpr Toss sentry_turret{&Sentry_Turret}, emp_turret{&EMP_Turret};

constexpr double warm_up = 16;  // frames until an engineer or a turret first fires

constexpr PlainGun nail_gun{on_the_beat, warm_up};
Gun workshop(double period, double stun_step, Event builds);  // whether or not there are enemies
Gun foam_gun(double period, double PP);

// For a while every Nano_Bot_II that there is zaps twice as often, and much harder.
void kill_mode(Game&, Instance& machine);

struct LockDown {
    double frames;           // for which everybody on the field is stunned
    double shield;           // that every shield loses
    bool new_lanes = false;  // whom it frees takes the lane that is handed out next
};
void lock_down(Game&, const Instance& tower, const LockDown&);
