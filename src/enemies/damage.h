// The one door for damage. A blow says how a shot comes, the enemy's intake says how it is taken.
#pragma once
#include "enemies/breaks.h"

struct HitRules;

struct Blow {
    Cause cause = Cause::shot;
    double force = 1;     // times what the shot carries
    double costs = 1;     // of its pierce
    bool once = true;     // against a flonk and what comes out of it; else with every touch
    bool guarded = true;  // lead and camouflage keep it out
    bool blunt = false;   // its bare LP off the pool, whatever rule the enemy has, and that ends the shot
    BreakOptions breaking = {};
    const HitRules* on_layers = nullptr;  // in place of the rules that colour layers have for its cause
};

// Spikes hit again in every frame, and lose as many times the pierce as they do the damage.
constexpr Blow by_spikes(double times) {
    return {.cause = Cause::spikes, .force = times, .costs = times, .once = false};
}

// A touch by a shot: it takes layers or a pool off whom it can hurt, and breaks him in the end.
void damage(Game&, Instance& flonk, Instance& shot, const Blow& = {});

// --- the row of an enemy

using Hurting = void (*)(Game&, Instance& flonk, Instance& shot, const Blow&);

enum class Guard {
    none,
    lead,              // breaks the shots that cannot burst it
    camo,              // lets those pass that cannot see it; foam finds it
    camo_on_the_road,  // the same, but only for spikes and glue
    camo_and_lead
};

enum class Fate {  // of the shot
    loses_pierce,
    ends,  // unless it is made for shields
};

enum class Dies { below_one, at_zero };

void break_down(Game&, Instance& flonk, const Blow&);

struct Intake {
    double Layers::*pool = nullptr;
    double Damage::*bonus = nullptr;  // what a shot carries against such a pool
    double extra = 0;                 // lost with every hit, whatever the shot carries
    Guard guard = Guard::none;
    Fate fate = Fate::loses_pierce;
    Dies dies = Dies::below_one;
    Blow spikes = by_spikes(1);  // how they strike it
    Hurting strikes = nullptr;   // in place of the usual blow
    void (*ends)(Game&, Instance& flonk, const Blow&) = break_down;
    Hurting own = nullptr;  // in place of all the above: layers, coats, one pool behind another
};

// A shield takes more than the shot's layers, and ends the shot.
constexpr Intake shield_intake{
    .pool = &Layers::shield, .bonus = &Damage::shieldpop, .extra = 0.25, .fate = Fate::ends};

// Contacts that go through the door: in silence, with a clink now and then, and as its row has it for spikes.
void take_shot(Game&, Instance& flonk, Instance& shot);
void take_shot_clinking(Game&, Instance& flonk, Instance& shot);
void take_spikes(Game&, Instance& flonk, Instance& spikes);

// --- what the rules of all pools are made of

bool gets_through(Game&, Guard, Instance& shot, const Blow&);

// Whether the shot has pierce left, and has not had its turn.
bool lands(const Instance& flonk, const Instance& shot, const Blow&);

// Takes that much off the pool, and lets the flonk remember the shot. Spikes are never remembered.
void wear_down(const Game&, Instance& flonk, const Instance& shot, const Blow&, double& pool, double amount);

// The usual blow, if it lands.
void strike(Game&, Instance& flonk, Instance& shot, const Blow&, const Intake&);

// The cap of a pool in this run.
double full_pool(const Game&, double base);

// More than any cap: whoever is sent out with it cuts it down to his own.
constexpr double brimful = 1e6;
