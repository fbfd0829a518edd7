// What those who throw shots need of them besides their kinds and the hand-over.
#pragma once
#include "core/game.h"

// Pictures that some towers give their shots in place of the shot's own.
extern const Sprite Deadly_Shuriken_spr, Cursed_Fire, Ghost_Dart_Spr, Lockdown_spr;

struct Takedown {  // what a harpoon can still take out of the air
    double budget = 205;
};

// Sends a charge around the place where it is. `cycle`, from 1 to 4, says to which side it sets out.
void send_into_orbit(Game&, Instance& charge, int cycle);

// Makes a ball of the pop cannons pulse on its way.
void start_pulsing(Game&, Instance& ball);

// Makes a Neva_Miss_Dart explode at its first touch.
void load_with_powder(Instance& dart);

// Ends all of a kind whose `value` names this tower: its steered dart, its aura, its target.
void take_back(Game&, const Instance& tower, const Kind&);

// A mortar has exactly one target, and a fresh one follows the pointer until the player fixes it.
Instance& renew_target(Game&, const Instance& mortar);
void unroll_carpet(Game&, Instance& target);  // of bombs, from the target outwards
