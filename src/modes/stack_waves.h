// Waves that are written into the stacks of their sender. Their sending ends by the clock, not with the last
// flonk: a stack that the next wave does not need goes on, and from then on sends plain flonks.
#pragma once
#include "spawner/waves.h"

struct StackPool {
    enum Factor { none, of_mode, of_run };  // the run's toughness heeds the player's modifier, the mode's not

    constexpr StackPool(double value, Factor factor = none, bool whole = false)
        : value(value), factor(factor), whole(whole) {}

    double value;
    Factor factor;
    bool whole;
};

struct StackLine {
    int slot;
    double amount, type, layer, delay, start;
    std::optional<StackPool> pool = {};  // none: whatever the slot held last
    bool squeezable = true;              // its delay, in denser waves
};

struct StackWave {
    int wave;
    double end, cash;
    std::vector<StackLine> stacks;
    double income = 0;  // the run's from this wave on; 0: as before
};

namespace stack_words {
using namespace variant;
using namespace layer_code;
using namespace graded_type;

constexpr StackPool by_mode(double value) { return {value, StackPool::of_mode}; }
constexpr StackPool by_run(double value) { return {value, StackPool::of_run}; }
constexpr StackPool whole(StackPool pool) { return {pool.value, pool.factor, true}; }
constexpr bool unhurried = false;
}  // namespace stack_words

using StackTable = const StackWave* (*)(int wave);  // nullptr: it has no such wave

const StackWave* scr_Impoppable_Mode_Waves(int wave);
const StackWave* challenge_waves(int wave);  // the same without the blimps of wave 41
const StackWave* scr_Nightmare_Mode_Waves(int wave);

// It sends that table, whatever its row says of waves. Its own toughness is that of its outset.
Kind stack_sender(const char* name, SenderRow, StackTable);
