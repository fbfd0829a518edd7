// What the course of a run does to agents: a flonk that gets through enrages the squirrels, and with every
// wave the bushes grow thorns and the nurses hand out hearts.
#include "core/kinds.h"
#include "core/towers.h"
#include "towers/agents/kinds.h"
#include "towers/support/pickups.h"
#include "towers/tower.h"

namespace {

void rage(Game& g, Instance& squirrel) { hurry(g, squirrel, 4, 300); }

// A handler takes the single `wave_paid` place of its kind, so each one here calls `gain_level`
// itself; without that the agent would miss its level.
void cool_off(Game& g, Instance& squirrel) {
    gain_level(g, squirrel);
    own<Temper>(squirrel).anger = 0;
}

// The number is fixed at compile time, so `sprout<8>` and `sprout<12>` are separate functions that
// need no state of their own.
template <int thorns>
void sprout(Game& g, Instance& bush) {
    gain_level(g, bush);
    bush.PP += thorns;
}

// `heart` is bound by reference, so only its address is used here and the kind need not be built
// before the agents below.
template <const Kind& heart, int number>
void care(Game& g, Instance& nurse) {
    gain_level(g, nurse);
    drop(g, nurse, heart, number);
}

// The squirrels differ in name alone; they share the rage at a lost life, the alarm that calms
// them and the reset after a wave.
Kind squirrel(const char* name) {
    return {.name = name,
            .parent = &Agent,
            .alarm = alarms({{calm_alarm, calm_down}}),
            .wave_paid = cool_off,
            .life_lost = rage};
}

Kind agent(const char* name, Event after_wave) {
    return {.name = name, .parent = &Agent, .wave_paid = after_wave};
}

}  // namespace

const Kind Angry_Squirrel = squirrel("Angry_Squirrel");
const Kind Agitated_Squirrel = squirrel("Agitated_Squirrel");
const Kind Buff_Squirrel = squirrel("Buff_Squirrel");
const Kind Acorn_Fury = squirrel("Acorn_Fury");

const Kind Flonkbury_Bush = agent("Flonkbury_Bush", sprout<8>);
const Kind Wild_Bush = agent("Wild_Bush", sprout<12>);
const Kind Thorn_Bush = agent("Thorn_Bush", sprout<12>);
const Kind Garden_of_Thorns = agent("Garden_of_Thorns", sprout<12>);

const Kind Monkey_Nurse = agent("Monkey_Nurse", care<Health_Heart, 1>);
const Kind Monkey_Medic = agent("Monkey_Medic", care<Health_Heart, 2>);
const Kind Holy_Monkey = agent("Holy_Monkey", care<Divine_Heart, 2>);
const Kind Divine_Monkey = agent("Divine_Monkey", care<Divine_Heart, 3>);

// With nothing to add after a wave, it takes `gain_level` itself as its handler.
const Kind Sprinkler = agent("Sprinkler", gain_level);
