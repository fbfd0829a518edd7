// What a heavy shot does to an enemy. Such a shot belongs to no channel: it reads the enemy's row, and acts.
#pragma once
#include "enemies/damage.h"

enum class Breed {  // each heavy shot has its own gate for each of them
    colour,
    hidden_colour,
    wrapper,
    ceramic,
    brick,
    blimp,
    boss,
    rare,   // all shots treat it alike, as its row says
    immune  // they fly through it and set nothing off
};

// It takes the shot's bare LP off the pool and ends the shot. Who is left at exactly 0 lives on; who falls
// below breaks as he would in his own turn. A guard that holds lets the shot fly on.
constexpr Blow blunt_blow{.cause = Cause::step, .blunt = true};

// The enemy's usual rule, by force.
constexpr Blow forced_once{.cause = Cause::force};
constexpr Blow forced_blow{.cause = Cause::force, .once = false};
constexpr Blow unguarded_blow{.cause = Cause::force, .once = false, .guarded = false};

struct HeavyHit {
    Breed breed = Breed::rare;
    Blow blow = blunt_blow;
    bool slips = false;  // a rare one lets a shot pass that is meant for another, until it has no patience
    double stopped_for = 0;  // frames, by a crippling dart
};

constexpr HeavyHit blunt_hit{}, no_heavy_hit{.breed = Breed::immune};

// Without such a row a boss is a boss, a plain pool takes a blunt blow, and who has a rule of his own is hurt
// by that. Who has no Intake is immune.
const HeavyHit& heavy_hit_of(const Instance& flonk);

// Armour that is too thin for the shot's LP is gone with all that it held, whatever its coats.
bool is_crushed_by(const Instance& flonk, const Instance& shot);
