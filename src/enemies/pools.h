// Flonks that hold out by a pool, a shield, armour or a shell: what wears it down.
#pragma once
#include "enemies/breaks.h"

struct Blow {
    Cause cause = Cause::shot;
    double force = 1;  // times what the shot carries
    double costs = 1;  // of its pierce
    bool once = true;  // against a flonk and what comes out of it
    BreakOptions breaking = {};
};

// Spikes hit again in every frame, and lose as many times the pierce as they do the damage.
constexpr Blow by_spikes(double times) {
    return {.cause = Cause::spikes, .force = times, .costs = times, .once = false};
}

// A touch by a shot, whatever pool the flonk has: it damages what it can hurt, and breaks it in the end.
void damage(Game&, Instance& flonk, Instance& shot, const Blow& = {});

// --- what the rules of all pools are made of

// Whether the shot has pierce left, and has not had its turn.
bool lands(const Instance& flonk, const Instance& shot, const Blow&);

// Takes that much off the pool, and lets the flonk remember the shot. Spikes are never remembered.
void wear_down(const Game&, Instance& flonk, const Instance& shot, const Blow&, double& pool, double amount);

// The usual blow, if it lands. `bonus` is what the shot carries against such a pool.
void strike(const Game&, Instance& flonk, Instance& shot, const Blow&, double& pool, double bonus = 0);

// A shield takes more than the shot's layers and ends the shot, unless that is made for shields.
void hit_shield(Game&, Instance& flonk, Instance& shot, const Blow&);

// The cap of a pool in this run.
double full_pool(const Game&, double base);

// The contact of those that make no sound when a shot touches them, and of those that clink.
void take_shot(Game&, Instance& flonk, Instance& shot);
void take_shot_clinking(Game&, Instance& flonk, Instance& shot);
