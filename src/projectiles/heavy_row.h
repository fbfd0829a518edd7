// What a heavy shot is made of: which of its touches count, and what they set off.
#pragma once
#include "projectiles/shot.h"

enum class Counts {  // which touches count
    open,
    target,
    patient  // its target, and anybody once it has let ten touches pass
};

struct Gates {
    Counts colour = Counts::open, hidden_colour = colour, wrapper = Counts::open, ceramic = Counts::open;
    Counts brick = Counts::open, blimp = Counts::open, boss = Counts::open;
};

enum class OnRare { nothing, hit, hit_and_effect };

// Where it comes from, and whom the shot has touched.
using HeavyEffect = void (*)(Game&, Instance& from, Instance& flonk);

struct HeavyRow {
    double speed = 30;  // 0: it keeps the motion that it was given
    double shieldpop = 0, shellpop = 0;
    double scale = 1;
    Gates gates = {};

    // It comes from the enemy before a hit; on bosses and rare ones from the shot, after it.
    HeavyEffect effect = nullptr;
    OnRare on_rare = OnRare::hit_and_effect;

    // Crushing common armour costs it no pierce, and on a boss its effect comes from him.
    bool strike = false;

    std::vector<const Kind*> passes = {};         // as if they were not there
    bool (*ended_by)(const Instance&) = nullptr;  // whatever pierce it has left
};

Kind heavy(const char* name, const Picture&, const HeavyRow&);

Throw contact_blast(double LP, double PP, double scale);  // it bursts lead and finds camouflage

template <const Throws& throws>
void set_off(Game& g, Instance& from, Instance&) {
    throw_shots(g, from, throws);
}
